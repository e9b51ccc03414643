namespace Valtena.Engine;

/// <summary>Runs by a time of its own, which can be faster than the game's, or stand.</summary>
public interface ITimed
{
    float PlaybackSpeed { get; set; }

    bool IsPaused { get; set; }
}
