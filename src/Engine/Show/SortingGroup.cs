namespace Valtena.Engine;

/// <summary>
/// All renderers on and below its object are painted together, on one line and in one place of it: a figure of many parts never mixes
/// with its neighbour. The nearest group above a renderer counts.
/// </summary>
public sealed class SortingGroup : Component
{
    /// <summary>See <see cref="SortingLines"/>.</summary>
    public int Line { get; set; }

    public string LineName
    {
        get => SortingLines.NameOf(Line);
        set => Line = SortingLines.Of(value);
    }

    /// <summary>Higher ones are painted later on the same line; alike ones by age.</summary>
    public int SortingOrder { get; set; }
}
