using System.Text.RegularExpressions;

namespace Valtena.Workshop.Sound;

/// <summary>A written note: times in quarters from the section's start.</summary>
readonly record struct WrittenNote(double Start, double Length, float Pitch, float Loudness, float Gate, float GlideFrom, bool IsHit);

/// <summary>
/// Reads what one part plays in one section: notes ("c d2 [ceg]/ z"), and patterns in quotes that follow the chords
/// or hit a drum, one bar each.
/// </summary>
sealed partial class NoteLine(double bar, Func<char, int> signature, Func<double, Chord?> chordAt, Instrument instrument, Action<int, string> problem)
{
    /// <summary>Half a tone of the scale is 1; upper case is the octave of the middle C.</summary>
    const string Letters = "C D EF G A B";

    /// <summary>"[: c d :]4"</summary>
    [GeneratedRegex(@"\[:(.*?):\](\d{1,2})")]
    private static partial Regex Repeated();

    readonly List<WrittenNote> notes = [];
    readonly List<(int First, float From, float To)> ramps = [];
    readonly Dictionary<int, int> accidentals = [];
    string text = "";
    int at;
    int line;
    double now;
    double surplus; // by how much wrong bars have moved the bar lines
    double unit = .5;
    double scale = 1;
    int scaled;
    float loudness = 80;
    float gate = instrument.Gate;
    float glideFrom;
    bool glides;
    bool hasTie;
    int[]? layBefore;

    public List<WrittenNote> Notes => notes;

    public double Length => now;

    /// <summary>True while there were only patterns, which may be repeated.</summary>
    public bool IsPattern { get; private set; } = true;

    public bool RepeatsToEnd { get; private set; }

    public bool HasWrongBar { get; private set; }

    char Here => at < text.Length ? text[at] : '\0';

    public void Read(int lineNumber, string lineText)
    {
        (line, text, at) = (lineNumber, Repeated().Replace(lineText, static match =>
            string.Concat(Enumerable.Repeat(match.Groups[1].Value + ' ', int.Parse(match.Groups[2].Value)))), 0);
        while (at < text.Length)
            ReadOne();
    }

    void ReadOne()
    {
        char sign = text[at];
        if (char.IsWhiteSpace(sign))
            at++;
        else if (sign == '"')
            ReadPattern();
        else if (sign == '|')
            CheckBar();
        else if (sign == 'v')
            ReadLoudness();
        else if (sign is 'q' or 'l')
            ReadMeasure(sign);
        else if (text.AsSpan(at).StartsWith("..."))
            (at, RepeatsToEnd) = (at + 3, true);
        else if (text.AsSpan(at).StartsWith("(3"))
            (at, scale, scaled) = (at + 2, 2 / 3.0, 3);
        else if (sign == '~')
            (at, glides) = (at + 1, true);
        else
            ReadNote();
    }

    void CheckBar()
    {
        at++;
        accidentals.Clear();
        double bars = (now - surplus) / bar;
        double over = (bars - Math.Round(bars, MidpointRounding.AwayFromZero)) * bar;
        if (Math.Abs(over) < .001)
            return;
        surplus += over; // told once, not again at every bar line that follows
        HasWrongBar = true;
        problem(line, $"the bar before \"{text[at..Math.Min(at + 12, text.Length)].Trim()}\" is {Math.Abs(over * 2):0.##} eighths too {(over > 0 ? "long" : "short")}");
    }

    void ReadLoudness()
    {
        at++;
        loudness = Number(80);
        float to = loudness;
        if (Here == '>')
        {
            at++;
            to = Number(loudness);
        }
        ramps.Add((notes.Count, loudness, to));
        loudness = to;
    }

    void ReadMeasure(char sign)
    {
        at++;
        float number = Number(0);
        if (number <= 0)
            problem(line, $"\"{sign}\" needs a number");
        else if (sign == 'q')
            gate = number / 100;
        else
            unit = 4 / number;
    }

    float Number(float otherwise)
    {
        int from = at;
        while (char.IsAsciiDigit(Here) || Here == '.')
            at++;
        return Settings.IsNumber(text[from..at], out float number) ? number : otherwise;
    }

