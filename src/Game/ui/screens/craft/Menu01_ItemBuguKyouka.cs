using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Info;
using RoREZ.Menu01_ItemBugu;
using RoREZ.Parts;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>
/// Gear that the party wears, to be strengthened: a weapon behind each of the first tabs, all armour behind the last. The phase is
/// the tab.
/// </summary>
// Nothing opens it: there are no rules by which gear gains levels (Info.Custom)
public sealed class Menu01_ItemBuguKyouka_View : ListScreenView<ItemElements>
{
    const int WeaponTabs = 4;

    readonly Info.Item m_InfoItem = new();
    List<HaveItem> m_ItemList = [];
    ItemShopInfo m_ItemShopInfo = null!;
    int tab;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu01_ItemBuguKyouka", static () => new Menu01_ItemBuguKyouka_View(), static () => new Menu01_ItemBuguKyouka_Controller(),
            static () => [new(4) { Layer = 2 }]);

    public override int ItemMax => m_ItemList.Count;

    bool m_isBuki => tab < WeaponTabs;

    EItemType m_ItemType => m_isBuki ? EItemType.MenuCustomStrWeapon : EItemType.MenuCustomStrArmor;

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(UiPattern.Words);
        m_ItemShopInfo = new ItemShopInfo(map.GetMapper("item_waku_all"), isGuildShop: false, isKakinShop: false, isUseKyouka: true, isShopSell: false);
        var invitation = new CustomInfoLayout(map.GetMapper("custom_panel"));
        invitation.OkiniiriButton!.SetOnClickAction(OnClickButtonOkiniiri);
        invitation.SetOkiniiriSpecialKeyX(Layer);
        tab = Bridge.Instance.GetPhase(Layer);
        m_ItemList = m_InfoItem.GetHaveList(m_ItemType, tab);
        FindList(map, "buki_ryaku_BTN");
        ShowTab(tab, -1);
    }

    /// <param name="item">The piece to begin with; -1 for the first.</param>
    public void ShowTab(int tab, int item)
    {
        this.tab = tab;
        m_ItemList = m_InfoItem.GetHaveList(m_ItemType, tab);
        m_ItemListEmpty.SetEmptyItemText(m_isBuki ? "武器" : "防具");
        var selected = Math.Max(m_ItemList.FindIndex(row => row.ItemIndex == item), 0);
        ShowList(selected, selected);
    }

    protected override void ShowRow(ItemElements element, int index)
        => ShowGear(element.Row, m_InfoItem, m_ItemList[index], m_isBuki);

    /// <summary>A piece with its level.</summary>
    internal static void ShowGear(BuguListButton row, Info.Item info, HaveItem item, bool isWeapon)
    {
        row.SetIcon(info.GetIcon(item.ItemId));
        row.SetName(info.GetBuguName(item.Amount, isWeapon, soubi: true, item.Level));
        row.SetEquipIcon(info.GetEquipBuguCharaID(item.Amount, isWeapon) >= 0);
        row.SetParamName(isWeapon ? "ATK" : "DEF");
        row.SetParam(info.GetBuguBaseParam(item.Amount, isWeapon, soubi: true) + info.GetBuguAddParam(item.ItemId, item.Level));
        row.SetLv(item.Level);
        row.SetLvMax(Math.Max(item.Level, item.LevelMax));
        row.SetNextActive(true);
        row.SetNext(info.GetBuguExp(1, item.ItemId, item.Amount, isWeapon, isBuy: false), info.GetBuguExp(0, item.ItemId, item.Amount, isWeapon, isBuy: false),
            item.Level >= info.GetCustomParamMax(item.ItemId));
    }

    protected override void ShowSelected()
    {
        m_ItemShopInfo.SetNone(ItemMax == 0);
        if (ItemMax > 0)
            m_ItemShopInfo.SetItem(m_InfoItem, m_ItemList[m_Selected]);
    }

    /// <summary>What it is strengthened with is chosen on the next screen.</summary>
    protected override void Decide()
    {
        Bridge.Sound.PlaySeOK();
        var (bridge, item) = (Bridge.Instance, m_ItemList[m_Selected]);
        if (m_InfoItem.IsCustomParamType(item.ItemId, item.Level) == 0)
        {
            bridge.DialogBeginTypeMessage(EDialog.Dialog_Text, "これ以上強化できません。");
            return;
        }
        bridge.RoREZSleep(Layer);
        bridge.RoREZSleep(Layer + 1);
        MenuDrawOnlyTabData.RoREZStack("強化素材", Layer + 3, phase: 28);
        bridge.RoREZAdd(EPrefab.Menu02_CustomBugu, Layer + 2, tab, [(int)m_ItemType, m_Selected, item.Amount, item.ItemId]);
    }

    /// <summary>Favourites are never used up.</summary>
    void OnClickButtonOkiniiri()
    {
        if (DisableButton || ItemMax == 0)
            return;
        Bridge.Sound.PlaySeOK();
        m_InfoItem.ChangeBuguLock(m_ItemList[m_Selected].Amount, m_isBuki);
    }

    public override void Run()
    {
        base.Run();
        if (!UseEquipBuguData.IsEquipGosei || Driver.IsDialogRunning)
            return;
        UseEquipBuguData.IsEquipGosei = false;
        Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, $"強化した武具を{UseEquipBuguData.EquipGoseiCharaName}に装備させますか？", () =>
        {
            UseEquipBuguData.KeepBuguEquip();
            ShowTab(tab, m_ItemList[m_Selected].ItemIndex);
        }, ["装備させる", "やめておく"]);
    }
}

public sealed class Menu01_ItemBuguKyouka_Controller : ScreenController<Menu01_ItemBuguKyouka_View>
{
    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.TabSelect)
            m_View.ShowTab(param[0], param.Length > 1 ? param[1] : -1);
        else
            base.RecieveCommand(command, param);
    }
}
