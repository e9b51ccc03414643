using GDATA;
using ITEMSTR;
using RoREZ.Parts;
using Valtena.Engine;

/// <summary>Numbers of worn gear: from these on, a character's of each style.</summary>
file static class WornNumber
{
    public const int Style0 = 180, WeaponStyle1 = 188, ArmourStyle1 = 198, ArmourStyle2 = 204, WeaponStyle2 = 2560;

    /// <summary>Variables of what belongs to weapons and armour that nobody wears.</summary>
    public const int WeaponParams = 1865, ArmourParams = 6024;

    public static (int Character, int Style) OfWeapon(int number) => Find(number, WeaponStyle1, WeaponStyle2);

    public static (int Character, int Style) OfArmour(int number) => Find(number, ArmourStyle1, ArmourStyle2);

    static (int, int) Find(int number, int style1, int style2)
        => number < Style0 ? (-1, -1) : number < style1 ? (number - Style0, 0) : number < style2 ? (number - style1, 1) : (number - style2, 2);
}

/// <summary>What items are: kinds, strength, icons, texts.</summary>
public partial class gameSystem
{
    // Kinds

    public bool IsWeapon(int itemID) => itemID is >= ItemNumbers.Weapons and < ItemNumbers.Armour;
    public bool IsArmor(int itemID) => itemID is >= ItemNumbers.Armour and < ItemNumbers.Accessories;
    public bool IsGuildBuguItem(int itemID) => IsWeapon(itemID) || IsArmor(itemID);
    public bool IsAce(int itemID) => itemID is >= ItemNumbers.Accessories and < ItemNumbers.Materials;
    public bool IsAce2(int itemID) => itemID is >= ItemNumbers.Materials and < ItemNumbers.KeyItems;
    public bool IsMagyoku(int itemID) => IsAce2(itemID);
    public bool IsMaterial(int itemID) => itemID is >= ItemNumbers.Materials and < ItemNumbers.SkillChips;
    public bool IsChip(int itemID) => itemID is >= ItemNumbers.SkillChips and < ItemNumbers.KeyItems;
    public bool IsHelm(int itemID) => false;
    public bool IsRunic(int itemID) => false;

    // Strength. Gear has no levels of its own.
    public int GetItemATK(GameLib app, int itemID) => get_wep_atk(app, itemID, 0, GearValue.Piece, 0);
    public int GetItemDEF(GameLib app, int itemID) => get_amr_def(app, itemID, 0, GearValue.Piece, 0);
    public int GetWeaponBaseATK(GameLib app, int itemID, int style) => GetItemATK(app, itemID);
    public int GetArmorBaseDEF(GameLib app, int itemID, int style) => GetItemDEF(app, itemID);
    public int GetItemMATK(GameLib app, int itemID) => 0;
    public int GetItemMDEF(GameLib app, int itemID) => 0;
    public int GetWeaponBaseMATK(GameLib app, int itemID, int style) => 0;
    public int GetArmorBaseMDEF(GameLib app, int itemID, int style) => 0;
    public int GetWeaponATKAdd(GameLib app, int itemID, int level) => 0;
    public int GetArmorDEFAdd(GameLib app, int itemID, int level) => 0;
    public int GetWeaponATKAddExp(GameLib app, int itemID, int exp) => 0;
    public int GetArmorDEFAddExp(GameLib app, int itemID, int exp) => 0;
    public int GetWeaponNext(GameLib app, int itemID) => 0;
    public int GetArmorNext(GameLib app, int itemID) => 0;
    public int GetWeaponID(GameLib app, int itemID) => -1;
    public int GetArmorID(GameLib app, int itemID) => -1;
    public void DeleteWeapon(GameLib app, int number) { }
    public void DeleteArmor(GameLib app, int number) { }

    // Numbers of worn gear: who wears it and in which style
    public int GetWeaponItemCharaID(int number) => WornNumber.OfWeapon(number).Character;
    public int GetArmorItemCharaID(int number) => WornNumber.OfArmour(number).Character;
    public int GetWeaponStyleID(int number) => WornNumber.OfWeapon(number).Style;
    public int GetArmorStyleID(int number) => WornNumber.OfArmour(number).Style;
    public int GetWeaponParamIdx(GameLib app, int number)
        => ParamOfNumber(app, number, WornNumber.OfWeapon(number), GearSlot.Weapon, WornNumber.WeaponParams);
    public int GetArmorParamIdx(GameLib app, int number)
        => ParamOfNumber(app, number, WornNumber.OfArmour(number), GearSlot.Armour, WornNumber.ArmourParams);

    int ParamOfNumber(GameLib app, int number, (int Character, int Style) wearer, int slot, int unworn)
        => wearer.Character >= 0 ? ParamOfPiece(app, wearer.Character, slot, wearer.Style) : number < 0 ? 0 : app.scr_hensu[unworn + number] >> 8 & 0xFF;

