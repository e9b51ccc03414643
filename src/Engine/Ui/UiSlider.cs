using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>A value from 0 at the left to 1 at the right, shown by a handle and by a part that fills up.</summary>
public sealed class UiSlider : Component, IPointerDown, IDrag, ILightsUp
{
    UiRect? handle;
    UiRect? fillArea;
    float value;

    /// <summary>Moves within its parent's rectangle.</summary>
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            PlaceParts();
        }
    }

    /// <summary>Reaches from the left edge of its parent to the value.</summary>
    public UiRect? FillArea
    {
        get => fillArea;
        set
        {
            fillArea = value;
            PlaceParts();
        }
    }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            this.value = value;
            PlaceParts();
            ValueChanged.Raise(value);
        }
    }

    public bool Interactable { get; set; } = true;

    public bool AnswersClicks => Interactable;

    public UiEvent<float> ValueChanged { get; private set; } = new();

    void PlaceParts()
    {
        if (handle != null)
            (handle.AnchorMin, handle.AnchorMax) = (new Vector2(value, 0), new Vector2(value, 1));
        if (fillArea != null)
            (fillArea.AnchorMin, fillArea.AnchorMax) = (Vector2.Zero, new Vector2(value, 1));
    }

    public void OnPointerDown(Pointer pointer) => Follow(pointer);

    public void OnDrag(Pointer pointer) => Follow(pointer);

    void Follow(Pointer pointer)
    {
        var rail = handle?.Parent ?? fillArea?.Parent ?? Object.Rect;
        if (!Interactable || rail == null || rail.Width <= 0)
            return;
        Value = (rail.FromPicture(pointer.Place).X - rail.Local.X) / rail.Width;
    }

    protected internal override void OnCopied(CopyMap map)
    {
        handle = map.Of(handle);
        fillArea = map.Of(fillArea);
        ValueChanged = new();
    }
}
