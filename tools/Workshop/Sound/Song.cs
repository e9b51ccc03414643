namespace Valtena.Workshop.Sound;

/// <summary>One tone of an instrument. Times are seconds; the pitch is 60 for the middle C.</summary>
readonly record struct Tone(double Start, double Length, float Pitch, float Loudness, float GlideFrom, int Seed)
{
    /// <summary>Grows out of the note before, without a new breath or stroke.</summary>
    public bool IsSlurred { get; init; }
}

sealed record Track(Instrument Instrument, List<Tone> Tones);

/// <summary>A tune or an effect, ready to be played.</summary>
sealed class Song
{
    public List<Track> Tracks { get; } = [];

    public double Seconds { get; set; }

    /// <summary>Where the music goes on after its end. Null for what sounds once.</summary>
    public double? LoopFrom { get; set; }

    /// <summary>How loud the finished sound is, in LUFS.</summary>
    public float Loudness { get; set; } = -15;

    /// <summary>Seconds until the room is silent.</summary>
    public float RoomTime { get; set; } = 1.8f;

    /// <summary>Seconds between echoes and how much each keeps.</summary>
    public (double Seconds, float Keeps) Echo { get; set; } = (.3, .35f);
}
