using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Engine;
using Valtena.Game.Data;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>The script of a map: who lives there and what he says, ways to other maps, and scenes.</summary>
public sealed partial class MapScript
{
    const int Leader = 1, NeverBit = 143, Unseen = 1;

    /// <summary>Kinds of people in the tables, with how they move.</summary>
    const int Stands = 0x00, WalksToAndFro = 0x0B, Vehicles = 0x20, Doors = 0xD0;

    /// <summary>The facing of those who don't turn to who speaks to them.</summary>
    const int DownForGood = 15, OpaqueWithoutShadow = 200;

    /// <summary>The behaviour of who looks the same way whoever speaks to him; a scene can turn him.</summary>
    const int KeepsFacing = 4;

    /// <summary>Ships of the world's map, by their flags: they come before its people.</summary>
    const int World = 0, Ship = 75, Airship = 76;

    static readonly string[] facings = ["right", "up", "left", "down"];

    /// <summary>One of the things that somebody has to say.</summary>
    /// <param name="Keys">The first is his own; with the others he answers for things.</param>
    sealed record Talk(int[] Keys, Person By, StoryCondition? When, IReadOnlyList<StoryLine> Lines);

    /// <param name="Kind">What he is and how he moves, as the table has it.</param>
    /// <param name="Size">In percent of his drawing; 0 as it is.</param>
    /// <param name="Answers">For what lies on the ground, of <see cref="AnswerKind"/>.</param>
    public sealed record Person(StoryLine Line, string Name, MapPlace Place, int Facing, int Look, int Kind, StoryCondition? When, int Size = 0, int Answers = 0, bool IsShadowless = false, bool IsStill = false);

    readonly Job job;
    readonly StoryNames names;
    readonly MapPlaces map;
    readonly List<Person> persons = [];
    readonly WaysOut ways;
    readonly List<(StoryLine Line, int Number, StoryCondition? When)> scenes = [];
    readonly List<(StoryLine Line, string Name)> parts = [];
    readonly Dictionary<string, int> partKeys = [];

    /// <summary>How the map is at some time of the story, of <see cref="MoodLight"/>.</summary>
    readonly List<(int Mood, StoryCondition? When)> moods = [];
    readonly StandIns standIns;
    readonly MereThings things;
    MapPlace? start;
    int startFacing = 3;

    [GeneratedRegex(@"^person (?<name>\S+) at (?<place>\S+?)(?: facing (?<way>up|down|left|right))?, looks (?<look>\S+?)"
        + @"(?:(?<walks>, walks to and fro)|(?<sleeps>, sleeps))?(?<shadowless>, without a shadow)?(?:, at (?<size>[0-9]+) %)?(?:, when (?<when>.+))?$")]
    private static partial Regex PersonLine();

    [GeneratedRegex(@"^scene (?<name>\S+)(?: when (?<when>.+))?$")]
    private static partial Regex SceneLine();

    [GeneratedRegex(@"^(?:step on|there is) (?<place>\S+?)(?<mistake> by mistake)?(?<purpose> on purpose)?(?:, when (?<when>.+))?$")]
    private static partial Regex StepLine();

    [GeneratedRegex(@"^(?:(?<light>dusk|night|dawn|darkness|silence|no shadows)|the picture is (?<look>.+?)|enemies (?<row>[0-9]+))(?: when (?<when>.+))?$")]
    private static partial Regex LightLine();

    [GeneratedRegex(@"^(?<thing>\S+) lies here(?: and (?<when>.+))?$")]
    private static partial Regex PushedHere();

    [GeneratedRegex(@"^start at (?<place>\S+)(?: facing (?<way>up|down|left|right))?$")]
    private static partial Regex StartLine();

    public int Number => map.Number;

    /// <summary>Everybody and everything that answers somebody who speaks to it or steps on it.</summary>
    public IReadOnlyList<Person> People => persons;

