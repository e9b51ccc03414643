using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>How loud people hear a sound, in LUFS (ITU-R BS.1770).</summary>
static class Loudness
{
    const int Step = Synth.Rate / 10;
    const int StepsInWindow = 4;

    /// <summary>The whole, without its quiet places, and the loudest 0.4 seconds.</summary>
    public static (float Whole, float Loudest) Measure(ReadOnlySpan<Vector2> frames)
    {
        var steps = new double[frames.Length / Step + StepsInWindow];
        Filter head = new(1.5848647f, 1.2587209f, 1, 1681.9745f, .70717525f), bass = new(1.0054372f, 0, 0, 38.135471f, .50032704f);
        for (int step = 0; step * Step < frames.Length; step++)
        {
            var now = frames[(step * Step)..Math.Min((step + 1) * Step, frames.Length)];
            var power = Vector2.Zero;
            for (int i = 0; i < now.Length; i++)
            {
                var frame = bass.Next(head.Next(now[i]));
                power += frame * frame;
            }
            steps[step] = power.X + power.Y;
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
}
