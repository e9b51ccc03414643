namespace Valtena.Workshop.Sound;

/// <summary>How loud people hear a sound, in LUFS (ITU-R BS.1770).</summary>
static class Loudness
{
    const int Step = Synth.Rate / 10;
    const int StepsInWindow = 4;

    /// <summary>The whole, without its quiet places, and the loudest 0.4 seconds.</summary>
    public static (float Whole, float Loudest) Measure(float[] left, float[] right)
    {
        var steps = new double[left.Length / Step + StepsInWindow];
        foreach (float[] channel in (float[][])[left, right])
        {
            Curve head = Shelf(), bass = LowCut();
            for (int i = 0; i < channel.Length; i++)
            {
                double heard = bass.Next(head.Next(channel[i]));
                steps[i / Step] += heard * heard;
            }
        }
        var windows = new double[steps.Length];
        for (int i = 0; i < steps.Length; i++)
            for (int j = 0; j < StepsInWindow && i >= j; j++)
                windows[i] += steps[i - j] / (Step * StepsInWindow);

        double Mean(double gate) => windows.Where(window => Level(window) > gate).DefaultIfEmpty(0).Average();
        float whole = Level(Mean(Level(Mean(-70)) - 10));
        return (whole, Level(windows.Max()));
    }

    static float Level(double power) => (float)(-.691 + 10 * Math.Log10(power + 1e-12));

    static Curve Shelf()
    {
        double k = Math.Tan(Math.PI * 1681.974450955533 / Synth.Rate), q = .7071752369554196;
        double high = Math.Pow(10, 3.999843853973347 / 20), middle = Math.Pow(high, .4996667741545416), norm = 1 + k / q + k * k;
        return new((high + middle * k / q + k * k) / norm, 2 * (k * k - high) / norm, (high - middle * k / q + k * k) / norm,
            2 * (k * k - 1) / norm, (1 - k / q + k * k) / norm);
    }

    static Curve LowCut()
    {
        double k = Math.Tan(Math.PI * 38.13547087602444 / Synth.Rate), q = .5003270373238773, norm = 1 + k / q + k * k;
        return new(1, -2, 1, 2 * (k * k - 1) / norm, (1 - k / q + k * k) / norm);
    }
}
