using GDATA;
using Glb;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>
/// Somebody plays who presses whatever comes to hand. He begins on one of the screens, at one of the places of the maps or on the
/// title; now and then he saves, loads, or ends the program and starts it anew. Whatever he has done: the game goes on, and whoever
/// then presses back finds the way out. One seed, one game.
/// </summary>
sealed class RandomPlay : IDisposable
{
    /// <summary>After so many frames he tries to get out of where he is.</summary>
    const int Round = 3000;

    const string Fight = "fight:";
    const int FightsEvery = 9, OnMap = 60;

    /// <summary>Where the menu tells that nothing is left to do.</summary>
    static readonly StoryTime lastBuilt = QUESTDATA.QDAT.quest_step_tbl[^1].From;

    /// <summary>In the story's numbers.</summary>
    const int LongestQuest = 15;

    const int MostFramesOut = 8000, Slots = 3, NotedEvery = 60;

    /// <summary>Between two steps of a scene he may be in a wall for so long.</summary>
    const int Passing = 10;

    readonly Random random;
    readonly RandomHands hands;
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    readonly int seed;
    readonly string wanted;
    readonly string? pictures;
    Runtime runtime = null!;
    ScreenOpening? opening;
    string start = "";
    (int X, int Y) lastPlace;
    int framesInWall;

    /// <param name="wanted">A part of the name of where he begins.</param>
    /// <param name="pictures">Where the last picture is kept when something goes wrong; null when nobody wants to see it.</param>
    public RandomPlay(int seed, string wanted = "", string? pictures = null)
    {
        (this.seed, this.wanted, this.pictures, random) = (seed, wanted, pictures, new Random(seed));
        hands = new RandomHands(random);
    }

    static gameSystem Core => Wk.game_system;

    static gameSystem.GameLib App => Core.gameLibWork;

    /// <summary>Frames played so far.</summary>
    public long Frames { get; private set; }