    /// <summary>The ways to other maps, also those that other places tell.</summary>
    public IReadOnlyList<WayOut> Ways => ways.All;

    /// <summary>The number of the first person in the game.</summary>
    int FirstPerson => map.Number == World ? 4 : 2;

    public MapScript(Job job, StoryNames names, List<StoryLine> lines)
    {
        (this.job, this.names) = (job, names);
        var first = lines.FirstOrDefault();
        if (first?.Text.Split(' ') is not ["map", var name])
            throw new FormatException("the first line must name the map: \"map small-house\"");
        map = MapPlaces.Read(job, MapPlaces.PathOf(name));
        ways = new(job, names, map);
        lines = [first, .. lines.Skip(1).Where(static line => !StoryNames.IsDeclaration(line)).SelectMany(line => Several.Each(line, map))];
        foreach (var line in lines.Skip(1))
            if (!Read(line))
                job.Problem(line.Number, $"'{line.Text}' is not understood; the nearest that can be written here is \"{MapLines.Nearest(line.Text)}\", and what belongs to such a line stands further right below it");
        ways.ReadOthers();
        foreach (var thing in map.Places.Select(MapThing.Of).OfType<MapThing>().Where(thing => persons.TrueForAll(person => person.Place != thing.Place)))
            Add(thing, new(0, "", []), null);
        things = new(lines, [.. persons.Select(person => (person.Name, person.Place, IsThing: IsMereThing(person)))], FirstPerson);
        standIns = new(names, lines.Skip(1), [.. persons.Select(static person => person.Name)], things.NextCharacter);
        CheckNumber();
        CheckCells();
        foreach (var (line, _, when) in scenes)
            PartyCheck.Check(job, names, line, when);
        QuestCells.Check(job, map);
    }

    /// <summary>People, the places of mere things and boxes share their numbers with the doors; the tables name the first 220 only.</summary>
    void CheckNumber()
    {
        const int LastNamed = 220, Numbers = 229, Doors = 1;
        var boxes = map.Places.Count(static place => place.Kind == "box");
        var most = Math.Min(LastNamed, Numbers - 1 - Doors - things.Places - boxes) - FirstPerson - standIns.All.Count + 1;
        if (things.People > most)
            job.Problem(persons.Where((_, i) => !things.Has(i)).ElementAt(most).Line.Number, $"a map can have {most} people, this one has {things.People}: move some to another map. What looks like 'nothing' and only answers does not count");
        if (things.Count > MereThing.Most)
            job.Problem(persons[^1].Line.Number, $"a map can have {MereThing.Most} things that only answer, this one has {things.Count}");
    }

    /// <summary>Nobody sees it, and it does nothing but answer. What asks for something has a sign, which the small map shows from afar.</summary>
    bool IsMereThing(Person person)
        => person is { Kind: Stands, Size: 0, IsShadowless: false, Line.Below.Count: > 0 } && person.Look == names.Known("look", "nothing") && AskedBy(person.Line.Below) == 0;

    /// <summary>He looks like people of all towns do, and is awake.</summary>
    bool IsTownsperson(Person person)
        => person is { Kind: Stands or WalksToAndFro, IsStill: false, Facing: not DownForGood, Place.Kind: not "thing" } && person.Look > 0 && person.Look < PlacePeople.FirstLook && person.Look != names.Known("look", "nothing");

    /// <summary>Two people who are there at the same time need two cells.</summary>
    void CheckCells()
    {
        var seen = persons.Where(person => person.Kind is Stands or WalksToAndFro && person.Place.Kind != "thing" && person.Look != names.Known("look", "nothing")).ToArray();
        for (var i = 0; i < seen.Length; i++)
            if (seen.Take(i).FirstOrDefault(other => (other.Place.X, other.Place.Y) == (seen[i].Place.X, seen[i].Place.Y) && StoryCondition.MeetForSure(other.When, seen[i].When)) is { } first)
                job.Problem(seen[i].Line.Number, $"{first.Name} stands at '{seen[i].Place.Name}', too: give {seen[i].Name} another place, or each a time with 'when'");
    }

