using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

/// <summary>An empty page of controls with mouse and fingers. Places are canvas units about the centre, y up.</summary>
sealed class UiPage : IDisposable
{
    readonly TestGame game = new();

    public UiPage()
    {
        new SceneObject("camera").Add<Camera>();
        Canvas = new SceneObject("page").Add<UiCanvas>();
        Pointers = Canvas.Object.Add<UiPointers>();
        Runtime.HostStep = () => Runtime.Input.SettleLead(Runtime.Input.WasPressed(Key.Down));
    }

    public Runtime Runtime => game.Runtime;

    public UiCanvas Canvas { get; }

    public UiPointers Pointers { get; }

    public UiRect Add(string name, float x, float y, float width, float height, UiRect? parent = null)
    {
        var rect = new SceneObject(name, (parent ?? Canvas.Object.Get<UiRect>()!).Object).Add<UiRect>();
        rect.AnchoredPosition = new Vector2(x, y);
        rect.SizeDelta = new Vector2(width, height);
        return rect;
    }

    public T Add<T>(string name, float x, float y, float width, float height, UiRect? parent = null) where T : Component, new()
        => Add(name, x, y, width, height, parent).Object.Add<T>();

    public void Run(int frames = 1) => game.Run(frames);

    public void Mouse(float x, float y, bool? down = null)
    {
        var place = Canvas.ToPicture(new Vector2(x, y));
        Runtime.Input.Post(down is { } pressed ? InputEvent.OfMouse(MouseButton.Left, pressed, place) : InputEvent.OfMouseMove(place));
        Run();
    }

    public void Tap(float x, float y)
    {
        Mouse(x, y, true);
        Mouse(x, y, false);
    }

    public void Dispose() => game.Dispose();
}

/// <summary>Writes down what a pointer does to its object.</summary>
sealed class PointerTeller : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public List<string> Trace = [];

    public void OnPointerDown(Pointer pointer) => Tell("down");

    public void OnPointerUp(Pointer pointer) => Tell("up");

    public void OnPointerEnter(Pointer pointer) => Tell("enter");

    public void OnPointerExit(Pointer pointer) => Tell("exit");

    void Tell(string what) => Trace.Add($"{Object.Name} {what}");
}
