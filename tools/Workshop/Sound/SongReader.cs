namespace Valtena.Workshop.Sound;

/// <summary>Reads a note text. content/sounds/README.md tells how one is written.</summary>
sealed class SongReader(Action<int, string> report)
{
    sealed class Section
    {
        public required string Name;
        public (float From, float To) Tempo = (120, 120);
        public (float From, float To) Dynamics = (100, 100);
        public double Bar = 4;
        public double Beat = 1;
        public string Key = "C";
        public int Up;
        public float Swing = .5f;
        public List<(int Line, string Text)> Chords = [];
        public Dictionary<string, List<(int Line, string Text)>> Parts = [];

        public Section Copy(string name)
        {
            var copy = (Section)MemberwiseClone();
            (copy.Name, copy.Parts) = (name, new(Parts));
            return copy;
        }
    }

    readonly HashSet<(int Line, string Message)> reported = [];
    readonly HashSet<string> begun = [];
    readonly Dictionary<string, Instrument> instruments = [];
    readonly Dictionary<string, Instrument> parts = [];
    readonly List<string> partOrder = [];
    readonly Dictionary<string, Section> sections = [];
    readonly Dictionary<string, Track> tracks = [];
    readonly Song song = new();
    Section section = new() { Name = "" };
    Instrument? instrument;
    string[] form = [];
    float echoBeats = .75f;
    int line;

    /// <summary>Instruments that all tunes may use.</summary>
    public void ReadInstruments(string text) => ReadLines(text);

    public Song Read(string text)
    {
        ReadLines(text);
        sections.TryAdd(section.Name, section);
        if (form.Length == 0)
            form = [.. sections.Keys.Where(name => name != "" || sections.Count == 1)];
        PlayForm();
        return song;
    }

    void ReadLines(string text)
    {
        line = 0;
        foreach (string raw in text.Split('\n'))
        {
            line++;
            string content = raw.Trim();
            if (content == "" || content[0] == '#')
                continue;
            int space = content.IndexOfAny([' ', '\t']);
            string first = space < 0 ? content : content[..space];
            string rest = space < 0 ? "" : content[space..].Trim();
            if (char.IsWhiteSpace(raw[0]) && instrument != null)
                ReadLayer(first, rest);
            else
                ReadLine(first, rest);
        }
        instrument = null;
    }

    /// <summary>Sections are read whenever they are played, but what is wrong is said once.</summary>
    void Problem(int at, string message)
    {
        if (reported.Add((at, message)))
            report(at, message);
    }

    static string[] Words(string text) => text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    void ReadLine(string first, string rest)
    {
        var words = Words(rest);
        if (first != "instrument")
            instrument = null;
        switch (first)
        {
            case "title": break;
            case "instrument": BeginInstrument(words); break;
            case "part": ReadPart(words); break;
            case "section": BeginSection(words); break;
            case "form": form = words; break;
            case "loudness": song.Loudness = Numbers(rest, -15).From; break;
            case "room": song.RoomTime = Numbers(rest, 1.8f).From; break;
            case "echo": ReadEcho(words); break;
            case "tempo": ReadTempo(rest); break;
            case "dynamics": section.Dynamics = Numbers(rest, 100); break;
            case "up": section.Up = (int)Numbers(rest, 0).From; break;
            case "swing": section.Swing = Numbers(rest, .5f).From; break;
            case "key": section.Key = rest; break;
            case "meter": ReadMeter(rest); break;
            case "chords": PartLines("chords", ref section.Chords).Add((line, rest)); break;
            default:
                foreach (string name in first.Split('+'))
                    ReadNotes(name, rest);
                break;
        }
    }

    /// <summary>"90" or "90>120".</summary>
    (float From, float To) Numbers(string text, float otherwise)
    {
        var ends = text.Split('>', 2);
        if (Settings.IsNumber(ends[0], out float from) && Settings.IsNumber(ends[^1], out float to))
            return (from, to);
        Problem(line, $"\"{text}\" is no number");
        return (otherwise, otherwise);
    }

    void ReadTempo(string text)
    {
        var tempo = Numbers(text, 120);
        if (tempo is { From: >= 20 and <= 400, To: >= 20 and <= 400 })
            section.Tempo = tempo;
        else
            Problem(line, "a tempo lies between 20 and 400");
    }

    void ReadMeter(string text)
    {
        if (text.Split('/') is [var count, var kind] && Settings.IsNumber(count, out float beats) && Settings.IsNumber(kind, out float part)
            && beats > 0 && part > 0)
            (section.Bar, section.Beat) = (beats * 4 / part, part == 8 ? 1.5 : 1);
        else
            Problem(line, $"\"{text}\" is no meter");
    }

    /// <summary>"echo .75 .3": an echo after three quarters of a beat, each at 30 percent.</summary>
    void ReadEcho(string[] words)
    {
        if (words.Length == 2 && Settings.IsNumber(words[0], out echoBeats) && Settings.IsNumber(words[1], out float keeps))
            song.Echo = (0, keeps);
        else
            Problem(line, "an echo needs its distance in quarters and what it keeps");
    }

