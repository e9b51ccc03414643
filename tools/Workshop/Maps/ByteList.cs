namespace Valtena.Workshop.Maps;

/// <summary>Numbers as the game's map files hold them, the lower byte first.</summary>
public sealed class ByteList
{
    readonly List<byte> bytes = [];

    public ByteList Byte(int value)
    {
        bytes.Add((byte)value);
        return this;
    }

    public ByteList Word(int value) => Byte(value).Byte(value >> 8);

    public byte[] ToArray() => [.. bytes];
}
