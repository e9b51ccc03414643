using RoREZ;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Maps;
using Valtena.Workshop.Scripts;
using Xunit.Sdk;

namespace Valtena.Game.Tests;

/// <summary>
/// A player who knows the story: told where to go and whom to talk to, by the names that maps and scripts use, he finds the way
/// himself and presses only keys. What happens on the way he reads on; at a choice he takes the answer he was told, else the first.
/// </summary>
sealed partial class StoryWay : IDisposable
{
    const int Cell = gameSystem.GameLib.CellSize, World = 0, Wall = 15;

    static readonly (Key Key, int Facing, int X, int Y)[] ways =
        [(Key.Right, Direction.Right, 1, 0), (Key.Up, Direction.Up, 0, -1), (Key.Left, Direction.Left, -1, 0), (Key.Down, Direction.Down, 0, 1)];

    /// <summary>A cell, and the level on which one is there: on a bridge or below it.</summary>
    readonly record struct Spot(int X, int Y, int Level);

    static readonly string content = ProjectFiles.Content;

    static readonly Dictionary<int, MapPlaces> maps = Directory.GetFiles(Path.Combine(content, "maps"), "*.tmx").Select(static file => "maps/" + Path.GetFileName(file))
        .Select(static path => MapPlaces.Read(new Job(content, path), path)).ToDictionary(static map => map.Number);

    static readonly Dictionary<string, MapScript> scripts = [];

    readonly bool fightsWithKeys;

    /// <param name="fightsWithKeys">He sees his fights and works their menus. That takes ten times as long.</param>
    public StoryWay(bool fightsWithKeys = false)
    {
        this.fightsWithKeys = fightsWithKeys;
        Game = new GameDriver();
    }

    public GameDriver Game
    {
        get;
        private set
        {
            field = value;
            if (!fightsWithKeys)
                value.Core.battleScreens = new UnseenFights(this);
        }
    }

    public gameSystem.GameLib App => Game.App;

    public int Story => App.scr_hensu[Hensu.Story];

    public int Act2 => App.scr_hensu[Hensu.Story + 1];

    public int Act3 => App.scr_hensu[Hensu.Story + 2];

    /// <summary>What the game's clock says, and the time to read what he has pressed away at once.</summary>
    public double Minutes => Game.Core.now_get_game_time(App) / 60_000.0 + lettersRead / 60.0 / LettersASecond;

    const double LettersASecond = 8;

    /// <summary>What he has read last.</summary>
    public string LastPage => page;

    string page = "";
    int lettersRead;

    void CountLetters()
    {
        const char FirstKana = '\u3040';
        var before = page;
        page = string.Concat(App.scr_msg);
        lettersRead += page == before ? 0 : page.Count(static letter => letter >= FirstKana);
    }

    /// <summary>How many fights he has lost and begun again.</summary>
    public int Defeats { get; private set; }

    public string Map => MapNow.Name;

    /// <summary>All places of the story. The map for trying out is none of them.</summary>
    public static IEnumerable<string> Maps
        => maps.Values.Select(static map => map.Name).Where(static map => map != "sampler" && File.Exists(Path.Combine(content, "scripts", map + ".txt")));

    /// <summary>The ways that open in the middle of the story. All of them lead up. What opens after the end is in a sixth act.</summary>
    public static IEnumerable<(string From, string Gate, string To, int Act, int Value)> Gates
        => from map in Maps
           from way in WaysOf(map)
           let first = way.When?.First
           where first != null && way.From.Name.StartsWith("to-", StringComparison.Ordinal)
           select (map, way.From.Name, way.To!.Name, first!.Value.Chapter, first!.Value.Value);

    public static bool HasWay(string from, string to) => WaysOf(from).Any(way => way.To!.Name == to);

    static (int Act, int Value) FirstTime(string map) => Gates.Where(gate => gate.To == map).Select(static gate => (gate.Act, gate.Value)).DefaultIfEmpty((1, 1)).Min();

    /// <summary>When one first gets to a map, and when people or ways come and go there afterwards.</summary>
    public static IEnumerable<(int Act, int Value)> Changes(string map)
    {
        var first = FirstTime(map);
        return PeopleOf(map).Select(static person => person.When).Concat(WaysOf(map).Select(static way => way.When)).SelectMany(static when => when?.Times ?? [])
            .Where(time => time.CompareTo(first) > 0).Append(first).Distinct();
    }