    void BeginInstrument(string[] words)
    {
        if (words.Length == 0)
        {
            Problem(line, "an instrument needs a name");
            return;
        }
        instrument = new Instrument { Name = words[0] };
        instruments[words[0]] = instrument;
        Complain(Settings.Apply(instrument, Instrument.Setting, words.AsSpan(1)));
    }

    void ReadLayer(string source, string rest)
    {
        var words = Words(rest);
        int numbers = 0;
        while (numbers < words.Length && Settings.IsNumber(words[numbers], out _))
            numbers++;
        var values = words[..numbers].Select(static word => Settings.IsNumber(word, out float number) ? number : 0).ToArray();
        if (source == "curve")
        {
            if (numbers == 3)
                instrument!.Curves.Add((values[0], values[1], values[2]));
            else
                Problem(line, "a curve needs Hz, decibels and width");
            return;
        }
        if (!Oscillator.Knows(source, values.Length))
        {
            Problem(line, $"\"{source}\" with {values.Length} numbers is no sound source");
            return;
        }
        var layer = new Layer { Source = source, Values = values };
        Complain(Settings.Apply(layer, Layer.Setting, words.AsSpan(numbers)));
        instrument!.Layers.Add(layer);
    }

    void Complain(string? message)
    {
        if (message != null)
            Problem(line, message);
    }

    /// <summary>"lead = trumpet volume .8 pan -.2"</summary>
    void ReadPart(string[] words)
    {
        if (words.Length < 3 || words[1] != "=")
        {
            Problem(line, "a part is written as \"part NAME = INSTRUMENT settings\"");
            return;
        }
        if (!instruments.TryGetValue(words[2], out var known))
        {
            Problem(line, $"there is no instrument \"{words[2]}\"");
            known = new() { Name = words[2] }; // so that the part's notes are not called wrong, too
        }
        var copy = known.Copy();
        Complain(Settings.Apply(copy, Instrument.Setting, words.AsSpan(3)));
        parts[words[0]] = copy;
    }

    /// <summary>"section B" or, to change only some parts of another one, "section B2 = B".</summary>
    void BeginSection(string[] words)
    {
        sections[section.Name] = section;
        begun.Clear();
        string model = words is [_, "=", var other] ? other : "";
        if (words.Length is not (1 or 3) || !sections.TryGetValue(model, out var start))
        {
            Problem(line, "a section is written as \"section NAME\" or \"section NAME = EARLIER NAME\"");
            return;
        }
        section = start.Copy(words[0]);
    }

    /// <summary>The first line of a part in a section replaces what came from the section's model; more lines go on.</summary>
    List<(int, string)> PartLines(string name, ref List<(int, string)> lines)
    {
        if (begun.Add(name))
            lines = [];
        return lines;
    }

    void ReadNotes(string name, string rest)
    {
        if (!parts.ContainsKey(name))
        {
            if (!instruments.TryGetValue(name, out var known))
            {
                Problem(line, $"\"{name}\" is neither a part nor an instrument");
                return;
            }
            parts[name] = known;
        }
        var lines = section.Parts.GetValueOrDefault(name) ?? [];
        var list = PartLines(name, ref lines);
        if (rest != "-")
            list.Add((line, rest));
        section.Parts[name] = list;
    }

    // ---- playing

    void PlayForm()
    {
        double now = 0;
        double? bodyFrom = null;
        for (int i = 0; i < form.Length; i++)
        {
            if (form[i] == "|")
                bodyFrom = now;
            else if (sections.TryGetValue(form[i], out var next))
                now += Play(next, now, i);
            else
                Problem(0, $"the form names section \"{form[i]}\", which does not exist");
        }
        foreach (string name in partOrder)
            song.Tracks.Add(tracks[name]);
        song.Echo = (echoBeats * 60 / section.Tempo.From, song.Echo.Keeps);
        song.Seconds = now;
        if (!song.Tracks.Any(static track => track.Tones.Count > 0) && reported.Count == 0)
            Problem(0, "no notes: write some, or delete the file (content/sounds/README.md tells how)");
        if (bodyFrom is { } from)
            RepeatBeginning(from);
    }

    /// <summary>
    /// The end of the clip plays the beginning of the loop once more, so that the place where it goes on
    /// already carries the echo of what came before.
    /// </summary>
    void RepeatBeginning(double from)
    {
        double body = song.Seconds - from, overlap = Math.Min(3, body);
        foreach (var track in song.Tracks)
            track.Tones.AddRange(track.Tones.Where(tone => tone.Start >= from - .02 && tone.Start < from + overlap).ToArray()
                .Select(tone => tone with { Start = tone.Start + body }));
        song.LoopFrom = from + overlap;
        song.Seconds += overlap;
    }

