using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>
/// A filter of the second order for both sides. It may move while it sounds. What it lets through is a mix of what lies
/// above, around and below its pitch.
/// </summary>
struct Filter
{
    /// <summary>How much of a frame, and of the two sums that the filter remembers, goes into something.</summary>
    readonly struct Mix(float ofInput, float ofFirst, float ofSecond)
    {
        public Vector2 Of(Vector2 input, Vector2 first, Vector2 second) => input * ofInput + second * ofSecond + first * ofFirst;
    }

    readonly float high, band, low;
    Vector2 first, second;
    Mix toFirst, toSecond, toOutput;

    public Filter(float high, float band, float low, float hertz, float resonance)
    {
        (this.high, this.band, this.low) = (high, band, low);
        Tune(hertz, resonance);
    }

    public static Filter Low(float hertz, float resonance) => new(0, 0, 1, hertz, resonance);

    public static Filter Band(float hertz, float resonance) => new(0, 1, 0, hertz, resonance);

    public static Filter High(float hertz, float resonance) => new(1, 0, 0, hertz, resonance);

    /// <summary>Raises or lowers the tones around a pitch.</summary>
    public static Filter Bell(float hertz, float decibels, float width)
    {
        float height = MathF.Pow(10, decibels / 40);
        return new(1, height * height, 1, hertz, width * height);
    }

    public void Tune(float hertz, float resonance)
    {
        float tuning = MathF.Tan(MathF.PI * Math.Clamp(hertz, 15, Synth.Rate * .45f) / Synth.Rate);
        float damping = 1 / resonance, back = tuning + damping, norm = 1 / (1 + tuning * back);
        // what lies above is norm * (input - back * first - second), what lies around and below follows from it
        float step = 2 * tuning * norm, around = band * damping + tuning * low, all = (high + tuning * around) * norm;
        toFirst = new(step, 1 - step * back, -step);
        toSecond = new(tuning * step, tuning * (2 - step * back), 1 - tuning * step);
        toOutput = new(all, around - all * back, low - all);
    }

    public Vector2 Next(Vector2 input)
    {
        var output = toOutput.Of(input, first, second);
        (first, second) = (toFirst.Of(input, first, second), toSecond.Of(input, first, second));
        return output;
    }

    public void Run(Span<Vector2> frames)
    {
        var filter = this; // its numbers stay in the processor
        for (int i = 0; i < frames.Length; i++)
            frames[i] = filter.Next(frames[i]);
        (first, second) = (filter.first, filter.second);
    }
}
