using Valtena.Workshop.Data;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// The bytes of an event script: labels, commands with 16-bit operands, tables and texts. The game finds labels by their mark
/// wherever it stands, so <see cref="Finish"/> refuses bytes that look like one by chance.
/// </summary>
public sealed class ByteCode
{
    const byte Mark = 0xFF, LabelMark = 0xFC;

    /// <summary>The one number space that the common script and the map's share.</summary>
    public const int Labels = 200;

    static readonly Dictionary<char, int> codes = ShiftJisMaker.Characters().GroupBy(static one => one.Unit).ToDictionary(static same => same.Key, static same => same.First().Code);

    readonly List<byte> bytes = [];
    readonly List<int> marks = [];

    /// <summary>An operand that stands for a label.</summary>
    public static int L(int label) => LabelMark | label << 8;

    public ByteCode At(int label)
    {
        marks.Add(bytes.Count);
        return Raw(Mark, LabelMark, label);
    }

    public ByteCode Do(int command, params ReadOnlySpan<int> operands)
    {
        Raw(command);
        foreach (var operand in operands)
            Word(operand);
        return this;
    }

    /// <summary>A label with a number behind it.</summary>
    public ByteCode Cell(int label, int number = 0) => At(label).Word(number);

    public ByteCode Word(int number) => Raw(number & 0xFF, number >> 8 & 0xFF);

    public ByteCode Raw(params ReadOnlySpan<int> more)
    {
        foreach (var one in more)
            bytes.Add((byte)one);
        return this;
    }

    /// <summary>Characters that no text of the game can have.</summary>
    public static string Unknown(string text) => string.Concat(text.Where(static one => !codes.ContainsKey(one)).Distinct());

    public ByteCode Text(string text)
    {
        foreach (var one in text)
            if (codes.TryGetValue(one, out var code))
                Raw(code > 0xFF ? [code >> 8, code & 0xFF] : [code]);
        return this;
    }

    public ByteCode EndLine() => Raw(0);

    /// <summary>Searches stop only at labels: one ends the file.</summary>
    public byte[] Finish(int lastLabel)
    {
        At(lastLabel).Word(0);
        for (var i = 0; i + 1 < bytes.Count; i++)
            if (bytes[i] == Mark && bytes[i + 1] == LabelMark && !marks.Contains(i))
                throw new FormatException($"the bytes at {i} look like a label by chance: change the number that stands there");
        return [.. bytes];
    }
}