    /// <summary>Ways into later parts of the story ask for its number.</summary>
    bool IsOpen(WayOut way)
        => (way.When?.First is not { } first || IsOver(first)) && (way.When?.Latest is not var (chapter, value) || !IsOver((chapter, value + 1)));

    bool IsOver((int Act, int Value) time) => App.scr_hensu[Hensu.Story - 1 + time.Act] >= time.Value;

    MapPlaces MapNow => maps[App.scr_hensu[Hensu.Map]];

    public void Dispose() => Game.Dispose();

    static MapScript ScriptOf(string map)
    {
        if (scripts.TryGetValue(map, out var script))
            return script;
        var job = new Job(content, $"scripts/{map}.txt");
        var lines = StoryFile.Read(job.ReadText());
        return scripts[map] = new(job, new(job, lines), lines);
    }

    /// <summary>The ways to other maps, without those that are shut for good.</summary>
    static IEnumerable<WayOut> WaysOf(string map) => ScriptOf(map).Ways.Where(static way => way.To != null);

    /// <summary>All whom the script names. Whoever says nothing is there to be seen only.</summary>
    static IEnumerable<MapScript.Person> PeopleOf(string map) => ScriptOf(map).People.Where(static person => !person.Name.Contains(':'));

    /// <summary>Who answers on this map.</summary>
    IEnumerable<string> Answering => PeopleOf(Map).Where(static person => person.Line.Below.Count > 0).Select(static person => person.Name);

    // What he is told

    /// <summary>Walks to another map, through those between.</summary>
    public void GoTo(string map)
    {
        while (Map != map)
        {
            var (from, exit) = (Map, NextExit(map));
            Walk($"the way out '{exit}'", PlaceOf(exit));
            Assert.True(Map != from, $"'{exit}' leads nowhere. {Where}");
        }
    }

    /// <summary>Leaves this map by a certain way out, where several lead to the same map.</summary>
    public void LeaveBy(string exit)
    {
        var from = Map;
        Walk($"the way out '{exit}'", PlaceOf(exit));
        Assert.True(Map != from, $"'{exit}' leads nowhere. {Where}");
    }

    public bool IsThere(string person)
        => NumberOf(person) is var number && (number < MereThing.First ? (App.gchr_flg[number] & ChrFlg.InUse) != 0 : App.mereThings[number - MereThing.First] != 0);

    /// <summary>What he does each time before he talks to somebody or steps on something.</summary>
    public Action? Before { get; set; }

    /// <summary>A step of a road. Who has wandered has done some of it already, and leaves out what isn't possible.</summary>
    void Take(Action step)
    {
        if (Before is { } before)
        {
            Before = null;
            before();
            Before = before;
        }
        if (whim != null)
            Attempt(step);
        else
            step();
    }

    /// <summary>Walks out by the nearest open way, to a map from which one leads back, does something there and comes in again. False where there is none.</summary>
    public bool GoOutAndBack(Action? outside = null)
    {
        ReadOn();
        var (from, nearest) = (Map, (Steps: int.MaxValue, Exit: ""));
        foreach (var exit in WaysOf(from).Where(way => IsOpen(way) && HasWay(way.To!.Name, from)).Select(static way => way.From.Name))
            if (FindPath(PlaceOf(exit)) is { } path && path.Count < nearest.Steps)
                nearest = (path.Count, exit);
        if (nearest.Exit.Length == 0)
            return false;
        Walk($"the way out '{nearest.Exit}'", PlaceOf(nearest.Exit));
        if (Map == from)
            return false; // somebody holds him back
        outside?.Invoke();
        GoTo(from);
        return true;
    }

    /// <summary>Talks to somebody, or looks at something.</summary>
    public void TalkTo(string person, params string[] answers) => Take(() => Address(person, answers));

