namespace Valtena.Workshop.Data;

/// <summary>Copies the fonts that content/fonts/fonts.list names. A missing one is no fault: the game has others to turn to.</summary>
public sealed class FontMaker : IMaker
{
    public int Version => 1;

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
            if (words is not [var name, var file])
                job.Problem(line, "a line is: name in the game, tab, file");
            else if (job.TryRead(Path.Combine("fonts", file)) is { } font)
                job.Write("fonts/" + name, font);
            else
                job.Note($"Font {file} is not installed; the game will use a font of the system");
        }
    }
}
