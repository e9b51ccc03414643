using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// A vertical list of rows with its bar, as one control for keys and pad. It makes rows only for the entries in view. Which
/// entry is selected is the screen's business: the list asks for it and asks to change it through the functions that the
/// screen sets.
/// </summary>
public partial class UiScrollListV<T> : ISelectable where T : IMappedElement, new()
{
    const string PATH_SCROLL_BAR = "scrollbar", PATH_PLACE_SCROLL = "DataList", PATH_LAUOUT_GROUP = "DataList/list/select";

    UiMapper m_Mapper = null!;
    bool m_IsAlwaysScroll, m_ScrollNoSelected;
    Func<int>? m_FuncGetSelected, m_GetTopListSelected, m_GetBottomListSelected;
    Action<int>? m_ActionSelected, m_ActionLeftRight;
    Func<int, bool>? m_EnableListSelected;

    /// <summary>
    /// Empty paths mean the parts of the common list fragment; without a layout path the rows lie close together.
    /// </summary>
    /// <param name="root">The row template, as high as a row.</param>
    /// <param name="inView">Rows in view; -1: as many as fit.</param>
    /// <param name="spacePack">Spreads a given number of rows over the whole view.</param>
    public UiScrollListV(UiMapper mapper, T itemOrigin, SceneObject root, int itemMax, int inView, bool spacePack = true, bool scrollbarArrow = true,
        string ScrollPath = "", string? LayooutPath = "", string ScrollbarPath = "")
    {
        var rowHeight = root.Get<UiRect>()?.Height ?? 0;
        ScrollListVUtility.SetupScrollList(mapper, inView, rowHeight, ScrollPath == "" ? PATH_PLACE_SCROLL : ScrollPath,
            LayooutPath == "" ? PATH_LAUOUT_GROUP : LayooutPath, spacePack);
        var (view, group) = (ScrollListVUtility.ScrollRect!, ScrollListVUtility.VerticalLayoutGroup);
        if (inView == -1)
            inView = ScrollListVUtility.ItemInView;
        ScrollListVUtility.ClearResult();
        UiScrollListInit(mapper, view, itemOrigin, itemMax, inView, ScrollbarPath == "" ? PATH_SCROLL_BAR : ScrollbarPath, group, scrollbarArrow);
    }

    /// <summary>Its rows; none before <see cref="Make(int, Action{T, int})"/>.</summary>
    public UiRecyclingList<T>? ScrollList { get; private set; }

    public UiScrollView ScrollRect { get; private set; } = null!;

    public T ItemOrigin { get; private set; } = default!;

    public int ItemMax { get; private set; }

    public int ItemInView { get; private set; }

    public UiScrollBarV ScrollBar { get; private set; } = null!;

    /// <summary>Keeps the view on whole rows. Screens set the first visible row through it.</summary>
    public SnapScroll SnapScroll { get; private set; } = null!;

    /// <summary>Where the view rests or will come to rest: 1 at the top, 0 at the bottom.</summary>
    public float ScrollPos { get; private set; }

    /// <summary>False: neither keys nor the bar's arrows move the list.</summary>
    public bool IsScroll { get; set; } = true;

    public SelectableMove Move { get; private set; } = new();

    /// <summary>None: the rows show the selection.</summary>
    public SelectableCursor? Cursor => null;

    public int Id => 0;

    public UiButtonPart? Button => null;

    public bool IsSelected { get; private set; }

    public bool IsSelectedSkip { get; set; }

    public void SetSelected(bool selected) => IsSelected = selected;

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;