    void Address(string person, string[] answers)
    {
        const int Rests = 32; // right after a talk a press means nothing
        var number = NumberOf(person);
        for (var tries = 0; tries < 12; tries++)
        {
            Game.Step(Rests);
            Assert.True(IsThere(person), $"{person} is not there. {Where}");
            if (!OnlyClicks)
                Walk(person, Beside([.. Answering()]));
            if (OnlyClicks ? ClickOn([.. Answering()]) : Meet([.. Answering()]))
            {
                ReadOn(answers);
                return;
            }
        }
        Assert.Fail($"{person} doesn't answer. {Where}");

        IEnumerable<(int X, int Y)> Answering() => BoxOf(number) is var box && (box.Height > Cell || OnlyClicks) ? CellsOf(number) : [CellAt(box.Left, box.Top)];
    }

    /// <summary>Steps on a place of the map, a switch for instance.</summary>
    public void StepOn(string place) => Take(() =>
    {
        Walk(place, PlaceOf(place));
        ReadOn();
    });

    /// <summary>Steps on a place that leads to another one of the same map, and does not go back to it.</summary>
    public void GoThrough(string place) => Take(() =>
    {
        isLedOn = true;
        Walk(place, PlaceOf(place));
        isLedOn = false;
        ReadOn();
    });

    bool isLedOn;

    /// <summary>From now on he walks round these places of the map.</summary>
    public void Avoid(params string[] places) => avoided = [.. places.SelectMany(PlaceOf)];

    HashSet<(int X, int Y)> avoided = [];

    /// <summary>Opens the treasure box of that row.</summary>
    public void Open(string box)
    {
        var (x, y) = PlaceOf(box)[0];
        Walk($"the box {box}", [.. ways.Select(way => (x - way.X, y - way.Y))]);
        Game.Step(30); // he may have jumped there
        Assert.True(Meet([(x, y)]), $"The box {box} stays shut. {Where}");
        opened.Add((Map, box));
        ReadOn();
    }

    /// <summary>Double speed is on wherever a scene allows it.</summary>
    public bool Hurries { get; init; }

    /// <summary>Confirms pages until he can walk or a menu is open.</summary>
    public void ReadOn(params string[] answers)
    {
        const int Calm = 12, Patience = 60_000; // a lost fight is fought again
        var next = 0;
        for (int calm = 0, frames = 0; calm < (OnlyClicks ? HandRests : Calm) && (!IsMenuOpen || IsFighting); frames++)
        {
            if (Hurries && Game.Core.scr_skip_chk(App))
                App.scr_hensu[Hensu.DoubleSpeed] = 1;
            if (frames >= Patience)
                throw new TimeoutException($"This never ends. {Where}\n{Game.Text}");
            if (IsFighting && (fightsWithKeys || MenuHands.IsAwake(EPrefab.Btl03_GameOver)))
            {
                calm = 0;
                FightOn();
                continue;
            }
            calm = IsFree ? calm + 1 : 0;
            if (App.scr_msg_wait == MsgWait.Choice && App.uin_cnt > 0)
                Choose(next < answers.Length ? answers[next++] : "");
            else if (!IsFree && !IsFighting && frames % Calm == 0) // in a fight that key would attack, whatever has been ordered
            {
                CountLetters();
                if (OnlyClicks)
                    ClickPage();
                else
                    Game.Press(Key.Enter);
            }
            else
                Game.Step();
        }
        Assert.True(next == answers.Length, $"Nobody asked for '{answers.ElementAtOrDefault(next)}'. {Where}");
    }

    /// <summary>Begins anew where one comes into a map, or at "map:place", with the party that players have by then: as ./play --at does.</summary>
    public void BeginAt(string place, int act, int value)
    {
        if (App.gamPha == Pha.Field)
            Game = Game.Restart();
        Game.GoToTitle();
        Game.Core.BeginAt(App, Game.Before(place) with { Time = new(act, value) });
        Game.StepUntil(() => App.gamPha == Pha.Field);
        ReadOn();
    }

    /// <summary>Goes on with the same party where somebody comes into a map, at some point of the story. What happens there then happens.</summary>
    public void ContinueAt(string map, int act, int value)
    {
        SetStory(act, value);
        TravelTo(map);
    }

    /// <summary>Arrives where one first comes into a map, as by the list of places.</summary>
    public void TravelTo(string map)
    {
        var (visit, _) = PlaceVisit.Find(Game.Runtime.Resources, map);
        Game.GoTo(visit!.Map, visit.X, visit.Y, visit.Facing);
        ReadOn();
    }

