using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// Sends pointer events to the topmost control under each pointer, by drawing order. Runs once a frame before all
/// other components; an object that does not handle an event passes it to its parents. One per game is enough.
/// </summary>
public sealed class UiPointers : Component
{
    /// <summary>Units that a pressed pointer may move before the press becomes a drag.</summary>
    const float DragThreshold = 8;

    readonly Pointer mouse = new() { Id = Pointer.Mouse };
    readonly List<Pointer> fingers = [];
    SecondClick<SceneObject> secondClick;

    /// <summary>Where the mouse was a frame ago, and the control there.</summary>
    Vector2 litFrom;
    SceneObject? under;

    /// <summary>The list for which the mouse was used last, by its wheel: what that brings below the mouse lights up as soon as it rests there.</summary>
    SceneObject? turned;
    Rect underAt;

    /// <summary>Where the mouse was when its click has passed the light on.</summary>
    Vector2 passedOnAt = new(float.NaN);

    public override int Order => -1000;

    /// <summary>Whether any canvas took a pointer in this frame.</summary>
    public bool IsOverControl { get; private set; }

    /// <summary>The control that is lit, and that Enter means with a mouse in hand.</summary>
    public SceneObject? Lit { get; private set; }

    /// <summary>The topmost hit target at a place of the picture.</summary>
    public SceneObject? HitAt(Vector2 place) => HitTest.Find(Object.Scene, place);

    protected internal override void OnFrame()
    {
        var input = Runtime.Current.Input;
        var display = Runtime.Current.Display;
        IsOverControl = false;
        Move(mouse, display.WindowToPicture(input.MousePlace));
        var isPressed = input.WasPressed(MouseButton.Left);
        if (isPressed)
            Press(mouse);
        Light(input, isPressed && mouse.PressedObject != null);
        if (input.WasReleased(MouseButton.Left))
            Release(mouse, mayClick: true);
        if (input.Wheel != 0 && Handler<IPointerWheel>(mouse.Over) is { } turned && UiGroup.AllowsInput(turned))
            foreach (var component in turned.ComponentList)
                if (component is IPointerWheel wheel && component.IsActive)
                {
                    wheel.OnWheel(mouse, input.TakeWheel());
                    break;
                }
        for (var i = 0; i < input.Touches.Count; i++)
            Follow(input.Touches[i], display.WindowToPicture(input.Touches[i].Place));
    }

    /// <summary>
    /// What a click would be for looks so, and goes on to when the mouse leaves it for empty ground. Only a mouse that is moved, pressed
    /// or turned lights something up: what opens under a resting one stays as it is, and whoever goes on with keys is not disturbed.
    /// </summary>
    void Light(InputState input, bool isPressing)
    {
        const float Push = 8;
        var target = mouse.IsDragging ? null : Answering(mouse.Over);
        var isPushed = target == under && Vector2.Distance(mouse.Place, passedOnAt) <= Push;
        var isUsed = isPressing || (mouse.Place != litFrom && !isPushed) || input.Wheel != 0;
        litFrom = mouse.Place;
        if (isUsed || !input.IsMouseLeading)
            turned = input.Wheel != 0 ? Handler<IPointerWheel>(mouse.Over) : null;
        var targetAt = target?.Rect!.OnPicture ?? default;
        isUsed |= turned != null && Handler<IPointerWheel>(target) == turned && target == under && targetAt == underAt;
        underAt = targetAt;
        var isCovered = target != under && !isUsed;
        under = target;
        if (target == null || (target != Lit && !isUsed))
            target = StaysLit(Lit) && !isCovered ? Lit : null;
        Show(input.IsMouseLeading ? target : null);
    }

    /// <summary>What can be scrolled away from the mouse does not: lists show by themselves what is selected.</summary>
    static bool StaysLit(SceneObject? control) => control.Exists() && Answering(control) == control && Handler<IPointerWheel>(control) == null;

    /// <summary>
    /// Lights a control as if the mouse were on it, until the mouse lights another or a key comes: where the cursor would be when a click has
    /// opened a screen, and the mouse points at nothing.
    /// </summary>
    public void LightUp(SceneObject? control) => Show(Runtime.Current.Input.IsMouseLeading && StaysLit(control) ? control : null);

    /// <summary>A click has done its part, and Enter is to mean what comes next. Who lets go of the mouse for it pushes it a little: that takes nothing back.</summary>
    public void PassLightOn(SceneObject control)
    {
        passedOnAt = mouse.Place;
        LightUp(control);
    }

    void Show(SceneObject? control)
    {
        if (control == Lit)
            return;
        if (Lit.Exists())
            Lit.Rect!.IsLit = false;
        Lit = control;
        if (control != null)
            control.Rect!.IsLit = true;
    }

    /// <summary>As the mouse would. False where it could not, or where it matters on which part of the control.</summary>
    public static bool Click(SceneObject control)
    {
        if (Answering(control) != control)
            return false;
        foreach (var component in control.ComponentList)
            if (component is ILightsUp { AnswersClicks: true } lights && component.IsActive)
                return lights.Click();
        return false;
    }

    /// <summary>The control that a click there would be for.</summary>
    static SceneObject? Answering(SceneObject? over)
    {
        var target = over == null ? null : Handler<IPointerClick>(over) ?? Handler<IPointerDown>(over);
        if (target == null || !UiGroup.AllowsInput(target))
            return null;
        foreach (var component in target.ComponentList)
            if (component is ILightsUp { AnswersClicks: true } && component.IsActive)
                return target;
        return null;
    }

