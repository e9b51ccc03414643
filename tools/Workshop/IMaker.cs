namespace Valtena.Workshop;

/// <summary>
/// Makes resource files from one kind of source. Write one class a file, with a constructor without arguments: it is
/// found by itself. Jobs of all makers run at the same time, so a maker keeps no state between them.
/// </summary>
public interface IMaker
{
    /// <summary>Another one has everything of this maker made anew: its code has changed.</summary>
    int Version => MakerCode.Print(GetType());

    /// <summary>
    /// The sources under content/: "sounds/*.mml", or "templates/**/*.xml" with all folders below. One job is run for each.
    /// Empty for a maker without sources: it gets one job.
    /// </summary>
    string Sources { get; }

    /// <summary>
    /// Makes the files of one source. Read and write only through the job: it is run again when something that it read
    /// has changed, and files that it no longer writes are removed.
    /// </summary>
    void Make(Job job);
}