    void ReadNote()
    {
        var pitches = new List<int>();
        bool isRest = false;
        if (Here == '[')
        {
            at++;
            while (Here is not (']' or '\0'))
                if (char.IsWhiteSpace(Here))
                    at++;
                else if (!ReadPitch(pitches))
                    return;
            at++;
        }
        else if (Here == 'z')
            (at, isRest) = (at + 1, true);
        else if (!ReadPitch(pitches))
            return;

        double length = ReadLength() * unit * scale;
        if (scaled > 0 && --scaled == 0)
            scale = 1;
        IsPattern = false;
        if (!isRest)
            Add(pitches, length);
        now += length;
        hasTie = Here == '-';
        if (hasTie)
            at++;
    }

    void Add(List<int> pitches, double length)
    {
        foreach (int pitch in pitches)
        {
            int before = notes.FindLastIndex(note => note.Pitch == pitch);
            if (hasTie && before >= 0 && Math.Abs(notes[before].Start + notes[before].Length - now) < .001)
                notes[before] = notes[before] with { Length = notes[before].Length + length };
            else
                notes.Add(new WrittenNote(now, length, pitch, loudness, gate, glides ? glideFrom : 0, false));
        }
        glides = false;
        glideFrom = pitches[^1];
    }

    bool ReadPitch(List<int> pitches)
    {
        int? accidental = null;
        for (; Here is '^' or '_' or '='; at++)
            accidental = (accidental ?? 0) + (Here == '^' ? 1 : Here == '_' ? -1 : 0);
        int tone = char.IsAsciiLetter(Here) ? Letters.IndexOf(char.ToUpperInvariant(Here)) : -1;
        if (tone < 0)
        {
            problem(line, $"\"{Here}\" is no note");
            at = text.Length;
            return false;
        }
        int plain = tone + (char.IsLower(Here) ? 72 : 60);
        char letter = char.ToUpperInvariant(Here);
        at++;
        for (; Here is '\'' or ','; at++)
            plain += Here == '\'' ? 12 : -12;
        if (accidental != null)
            accidentals[plain] = accidental.Value;
        pitches.Add(plain + accidentals.GetValueOrDefault(plain, signature(letter)));
        return true;
    }

    /// <summary>"3" is three times the unit, "/" half of it, "3/2" one and a half.</summary>
    double ReadLength()
    {
        double length = Number(1);
        if (Here != '/')
            return length;
        at++;
        return length / Number(2);
    }

    void ReadPattern()
    {
        int end = text.IndexOf('"', at + 1);
        if (end < 0)
        {
            problem(line, "a pattern has no closing quote");
            at = text.Length;
            return;
        }
        string signs = text[(at + 1)..end].Replace(" ", "");
        at = end + 1;
        if (signs == "=")
        {
            HoldChords();
            return;
        }
        double step = bar / Math.Max(signs.Length, 1);
        for (int i = 0; i < signs.Length; i++)
        {
            if (signs[i] is '.' or '-')
                continue;
            int held = 1;
            while (i + held < signs.Length && signs[i + held] == '-')
                held++;
            if (signs[i] == '>')
                AddLead(signs[i..].TakeWhile(static sign => sign is '>' or '.' or '-').Count(static sign => sign == '>'), now + i * step, held * step);
            else
                AddStep(signs[i], now + i * step, held * step);
        }
        now += bar;
    }

    /// <summary>Every chord of the bar sounds as long as it lasts.</summary>
    void HoldChords()
    {
        double end = now + bar;
        while (now < end - .001)
        {
            double next = ChordEnd(now, end);
            AddStep('*', now, next - now);
            now = next;
        }
        now = end;
    }

    double ChordEnd(double from, double barEnd)
    {
        var chord = chordAt(from);
        double end = from + .5;
        while (end < barEnd - .001 && ReferenceEquals(chordAt(end), chord))
            end += .5;
        return Math.Min(end, barEnd);
    }

