using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Glb;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>
/// The whole game without a window, on a data folder of its own. Two runs with the same input are the same: clock and calendar
/// count frames. Places are those of the virtual screen, 1136 × 640 units from its upper left.
/// </summary>
sealed class GameDriver : IDisposable
{
    static readonly DateTime firstDay = new(2026, 4, 1, 12, 30, 15, 250);

    bool ownsFolder;

    /// <summary>Statics are put back to what they are now, before any test.</summary>
    [ModuleInitializer]
    internal static void Begin()
    {
        Log.IsStrict = true;
        Statics.ResetAll();
    }

    /// <param name="folder">The player's files of an earlier run; without it the player is new.</param>
    /// <param name="over">Resources of the test's own, which stand in for the game's.</param>
    public GameDriver(string? folder = null, int width = 1136, int height = 640, string? over = null)
    {
        var resources = ResourceStore.FindFolder() ?? throw new InvalidOperationException("The game's resources are missing: ./test makes them");
        Statics.ResetAll();
        ownsFolder = folder == null;
        Folder = folder ?? Directory.CreateTempSubdirectory("valtena").FullName;
        Runtime = new Runtime(new NullBackend(), new ResourceStore(resources, over), new PlayerFiles(Folder));
        Runtime.Display.SetWindowSize(width, height);
        Runtime.Clock.RealSinceStart = () => Runtime.Clock.SinceStart;
        Runtime.Clock.Now = () => firstDay.AddSeconds(Runtime.Clock.SinceStart);
        GameStart.Begin(Runtime);
        Step(2); // the core is there
    }

    public Runtime Runtime { get; }

    /// <summary>Where the player's files lie.</summary>
    public string Folder { get; }

    public gameSystem Core => Wk.game_system;

    public gameSystem.GameLib App => Core.gameLibWork;

    /// <summary>The variables of the running game, by the numbers in Hensu.</summary>
    public short[] Variables => App.scr_hensu;

    /// <summary>Its flags, by the numbers in Flg.</summary>
    public sbyte[] Flags => App.scr_flg;

    // Where the game is

    /// <summary>From the start of the program to the title, without the splash.</summary>
    public void GoToTitle() => StepUntil(() =>
    {
        Core.SkipSplash(App);
        return App.gamPha == Pha.Title;
    });

    /// <summary>From the start of the program to the title's six buttons.</summary>
    public void PassTitle()
    {
        GoToTitle();
        Step(10);
        Press(Key.Enter); // the fades end
        Press(Key.Enter);
    }

    /// <summary>A new game, as a player begins it, until the first map is there.</summary>
    public void BeginNewGame()
    {
        PassTitle();
        Press(Key.Enter);
        StepUntil("ストーリー開始");
        Step(30);
        Press(Key.Enter);
        StepUntil(() => App.gamPha == Pha.Field);
    }

    /// <summary>After the story's last word: reads the page about it, saves the finished game, and loads it from the title.</summary>
    /// <param name="saves">False: he goes back to the title at once, and goes on from the automatic save.</param>
    public void GoOnAfterTheEnd(bool saves = true)
    {
        StepUntil(() => App.gamPha is Pha.EndingText or Pha.ClearSaveQuestion);
        Hold(Key.Enter); // the last lines roll up faster
        StepUntil(() => App.gamPha != Pha.EndingText);
        Release(Key.Enter);
        StepUntil("クリアデータ");
        foreach (var expected in saves ? (string[])["データ 1に", "セーブしました。", "◆"] : ["データ 1"])
        {
            Step(40);
            Press(Hand.Keys, expected == "セーブしました。" ? "Left Enter" : "Enter");
            Step(40);
            if (!Text.Contains(expected)) // the screen has only opened
                Press(Key.Enter);
            StepUntil(expected);
        }
        Press(Hand.Keys, "X Left Enter");
        StepUntil(() => App.gamPha == Pha.Title);
        Assert.True(Core.menu_game_load(App, saves ? 0 : gameSystem.AutoSaveSlot, false));
        StepUntil(() => App.gamPha == Pha.Field);
        Step(10);
    }

    /// <summary>Puts the leader on a cell of a map. Whoever comes from the title gets the example party, which has some of everything.</summary>
    public void GoTo(int map, int x, int y, int facing = Direction.Down)
    {
        if (App.gamPha != Pha.Field)
        {
            GoToTitle();
            Core.FreeTitlePictures(App);
            ExampleParty.Fill(Core);
        }
        (Variables[Hensu.Map], Variables[Hensu.MapName]) = ((short)map, (short)map);
        (App.worpPosX, App.worpPosY, App.worpMuki) = (x * gameSystem.GameLib.CellSize, y * gameSystem.GameLib.CellSize, (sbyte)facing);
        (App.chr_make_pos_typ, App.fldNum, App.worpFlg, App.gamPha) = (1, -1, WarpKind.Script, Pha.MapLoad); // he looks as he is told
        StepUntil(() => App.gamPha == Pha.Field);
    }