    void Follow(Touch touch, Vector2 place)
    {
        Pointer? finger = null;
        foreach (var known in fingers)
            if (known.Id == touch.Id)
                finger = known;
        if (touch.Phase == TouchPhase.Began && finger == null)
        {
            finger = new Pointer { Id = touch.Id, Place = place };
            fingers.Add(finger);
            Move(finger, place);
            Press(finger);
            return;
        }
        if (finger == null)
            return;
        Move(finger, place);
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled))
            return;
        Release(finger, mayClick: touch.Phase == TouchPhase.Ended);
        Enter(finger, null);
        fingers.Remove(finger);
    }

    void Move(Pointer pointer, Vector2 place)
    {
        var way = place - pointer.Place;
        pointer.Place = place;
        Enter(pointer, HitAt(place));
        IsOverControl |= pointer.Over != null;
        if (pointer.DragObject is not { } dragged)
            return;
        if (!dragged.Exists())
        {
            pointer.DragObject = null;
            pointer.IsDragging = false;
            return;
        }
        var scale = dragged.Rect?.Canvas?.Scale ?? 1;
        if (!pointer.IsDragging)
        {
            if ((place - pointer.PressPlace).Length() < DragThreshold * scale)
                return;
            BeginDrag(pointer, dragged);
            way = place - pointer.PressPlace;
        }
        pointer.Delta = new Vector2(way.X, -way.Y) / scale;
        if (way != Vector2.Zero)
            Send<IDrag>(dragged, pointer, static (handler, pointer) => handler.OnDrag(pointer));
    }

    /// <summary>A press on a button in a list becomes a drag of the list: the button is let go and gets no click.</summary>
    static void BeginDrag(Pointer pointer, SceneObject dragged)
    {
        pointer.IsDragging = true;
        if (pointer.PressedObject != dragged)
            LetGo(pointer);
        if (pointer.ClickObject != dragged)
            pointer.ClickObject = null;
        Send<IBeginDrag>(dragged, pointer, static (handler, pointer) => handler.OnBeginDrag(pointer));
    }

    void Press(Pointer pointer)
    {
        pointer.PressPlace = pointer.Place;
        var target = pointer.Over is { } over && UiGroup.AllowsInput(over) ? over : null;
        if (!secondClick.MayPress(target == null ? null : Handler<IPointerClick>(target) ?? Handler<IPointerDown>(target), pointer.Place, Runtime.Current.Clock.Frame) || target == null)
            return;
        pointer.ClickObject = Handler<IPointerClick>(target);
        pointer.PressedObject = Handler<IPointerDown>(target) ?? pointer.ClickObject;
        pointer.DragObject = Handler<IDrag>(target);
        pointer.DragObject?.Get<UiScrollView>()?.Stop();
        if (pointer.PressedObject is { } pressed)
            Send<IPointerDown>(pressed, pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    static void Release(Pointer pointer, bool mayClick)
    {
        LetGo(pointer);
        var (clicked, dragged, wasDragging) = (pointer.ClickObject, pointer.DragObject, pointer.IsDragging);
        pointer.ClickObject = null;
        pointer.DragObject = null;
        pointer.IsDragging = false;
        if (mayClick && clicked.Exists() && Handler<IPointerClick>(pointer.Over) == clicked && UiGroup.AllowsInput(clicked))
            Send<IPointerClick>(clicked, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        if (wasDragging && dragged.Exists())
            Send<IEndDrag>(dragged, pointer, static (handler, pointer) => handler.OnEndDrag(pointer));
    }

    static void LetGo(Pointer pointer)
    {
        var pressed = pointer.PressedObject;
        pointer.PressedObject = null;
        if (pressed.Exists())
            Send<IPointerUp>(pressed, pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
    }

    /// <summary>Tells controls that the pointer left or came; what contains both places hears nothing.</summary>
    static void Enter(Pointer pointer, SceneObject? target)
    {
        var old = pointer.Over;
        if (old == target)
            return;
        pointer.Over = target;
        for (var left = old; left != null; left = left.Parent)
        {
            if (Contains(left, target))
                break;
            if (left.Exists())
                Send<IPointerExit>(left, pointer, static (handler, pointer) => handler.OnPointerExit(pointer));
        }
        for (var entered = target; entered != null && !Contains(entered, old); entered = entered.Parent)
            Send<IPointerEnter>(entered, pointer, static (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    static bool Contains(SceneObject tree, SceneObject? thing)
    {
        for (; thing != null; thing = thing.Parent)
            if (thing == tree)
                return true;
        return false;
    }

    /// <summary>The nearest object from one upward that handles an event.</summary>
    static SceneObject? Handler<T>(SceneObject? from) where T : class
    {
        for (var place = from; place != null; place = place.Parent)
            foreach (var component in place.ComponentList)
                if (component is T && component.IsActive)
                    return place;
        return null;
    }

    static void Send<T>(SceneObject target, Pointer pointer, Action<T, Pointer> tell) where T : class
    {
        // By index: a handler may add or remove components. What was made in this frame has not begun.
        for (var i = 0; i < target.ComponentList.Count; i++)
            if (target.ComponentList[i] is T handler && target.ComponentList[i] is { IsActive: true, HasStarted: true })
                tell(handler, pointer);
    }
}
