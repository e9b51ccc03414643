namespace Valtena.Engine;

/// <summary>
/// The last thing that happens to the mix. Each sound leaves room for many others at once, so that the whole would be
/// far quieter than other programs: this makes it louder. Where it is loud already, the volume goes down in time for the
/// peak and slowly comes back, so that nothing is cut off.
/// </summary>
public sealed class Limiter(int rate, int channels)
{
    /// <summary>12 dB: music of usual volume comes out at about −23 LUFS.</summary>
    public const float Raise = 4;

    public const float Ceiling = 0.95f;

    /// <summary>Seconds by which a peak is known before it is heard, and in which the volume comes back.</summary>
    const float Ahead = 0.002f, Back = 0.3f;

    readonly float[] waiting = new float[Math.Max((int)(Ahead * rate), 1) * channels];
    readonly float rise = 1 / (Back * rate);
    int place, holds;
    float gain = 1, aim = 1, fall;

    public bool Fits(int otherRate, int otherChannels) => (otherRate, otherChannels) == (rate, channels);

    public void Run(Span<float> samples)
    {
        var ahead = waiting.Length / channels;
        for (var at = 0; at + channels <= samples.Length; at += channels)
        {
            var peak = 0f;
            for (var c = 0; c < channels; c++)
                peak = MathF.Max(peak, MathF.Abs(samples[at + c] *= Raise));
            var wanted = peak > Ceiling ? Ceiling / peak : 1;
            if (wanted <= aim)
            {
                (aim, holds) = (wanted, ahead + 1);
                fall = MathF.Max(fall, (gain - aim) / ahead);
            }
            else if (holds > 0)
                holds--;
            else
                aim = MathF.Min(aim + rise, wanted);
            if (gain > aim)
                gain = MathF.Max(gain - fall, aim);
            else
                (gain, fall) = (aim, 0);
            for (var c = 0; c < channels; c++)
            {
                ref var old = ref waiting[place + c];
                (old, samples[at + c]) = (samples[at + c], Math.Clamp(old * gain, -1, 1));
            }
            place = (place + channels) % waiting.Length;
        }
    }
}