    /// <summary>Puts the leader before a place, "katze:inn-desk".</summary>
    public void GoTo(string place)
    {
        var before = Before(place);
        GoTo(before.Map, before.X, before.Y, before.Facing);
    }

    /// <summary>Where one stands to look at a place, wherever it lies today.</summary>
    public PlaceVisit Before(string place) => PlaceVisit.Find(Runtime.Resources, place) is ({ } visit, _) ? visit : throw new ArgumentException($"There is no place {place}", nameof(place));

    // Time

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.RunFrame();
    }

    /// <summary>Runs until something is so; answers after how many frames, and fails when it takes too long.</summary>
    public int StepUntil(Func<bool> isSo, int most = 1200)
    {
        for (var frames = 0; frames <= most; frames++)
        {
            if (isSo())
                return frames;
            Step();
        }
        throw new TimeoutException($"Not within {most} frames. Phase {App.gamPha}, on the screen:\n{Text}");
    }

    /// <summary>Runs until a text can be read.</summary>
    public int StepUntil(string text, int most = 1200) => StepUntil(() => Text.Contains(text), most);

    // Input

    public void Hold(Key key) => Runtime.Input.Post(InputEvent.OfKey(key, true));

    public void Release(Key key) => Runtime.Input.Post(InputEvent.OfKey(key, false));

    /// <summary>Holds a key for some frames and runs one more without it.</summary>
    public void Press(Key key, int frames = 2) => Press(frames, key);

    public void Press(int frames, params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
            Hold(key);
        Step(frames);
        foreach (var key in keys)
            Release(key);
        Step(2);
    }

    /// <summary>Holds a key until the party is there.</summary>
    public void Walk(Key key, Func<bool> isThere)
    {
        Hold(key);
        StepUntil(isThere);
        Release(key);
        Step(16);
    }

    /// <summary>Walks to a cell, first to the side, then up or down.</summary>
    public void WalkTo(int x, int y)
    {
        var (leader, placeX, placeY) = (App.plyIdx, x * gameSystem.GameLib.CellSize, y * gameSystem.GameLib.CellSize);
        if (App.gchr_x[leader] != placeX)
            Walk(App.gchr_x[leader] < placeX ? Key.Right : Key.Left, () => App.gchr_x[leader] == placeX);
        if (App.gchr_y[leader] != placeY)
            Walk(App.gchr_y[leader] < placeY ? Key.Down : Key.Up, () => App.gchr_y[leader] == placeY);
    }

    public void Press(PadButton button, int frames = 2)
    {
        Runtime.Input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
        HoldFor(frames, down => InputEvent.OfPad(button, down));
    }

    /// <summary>Presses a key, or the button of the pad that does the same.</summary>
    public void Press(Hand hand, Key key)
    {
        if (hand != Hand.Pad)
            Press(key);
        else
            Press(key switch
            {
                Key.Enter => PadButton.South,
                Key.X => PadButton.East,
                Key.V => PadButton.West,
                Key.C => PadButton.North,
                Key.Q => PadButton.LeftShoulder,
                Key.E => PadButton.RightShoulder,
                Key.P => PadButton.LeftTrigger,
                _ => Enum.Parse<PadButton>(key.ToString()),
            });
    }

    /// <summary>Presses keys by their names, "Down Enter", and looks at what each one does.</summary>
    public void Press(Hand hand, string keys)
    {
        foreach (var key in keys.Split(' '))
        {
            Press(hand, Enum.Parse<Key>(key));
            Step(30);
        }
    }

    public void MoveMouse(float x, float y)
    {
        Runtime.Input.Post(InputEvent.OfMouseMove(PlaceInWindow(x, y)));
        Step();
    }

    public void Click(float x, float y, int frames = 2, MouseButton button = MouseButton.Left)
    {
        var place = PlaceInWindow(x, y);
        MoveMouse(x, y);
        HoldFor(frames, down => InputEvent.OfMouse(button, down, place));
    }

    /// <summary>Clicks on a point of the map, wherever the view is and however near.</summary>
    public void ClickOnMap(int x, int y, int frames = 2)
    {
        var place = PlaceInView(x, y);
        Click(place.X, place.Y, frames);
    }

    /// <summary>Where a point of the map is seen now.</summary>
    public Vector2 PlaceInView(int x, int y)
    {
        var middle = new Vector2(VirtualScreen.MiddleX, VirtualScreen.MiddleY);
        return (new Vector2(x - App.scr_x - Core.screen_ofx, y - App.scr_y - Core.screen_ofy) - middle) * Core.layer_zoom[1] + middle;
    }

    /// <summary>Clicks into the middle of a cell of the map.</summary>
    public void ClickCell(int column, int row, int frames = 2)
        => ClickOnMap(column * gameSystem.GameLib.CellSize + gameSystem.GameLib.CellSize / 2, row * gameSystem.GameLib.CellSize + gameSystem.GameLib.CellSize / 2, frames);

    /// <summary>Clicks what bears a text on the screens, the last such thing.</summary>
    public void Click(string text)
    {
        var place = RoREZ.ViewBase.GetScreenRect(Find(text).Rect, isReverseY: true).Center;
        Click(place.X, place.Y);
    }

    public void Tap(float x, float y, int frames = 2) => HoldFor(frames, down => InputEvent.OfTouch(0, down, PlaceInWindow(x, y)));

    /// <summary>A finger moves, in so many frames.</summary>
    public void Drag(float x, float y, float toX, float toY, int frames = 6)
    {
        for (var frame = 0; frame <= frames; frame++)
        {
            var way = frame / (float)frames;
            Runtime.Input.Post(InputEvent.OfTouch(0, true, PlaceInWindow(x + (toX - x) * way, y + (toY - y) * way)));
            Step();
        }
        Runtime.Input.Post(InputEvent.OfTouch(0, false, PlaceInWindow(toX, toY)));
        Step(2);
    }

    public void Minimise(bool isMinimised) => Runtime.Input.Post(new InputEvent(InputEventKind.Minimise) { On = isMinimised });

    /// <summary>Closes the window in the middle of a game, until the question whether to quit can be answered.</summary>
    public void AskToQuit()
    {
        Runtime.Input.Post(new InputEvent(InputEventKind.CloseRequest));
        StepUntil("ゲームを終了しますか？");
        Step(40);
    }

    void HoldFor(int frames, Func<bool, InputEvent> happened)
    {
        Runtime.Input.Post(happened(true));
        Step(frames);
        Runtime.Input.Post(happened(false));
        Step(2);
    }

    Vector2 PlaceInWindow(float x, float y)
    {
        var picture = Runtime.Display.Picture;
        return new Vector2(picture.X + Core.view_x + (x + Core.screen_ofx) * Core.view_scale, picture.Y + Core.view_y + (y + Core.screen_ofy) * Core.view_scale);
    }

    // Output

    /// <summary>What the core draws on a layer, 1 to 11.</summary>
    public RequestList Layer(int layer) => Core.LayerRequests(layer);

    /// <summary>Everything that can be read: the core's layers without spaces, then the controls of the screens, one a line.</summary>
    public string Text
    {
        get
        {
            var lines = Enumerable.Range(1, 11).Select(layer => Layer(layer).Text()).ToList();
            lines.AddRange(Controls().Select(static control => control.VisibleText));
            return string.Join('\n', lines.Where(static line => line.Length > 0));
        }
    }

    /// <summary>The last control of the screens that shows a text.</summary>
    public UiText Find(string text)
        => Controls().FindLast(one => one.VisibleText == text) ?? throw new InvalidOperationException($"No '{text}' in\n{Text}");

    List<UiText> Controls()
    {
        var all = new List<UiText>();
        foreach (var root in Runtime.Scene.RootObjects)
            root.CollectInTree(all);
        return all.FindAll(static control => control.IsActive);
    }

    /// <summary>A fingerprint of what a saved game consists of, the options, the phase, random numbers and places on the map.</summary>
    public string Hash
    {
        get
        {
            using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            Add<sbyte>(App.scr_flg);
            Add<short>(App.scr_hensu);
            Add<sbyte>(App.sys_save);
            Add<long>([App.gamPha, .. App.srnd_x, .. App.srnd_y, .. App.srnd_z, .. App.srnd_w]);
            Add<short>(App.gchr_x);
            Add<short>(App.gchr_y);
            return Convert.ToHexString(hash.GetHashAndReset());

            void Add<T>(ReadOnlySpan<T> values) where T : struct => hash.AppendData(MemoryMarshal.AsBytes(values));
        }
    }

    /// <summary>Ends the program at this very moment, without another frame, and starts it anew on what lies on the disk.</summary>
    public GameDriver Restart()
    {
        var copy = Directory.CreateTempSubdirectory("valtena").FullName;
        foreach (var file in Directory.GetFiles(Folder))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        Dispose();
        var next = new GameDriver(copy) { ownsFolder = true };
        next.GoToTitle();
        return next;
    }

    public void Dispose()
    {
        Runtime.Dispose();
        if (ownsFolder)
            Directory.Delete(Folder, recursive: true);
    }
}
