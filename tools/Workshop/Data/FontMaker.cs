namespace Valtena.Workshop.Data;

/// <summary>Copies the fonts that content/fonts/fonts.list names; with "japanese" behind, only what Japanese texts need. A missing one is no fault: the game has others to turn to.</summary>
public sealed class FontMaker : IMaker
{
    public string Sources => "fonts/fonts.list";

    public void Make(Job job)
    {
        var line = 0;
        foreach (var text in job.ReadText().Split('\n'))
        {
            line++;
            var words = text.Trim().Split('\t', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (words is not ([_, _] or [_, _, "japanese"]))
                job.Problem(line, "a line is: name in the game, tab, file, and if needed tab, japanese");
            else if (words[1].Split('|').Select(file => job.TryRead(Path.Combine("fonts", file))).FirstOrDefault(static font => font != null) is { } font)
                job.Write("fonts/" + words[0], words.Length == 3 ? FontCutter.CutToJapanese(font) ?? font : font);
            else
                job.Note($"Font {words[1].Replace("|", " or ")} is not installed; the game will use a font of the system");
        }
    }
}
