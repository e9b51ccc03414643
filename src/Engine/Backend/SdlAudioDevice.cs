using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>
/// The machine's sound card. Every voice is a stream of its own that SDL mixes outside .NET, so that garbage
/// collections are hardly heard. Short clips are decoded once and kept; long and looping ones are decoded while they play.
/// </summary>
public sealed unsafe class SdlAudioDevice : IAudioDevice
{
    const double LongestKept = 12;

    readonly SDL_AudioDeviceID device;
    readonly List<SdlVoice> voices = [];
    GCHandle limiter = GCHandle.Alloc(new Limiter(44100, 2));

    SdlAudioDevice(SDL_AudioDeviceID device)
    {
        this.device = device;
        SDL_SetAudioPostmixCallback(device, &Finish, GCHandle.ToIntPtr(limiter));
    }

    /// <summary>SDL's own thread calls this with everything that sounds together. Somebody may plug in other loudspeakers meanwhile.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Finish(nint handle, SDL_AudioSpec* format, float* samples, int bytes)
    {
        var kept = GCHandle.FromIntPtr(handle);
        var limiter = (Limiter)kept.Target!;
        if (!limiter.Fits(format->freq, format->channels))
            kept.Target = limiter = new Limiter(format->freq, format->channels);
        limiter.Run(new Span<float>(samples, bytes / sizeof(float)));
    }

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
            if (voices[i].IsOver)
            {
                voices[i].Release();
                voices.RemoveAt(i);
            }
    }

    public void Dispose()
    {
        foreach (var voice in voices)
            voice.Release();
        voices.Clear();
        SDL_CloseAudioDevice(device);
        limiter.Free();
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