    public void SetStory(int act, int value)
    {
        const int Risen = 5;
        for (var i = 1; i <= StoryTime.Chapters; i++)
            App.scr_hensu[Hensu.Story + i - 1] = (short)(i < act ? StoryTime.Over : i == act ? value : 0);
        App.scr_hensu[Hensu.LateIsland] = (short)(act >= 5 ? Risen : 0);
    }

    /// <summary>Stands before a way out that leads up, and tries it. Answers on which map he is then.</summary>
    public string Try(string map, string exit)
    {
        var there = maps.Values.Single(one => one.Name == map);
        var gate = there.Find(exit)!;
        Game.GoTo(there.Number, gate.X + gate.Width / 2, gate.Y + 1, Direction.Up);
        ReadOn();
        return Push(Key.Up);
    }

    /// <summary>Walks on until something stops him or he is on another map. Answers on which.</summary>
    public string Push(Key key)
    {
        const int Patience = 90;
        var map = Map;
        Game.Hold(key);
        for (var frames = 0; frames < Patience && Map == map; frames++)
            Game.Step();
        Game.Release(key);
        ReadOn();
        return Map;
    }

    /// <summary>Presses keys by their names, one after the other, as in menus.</summary>
    public void Press(string keys)
    {
        foreach (var key in keys.Split(' '))
        {
            Game.Press(Enum.Parse<Key>(key));
            Game.Step(30);
        }
    }

    /// <summary>Steps from the tabs of a layer's list among its entries.</summary>
    void GoToList(int layer)
    {
        if (InputFocus.Instance!.GetIsTabMode(layer))
            Press("Right");
    }

    /// <summary>Opens the main menu with the cursor on its first entry.</summary>
    public IReadOnlyList<UiTab> OpenMenu()
    {
        Press("V");
        Game.Step(60);
        if (Bridge.Instance.IsDialogRunning)
            Press("Enter"); // the first time the menu is explained
        return Assert.IsType<Menu00_TOP_View>(Bridge.Instance.GetView(0)).MainTabs;
    }

    /// <summary>Goes back until no menu is open, and reads on.</summary>
    public void LeaveMenus(params string[] answers)
    {
        for (var times = 0; IsMenuOpen; times++)
        {
            Assert.True(times < 10, $"No way leads out of the menu. {Where}\n{Game.Text}");
            Press("X");
        }
        ReadOn(answers);
    }

    /// <summary>Saves, ends the program, starts it anew and loads the game.</summary>
    public void Save()
    {
        const int Slots = 6;
        var entries = OpenMenu();
        while (!entries[Slots].IsSelected)
            Press("Down");
        Press("Enter Enter Enter Left Enter");
        Game.StepUntil("セーブしました。", 60);
    }

    public void SaveAndLoad()
    {
        Save();
        Game = Game.Restart();
        Game.PassTitle();
        if (App.selNum == TitleEntry.AutoSave)
            Press("Up");
        while (App.selNum != TitleEntry.Load)
            Press("Right");
        Press("Enter Enter Left Enter");
        Game.StepUntil(() => App.gamPha == Pha.Field);
        ReadOn();
    }

    // What he sees

