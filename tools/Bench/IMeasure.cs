namespace Valtena.Bench;

/// <summary>
/// Something whose speed matters. Every class of this kind is found and run by itself: one file a measure, its name
/// says what is measured.
/// </summary>
interface IMeasure
{
    /// <summary>Prepares what it needs and calls <see cref="Figures.Print"/> for each figure.</summary>
    void Run();
}
