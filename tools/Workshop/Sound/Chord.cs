namespace Valtena.Workshop.Sound;

/// <summary>A chord symbol such as "F#m7" or "D/A".</summary>
sealed record Chord(int Root, int Bass, int[] Tones)
{
    const string Letters = "C D EF G A B";

    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["dim"] = [0, 3, 6], ["aug"] = [0, 4, 8],
        ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["M7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["mM7"] = [0, 3, 7, 11],
        ["7sus4"] = [0, 5, 7, 10], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["7b5"] = [0, 4, 6, 10],
        ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7], ["69"] = [2, 4, 7, 9], ["9"] = [2, 4, 7, 10],
        ["M9"] = [2, 4, 7, 11], ["m9"] = [2, 3, 7, 10], ["7b9"] = [1, 4, 7, 10], ["7#9"] = [3, 4, 7, 10], ["13"] = [2, 4, 9, 10],
        ["M7#11"] = [4, 6, 7, 11], ["9sus4"] = [2, 5, 7, 10],
    };

    public static Chord? Read(string symbol)
    {
        int slash = symbol.IndexOf('/');
        string upper = slash < 0 ? symbol : symbol[..slash];
        int root = Tone(ref upper);
        if (root < 0 || !kinds.TryGetValue(upper, out var tones))
            return null;
        int bass = root;
        if (slash >= 0)
        {
            string lower = symbol[(slash + 1)..];
            bass = Tone(ref lower);
            if (bass < 0 || lower != "")
                return null;
        }
        return new Chord(root, bass, tones);
    }

    static int Tone(ref string text)
    {
        int tone = text == "" || text[0] == ' ' ? -1 : Letters.IndexOf(text[0]);
        if (tone < 0)
            return -1;
        int end = 1;
        for (; end < text.Length && text[end] is '#' or 'b'; end++)
            tone += text[end] == '#' ? 1 : -1;
        text = text[end..];
        return (tone + 12) % 12;
    }

    /// <summary>Lays the tones close together around a note, moving as little as possible from the chord before.</summary>
    public int[] Lay(float center, int[]? before)
    {
        int[] best = [];
        float least = float.MaxValue;
        for (int first = 0; first < Tones.Length; first++)
        {
            var notes = new int[Tones.Length];
            for (int i = 0; i < notes.Length; i++)
            {
                int at = first + i;
                notes[i] = Root + Tones[at % Tones.Length] + at / Tones.Length * 12;
            }
            int octaves = (int)MathF.Round((center - (float)notes.Average()) / 12) * 12;
            for (int i = 0; i < notes.Length; i++)
                notes[i] += octaves;
            float effort = MathF.Abs((float)notes.Average() - center) * .6f;
            for (int i = 1; i < notes.Length; i++)
                effort += notes[i] - notes[i - 1] == 1 ? 60 : 0; // neighbours rub
            for (int i = 0; before != null && i < notes.Length; i++)
                effort += Math.Abs(notes[i] - before[Math.Min(i, before.Length - 1)]);
            if (effort < least)
                (best, least) = (notes, effort);
        }
        return best;
    }

    /// <summary>The bass note nearest to a center.</summary>
    public int Low(float center) => Bass + (int)MathF.Round((center - Bass) / 12) * 12;

    /// <summary>The chord's third, fifth or seventh above its bass note; the octave when it has none.</summary>
    public int Degree(int degree, int low)
    {
        (int from, int to) = degree switch { 3 => (2, 5), 5 => (6, 8), _ => (9, 11) };
        int tone = Array.Find(Tones, tone => tone >= from && tone <= to);
        int above = (Root + tone - low) % 12;
        return tone == 0 ? low + 12 : low + (above + 12) % 12;
    }
}