    /// <summary>
    /// People, things, boxes, doors and ways out of this map to which nobody can get now, from wherever one may come in. A door that
    /// somebody keeps shut counts as open, and so does a way where somebody stands who will leave: the story will open it. On the map of the world ways lie in later countries until they open.
    /// </summary>
    public IEnumerable<string> OutOfReach()
    {
        var arrivals = Maps.Where(map => IsOver(FirstTime(map))).SelectMany(WaysOf).Where(way => way.To!.Name == Map && IsOpen(way)).Select(static way => (way.Goal!.X, way.Goal.Y))
            .Concat(App.scr_hensu[Hensu.Map] == World && IsOver((3, 85)) ? PlaceOf("islet").Concat(PlaceOf("mine-island")) : []); // by ship
        var leaving = ScriptOf(Map).People.Where(static person => person.When?.Ends == true).SelectMany(person => CellsOf(NumberOf(person.Name)))
            .Concat(MapNow.Places.Where(static place => place.Kind == "barrel").Select(static place => (place.X, place.Y))); // somebody lifts it
        rides = [.. MapNow.Places.Where(static place => place.Kind is "lift" or "rail").SelectMany(RideOf)];
        var reached = Explore([], out _, Doors().Keys.Concat(leaving), arrivals).Keys.ToLookup(static spot => (spot.X, spot.Y));
        rides = [];
        foreach (var person in Answering.Where(person => IsThere(person) && !CellsOf(NumberOf(person)).Any(IsBeside)))
            yield return person;
        foreach (var place in MapNow.Places.Where(place => place.Kind == "box" && !IsBeside((place.X, place.Y))))
            yield return "box " + place.Name;
        var exits = WaysOf(Map).Where(way => App.scr_hensu[Hensu.Map] != World || IsOpen(way)).Select(static way => way.From.Name);
        foreach (var way in MapNow.Places.Where(static place => place.Kind == "door").Select(static door => door.Name).Concat(exits).Where(way => !PlaceOf(way).Any(IsEntered)))
            yield return "way " + way;

        IEnumerable<Spot> Beside((int X, int Y) cell) => ways.SelectMany(way => reached[(cell.X + way.X, cell.Y + way.Y)]);
        bool IsBeside((int X, int Y) cell) => Beside(cell).Any(spot => LevelOf(cell.X, cell.Y) is var level && (level == Wall || Math.Abs(level - spot.Level) <= 1));
        bool IsEntered((int X, int Y) cell) => Beside(cell).Any(spot => Step(spot, cell) != null);
    }

    /// <summary>Who has the sign of somebody who answers, but nothing to say now.</summary>
    public IEnumerable<string> Silent()
        => Enumerable.Range(2, App.eveChrCnt - 2)
            .Where(i => App.gchr_spc_type[i] == AnswerKind.FromBeside && App.gchr_alpha[i] > 0 && Game.Core.gchr_chk_life(App, i) && !Game.Core.Scr_event_go_chk_sub(App, i, 1))
            .Select(i => $"no answer from {CellOf(i)}");

    /// <summary>Cells that lifts and rails cross, while it is asked what one can get to. Who walks has to wait for them.</summary>
    HashSet<(int X, int Y)> rides = [];

    IEnumerable<(int X, int Y)> RideOf(MapPlace lift)
    {
        var end = MapNow.Find(lift.Properties["to"])!;
        for (var (x, y) = (lift.X, lift.Y); (x, y) != (end.X, end.Y); (x, y) = (x + Math.Sign(end.X - x), y + Math.Sign(end.Y - y)))
            yield return (x, y);
    }

    string Where => $"Map {Map}, cell {App.gchr_x[App.plyIdx] / Cell}, {App.gchr_y[App.plyIdx] / Cell}, story {gameSystem.StoryNow(App)}";

    bool IsFree
        => App.gamPha == Pha.Field && App.scr_flg[Flg.EventRunning] == 0 && App.scr_hensu[Hensu.EventKind] == 0 && Game.Core.Scr_lock_chk(App) == 0;

    /// <summary>What a box says and what somebody asks for are screens too, but they are read like a page. One that closes is no menu any more.</summary>
    bool IsMenuOpen
        => Bridge.Instance.IsActive && Enumerable.Range(0, Driver.AllLayerCount).Any(static layer => Driver.GetView(layer) != null) && App.scr_tbox_msg_flg == 0
            && !Bridge.Instance.IsContainPrefab(EPrefab.Game02_tbox00) && !Bridge.Instance.IsContainPrefab(EPrefab.Menu_Quest_Order);

    public (int X, int Y) CellOf(int character) => CellAt(App.gchr_x[character], App.gchr_y[character]);

    static (int X, int Y) CellAt(int left, int top) => ((left + Cell / 2) / Cell, (top + Cell / 2) / Cell);

    /// <summary>Things that only answer are characters just as long as they are in sight.</summary>
    (int Left, int Top, int Width, int Height) BoxOf(int number)
        => number < MereThing.First ? (App.gchr_x[number], App.gchr_y[number], App.gchr_atr_size_x[number], App.gchr_atr_size_y[number])
            : Game.Core.BoxOfPerson(App, App.mereThings[number - MereThing.First]);

