using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Sorrin;

/// <summary>Keys of at most 32 bits: numbers, characters and enumerations.</summary>
public readonly struct Int32EqualityComparer<T> : IEqualityComparer<T>
{
    public bool Equals(T? x, T? y) => Read(x!) == Read(y!);

    public int GetHashCode(T key) => Read(key);

    static int Read(T key) => Unsafe.SizeOf<T>() == sizeof(int) ? Unsafe.As<T, int>(ref key) : Type.GetTypeCode(typeof(T)) switch
    {
        TypeCode.SByte => Unsafe.As<T, sbyte>(ref key),
        TypeCode.Byte => Unsafe.As<T, byte>(ref key),
        TypeCode.Int16 => Unsafe.As<T, short>(ref key),
        _ => Unsafe.As<T, ushort>(ref key),
    };
}

/// <summary>Signed keys of 64 bits.</summary>
public readonly struct Int64EqualityComparer<T> : IEqualityComparer<T>
{
    public bool Equals(T? x, T? y) => Unsafe.As<T, long>(ref x!) == Unsafe.As<T, long>(ref y!);

    public int GetHashCode(T key) => Unsafe.As<T, long>(ref key).GetHashCode();
}

/// <summary>Unsigned keys of 64 bits.</summary>
public readonly struct UInt64EqualityComparer<T> : IEqualityComparer<T>
{
    public bool Equals(T? x, T? y) => Unsafe.As<T, ulong>(ref x!) == Unsafe.As<T, ulong>(ref y!);

    public int GetHashCode(T key) => Unsafe.As<T, ulong>(ref key).GetHashCode();
}

/// <summary>Texts, character by character; capitals count.</summary>
public readonly struct StringEqualityComparer : IEqualityComparer<string>
{
    public bool Equals(string? x, string? y) => string.Equals(x, y);

    public int GetHashCode(string text) => StringHashCode.Calculate(text);
}

/// <summary>A hash of texts that is the same on every machine and in every run.</summary>
public static class StringHashCode
{
    const int Start = (5381 << 16) + 5381;

    public static int Calculate(string text)
    {
        ReadOnlySpan<char> units = text;
        switch (units.Length)
        {
            case 0:
                return unchecked(Start + Start * 1566083941);
            case 1:
                return units[0];
            case 2:
                return units[0] + (units[1] << 16);
            case 3:
                return (units[0] * 31 + units[1]) * 31 + units[2];
            case 4:
                return ((units[0] * 31 + units[1]) * 31 + units[2]) * 31 + units[3];
        }
        // Pairs of characters go by turns into two sums, which do not wait for each other.
        var pairs = MemoryMarshal.Cast<char, int>(units);
        int even = Start, odd = Start, i = 0;
        for (; i + 1 < pairs.Length; i += 2)
        {
            even = Step(even, pairs[i]);
            odd = Step(odd, pairs[i + 1]);
        }
        if (i < pairs.Length)
            even = Step(even, pairs[i++]);
        if (units.Length % 2 == 1)
        {
            if (i % 2 == 0)
                even = Step(even, units[^1]);
            else
                odd = Step(odd, units[^1]);
        }
        return even + odd * 1566083941;
    }

    static int Step(int hash, int pair) => (hash * 33 + (hash >> 27)) ^ pair;
}
