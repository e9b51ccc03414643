using System.Globalization;
using QUESTDATA;
using Valtena.Engine;

/// <summary>
/// What the main menu says beside the goal. The scripts of places bring their lines along in files of their own (Hensu.Guidance holds
/// the number, in the place's block of PlaceMemory); smaller numbers are rows of a table.
/// </summary>
public static class PlaceGoals
{
    public const string Nobody = "nobody";

    /// <summary>Who can say it, as scripts name them, and his icon.</summary>
    public static readonly (string Who, int Icon)[] Faces = [("アルト", 188), ("レイナ", 189), ("エド･ガル", 190), ("ホノ-ホノ", 191), ("リバール", 168), ("スフィア", 169), (Nobody, 192)];

    /// <summary>The resource with the lines of a map.</summary>
    public static string File(int map) => $"goals_{map:000}";

    public static (int Face, string Line) Now(gameSystem.GameLib app) => Find(app.scr_hensu[Hensu.Guidance]);

    /// <summary>The same in one line, with who says it: "%P1「…」". Empty where nothing is said.</summary>
    public static string InOneLine(int number)
    {
        var (face, line) = Find(number);
        var who = Array.FindIndex(Faces, one => one.Icon == face && one.Who != Nobody);
        line = line.Replace("\n", "").Trim();
        return line.Length == 0 || who < 0 ? line : $"%P{who}「{line}」";
    }

    static (int Face, string Line) Find(int number)
    {
        if (PlaceMemory.IsBit(number) && Runtime.Current.Resources.LoadText(File(number / PlaceMemory.BitsPerMap - 1)) is { } lines)
            foreach (var line in lines.Split('\n'))
                if (line.Split('\t') is [var own, var face, var text] && own == number.ToString(CultureInfo.InvariantCulture))
                    return (int.Parse(face, CultureInfo.InvariantCulture), text.Replace('／', '\n'));
        return QDAT.siorData[(uint)number < (uint)QDAT.siorData.Length ? number : 0];
    }
}
