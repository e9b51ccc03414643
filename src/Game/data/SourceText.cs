using System.Text.Unicode;

namespace Valtena.Game.Data;

/// <summary>What people write is UTF-8. A byte order mark, as spreadsheets put it in front, does no harm.</summary>
public static class SourceText
{
    public const string Rule = "this is not UTF-8, perhaps Shift-JIS: save the file again with the encoding UTF-8";

    public static ReadOnlySpan<byte> Mark => "\uFEFF"u8;

    /// <summary>The first line that is no UTF-8; 0 when there is none.</summary>
    public static int BrokenLine(ReadOnlySpan<byte> text)
    {
        if (Utf8.IsValid(text))
            return 0;
        var number = 1;
        foreach (var line in text.Split((byte)'\n'))
        {
            if (!Utf8.IsValid(text[line]))
                break;
            number++;
        }
        return number;
    }
}