    /// <summary>Things can be large, and who walks stands on two.</summary>
    IEnumerable<(int X, int Y)> CellsOf(int number)
    {
        var (left, top, width, height) = BoxOf(number);
        for (var x = left / Cell; x <= (left + width - 1) / Cell; x++)
            for (var y = top / Cell; y <= (top + height - 1) / Cell; y++)
                yield return (x, y);
    }

    int NumberOf(string person)
    {
        var number = SceneTake.PeopleOf(Game.Runtime.Resources, Map).FirstOrDefault(one => one.Name == person).Number;
        Assert.True(number > 0, $"The script of {Map} has no person {person}");
        return number;
    }

    (int X, int Y)[] PlaceOf(string name)
    {
        var place = MapNow.Find(name);
        Assert.True(place != null, $"The map {Map} has no place '{name}'");
        return [.. from x in Enumerable.Range(place.X, place.Width) from y in Enumerable.Range(place.Y, place.Height) select (x, y)];
    }

    /// <summary>The way out that begins the shortest way to another map.</summary>
    string NextExit(string goal)
    {
        var seen = new HashSet<string> { Map };
        var open = new Queue<(string Map, string First)>([(Map, "")]);
        while (open.TryDequeue(out var here))
            foreach (var way in WaysOf(here.Map))
            {
                var (map, first) = (way.To!.Name, here.First.Length > 0 ? here.First : way.From.Name);
                if (map == goal)
                    return first;
                if (seen.Add(map))
                    open.Enqueue((map, first));
            }
        throw FailException.ForFailure($"No way leads from {Map} to {goal}");
    }

    // What he does

    /// <summary>Turns to one of these cells, if it is beside him, and asks what is there.</summary>
    bool Meet((int X, int Y)[] cells)
    {
        var (x, y) = CellOf(App.plyIdx);
        var way = Array.Find(ways, way => cells.Contains((x + way.X, y + way.Y)));
        if (way.Key == default)
            return false; // he has walked on
        if (App.gchr_muki[App.plyIdx] != way.Facing)
            Game.Press(way.Key, 1);
        Game.Hold(Key.Enter);
        for (var frames = 0; frames < 14 && IsFree; frames++)
            Game.Step();
        Assert.True(IsFree || App.gchr_muki[App.plyIdx] == way.Facing || App.gchr_atr_size_x[App.eve_chr_num] > Cell, $"He turns away from whom he speaks to. {Where}");
        Game.Release(Key.Enter);
        Game.Step(2);
        return !IsFree;
    }

    void Choose(string answer)
    {
        var options = App.scr_msg.Where(static line => line?.Contains("%@") == true).ToList();
        var row = answer.Length == 0 && whim != null ? whim.Next(options.Count) : options.FindIndex(line => line!.Contains(answer));
        Assert.True(row >= 0, $"There is no answer '{answer}'. {Where}\n{string.Join('\n', options)}");
        Game.Step(App.gold_plate_flg != 0 ? 30 : 12); // what costs something takes no press at once
        if (OnlyClicks)
            ClickAnswer(row);
        else
        {
            for (var presses = 0; App.sel_idx != row && presses < options.Count; presses++)
            {
                Game.Press(Key.Down);
                Game.Step(4);
            }
            Game.Press(Key.Enter);
        }
        Game.StepUntil(() => App.scr_msg_wait != MsgWait.Choice || App.uin_cnt == 0, 60);
    }

    static (int X, int Y)[] Beside((int X, int Y)[] cells) => [.. cells.SelectMany(static cell => ways.Select(way => (cell.X - way.X, cell.Y - way.Y)))];

