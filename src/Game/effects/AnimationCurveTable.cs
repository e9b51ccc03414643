/// <summary>Curves by which people, views and effects move.</summary>
public static class AnimationCurveTable
{
    /// <summary>Softly away, softly there, or both; all others are straight.</summary>
    const int View = 4, WholeWay = 5, Beginning = 6, End = 7;

    /// <summary>The curve's height at a place from 0 to 1.</summary>
    public static float GetValue(int typeID, float value) => typeID switch
    {
        View or WholeWay => value * value * (3 - 2 * value),
        Beginning => value * value,
        End => value * (2 - value),
        _ => value,
    };
}