    bool Read(StoryLine line)
    {
        if (PersonLine().Match(line.Text) is { Success: true } person)
        {
            var when = person.Groups["when"] is { Success: true } condition ? new StoryCondition(job, names, condition.Value, line.Number) : null;
            var (sleeps, facing) = (person.Groups["sleeps"].Success, Facing(person));
            var isDown = person.Groups["way"].Value is "" or "down";
            persons.Add(new(line, person.Groups["name"].Value, Place(person.Groups["place"].Value, line), sleeps && isDown ? DownForGood : facing,
                names.Find("look", person.Groups["look"].Value, line.Number), person.Groups["walks"].Success ? WalksToAndFro : Stands, when,
                Size(person.Groups["size"].Value, line), IsShadowless: person.Groups["shadowless"].Success, IsStill: sleeps && !isDown));
        }
        else if (SceneLine().Match(line.Text) is { Success: true } scene)
            scenes.Add((line, names.Find("scene", scene.Groups["name"].Value, line.Number),
                scene.Groups["when"] is { Success: true } condition ? new(job, names, condition.Value, line.Number) : null));
        else if (StepLine().Match(line.Text) is { Success: true } step)
        {
            var place = Place(step.Groups["place"].Value, line);
            var thing = MapThing.Of(place) ?? MapThing.OnGround(place);
            var answers = step.Groups["mistake"].Success ? AnswerKind.SteppedOnByMistake : step.Groups["purpose"].Success ? AnswerKind.SteppedOnPurpose : thing.Answers;
            Add(thing with { Answers = answers }, line, step.Groups["when"] is { Success: true } until ? new(job, names, until.Value, line.Number) : null);
        }
        else if (LightLine().Match(line.Text) is { Success: true } light)
            moods.Add((Mood(light, line), light.Groups["when"] is { Success: true } lit ? new(job, names, lit.Value, line.Number) : null));
        else if (line.Text.Split(' ') is ["part", var part])
            parts.Add((line, part));
        else if (StartLine().Match(line.Text) is { Success: true } match)
            (start, startFacing) = (Place(match.Groups["place"].Value, line), Facing(match));
        else if (ShutDoor.Read(line) is { } doorkeepers)
            return doorkeepers.All(Read);
        else
            return WaysIn.Read(job, map, line) || ways.Read(line);
        return true;
    }

    int Mood(Match match, StoryLine line)
    {
        const string Areas = "tables/encounters/map_monster_group_tbl.tsv";
        if (match.Groups["look"] is { Success: true } look)
            return MoodLight.FirstPicture + StageDirections.PictureOf(job, look.Value, line.Number);
        if (match.Groups["row"] is not { Success: true } told)
            return StageDirections.LightOf(match.Groups["light"].Value);
        var row = int.Parse(told.Value, CultureInfo.InvariantCulture);
        if (row >= MoodLight.MostEnemies || (job.TryRead(Areas) != null && row >= new TableFile(job.ReadTable(Areas)).Rows<int>(.., 1, 99).Length))
            job.Problem(line.Number, $"nobody lives in row {row} of content/{Areas}");
        return MoodLight.FirstEnemies + row;
    }

    /// <summary>The game keeps it in one byte, of which small numbers mean something else.</summary>
    int Size(string told, StoryLine line)
    {
        const int Least = 10, Most = 255;
        if (told == "")
            return 0;
        var size = int.TryParse(told, out var percent) ? percent : 0;
        if (size is < Least or > Most)
            job.Problem(line.Number, $"somebody can be drawn at {Least} to {Most} % of his size");
        return size;
    }

