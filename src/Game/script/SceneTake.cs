using System.Globalization;
using GDATA;
using Valtena.Engine;

/// <summary>
/// One text of a map's script, to be looked at by itself: a scene, a part, or one of the things that somebody has to say.
/// </summary>
/// <param name="Conditions">What has to be so there, as texts ask it.</param>
public sealed record SceneTake(string Name, int Key, PlaceVisit From, string Conditions)
{
    public bool IsScene => TalkKey.IsScene(Key);

    public int Scene => Key - TalkKey.FirstScene;

    /// <summary>Who has which number on the map.</summary>
    public required IReadOnlyDictionary<int, string> People { get; init; }

    /// <summary>Whoever says it, as the map's talks know him.</summary>
    public int Speaker => TalkKey.Who(Key);

    /// <summary>"katze:ねこの町", or "katze:隊長:1/50" for what he says at that time. None and what to write instead when there is nothing.</summary>
    public static (IReadOnlyList<SceneTake> Takes, string Problem) Find(ResourceStore resources, string text)
    {
        var map = text.Split(':')[0];
        if (!resources.Has($"scenes_{map}.txt") || resources.LoadText($"scenes_{map}") is not { } list)
            return ([], $"there is no script '{map}' in content/scripts");
        var rows = list.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static row => row.Split('\t')).ToArray();
        if (map == text)
            return ([], $"{text}: {string.Join(", ", rows.Select(static row => row[0]).Distinct())}");
        var (name, time) = (text[(map.Length + 1)..], (StoryTime?)null);
        if (!Array.Exists(rows, row => row[0] == name) && name.LastIndexOf(':') is > 0 and var end && StoryTime.Read(name[(end + 1)..]) is { } given)
            (name, time) = (name[..end], given); // what lies on the ground has colons in its name
        var people = PeopleOf(resources, map).ToDictionary(static one => one.Number, static one => one.Name);
        var takes = rows.Where(row => row[0] == name && (time == null || MayHold(row[3], time.Value)))
            .Select(row => new SceneTake(row[0], Number(row[1]), At(resources, map, row[2], time ?? TimeOf(row[3], PlaceVisit.TimeAt(resources, map))), row[3]) { People = people }).ToArray();
        if (Array.Exists(takes, static take => take.Key >= TalkKey.Of(1, 0))) // a part that is called after somebody is his
            takes = Array.FindAll(takes, static take => take.Key >= TalkKey.Of(1, 0));
        var times = string.Join(", ", rows.Where(row => row[0] == name).Select(row => TimeOf(row[3], PlaceVisit.TimeAt(resources, map))).Distinct());
        return (takes, takes.Length > 0 ? "" : times.Length > 0 ? $"'{name}' of {map} has nothing to say at {time}, but at {times}"
            : $"{map} has no scene, part or person '{name}'; the nearest are {string.Join(", ", Spelling.Near(name, rows.Select(static row => row[0])))}, and --scene {map} tells all");
    }

    /// <summary>Everybody on a map, and the numbers by which talks know them.</summary>
    public static IEnumerable<(string Name, int Number)> PeopleOf(ResourceStore resources, string map)
        => (resources.LoadText($"people_{map}") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static row => row.Split('\t')).Select(static row => (row[0], Number(row[1])));

    static PlaceVisit At(ResourceStore resources, string map, string place, StoryTime time)
    {
        var (visit, _) = PlaceVisit.Find(resources, $"{map}:{(place.Contains(',') ? FirstPlace(resources, map) : place)}");
        visit ??= new(0, 1, 1, 3, time);
        visit = visit with { Time = time };
        return place.Split(',') is [var x, var y, var facing] ? visit with { X = Number(x), Y = Number(y), Facing = Number(facing) } : visit;
    }

    /// <summary>Any place knows the number of its map.</summary>
    static string FirstPlace(ResourceStore resources, string map) => resources.LoadText($"places_{map}")?.Split(' ')[0] ?? "";

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>The conditions by their names, with their numbers.</summary>
    public static IEnumerable<(string Name, int[] Numbers)> Read(string conditions)
        => conditions.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(static one => one.Split('=')).Select(static one => (one[0], Array.ConvertAll(one[1].Split(','), Number)));

    static IEnumerable<(string Name, StoryTime Time)> AboutStory(string conditions)
        => Read(conditions).Where(static one => one.Name is "HEQ" or "HGE" or "HLE" && one.Numbers[0] is >= Hensu.Story and < Hensu.Story + StoryTime.Chapters)
            .Select(static one => (one.Name, new StoryTime(one.Numbers[0], one.Numbers[1])));

    /// <summary>The latest time that the conditions name, but not before one gets to the map.</summary>
    static StoryTime TimeOf(string conditions, StoryTime arrival)
    {
        var time = new StoryTime(1, 0);
        var (least, any) = (time, false);
        foreach (var (name, named) in AboutStory(conditions))
        {
            any = true;
            if (name != "HLE" && least.IsBefore(named))
                least = named;
            else if (name == "HLE" && least == time)
                least = named;
        }
        return any && !(least.IsBefore(arrival) && MayHold(conditions, arrival)) ? least : arrival;
    }

    static bool MayHold(string conditions, StoryTime now)
        => AboutStory(conditions).All(one => (one.Time.Chapter < now.Chapter ? short.MaxValue : one.Time.Chapter > now.Chapter ? 0 : now.Value) is var value
            && one.Name switch { "HEQ" => value == one.Time.Value, "HGE" => value >= one.Time.Value, _ => value <= one.Time.Value });
}

