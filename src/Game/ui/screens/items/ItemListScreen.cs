using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>
/// What the lists of items and of gear have in common: they are opened from the same places, for the same purposes, and the tabs
/// above them lead from one to the other.
/// </summary>
public abstract class ItemListScreenView<TRow> : ListScreenView<TRow> where TRow : UiElementsBaseList, new()
{
    /// <summary>The first entry when a character chooses: what is worn now.</summary>
    protected const string TakeOff = "装備を外す";

    protected ItemInfo m_ItemInfo = null!;
    GatyaInfoLayout? m_gatyaInfo;

    protected Info.Item m_InfoItem { get; } = new();

    protected List<HaveItem> m_ItemList { get; private set; } = [];

    /// <summary>What the list is for.</summary>
    protected EItemView keepView { get; private set; }

    protected int callmode { get; private set; }

    /// <summary>None in an ordinary menu.</summary>
    protected ECall ListMode { get; private set; }

    /// <summary>What the list holds.</summary>
    public EItemType m_ItemType { get; private protected set; }

    /// <summary>The tab that the screen was opened with.</summary>
    ETabType TAB_TYPE;

    /// <summary>Under which the list's place is remembered.</summary>
    protected virtual ETabType StoredTab => TAB_TYPE;

    /// <summary>Of the equipment that a character's list is for.</summary>
    private protected int itemListBridgeIdx;

    /// <summary>The prizes of a box; the prizes of a draw.</summary>
    protected bool isGatyaList => keepView == EItemView.Gatya;

    protected bool isGatyaResult => keepView == EItemView.GatyaResult;

    protected bool m_isGatya => isGatyaList || isGatyaResult;

    protected bool m_isBattle => callmode == 0 && keepView is EItemView.Battle or EItemView.Makaizou;

    /// <summary>A character is to wear something from the list.</summary>
    protected abstract bool isEquip { get; }

    public override bool SettlesAtOnce => isEquip;

    public override int ItemMax => m_ItemList.Count;

    public int SelectItemId => ItemMax > 0 ? m_ItemList[m_Selected].ItemId : -1;

