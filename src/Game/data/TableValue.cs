/*
 * Turns the UTF-8 bytes of one table cell into a typed value. Read picks a parser by the type
 * asked for, and the parser hands back null on success or a message that quotes the cell or names
 * the broken rule. Bad data is thus reported by return value, while a type without a parser
 * throws. No state is kept between calls, and numbers are parsed with the invariant culture, so
 * the machine's language settings don't change a result.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using Valtena.Engine;

namespace Valtena.Game.Data;

/// <summary>Reads single values of table files. Each returns the rule that the value breaks, or null.</summary>
static class TableValue
{
    /// <summary>
    /// Text and whole numbers look at the first byte straight away, so the cell must not be empty
    /// for them; an empty text is written \e.
    /// </summary>
    public static string? Read<T>(ReadOnlySpan<byte> cell, out T value)
    {
        // Unsafe.As below takes a reference to value, which must be assigned first. Each cast is
        // sound because the typeof test before it has shown that T is exactly that type, and it
        // avoids boxing.
        value = default!;
        if (typeof(T) == typeof(string))
            return ReadText(cell, out Unsafe.As<T, string>(ref value));
        if (typeof(T) == typeof(short))
            return ReadWhole(cell, out Unsafe.As<T, short>(ref value));
        if (typeof(T) == typeof(sbyte))
            return ReadWhole(cell, out Unsafe.As<T, sbyte>(ref value));
        if (typeof(T) == typeof(byte))
            return ReadWhole(cell, out Unsafe.As<T, byte>(ref value));
        if (typeof(T) == typeof(int))
            return ReadWhole(cell, out Unsafe.As<T, int>(ref value));
        if (typeof(T) == typeof(long))
            return ReadWhole(cell, out Unsafe.As<T, long>(ref value));
        if (typeof(T) == typeof(float))
            return ReadFraction(cell, out Unsafe.As<T, float>(ref value));
        if (typeof(T) == typeof(Color))
            return ReadColor(cell, out Unsafe.As<T, Color>(ref value));
        if (typeof(T).IsEnum)
            return ReadName(cell, out value);
        throw new NotSupportedException($"tables hold no values of type {typeof(T)}");
    }

    /// <summary>"12" or "12..15".</summary>
    public static bool IsRange(ReadOnlySpan<byte> text, out int first, out int last)
    {
        // Without dots both parses read the whole text, so "12" gives 12 and 12. NumberStyles.None
        // takes digits only, so neither end can be negative or have spaces.
        var dots = text.IndexOf(".."u8);
        last = 0;
        return int.TryParse(dots < 0 ? text : text[..dots], NumberStyles.None, CultureInfo.InvariantCulture, out first)
            && int.TryParse(dots < 0 ? text : text[(dots + 2)..], NumberStyles.None, CultureInfo.InvariantCulture, out last);
    }

    /// <summary>Hexadecimal numbers and sets of bits may use the sign bit; decimal ones stay inside the type's range.</summary>
    static string? ReadWhole<T>(ReadOnlySpan<byte> cell, out T value)
        where T : struct, IBinaryInteger<T>, IMinMaxValue<T>
    {
        var bits = Unsafe.SizeOf<T>() * 8;
        if (cell[0] == '{' || cell.StartsWith("0x"u8))
        {
            // Both notations give an unsigned 64-bit pattern, which is then cut to the type:
            // "0xFF" read as sbyte gives -1, while "0x1FF" has a ninth bit and is refused.
            var valid = cell[0] == '{' ? IsBitSet(cell, out var pattern)
                : ulong.TryParse(cell[2..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out pattern);
            value = T.CreateTruncating(pattern);
            // The test for 64 bits must come first: C# masks the shift count, so shifting a ulong
            // by 64 leaves it unchanged.
            return valid && (bits == 64 || pattern >> bits == 0) ? null : $"{Quoted(cell)} is no pattern of {bits} bits";
        }
        return T.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value)
            ? null
            : $"{Quoted(cell)} is no whole number from {T.MinValue} to {T.MaxValue}{(cell.Contains((byte)' ') ? "; a tab stands between two values" : "")}";
    }

    /// <summary>"{0,2,5..7}": the numbers of the bits that are set.</summary>
    static bool IsBitSet(ReadOnlySpan<byte> cell, out ulong pattern)
    {
        pattern = 0;
        if (cell[^1] != '}')
            return false;
        var numbers = cell[1..^1];
        foreach (var part in numbers.Split((byte)','))
        {
            // Bits above 63 are refused because 1UL << 64 would wrap round to bit 0. "{0,2,5..7}"
            // gives 1 + 4 + 224 = 229.
            if (!IsRange(numbers[part], out var first, out var last) || last > 63)
                return false;
            for (var bit = first; bit <= last; bit++)
                pattern |= 1UL << bit;
        }
        return true;
    }

    static string? ReadFraction(ReadOnlySpan<byte> cell, out float value) =>
        float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out value) ? null : $"{Quoted(cell)} is no number";

    static string? ReadColor(ReadOnlySpan<byte> cell, out Color value)
    {
        Span<float> parts = stackalloc float[4];
        var count = 0;
        var valid = true;
        // The count is tested before it indexes parts, so a fifth number makes the cell invalid
        // instead of overrunning the span; too few are caught by the count afterwards.
        foreach (var range in cell.Split((byte)','))
            valid &= count < parts.Length && ReadFraction(cell[range], out parts[count++]) == null;
        value = new Color(parts[0], parts[1], parts[2], parts[3]);
        return valid && count == parts.Length ? null : $"{Quoted(cell)} is no colour: red,green,blue,opacity";
    }

    static string? ReadName<T>(ReadOnlySpan<byte> cell, out T value)
    {
        // Enum.TryParse also accepts numbers, even ones that no member has, so IsDefined has to
        // confirm the result. Names are case-sensitive.
        var valid = Enum.TryParse(typeof(T), Encoding.UTF8.GetString(cell), out var named) && Enum.IsDefined(typeof(T), named);
        value = valid ? (T)named! : default!;
        return valid ? null : $"{Quoted(cell)} is no {typeof(T).Name}";
    }

    static string? ReadText(ReadOnlySpan<byte> cell, out string value)
    {
        value = "";
        // Must precede the escapes, which don't know \e: it stands for an empty text only as the
        // whole cell.
        if (cell.SequenceEqual(@"\e"u8))
            return null;
        if (cell[0] == ' ' || cell[^1] == ' ')
            return @"a text begins or ends with a plain space; where that is meant, write \s";
        value = Encoding.UTF8.GetString(cell);
        return value.Contains('\\') ? ReadEscapes(ref value) : null;
    }

    static string? ReadEscapes(ref string text)
    {
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\')
            {
                result.Append(text[i]);
                continue;
            }
            // Stepping past the sign keeps an escaped backslash from starting another escape. A
            // backslash at the very end gets a space as its sign and so ends in the error below.
            var sign = ++i < text.Length ? text[i] : ' ';
            switch (sign)
            {
                case 'n': result.Append('\n'); break;
                case 't': result.Append('\t'); break;
                case 's': result.Append(' '); break;
                case '\\' or '#' or '[': result.Append(sign); break;
                default: return $@"\{sign} means nothing in a text";
            }
        }
        // Assigned only on success; after an error the caller's text still has its escapes.
        text = result.ToString();
        return null;
    }

    static string Quoted(ReadOnlySpan<byte> cell) => $"\"{Encoding.UTF8.GetString(cell)}\"";
}
