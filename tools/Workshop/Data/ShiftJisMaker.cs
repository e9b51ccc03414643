using System.Globalization;
using System.Text;

namespace Valtena.Workshop.Data;

/// <summary>
/// The table "sjis" that event texts are read with: one line a character, its Shift-JIS code (code page 932) and its
/// UTF-16 unit in hexadecimal.
/// </summary>
public sealed class ShiftJisMaker : IMaker
{
    public string Sources => "";

    public void Make(Job job)
    {
        var table = new StringBuilder();
        foreach (var (code, unit) in Characters())
            table.Append(CultureInfo.InvariantCulture, $"{code:X2}\t{(int)unit:X4}\n");
        job.Write("sjis.txt", table.ToString());
    }

    /// <summary>All characters of the code page that fonts have pictures for.</summary>
    public static IEnumerable<(int Code, char Unit)> Characters()
    {
        var shiftJis = CodePagesEncodingProvider.Instance.GetEncoding(932, EncoderFallback.ExceptionFallback, new DecoderReplacementFallback(""))!;
        for (var code = 0; code <= 0xFFFF; code++)
        {
            byte[] bytes = code < 0x100 ? [(byte)code] : [(byte)(code >> 8), (byte)code];
            if (bytes.Length == 2 && !IsLead(bytes[0]) || bytes.Length == 1 && IsLead(bytes[0]))
                continue;
            // characters for private use have no picture in any font
            if (shiftJis.GetString(bytes) is [var unit] && !char.IsBetween(unit, '\uE000', '\uF8FF'))
                yield return (code, unit);
        }
    }

    static bool IsLead(byte value) => value >= 0x80 && value is not (>= 0xA0 and <= 0xDF);
}