    static (int X, int Y) Place => (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx]);

    /// <summary>What he is doing, for whoever waits for him.</summary>
    public string Where => $"seed {seed} ({start}), frame {runtime.Clock.Frame}, phase {App.gamPha}, map {App.scr_hensu[Hensu.Map]}, screens {string.Join(' ', Screens())}";

    static IEnumerable<string> Screens()
    {
        for (var layer = 0; layer < Driver.AllLayerCount; layer++)
            if (Driver.GetView(layer) is { } view)
                yield return $"{layer}:{view.GetType().Name}{(Driver.IsSleepLayer(layer) ? " (asleep)" : "")}";
    }

    /// <summary>Plays for so many frames. Answers what went wrong; null when all is well.</summary>
    public string? Play(int frames)
    {
        try
        {
            StartProgram();
            Begin();
            for (var frame = 1; frame <= frames; frame++)
            {
                hands.Act(runtime);
                Step();
                if (runtime.WantsToQuit || random.Next(20_000) == 0)
                    StartAgain();
                else if (random.Next(2000) == 0)
                    SaveOrLoad();
                if (frame % Round == 0 && opening == null && !FindWayOut())
                    return Tell($"there is no way out from {Place}, {Locks}");
            }
            return null;
        }
        catch (Exception problem)
        {
            return Tell($"{problem}");
        }
    }

    string Tell(string problem)
    {
        if (pictures != null)
        {
            runtime.Draw();
            File.WriteAllBytes(Path.Combine(pictures, $"{seed}.png"), PictureFile.EncodePng(runtime.Backend.ReadBack(runtime.Display.Frame)));
        }
        return $"{Where}: {problem}\n  last: {string.Join("; ", hands.Last)}";
    }

    void Step()
    {
        runtime.RunFrame(draw: runtime.Clock.Frame % 8 == 0);
        Frames++;
        if (runtime.Clock.Frame % NotedEvery == 0 && Place != lastPlace)
            hands.Note($"is at {(lastPlace = Place).X / 60f:0.0} {Place.Y / 60f:0.0}");
        framesInWall = StandsInWall() ? framesInWall + 1 : 0;
        if (framesInWall > Passing)
            throw new InvalidOperationException($"the leader stands in a wall at {Place}");
    }

    /// <summary>A scene walks with the leader, through walls too.</summary>
    static bool IsHeld => App.scr_flg[Flg.EventRunning] != 0 || App.scr_hensu[Hensu.EventKind] != 0 || Core.Scr_lock_chk(App) != 0;

    /// <summary>What may keep him where he is.</summary>
    static string Locks
        => $"event {App.scr_hensu[Hensu.EventKind]} {App.scr_flg[Flg.EventRunning]}, script {Core.Scr_lock_chk(App)}, menus {App.menu_open_flg} {App.gmenu_open_flg} {App.mnuFlg}, act {App.ply_act_flg}";

    public static bool StandsInWall()
    {
        const int Cell = gameSystem.GameLib.CellSize;
        if (App.gamPha != Pha.Field || App.eveChrCnt == 0 || IsHeld || Core.m_IsMultiLevelCrossing || Core.IsRailMove() || App.worpWalk != 0 || App.ply_act_flg > 0
            || App.scr_flg[Flg.Vehicle] != Vehicle.OnFoot) // water is a wall to walkers only
            return false;
        var hit = Core.map_data_get(App, (Place.X + Cell / 2) / Cell, (Place.Y + Cell / 2) / Cell, 0);
        return hit >= App.atrWlk[PartClass.Wall] && Core.map_hit_grp_chk(App, hit) < 0;
    }

    // Beginning

    void StartProgram()
    {
        Statics.ResetAll();
        IBackend backend = pictures == null ? new NullBackend() : new DesktopBackend(new WindowOptions("bench", 1136, 640) { IsHidden = true });
        runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder));
        var clock = runtime.Clock;
        (clock.Now, clock.UpTime) = (() => new DateTime(2026, 4, 1).AddSeconds(clock.SinceStart), () => clock.SinceStart);
        runtime.GoToTitle();
    }

    void Begin()
    {
        var starts = Starts().Where(one => one.Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToArray();
        start = starts[seed % starts.Length];
        if (ScreenOpenings.Find(start) is { } screen)
        {
            opening = screen;
            ShowScreen();
        }
        else if (start.StartsWith(Fight, StringComparison.Ordinal))
        {
            Visit(PlaceVisit.Find(runtime.Resources, "zomer-mine").Visit!);
            runtime.StepUntil(Pha.Field);
            for (var frame = 0; frame < OnMap; frame++)
                Step();
            (App.scr_hensu[Hensu.MonsterGroup], App.gamPha) = (short.Parse(start[Fight.Length..]), Pha.BattleEntry);
        }
        else if (PlaceVisit.Find(runtime.Resources, start += $":{SomeTime(start.Split(':')[0])}").Visit is { } visit)
            Visit(visit);
    }

    /// <summary>Any time from when one first gets to a map until the story's end so far.</summary>
    StoryTime SomeTime(string map)
    {
        var first = PlaceVisit.TimeAt(runtime.Resources, map);
        var quests = GDAT.storyRoadTbl.Select(static step => step.From).Where(time => !time.IsBefore(first) && !lastBuilt.IsBefore(time)).DefaultIfEmpty(first).ToArray();
        var begins = quests[random.Next(quests.Length)];
        return begins with { Value = begins.Value + random.Next(begins == lastBuilt ? 1 : LongestQuest) };
    }

    /// <summary>Screens, places of all maps, fights, and the title.</summary>
    IEnumerable<string> Starts()
    {
        foreach (var screen in ScreenOpenings.All)
            if (!screen.Name.StartsWith('_'))
                yield return $"{screen}";
        foreach (var file in Directory.GetFiles(runtime.Resources.Folder, "places_*.txt").Order(StringComparer.Ordinal))
            foreach (var row in File.ReadAllLines(file))
                yield return $"{Path.GetFileNameWithoutExtension(file)["places_".Length..]}:{row.Split(' ')[0]}";
        for (var group = 0; group < GDATA.GDAT.monster_group_tbl.Length; group += FightsEvery)
            yield return Fight + group;
        yield return "title";
    }

    void ShowScreen()
    {
        const int Most = 200;
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(opening!);
        for (var frame = 0; frame < Most && !preview.IsOpen; frame++)
            Step();
    }

    /// <summary>With a party that has just begun or with one that has everything.</summary>
    void Visit(PlaceVisit visit)
    {
        Core.BeginAt(App, visit);
        if (random.Next(2) == 0)
            return;
        var story = App.scr_hensu[Hensu.Story];
        ExampleParty.Fill(Core);
        (App.scr_hensu[Hensu.Story], App.scr_hensu[Hensu.Map], App.scr_hensu[Hensu.MapName]) = (story, (short)visit.Map, (short)visit.Map);
    }

    // In between

    void StartAgain()
    {
        hands.Note("the program starts again");
        hands.Rest(runtime);
        runtime.Dispose();
        StartProgram();
        if (opening != null)
            ShowScreen();
        else
            Load();
    }

    void SaveOrLoad()
    {
        if (App.gamPha != Pha.Field || App.eveChrCnt == 0 || Driver.IsActive || IsHeld)
            return;
        if (random.Next(2) == 0)
        {
            hands.Note("saves");
            Bridge.SaveLoad.Save(random.Next(Slots));
        }
        else
            Load();
    }

    void Load()
    {
        var slot = random.Next(Slots);
        hands.Note($"loads {slot}");
        Bridge.SaveLoad.Initinfo();
        Bridge.SaveLoad.Load(slot);
    }

    // The way out

    /// <summary>Presses back, and now and then the decision, until the title or the field is there and, on the field, the leader walks.</summary>
    bool FindWayOut()
    {
        const int Pause = 40, Tap = 16, Held = 160;
        // Who leaves a fight is asked whether he is sure, and the first answer is on the left.
        ReadOnlySpan<Key> keys = [Key.X, Key.X, Key.X, Key.X, Key.X, Key.X, Key.Enter, Key.X, Key.X, Key.X, Key.X, Key.Enter, Key.Escape, Key.Left, Key.Enter];
        hands.Rest(runtime);
        hands.Note("wants out");
        for (var frame = 0; frame < MostFramesOut; frame += Pause)
        {
            if (runtime.WantsToQuit || IsOut()) // he may have closed the window before, and is asked about that now
                return true;
            var key = keys[frame / Pause % keys.Length];
            if (key != Key.Escape)
                Press(key, key == Key.Left ? Tap : Pause); // held it would come back to where it was
            else if (App.gamPha == Pha.Battle)
                Press(key, Held); // not every fight can be fled from
        }
        return false;
    }

    bool IsOut() => App.gamPha switch
    {
        Pha.Title => !Driver.IsActive,
        Pha.Field => !Driver.IsActive && !IsHeld && Walks(),
        _ => false,
    };

    bool Walks()
    {
        const int Frames = 20;
        foreach (var way in (Key[])[Key.Up, Key.Left, Key.Down, Key.Right])
        {
            var before = (Place, App.gamPha);
            Press(way, Frames);
            if (before != (Place, App.gamPha))
                return true;
        }
        return false;
    }

    void Press(Key key, int frames)
    {
        runtime.Input.Post(InputEvent.OfKey(key, true));
        for (var frame = 0; frame < frames; frame++)
        {
            if (frame == frames / 2)
                runtime.Input.Post(InputEvent.OfKey(key, false));
            Step();
        }
    }

    public void Dispose()
    {
        runtime?.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
