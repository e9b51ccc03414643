/// <summary>Curves by which people, views and effects move.</summary>
public static class AnimationCurveTable
{
    /// <summary>The curve's height at a place from 0 to 1.</summary>
    public static float GetValue(int typeID, float value) => value; // later: the curves
}
