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

    readonly Clip clip;
    readonly bool loops;
    readonly long place;

    public MusicStream(SDL_AudioDeviceID device, Clip clip, bool loops, long place, float gain)
        : base(device, clip, loops, place, gain, SDL_AUDIO_F32)
    {
        (this.clip, this.loops, this.place) = (clip, loops, place);
        new Thread(Feed) { IsBackground = true, Name = $"Music {clip.Name}" }.Start();
    }

    protected override bool GlidesToGain => true;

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
                MoveGain(GainStep);
                Thread.Sleep(10);
            }
        }
        MoveGain(1);
        Complete();
    }
}
