/*
 * Gives the point between min and max that belongs to a moment t, one axis like the other. Part
 * turns t and totaltime into a share of the way. The named curves hand that share through Go to a
 * function from Easing.ByName, the Back ones bend it with their own polynomial, and the Elastic
 * ones answer max without looking at it. Nothing is kept between calls, so the caller counts the
 * time and passes both ends each time.
 */
using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Ways from one point of the screen to another: <c>t</c> of <c>totaltime</c> has passed. They are those of <see cref="Easing"/>, under the names
/// that code for the screen uses.
/// </summary>
public static class Easing2D
{
    public static Vector2 Linear(float t, float totaltime, Vector2 min, Vector2 max) => Go("linear", t, totaltime, min, max);

    public static Vector2 QuadIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInQuad", t, totaltime, min, max);
    public static Vector2 QuadOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutQuad", t, totaltime, min, max);
    public static Vector2 QuadInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutQuad", t, totaltime, min, max);

    public static Vector2 CubicIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInCubic", t, totaltime, min, max);
    public static Vector2 CubicOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutCubic", t, totaltime, min, max);
    public static Vector2 CubicInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutCubic", t, totaltime, min, max);

    public static Vector2 QuartIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInQuart", t, totaltime, min, max);
    public static Vector2 QuartOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutQuart", t, totaltime, min, max);
    public static Vector2 QuartInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutQuart", t, totaltime, min, max);

    public static Vector2 QuintIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInQuint", t, totaltime, min, max);
    public static Vector2 QuintOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutQuint", t, totaltime, min, max);
    public static Vector2 QuintInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutQuint", t, totaltime, min, max);

    public static Vector2 SineIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInSine", t, totaltime, min, max);
    public static Vector2 SineOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutSine", t, totaltime, min, max);
    public static Vector2 SineInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutSine", t, totaltime, min, max);

    /// <summary>
    /// The method says Exp, but the name that is looked up ends in Expo.
    /// </summary>
    public static Vector2 ExpIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInExpo", t, totaltime, min, max);
    public static Vector2 ExpOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutExpo", t, totaltime, min, max);
    public static Vector2 ExpInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutExpo", t, totaltime, min, max);

    public static Vector2 CircIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInCirc", t, totaltime, min, max);
    public static Vector2 CircOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutCirc", t, totaltime, min, max);
    public static Vector2 CircInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutCirc", t, totaltime, min, max);

    public static Vector2 BounceIn(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInBounce", t, totaltime, min, max);
    public static Vector2 BounceOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeOutBounce", t, totaltime, min, max);
    public static Vector2 BounceInOut(float t, float totaltime, Vector2 min, Vector2 max) => Go("easeInOutBounce", t, totaltime, min, max);

    // These go beyond their end; s tells how far

    public static Vector2 BackIn(float t, float totaltime, Vector2 min, Vector2 max, float s) => min + (max - min) * Back(Part(t, totaltime), s);
    /// <summary>
    /// BackIn run backwards and turned over, so it passes max near the end instead of falling
    /// behind min at the start. With s = 2, half the time gives 1 - (-0.125) = 1.125 of the way.
    /// </summary>
    public static Vector2 BackOut(float t, float totaltime, Vector2 min, Vector2 max, float s) => min + (max - min) * (1 - Back(1 - Part(t, totaltime), s));

    public static Vector2 BackInOut(float t, float totaltime, Vector2 min, Vector2 max, float s)
    {
        // Each half is drawn at half height, which would halve the swing too. The larger s makes
        // up for it: for s = 2 the dip is about 0.128 of the way, close to BackIn's 0.132.
        const float Further = 1.525f;
        // Runs from 0 to 2: below 1 is the way in, from 1 on the way out.
        var part = 2 * Part(t, totaltime);
        // Both branches give 0.5 at part = 1, so the halves meet without a jump.
        return min + (max - min) * (part < 1 ? Back(part, s * Further) / 2 : 1 - Back(2 - part, s * Further) / 2);
    }

    /// <summary>Nothing swings here: these are there at once.</summary>
    public static Vector2 ElasticIn(float t, float totaltime, Vector2 min, Vector2 max) => max;
    public static Vector2 ElasticOut(float t, float totaltime, Vector2 min, Vector2 max) => max;
    public static Vector2 ElasticInOut(float t, float totaltime, Vector2 min, Vector2 max) => max;

    /// <summary>
    /// A way that takes no time is at its end, where a division would give NaN or infinity. The
    /// share is not clamped: t beyond totaltime gives more than 1.
    /// </summary>
    static float Part(float t, float totaltime) => totaltime == 0 ? 1 : t / totaltime;

    /// <summary>
    /// 0 at part 0 and 1 at part 1 whatever s is, so the ends hold; between them it is negative
    /// while part &lt; s / (s + 1). For s = 2 and part 0.5: 0.25 * (1.5 - 2) = -0.125.
    /// </summary>
    static float Back(float part, float s) => part * part * ((s + 1) * part - s);

    /// <summary>
    /// The curve is found by its text at run time, so the compiler does not notice a misspelt name.
    /// </summary>
    static Vector2 Go(string curve, float t, float totaltime, Vector2 min, Vector2 max) => min + (max - min) * Easing.ByName(curve)(Part(t, totaltime));
}
