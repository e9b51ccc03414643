namespace Valtena.Bench;

/// <summary>
/// Something that is worth measuring. Every class of this kind is found and run by itself: one file a measure, its name
/// says what is measured.
/// </summary>
interface IMeasure
{
    /// <summary>For "./bench --help": what it tells, and what can be asked of it.</summary>
    static abstract string About { get; }

    /// <summary>Prepares what it needs and calls <see cref="Figures.Print"/> for each figure.</summary>
    void Run();
}