    public void UiScrollListInit(UiMapper mapper, UiScrollView scrollRect, T itemOrigin, int itemMax, int itemInView, string scrollbarPath,
        UiLayout? layoutGroup = null, bool scrollbarArrow = true)
    {
        (m_Mapper, ScrollRect, ItemOrigin, ScrollList) = (mapper, scrollRect, itemOrigin, null);
        (ItemMax, ItemInView, IsScroll) = (itemMax, itemInView, true);
        if (layoutGroup != null && scrollRect.Content?.Object.Get<UiLayout>() is { } rows)
        {
            rows.Padding = layoutGroup.Padding;
            rows.Spacing = new Vector2(0, MathF.Truncate(layoutGroup.Spacing.Y));
        }
        ScrollBar = m_Mapper.GetElement<UiScrollBarV>(scrollbarPath);
        ScrollBar.SetButtonAction(MovePage);
        ScrollBar.SetArrowButton(scrollbarArrow);
        SnapScroll = scrollRect.Object.Get<SnapScroll>() ?? scrollRect.Object.Add<SnapScroll>();
        SnapScroll.Setup(scrollRect, ScrollBar.Scrollbar, ItemMax, ItemInView, 0);
        ScrollPos = SnapScroll.ScrollPos;
        ScrollBar.ButtonUpdate(SnapScroll.IsTop, SnapScroll.IsBottom);
        scrollRect.HidesBars = true;
        if (InputFocus.Instance is { } focus)
            focus.cursorMoveWait = 1;
        Move = new SelectableMove();
        IsSelected = m_IsAlwaysScroll = false;
        SetSelectedSkip(false);
    }

    /// <summary>Replaces the entries. The action fills a row with an entry, each time the list shows that entry in a row.</summary>
    public void Make(int itemMax, Action<T, int> action)
    {
        ItemMax = itemMax;
        DestroyList();
        ScrollList = new UiRecyclingList<T>(ScrollRect, ItemOrigin);
        ScrollList.SetEntries(itemMax, action);
    }

    /// <summary>The same, beginning with the entry <paramref name="scrollPos"/> in the first row.</summary>
    public void Make(int itemMax, int scrollPos, Action<T, int> action)
    {
        Make(itemMax, action);
        SnapScroll.SetItemMax(itemMax, scrollPos);
    }

    public void DestroyList()
    {
        ScrollList?.Destroy();
        ScrollList = null;
    }

    /// <summary>Once a frame while the list is up.</summary>
    public void Run()
    {
        FollowMouse();
        if (!IsScroll)
            return;
        if (!SnapScroll.IsDrag && !SnapScroll.IsInertia)
            ScrollPos = SnapScroll.ScrollPos;
        ScrollBar.ButtonUpdate(SnapScroll.IsTop, SnapScroll.IsBottom);
        ScrollBar.ButtonAnime();
    }

    /// <summary>The entry under the mouse; -1 for none.</summary>
    int lit = -1;

    /// <summary>Of its buttons, the one under the mouse; -1 for none.</summary>
    int litButton = -1;

    Action? pointed;
    Func<T, UiButtonPart[]>? buttonsOf;
    Action<int>? buttonPointed;

    /// <summary>The mouse selects what it comes to, as keys do: a click then does what is lit.</summary>
    void FollowMouse()
    {
        var (before, now) = (lit, -1);
        for (var entry = ScrollList?.First ?? 0; entry < ScrollList?.End; entry++)
            if (ScrollList.Find(entry) is ISelectable { Button: not null } row && row is UiElementsBase { Root: { } root } && root.Get<UiRect>() is { HoldsLit: true })
                now = entry;
        lit = now;
        FollowMouseInRow();
        if (now < 0 || now == before || m_EnableListSelected?.Invoke(now) == false)
            return;
        pointed?.Invoke();
        if (now == m_FuncGetSelected?.Invoke())
            return;
        Bridge.Sound.SetSeSkip();
        m_ActionSelected?.Invoke(now);
        Bridge.Sound.ClearSeSkip();
    }

    void FollowMouseInRow()
    {
        if (buttonsOf == null)
            return;
        var button = lit >= 0 && ScrollList!.Find(lit) is { } row ? Array.FindIndex(buttonsOf(row), static button => button.Object.Get<UiRect>()!.IsLit) : -1;
        if (button >= 0 && button != litButton)
            buttonPointed!(button);
        litButton = button;
    }

    public void Hide() => SetShown(false);

    public void Show() => SetShown(true);

