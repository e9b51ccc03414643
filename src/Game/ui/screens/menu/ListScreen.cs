using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A screen with one long list. A tap, a key or the mouse that comes there selects an entry, and the screen tells about it; the next tap
/// on it, or the decision, does something with it. So one click does what is lit. There may be tabs on the next layer: with keys the
/// cursor begins there.
/// </summary>
public abstract class ListScreenView<TRow> : ScreenView where TRow : UiElementsBaseList, new()
{
    // Made once: rows come and go while the player scrolls.
    readonly Action<int> select;
    readonly Action<TRow, int> fill;
    readonly Action<TRow> mark, animate;

    bool isCtrlSetupEnd;

    protected ListScreenView()
    {
        (select, fill) = (Selected, Fill);
        mark = row => row.SetSelected(row.Id == m_Selected && !IsCursorOnTabs);
        animate = static row => row.Cursor?.Run(Driver.FrameCount);
    }

    protected UiScrollListV<TRow> m_UiScrollListV { get; private set; } = null!;

    protected ItemListEmptyLayout m_ItemListEmpty { get; private set; } = null!;

    /// <summary>The selected entry; -1 for none yet.</summary>
    public int m_Selected { get; protected set; }

    /// <summary>How many entries there are.</summary>
    public abstract int ItemMax { get; }

    /// <summary>The first entry in view.</summary>
    public int Top => Math.Clamp(m_UiScrollListV.SnapScroll.Index, 0, Math.Max(0, ItemMax - m_UiScrollListV.ItemInView));

    /// <summary>Finds the list and lets keys and pad reach it. Then fill it with <see cref="ShowList"/>.</summary>
    /// <param name="row">The row's template inside the list.</param>
    protected void FindList(UiMapper map, string row)
    {
        m_ItemListEmpty = new ItemListEmptyLayout(map);
        var stand = m_ItemListEmpty.DummyFocusButtonList;
        InputFocus.ButtonKeyConnectUD(stand);
        InputFocus.ButtonKeyFuncDirUD(stand, static () => MoveTab(-1), static () => MoveTab(1), false);
        InputFocus.SetFocusAdd(Layer, stand, null);

        var template = map.GetElement<TRow>("list/select/" + row);
        m_UiScrollListV = new UiScrollListV<TRow>(map, template, template.Root, ItemMax, -1);
        m_UiScrollListV.SetFuncGetSelected(() => m_Selected);
        m_UiScrollListV.SetActionSelected(select);
        m_UiScrollListV.SetActionPointed(TakeCursor);
        InputFocus.SetFocusAdd(Layer, m_UiScrollListV, m_UiScrollListV.ScrollRect.Object, () => Selected(m_Selected), isScrollV: true);
    }

    static void MoveTab(int add) => InputFocus.Instance!.SendCommandTabCursorAdd(add, true);

    /// <summary>Shows the entries anew, or that there are none. When the selected one is not there any more, the first one is.</summary>
    protected void ShowList(int selected = 0, int top = 0)
    {
        (m_Selected, top) = selected < ItemMax ? (selected, top) : (0, 0);
        m_UiScrollListV.Make(ItemMax, top, fill);
        if (ItemMax > 0)
            m_UiScrollListV.Show();
        else
            m_UiScrollListV.Hide();
        m_ItemListEmpty.SetEmpty(ItemMax == 0);
        ShowSelected();
        PlaceFocus();
    }

    /// <summary>Keys belong to the list, or to the tabs while it is empty.</summary>
    void PlaceFocus()
    {
        var focus = InputFocus.Instance!;
        ISelectable control = ItemMax > 0 ? m_UiScrollListV : m_ItemListEmpty.DummyFocusButtonList[0];
        InputFocus.ISelectableListSet(Layer, control);
        if (!isCtrlSetupEnd || focus.IsFocusLayer(Layer))
            focus.FocusSet(control);
        InputFocus.CTab.SetInfoIsNotList(Layer, ItemMax == 0);
        if (ItemMax == 0 && Driver.KeyInputFlag && isCtrlSetupEnd)
            focus.SetTabSelectMode(Layer, true);
    }

    void Fill(TRow row, int index)
    {
        row.SetId(index);
        row.SetOnClickAction(select);
        ShowRow(row, index);
        mark(row);
    }

    /// <summary>Whenever an entry comes into view: set everything that the row shows, look nothing up, allocate nothing.</summary>
    protected abstract void ShowRow(TRow row, int index);

    /// <summary>Tells about the selected entry, or that the list is empty.</summary>
    protected abstract void ShowSelected();

    /// <summary>The selected entry was chosen.</summary>
    protected abstract void Decide();

    public virtual void Selected(int index)
    {
        if (DisableButton || (uint)index >= (uint)ItemMax)
            return;
        TakeCursor();
        if (index == m_Selected)
        {
            Decide();
            return;
        }
        Bridge.Sound.PlaySe(ESound.Select);
        m_Selected = index;
        MarkRows();
        ShowSelected();
    }

    /// <summary>Keys go on from where the player has tapped or pointed.</summary>
    protected virtual void TakeCursor() => LeaveTabs();

    protected void MarkRows() => m_UiScrollListV.InvokeCreatedObjects(mark);

    public override void Setup()
    {
        isCtrlSetupEnd = true;
        BeginOnTabs();
    }

    /// <summary>Puts the cursor of the keys on the tabs, if there are several.</summary>
    protected void BeginOnTabs()
    {
        InputFocus.Instance!.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), null, ItemMax == 0);
        InputFocus.Instance.SetCursorActiveAction(Layer, _ => MoveCursor());
        MarkRows();
    }

    /// <summary>The cursor of the keys has gone to the tabs or come from there. In the list it always stands on an entry. A finger selects its own.</summary>
    void MoveCursor()
    {
        if (Driver.KeyInputFlag && m_Selected < 0 && ItemMax > 0 && !IsCursorOnTabs)
        {
            m_Selected = Top;
            ShowSelected();
        }
        MarkRows();
    }

    public override void Run()
    {
        if ((ItemMax == 0 || m_Selected < 0) && (Driver.KeyInputFlag ? Driver.isKeyInputFlagChange : InputFocus.HasMouseLitNothing))
            InputFocus.Instance!.SetTryTabSelectMode(Layer); // there is no entry for the cursor to be on
        m_UiScrollListV.Run();
        m_UiScrollListV.InvokeCreatedObjects(animate);
        TakeWheel();
        m_UiScrollListV.FollowView(IsCursorOnTabs);
    }

    /// <summary>Also over its tabs, and wherever else nothing scrolls, the wheel means the list.</summary>
    void TakeWheel()
    {
        var input = Runtime.Current.Input;
        if (input.Wheel != 0 && ItemMax > 0 && !DisableButton && !Driver.IsSleepLayer(Layer) && Driver.IsInteractable(Layer))
            m_UiScrollListV.ScrollRect.Turn(input.TakeWheel());
    }

    public override void DestroyBegin() => m_UiScrollListV.DestroyList();
}
