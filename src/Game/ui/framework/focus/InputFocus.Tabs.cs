using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// Lists below a bar of tabs. Up and down change the tab while the cursor is on the bar; left leads from the list to the bar,
/// right and the decision back. L and R change the tab from anywhere, unless the screen needs them for something else. Back
/// leads to the bar first.
/// </summary>
public sealed partial class InputFocus
{
    public void SetTabChageData(int layer, int no, Action<bool>? action, bool isNotList) => CTab.SetInfo(layer, no, action, isNotList);

    public void SetTabSelectMode(int layer, bool isMove) => CTab.SetIsMove(layer, isMove);

    public bool SetTryTabSelectMode(int layer) => CTab.TryFlipIsMove(layer);

    public bool GetIsTabMode(int layer) => CTab.GetInfoIsMove(layer);

    public void SetCursorActiveAction(int layer, Action<bool>? action) => CTab.SetInfoAction(layer, action);

    public void SetNonListDataMode(int layer) => CTab.SetInfoIsNotList(layer, true);

    public void SendCommandTabCursorAdd(int add, bool isCheckSleep) => CTab.SendCommandTabAdd(add, isCheckSleep);

    public void IsTabMoveModeLockOn() => CTab.SetDisableMove(true);

    public void SetIsTabMoveModeLock(bool isLock) => CTab.SetDisableMove(isLock);

    public void SetIsTabNoneCusor(bool disable) => CTab.SetDisableCusor(disable);

    /// <summary>The tab bars of all layers.</summary>
    public static class CTab
    {
        public const int TAB_INFO_MAX = 10;

        const int CHANGE_WAIT = 1;

        /// <summary>The bar that serves one layer.</summary>
        public sealed class TabInfo
        {
            /// <summary>How many tabs. With fewer than two the keys belong to the list.</summary>
            public int No { get; internal set; }

            /// <summary>Hears false when the cursor goes to the bar and true when it comes back.</summary>
            public Action<bool>? Action { get; internal set; }

            /// <summary>The list is empty: the cursor stays on the bar.</summary>
            public bool IsNotList { get; internal set; }

            /// <summary>The cursor is on the bar.</summary>
            public bool IsMove { get; internal set; }

            internal bool HasTabs => No >= 2;
        }

        static readonly TabInfo[] m_Info = [.. Enumerable.Range(0, TAB_INFO_MAX).Select(static _ => new TabInfo())];

        static bool m_DisableCusor;

        /// <summary>Frames until the cursor may change between bar and list.</summary>
        static int m_ChageWait;

        /// <summary>An effect of the menu plays: tab bars wait.</summary>
        public static bool IsLock { get; set; }

        /// <summary>Kept for the screens; the keys do not ask it.</summary>
        public static bool DisableMove { get; private set; }

        public static void Init()
        {
            ClearInfoAll();
            IsLock = isLightElsewhere = false;
        }

        public static TabInfo? GetInfo(int layer) => (uint)layer < TAB_INFO_MAX ? m_Info[layer] : null;

        public static bool GetInfoIsMove(int layer) => GetInfo(layer)?.IsMove == true;

        public static void SetInfoAction(int layer, Action<bool>? action)
        {
            if (GetInfo(layer) is { } info)
                info.Action = action;
        }

        public static void SetInfoIsNotList(int layer, bool isNotList)
        {
            if (GetInfo(layer) is { } info)
                info.IsNotList = isNotList;
        }

        /// <summary>Tells of a layer's bar. With keys in use the cursor begins on it.</summary>
        public static void SetInfo(int layer, int no, Action<bool>? action, bool isNotList)
        {
            if (GetInfo(layer) is not { } info)
                return;
            (info.No, info.IsNotList) = (no, isNotList);
            if (!info.HasTabs)
                return;
            if (Driver.KeyInputFlag)
                info.Action = action;
            SetIsMove(layer, Driver.KeyInputFlag); // the bar may still show the cursor of the list before
        }

        public static void ClearInfo(int layer)
        {
            if (GetInfo(layer) is { } info)
                (info.No, info.Action, info.IsMove) = (0, null, false);
        }

        public static void ClearInfoAll()
        {
            for (var layer = 0; layer < TAB_INFO_MAX; layer++)
                ClearInfo(layer);
        }

        public static void Clear()
        {
            DisableMove = false;
            ClearInfoAll();
        }

        public static void Remove(int layer, bool isCallEndLayer) => ClearInfo(layer);

        public static void SetDisableMove(bool disable) => DisableMove = disable;

        public static void SetDisableCusor(bool disable) => m_DisableCusor = disable;

        public static void SetWait() => m_ChageWait = CHANGE_WAIT;

        public static void UpdateWait() => CountDown(ref m_ChageWait);

        /// <summary>Puts the cursor on the bar or back on the list.</summary>
        public static void SetIsMove(int layer, bool isMove)
        {
            if (GetInfo(layer) is not { } info)
                return;
            info.IsMove = isMove;
            info.Action?.Invoke(!isMove);
            Bridge.Instance.SendCommandActive(ECommand.TabSelectMode, -1, false, [isMove && !isLightElsewhere ? 1 : 0]);
        }

