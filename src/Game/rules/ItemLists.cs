using GDATA;
using Glb;
using RoREZ;
using RoREZ.Utility;
using static RoREZ.Info.Item;

/// <summary>Lists of items for the screens, new with every call. callmode: an ItemListMode; 0 is what the party holds.</summary>
public partial class gameSystem
{
    public List<HaveItem> GetItemUseList(GameLib app, int callmode)
        => callmode == ItemListMode.Normal ? HeldInMenuOrder(app, 0) : ListedItems(app, callmode, EItemGroup.Use);

    public List<HaveItem> GetItemWepList(GameLib app, int callmode) => GearOrKeyItems(app, callmode, EItemGroup.Weapon, ItemNumbers.Weapons, ItemNumbers.Armour);
    public List<HaveItem> GetItemAmrList(GameLib app, int callmode) => GearOrKeyItems(app, callmode, EItemGroup.Armor, ItemNumbers.Armour, ItemNumbers.Accessories);

    public List<HaveItem> GetItemAceList(GameLib app, int callmode)
    {
        var items = GearOrKeyItems(app, callmode, EItemGroup.Accessory, ItemNumbers.Accessories, ItemNumbers.Materials);
        if (callmode == ItemListMode.Normal)
            foreach (var item in items)
                item.ListIndex = item.ItemId - ItemNumbers.Accessories;
        return items;
    }

    public List<HaveItem> GetItemEveList(GameLib app, int callmode) => GearOrKeyItems(app, callmode, EItemGroup.Event, ItemNumbers.KeyItems, GDAT.item_dat_tbl.Length);
    public List<HaveItem> GetItemChipList(GameLib app, int callmode) => GearOrKeyItems(app, callmode, EItemGroup.Chip, ItemNumbers.SkillChips, ItemNumbers.KeyItems);
    public List<HaveItem> GetItemMaterialList(GameLib app, int callmode) => GearOrKeyItems(app, callmode, EItemGroup.Material, ItemNumbers.Materials, ItemNumbers.SkillChips);

    /// <summary>What strengthens; with isMajyoyaku only what raises parameters.</summary>
    public List<HaveItem> GetItemKyoukaList(GameLib app, int isMajyoyaku)
    {
        const int First = 33, End = 51;
        return isMajyoyaku != 0 ? HeldItems(app, First, End) : HeldInMenuOrder(app, First);
    }

    // What the party holds

    HaveItem HeldItem(GameLib app, int item) => new() { ItemId = item, ItemIndex = item, Amount = GetItemHaveNum(app, item, false), Price = GetItemPrice(item), ShopHensu = -1 };

    /// <summary>Those from first up to end that the party has in its bag.</summary>
    List<HaveItem> HeldItems(GameLib app, int first, int end)
    {
        var items = new List<HaveItem>();
        for (var item = first; item < end; item++)
            if (GetItemHaveNum(app, item, false) > 0)
                items.Add(HeldItem(app, item));
        return items;
    }

    /// <summary>What can be used in the menu, then what can't.</summary>
    List<HaveItem> HeldInMenuOrder(GameLib app, int first)
    {
        var held = GDAT.item_narabi_tbl.Where(item => item >= first && GetItemHaveNum(app, item, false) > 0).ToLookup(item => IsUseItem(app, item));
        return [.. held[true].Concat(held[false]).Select(item => HeldItem(app, item))];
    }

    List<HaveItem> GearOrKeyItems(GameLib app, int callmode, EItemGroup group, int first, int end)
        => callmode == ItemListMode.Normal ? HeldItems(app, first, end) : ListedItems(app, callmode, group);

    // What a shop, a box of prizes or a quest hands over

    static bool HasList(int mode, EItemGroup group) => mode switch
    {
        ItemListMode.Housyuu or ItemListMode.ShopSell => true,
        ItemListMode.ShopBuy => group != EItemGroup.Chip, // see GetShopChipList
        ItemListMode.Yobi => group is EItemGroup.Use or EItemGroup.Weapon or EItemGroup.Armor or EItemGroup.Accessory,
        ItemListMode.ShopKakin => group == EItemGroup.Use,
        ItemListMode.GatyaList or ItemListMode.ShopGuild or ItemListMode.GatyaResult => group != EItemGroup.Material,
        _ => false,
    };

    bool IsInList(GameLib app, int mode, EItemGroup group, int item) => (mode, group) switch
    {
        (ItemListMode.ShopBuy or ItemListMode.Yobi, EItemGroup.Use) => true,
        (ItemListMode.ShopKakin, _) => !IsGuildBuguItem(item),
        (ItemListMode.ShopGuild, EItemGroup.Use) => IsGuildUseItem(item),
        (ItemListMode.ShopGuild, EItemGroup.Accessory) => IsGuildHoujyuItem(item),
        (ItemListMode.ShopGuild, EItemGroup.Event) => IsGuildEveItem(item),
        _ => GetItemGrp(app, item) == (int)group,
    };

