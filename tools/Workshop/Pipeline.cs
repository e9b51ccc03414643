using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;
using System.Xml;

namespace Valtena.Workshop;

/// <summary>
/// Runs the makers: all at once, but only for sources that have changed since the last run. The file "made" is there
/// while the folder is complete, and holds what was wrong when the game was to go on all the same.
/// </summary>
/// <param name="goesOn">Whatever is broken keeps what it gave the last time, and the game can start also when that was nothing.</param>
public sealed partial class Pipeline(Folders folders, IReadOnlyList<IMaker> makers, bool goesOn = false)
{
    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();

    sealed record Work(IMaker Maker, string Source, MadeSource? Before)
    {
        public string MakerName => Maker.GetType().Name;

        /// <summary>Whatever shows a map also depends on the code that draws it. Who only looks for places there reads no tiles.</summary>
        public int Version(Dictionary<string, SourceState> reads)
            => Maker.Version + (HasRead(reads, ".tmx") && HasRead(reads, ".tiles") ? Job.CodeOfMaps : 0);

        static bool HasRead(Dictionary<string, SourceState> reads, string ending) => reads.Keys.Any(path => path.EndsWith(ending, StringComparison.Ordinal));
    }

    /// <summary>The version of what has to be made again.</summary>
    const int NeverCurrent = -1;

    /// <summary>What the system calls a full disk.</summary>
    const int NoSpace = 28, NoSpaceOnWindows = 112;

    readonly string recordPath = Path.Combine(folders.Resources, ".record");
    readonly string markerPath = Path.Combine(folders.Resources, "made");
    readonly ConcurrentDictionary<string, string> owners = new();
    readonly ConcurrentBag<string> problems = [];
    readonly ConcurrentBag<string> notes = [];
    int madeCount;
    int doneCount;

    /// <summary>Set when the disk is full. The run ends there, and nothing else is told.</summary>
    volatile string? full;

