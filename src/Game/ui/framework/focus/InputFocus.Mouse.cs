using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

public sealed partial class InputFocus
{
    /// <summary>The button under the mouse.</summary>
    ISelectable? lit;

    /// <summary>
    /// While the cursor shows, the mouse takes it along to a button that it comes to, so that keys mean what is lit. Lists do the same
    /// with their entries.
    /// </summary>
    void FollowMouse()
    {
        var before = lit;
        var found = m_Group.List.Find(static info => info.Obj.Exists() && (info.Selectable.Button?.Object ?? info.Obj).Get<UiRect>() is { IsLit: true });
        lit = found?.Selectable;
        if (lit == null || lit == before || !Driver.KeyInputFlag || !TakesInput(found!.Layer))
            return;
        if (GetIsTabMode(found.Layer))
            SetTabSelectMode(found.Layer, false);
        if (lit != Focused)
            FocusSetSilent(lit);
    }
}