    List<HaveItem> ListedItems(GameLib app, int mode, EItemGroup group)
    {
        var items = new List<HaveItem>();
        if (!HasList(mode, group))
            return items;
        if (mode == ItemListMode.GatyaResult)
            return DrawnPrizes(app, group);
        for (var i = 0; i < Wk.get_item_list_cnt; i++)
            if (IsInList(app, mode, group, Wk.get_item_list[i]) && (mode != ItemListMode.ShopSell || GetItemHaveNum(app, Wk.get_item_list[i], false) > 0))
                items.Add(ListedItem(app, mode, i));
        return items;
    }

    /// <summary>A row for a place of the lists that were handed over.</summary>
    HaveItem ListedItem(GameLib app, int mode, int i)
    {
        var (item, number, price, stock) = (Wk.get_item_list[i], Wk.get_item_list_num[i], Wk.get_item_list_price[i], Wk.get_item_list_shop_hensu_idx[i]);
        var row = HeldItem(app, item);
        (row.Price, row.Level, row.LevelMax, row.ListIndex) = (price, Wk.get_item_list_add[i], IsGuildBuguItem(item) ? GetSoubiLvMax(app) : 0, i);
        switch (mode)
        {
            case ItemListMode.Housyuu:
                (row.Amount, row.Max, row.ListIndex) = (number, GetItemEmpty(app, item), 0);
                break;
            case ItemListMode.ShopSell:
                (row.Price, row.Max, row.SoubiIndex) = (price / 2, row.Amount, Wk.get_item_list_soubi_idx[i]);
                break;
            case ItemListMode.ShopKakin:
                (row.Max, row.ShopHensu) = (GetItemEmpty(app, item), item == ItemNumbers.Formation ? 1 : -1);
                break;
            case ItemListMode.GatyaList: // their price is how many there were, their stock the place in the box
                (row.Amount, row.Price, row.Max, row.Rarity, row.ListIndex) = (number, 0, price, Wk.get_item_list_soubi_idx[i], stock);
                break;
            default:
                (row.Max, row.ShopHensu) = (IsShopSoldOut(app, stock, item) ? 0 : ShopItemGetMax(app, item, stock), stock);
                if (mode == ItemListMode.Yobi)
                    (row.Amount, row.LevelMax, row.Max) = (i, GetSoubiLvMax(app), stock == -1 ? row.Max : Math.Min(row.Max, 1));
                break;
        }
        return row;
    }

    List<HaveItem> DrawnPrizes(GameLib app, EItemGroup group)
    {
        var items = new List<HaveItem>();
        var box = app.gatya_mode;
        foreach (var prize in app.gatya_reslut_list.AsSpan(0, app.gatya_reslut_list_max))
            if (GetGatyaBoxItemID(box, prize) is var item && GetItemGrp(app, item) == (int)group)
                items.Add(new HaveItem
                {
                    ItemId = item, ItemIndex = item, Amount = GetGatyaItemNum(app, box, prize), Max = GetGatyaBoxItemMax(box, prize),
                    Rarity = GetGatyaBoxItemRank(box, prize), ListIndex = prize, ShopHensu = -1,
                    Level = IsGuildBuguItem(item) ? GetGatyaBoxItemATK(box, prize) : 0, LevelMax = IsGuildBuguItem(item) ? GetSoubiLvMax(app) : 0,
                });
        return items;
    }

    /// <summary>What the party has just received, of a category or -1 for all. Each piece of gear has a row of its own.</summary>
    public List<HaveItem> GetHatakeItemList(GameLib app, int detailMode, int category)
    {
        var items = new List<HaveItem>();
        for (var i = 0; i < app.get_item_cnt; i++)
        {
            int item = app.getItem[i], count = app.getItemCount[i], kind = GetItemCategory(item);
            if (kind == (int)EItemCategory.TYPE_HOUJYU || category != -1 && category != kind)
                continue;
            if (IsGuildBuguItem(item))
                items.Add(new HaveItem { ItemId = item, ItemIndex = item, Amount = count, Price = GetItemPrice(item), LevelMax = GetSoubiLvMax(app), Rarity = -1 });
            else if (items.Find(row => row.ItemId == item) is { } same)
                same.Amount += count;
            else
                items.Add(new HaveItem { ItemId = item, ItemIndex = item, Amount = count, ShopHensu = -1 });
        }
        return items;
    }

    /// <summary>Chips of a shop, by EItemType.</summary>
    public List<HaveItem> GetShopChipList(GameLib app, int type)
    {
        var group = (EItemType)type switch
        {
            EItemType.MenuShopEC => EItemGroup.ChipEC,
            EItemType.MenuShopSC => EItemGroup.ChipSC,
            EItemType.MenuShopParts => EItemGroup.ChipAC,
            _ => (EItemGroup)0,
        };
        var items = new List<HaveItem>();
        for (var i = 0; i < Wk.get_item_list_cnt; i++)
            if (GetItemChipGrp(Wk.get_item_list[i], 0) == (int)group)
                items.Add(ListedItem(app, ItemListMode.ShopBuy, i));
        return items;
    }
}
