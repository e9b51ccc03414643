using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The control of each layer to which the focus returns when the screen above it ends, and the usual ways to register
/// controls: they remember what was chosen.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Lets the focus return to the layer's control even while no key or pad is in use.</summary>
    public static void SetReturnFocusForced(int layer, bool isReturnFocus) => CRemoveExt.SetReturnFocus(layer, isReturnFocus);

    public static void ISelectableListSet(int layer, ISelectable? selectable) => CRemoveExt.SetSelectable(layer, selectable);

    public static void ISelectableListDelete(int layer)
    {
        CRemoveExt.SetSelectable(layer, null);
        CTab.SetInfoAction(layer, null);
    }

    /// <summary>The decision runs the action without a sound.</summary>
    public static void SetFocusAdd(int layer, ISelectable selectable, SceneObject obj, Action? action, bool isScrollV = false)
        => CRemoveExt.SetFocusAdd(layer, selectable, obj, null, () =>
        {
            action?.Invoke();
            return false;
        }, isScrollV);

    /// <summary>The decision sounds when the function answers true.</summary>
    public static void SetFocusAdd(int layer, ISelectable selectable, SceneObject obj, Func<bool>? func, bool isScrollV = false)
        => CRemoveExt.SetFocusAdd(layer, selectable, obj, null, func, isScrollV);

    /// <summary>The decision always sounds.</summary>
    public static void SetFocusAdd(int layer, ISelectable selectable, SceneObject obj, Action<bool>? selectedAction, Action? decidedAction, bool isScrollV = false)
        => CRemoveExt.SetFocusAdd(layer, selectable, obj, on => selectedAction?.Invoke(on), () =>
        {
            decidedAction?.Invoke();
            return true;
        }, isScrollV);

    public static void SetFocusAdd(int layer, ISelectable selectable, SceneObject obj, Action<bool>? selectedAction, Func<bool>? decidedFunc, bool isScrollV = false)
        => CRemoveExt.SetFocusAdd(layer, selectable, obj, on => selectedAction?.Invoke(on), decidedFunc, isScrollV);

    /// <summary>
    /// Registers a row of controls with the common behaviour: a sound when the cursor comes, and a click of the control's
    /// button on the decision. The first of them is where the focus returns to until another was chosen.
    /// </summary>
    public static void SetFocusAdd<T>(int layer, IReadOnlyList<T> buttons, Action<int>? selectAction) where T : class, ISelectable, IRootObject
    {
        if (buttons.Count == 0)
            return;
        Bridge.Sound.SetSeSkip();
        CRemoveExt.SetSelectable(layer, buttons[0]);
        for (var i = 0; i < buttons.Count; i++)
        {
            var index = i;
            var button = buttons[i];
            m_Own?.FocusAdd(layer, button, button.Root, Selected, Decided, false);

            void Selected(bool on)
            {
                if (!on)
                {
                    button.SetSelected(false);
                    return;
                }
                CRemoveExt.SetSelectable(layer, buttons[index]);
                Bridge.Sound.PlaySeCur();
                button.SetSelected(true);
                selectAction?.Invoke(index);
            }

            void Decided(bool on)
            {
                if (on)
                    button.Button?.Click();
            }
        }
    }

    /// <summary>The remembered control of every layer.</summary>
    public static class CRemoveExt
    {
        public const int SELECT_INFO_MAX = 10;

        public readonly record struct SelectInfo(ISelectable? Selectable, bool IsReturnFocus);

        static readonly SelectInfo[] m_Info = new SelectInfo[SELECT_INFO_MAX];

        static bool IsLayer(int layer) => (uint)layer < SELECT_INFO_MAX;

        public static SelectInfo GetSelectInfo(int layer) => IsLayer(layer) ? m_Info[layer] : default;

        public static void SetSelectInfo(int layer, SelectInfo info)
        {
            if (IsLayer(layer))
                m_Info[layer] = info;
        }

        public static void SetSelectable(int layer, ISelectable? selectable)
            => SetSelectInfo(layer, GetSelectInfo(layer) with { Selectable = selectable });

        public static void SetReturnFocus(int layer, bool isReturnFocus)
            => SetSelectInfo(layer, GetSelectInfo(layer) with { IsReturnFocus = isReturnFocus });

        public static void ClearSelectableAll()
        {
            for (var layer = 0; layer < SELECT_INFO_MAX; layer++)
                SetSelectable(layer, null);
        }

        public static void ClearSelectInfo(int layer) => SetSelectInfo(layer, new SelectInfo(null, true));

        /// <summary>Where the focus goes when a screen has ended.</summary>
        public static ISelectable? GetReturnFocus()
        {
            for (var layer = SELECT_INFO_MAX - 1; layer >= 0; layer--)
                if (m_Info[layer] is { Selectable: { } selectable } info && (Driver.KeyInputFlag || info.IsReturnFocus))
                    return selectable;
            return null;
        }

        public static int GetTopSelectableLayer() => Array.FindLastIndex(m_Info, static info => info.Selectable != null);

        /// <summary>Registers a control that is remembered now and whenever it is decided.</summary>
        internal static void SetFocusAdd(int layer, ISelectable selectable, SceneObject obj, Action<bool>? selected, Func<bool>? decided, bool isScrollV)
        {
            SetSelectable(layer, selectable);
            m_Own?.FocusAdd(layer, selectable, obj, selected, on =>
            {
                if (!on)
                    return;
                SetSelectable(layer, selectable);
                if (decided?.Invoke() == true)
                    Bridge.Sound.PlaySeOK();
            }, isScrollV);
        }
    }

    /// <summary>Forgets what layers bound, remembered and told of their tabs.</summary>
    static void ClearTables()
    {
        SpecialKey.DeleteAll();
        CRemoveExt.ClearSelectableAll();
        CTab.Clear();
    }
}
