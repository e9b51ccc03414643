using RoREZ.Config;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>Beside a list of items: the chosen one, whether to use one piece or all, and the button that does it.</summary>
public sealed class UIUseInfoSub : UiElementsBaseCenter
{
    static readonly string[] TabName = ["１個使用", "全部使用"];

    const int FromFirstTab = 9999, AllTabs = -1;

    readonly int[]? m_IconTbl;
    List<ElementUseModeChangeTab> m_TabList = [];
    UiButtonExt m_useButton = null!;
    UiImage m_selectItemIconImg = null!;
    UiText m_selectItemText = null!;

    /// <param name="iconTbl">Icons of the tabs; none: the usual ones.</param>
    public UIUseInfoSub(UiMapper mapper, int[]? iconTbl)
    {
        m_IconTbl = iconTbl;
        Initialize(mapper);
    }

    public int TabSelected { get; private set; }

    protected override void OtherInit()
    {
        Root.Active = true;
        m_TabList = ViewBase.CreateLayout<ElementUseModeChangeTab>(Mapper, "select_dare_BTN", TabName.Length);
        for (var i = 0; i < m_TabList.Count; i++)
        {
            var tab = m_TabList[i];
            tab.SetId(i);
            tab.SetBtnId(i);
            tab.SetIcon(m_IconTbl != null ? Bridge.Sprite.GetMenuItemUseTabIcon(m_IconTbl[i], false) : Bridge.Sprite.GetMenuItemUseTabIcon(i));
            tab.SetText(TabName[i]);
            tab.SetOnClickAction(no => TabClick(no, ESound.OK));
            tab.SetActiveLock(i == TabSelected);
        }
        Layout.CenteringH(m_TabList, FromFirstTab, AllTabs);
        m_selectItemIconImg = GetImage("item_icon");
        m_selectItemText = GetText("item_name");
        m_useButton = new UiButtonExt(GetObj("kettei_sc_button"), 0, GetMapper("kettei_sc_button"));
        SetUseBtnText("使用する");
    }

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

    public void SetSelectItemIcon(Sprite? sprite)
    {
        m_selectItemIconImg.Object.Active = sprite != null;
        UiPattern.Show(m_selectItemIconImg, sprite);
    }

    /// <summary>0 pieces: the name alone.</summary>
    public void SetSelectItemText(string itemName, int haveValue) => m_selectItemText.Text = haveValue != 0 ? $"{itemName} x{haveValue}" : itemName;

    public void SetUseBtnGrayDown(bool isGray) => m_useButton.SetGrayDown(isGray, false);

    public void SetUseBtnText(string text) => m_useButton.SetTextAll(text);

    public void SetOnClickListener(Action<int> action) => m_useButton.SetOnClickListener(action);

    public void SetTabIcon(int[]? iconIdx, bool isUseTbl)
    {
        for (var i = 0; i < m_TabList.Count && i < iconIdx?.Length; i++)
            m_TabList[i].SetIcon(Bridge.Sprite.GetMenuItemUseTabIcon(iconIdx[i], isUseTbl));
    }
}
