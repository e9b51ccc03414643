using Valtena.Workshop.Art;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// content/scripts/NAME.txt becomes the event script of a map, common.txt what all maps share. content/scripts/README.md tells
/// how they are written.
/// </summary>
public sealed class ScriptMaker : IMaker
{
    /// <summary>Lines that common texts jump to. Maps have others.</summary>
    const int FirstLabel = 100, LastLabel = 299;

    public string Sources => "scripts/*.txt";

    public void Make(Job job)
    {
        if (job.Name == "names")
            return;
        var lines = StoryFile.Read(job.ReadText());
        if (lines.FirstOrDefault() is { } first && first.Text.Split(' ') is ["map", var map] && MapScript.FindMap(job, map, first.Number) == null)
            return;
        var names = new StoryNames(job, lines);
        if (job.Name == "common")
        {
            var code = CommonScript.Write();
            var writer = new SceneWriter(job, names, null, new Dictionary<string, int>(), code, FirstLabel, LastLabel);
            foreach (var line in lines.Where(static line => !line.Text.StartsWith(OwnWords.Begin, StringComparison.Ordinal)))
                writer.Write([line.Text switch
                {
                    "box found" => CommonScript.BoxFound, "box full" => CommonScript.BoxIsFull,
                    "wears off" => CommonScript.WearsOff, _ => Unknown(job, line),
                }], line.Below);
            job.Write("mstr_000.bytes", CommonScript.Finish(code));
            return;
        }
        var script = new MapScript(job, names, lines);
        var made = job.Problems.Count == 0 ? script.Write() : [];
        if (job.Problems.Count == 0)
            script.CheckAway();
        if (job.Problems.Count > 0)
            return;
        job.Write($"mstr_{script.Number + 1:000}.bytes", [.. made, .. OwnNames(names)]);
        names.Keep(script.Number);
        PeopleSheet.Write(job, names.OwnLooks, script.Number);
    }

    /// <summary>Speakers and faces that only this place knows stand behind its script.</summary>
    static byte[] OwnNames(StoryNames names)
    {
        const int End = 198;
        if (names.OwnSpeakers.Count + names.OwnFaces.Count == 0)
            return [];
        var code = new ByteCode().At(PlaceSpeakers.Label);
        foreach (var name in names.OwnSpeakers)
            code.Text(name).EndLine();
        code.At(PlaceFaces.Label);
        foreach (var name in names.OwnFaces)
            code.Text(name).EndLine();
        return code.Finish(End);
    }

    static int Unknown(Job job, StoryLine line)
    {
        job.Problem(line.Number, $"there is no common text '{line.Text}', only 'box found', 'box full' and 'wears off'; new words begin with 'word'");
        return 0;
    }
}