    /// <summary>Things have no names that people could have, but the map can give them another look.</summary>
    void Add(MapThing thing, StoryLine line, StoryCondition? when)
    {
        var looks = thing.Place.Properties.GetValueOrDefault("looks");
        persons.Add(new(line, $"{thing.Place.Kind}:{thing.Place.X}:{thing.Place.Y}:{persons.Count}", thing.Place, thing.Facing,
            looks == null ? thing.Look : names.Find("look", looks, line.Number), thing.Kind, when, Size(thing.Place.Properties.GetValueOrDefault("size", ""), line),
            Answers: thing.Answers, IsShadowless: looks != null));
    }

    internal static int Facing(Match match) => match.Groups["way"].Success ? Array.IndexOf(facings, match.Groups["way"].Value) : 3;

    MapPlace Place(string name, StoryLine line) => Place(job, map, name, line.Number);

    internal static MapPlace Place(Job job, MapPlaces of, string name, int line)
    {
        if (of.Find(name) is { } place)
            return place;
        job.Problem(line, $"the map {of.Name} has no place '{name}'{Spelling.But(name, of.Places.Select(static place => place.Name))}; a new one is an object of class 'place' or 'thing' in content/{MapPlaces.PathOf(of.Name)}");
        return new(name, "", 1, 1, 1, 1, new Dictionary<string, string>());
    }

    /// <summary>Null and a problem with the nearest name when there is no such map.</summary>
    internal static MapPlaces? FindMap(Job job, string name, int line)
    {
        if (job.TryRead(MapPlaces.PathOf(name)) != null)
            return MapPlaces.Read(job, MapPlaces.PathOf(name));
        job.Problem(line, $"there is no map '{name}'{Spelling.But(name, job.Find(MapPlaces.PathOf("*")).Select(Path.GetFileNameWithoutExtension).OfType<string>())}");
        return null;
    }

    // Writing

    public byte[] Write()
    {
        var code = new ByteCode();
        WritePeople(code);
        WriteScenes(code);
        var talks = WriteTalks(code);
        foreach (var own in talks.GroupBy(static talk => talk.By).Where(static own => own.Key.When?.Latest == null))
            LossCheck.Check(job, names, [.. own.Select(talk => (talk.When, talk.Lines.FirstOrDefault()?.Number ?? 0, AllOf(talk.Lines).ToArray()))]);
        WriteMessages(code, talks);
        WriteList(talks);
        return code.Finish(CommonScript.MapEnd);
    }

    /// <summary>Not at a thing: whoever is made there is as large.</summary>
    MapPlace Start => start ?? map.Places.FirstOrDefault(static place => place.Kind is "place" or "exit") ?? map.Places[0];

    void WritePeople(ByteCode code)
    {
        code.At(CommonScript.People);
        WritePerson(code, Leader, startFacing, Stands, Start);
        if (map.Number == World)
        {
            WritePerson(code, Ship, startFacing, Vehicles, map.Places[0]);
            code.Raw(ScriptComparison.FlagAtLeast, Flg.ShipParked, 1);
            WritePerson(code, Airship, startFacing, Vehicles, map.Places[0]);
            code.Raw(ScriptComparison.FlagAtLeast, Flg.AirshipParked, 1);
        }
        WritePerson(code, Leader, startFacing, Stands, map.Places[0]); // the second of two leaders, or a third ship, which nobody has
        code.Raw(map.Number == World ? [TableCode.BitsOn, NeverBit] : [TableCode.FlagsOn, Flg.TwoLeaders]);
        foreach (var (person, i) in persons.Select(static (person, i) => (person, i)).OrderBy(one => things.Has(one.i)))
        {
            WritePerson(code, person.Look, person.Facing, person.Kind, person.Place, opacity: person.IsShadowless ? OpaqueWithoutShadow : 0, size: person.Size,
                answers: person.Answers, behaviour: person.IsStill ? KeepsFacing : 0, asks: AskedBy(person.Line.Below),
                isThing: things.Has(i), isSilent: person.Line.Below.Count == 0);
            code.Raw([.. person.When?.ForTable() ?? []]);
        }
        foreach (var companion in standIns.All)
            WritePerson(code, companion.Look, startFacing, Stands, Start, Unseen).Raw(TableCode.FlagsOn, companion.Flag);
        for (var place = 0; place < things.Places; place++)
            WritePerson(code, 0, startFacing, MereThing.Kind << 4, Start);
        code.Raw(TableCode.Record, 0, 0, Doors, 0, 0, 0, 0, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0); // stands for all doors
        ways.Write(code);
        code.Raw(TableCode.End, 0);
    }

