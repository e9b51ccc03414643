namespace Valtena.Engine;

/// <summary>Something that is seen for a while, by a time of its own, which can be faster than the game's, or stand.</summary>
public interface ITimed
{
    float PlaybackSpeed { get; set; }

    bool IsPaused { get; set; }

    /// <summary>There is still something to come.</summary>
    bool IsAlive { get; }

    /// <summary>It never ends by itself.</summary>
    bool IsEndless { get; }
}
