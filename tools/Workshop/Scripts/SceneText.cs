using System.Text;
using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>Breaks what is said into lines and pages that fit the window, at good places.</summary>
public static partial class SceneText
{
    public const int LinesPerPage = 3, LettersPerLine = 28;

    /// <summary>Marks after which a line may well end, and marks that must not begin one.</summary>
    const string GoodEnds = "。、！？･…　 ", NeverFirst = "。、！？･…」』）ーっゃゅょぁぃぅぇぉッャュョァィゥェォ";

    /// <summary>A command inside a text: it is never cut, and what it writes is about as long as a name.</summary>
    [GeneratedRegex("%[^%]*%")]
    private static partial Regex Inserted();

    const int InsertedLetters = 4;

    /// <summary>Pages of lines. "／" breaks a line where the writer wants it.</summary>
    public static List<List<string>> Pages(string text)
    {
        var inserted = Inserted().Matches(text).Select(static one => one.Value).ToArray();
        var pages = new List<List<string>>();
        var next = 0;
        foreach (var line in Inserted().Replace(text, new string('\uE000', 1) + new string('\uE001', InsertedLetters - 1)).Split('／').SelectMany(Lines))
        {
            if (pages.Count == 0 || pages[^1].Count == LinesPerPage)
                pages.Add([]);
            var whole = new StringBuilder();
            foreach (var letter in line)
                if (letter == '\uE000')
                    whole.Append(inserted[next++]);
                else if (letter != '\uE001')
                    whole.Append(letter);
            pages[^1].Add(whole.ToString());
        }
        return pages;
    }

    static IEnumerable<string> Lines(string text)
    {
        while (text.Length > LettersPerLine)
        {
            var end = LettersPerLine;
            for (var i = LettersPerLine; i > LettersPerLine / 2; i--)
                if (GoodEnds.Contains(text[i - 1]) && !IsNeverFirst(text[i]))
                {
                    end = i;
                    break;
                }
            while (end > 1 && IsNeverFirst(text[end]))
                end--;
            yield return text[..end];
            text = text[end..].TrimStart('　', ' ');
        }
        if (text.Length > 0)
            yield return text;
    }

    static bool IsNeverFirst(char letter) => letter == '\uE001' || NeverFirst.Contains(letter);

    /// <summary>Latin letters, digits and marks as wide as all others.</summary>
    public static string Wide(string text) => string.Concat(text.Select(static one => char.IsAsciiLetterOrDigit(one) || one is '!' or '?' or '&' or '+' ? (char)(one - '0' + '０') : one));

    /// <summary>Letters that mean commands in a text.</summary>
    public static string Plain(string text) => new StringBuilder(text).Replace('%', '％').Replace('\\', '￥').Replace('$', '＄').ToString();
}