    /// <summary>Everybody takes one cell; large things can be looked at from all their sides. Who has nothing to say has no sign that promises an answer.</summary>
    static ByteCode WritePerson(
        ByteCode code, int look, int facing, int kind, MapPlace place,
        int opacity = 0, int size = 0, int answers = 0, int behaviour = 0, int asks = 0, bool isThing = false, bool isSilent = false)
    {
        var isOnGround = kind >> 4 == ChrKind.OnGround;
        var (width, height) = isOnGround || place.Kind is "thing" or "door" ? (place.Width, place.Height) : (1, 1);
        return code.Raw(isThing ? TableCode.Special : TableCode.Record, look, facing, isThing ? MereThing.Kind << 4 : kind).Word(place.X).Word(place.Y)
            .Raw(kind >> 4 == ChrKind.Standing && !isSilent ? AnswerKind.FromBeside : answers, width, height, 0, 0, 0, 0, behaviour, 0, asks, opacity, size);
    }

    /// <summary>What people ask for, counted from 1, where it begins in these lines or in parts that they play; 0 for nothing. He shows it.</summary>
    int AskedBy(IEnumerable<StoryLine> lines)
        => AllOf(lines).Select(line => line.Text.Split(' ') is ["quest", var quest, "begins"] ? names.Find("quest", quest, line.Number) - QuestNumber.FirstSub + 1 : 0).FirstOrDefault(static asked => asked > 0);

    /// <summary>All lines that a text can come to, also in parts that it plays.</summary>
    public IEnumerable<StoryLine> AllOf(IEnumerable<StoryLine> lines) => AllOf(lines, []);

    IEnumerable<StoryLine> AllOf(IEnumerable<StoryLine> lines, HashSet<string> seen)
    {
        foreach (var line in lines)
        {
            var played = PartPlayed(line) is { } part && seen.Add(part) ? parts.Find(one => one.Name == part).Line?.Below : null;
            foreach (var one in AllOf([.. played ?? [], .. line.Below], seen).Prepend(line))
                yield return one;
        }
    }

    static string? PartPlayed(StoryLine line) => line.Text.Split(' ') is [.., "play" or "with", var part] ? part : null;

    /// <summary>Scenes that begin by themselves: number, conditions, and a mark at the end of each.</summary>
    void WriteScenes(ByteCode code)
    {
        const int End = 0xA5A5, Last = 0xFFFF;
        code.At(CommonScript.Scenes);
        foreach (var (number, when) in scenes.Select(static scene => (scene.Number, scene.When)).Concat(moods.Select(static one => (MoodLight.FirstRow + one.Mood, one.When))))
        {
            code.Word(number);
            foreach (var word in when?.ForScene() ?? [])
                code.Word(word);
            code.Word(End);
        }
        code.Word(Last).Word(End);
    }

