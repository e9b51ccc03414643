using System.Text;

namespace Valtena.Workshop.Scripts;

/// <summary>Breaks what is said into lines and pages that fit the window, at good places.</summary>
public static class SceneText
{
    public const int LinesPerPage = 3, LettersPerLine = 28;

    /// <summary>Marks after which a line may well end, and marks that must not begin one.</summary>
    const string GoodEnds = "。、！？･…　 ", NeverFirst = "。、！？･…」』）ーっゃゅょぁぃぅぇぉッャュョァィゥェォ";

    /// <summary>Pages of lines. "／" breaks a line where the writer wants it.</summary>
    public static List<List<string>> Pages(string text)
    {
        var pages = new List<List<string>>();
        foreach (var line in text.Split('／').SelectMany(Lines))
        {
            if (pages.Count == 0 || pages[^1].Count == LinesPerPage)
                pages.Add([]);
            pages[^1].Add(line);
        }
        return pages;
    }

    static IEnumerable<string> Lines(string text)
    {
        while (Width(text) > LettersPerLine)
        {
            var end = LettersPerLine;
            for (var i = LettersPerLine; i > LettersPerLine / 2; i--)
                if (GoodEnds.Contains(text[i - 1]) && !NeverFirst.Contains(text[i]))
                {
                    end = i;
                    break;
                }
            while (end > 1 && NeverFirst.Contains(text[end]))
                end--;
            yield return text[..end];
            text = text[end..].TrimStart('　', ' ');
        }
        if (text.Length > 0)
            yield return text;
    }

    static int Width(string text) => text.Length;

    /// <summary>Letters that mean commands in a text.</summary>
    public static string Plain(string text) => new StringBuilder(text).Replace('%', '％').Replace('\\', '￥').Replace('$', '＄').ToString();
}
