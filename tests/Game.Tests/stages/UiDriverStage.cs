using System.Numerics;
using Glb;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>
/// Screens without a window. Of the core there is only what reads the devices and draws the soft keys. Three of them write down what happens to them: they stand under the names
/// that the game keeps free.
/// </summary>
sealed class UiDriverStage : IDisposable
{
    public const EPrefab First = EPrefab.___Empty_02___, Second = EPrefab.___Empty_03___;
    public const EDialog Question = EDialog.___Empty_01___;

    /// <summary>Classes for any screen that do nothing.</summary>
    public const string Quiet = "Quiet";

    const string Screen = """
        <screen>
          <image name="back" color="#000000"/>
          <button name="a" left="100" width="200" top="100" height="50"/>
          <button name="b" left="100" width="200" top="200" height="50"/>
        </screen>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    static UiDriverStage()
    {
        foreach (var name in new[] { First.ToString(), Second.ToString(), Question.ToString() })
            ScreenRegistry.Add(name, static () => new TracedView(), static () => new TracedController());
        ScreenRegistry.Add(Quiet, static () => new QuietView(), static () => new QuietController());
    }

    public UiDriverStage(int width = 1136, int height = 640)
    {
        Statics.ResetAll();
        Trace.Clear();
        At.Clear();
        Directory.CreateDirectory(Path.Combine(folder, "RoREZ"));
        File.Copy(Path.Combine(ProjectFiles.Content, "data/RoREZ/RoREZResourceCache_tbl.txt"), Path.Combine(folder, "RoREZ/RoREZResourceCache_tbl.txt"));
        Runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder));
        Runtime.Display.SetWindowSize(width, height);
        var templates = uGUIObject.Templates = new TemplateStore(Runtime.Resources);
        templates.Add("driver/RoREZDriver", File.ReadAllText(Path.Combine(ProjectFiles.Content, "templates/driver/RoREZDriver.xml")));
        foreach (var path in new[] { $"screens/{First}", $"screens/{Second}", $"dialogs/{Question}" })
            templates.Add(path, Screen);
        Manager = new SceneObject("base camera").Add<Manager>();
        var core = InputStep.NewCore();
        Action drawSoftKeys = () => core.SoftKeyDraw(core.gameLibWork);
        Runtime.HostStep = () =>
        {
            core.req_init();
            core.g2d_req_init(1, -1);
            Wk.menu_soft_key_draw_onetime = Wk.menu_soft_key_draw;
            core.StepInput(drawSoftKeys);
        };
        Step();
        Sounds.Clear();
        Bridge.Sound.Player = Sounds.Add;
    }

    public static List<string> Trace { get; } = [];

    /// <summary>What a screen does besides at a moment of its life, by the line that it writes.</summary>
    public static Dictionary<string, Action> At { get; } = [];

    public static void Write(string line)
    {
        Trace.Add(line);
        At.GetValueOrDefault(line)?.Invoke();
    }

    public List<int> Sounds { get; } = [];

    public Runtime Runtime { get; }

    public Manager Manager { get; }

    public static Bridge Screens => Bridge.Instance;

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.RunFrame();
    }

    /// <summary>Runs a frame and in it, after the steps of all screens, the action.</summary>
    public void InFrame(Action action)
    {
        Manager.StartTask(Wait());
        Step();

        IEnumerator<Wait> Wait()
        {
            yield return Engine.Wait.NextFrame;
            action();
        }
    }

    /// <summary>Holds a key for one frame and lets it go for another.</summary>
    public void Press(Key key)
    {
        Runtime.Input.Post(InputEvent.OfKey(key, true));
        Step();
        Runtime.Input.Post(InputEvent.OfKey(key, false));
        Step();
    }

    public void Tap(Vector2 place)
    {
        Runtime.Input.Post(InputEvent.OfMouse(MouseButton.Left, true, place));
        Step();
        Runtime.Input.Post(InputEvent.OfMouse(MouseButton.Left, false, place));
        Step();
    }

    /// <summary>What was written since the last call.</summary>
    public static string Take()
    {
        var text = string.Join(", ", Trace);
        Trace.Clear();
        return text;
    }

    /// <summary>Controls with keys pressed on them, on a layer of their own, at places in units from the upper left.</summary>
    public static TestControl[] AddControls(int layer, params (float X, float Y)[] places)
    {
        var root = Driver.GetGameObject(layer)!;
        var controls = new TestControl[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var rect = new SceneObject($"control {i}", root).Add<UiRect>();
            rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
            rect.AnchoredPosition = new Vector2(places[i].X, -places[i].Y);
            controls[i] = new TestControl { Root = rect.Object, Id = i, Button = rect.Object.Add<UiButtonPart>() };
        }
        return controls;
    }

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

sealed class TestControl : ISelectable, IRootObject
{
    public required SceneObject Root { get; set; }

    public SelectableMove Move { get; } = new();

    public SelectableCursor? Cursor => null;

    public int Id { get; init; }

    public UiButtonPart? Button { get; init; }

    public bool IsSelected { get; private set; }

    public bool IsSelectedSkip { get; private set; }

    public void SetSelected(bool selected) => IsSelected = selected;

    public void SetSelectedSkip(bool skip) => IsSelectedSkip = skip;

    /// <summary>The numbers of the neighbours left, right, up and down; "-" for none.</summary>
    public string Links => string.Join(' ', Move.Target.Take(4).Select(static link => link?.Id.ToString() ?? "-"));
}

sealed class QuietView : ViewBase;

sealed class QuietController : ControllerBase;

sealed class TracedView : ViewBase
{
    protected override void Initialize(UiMapper map)
    {
        Write("view begins");
        if (Layer == Driver.DialogLayer)
            StartTask(Driver.CanvasFadeIn(Layer, Driver.FADE_SPD_DIALOG, 0));
    }

    public override void DestroyBegin() => Write("view ends");

    public override void WakeupEnd() => Write("view wakes");

    void Write(string what) => UiDriverStage.Write($"{Layer}: {what}");
}

sealed class TracedController : ControllerBase
{
    protected override void Initialize() => Write("begins");

    protected override void Setup() => Write("is set up");

    protected override void Run() => Write("runs");

    public override void EndStart() => Write("is to end");

    public override void DestroyBegin() => Write("ends");

    protected override void DestroyEnd() => Write("is gone");

    public override void WakeupEnd() => Write("wakes");

    protected override void RecieveCommand(int command, int[] param) => Write($"hears {(ECommand)command} {param[0]}");

    void Write(string what) => UiDriverStage.Write($"{Layer}: {what}");
}
