using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;
using EKey = RoREZ.Bridge.KeyInput.EKey;

namespace RoREZ;

/// <summary>
/// Lets keys and pad work the screens. It knows every control that can have the focus, on all layers, and turns the keys of
/// a frame into moves along the controls' links, decisions and cancellations. It lives with the driver.
/// </summary>
public sealed partial class InputFocus : Component
{
    public enum FocusType
    {
        /// <summary>As an argument: leave it as it is.</summary>
        FocusNone,
        FocusTap,
        FocusCursor,
    }

    /// <summary>A registered control. Its place is the one it had when it was registered.</summary>
    public sealed class FocusInfo
    {
        public required int Layer { get; init; }

        public required ISelectable Selectable { get; init; }

        public required SceneObject Obj { get; init; }

        /// <summary>The frame in which it was registered.</summary>
        public long Since { get; } = Runtime.Current.Clock.Frame;

        /// <summary>Middle of the control in pixels of the picture, y down.</summary>
        public Vector2 Pos => m_Rect.Center;

        /// <summary>Hears true when the control gains the focus and false when it loses it.</summary>
        public Action<bool>? ActionSelected { get; init; }

        /// <summary>Hears true when the control is decided and false when it is cancelled.</summary>
        public Action<bool>? ActionDecided { get; init; }

        /// <summary>A list: direction keys scroll it.</summary>
        public bool IsScrollV { get; init; }

        public Rect m_Rect { get; init; }
    }

    static InputFocus? m_Own;

    readonly FocusStack m_DialogStack = new();

    /// <summary>What the keys work on now.</summary>
    FocusGroup m_Group = new();

    int m_UiChangeWait, m_UiChangeWaitForce;
    bool m_DisableRemoveFocusBack;

    /// <summary>A screen has ended and left the focus to another.</summary>
    bool isReturned;

    static InputFocus() => Statics.OnReset(static () =>
    {
        (m_Own, Disabled, decidedAt, decidedBefore) = (null, false, 0, 0);
        ClearTables();
    });

    public override int Order => FrameOrder.Focus;

    public static InputFocus? Instance => m_Own;

    public static new bool IsActive => m_Own != null;

    /// <summary>Keys do nothing on any screen.</summary>
    public static bool Disabled { get; set; }

    /// <summary>The way in which the focus came to where it is. Nothing here depends on it.</summary>
    public FocusType ForcusType => m_Group.Type;

    /// <summary>The last request to move went along a link.</summary>
    public bool IsFocusMove { get; private set; }

    /// <summary>Frames that a list asks the cursor to wait.</summary>
    public int cursorMoveWait;

    /// <summary>The control with the focus.</summary>
    public ISelectable? Focused => m_Group.Focused?.Selectable;

    protected override void OnCreated()
    {
        if (m_Own != null)
            return;
        m_Own = this;
        Disabled = false;
        CTab.Init();
        FocusClear(FocusType.FocusNone);
    }

    protected override void OnFrame()
    {
        if (Disabled || m_Own != this)
            return;
        CTab.FollowLead();
        if (Driver.IsDialogEnding || (Driver.IsDialogRunning && !m_DialogStack.IsPushed))
        {
            KeepEarlyKeys(); // a dialog goes, or is on its way: a second key must not reach the screen that asked for it
            return;
        }
        SettleReturn();
        if (!FollowMouse())
            UpdateInput();
    }

    /// <summary>
    /// The focus returns to the highest screen, even to one that sleeps: whoever ends a screen wakes the one below it, before
    /// or after. One that sleeps on by the next step passes the focus on.
    /// </summary>
    void SettleReturn()
    {
        if (!isReturned || m_DialogStack.IsPushed || m_UiChangeWait > 0 || !Driver.IsFrameInteractable)
            return;
        isReturned = false;
        if (m_Group.Focused is { } info && Driver.IsSleepLayer(info.Layer) && Remembered(m_Group, isAwake: true) is { } awake)
            Return(m_Group, awake);
    }

    /// <summary>No cursor shows while mouse or fingers are in use, but the next key begins there.</summary>
    void Return(FocusGroup group, ISelectable selectable)
    {
        if (Driver.KeyInputFlag)
            FocusSetSilent(selectable);
        else
            group.Selected = group.IndexOf(selectable);
    }

    /// <summary>
    /// Fingers open and close screens without the focus, and buttons show no cursor meanwhile. When the player turns to keys, the first that
    /// moves or decides only brings the cursor to where it belongs: he has not seen yet what it would mean. Lists show all the time what is chosen.
    /// </summary>
    bool KeysTakeOver()
    {
        if (!Driver.isKeyInputFlagChange || !Driver.KeyInputFlag)
            return false;
        if (m_Group.Focused is { } info && TakesInput(info.Layer) && (info.IsScrollV || info.Selectable.IsSelected))
            return info.Selectable is UiButton { IsCursorHidden: true } && IsForCursor; // its screen shows it now
        if (Remembered(m_Group, isAwake: true) is not { } remembered)
            return false;
        FocusSetSilent(remembered);
        return IsForCursor;
    }

