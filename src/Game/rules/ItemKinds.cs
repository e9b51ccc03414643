using GDATA;
using RoREZ;
using static RoREZ.Info.Item;

/// <summary>Groups of items as lists sort them, their prices, and how much room there is.</summary>
public partial class gameSystem
{
    static bool HasKind(int itemID, int flags) => (uint)itemID < (uint)GDAT.item_dat_tbl.Length && (GDAT.item_dat_tbl[itemID][0] & flags) != 0;

    /// <summary>Its group (EItemGroup) by its flags. Chips are one group.</summary>
    public int GetItemGrp(GameLib app, int itemID)
        => (int)(HasKind(itemID, ItemFlag.Weapon) ? EItemGroup.Weapon
            : HasKind(itemID, ItemFlag.Armour) ? EItemGroup.Armor
            : HasKind(itemID, ItemFlag.Accessory) ? EItemGroup.Accessory
            : HasKind(itemID, ItemFlag.Doll) ? EItemGroup.Chip
            : HasKind(itemID, ItemFlag.Special) ? IsMaterial(itemID) ? EItemGroup.Material : itemID is >= 51 and <= 55 ? EItemGroup.Use : EItemGroup.Event
            : HasKind(itemID, ItemFlag.InMenu | ItemFlag.InBattle) ? EItemGroup.Use : EItemGroup.Other);

    /// <summary>Its EItemCategory by its number.</summary>
    public int GetItemCategory(int itemID)
        => (int)(IsGuildUseItem(itemID) ? EItemCategory.TYPE_USE
            : IsWeapon(itemID) ? EItemCategory.TYPE_WEP
            : IsArmor(itemID) ? EItemCategory.TYPE_AMR
            : IsAce(itemID) ? EItemCategory.TYPE_ACE
            : IsMaterial(itemID) ? EItemCategory.TYPE_MATERIAL
            : IsChip(itemID) ? EItemCategory.TYPE_HOUJYU : EItemCategory.TYPE_EVE);

    /// <summary>The group of a chip by its kind; grp for everything else.</summary>
    public int GetItemChipGrp(int itemID, int grp) => !HasKind(itemID, ItemFlag.Doll) ? grp : itemID switch
    {
        >= ItemNumbers.SkillChips and < ItemNumbers.EquipmentChips => (int)EItemGroup.ChipSC,
        >= ItemNumbers.EquipmentChips and < ItemNumbers.DollParts => (int)EItemGroup.ChipEC,
        >= ItemNumbers.DollParts and < ItemNumbers.KeyItems => (int)EItemGroup.ChipAC,
        _ => grp,
    };

    /// <summary>The menu can use it.</summary>
    public bool IsUseItem(GameLib app, int itemID) => itemID is not (>= 51 and <= 54) && HasKind(itemID, ItemFlag.InMenu);

    public bool IsKyoukaItem(int itemID) => itemID is >= 33 and < ItemNumbers.Weapons;
    public bool IsGuildUseItem(int itemID) => itemID is >= 0 and < ItemNumbers.Weapons;
    public bool IsGuildHoujyuItem(int itemID) => itemID is >= ItemNumbers.Accessories and < ItemNumbers.KeyItems;
    public bool IsGuildEveItem(int itemID) => itemID is >= ItemNumbers.KeyItems and < 523;
    public bool IsAntique(int itemID) => false;

    /// <summary>How many there are; with all also what the party wears.</summary>
    public int GetItemHaveNum(GameLib app, int itemID, bool all) => get_have_item_num(app, itemID, all ? 0 : 1);

    // Prices

    /// <summary>In gold; -1 for what is not for sale.</summary>
    public int GetItemPrice(int itemID) => (uint)itemID < (uint)GDAT.item_price_tbl.Length ? GDAT.item_price_tbl[itemID] : -1;
    public int GetWeaponPrice(int itemID, int level = 0) => GetItemPrice(itemID);
    public int GetArmorPrice(int itemID, int level = 0) => GetItemPrice(itemID);

    // Room

    /// <summary>How many more the party can take, with what it wears counted.</summary>
    public int GetItemEmpty(GameLib app, int itemID)
        => PrismKind(itemID) is >= 0 and var stone ? Math.Min(MostPieces, HaveStoneMax() - GetStone(app, stone))
            : Math.Max(0, MostToHold(itemID) - get_have_item_num(app, itemID, 0));

    public int ItemGetEmpty(GameLib app, int itemID) => GetItemEmpty(app, itemID);

    int MostToHold(int itemID)
    {
        for (var row = 0; row < GDAT.kakin_item_para.GetLength(0); row++)
            if (GDAT.kakin_item_para[row, 2] == itemID)
                return GDAT.kakin_item_para[row, 4];
        return get_item_max(itemID);
    }

    /// <summary>How many a shop sells: what it has and what there is room for.</summary>
    public int ShopItemGetMax(GameLib app, int itemID, int shopHensu)
    {
        var isKnown = shopHensu == -1 || IsOneTimeOffer(shopHensu) || app.shopLV > 0 || IsReplenishItem(shopHensu);
        var left = !isKnown ? 0 : shopHensu == -1 ? MostPieces : GetZakkaBuyMax(app, itemID, shopHensu);
        return Math.Min(left, GetItemEmpty(app, itemID));
    }

    /// <summary>A weapon or an armour that a shop had only once is gone. index: the place of the offer, from 150 on.</summary>
    public bool IsShopSoldOut(GameLib app, int index, int itemID)
    {
        const int First = 150, InVariable = 3;
        var (bits, variables) = IsWeapon(itemID) ? (Hensu.WeaponsSoldOut, 19) : IsArmor(itemID) ? (Hensu.ArmourSoldOut, 22) : (0, 0);
        var (variable, bit) = Math.DivRem(index - First, InVariable);
        return index >= First && variable < variables && (app.scr_hensu[bits + variable] >> bit & 1) != 0;
    }

    /// <summary>How many more of a stone's item there is room for.</summary>
    public int StoneGetEmpty(GameLib app, int itemID) => itemID < 444 ? HaveStoneMax() : (HaveStoneMax() - get_hen_stone_num(app, itemID)) / 5;

    /// <summary>How many of an item there can be, whatever stones come out of it.</summary>
    public int IsHaveFragmentMax(GameLib app, int itemID) => MostPieces;

    /// <summary>The highest level of gear, by the story.</summary>
    public int GetSoubiLvMax(GameLib app) => GetMagyokuWakuMax(app) switch { > 1 => 99, 1 => 60, _ => 30 };

    // Gear has no levels and takes no room of its own
    public int GetWeaponLv(GameLib app, int number) => 0;
    public int GetArmorLv(GameLib app, int number) => 0;
    public int GetWepAddExp(GameLib app, int number) => 0;
    public int GetArmAddExp(GameLib app, int number) => 0;
    public int GetHaveWeaponNum(GameLib app) => 0;
    public int GetHaveArmorNum(GameLib app) => 0;
    public int GetWeaponEmpty(GameLib app) => 0;
    public int GetArmorEmpty(GameLib app) => 0;
    public int get_now_wep_have_max(GameLib app) => 0;
    public int get_now_amr_have_max(GameLib app) => 0;
}
