using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>A thumb on a rail, which is the rectangle of the thumb's parent. Who moves it moves the view that it belongs to.</summary>
public sealed class UiScrollBar : Component, IPointerDown, IPointerUp, IDrag, IEndDrag, IPointerWheel
{
    /// <summary>Long lists keep a thumb that can be seen and held.</summary>
    const float SmallestHandle = 24;

    UiRect? handle;
    float value;
    float size = 1;
    bool isVertical = true;

    /// <summary>Where on the handle it is held, from its centre along the bar.</summary>
    float grip;

    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            PlaceHandle();
        }
    }

    /// <summary>0 to 1; the event tells only real changes.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            this.value = value;
            PlaceHandle();
            ValueChanged.Raise(value);
        }
    }

    /// <summary>Visible share, 0 to 1.</summary>
    public float Size
    {
        get => size;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (size == value)
                return;
            size = value;
            PlaceHandle();
        }
    }

    /// <summary>Vertical bars have value 1 at the top.</summary>
    public bool IsVertical
    {
        get => isVertical;
        set
        {
            isVertical = value;
            PlaceHandle();
        }
    }

    public bool Interactable { get; set; } = true;

    /// <summary>A pointer has the handle.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>The view whose place it shows.</summary>
    internal UiScrollView? View { get; set; }

    public UiEvent<float> ValueChanged { get; private set; } = new();

    /// <summary>The handle's share of the rail.</summary>
    float Length
    {
        get
        {
            var rail = handle?.Parent is { } parent ? Along(parent.Size) : 0;
            return Math.Clamp(MathF.Max(size, SmallestHandle / MathF.Max(rail, 1)), 0, 1);
        }
    }

    float Along(Vector2 vector) => isVertical ? vector.Y : vector.X;

    void PlaceHandle()
    {
        if (handle == null)
            return;
        var length = Length;
        var start = value * (1 - length);
        handle.AnchorMin = isVertical ? new Vector2(0, start) : new Vector2(start, 0);
        handle.AnchorMax = isVertical ? new Vector2(1, start + length) : new Vector2(start + length, 1);
    }

    /// <summary>Holds the handle where it is touched; a touch beside it brings it there. Buttons on the rail answer by themselves.</summary>
    public void OnPointerDown(Pointer pointer)
    {
        if (!Interactable || handle == null || IsOnRail(pointer.ClickObject))
            return;
        var place = handle.FromPicture(pointer.Place);
        var area = handle.Local;
        grip = Along(area.Contains(place) ? place - area.Center : Vector2.Zero);
        IsHeld = true;
        Follow(pointer);
    }

    bool IsOnRail(SceneObject? button)
    {
        for (button = button?.Parent; button != null; button = button.Parent)
            if (button == Object)
                return true;
        return false;
    }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    public void OnPointerUp(Pointer pointer) => IsHeld = false;

    public void OnEndDrag(Pointer pointer) => IsHeld = false;

    public void OnWheel(Pointer pointer, float turns)
    {
        if (Interactable && View.Exists())
            View.OnWheel(pointer, turns);
    }

    void Follow(Pointer pointer)
    {
        if (!Interactable || !IsHeld || handle?.Parent is not { } rail)
            return;
        var free = Along(rail.Size) * (1 - Length);
        if (free <= 0)
            return;
        var area = rail.Local;
        var place = Along(rail.FromPicture(pointer.Place)) - Along(new Vector2(area.X, area.Y)) - grip;
        Value = (place - Along(rail.Size) * Length / 2) / free;
        if (View.Exists())
            View.Follow(this);
    }

    protected internal override void OnDisabled() => IsHeld = false;

    protected internal override void OnCopied(CopyMap map)
    {
        handle = map.Of(handle);
        View = map.Of(View);
        IsHeld = false;
        ValueChanged = new();
    }
}