    double Play(Section played, double from, int place)
    {
        var chords = ReadChords(played);
        var lines = new List<(string Name, NoteLine Notes)>();
        foreach (var (name, texts) in played.Parts)
        {
            var notes = new NoteLine(played.Bar, Signature(played.Key), time => ChordAt(chords, time), parts[name],
                (at, message) => Problem(at, $"{name}: {message}"));
            foreach (var (at, text) in texts)
                notes.Read(at, text);
            lines.Add((name, notes));
        }
        double length = chords.Count > 0 ? chords[^1].End : lines.Count == 0 ? 0 : lines.Max(static line => line.Notes.Length);
        foreach (var (name, notes) in lines)
        {
            bool fits = notes.Length == 0 || notes.HasWrongBar || notes.IsPattern || notes.RepeatsToEnd || Math.Abs(notes.Length - length) < .001;
            if (chords.Count > 0 && !fits)
                Problem(played.Parts[name][^1].Line, $"{name} plays {notes.Length / played.Bar:0.##} bars of {length / played.Bar:0.##} in section {played.Name}");
            while ((notes.IsPattern || notes.RepeatsToEnd) && notes.Length > 0 && notes.Length < length - .001)
                foreach (var (at, text) in played.Parts[name])
                    notes.Read(at, text);
            notes.Finish(length);
            AddTones(name, notes, played, length, from, place);
        }
        return Seconds(played, length, length);
    }

    void AddTones(string name, NoteLine written, Section played, double length, double from, int place)
    {
        if (!tracks.TryGetValue(name, out var track))
        {
            tracks[name] = track = new Track(parts[name], []);
            partOrder.Add(name);
        }
        var instrument = track.Instrument;
        var notes = written.Notes;
        var performance = played.Name != "" ? new Performance(notes, written.IsPattern, played.Bar, played.Beat) : null; // effects are exact
        for (int i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            int seed = Chance.Mix(Chance.Mix(partOrder.IndexOf(name), i), (int)note.Pitch);
            float lift = note.IsHit ? 0 : played.Up + instrument.Octave * 12;
            double start = Seconds(played, Swung(note.Start, played.Swing), length);
            double end = Seconds(played, Swung(note.Start + note.Length, played.Swing), length);
            double late = performance == null ? 0 : performance.Late(i, seed) + performance.Stroke(i) * instrument.Strum;
            float part = (float)(note.Start / Math.Max(length, .01));
            float dynamics = (played.Dynamics.From + (played.Dynamics.To - played.Dynamics.From) * part) / 100;
            track.Tones.Add(new Tone(Math.Max(from + start + late, 0), (end - start) * note.Gate, note.Pitch + lift,
                note.Loudness / 100 * dynamics * (performance?.Weight(i, seed) ?? 1), note.GlideFrom > 0 ? note.GlideFrom + lift : 0, Chance.Mix(seed, place))
            {
                IsSlurred = instrument.Slur > 0 && performance?.IsSlurred(i) == true,
            });
        }
    }

    static double Swung(double at, float swing)
    {
        double beat = Math.Floor(at + .0001), inBeat = Math.Max(at - beat, 0);
        return beat + (inBeat < .5 ? inBeat * 2 * swing : swing + (inBeat - .5) * 2 * (1 - swing));
    }

    /// <summary>The time at a place in quarters, while the tempo moves evenly from one value to another.</summary>
    static double Seconds(Section played, double quarters, double length)
    {
        var (from, to) = played.Tempo;
        if (from == to || length <= 0)
            return quarters * 60 / from;
        double now = from + (to - from) * quarters / length;
        return 60 * length / (to - from) * Math.Log(now / from);
    }

    List<(double Start, double End, Chord Chord)> ReadChords(Section played)
    {
        var chords = new List<(double Start, double End, Chord Chord)>();
        double now = 0;
        foreach (var (at, text) in played.Chords)
            foreach (string bar in text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                var words = Words(bar);
                double step = played.Bar / words.Length;
                foreach (string word in words)
                {
                    if (word == "." && chords.Count > 0)
                        chords[^1] = chords[^1] with { End = now + step };
                    else if (Chord.Read(word) is { } chord)
                        chords.Add((now, now + step, chord));
                    else
                        Problem(at, $"\"{word}\" is no chord");
                    now += step;
                }
            }
        return chords;
    }

    static Chord? ChordAt(List<(double Start, double End, Chord Chord)> chords, double time)
    {
        foreach (var (start, end, chord) in chords)
            if (time >= start - .001 && time < end - .001)
                return chord;
        return null;
    }

    /// <summary>Which letters a key raises or lowers: "D", "Bm", "Eb".</summary>
    Func<char, int> Signature(string key)
    {
        const string Fifths = "FCGDAEB";
        int letterPlace = key == "" ? -1 : Fifths.IndexOf(key[0]);
        bool isMinor = key.EndsWith('m');
        string sign = key.Length > 1 ? key[1..].TrimEnd('m') : "";
        int sharps = letterPlace - 1 + (sign == "#" ? 7 : sign == "b" ? -7 : 0) - (isMinor ? 3 : 0);
        if (letterPlace < 0 || sharps is < -7 or > 7 || sign is not ("" or "#" or "b"))
        {
            Problem(0, $"\"{key}\" is no key");
            return static _ => 0;
        }
        return letter =>
        {
            int place = Fifths.IndexOf(letter);
            return place < sharps ? 1 : 6 - place < -sharps ? -1 : 0;
        };
    }
}