    /// <summary>Walks to the nearest of some cells, or until a way out has led to another map, or it is the other one's turn of two.</summary>
    void Walk(string whereto, params (int X, int Y)[] goals)
    {
        ReadOn();
        var (map, who, patience) = (Map, App.plyIdx, whim != null ? 40 : 300); // he may have got the idea to walk against the wind
        for (int turns = 0, waits = 0; Map == map && App.plyIdx == who; turns++)
        {
            var path = FindPath(goals);
            if (path == null && waits++ < 10)
            {
                Game.Step(30); // somebody may stand in the way only for a while
                continue;
            }
            Assert.True(path != null && turns < patience, $"No way leads to {whereto}. {Where}");
            if (path.Count == 0)
                return;
            if (OnlyClicks)
            {
                ClickAlong(path);
                ReadOn();
                continue;
            }
            var here = CellOf(App.plyIdx);
            var way = Array.Find(ways, way => (here.X + way.X, here.Y + way.Y) == path[0]);
            var straight = 1;
            while (straight < path.Count && path[straight] == (path[straight - 1].X + way.X, path[straight - 1].Y + way.Y))
                straight++;
            if (ChangesLeaders)
                straight = Math.Min(straight, MostStraight);
            var from = (App.gchr_x[who], App.gchr_y[who]);
            var fights = App.scr_hensu[Hensu.Battles];
            Follow(way, path[straight - 1]);
            ReadOn();
            if (App.scr_hensu[Hensu.Battles] != fights && Map == map && App.plyIdx == who && LeftTo(path[straight - 1], way) is > 0 and < Cell)
            {
                Follow(way, path[straight - 1]); // a fight stopped him in the middle of his last step, which counts as there
                ReadOn();
            }
            if (from == (App.gchr_x[who], App.gchr_y[who]))
                StandInOneColumn();
            if (ChangesLeaders && App.plyIdx == who)
                LeadOtherOneForAMoment();
            if (isLedOn && straight == path.Count && CellOf(App.plyIdx) is var (x, y) && Math.Abs(x - path[^1].X) + Math.Abs(y - path[^1].Y) > 3)
                return;
        }
    }

    /// <summary>Who stands on two cells can't jump down between them where one has a rock below it.</summary>
    void StandInOneColumn()
    {
        if (App.gchr_x[App.plyIdx] % Cell is > 0 and var off)
            Game.Press(off < Cell / 2 ? Key.Left : Key.Right, 2);
    }

    /// <summary>Holds a key until he is there, or until something stops him. He takes one more step when it is released.</summary>
    void Follow((Key Key, int Facing, int X, int Y) way, (int X, int Y) to)
    {
        const int GivesUp = 40;
        Game.Hold(way.Key);
        for (int still = 0, step = 0, nearest = LeftTo(to, way); still < GivesUp && LeftTo(to, way) > step && (still == 0 || IsFree); nearest = Math.Min(nearest, LeftTo(to, way)))
        {
            Game.Step();
            step = nearest - LeftTo(to, way);
            still = step > 0 ? 0 : still + 1; // wind may carry him back, again and again
        }
        Game.Release(way.Key);
        Game.Step(2);
    }

    int LeftTo((int X, int Y) cell, (Key Key, int Facing, int X, int Y) way)
        => (cell.X * Cell - App.gchr_x[App.plyIdx]) * way.X + (cell.Y * Cell - App.gchr_y[App.plyIdx]) * way.Y;

    // Where he can go, from what the game knows of the map

    List<(int X, int Y)>? FindPath((int X, int Y)[] goals)
    {
        var before = Explore(goals, out var end);
        if (end is not { } last)
            return null;
        var path = new List<(int, int)>();
        for (var spot = last; before[spot] is { } from; spot = from.Spot)
            path.Add(from.Through);
        path.Reverse();
        return path;
    }

    /// <summary>All spots within reach, each with the one before it and the cell through which one gets here: a door leads on.</summary>
    Dictionary<Spot, (Spot Spot, (int X, int Y) Through)?> Explore(
        (int X, int Y)[] goals, out Spot? end, IEnumerable<(int X, int Y)>? opened = null, IEnumerable<(int X, int Y)>? starts = null)
    {
        var core = Game.Core;
        var (x, y) = CellOf(App.plyIdx);
        var start = new Spot(x, y, core.m_IsMultiLevelCrossing ? core.m_HeiMultiLevelCrossing : LevelOf(x, y));
        var before = new Dictionary<Spot, (Spot, (int, int))?> { [start] = null };
        var open = new Queue<Spot>([start]);
        foreach (var (startX, startY) in starts ?? [])
            if (new Spot(startX, startY, LevelOf(startX, startY)) is var other && before.TryAdd(other, null))
                open.Enqueue(other);
        var (people, doors) = (Occupied(), Doors());
        people.ExceptWith(opened ?? []);
        people.UnionWith(avoided);
        end = null;
        while (open.TryDequeue(out var here))
        {
            if (goals.Contains((here.X, here.Y)))
            {
                end = here;
                return before;
            }
            foreach (var way in ways)
            {
                var to = (X: here.X + way.X, Y: here.Y + way.Y);
                if (people.Contains(to) || Step(here, to) is not { } next)
                    continue;
                if (doors.TryGetValue(to, out var behind))
                {
                    if (behind is { } goal)
                        next = new(goal.X, goal.Y, LevelOf(goal.X, goal.Y));
                    else if (!goals.Contains(to))
                        continue;
                }
                if (before.TryAdd(next, (here, to)))
                    open.Enqueue(next);
            }
        }
        return before;
    }

