using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>A long or looping clip. A thread decodes it a little ahead of what is heard.</summary>
sealed class MusicStream : SdlVoice
{
    /// <summary>Long enough for a garbage collection in the middle, short enough to cost nothing.</summary>
    const double SecondsAhead = 0.3;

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
        bool fadesIn = place > 0; // in the middle of a wave it would begin with a click
        while ((got = reader.Read(part)) > 0)
        {
            for (int i = 0; fadesIn && i < got; i++)
                part[i] *= i / (float)got;
            fadesIn = false;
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