    bool IsForCursor => IsDown(EKey.Submit) || PressedDirection(4) != null;

    static bool TakesInput(int layer) => !Driver.IsSleepLayer(layer) && Driver.IsInteractable(layer);

    /// <summary>The remembered control of the highest layer that has one, or that has one and takes input.</summary>
    static ISelectable? Remembered(FocusGroup group, bool isAwake)
    {
        for (var layer = CRemoveExt.GetTopSelectableLayer(); layer >= 0; layer--)
            if (CRemoveExt.GetSelectInfo(layer).Selectable is { } selectable && group.IndexOf(selectable) >= 0 && (!isAwake || TakesInput(layer)))
                return selectable;
        return null;
    }

    public void FocusSetSilent(ISelectable selectable)
    {
        Bridge.Sound.SetSeSkip();
        FocusSet(selectable);
        Bridge.Sound.ClearSeSkip(); // it may have had the focus all along: what sounds next has another reason
    }

    protected override void OnDestroyed()
    {
        if (m_Own == this)
            m_Own = null;
    }

    /// <summary>Registers a control. It does not get the focus.</summary>
    public void FocusAdd(int layer, ISelectable selectable, SceneObject obj, Action<bool>? actionSelected, Action<bool>? actionDecided, bool isScrollV)
    {
        var info = new FocusInfo
        {
            Layer = layer,
            Selectable = selectable,
            Obj = obj,
            ActionSelected = actionSelected,
            ActionDecided = actionDecided,
            IsScrollV = isScrollV,
            m_Rect = obj.Get<UiRect>() is { } rect ? ViewBase.GetScreenRect(rect, isReverseY: true) : default,
        };
        GroupOf(layer).Add(info);
    }

    /// <summary>Gives the focus to a control. One that is not registered leaves nobody with it.</summary>
    public void FocusSet(ISelectable? selectable, FocusType type = FocusType.FocusNone, bool isSetSelectedActive = true)
    {
        if (selectable == null || !isSetSelectedActive)
            return;
        var group = GroupOf(selectable);
        group.SetType(type);
        // By place: what controls do when they gain or lose the focus may register others.
        for (var i = 0; i < group.List.Count; i++)
        {
            var info = group.List[i];
            var gains = info.Selectable == selectable;
            if (info.Selectable.IsSelected == gains || info.Selectable.IsSelectedSkip)
                continue;
            try
            {
                info.ActionSelected?.Invoke(gains);
                info.Selectable.SetSelected(gains);
            }
            catch (Exception error)
            {
                Log.Survived(gains ? "### Forcus Set Error" : "### Forcus Set Error2", error);
            }
        }
        group.Selected = group.IndexOf(selectable);
    }

    public void SetFocusType(FocusType type) => m_Group.SetType(type);

    /// <summary>Forgets every control, key binding, tab and remembered control.</summary>
    public void FocusClear(FocusType type)
    {
        m_Group = new FocusGroup { Type = ForcusType };
        m_Group.SetType(type);
        m_DialogStack.Clear();
        isReturned = false;
        ClearTables();
    }

    public bool IsExistFocus(ISelectable selectable) => GroupOf(selectable).IndexOf(selectable) >= 0;

    /// <summary>The focus is on this layer.</summary>
    public bool IsFocusLayer(int layer) => m_Group.Focused?.Layer == layer;

    /// <summary>Has the focus leave the selected state of the controls on the highest remembered layer alone.</summary>
    public void SetFocusSetSkip(bool skip)
    {
        var layer = CRemoveExt.GetTopSelectableLayer();
        if (layer < 0)
            return;
        foreach (var info in GroupOf(layer).List)
            if (info.Layer == layer)
                info.Selectable.SetSelectedSkip(skip);
    }

    public void FocusMoveClearAll()
    {
        foreach (var info in m_Group.List)
            info.Selectable.Move.Clear();
    }

    public void DisableRemoveFocusBack() => m_DisableRemoveFocusBack = true;

    public void EnableRemoveFocusBack() => m_DisableRemoveFocusBack = false;

    public bool CursorMoveWaitChk() => CountDown(ref cursorMoveWait);

    public bool UpdateUiChangeWait() => CountDown(ref m_UiChangeWait);

    static bool CountDown(ref int frames)
    {
        if (frames <= 0)
            return false;
        frames--;
        return true;
    }

    /// <summary>The key that opened a screen must not act on it: keys rest for a frame, or as long as a screen asked for.</summary>
    public void UiChangeEnd()
    {
        m_UiChangeWait = Math.Max(1, m_UiChangeWaitForce);
        m_UiChangeWaitForce = 0;
    }

    /// <summary>How long keys rest after the next change of screens; a wait that runs is shortened to it.</summary>
    public void ForceUiChangeWait(int wait)
    {
        m_UiChangeWaitForce = wait;
        m_UiChangeWait = Math.Min(m_UiChangeWait, Math.Max(wait, 0));
    }

