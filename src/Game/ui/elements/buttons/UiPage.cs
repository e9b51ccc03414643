using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A box that is ticked while it is chosen: the mark of a page, or of a setting.</summary>
public class UiPage : UiPlainButton
{
    readonly UiImage? m_Icon;

    public UiPage(SceneObject obj, int id) : base(obj, id)
    {
        m_Icon = obj.Find("check_icon")?.Get<UiImage>();
        SetSelected(false);
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        if (m_Icon != null)
            m_Icon.Object.Active = selected;
    }

    public void SetOnClickListener(Action<int> action) => Button.Clicked.Add(_ => action(Id));

    public void ClearOnClickListener() => Button.Clicked.Clear();
}
