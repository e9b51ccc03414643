using RoREZ.Config;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>Beside a list of items: the chosen one, whether to use one piece or all, and the button that does it.</summary>
public sealed class UIUseInfoSub : UiElementsBaseCenter
{
    const int Tabs = 2;

    readonly int[]? m_IconTbl;
    UseModeTabs m_TabList = null!;
    UiButtonExt m_useButton = null!;
    UiImage m_selectItemIconImg = null!;
    UiText m_selectItemText = null!;

    /// <param name="iconTbl">Icons of the tabs; none: the usual ones.</param>
    public UIUseInfoSub(UiMapper mapper, int[]? iconTbl)
    {
        m_IconTbl = iconTbl;
        Initialize(mapper);
    }

    public int TabSelected => m_TabList.TabSelected;

    protected override void OtherInit()
    {
        Root.Active = true;
        m_TabList = new UseModeTabs(Mapper, Tabs, m_IconTbl);
        m_TabList.SetOnClickAction(no => TabClick(no, ESound.OK));
        m_selectItemIconImg = GetImage("item_icon");
        m_selectItemText = GetText("item_name");
        m_useButton = new UiButtonExt(GetObj("kettei_sc_button"), 0, GetMapper("kettei_sc_button"));
        SetUseBtnText("使用する");
    }

    public void TabClick(int no, ESound sndNo) => m_TabList.TabClick(no, sndNo);

    /// <summary>A key leads from one tab to the next.</summary>
    public void OnButtonDownChangeTab() => m_TabList.OnButtonDownChangeTab();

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
        for (var i = 0; i < Tabs && i < iconIdx?.Length; i++)
            m_TabList.SetIcon(i, Bridge.Sprite.GetMenuItemUseTabIcon(iconIdx[i], isUseTbl));
    }
}