    /// <summary>The first rule that holds is what somebody says.</summary>
    List<Talk> WriteTalks(ByteCode code)
    {
        var talks = new List<Talk>();
        code.At(CommonScript.Talks);
        for (var i = 0; i < persons.Count; i++)
        {
            var speaker = SpeakerFor(i);
            var rules = persons[speaker].Line.Below;
            var rule = 0;
            if (HasRules(rules))
            {
                if (rules.Count > TalkKey.Most)
                    job.Problem(persons[i].Line.Number, $"somebody can have {TalkKey.Most} things to say at most; use choices, or another person");
                foreach (var line in rules)
                {
                    var (condition, said, pushed) = Split(line);
                    WriteTalk(++rule, condition, pushed);
                    if (speaker == i)
                        talks.Add(new(KeysOf(rule), persons[i], condition, said));
                }
            }
            else if (rules.Count > 0)
            {
                WriteTalk(1, null);
                if (speaker == i)
                    talks.Add(new(KeysOf(1), persons[i], null, rules));
            }

            // Without a second parameter the key is made of the character's own number: that of a thing is larger than a byte.
            void WriteTalk(int rule, StoryCondition? condition, int pushed = -1)
            {
                code.Raw(TableCode.Record, CommonScript.Talk).Raw([.. things.ForTable(i)]).Raw(pushed < 0 ? [] : [TableCode.IsPartner, things.NumberOf(pushed)]).Raw([.. condition?.ForTable() ?? []]).Raw(TableCode.Parameters, TalkKey.Parameter(rule));
                if (!HasOwnKey(i, speaker))
                    code.Raw(things.NumberOf(speaker));
            }

            bool HasOwnKey(int person, int answeredBy) => things.Has(person) || things.Has(answeredBy);

            int[] KeysOf(int rule) => [TalkKey.Of(rule, things.NumberOf(i)), .. Enumerable.Range(0, persons.Count).Where(other => other != i && SpeakerFor(other) == i && HasOwnKey(other, i)).Select(other => TalkKey.Of(rule, things.NumberOf(other)))];
        }
        code.Raw(TableCode.Record, CommonScript.Door, TableCode.IsCharacter, things.NextCharacter + standIns.All.Count + things.Places);
        code.Raw(TableCode.End, 0);
        return talks;
    }

    /// <summary>Who answers: the person himself, or whoever "answered by" leads to, as for a stall. Of things that stand several times all but the first lead to it, and it may lead on.</summary>
    int SpeakerFor(int person)
    {
        for (var steps = 0; steps < persons.Count && AnsweredBy(person) is var speaker && speaker != person; steps++)
            person = speaker;
        return person;
    }

    int AnsweredBy(int person)
    {
        if (persons[person].Line.Below is not [{ Text: var text } line] || text.Split(' ') is not ["answered", "by", var name])
            return person;
        if (persons.FindIndex(other => other.Name == name) is >= 0 and var speaker && speaker != person)
            return speaker;
        job.Problem(line.Number, $"nobody else here is called '{name}'");
        return person;
    }

    /// <summary>"when CONDITION: 「…」", or the lines below it. "when PLACE lies here …" also asks for the crate of that place, which was pushed there; else that is -1.</summary>
    (StoryCondition? When, IReadOnlyList<StoryLine> Said, int Pushed) Split(StoryLine line)
    {
        var colon = line.Text.IndexOf(':');
        var head = colon < 0 ? line.Text : line.Text[..colon];
        var said = colon < 0 ? "" : line.Text[(colon + 1)..].Trim();
        IReadOnlyList<StoryLine> lines = said.Length > 0 ? [new(line.Number, said, []), .. line.Below] : line.Below;
        var isLast = head.Trim() == "otherwise";
        if (!isLast && !head.StartsWith("when ", StringComparison.Ordinal))
            job.Problem(line.Number, "below a person stand lines with 'when …:' and 'otherwise:', or only what is said; put this line further in, below a line \"otherwise:\"");
        else if (lines.Count == 0)
            job.Problem(line.Number, $"nothing happens at '{line.Text}': what does stands behind it, or further right below it");
        if (isLast || !head.StartsWith("when ", StringComparison.Ordinal))
            return (null, lines, -1);
        var asked = head["when ".Length..].Trim();
        if (PushedHere().Match(asked) is not { Success: true } match)
            return (new(job, names, asked, line.Number), lines, -1);
        var pushed = persons.FindIndex(thing => thing.Place == Place(match.Groups["thing"].Value, line));
        return (match.Groups["when"] is { Success: true } when ? new(job, names, when.Value, line.Number) : null, lines, pushed);
    }

