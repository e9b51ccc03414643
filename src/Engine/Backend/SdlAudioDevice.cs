using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>
/// The machine's sound card. Every voice is a stream of its own that SDL mixes outside .NET, so that garbage
/// collections are not heard. Short clips are decoded once and kept; long and looping ones are decoded while they play.
/// </summary>
public sealed unsafe class SdlAudioDevice : IAudioDevice
{
    const double LongestKept = 12;

    readonly SDL_AudioDeviceID device;
    readonly List<SdlVoice> voices = [];

    SdlAudioDevice(SDL_AudioDeviceID device) => this.device = device;

    /// <summary>The default output; a silent device when the machine has none.</summary>
    public static IAudioDevice Open()
    {
        AlsaMessages.Silence();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return new SilentAudioDevice();
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0)
            return new SdlAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return new SilentAudioDevice();
    }

    public IVoice Start(Clip clip, bool loops, double from, float gain)
    {
        ForgetEndedVoices();
        long place = (long)(Math.Max(from, 0) * clip.Rate);
        var voice = !loops && Kept(clip) is { } samples
            ? StartKept(clip, samples, place, gain)
            : new MusicStream(device, clip, loops, place, gain);
        voices.Add(voice);
        return voice;
    }

    /// <summary>
    /// The samples of a short clip. None the first time: decoding would hold up the frame, so it happens beside the
    /// game, while the clip plays as if it were long.
    /// </summary>
    static short[]? Kept(Clip clip)
    {
        if (clip.Seconds > LongestKept)
            return null;
        clip.Prepared ??= Task.Run(() => Decode(clip));
        return clip.Prepared is Task<short[]> { IsCompletedSuccessfully: true } decoded ? decoded.Result : null;
    }

    SdlVoice StartKept(Clip clip, short[] samples, long place, float gain)
    {
        var voice = new SdlVoice(device, clip, false, place, gain, SDL_AUDIO_S16);
        voice.PutKept(samples, (int)Math.Min(place * clip.Channels, samples.Length));
        return voice;
    }

    /// <summary>Pinned, because SDL plays straight from this memory.</summary>
    static short[] Decode(Clip clip)
    {
        var samples = GC.AllocateArray<short>((int)(clip.Frames * clip.Channels), pinned: true);
        using var reader = new ClipReader(clip);
        Span<float> part = stackalloc float[2048];
        for (int done = 0; done < samples.Length;)
        {
            int got = reader.Read(part[..Math.Min(part.Length, samples.Length - done)]);
            if (got == 0)
                break;
            for (int i = 0; i < got; i++)
                samples[done++] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
        }
        return samples;
    }

    void ForgetEndedVoices()
    {
        for (int i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].IsPlaying)
            {
                voices[i].Stop();
                voices.RemoveAt(i);
            }
    }

    public void Dispose()
    {
        foreach (var voice in voices)
            voice.Stop();
        voices.Clear();
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Linux's sound library writes to the console when there is no sound card. Nobody can use those lines.</summary>
    static class AlsaMessages
    {
        public static void Silence()
        {
            if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
                && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
                ((delegate* unmanaged[Cdecl]<nint, int>)setHandler)((nint)(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>)&Ignore);
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ignore(nint file, int line, nint function, int error, nint format) { }
    }
}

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
    bool isPaused;
    bool isComplete;

    public SdlVoice(SDL_AudioDeviceID device, Clip clip, bool loops, long place, float gain, SDL_AudioFormat format)
    {
        (this.device, this.clip, this.loops, this.gain, framesPut) = (device, clip, loops, gain, place);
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
            lock (gate)
                if (stream != null)
                    SDL_SetAudioStreamGain(stream, value);
        }
    }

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
                return stream != null && (!isComplete || SDL_GetAudioStreamQueued(stream) > 0);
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
            if (stream == null)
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
            if (stream != null)
                SDL_FlushAudioStream(stream);
        }
    }

    protected bool IsStopped
    {
        get
        {
            lock (gate)
                return stream == null;
        }
    }

    public void Stop()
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
