using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Valtena.Game.Data;
using Valtena.Workshop.Art;

namespace Valtena.Workshop;

/// <summary>A source that cannot be read at all: its job ends.</summary>
public sealed class SourceException(string path, int line, string message) : Exception(message)
{
    public string Path => path;

    public int Line => line;
}

/// <summary>The making of one source: hands out files, collects what is made, and remembers what was read.</summary>
public sealed partial class Job(string contentFolder, string source)
{
    /// <summary>The source below content/, with "/": "sounds/bgm_01.mml". Empty for a maker without sources.</summary>
    public string Source => source;

    /// <summary>The source's file name without its ending: "bgm_01".</summary>
    public string Name { get; } = Path.GetFileNameWithoutExtension(source);

    /// <summary>Where drawings are kept from one run to the next; null draws all anew.</summary>
    public DrawnPictures? Drawn { get; init; }

    /// <summary>Everything the job asked for, also what was missing. Paths as they were asked for.</summary>
    public Dictionary<string, SourceState> Reads { get; } = [];

    /// <summary>Finished files: path below the resource folder and content.</summary>
    public Dictionary<string, byte[]> Made { get; } = [];

    /// <summary>What was made as a part the last time, as far as it is still there.</summary>
    public IReadOnlyDictionary<string, MadePart> Before { get; set; } = new Dictionary<string, MadePart>();

    public Dictionary<string, MadePart> Parts { get; } = [];

    /// <summary>All files of this job, also those that stay as they were.</summary>
    public IEnumerable<string> Files => Made.Keys.Union(Parts.Values.SelectMany(static part => part.Files));

    /// <summary>One line each: "content/sounds/bgm_01.mml:12: what is wrong". With any, nothing of this job is written.</summary>
    public List<string> Problems { get; } = [];

    /// <summary>What is wrong although the job could do without it. Its files are written, and it is run again the next time.</summary>
    public List<string> PassedOver { get; } = [];

    /// <summary>What the user should know although nothing is wrong.</summary>
    public List<string> Notes { get; } = [];

    public string ReadText() => ReadText(source);

    /// <summary>A file below content/ (or a full path), as UTF-8, lines ending in \n also where an editor or Git on Windows has written it. A missing file ends the job with a problem.</summary>
    public string ReadText(string path)
    {
        var bytes = ReadBytes(path);
        return SourceText.BrokenLine(bytes) is var line and > 0
            ? throw new SourceException(path, line, SourceText.Rule)
            : Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF').Replace("\r\n", "\n");
    }

    /// <summary>The outermost element of an XML file; every element knows its line.</summary>
    public XElement ReadXml(string path)
    {
        var text = ReadText(path);
        try
        {
            return XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new SourceException(path, error.LineNumber, error.Message);
        }
    }

    public byte[] ReadBytes(string path)
        => TryRead(path) ?? throw new FileNotFoundException($"there is no file {path}");

    /// <summary>Null when there is no such file. The job is run again when it appears.</summary>
    public byte[]? TryRead(string path)
    {
        var state = SourceState.Read(Path.Combine(contentFolder, path), out var content);
        Reads[path] = state;
        return state == SourceState.Missing ? null : content;
    }

    /// <summary>A table, for the game's own rules about tables.</summary>
    public TableSource ReadTable(string path) => new("content/" + path, ReadBytes(path));

    /// <summary>The files below content/ that fit a pattern, "tables/**/*.tsv". The job is run again when there are others.</summary>
    public string[] Find(string pattern)
    {
        Reads[pattern] = SourceState.Read(Path.Combine(contentFolder, pattern), out _);
        return SourceList.Find(contentFolder, pattern);
    }

    /// <summary>Adds a finished file, "bgm_01.ogg" or "bg_map/btbg01.png". Folders are made as needed.</summary>
    public void Write(string path, byte[] content)
    {
        if (!Made.TryAdd(path, content))
            Problem(0, $"makes {path} twice");
    }

    /// <summary>Writes files that take long to make, unless they are there and made of the same.</summary>
    public void WritePart(string name, string madeOf, Action write)
    {
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(madeOf)));
        if (!Before.TryGetValue(name, out var part) || part.MadeOf != hash)
        {
            var others = Made.Keys.ToHashSet();
            write();
            part = new(hash, [.. Made.Keys.Where(file => !others.Contains(file))]);
        }
        Parts[name] = part;
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Notes something wrong in a source. Line 0 means the whole file.</summary>
    public void Problem(string path, int line, string message)
        => Problems.Add($"content/{path}{(line > 0 ? $":{line}" : "")}: {Place().Replace(message, "")}");

    /// <summary>The place that XML errors repeat at their end.</summary>
    [GeneratedRegex(@" Line \d+, position \d+\.$")]
    private static partial Regex Place();

    public void Problem(int line, string message) => Problem(source, line, message);

    public void Note(string text) => Notes.Add(text);
}
