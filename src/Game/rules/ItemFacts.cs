using Valtena.Engine;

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
    public int GetItemATK(GameLib app, int itemID) => 0; // later: a weapon's attack
    public int GetItemDEF(GameLib app, int itemID) => 0; // later: an armour's defence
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
    public int GetWeaponItemCharaID(int number) => -1; // later: the character
    public int GetArmorItemCharaID(int number) => -1; // later: the character
    public int GetWeaponStyleID(int number) => -1; // later: the style
    public int GetArmorStyleID(int number) => -1; // later: the style
    public int GetWeaponParamIdx(GameLib app, int number) => 0; // later: what belongs to the piece
    public int GetArmorParamIdx(GameLib app, int number) => 0; // later: what belongs to the piece
    public int GetWeaponItemID(int number) => number;
    public int GetArmorItemID(int number) => number;

    /// <summary>Places for orbs that gear has by the story, and at a level.</summary>
    public int GetMagyokuWakuMax(GameLib app) => 0; // later: by story checks
    public int GetMagyokuWakuValue(GameLib app, int level) => 0; // later: by story checks

    // Icons

    /// <summary>Patterns that are icons.</summary>
    public int[] item_icon => _item_icon;
    public int GetItemIconIndex(GameLib app, int ptn) => Array.IndexOf(item_icon, ptn);
    public int GetItemIconDefIdx(GameLib app) => GetItemIconIndex(app, 0);
    public Sprite? CreateItemIconSprite(GameLib app, int ptn) => null; // later: the picture at a place of item_icon
    public Sprite? GetIcon(GameLib app, int itemID) => null; // later: an item's picture

    // Texts. Lines are those of retDescriptStr and retFlaverStr: the next call overwrites them.
    public string GetWeaponName(GameLib app, int itemID, int isEquipped = 0, int level = 0) => GetItemName(app, itemID);
    public string GetArmorName(GameLib app, int itemID, int isEquipped = 0, int level = 0) => GetItemName(app, itemID);
    public void ItemDescriptionStrClear(GameLib app) => Array.Fill(retDescriptStr, "");
    public void ItemFlaverStrClear(GameLib app) => Array.Fill(retFlaverStr, "");
    public string?[] GetItemDescription(GameLib app, int itemID) => retDescriptStr; // later: the lines that say what it does
    public string?[] GetItemFlavorText(GameLib app, int itemID, int drawPrice = 0) => retFlaverStr; // later: the lines that tell of it
    public string GetItemPriceText(GameLib app, int itemID) => ""; // later: the price, or that it is not for sale
    public string GetNumText(GameLib app, int num) => get_str_large_num(app, num, 1);
}
