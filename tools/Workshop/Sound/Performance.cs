namespace Valtena.Workshop.Sound;

/// <summary>What players do although it is not written: nobody plays every note exactly in time and equally loud.</summary>
sealed class Performance(List<WrittenNote> notes, bool isPattern, double bar, double beat)
{
    readonly float middle = notes.Count == 0 ? 0 : notes.Average(static note => note.Pitch);

    /// <summary>Seconds beside the beat. Drummers are the most exact.</summary>
    public double Late(int index, int seed) => (Part(seed) - .5) * (notes[index].IsHit ? .005 : .013);

    /// <summary>Strong beats and high notes are played a little louder, and no two notes are the same.</summary>
    public float Weight(int index, int seed)
    {
        var note = notes[index];
        double inBar = note.Start % bar;
        float accent = inBar < .01 ? 1.06f : inBar % beat < .01 ? 1 : .93f;
        float climb = isPattern ? 0 : Math.Clamp((note.Pitch - middle) * .012f, -.12f, .12f);
        return accent * (1 + climb) * (1 + (Part(seed / 1000) - .5f) * .14f);
    }

    /// <summary>How many notes of its chord a hand strikes before this one: down on the beat, up after it.</summary>
    public int Stroke(int index)
    {
        double start = notes[index].Start;
        int below = 0, above = 0;
        while (index - below > 0 && notes[index - below - 1].Start == start)
            below++;
        while (index + above + 1 < notes.Count && notes[index + above + 1].Start == start)
            above++;
        return start % 1 < .01 ? below : above;
    }

    /// <summary>True for a step from the note before. Leaps, repeated notes and the first of a bar are played anew.</summary>
    public bool IsSlurred(int index)
    {
        if (index == 0 || notes[index].Start % bar < .01)
            return false;
        var (before, note) = (notes[index - 1], notes[index]);
        return Math.Abs(before.Start + before.Length - note.Start) < .001 && MathF.Abs(note.Pitch - before.Pitch) is > 0 and <= 5;
    }

    static float Part(int seed) => (uint)seed % 1000 / 1000f;
}