    /// <summary>Finds out what the screen was opened for, and gets the entries.</summary>
    /// <returns>The item to begin with, -1 for none, and the tab that it belongs to.</returns>
    private protected (int Item, int UseType) ReadOpening()
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(UiPattern.Words);
        var bridge = Bridge.Instance;
        var (phase, tabs) = (bridge.GetPhase(Layer), bridge.GetPhaseArray(Layer));
        keepView = Utility.Item.DecomposePhase(phase, out var mode, out var item, out var useType);
        callmode = mode;
        ListMode = mode == 0 ? ECall.None : (ECall)phase;
        TAB_TYPE = Utility.Item.GetTabType(tabs);
        m_ItemType = Utility.Item.GetItemType(keepView, tabs, useType, mode);
        if (keepView == EItemView.MenuEquipAce)
            itemListBridgeIdx = tabs is [2, ..] ? 0 : 1;
        GetItems();
        return (item, useType);
    }

    protected void GetItems() => m_ItemList = Utility.Item.GetItemList(m_InfoItem, m_ItemType, ListMode, callmode, itemListBridgeIdx);

    protected void ShowHead(UiMapper map)
    {
        UtilityUI.SetTitleText(map, Utility.Item.GetTitle(ListMode, m_ItemType, isEquip, Utility.Item.GetTitleText(keepView)));
        UtilityUI.SetTitleIcon(map, Utility.Item.GetTitleSprite(isEquip, false, m_isGatya, false));
        if (!isGatyaList)
            return;
        var gatya = new Info.Gatya();
        m_gatyaInfo = new GatyaInfoLayout(map);
        m_gatyaInfo.SoftButton.SetText("リセット");
        m_gatyaInfo.SoftButton.SetOnClickAction(SelectedResetButton);
        m_gatyaInfo.SetSpecialKeyX(Layer);
        m_gatyaInfo.SetGatyaInfoText(gatya.GetGatyaItemCockpitText());
        m_gatyaInfo.SetGatyaInfoActive(true);
    }

    protected override void ShowSelected()
    {
        m_ItemInfo.SetNone(ItemMax == 0);
        if (ItemMax == 0)
            return;
        m_ItemInfo.SetItem(m_InfoItem, m_ItemList[m_Selected]);
        if (isGatyaList)
            m_ItemInfo.SetHyoudai(ItemGatya.GetGatyaKakurituText(m_ItemList, m_InfoItem, ListMode, m_Selected));
        if (isEquip)
            Compare();
    }

    // Choosing what a character wears: another screen shows what would change

    void Compare()
    {
        var (bridge, item) = (Bridge.Instance, m_ItemList[m_Selected]);
        if (m_ItemType == EItemType.MenuEquipOrnament)
            bridge.SendCommand(ECommand.SelectItemID, EPrefab.Menu03_Equip01, [item.ItemId]);
        bridge.SendCommand(ECommand.SelectEquip, EPrefab.Menu03_Equip01, [item.ItemIndex]);
        bridge.SendCommand(ECommand.ResetEquip, EPrefab.Menu03_Equip01, [0]);
    }

    /// <summary>
    /// Puts the selected piece on, or takes it off when it is the one that is worn. The choice ends. Some gear makes room for special
    /// skills: without it they may not fit any more.
    /// </summary>
    /// <param name="slot">0 weapon, 1 armour, then the ornaments.</param>
    protected void Wear(int slot)
    {
        var (item, skills, character) = (m_ItemList[m_Selected], new Info.Skill(), Bridge.Menu.ShowChr);
        var worn = m_ItemList[0] is { ItemIndex: WornRow } first ? first.ItemId : -1;
        if (skills.FitsAfterChange(character, worn, item.ItemIndex == WornRow ? -1 : item.ItemId))
            Put(item, slot);
        else
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, Info.Skill.AsksForGear, () =>
            {
                skills.AllExSkillRemove(character);
                Put(item, slot); // shows what the character is like now
            }, ["はい", "いいえ"]);
    }

    void Put(HaveItem item, int slot)
    {
        m_InfoItem.SetSoubiChara(Bridge.Menu.ShowChr, item.ItemId, item.ItemIndex, slot);
        Bridge.Instance.SendCommand(ECommand.ChangeEquip, EPrefab.Menu03_Equip, [0]);
        Bridge.Instance.SendCommand(ECommand.Back, EPrefab.Menu03_Equip01, [0]);
    }

    /// <summary>Keeps the list's place for <see cref="ListUpdate"/>.</summary>
    public void SetStoredInfo() => Tab.SetStoredInfo(StoredTab, Top, m_Selected);

    /// <summary>Shows the list again, where the player left it.</summary>
    public void ListUpdate(bool initFlg)
    {
        if (initFlg)
            GetItems();
        ShowList(Tab.GetStoredInfoSelected(StoredTab), Tab.GetStoredInfoIndex(StoredTab));
    }

    /// <summary>The player has chosen a tab: its screen takes the place of this one.</summary>
    public virtual void SelectTab(int index, EComTab tabs)
    {
        SetStoredInfo();
        Tab.SetTabNo(index);
        var type = isGatyaList ? Tab.GetType(EComTab.ItemGatya, index)
            : Setting.TabSetCreate == null && tabs != EComTab.None ? Tab.GetType(tabs, index)
            : Tab.Int2TabType(index);
        Utility.Item.SelectTab(Layer, type, Bridge.Instance.GetPhase(Layer), [(int)type]);
    }

    // The box of prizes can be filled again

    void SelectedResetButton()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "取得したアイテム情報をリセットし、\n錬成されるアイテムの初期化を行いますか？",
            () => Utility.Shop.DialogStrEnd("ＢＯＸの中身をリセットしました。", ResetBox), ["リセットする", "やめておく"]);
    }

    void ResetBox()
    {
        m_InfoItem.GatyaBoxReset(0);
        new Info.Gatya().GetGatyaItem(0);
        SetStoredInfo();
        ListUpdate(true);
    }

    public override void Setup()
    {
        base.Setup();
        if (!WayBack.IsTold(Layer))
            UsualWayBack()?.For(Layer);
        if (isEquip && ItemMax > 0)
            Compare();
    }

    /// <summary>What leaving the list leads to, unless its opener has told it. None: the screen below wakes up.</summary>
    WayBack? UsualWayBack() => keepView switch
    {
        EItemView.Battle or EItemView.Makaizou => new([Layer + 1, Layer], [EPrefab.Btl00_TOP], Done: static () =>
        {
            Bridge.Instance.SendCommand(ECommand.BtlHeaderActive, EPrefab.Btl00_BASE, [1]);
            Bridge.Battle.BtlSelectItemAndSkillEnd();
        }),
        EItemView.DropHatake => new([Layer, Layer + 1], [EPrefab.Btl07_Result01], Done: static () =>
        {
            Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu06_Hatake, false);
            if (Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu12_BtlPass00, false) >= 0)
                Bridge.Menu.IsBackMenuWakuHide = true;
        }),
        EItemView.DropTrophy => new([Layer, Layer + 1], [EPrefab.Btl07_Result01], Done: static () =>
        {
            Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu_ComTab, false);
            Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu06_Trophy, false);
        }),
        EItemView.Gatya or EItemView.GatyaResult => new([Layer + 1, Layer], [EPrefab.Menu11_ShopGatya_Top]),
        _ when ListMode == ECall.QuestReward => new([Layer, Layer + 1], [EPrefab.Menu08_Quest], Done: () =>
        {
            Bridge.Instance.RoREZWakeup(Layer - 1);
            Bridge.Instance.RoREZWakeup(Layer - 2);
        }),
        _ => null,
    };
}

/// <summary>Leads a list of items or of gear.</summary>
public abstract class ItemListScreenController<TView, TRow> : ScreenController<TView>
    where TView : ItemListScreenView<TRow> where TRow : UiElementsBaseList, new()
{
    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.ItemLIstUpdate:
                Bridge.Sound.SetSeSkip();
                m_View.ListUpdate(true);
                break;
            case ECommand.TabSelect:
                m_View.SelectTab(param[0], param.Length > 1 ? (EComTab)param[1] : EComTab.None);
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }

    protected override void Back()
    {
        base.Back();
        if (m_Phase == EPhase.Exit)
            Setting.InitPrefabTab();
    }
}