    void WriteMessages(ByteCode code, List<Talk> talks)
    {
        var people = new Dictionary<string, int> { ["アルト"] = 0, [StageDirections.View] = 231 };
        for (var i = 0; i < persons.Count; i++)
            if (!people.TryAdd(persons[i].Name, things.NumberOf(i)))
                job.Problem(persons[i].Line.Number, $"two people are called {persons[i].Name}");
        foreach (var companion in standIns.All)
            people.TryAdd(companion.Name, companion.Slot);
        code.At(CommonScript.Messages);
        var writer = new SceneWriter(job, names, map, people, code, standIns: standIns);
        foreach (var (line, name) in parts)
            writer.Announce(name, line.Number);
        foreach (var talk in talks)
            writer.Write(talk.Keys, talk.Lines, talk.By.Name, IsTownsperson(talk.By));
        ways.WriteMessages(writer);
        foreach (var (line, number, _) in scenes)
            writer.WriteScene(TalkKey.FirstScene + number, line);
        foreach (var (line, name) in parts)
            writer.WritePart(name, line.Below);
        writer.WriteGathering();
        foreach (var (line, name) in parts)
            partKeys[name] = writer.KeyOf(name);
    }

    /// <summary>Looks for companions who are away. All names must be known by then.</summary>
    public void CheckAway()
    {
        if (new SceneList(job, map).Arrival(ways.Neighbours) is not { } arrival)
            return; // only a scene leads here
        var texts = persons.ConvertAll(IReadOnlyList<(StoryCondition?[], IReadOnlyList<StoryLine>)> (person) => HasRules(person.Line.Below)
            ? [.. person.Line.Below.Select(Split).Select(rule => ((StoryCondition?[])[person.When, rule.When], rule.Said))] : [([person.When], person.Line.Below)]);
        AwayCheck.Check(job, names, StoryTime.Read(arrival.Time) ?? new(1, 0), [.. persons.Select(static person => person.Name)],
            [.. texts, .. scenes.Select(IReadOnlyList<(StoryCondition?[], IReadOnlyList<StoryLine>)> (scene) => [([scene.When], scene.Line.Below)])],
            parts.ToDictionary(static part => part.Name, static IReadOnlyList<StoryLine> (part) => part.Line.Below));
    }

    static bool HasRules(List<StoryLine> lines)
        => lines.Any(static line => line.Text.StartsWith("when ", StringComparison.Ordinal)) || lines.FirstOrDefault()?.Text.StartsWith("otherwise", StringComparison.Ordinal) == true;

    /// <summary>What can be looked at by itself: scenes where one arrives, all others before whoever says them.</summary>
    void WriteList(List<Talk> talks)
    {
        var list = new SceneList(job, map);
        var (arrival, time) = start == null && list.Arrival(ways.Neighbours) is { } way ? way : (SceneList.At(Start, startFacing), "");
        list.WriteArrival(arrival, time);
        foreach (var (line, number, when) in scenes)
            list.Add(line.Text.Split(' ')[1], TalkKey.FirstScene + number, arrival, when);
        foreach (var talk in talks)
            list.Add(talk.By.Name, talk.Keys[0], talk.By.Place.Name, talk.By.When, talk.When);
        foreach (var (_, name) in parts)
        {
            var player = talks.Find(talk => AllOf(talk.Lines).Any(line => PartPlayed(line) == name));
            list.Add(name, partKeys[name], player?.By.Place.Name ?? arrival, player?.By.When, player?.When);
        }
        ways.AddTo(list);
        list.Write(persons.Select((person, i) => (person.Name, things.NumberOf(i))));
    }
}
