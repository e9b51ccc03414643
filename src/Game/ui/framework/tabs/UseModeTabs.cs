using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>The tabs that choose whether one piece of an item is used, or as many as are of use.</summary>
public sealed class UseModeTabs
{
    static readonly string[] TabName = ["１個使用", "全部使用"];

    const int FromFirstTab = 9999, AllTabs = -1;

    readonly List<ElementUseModeChangeTab> m_TabList;

    /// <param name="count">Some items are always used one by one.</param>
    /// <param name="iconTbl">Icons of the tabs; none: the usual ones.</param>
    public UseModeTabs(UiMapper mapper, int count, int[]? iconTbl = null)
    {
        m_TabList = ViewBase.CreateLayout<ElementUseModeChangeTab>(mapper, "select_dare_BTN", Math.Min(count, TabName.Length));
        for (var i = 0; i < m_TabList.Count; i++)
        {
            var tab = m_TabList[i];
            tab.SetId(i);
            tab.SetBtnId(i);
            tab.SetIcon(iconTbl != null ? Bridge.Sprite.GetMenuItemUseTabIcon(iconTbl[i], false) : Bridge.Sprite.GetMenuItemUseTabIcon(i));
            tab.SetText(TabName[i]);
            tab.SetActiveLock(i == TabSelected);
        }
        Layout.CenteringH(m_TabList, FromFirstTab, AllTabs);
    }

    public int Count => m_TabList.Count;

    public int TabSelected { get; private set; }

    public void SetOnClickAction(Action<int> action) => m_TabList.ForEach(tab => tab.SetOnClickAction(action));

    /// <summary>The pad's button that leads from one to the other.</summary>
    public void ShowKey(PadButton button)
    {
        if (m_TabList.Count > 1)
            KeySign.Put(m_TabList[^1].Root, button);
    }

    public void SetIcon(int tab, Sprite? sprite) => m_TabList[tab].SetIcon(sprite);

    public void TabClick(int no, ESound sndNo)
    {
        if (no == TabSelected)
            return;
        Bridge.Sound.PlaySe(sndNo);
        m_TabList[TabSelected].SetActiveLock(false);
        m_TabList[no].SetActiveLock(true);
        TabSelected = no;
    }

    /// <summary>A key leads from one tab to the next.</summary>
    public void OnButtonDownChangeTab() => TabClick((TabSelected + 1) % m_TabList.Count, ESound.Select);
}
