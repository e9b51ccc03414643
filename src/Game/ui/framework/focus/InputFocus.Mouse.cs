using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// With a mouse in hand something is always lit, and Enter gives exactly that: what the mouse has come to last or, where a click has opened
/// or closed a screen, the entry on which the cursor belongs. Lists show all the time what is selected.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>The player has worked the screens with the mouse until now. One that only moves while the cursor of the keys shows is none yet.</summary>
    bool isMouseInHand;

    long mouseLeftAt;

    /// <summary>The key that a screen hears now is the first one after the mouse. Back comes up to two frames late.</summary>
    internal bool IsFirstKey => Runtime.Current.Clock.Frame - mouseLeftAt <= 2;

    /// <summary>What it has lit.</summary>
    SceneObject? lit;

    /// <summary>It has lit 戻る, which belongs to the core.</summary>
    bool isBackLit;

    /// <returns>The key is used up.</returns>
    bool FollowMouse()
    {
        if (Bridge.IsBattle && PlaceOfCursor == null)
            return false; // commands and aims of a fight belong to the core
        if (Runtime.Current.Input.IsMouseLeading)
        {
            isMouseInHand = !Driver.KeyInputFlag;
            Light(Driver.Pointers!);
            return false;
        }
        if (!Driver.KeyInputFlag)
        {
            if (isMouseInHand && GKey.GKEY.fingersInUse)
                LeaveMouse();
            return false;
        }
        if (!isMouseInHand)
        {
            lit = null; // a mouse that moves on lights it anew
            return KeysTakeOver();
        }
        isMouseInHand = false;
        mouseLeftAt = Runtime.Current.Clock.Frame;
        return TakeFromMouse();
    }

    /// <summary>After a finger nothing is lit, not even below a dialog that it closes.</summary>
    void LeaveMouse()
    {
        (isMouseInHand, lit) = (false, null);
        foreach (var group in (FocusGroup?[])[m_Group, m_DialogStack.Group])
            if (group?.Focused is { IsScrollV: false } left)
                left.Selectable.SetSelected(false);
    }

    void Light(UiPointers pointers)
    {
        var mayLeave = isBackLit; // 戻る was pressed: nothing is to light up for a moment on a screen that goes
        isBackLit = Bridge.BackBtn.IsLit;
        if (isBackLit)
        {
            pointers.LightUp(null);
            if (Driver.KeyInputFlag)
                Bridge.LeaveKeys(); // their cursor is elsewhere
        }
        else if (pointers.Lit == null && !mayLeave && !Driver.KeyInputFlag && PlaceOfCursor is { IsScrollV: false } place)
            pointers.LightUp(ControlOf(place));
        if (!Driver.KeyInputFlag && (isBackLit || pointers.Lit != null)
            && m_Group.Focused is { IsScrollV: false, Selectable.IsSelected: true } left && ControlOf(left) != pointers.Lit)
            left.Selectable.SetSelected(false); // there are never two
        if (pointers.Lit == lit)
            return;
        lit = pointers.Lit;
        if (lit == null)
            return;
        if (Holder(lit) is not { } holder)
            Bridge.LeaveKeys();
        else
        {
            if (GetIsTabMode(holder.Layer))
                SetTabSelectMode(holder.Layer, false);
            if (holder.Selectable != Focused)
                FocusSetSilent(holder.Selectable);
        }
    }

    /// <summary>Keys go on from what is lit.</summary>
    bool TakeFromMouse()
    {
        var isDecision = IsDown(Bridge.KeyInput.EKey.Submit);
        if (isBackLit && isDecision)
        {
            Bridge.BackBtn.Press();
            return true;
        }
        var control = lit.OrNull();
        var holder = control == null ? null : Holder(control);
        if ((holder ?? PlaceOfCursor) is { } place)
            FocusSetSilent(place.Selectable);
        return control != null && isDecision && (holder == null || ControlOf(holder) != control) && UiPointers.Click(control);
    }

    static SceneObject ControlOf(FocusInfo info) => info.Selectable.Button?.Object ?? info.Obj;

    /// <summary>The button itself, or the list that it is in.</summary>
    FocusInfo? Holder(SceneObject control)
    {
        foreach (var info in m_Group.List)
            if (info.Obj.Exists() && TakesInput(info.Layer))
                for (var place = control; place != null; place = info.IsScrollV ? place.Parent : null)
                    if (place == ControlOf(info))
                        return info;
        return null;
    }

    /// <summary>Where the cursor of the keys would be.</summary>
    FocusInfo? PlaceOfCursor
    {
        get
        {
            var focused = m_Group.Focused is { } info && TakesInput(info.Layer) ? info : null;
            return focused is { IsScrollV: true } or { Selectable.IsSelected: true } || Remembered(m_Group, isAwake: true) is not { } remembered
                ? focused : m_Group.List[m_Group.IndexOf(remembered)];
        }
    }
}
