using System.Globalization;

namespace Valtena.Workshop;

/// <summary>What was made from one source, and from which files.</summary>
public sealed record MadeSource(string Maker, int Version, string Source, int Milliseconds,
    Dictionary<string, SourceState> Reads, string[] Files, Dictionary<string, MadePart> Parts);

/// <summary>Files that stay as they are while what they are made of does: a hash of that, and their names.</summary>
public sealed record MadePart(string MadeOf, string[] Files);

/// <summary>The workshop's memory between two runs: one text file beside the resources.</summary>
public sealed class Record
{
    readonly Dictionary<(string Maker, string Source), MadeSource> sources = [];

    public IEnumerable<MadeSource> Sources => sources.Values;

    public MadeSource? Find(string maker, string source) => sources.GetValueOrDefault((maker, source));

    public void Add(MadeSource made) => sources[(made.Maker, made.Source)] = made;

    /// <summary>This memory, with what a newer one knows better.</summary>
    public Record With(Record newer)
    {
        var both = new Record();
        foreach (var made in Sources.Concat(newer.Sources))
            both.Add(made);
        return both;
    }

    /// <summary>Empty when there is none or it cannot be read: then everything is made anew.</summary>
    public static Record Load(string path)
    {
        var record = new Record();
        if (!File.Exists(path))
            return record;
        try
        {
            MadeSource? made = null;
            var files = new List<string>();
            foreach (var line in File.ReadLines(path))
            {
                var parts = line.Split('\t');
                if (parts[0] == "made")
                    made = new(parts[1], Number(parts[2]), parts[3], Number(parts[4]), [], [], []);
                else if (parts[0] == "from")
                    made!.Reads[parts[1]] = new(Number(parts[2]), long.Parse(parts[3], CultureInfo.InvariantCulture), parts[4]);
                else if (parts[0] == "part")
                    made!.Parts[parts[1]] = new(parts[2], parts[3..]);
                else if (parts[0] == "file")
                    files.Add(parts[1]);
                else
                {
                    record.Add(made! with { Files = [.. files] });
                    files.Clear();
                }
            }
            return record;
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or NullReferenceException)
        {
            return new Record();
        }
    }

    public void Save(string path)
    {
        using var writer = new StreamWriter(path);
        foreach (var made in sources.Values)
        {
            writer.Write($"made\t{made.Maker}\t{made.Version}\t{made.Source}\t{made.Milliseconds}\n");
            foreach (var (read, state) in made.Reads)
                writer.Write($"from\t{read}\t{state.Size}\t{state.Time}\t{state.Hash}\n");
            foreach (var (part, (madeOf, files)) in made.Parts)
                writer.Write($"part\t{part}\t{madeOf}\t{string.Join('\t', files)}\n");
            foreach (var file in made.Files)
                writer.Write($"file\t{file}\n");
            writer.Write("end\n");
        }
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
