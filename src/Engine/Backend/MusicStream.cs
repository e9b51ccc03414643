using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>A long or looping clip. A thread decodes it a little ahead of what is heard.</summary>
sealed class MusicStream : SdlVoice
{
    /// <summary>Long enough for a garbage collection in the middle, short enough to cost nothing.</summary>
    const double SecondsAhead = 0.3;

    /// <summary>In which music that goes on in its middle becomes as loud as it was.</summary>
    const float SecondsOfRise = 0.8f;

    const float GainStep = 0.02f;

    /// <summary>How it dies away: from which gain, since when, and for how long.</summary>
    sealed record End(float Gain, long Began, double Seconds);

    readonly Clip clip;
    readonly bool loops;
    readonly long place;

    End? end;
    bool isFed;

    public MusicStream(SDL_AudioDeviceID device, Clip clip, bool loops, long place, float gain)
        : base(device, clip, loops, place, gain, SDL_AUDIO_F32)
    {
        (this.clip, this.loops, this.place) = (clip, loops, place);
        new Thread(Feed) { IsBackground = true, Name = $"Music {clip.Name}" }.Start();
    }

    protected override bool GlidesToGain => true;

    public override bool IsPlaying => end == null && base.IsPlaying;

    public override void Stop(double seconds = 0)
    {
        if (seconds == 0 || isFed || IsPaused)
            base.Stop(seconds);
        else
            end ??= new End(Gain, Stopwatch.GetTimestamp(), seconds);
    }

    void Feed()
    {
        using var reader = new ClipReader(clip, loops, loops ? clip.PlaceAfter(place, true) : place);
        var part = new float[clip.Rate / 20 * clip.Channels];
        int got;
        float heard = place > 0 ? 0 : 1, rise = 1 / (SecondsOfRise * clip.Rate * clip.Channels);
        while ((got = reader.Read(part)) > 0)
        {
            for (int i = 0; heard < 1 && i < got; i++)
                part[i] *= heard = MathF.Min(heard + rise, 1);
            if (!Put(part.AsSpan(0, got)))
                return;
            while (QueuedSeconds > SecondsAhead && !IsStopped)
            {
                Glide();
                Thread.Sleep(10);
            }
        }
        isFed = true;
        MoveGain(1);
        Complete();
    }

    void Glide()
    {
        if (end is not var (from, began, seconds))
        {
            MoveGain(GainStep);
            return;
        }
        var left = (float)(1 - Stopwatch.GetElapsedTime(began).TotalSeconds / seconds);
        if (left <= 0)
        {
            Release();
            return;
        }
        Gain = from * left * left;
        MoveGain(1);
    }
}
