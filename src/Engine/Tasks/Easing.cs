namespace Valtena.Engine;

/// <summary>Curves from 0 to 1 by name: "linear", "easeInQuad" ... "easeInOutBounce".</summary>
public static class Easing
{
    static readonly Dictionary<string, Func<float, float>> curves = Build();

    /// <summary>The named curve; an unknown name is "linear".</summary>
    public static Func<float, float> ByName(string name)
        => curves.TryGetValue(name, out var curve) ? curve : curves["linear"];

    public static bool IsKnown(string name) => curves.ContainsKey(name);

    static Dictionary<string, Func<float, float>> Build()
    {
        var all = new Dictionary<string, Func<float, float>>(StringComparer.OrdinalIgnoreCase) { ["linear"] = t => t };
        void Add(string name, Func<float, float> easeIn)
        {
            all["easeIn" + name] = easeIn;
            all["easeOut" + name] = t => 1 - easeIn(1 - t);
            all["easeInOut" + name] = t => t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
        }
        Add("Sine", t => 1 - MathF.Cos(t * MathF.PI / 2));
        Add("Quad", t => t * t);
        Add("Cubic", t => t * t * t);
        Add("Quart", t => t * t * t * t);
        Add("Quint", t => t * t * t * t * t);
        Add("Expo", t => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1)));
        Add("Circ", t => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)));
        Add("Back", t => t * t * (2.70158f * t - 1.70158f));
        Add("Elastic", t => t <= 0 ? 0 : t >= 1 ? 1 : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f));
        Add("Bounce", t => 1 - BounceOut(1 - t));
        return all;
    }

    static float BounceOut(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + 0.9375f,
        _ => 7.5625f * (t -= 2.625f / 2.75f) * t + 0.984375f,
    };
}