    void SetShown(bool shown) => ScrollRect.Object.Active = ScrollBar.Root.Active = shown;

    /// <summary>Calls back for every row that shows an entry now.</summary>
    public void InvokeCreatedObjects<U>(Action<U>? action) where U : class
    {
        for (var entry = ScrollList?.First ?? 0; entry < ScrollList?.End; entry++)
            if (ScrollList.Find(entry) is { } row)
                action?.Invoke((U)(object)row);
    }

    /// <summary>The same, until the function answers false.</summary>
    public void InvokeCreatedObjects<U>(Func<U, bool> func) where U : class
    {
        for (var entry = ScrollList?.First ?? 0; entry < ScrollList?.End; entry++)
            if (ScrollList.Find(entry) is { } row && !func((U)(object)row))
                return;
    }

    /// <summary>Tells the selected entry, -1 for none.</summary>
    public void SetFuncGetSelected(Func<int> func) => m_FuncGetSelected = func;

    /// <summary>Selects an entry.</summary>
    public void SetActionSelected(Action<int> action) => m_ActionSelected = action;

    /// <summary>The mouse has come to an entry, which may be selected already: takes the cursor of the keys along.</summary>
    public void SetActionPointed(Action action) => pointed = action;

    /// <summary>For rows with several buttons: the mouse has come to one of them, which left and right choose for keys.</summary>
    public void SetActionPointedButton(Func<T, UiButtonPart[]> buttons, Action<int> action) => (buttonsOf, buttonPointed) = (buttons, action);

    /// <summary>Gets the keys left and right, with the selected entry, instead of the list.</summary>
    public void SetActionLeftRight(Action<int> action) => m_ActionLeftRight = action;

    /// <summary>Whether keys may select an entry; they step over the others.</summary>
    public void SetEnableListSelected(Func<int, bool> action) => m_EnableListSelected = action;

    /// <summary>The first entry that keys may select.</summary>
    public void SetGetTopListSelected(Func<int> action) => m_GetTopListSelected = action;

    /// <summary>The last entry that keys may select.</summary>
    public void SetGetBottomListSelected(Func<int> action) => m_GetBottomListSelected = action;

    public void ClearFuncGetSelected() => m_FuncGetSelected = null;

    public void ClearActionSelected() => m_ActionSelected = null;

    public void ClearActionLeftRight() => m_ActionLeftRight = null;

    public void ClearEnableListSelected() => m_EnableListSelected = null;

    public void ClearGetTopListSelected() => m_GetTopListSelected = null;

    public void ClearGetBottomListSelected() => m_GetBottomListSelected = null;

    /// <summary>A list of text: up and down scroll it.</summary>
    public void SetScrollNoSelected(bool isNoSelected) => m_ScrollNoSelected = isNoSelected;

    /// <summary>Keys move the view, not the selection.</summary>
    public void SetAlwaysScroll(bool active) => m_IsAlwaysScroll = active;

    /// <summary>
    /// When the player drags the selected entry out of view, or turns the wheel, the nearest one takes its place: at once while he uses keys,
    /// which could choose it at any moment. Once a frame, after <see cref="Run"/>.
    /// </summary>
    public void FollowView(bool isOnTabs = false)
    {
        var waits = Driver.KeyInputFlag ? isOnTabs || InputFocus.Instance!.Focused != this : SnapScroll.IsDrag || SnapScroll.IsInertia;
        if (waits || ItemMax == 0 || m_FuncGetSelected?.Invoke() is not (>= 0 and var selected))
            return;
        var top = Math.Clamp(SnapScroll.Index, 0, Math.Max(0, LastTop));
        var nearest = Math.Clamp(selected, top, Math.Min(top + ItemInView, ItemMax) - 1);
        if (nearest != selected)
            m_ActionSelected?.Invoke(nearest);
    }

    /// <summary>The arrows of the bar turn whole pages.</summary>
    void MovePage(int direction)
    {
        if (IsScroll && direction != 0)
            SnapScroll.SetIndex(SnapScroll.Index + Math.Sign(direction) * ItemInView, false);
    }
}
