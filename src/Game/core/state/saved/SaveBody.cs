using System.Runtime.InteropServices;

/// <summary>
/// What a save slot holds: the flag bytes, then the variables with their low bytes first. There is no header; the length
/// alone tells a whole record from a damaged one.
/// </summary>
public static class SaveBody
{
    public const int Length = gameSystem.GameLib.FlagByteCount + 2 * gameSystem.GameLib.VariableCount;

    /// <summary>Writes both arrays to the start of <paramref name="body"/>.</summary>
    public static void Pack(sbyte[] flags, short[] variables, sbyte[] body)
    {
        flags.AsSpan(0, gameSystem.GameLib.FlagByteCount).CopyTo(body);
        var place = gameSystem.GameLib.FlagByteCount;
        foreach (var value in variables.AsSpan(0, gameSystem.GameLib.VariableCount))
        {
            body[place++] = (sbyte)value;
            body[place++] = (sbyte)(value >> 8);
        }
    }

    public static void Unpack(sbyte[] body, sbyte[] flags, short[] variables)
    {
        body.AsSpan(0, gameSystem.GameLib.FlagByteCount).CopyTo(flags);
        var bytes = MemoryMarshal.Cast<sbyte, byte>(body.AsSpan(gameSystem.GameLib.FlagByteCount));
        for (var i = 0; i < gameSystem.GameLib.VariableCount; i++)
            variables[i] = (short)(bytes[2 * i + 1] << 8 | bytes[2 * i]);
    }
}