    void AddStep(char sign, double start, double length)
    {
        if (sign is 'x' or 'X' or 'o')
        {
            float hit = loudness * (sign == 'X' ? 1.25f : sign == 'o' ? .55f : 1);
            notes.Add(new WrittenNote(start, length, 60, hit, gate, 0, true));
            return;
        }
        if (chordAt(start) is not { } chord)
        {
            problem(line, $"\"{sign}\" needs a chord");
            return;
        }
        // who lets notes ring on, as with a pedal, damps them when the chord changes
        float held = MathF.Min(gate, MathF.Max((float)((ChordEnd(start, now + bar) - start) / length), 1));
        if (sign is >= '0' and <= '9')
        {
            int low = chord.Low(instrument.Center);
            int pitch = sign switch { '1' => low, '8' => low + 12, '0' => low - 12, _ => chord.Degree(sign - '0', low) };
            notes.Add(new WrittenNote(start, length, pitch, loudness, held, 0, false));
            return;
        }
        if (sign == 'p')
        {
            int low = chord.Low(instrument.Center);
            foreach (int pitch in (ReadOnlySpan<int>)[low, chord.Degree(5, low), low + 12])
                notes.Add(new WrittenNote(start, length, pitch, loudness, held, 0, false));
            return;
        }
        layBefore = chord.Lay(instrument.Center, layBefore);
        if (sign == '*')
            foreach (int pitch in layBefore)
                notes.Add(new WrittenNote(start, length, pitch, loudness, held, 0, false));
        else if (sign is >= 'a' and <= 'l')
        {
            int step = sign - 'a';
            int pitch = layBefore[step % layBefore.Length] + step / layBefore.Length * 12;
            notes.Add(new WrittenNote(start, length, pitch, loudness, held, 0, false));
        }
        else
            problem(line, $"\"{sign}\" means nothing in a pattern");
    }

    /// <summary>A bass note that walks to the next chord's, so many steps of the scale before it.</summary>
    void AddLead(int steps, double start, double length)
    {
        if (chordAt(start) is not { } chord || (chordAt(ChordEnd(start, now + bar)) ?? chordAt(0)) is not { } next)
        {
            problem(line, "\">\" needs a chord");
            return;
        }
        int pitch = next.Low(instrument.Center), way = pitch < chord.Low(instrument.Center) ? 1 : -1;
        while (steps > 0)
        {
            pitch += way;
            steps -= IsOnTheWay(pitch, chord) ? 1 : 0;
        }
        notes.Add(new WrittenNote(start, length, pitch, loudness, gate, 0, false));
    }

    /// <summary>True for the chord's tones and those of the scale, except where the chord has raised or lowered one.</summary>
    bool IsOnTheWay(int pitch, Chord chord)
    {
        bool InScale(int tone) => "CDEFGAB".Any(letter => (Letters.IndexOf(letter) + signature(letter) - tone) % 12 == 0);
        bool InChord(int tone) => chord.Tones.Any(above => (chord.Root + above - tone) % 12 == 0);
        bool IsChanged(int tone) => InChord(tone) && !InScale(tone);
        return InChord(pitch) || InScale(pitch) && !IsChanged(pitch + 1) && !IsChanged(pitch - 1);
    }

    /// <summary>Cuts what reaches over the section's end, and carries out growing and fading loudness.</summary>
    public void Finish(double sectionLength)
    {
        notes.RemoveAll(note => note.Start > sectionLength - .001);
        for (int i = 0; i < ramps.Count; i++)
        {
            var (first, start, end) = ramps[i];
            int last = i + 1 < ramps.Count ? Math.Min(ramps[i + 1].First, notes.Count) : notes.Count;
            if (start == end || last <= first)
                continue;
            double begins = notes[first].Start, lasts = notes[last - 1].Start - begins;
            for (int n = first; n < last; n++)
            {
                float part = lasts > 0 ? (float)((notes[n].Start - begins) / lasts) : 1;
                notes[n] = notes[n] with { Loudness = notes[n].Loudness * (start + (end - start) * part) / end };
            }
        }
    }
}
