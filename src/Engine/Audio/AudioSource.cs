namespace Valtena.Engine;

/// <summary>
/// A place that sounds come from: one main clip that can loop, and any number of one-shot clips that overlap.
/// The volume counts for all of them, also for what is sounding already.
/// </summary>
public sealed class AudioSource : Component
{
    List<(IVoice Voice, float Volume)> shots = [];
    IVoice? main;
    (Clip Clip, bool Loops) mainSound;
    float volume = 1;
    bool isPaused;

    AudioMixer Mixer => Runtime.Current.Audio;

    public Clip? Clip { get; set; }

    /// <summary>The clip by the name of its resource: "se_31".</summary>
    public string File
    {
        get => Clip?.Name ?? "";
        set => Clip = value.Length == 0 ? null : Runtime.Current.Resources.LoadClip(value);
    }

    /// <summary>Plays by itself as soon as its object is there.</summary>
    public bool PlaysAtStart { get; set; }

    /// <summary>The main clip has another pitch each time.</summary>
    public bool Varies { get; set; }

    public bool Loops { get; set; }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            ApplyGain();
        }
    }

    /// <summary>When its object is destroyed, what sounds goes on to its end. Loops never do.</summary>
    public bool RingsOut { get; set; }

    /// <summary>Nothing is left of a source that rang out.</summary>
    internal bool IsOver => IsDestroyed && main is not { IsPlaying: true } && shots.Count == 0;

    /// <summary>True while the main clip sounds; false while it is paused.</summary>
    public bool IsPlaying => main is { IsPlaying: true } && !isPaused;

    /// <summary>Seconds since the beginning of the main clip.</summary>
    public double Position => main?.Position ?? 0;

    /// <summary>Plays the main clip from a place in seconds.</summary>
    public void Play(double from = 0)
    {
        main?.Stop();
        main = null;
        isPaused = false;
        if (Clip == null)
            return;
        StartMain(Clip, Loops, from);
    }

    void StartMain(Clip clip, bool loops, double from)
    {
        mainSound = (clip, loops);
        main = Mixer.Device.Start(clip, loops, from, Gain(1));
        if (Varies)
            main.Pitch = Mixer.NextPitch();
        ApplyPause();
    }

    /// <summary>The mixer has another device now.</summary>
    internal void GoOnElsewhere()
    {
        if (main is { IsPlaying: true })
            StartMain(mainSound.Clip, mainSound.Loops, main.Position);
    }

    /// <summary>Plays a clip over whatever this source plays already.</summary>
    public void PlayOneShot(Clip clip, float scale = 1)
    {
        var voice = Mixer.Device.Start(clip, false, 0, Gain(scale));
        voice.IsPaused = Mixer.IsPaused;
        shots.Add((voice, scale));
    }

    public void Pause()
    {
        isPaused = true;
        ApplyPause();
    }

    public void Resume()
    {
        isPaused = false;
        ApplyPause();
    }

    /// <summary>Stops the main clip and every one-shot.</summary>
    public void Stop()
    {
        main?.Stop();
        main = null;
        isPaused = false;
        foreach (var (voice, _) in shots)
            voice.Stop();
        shots.Clear();
    }

    float Gain(float scale) => Mixer.IsMuted ? 0 : volume * scale;

    internal void ApplyGain()
    {
        if (main != null)
            main.Gain = Gain(1);
        foreach (var (voice, scale) in shots)
            voice.Gain = Gain(scale);
    }

    internal void ApplyPause()
    {
        if (main != null)
            main.IsPaused = isPaused || Mixer.IsPaused;
        foreach (var (voice, _) in shots)
            voice.IsPaused = Mixer.IsPaused;
    }

    internal void ForgetEndedVoices() => shots.RemoveAll(static shot => !shot.Voice.IsPlaying);

    protected internal override void OnCreated() => Mixer.Add(this);

    protected internal override void OnStart()
    {
        if (PlaysAtStart)
            Play();
    }

    protected internal override void OnDestroyed()
    {
        if (RingsOut && !mainSound.Loops && !isPaused)
            return; // the mixer lets go of it
        Stop();
        Mixer.Remove(this);
    }

    protected internal override void OnCopied(CopyMap map)
    {
        shots = [];
        main = null;
    }
}