    int LevelOf(int x, int y) => App.map_dat_height[x][y] & Wall;

    Spot? Step(Spot from, (int X, int Y) to)
    {
        if ((uint)to.X >= (uint)App.map_size_x || (uint)to.Y >= (uint)App.map_size_y || LevelOf(to.X, to.Y) is var level && level == Wall)
            return null;
        var core = Game.Core;
        if (core.IsOnMLCData(to.X, to.Y) && level > from.Level)
            return core.CanMoveHeightUnderMLC(App, from.Level, to.X, to.Y) ? new(to.X, to.Y, from.Level) : null;
        var ground = core.map_hit_get(App, App.plyIdx, to.X, to.Y, 0, -1);
        if ((ground >= App.atrWlk[PartClass.Wall] || (ground >= App.atrWlk[PartClass.Hole] && ground <= App.atrWlk[PartClass.Water])) && !rides.Contains(to))
            return null;
        var jumpsDown = to.Y > from.Y && level < from.Level && !IsStairs(to.X, to.Y) && !core.IsOnMLCData(from.X, from.Y); // nobody jumps from a bridge
        return level == from.Level || jumpsDown || (IsStairs(from.X, from.Y) && IsStairs(to.X, to.Y)) ? new(to.X, to.Y, level) : null;
    }

    bool IsStairs(int x, int y) => Game.Core.toti_kaidan_chk(App, Game.Core.map_hit_get(App, App.plyIdx, x, y, 0, -1));

    /// <summary>Cells of people, boxes and things, and of doors that are kept shut.</summary>
    HashSet<(int X, int Y)> Occupied()
    {
        var cells = new HashSet<(int, int)>();
        var carried = Game.Core.ply_status_chk(App, PairState.CarriesThing) ? App.ply_act_num : -1;
        for (var i = 2; i < App.eveChrCnt; i++)
            if (i != App.ply_sub_num && i != App.worp_chr_idx && i != carried && Game.Core.IsMet(App, i) && App.gchr_image_num[i] != 0 && App.gchr_char_type[i] is not (ChrKind.Vehicle or ChrKind.OnGround)
                && App.gchr_move_type[i] != MoveKind.MovingFloor)
                cells.UnionWith(CellsOf(i));
        for (var thing = 0; thing < App.mereThingCnt; thing++)
            if (App.mereThings[thing] != 0)
                cells.UnionWith(CellsOf(MereThing.First + thing));
        return cells;
    }

    /// <summary>The cells of doors, with where one arrives behind them: on another map it is nothing.</summary>
    Dictionary<(int X, int Y), (int X, int Y)?> Doors()
    {
        const int WithinMap = 3;
        var doors = new Dictionary<(int, int), (int, int)?>();
        for (var i = 0; i < App.worp_chr_cnt; i++)
            if (App.worp_flg[i] != 0)
                for (var x = App.worp_x[i] / Cell; x < (App.worp_x[i] + App.worp_atr_size_x[i]) / Cell; x++)
                    for (var y = App.worp_y[i] / Cell; y < (App.worp_y[i] + App.worp_atr_size_y[i]) / Cell; y++)
                        doors[(x, y)] = App.worp_para_cnt[i] == WithinMap && ways[App.worp_para[i][2] & 3] is var way
                            ? (App.worp_para[i][0] / Cell + way.X, App.worp_para[i][1] / Cell + way.Y) : null;
        return doors;
    }
}
