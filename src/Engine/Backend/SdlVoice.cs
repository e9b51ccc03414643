using System.Runtime.CompilerServices;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>One sounding clip. The main thread and the decoding thread may both use it.</summary>
unsafe class SdlVoice : IVoice
{
    readonly Lock gate = new();
    readonly SDL_AudioDeviceID device;
    readonly Clip clip;
    readonly bool loops;
    readonly int frameBytes;
    SDL_AudioStream* stream;
    short[]? kept; // SDL reads this memory, so it must live as long as the stream
    long framesPut;
    float gain;
    float heardGain;
    bool isPaused;
    bool isComplete;
    bool isEnding;

    public SdlVoice(SDL_AudioDeviceID device, Clip clip, bool loops, long place, float gain, SDL_AudioFormat format)
    {
        (this.device, this.clip, this.loops, this.gain, heardGain, framesPut) = (device, clip, loops, gain, gain, place);
        frameBytes = clip.Channels * (format == SDL_AUDIO_S16 ? sizeof(short) : sizeof(float));
        var source = new SDL_AudioSpec { format = format, channels = clip.Channels, freq = clip.Rate };
        SDL_AudioSpec output;
        SDL_GetAudioDeviceFormat(device, &output, null);
        stream = SDL_CreateAudioStream(&source, &output);
        SDL_SetAudioStreamGain(stream, gain);
        SDL_BindAudioStream(device, stream);
    }

    public float Gain
    {
        get => gain;
        set
        {
            if (gain == value)
                return;
            gain = value;
            if (!GlidesToGain || isComplete)
                MoveGain(1);
        }
    }

    /// <summary>A voice that calls <see cref="MoveGain"/> by itself, so that it doesn't click when it suddenly falls silent.</summary>
    protected virtual bool GlidesToGain => false;

    protected void MoveGain(float most)
    {
        lock (gate)
        {
            if (stream == null || isEnding || heardGain == gain)
                return;
            heardGain += Math.Clamp(gain - heardGain, -most, most);
            SDL_SetAudioStreamGain(stream, heardGain);
        }
    }

    public float Pitch
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            lock (gate)
                if (stream != null)
                    SDL_SetAudioStreamFrequencyRatio(stream, value);
        }
    } = 1;

    public bool IsPaused
    {
        get => isPaused;
        set
        {
            if (isPaused == value)
                return;
            isPaused = value;
            lock (gate)
            {
                if (stream == null)
                    return;
                if (value)
                    SDL_UnbindAudioStream(stream);
                else
                    SDL_BindAudioStream(device, stream);
            }
        }
    }

    public bool IsPlaying
    {
        get
        {
            lock (gate)
                return !isEnding && !IsOver;
        }
    }

    /// <summary>Nothing of it sounds any longer.</summary>
    public bool IsOver
    {
        get
        {
            lock (gate)
                return stream == null || isComplete && SDL_GetAudioStreamQueued(stream) <= 0;
        }
    }

    public double Position
    {
        get
        {
            lock (gate)
                return clip.PlaceAfter(framesPut - QueuedFrames, loops) / (double)clip.Rate;
        }
    }

    int QueuedFrames => stream == null ? 0 : SDL_GetAudioStreamQueued(stream) / frameBytes;

    protected double QueuedSeconds
    {
        get
        {
            lock (gate)
                return QueuedFrames / (double)clip.Rate;
        }
    }

    /// <summary>Plays straight from a pinned array, to its end.</summary>
    public void PutKept(short[] samples, int from)
    {
        kept = samples;
        lock (gate)
        {
            if (stream == null)
                return;
            int count = samples.Length - from;
            if (count > 0)
                SDL_PutAudioStreamDataNoCopy(stream, (nint)Unsafe.AsPointer(ref samples[from]), count * sizeof(short), null, 0);
            framesPut += count / clip.Channels;
        }
        Complete();
    }

    /// <summary>Adds samples behind those that wait. False when the voice was stopped.</summary>
    protected bool Put(ReadOnlySpan<float> samples)
    {
        lock (gate)
        {
            if (stream == null || isEnding)
                return false;
            fixed (float* start = samples)
                SDL_PutAudioStreamData(stream, (nint)start, samples.Length * sizeof(float));
            framesPut += samples.Length / clip.Channels;
            return true;
        }
    }

    /// <summary>Nothing more will come. Without this a resampled stream never counts as empty.</summary>
    protected void Complete()
    {
        lock (gate)
        {
            isComplete = true;
            if (stream != null && !isEnding)
                SDL_FlushAudioStream(stream);
        }
    }

    protected bool IsStopped
    {
        get
        {
            lock (gate)
                return stream == null || isEnding;
        }
    }

    /// <summary>Fades out within a moment, because a wave that is cut off clicks.</summary>
    public void Stop()
    {
        lock (gate)
            if (stream != null && !isEnding && (isPaused || !FadeOut()))
                Release();
    }

    /// <summary>Puts the next moment, as it fades, in the place of all that waits.</summary>
    bool FadeOut()
    {
        const int Frames = 2000, Channels = 2;
        SDL_AudioSpec output, plain = new() { format = SDL_AUDIO_F32, channels = Channels };
        SDL_GetAudioStreamFormat(stream, null, &output);
        plain.freq = output.freq;
        SDL_UnbindAudioStream(stream);
        SDL_SetAudioStreamFormat(stream, null, &plain);
        var last = stackalloc float[Frames * Channels];
        int got = SDL_GetAudioStreamData(stream, (nint)last, Frames * Channels * sizeof(float)) / sizeof(float);
        if (got <= 0)
            return false;
        for (int i = 0; i < got; i++)
            last[i] *= 1 - (float)i / got;
        SDL_ClearAudioStream(stream);
        SDL_SetAudioStreamFormat(stream, &plain, &output);
        SDL_SetAudioStreamFrequencyRatio(stream, 1);
        SDL_SetAudioStreamGain(stream, 1); // the samples have it already
        SDL_PutAudioStreamData(stream, (nint)last, got * sizeof(float));
        SDL_FlushAudioStream(stream);
        SDL_BindAudioStream(device, stream);
        kept = null;
        return isEnding = isComplete = true;
    }

    public void Release()
    {
        lock (gate)
        {
            if (stream != null)
                SDL_DestroyAudioStream(stream);
            stream = null;
            kept = null;
        }
    }
}
