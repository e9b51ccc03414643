using RoREZ.Utility;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Items as screens see them: lists, names, texts, kinds.</summary>
public partial class Item
{
    public enum EItemCategory
    {
        TYPE_NULL = -1,
        TYPE_USE, TYPE_KYOUKA, TYPE_WEP, TYPE_AMR, TYPE_ACE, TYPE_EVE, TYPE_HOUJYU, TYPE_MATERIAL, TYPE_MAX,
    }

    /// <summary>The first chip.</summary>
    public const int CHIP_ITEM = ItemNumbers.SkillChips;

    /// <summary>The rows of a list. In shops it begins to count what the player chooses, too.</summary>
    public List<HaveItem> GetHaveList(EItemType type, int callmode = 0, int itemListBridgeIdx = 0)
    {
        var isOfGear = type is EItemType.MenuWeapon or EItemType.MenuArmor or EItemType.MenuMaterial or EItemType.MenuShopEC or EItemType.MenuShopSC or EItemType.MenuShopParts;
        if (isOfGear || type is EItemType.MenuSupplies or EItemType.MenuOrnament or EItemType.MenuChip or EItemType.MenuValuables)
        {
            if (callmode == ItemListMode.ShopSell)
                SetItemSellCheckList(Glb.Wk.get_item_list_cnt);
            else if (callmode is ItemListMode.ShopBuy or ItemListMode.ShopGuild || callmode == ItemListMode.ShopKakin && !isOfGear)
                SetShopBuyCountList(Glb.Wk.get_item_list_cnt);
        }
        return gs.GetHaveItemList(app, type, callmode, itemListBridgeIdx);
    }

    public string GetName(int itemId) => gs.GetItemName(app, itemId);
    public string GetName(HaveItem itemData) => GetName(itemData.ItemId);

    /// <summary>Three lines; five of flavour.</summary>
    public string?[] GetItemDescription(int itemId) => gs.GetItemDescription(app, itemId);
    public string?[] GetItemFlavorText(int itemID) => gs.GetItemFlavorText(app, itemID);
    public string GetItemPriceText(int itemID) => gs.GetItemPriceText(app, itemID);

    public string GetItemUseCountText(int itemID) => "";

    /// <summary>An empty place of the equipment.</summary>
    public string GetNotEquipName() => Char.NothingWorn;

    public string GetDropNumLabel() => gs.GetDropNumLabel(app);

    public Sprite? GetIcon(int itemId) => gs.GetIcon(app, itemId);

    /// <summary>How many are in the bag, and how many more it takes.</summary>
    public int GetHaveNum(int itemId) => gs.GetItemHaveNum(app, itemId, false);
    public int ItemGetEmpty(int itemId) => gs.ItemGetEmpty(app, itemId);

    public EItemCategory GetCategory(int itemId) => (EItemCategory)gs.GetItemCategory(itemId);

    /// <summary>One item of each kind among those that were just received.</summary>
    public int[] GetItemCategoryTbl() => app.get_item_category_tbl;

    public bool IsUseItem(int itemId) => itemId < ItemNumbers.Weapons;
    public bool IsWeapon(int itemId) => gs.IsWeapon(itemId);
    public bool IsArmor(int itemId) => gs.IsArmor(itemId);
    public bool IsGoldItem(int itemId) => itemId is 513 or 514 or 518;

    /// <summary>The general store is open; the curio shop is.</summary>
    public bool IsShopZakka => app.shopLV is >= 1 and not 99;
    public bool IsShopAyasiya() => app.shopLV == 99;

    /// <summary>The cursor returns to the last skill and item of a battle.</summary>
    public bool IsBtlCommandSave => app.sys_save[SysByte.RememberCommand] != 0;

    // The box that the party opens

    /// <summary>What equipment from a box can become: level and attack or defence.</summary>
    public (int Level, int LevelMax, int Add) GetTboxEquipAtkDef() => (0, gs.GetSoubiLvMax(app), 0);

    /// <summary>The message of a box: with the names in it marked, without, and how far each line is written.</summary>
    public (string[] Marked, string[] Plain, int[] Written) GetTboxText()
    {
        var lines = Enumerable.Range(0, app.scr_msg.Length).Where(line => !string.IsNullOrEmpty(app.scr_msg[line])).ToArray();
        var texts = lines.Select(line => gs.tbox_msg_del_com(app, app.scr_msg[line]!)).ToArray();
        return ([.. texts.Select(text => text.Item1)], [.. texts.Select(text => text.Item2)], [.. lines.Select(line => app.scr_msg_cnt[line])]);
    }
}