    /// <summary>The first run takes minutes. Whoever ends it goes on with the next one where it was, but for so much.</summary>
    public TimeSpan RecordEvery { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>One line each, in order of their files and lines, after a run. Two makers may find the same mistake.</summary>
    public IEnumerable<string> Problems => full is { } reason ? [reason] : problems.Distinct()
        .OrderBy(static problem => Numbers().Replace(problem, static number => number.Value.PadLeft(6, '0')), StringComparer.Ordinal);

    public IEnumerable<string> Notes => notes.Order(StringComparer.Ordinal);

    /// <summary>From how many sources the run has made files.</summary>
    public int MadeCount => madeCount;

    /// <summary>How many sources the run has to look at because something has changed, and with how many it has finished.</summary>
    public int StaleCount { get; private set; }

    public int DoneCount => doneCount;

    public bool Run()
    {
        Directory.CreateDirectory(folders.Resources);
        var before = Record.Load(recordPath);
        var after = new Record();
        var stale = new List<Work>();
        var timesChanged = false;
        foreach (var work in FindWork(before))
            if (Unchanged(work) is { } made)
            {
                after.Add(made);
                timesChanged |= !ReferenceEquals(made, work.Before);
                foreach (var file in made.Files)
                    owners[file] = made.Source;
            }
            else
                stale.Add(work);

        var left = before.Sources.Where(made => after.Find(made.Maker, made.Source) == null).ToArray();
        if (stale.Count == 0 && left.Length == 0 && new FileInfo(markerPath) is { Exists: true, Length: 0 })
        {
            if (timesChanged)
                Note(after);
            return true;
        }

        File.Delete(markerPath);
        StaleCount = stale.Count;
        Distrust(stale, before);
        Make(stale, before, after);
        if (full != null)
            return false;
        folders.Drawn.Clean();
        Remove(left, after);
        Note(after);
        if (goesOn || stale.All(work => after.Find(work.MakerName, work.Source) != null))
            File.WriteAllText(markerPath, string.Join('\n', Problems));
        return problems.IsEmpty && full == null;
    }

    IEnumerable<Work> FindWork(Record before)
    {
        foreach (var maker in makers)
            foreach (var source in maker.Sources.Length == 0 ? [""] : SourceList.Find(folders.Content, maker.Sources))
                yield return new(maker, source, before.Find(maker.GetType().Name, source));
    }

    /// <summary>What was made before, when it still holds.</summary>
    MadeSource? Unchanged(Work work)
    {
        if (work.Before is not { } made || made.Version != work.Version(made.Reads))
            return null;
        var reads = new Dictionary<string, SourceState>(made.Reads.Count);
        var touched = false;
        foreach (var (path, state) in made.Reads)
        {
            if (state.IfUnchanged(Path.Combine(folders.Content, path)) is not { } now)
                return null;
            touched |= !ReferenceEquals(now, state);
            reads[path] = now;
        }
        if (!made.Files.All(Exists))
            return null;
        return touched ? made with { Reads = reads } : made;
    }

    bool Exists(string file) => File.Exists(Path.Combine(folders.Resources, file));

    /// <summary>Whoever ends the run and takes his change back must not keep the files that were made of it.</summary>
    void Distrust(List<Work> stale, Record before)
    {
        var changed = stale.Select(static work => work.Before).OfType<MadeSource>().ToArray();
        foreach (var made in changed)
            before.Add(made with { Version = NeverCurrent });
        if (changed.Length > 0)
            Note(before);
    }

    void Make(List<Work> stale, Record before, Record after)
    {
        var sinceRecord = Stopwatch.StartNew();
        // the longest first, so that no core waits at the end. The first time nobody knows them: the makers take turns, as the sources of
        // one often wait for the same drawings, and the largest file of each comes first
        var inTurn = stale.GroupBy(static work => work.Maker).SelectMany(same => same.OrderByDescending(SizeOf).Index())
            .OrderByDescending(static work => work.Item.Before?.Milliseconds ?? int.MaxValue).ThenBy(static work => work.Index).Select(static work => work.Item);
        // more at a time than there are cores would only wait for each other
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        // but a source whose parts are made side by side would wait for a thread until another source is done
        ThreadPool.GetMinThreads(out _, out var ports);
        ThreadPool.SetMinThreads(3 * Environment.ProcessorCount, ports);
        Parallel.ForEach(Partitioner.Create(inTurn, EnumerablePartitionerOptions.NoBuffering), atOnce, (work, run) =>
        {
            var made = Make(work) ?? work.Before;
            if (made != null)
                lock (after)
                {
                    after.Add(made);
                    if (sinceRecord.Elapsed >= RecordEvery)
                    {
                        Note(before.With(after));
                        sinceRecord.Restart();
                    }
                }
            Interlocked.Increment(ref doneCount);
            if (full != null)
                run.Stop();
        });
    }

    long SizeOf(Work work) => new FileInfo(Path.Combine(folders.Content, work.Source)) is { Exists: true } file ? file.Length : 0;

    /// <summary>Null when something is wrong; the files of the last good run then stay.</summary>
    MadeSource? Make(Work work)
    {
        var watch = Stopwatch.StartNew();
        var before = work.Before is { } last && last.Version == work.Version(last.Reads) ? last.Parts.Where(part => part.Value.Files.All(Exists)) : [];
        var job = folders.Job(work.Source);
        job.Before = before.ToDictionary();
        try
        {
            work.Maker.Make(job);
            foreach (var file in job.Files)
                if (!owners.TryAdd(file, work.Source))
                    job.Problem(0, $"makes {file}, which content/{owners[file]} makes too");
            if (job.Problems.Count == 0)
                foreach (var (file, content) in job.Made)
                    Write(Path.Combine(folders.Resources, file), unfinished => File.WriteAllBytes(unfinished, content));
        }
        catch (SourceException error)
        {
            job.Problem(error.Path, error.Line, error.Message);
        }
        catch (XmlException error)
        {
            job.Problem(error.LineNumber, error.Message);
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            job.Problem(0, error.Message);
        }
        catch (Exception error)
        {
            job.Problem(0, $"{work.MakerName} failed: {error}");
        }
        foreach (var problem in job.Problems.Concat(job.PassedOver))
            problems.Add(problem);
        foreach (var note in job.Notes)
            notes.Add(note);
        if (job.Problems.Count > 0)
            return null;
        if (job.Made.Count > 0)
            Interlocked.Increment(ref madeCount);
        return new(work.MakerName, job.PassedOver.Count > 0 ? NeverCurrent : work.Version(job.Reads), work.Source, (int)watch.ElapsedMilliseconds, job.Reads, [.. job.Files], job.Parts);
    }

    /// <summary>At any moment the old file or the new one is there as a whole.</summary>
    void Write(string path, Action<string> write)
    {
        var unfinished = $"{path}.{Environment.ProcessId}~";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            write(unfinished);
            File.Move(unfinished, path, true);
        }
        catch (IOException error) when ((error.HResult & 0xFFFF) is NoSpace or NoSpaceOnWindows)
        {
            full = $"The disk has no room for the game's resources: {error.Message}";
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Without a new one the old one stays, and the next run makes more than it would have to.</summary>
    void Note(Record made)
    {
        try
        {
            Write(recordPath, made.Save);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            notes.Add($"{recordPath} stays as it was: {error.Message}");
        }
    }

    /// <summary>Removes the files that nothing makes any more, and says so: the game may still ask for them.</summary>
    void Remove(MadeSource[] old, Record after)
    {
        var wanted = after.Sources.SelectMany(static made => made.Files).ToHashSet();
        foreach (var made in old)
        {
            var files = made.Files.Where(file => !wanted.Contains(file)).ToArray();
            foreach (var file in files)
                File.Delete(Path.Combine(folders.Resources, file));
            if (files.Length > 0 && !File.Exists(Path.Combine(folders.Content, made.Source)))
                notes.Add($"content/{made.Source} is gone, and {files[0]} with it. To have it back: git checkout -- content/{made.Source}");
        }
    }
}
