namespace Valtena.Workshop.Sound;

/// <summary>A filter of the second order that may move while it sounds.</summary>
struct Filter
{
    float first, second, tuning, damping, norm;

    public void Tune(float hertz, float resonance)
    {
        tuning = MathF.Tan(MathF.PI * Math.Clamp(hertz, 15, Synth.Rate * .45f) / Synth.Rate);
        damping = 1 / resonance;
        norm = 1 / (1 + tuning * (tuning + damping));
    }

    void Step(float input, out float low, out float band, out float high)
    {
        high = (input - (tuning + damping) * first - second) * norm;
        band = tuning * high + first;
        low = tuning * band + second;
        first = tuning * high + band;
        second = tuning * band + low;
    }

    public float Low(float input)
    {
        Step(input, out float low, out _, out _);
        return low;
    }

    public float Band(float input)
    {
        Step(input, out _, out float band, out _);
        return band * damping;
    }

    public float High(float input)
    {
        Step(input, out _, out _, out float high);
        return high;
    }
}

/// <summary>A filter with fixed coefficients, for tone control and measuring.</summary>
struct Curve(double b0, double b1, double b2, double a1, double a2)
{
    double first, second;

    /// <summary>Raises or lowers the tones around a pitch.</summary>
    public static Curve Bell(float hertz, float decibels, float width)
    {
        double height = Math.Pow(10, decibels / 40), turn = Math.Tau * hertz / Synth.Rate;
        double bend = Math.Sin(turn) / (2 * width), cosine = Math.Cos(turn), norm = 1 + bend / height;
        return new((1 + bend * height) / norm, -2 * cosine / norm, (1 - bend * height) / norm, -2 * cosine / norm, (1 - bend / height) / norm);
    }

    public float Next(float input)
    {
        double output = b0 * input + first;
        first = b1 * input - a1 * output + second;
        second = b2 * input - a2 * output;
        return (float)output;
    }

    public void Run(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i++)
            samples[i] = Next(samples[i]);
    }
}
