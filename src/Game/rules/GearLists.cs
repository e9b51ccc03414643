using DollSystem;
using GDATA;
using static RoREZ.Info.Item;

/// <summary>Lists of gear that somebody can wear: what is worn now, then what the bag has.</summary>
public partial class gameSystem
{
    /// <summary>Weapons for a character, the strongest first.</summary>
    public List<HaveItem> GetEquipWeaList(GameLib app, int chr)
        => GearFor(app, chr, GetCharaWeaponID(app, chr), ItemNumbers.Weapons, ItemNumbers.Armour);

    /// <summary>Armour for a character, the strongest first.</summary>
    public List<HaveItem> GetEquipArmList(GameLib app, int chr)
        => GearFor(app, chr, GetCharaArmorID(app, chr), ItemNumbers.Armour, ItemNumbers.Accessories);

    List<HaveItem> GearFor(GameLib app, int chr, int worn, int first, int end)
    {
        var items = HeldItems(app, first, end);
        items.RemoveAll(row => row.ItemId == worn || !CanSoubiChara(chr, row.ItemId));
        items.Reverse(); // of two that are equally strong the later one comes first
        items = StrongestFirst(app, items);
        if (worn != -1)
            items.Insert(0, WornPiece(worn, WornRow));
        return items;
    }

    static HaveItem WornPiece(int item, int amount) => new() { ItemId = item, Amount = amount, ItemIndex = WornRow, Price = GDAT.item_price_tbl[item], ShopHensu = -1 };

    /// <summary>Accessories for a character.</summary>
    public List<HaveItem> GetEquipAceList(GameLib app, int chr, int slot)
    {
        var items = WornAndHeld(app, GetCharaAce(app, chr, GearSlot.Accessory, 0), ItemNumbers.Accessories, ItemNumbers.Materials);
        items.RemoveAll(row => row.ItemIndex != WornRow && !CanSoubiChara(chr, row.ItemId));
        return items;
    }

    List<HaveItem> WornAndHeld(GameLib app, int worn, int first, int end)
    {
        var items = HeldItems(app, first, end);
        items.RemoveAll(row => row.ItemId == worn);
        if (worn != -1)
            items.Insert(0, WornPiece(worn, 1));
        return items;
    }

    /// <summary>The weapon of a tab's character.</summary>
    public List<HaveItem> GetCustomWepList(GameLib app, int tab)
        => GetCharaWeaponID(app, CustomTabIdxToCharaID(tab)) is >= 0 and var weapon ? [PieceToStrengthen(app, weapon)] : [];

    /// <summary>Armour that the party wears.</summary>
    public List<HaveItem> GetCustomArmList(GameLib app, int itemListBridgeIdx)
    {
        var items = new List<HaveItem>();
        for (var place = 0; place < player_num_get(app, 0, -1); place++)
            if (GetCharaArmorID(app, GetCharaID(app, place)) is >= 0 and var armour)
                items.Add(PieceToStrengthen(app, armour));
        return items;
    }

    HaveItem PieceToStrengthen(GameLib app, int item)
        => new() { ItemId = item, Amount = item, ItemIndex = item, Price = GetItemPrice(item), LevelMax = GetSoubiLvMax(app), ShopHensu = -1 };

    /// <summary>Materials for gear: two of every three, with what is worn.</summary>
    public List<HaveItem> GetCustomAceList(GameLib app)
    {
        var items = new List<HaveItem>();
        for (var item = ItemNumbers.Materials; item < ItemNumbers.KeyItems; item++)
            if ((item - ItemNumbers.Materials) % 3 != 2 && GetItemHaveNum(app, item, true) is > 0 and var count)
            {
                var row = HeldItem(app, item);
                row.Amount = count;
                items.Add(row);
            }
        return items;
    }

    public List<HaveItem> GetKyoukaWepList(GameLib app, int chr) => [];
    public List<HaveItem> GetKyoukaArmList(GameLib app) => [];

    // Dolls

    /// <summary>Chips for one of a doll's three places for them.</summary>
    public List<HaveItem> GetEChipList(GameLib app, int chr, int slot)
    {
        var items = HeldItems(app, ItemNumbers.EquipmentChips, ItemNumbers.DollParts);
        items.RemoveAll(row => !CanSoubiChip(chr, slot, row.ItemId));
        if (ChipOfDoll(chr, slot) is not -1 and var worn)
            items.Insert(0, WornPiece(worn, 1));
        return items;
    }

    static int ChipOfDoll(int chr, int slot) => DollCtrl.GetEquip(chr, (int)DollCtrl.Equip.Parts00 + slot);

    /// <summary>Of some chips a doll carries only one, of others only one of their family.</summary>
    bool CanSoubiChip(int chr, int slot, int chip)
    {
        const int OnlyOne = 0, OneOfFamily = 2;
        if (!CanSoubiChara(chr, chip))
            return false;
        var rule = GDAT.item_dat_tbl[chip][2];
        for (var place = 0; place < DollCtrl.ECHIP_EQU_MAX; place++)
            if (ChipOfDoll(chr, place) is not -1 and var other)
            {
                var isSame = other == chip && (place == slot || rule == OnlyOne);
                var isFamily = place != slot && rule == OneOfFamily && GDAT.item_dat_tbl[other][2] == OneOfFamily && GDAT.item_dat_tbl[other][4] == GDAT.item_dat_tbl[chip][4];
                if (isSame || isFamily)
                    return false;
            }
        return true;
    }

    /// <summary>Chips with skills; their rows know the skill in place of the item.</summary>
    public List<HaveItem> GetSChipList(GameLib app, int chr)
    {
        var items = WornAndHeld(app, DollCtrl.GetEquip(chr, (int)DollCtrl.Equip.Skill), ItemNumbers.SkillChips, ItemNumbers.EquipmentChips);
        foreach (var row in items)
            if (row.ItemIndex != WornRow)
                row.ItemIndex = GDAT.item_dat_tbl[row.ItemId][3];
        return items;
    }

    public List<HaveItem> GetPartsList(GameLib app, int chr)
        => WornAndHeld(app, DollCtrl.GetEquip(chr, (int)DollCtrl.Equip.Skin), ItemNumbers.DollParts, ItemNumbers.KeyItems);

    // Order and places

    /// <summary>The first pieces of a list, the strongest first.</summary>
    public List<HaveItem> GetWepAtkNarabiList(GameLib app, List<HaveItem> items, int count) => StrongestFirst(app, items[..count]);
    public List<HaveItem> GetArmAtkNarabiList(GameLib app, List<HaveItem> items, int count) => StrongestFirst(app, items[..count]);
    List<HaveItem> StrongestFirst(GameLib app, List<HaveItem> items) => [.. items.OrderByDescending(row => get_soubi_dat(app, row.ItemId))];

    public bool CanSoubiChara(int chr, int itemID) => CanSoubiItem(chr, itemID);
    public int CustomTabIdxToCharaID(int tab) => tab;
    public int GetCharaMax(GameLib app, int mode) => player_num_get(app, mode, -1);
}
