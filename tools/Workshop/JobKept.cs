namespace Valtena.Workshop;

/// <summary>Sources that the workshop writes itself.</summary>
public sealed partial class Job
{
    /// <summary>Changes a source that the workshop keeps itself: a file below content/ that this job alone writes.</summary>
    public void Keep(string path, string text)
    {
        var file = Path.Combine(contentFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = $"{file}.{Environment.ProcessId}~";
        File.WriteAllText(unfinished, text);
        File.Move(unfinished, file, true);
        Reads[path] = SourceState.Read(file, out _);
    }
}