        /// <summary>The mouse has lit something else than the bar on which the cursor is.</summary>
        static bool isLightElsewhere;

        /// <summary>A mouse that comes to nothing leaves the cursor on its bar. A finger leads it to the list, which shows what is selected.</summary>
        internal static void FollowLead()
        {
            if (Runtime.Current.Input.IsFingerLeading && !Driver.KeyInputFlag)
                for (var layer = 0; layer < TAB_INFO_MAX; layer++)
                    if (m_Info[layer].IsMove)
                        SetIsMove(layer, false);
            var wasElsewhere = isLightElsewhere;
            isLightElsewhere = Runtime.Current.Input.IsMouseLeading && !HasMouseLitNothing;
            if (isLightElsewhere != wasElsewhere && Array.Exists(m_Info, static info => info.IsMove))
                Bridge.Instance.SendCommandActive(ECommand.TabSelectMode, -1, false, [isLightElsewhere ? 0 : 1]);
        }

        public static void FlipIsMove(int layer) => SetIsMove(layer, !GetInfoIsMove(layer));

        /// <summary>Puts the cursor on the bar, if there is one and it is not there yet.</summary>
        public static bool TryFlipIsMove(int layer)
        {
            if (GetInfo(layer) is not { HasTabs: true, IsMove: false })
                return false;
            FlipIsMove(layer);
            return true;
        }

        /// <summary>Moves the chosen tab; the bar's screen does it.</summary>
        public static void SendCommandTabAdd(int add, bool isCheckSleep)
        {
            DisableMove = true;
            Bridge.Instance.SendCommandActive(ECommand.TabAdd, -1, isCheckSleep, [add]);
        }

        /// <summary>The decision: from the bar to the list. True when it is used up.</summary>
        internal static bool Decided(int layer)
        {
            if (GetInfo(layer) is not { HasTabs: true, IsMove: true, IsNotList: false })
                return false;
            FlipIsMove(layer);
            Bridge.Sound.PlaySeOK();
            return true;
        }

        /// <summary>L and R: the tab before and after.</summary>
        internal static bool TurnedPage(int layer)
        {
            var add = SpecialKey.IsFree(CSpecialKey.EKey.L) ? -1 : SpecialKey.IsFree(CSpecialKey.EKey.R) ? 1 : 0;
            if (add == 0 || GetInfo(layer) is not { HasTabs: true })
                return false;
            SendCommandTabAdd(add, true);
            SetWait();
            return true;
        }

        /// <summary>A direction while the cursor is on the bar belongs to the bar.</summary>
        internal static bool MoveDir(int layer, ESelectableDir dir)
        {
            if (GetInfo(layer) is not { HasTabs: true, IsMove: true } info)
                return false;
            switch (dir)
            {
                case ESelectableDir.Up or ESelectableDir.Down:
                    SendCommandTabAdd(dir == ESelectableDir.Up ? -1 : 1, true);
                    SetWait();
                    break;
                case ESelectableDir.Right when !info.IsNotList:
                    Change(layer);
                    break;
                case ESelectableDir.Right:
                    return false; // past the empty list, where something lies behind it
            }
            return true;
        }

        /// <summary>A direction without a neighbour: left leads to the bar.</summary>
        internal static void MoveLeft(int layer, ESelectableDir dir)
        {
            if (dir == ESelectableDir.Left && GetInfo(layer) is { HasTabs: true })
                Change(layer);
        }

        /// <summary>After a move along a link, which may have led to the control itself.</summary>
        internal static void MoveChange(int layer, ESelectableDir dir, bool isChange)
        {
            if (GetInfo(layer) is not { HasTabs: true })
                return;
            if (isChange && dir is ESelectableDir.Up or ESelectableDir.Down)
                SetWait();
            else if (!isChange && dir == ESelectableDir.Left && !m_DisableCusor)
                Change(layer);
        }

        /// <summary>Directions on a scrolling list. True: the list must not scroll.</summary>
        internal static bool MoveScrollDir(int layer, ESelectableDir dir)
        {
            if (GetInfo(layer) is not { HasTabs: true } info)
                return false;
            switch (dir)
            {
                case ESelectableDir.Left or ESelectableDir.Right:
                    if (info.IsMove == (dir == ESelectableDir.Right) && !info.IsNotList)
                        Change(layer);
                    return true;
                case ESelectableDir.Up or ESelectableDir.Down:
                    SetWait();
                    if (!info.IsMove)
                        return false;
                    SendCommandTabAdd(dir == ESelectableDir.Up ? -1 : 1, true);
                    return true; // the screen that went has cleared IsMove
                default:
                    return false;
            }
        }

        /// <summary>Changes between bar and list, unless something just moved.</summary>
        static void Change(int layer)
        {
            if (m_ChageWait > 0)
                return;
            FlipIsMove(layer);
            Bridge.Sound.PlaySeCur();
        }
    }
}
