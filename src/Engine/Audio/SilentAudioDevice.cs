namespace Valtena.Engine;

/// <summary>Plays nothing, but everything takes as long as it would: sounds end and music moves on with the game's clock.</summary>
public sealed class SilentAudioDevice : IAudioDevice
{
    readonly List<Voice> voices = [];

    /// <summary>Everything started so far and still sounding, for tests.</summary>
    public IReadOnlyList<Voice> Voices
    {
        get
        {
            voices.RemoveAll(static voice => !voice.IsPlaying);
            return voices;
        }
    }

    public IVoice Start(Clip clip, bool loops, double from, float gain)
    {
        var voice = new Voice(clip, loops, from) { Gain = gain };
        voices.RemoveAll(static old => !old.IsPlaying);
        voices.Add(voice);
        return voice;
    }

    public void Dispose() => voices.Clear();

    public sealed class Voice(Clip clip, bool loops, double from) : IVoice
    {
        double passed = from;
        double since = Now;
        bool isPaused;
        bool isStopped;

        static double Now => Runtime.Current.Clock.SinceStart;

        public Clip Clip => clip;

        public bool Loops => loops;

        public float Gain { get; set; }

        public float Pitch
        {
            get;
            set
            {
                (passed, since) = (Elapsed, Now);
                field = value;
            }
        } = 1;

        public bool IsPaused
        {
            get => isPaused;
            set
            {
                passed = Elapsed;
                since = Now;
                isPaused = value;
            }
        }

        double Elapsed => isPaused ? passed : passed + (Now - since) * Pitch;

        public bool IsPlaying => !isStopped && (loops || Elapsed < clip.Seconds);

        public double Position => clip.PlaceAfter((long)(Elapsed * clip.Rate), loops) / (double)clip.Rate;

        public void Stop() => isStopped = true;
    }
}
