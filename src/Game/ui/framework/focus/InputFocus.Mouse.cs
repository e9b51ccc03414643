using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// What is lit on screens while the mouse leads, and how keys go on from there, by the rule in DEVELOPERS.md. Lists show all the time what is selected.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Who led when the screens were asked last: while a dialog comes or goes they are not.</summary>
    Device ledUntilNow;

    /// <summary>The key that a screen hears now is the first one after the mouse. Back comes up to two frames late.</summary>
    internal static bool IsFirstKey
        => Runtime.Current.Input is { AreKeysLeading: true, LedBefore: Device.Mouse } input && Runtime.Current.Clock.Frame - input.LeadingSince <= 2;

    /// <summary>It leads, and what it has come to shows no light.</summary>
    internal static bool HasMouseLitNothing => Runtime.Current.Input.IsMouseLeading && Driver.Pointers!.Lit == null && !Bridge.BackBtn.IsLit;

    /// <summary>What it has lit.</summary>
    SceneObject? lit;

    /// <summary>It has lit 戻る, which belongs to the core. So the core presses it for Enter, too.</summary>
    bool isBackLit;

    /// <returns>The key is used up.</returns>
    bool FollowMouse()
    {
        if (Bridge.IsBattle && PlaceOfCursor == null)
            return false; // commands and aims of a fight belong to the core
        var (before, now) = (ledUntilNow, Runtime.Current.Input.Leading);
        ledUntilNow = now;
        if (now == Device.Mouse)
        {
            Light(Driver.Pointers!);
            return false;
        }
        if (before != Device.Mouse)
            return KeysTakeOver();
        var last = lit.OrNull();
        lit = null; // a mouse that moves on lights it anew
        if (now == Device.Keys)
            return TakeFromMouse(last);
        LeaveMouse();
        return false;
    }

    /// <summary>After a finger nothing is lit, not even below a dialog that it closes.</summary>
    void LeaveMouse()
    {
        foreach (var group in (FocusGroup?[])[m_Group, m_DialogStack.Group])
            if (group?.Focused is { IsScrollV: false } left)
                left.Selectable.SetSelected(false);
    }

    void Light(UiPointers pointers)
    {
        var mayLeave = isBackLit; // 戻る was pressed: nothing is to light up for a moment on a screen that goes
        isBackLit = Bridge.BackBtn.IsLit;
        if (isBackLit)
            pointers.LightUp(null);
        else if (pointers.Lit == null && !mayLeave && PlaceOfCursor is { IsScrollV: false } place && !GetIsTabMode(place.Layer))
            pointers.LightUp(ControlOf(place));
        if ((isBackLit || pointers.Lit != null) && m_Group.Focused is { IsScrollV: false, Selectable.IsSelected: true } left && ControlOf(left) != pointers.Lit)
            left.Selectable.SetSelected(false); // there are never two
        if (pointers.Lit == lit)
            return;
        lit = pointers.Lit;
        if (lit == null || Holder(lit) is not { } holder)
            return;
        if (GetIsTabMode(holder.Layer))
            SetTabSelectMode(holder.Layer, false);
        if (holder.Selectable != Focused)
            FocusSetSilent(holder.Selectable);
    }

    /// <summary>Keys go on from what is lit.</summary>
    bool TakeFromMouse(SceneObject? control)
    {
        if (isBackLit && Bridge.BackBtn.IsDown)
            return true;
        var holder = control == null ? null : Holder(control);
        if ((holder ?? PlaceOfCursor) is { } place)
            FocusSetSilent(place.Selectable);
        return control != null && IsDown(Bridge.KeyInput.EKey.Submit) && (holder == null || ControlOf(holder) != control) && UiPointers.Click(control);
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