    /// <summary>Takes a layer's controls out. Links that led to them lead on to what lies behind them.</summary>
    public void FocusRemove(int layer, bool isCallEndLayer)
    {
        var group = GroupOf(layer);
        group.Remove(layer);
        CTab.Remove(layer, isCallEndLayer);
        CRemoveExt.ClearSelectInfo(layer);
        if (m_DisableRemoveFocusBack || Remembered(group, isAwake: false) is not { } remembered)
            return;
        Return(group, remembered);
        isReturned = true;
    }

    /// <summary>Moves from a control as if the key had been pressed on it. A list moves with the next step.</summary>
    public void FocusMove(ISelectable selectable, ESelectableDir dir)
    {
        IsFocusMove = false;
        var group = GroupOf(selectable);
        for (var i = 0; i < group.List.Count; i++)
        {
            var info = group.List[i];
            if (info.Selectable != selectable)
                continue;
            if (info.IsScrollV)
                group.Request = (info, dir);
            else
                IsFocusMove = MoveSelectable(info, dir);
        }
    }

    /// <summary>The keys of one frame: one of decision, cancellation or direction, then the special keys.</summary>
    public void UpdateInput()
    {
        if (UpdateUiChangeWait())
        {
            KeepEarlyKeys();
            return;
        }
        IsFocusMove = false;
        if (m_Group.List.Count > 0)
        {
            if (m_Group.Focused == null)
                m_Group.Selected = 0;
            CTab.UpdateWait();
            var focused = m_Group.Focused!;
            if (!TakesInput(focused.Layer) || !Driver.IsFrameInteractable)
            {
                if (Driver.IsChanging || Driver.IsFading)
                    KeepEarlyKeys();
                return;
            }
            if (!Driver.IsExistUi(focused.Layer))
            {
                m_DisableRemoveFocusBack = true;
                FocusRemove(focused.Layer, false);
                m_DisableRemoveFocusBack = false;
                return;
            }
            TakeEarlyKey();
            ActOn(focused);
            if (m_Group.Request is var (requested, dir))
            {
                m_Group.Request = null;
                IsFocusMove = MoveScroll(requested, dir);
            }
        }
        SpecialKey.Ctrl();
    }

    void ActOn(FocusInfo info)
    {
        if (IsDown(EKey.Submit))
        {
            if (!IsDecisionTooMany(info) && !CTab.Decided(info.Layer))
                info.ActionDecided?.Invoke(true);
        }
        else if (IsDown(EKey.Cancel))
            info.ActionDecided?.Invoke(false);
        else if (!CTab.TurnedPage(info.Layer) && PressedDirection(info.IsScrollV ? 4 : 6) is { } dir)
        {
            movedAt = Runtime.Current.Clock.Frame;
            if (info.IsScrollV)
                MoveScroll(info, dir);
            else
                IsFocusMove = MoveSelectable(info, dir);
        }
    }

    /// <summary>Keys in the order of <see cref="ESelectableDir"/>.</summary>
    static readonly EKey[] directionKeys = [EKey.Left, EKey.Right, EKey.Up, EKey.Down, EKey.RT, EKey.LT];

    ESelectableDir? PressedDirection(int count)
    {
        for (var i = 0; i < count; i++)
            if (IsDown(directionKeys[i]))
                return (ESelectableDir)i;
        return null;
    }

    /// <summary>Follows a link. A link to the control itself counts as a move.</summary>
    bool MoveSelectable(FocusInfo info, ESelectableDir dir)
    {
        if (info.IsScrollV || CTab.MoveDir(info.Layer, dir))
            return false;
        var target = info.Selectable.Move.Target[(int)dir];
        if (target == null)
        {
            CTab.MoveLeft(info.Layer, dir);
            return false;
        }
        if (info.Selectable.Move.FuncDir?.Invoke(dir) == false)
            return false;
        var isChange = target != info.Selectable;
        if (isChange)
            FocusSet(target);
        CTab.MoveChange(info.Layer, dir, isChange);
        return true;
    }

    /// <summary>Has a list scroll or move its own selection; the focus stays on the list.</summary>
    static bool MoveScroll(FocusInfo info, ESelectableDir dir)
    {
        if (info.Selectable.Move.FuncDirScroll?.Invoke(dir) == false || CTab.MoveScrollDir(info.Layer, dir))
            return false;
        switch (dir)
        {
            case ESelectableDir.Left:
                info.Selectable.MoveScrollPos(-1, true);
                break;
            case ESelectableDir.Right:
                info.Selectable.MoveScrollPos(1, true);
                break;
            case ESelectableDir.Up:
                info.Selectable.MoveScrollSelect(-1);
                break;
            case ESelectableDir.Down:
                info.Selectable.MoveScrollSelect(1);
                break;
        }
        return false;
    }
}