    public int GetWeaponItemID(int number) => number;
    public int GetArmorItemID(int number) => number;

    /// <summary>Points of the story from which gear has places for orbs.</summary>
    const int FirstPlace = 11, SecondPlace = 12;

    /// <summary>Places for orbs that gear has by the story, and at a level.</summary>
    public int GetMagyokuWakuMax(GameLib app) => StoryHensuChk(app, SecondPlace) ? 2 : StoryHensuChk(app, FirstPlace) ? 1 : 0;

    public int GetMagyokuWakuValue(GameLib app, int level)
    {
        const int LevelsForPlace = 30;
        var most = GetMagyokuWakuMax(app);
        return most > 1 ? level / LevelsForPlace : Math.Min(level / LevelsForPlace, most);
    }

    // Icons

    /// <summary>An item's pattern: that of its kind, or one of its own.</summary>
    public int get_item_icon(GameLib app, int item_no)
    {
        if (GetTexChgSoubiIcon(app, item_no) is not 0 and var changed)
            return changed;
        foreach (var own in GDAT.item_tokubetu_icon_tbl)
            if (own[0] == item_no)
                return own[1];
        for (var kind = 0; kind < GDAT.item_icon_idx_tbl.GetLength(0); kind++)
            if (item_no >= GDAT.item_icon_idx_tbl[kind, 1] && item_no < GDAT.item_icon_idx_tbl[kind, 2])
                return GDAT.item_icon_idx_tbl[kind, 0];
        return 0;
    }

    /// <summary>Patterns that are icons.</summary>
    public int[] item_icon => _item_icon;
    public int GetItemIconIndex(GameLib app, int ptn) => Array.IndexOf(item_icon, ptn);
    public int GetItemIconDefIdx(GameLib app) => GetItemIconIndex(app, 0);

    /// <summary>The picture at a place of <see cref="item_icon"/>.</summary>
    public Sprite? CreateItemIconSprite(GameLib app, int ptn)
        => (uint)ptn < (uint)item_icon.Length ? UiPattern.GetSprite(UiPattern.Icons, item_icon[ptn]) : null;

    /// <summary>An item's picture.</summary>
    public Sprite? GetIcon(GameLib app, int itemID)
        => CreateItemIconSprite(app, GetItemIconIndex(app, get_item_icon(app, itemID)) is >= 0 and var place ? place : GetItemIconDefIdx(app));

    // Texts. Lines are those of retDescriptStr and retFlaverStr: the next call overwrites them.
    public string GetWeaponName(GameLib app, int itemID, int isEquipped = 0, int level = 0) => GetItemName(app, itemID);
    public string GetArmorName(GameLib app, int itemID, int isEquipped = 0, int level = 0) => GetItemName(app, itemID);
    public void ItemDescriptionStrClear(GameLib app) => Array.Fill(retDescriptStr, "");
    public void ItemFlaverStrClear(GameLib app) => Array.Fill(retFlaverStr, "");

    /// <summary>The lines that say what it does.</summary>
    public string?[] GetItemDescription(GameLib app, int itemID)
    {
        ItemDescriptionStrClear(app);
        if ((uint)itemID < (uint)ISTR.item_setumei_tbl.Length)
            FillLines(app, ISTR.item_setumei_tbl[itemID], retDescriptStr);
        return retDescriptStr;
    }

    /// <summary>The lines that tell of it.</summary>
    public string?[] GetItemFlavorText(GameLib app, int itemID, int drawPrice = 0)
    {
        ItemFlaverStrClear(app);
        if ((uint)itemID < (uint)ISTR.item_flavor_tbl.Length)
            FillLines(app, ISTR.item_flavor_tbl[itemID], retFlaverStr);
        return retFlaverStr;
    }

    void FillLines(GameLib app, string[] texts, string?[] lines)
    {
        for (var i = 0; i < Math.Min(texts.Length, lines.Length); i++)
            lines[i] = get_pname_chg(app, texts[i]);
    }

    /// <summary>Made once for each price: lists ask while the player scrolls.</summary>
    readonly Dictionary<int, string> priceTexts = [];

    /// <summary>The price, or that it is not for sale.</summary>
    public string GetItemPriceText(GameLib app, int itemID)
    {
        const int NotForSale = -1;
        var price = itemID is >= 0 and < ItemNumbers.KeyItems ? GDAT.item_price_tbl[itemID] : NotForSale;
        if (price == NotForSale)
            return "価格：非売品";
        return priceTexts.TryGetValue(price, out var text) ? text : priceTexts[price] = $"価格：{GetNumText(app, price)}ＧＯＬＤ";
    }

    public string GetNumText(GameLib app, int num) => get_str_large_num(app, num, 1);
}
