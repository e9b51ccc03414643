namespace Valtena.Engine;

/// <summary>All sounding sources. Mutes and pauses them together.</summary>
public sealed class AudioMixer(IAudioDevice device) : IDisposable
{
    /// <summary>Blows that sound alike are no machine gun: each is a little higher or lower than the last.</summary>
    static readonly float[] pitches = [1, 0.92f, 1.07f];

    readonly List<AudioSource> sources = [];
    int pitch;
    bool isMuted;
    bool isPaused;

    internal IAudioDevice Device => device;

    /// <summary>Another device takes over. Music goes on there; short sounds end where they are.</summary>
    public void MoveTo(IAudioDevice other)
    {
        var old = device;
        device = other;
        foreach (var source in sources)
            source.GoOnElsewhere();
        old.Dispose();
    }

    /// <summary>Silence that loses nothing: everything goes on underneath.</summary>
    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            foreach (var source in sources)
                source.ApplyGain();
        }
    }

    /// <summary>Holds every sound where it is.</summary>
    public bool IsPaused
    {
        get => isPaused;
        set
        {
            isPaused = value;
            foreach (var source in sources)
                source.ApplyPause();
        }
    }

    internal float NextPitch() => pitches[pitch++ % pitches.Length];

    internal void Add(AudioSource source) => sources.Add(source);

    internal void Remove(AudioSource source) => sources.Remove(source);

    internal void Step()
    {
        foreach (var source in sources)
            source.ForgetEndedVoices();
        sources.RemoveAll(static source => source.IsOver);
    }

    public void Dispose() => device.Dispose();
}
