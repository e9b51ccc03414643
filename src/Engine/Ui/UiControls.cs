using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>Listeners of a control: they add up, and all can be removed.</summary>
public sealed class UiEvent<T>
{
    readonly List<Action<T>> listeners = [];

    public int Count => listeners.Count;

    public void Add(Action<T> listener) => listeners.Add(listener);

    public void Remove(Action<T> listener) => listeners.Remove(listener);

    public void Clear() => listeners.Clear();

    /// <summary>Calls the listeners that were there at this moment; a listener may change the list.</summary>
    public void Raise(T value)
    {
        for (var i = 0; i < listeners.Count; i++)
            listeners[i](value);
    }
}

public enum ButtonTransition
{
    None,
    Tint,
    Swap,
    Animation,
}

public sealed class UiButtonPart : Component, IPointerClick
{
    /// <summary>The argument is the button itself.</summary>
    public UiEvent<UiButtonPart> Clicked { get; private set; } = new();

    /// <summary>False: the button does not answer. Greying a button is only a colour and leaves this on.</summary>
    public bool Interactable { get; set; } = true;

    public ButtonTransition Transition { get; set; }

    public UiGraphic? TargetGraphic { get; set; }

    /// <summary>Raises the click as a tap would.</summary>
    public void Click() => throw new NotImplementedException();

    public void OnPointerClick(Pointer pointer) => throw new NotImplementedException();
}

public sealed class UiScrollView : Component
{
    /// <summary>The child that moves behind the view's rectangle.</summary>
    public UiRect? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>x 0 left to 1 right, y 1 top to 0 bottom.</summary>
    public Vector2 NormalizedPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    public float DecelerationRate { get; set; } = 0.025f;

    public UiScrollBar? HorizontalBar { get; set; }

    public UiScrollBar? VerticalBar { get; set; }

    public UiEvent<Vector2> PositionChanged { get; private set; } = new();
}

public sealed class UiScrollBar : Component
{
    public UiRect? Handle { get; set; }

    /// <summary>0 to 1; the event tells only real changes.</summary>
    public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Visible share, 0 to 1.</summary>
    public float Size { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Vertical bars have value 1 at the top.</summary>
    public bool IsVertical { get; set; } = true;

    public bool Interactable { get; set; } = true;

    public UiEvent<float> ValueChanged { get; private set; } = new();
}

public sealed class UiSlider : Component
{
    public UiRect? Handle { get; set; }

    public UiRect? FillArea { get; set; }

    public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool Interactable { get; set; } = true;

    public UiEvent<float> ValueChanged { get; private set; } = new();
}

public enum LayoutDirection
{
    Vertical,
    Horizontal,
    Grid,
}

/// <summary>Places the active children of its object behind each other.</summary>
public sealed class UiLayout : Component
{
    public LayoutDirection Direction { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>x between columns, y between rows.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Grid only.</summary>
    public Vector2 CellSize { get; set; } = new(100, 100);

    /// <summary>Grid only; 0: as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>Where the children gather: 0 to 1 across and up.</summary>
    public Vector2 Gather { get; set; } = new(0, 1);

    /// <summary>Gives the object the size of its content.</summary>
    public bool FitsContent { get; set; }

    /// <summary>Places the children now instead of at the end of the frame.</summary>
    public void Apply() => throw new NotImplementedException();
}

/// <summary>Shows its sub-tree only inside its rectangle.</summary>
public sealed class UiMask : Component
{
    /// <summary>Left, bottom, right, top; negative shows more than the rectangle.</summary>
    public Vector4 Insets { get; set; }
}

/// <summary>One line of typed text, with the word that an input method is composing.</summary>
public sealed class UiTextField : Component
{
    public UiText? Shown { get; set; }

    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool HasFocus => throw new NotImplementedException();

    /// <summary>Cuts a text to what is allowed; runs after every change.</summary>
    public Func<string, string>? Limit { get; set; }

    public UiEvent<string> ValueChanged { get; private set; } = new();

    public UiEvent<string> EditEnded { get; private set; } = new();

    public void Focus() => throw new NotImplementedException();

    public void EndEdit() => throw new NotImplementedException();
}
