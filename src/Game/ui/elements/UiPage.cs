using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A box that is ticked while it is chosen: the mark of a page, or of a setting.</summary>
public class UiPage : ISelectable, IRootObject
{
    readonly UiImage? m_Icon;

    public UiPage(SceneObject obj, int id)
    {
        (Root, Id) = (obj, id);
        Button = obj.Get<UiButtonPart>()!;
        m_Icon = obj.Find("check_icon")?.Get<UiImage>();
        SetSelected(false);
        SetSelectedSkip(false);
    }

    public SceneObject Root { get; set; }

    public UiRect RectTransform => Root.Get<UiRect>()!;

    public SelectableMove Move { get; } = new();

    public SelectableCursor? Cursor => null;

    public int Id { get; }

    public UiButtonPart Button { get; }

    public bool IsSelected { get; private set; }

    public bool IsSelectedSkip { get; private set; }

    public virtual void SetSelected(bool selected)
    {
        IsSelected = selected;
        if (m_Icon != null)
            m_Icon.Object.Active = selected;
    }

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;

    public void SetOnClickListener(Action<int> action) => Button.Clicked.Add(_ => action(Id));

    public void ClearOnClickListener() => Button.Clicked.Clear();
}
