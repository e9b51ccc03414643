namespace Valtena.Engine;

/// <summary>Where sounds come out. A voice is one clip that is sounding.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>Starts a clip at a place in seconds and answers its voice.</summary>
    IVoice Start(Clip clip, bool loops, double from, float gain);
}

public interface IVoice
{
    /// <summary>0 to 1. Changes are heard at once.</summary>
    float Gain { get; set; }

    /// <summary>1 as it was made; 2 is an octave higher, and twice as fast.</summary>
    float Pitch { get; set; }

    bool IsPaused { get; set; }

    /// <summary>False when the clip is over or was stopped. A paused voice still plays.</summary>
    bool IsPlaying { get; }

    /// <summary>Seconds since the clip's beginning.</summary>
    double Position { get; }

    void Stop();
}
