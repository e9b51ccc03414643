using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

public sealed partial class InputFocus
{
    /// <summary>The button under the mouse.</summary>
    FocusInfo? lit;

    /// <summary>
    /// The mouse takes the cursor along to a button that it comes to, so that keys mean what is lit: at once while the cursor shows, else with
    /// the key that brings it. Lists do the same with their entries.
    /// </summary>
    /// <returns>The cursor is where the mouse has lit a button.</returns>
    bool FollowMouse()
    {
        var before = lit;
        lit = m_Group.List.Find(static info => info.Obj.Exists() && (info.Selectable.Button?.Object ?? info.Obj).Get<UiRect>() is { IsLit: true });
        var target = Driver.isKeyInputFlagChange ? lit ?? before : lit == before ? null : lit;
        if (target == null || !m_Group.List.Contains(target) || !Driver.KeyInputFlag || !TakesInput(target.Layer))
            return false;
        if (GetIsTabMode(target.Layer))
            SetTabSelectMode(target.Layer, false);
        if (target.Selectable != Focused)
            FocusSetSilent(target.Selectable);
        return true;
    }
}
