using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A button without caption and cursor that the focus can reach. Whoever derives from it shows that it is selected.</summary>
public abstract class UiPlainButton(SceneObject obj, int id) : ISelectable, IRootObject
{
    public SceneObject Root { get; set; } = obj;

    public UiRect RectTransform { get; } = obj.Get<UiRect>()!;

    public SelectableMove Move { get; } = new();

    public SelectableCursor? Cursor => null;

    public int Id { get; } = id;

    public UiButtonPart Button { get; } = obj.Get<UiButtonPart>()!;

    public bool IsSelected { get; private set; }

    public bool IsSelectedSkip { get; private set; }

    public virtual void SetSelected(bool selected) => IsSelected = selected;

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;
}
