using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// An element that keys and pad can reach. Whoever shows the selection overrides <see cref="SetSelected"/>: the focus itself
/// draws no cursor.
/// </summary>
public abstract class UiElementsBaseFocused : UiElementsBase, ISelectable
{
    private protected UiElementsBaseFocused() { }

    private protected UiElementsBaseFocused(UiMapper mapper) : base(mapper) { }

    public SelectableMove Move { get; protected set; } = new();

    public SelectableCursor? Cursor { get; protected set; }

    public UiButtonPart? Button { get; protected set; }

    public bool IsSelected { get; protected set; }

    public bool IsSelectedSkip { get; protected set; }

    public virtual void SetSelected(bool selected) => IsSelected = selected;

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;
}