/// <summary>Makes the game ready for a take, and begins it.</summary>
public partial class gameSystem
{
    /// <summary>A new game that stands where the take begins. No other scene begins meanwhile.</summary>
    public void BeginTake(GameLib app, SceneTake take)
    {
        const int NoScene = -1;
        BeginAt(app, take.From);
        foreach (var (name, numbers) in SceneTake.Read(take.Conditions))
            MakeItSo(app, name, numbers);
        onlyScene = take.IsScene ? take.Scene : NoScene;
    }

    /// <summary>People whom one can see where nobody can stand, with their cells.</summary>
    public IEnumerable<(int Number, int X, int Y)> PeopleInWalls(GameLib app)
    {
        const int Half = GameLib.CellSize / 2;
        for (var num = 0; num < app.eveChrCnt; num++)
        {
            int x = app.gchr_x[num] + Half, y = app.gchr_y[num] + Half;
            if (gchr_chk_life(app, num) && app.gchr_alpha[num] > 0 && PlacePeople.IsPerson(app.gchr_image_num[num]) && !IsWalkable(app, x, y))
                yield return (num, x / GameLib.CellSize, y / GameLib.CellSize);
        }
    }

    /// <summary>Members of the party in whose cell one sees somebody else, too. A place's own figures don't count: many of them are things.</summary>
    public IEnumerable<(int Member, int Other)> SharedCells(GameLib app)
    {
        const int LastMember = 7;
        for (var member = 0; member < app.eveChrCnt; member++)
            for (var other = 0; IsSeen(member) && app.gchr_image_num[member] <= LastMember && other < app.eveChrCnt; other++)
                if (IsSeen(other) && (other > member || app.gchr_image_num[other] > LastMember) && (app.gchr_x[other], app.gchr_y[other]) == (app.gchr_x[member], app.gchr_y[member]))
                    yield return (member, other);

        bool IsSeen(int num) => gchr_chk_life(app, num) && app.gchr_alpha[num] > 0 && PlacePeople.IsPerson(app.gchr_image_num[num]) && !PlacePeople.IsLook(app.gchr_image_num[num]);
    }

    /// <summary>From now on everything happens in its turn.</summary>
    public void EndTake() => onlyScene = null;

    void MakeItSo(GameLib app, string name, int[] numbers)
    {
        if (!ScrIfChk(app, name, numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2)))
            return;
        switch (name)
        {
            case "FEQ" or "FGE" or "FLE":
                app.scr_flg[numbers[0]] = (sbyte)numbers[1];
                break;
            case "HEQ" when numbers[0] == Hensu.Member:
                Join(app, numbers[1]);
                break;
            case "HNE" when numbers[0] == Hensu.Member:
                Leave(app, numbers[1]);
                break;
            case "HEQ" or "HGE" or "HLE":
                app.scr_hensu[numbers[0]] = (short)numbers[1];
                break;
            case "HBON":
                HenBitOn(app, numbers[0]);
                break;
            case "HBOFF":
                HenBitOff(app, numbers[0]);
                break;
            case "IGE" or "IEQ" or "ILE":
                item_set(app, GDAT.item_base_tbl[numbers[0]] + numbers[1], numbers[2], 0);
                break;
            case "GGE" or "GEQ" or "GLE":
                sint_set(app, app.scr_hensu, Hensu.Gold, numbers[0]);
                break;
        }
    }

    /// <summary>Somebody speaks, or a part begins, as if the leader had talked to him.</summary>
    public void BeginTalk(GameLib app, SceneTake take)
    {
        var (who, leader) = (CharacterInTalks(app, take.Speaker), app.plyIdx);
        (app.makParCnt, app.makParDat[0], app.makParDat[1]) = (2, TalkKey.ParameterOf(take.Key), take.Speaker);
        if (TalkKey.IsTalk(take.Key) && gchr_chk_life(app, who))
        {
            app.gchr_talk_id = who;
            app.gchr_talk_flg[who] = (sbyte)talk_dir_chk(app, who, leader);
        }
        (app.scr_hensu[Hensu.EventCharacter], app.eve_chr_num) = ((short)Math.Max(who, 0), Math.Max(who, 0));
        (app.scr_hensu[Hensu.EventKind], app.scr_hensu[Hensu.EventState], app.scr_flg[Flg.EventRunning]) = (EventKind.Message, 2, 1);
        event_init(app);
    }
}
