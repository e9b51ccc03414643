/// <summary>Groups of items as lists sort them, and how much room there is.</summary>
public partial class gameSystem
{
    public int GetItemGrp(GameLib app, int itemID) => 0; // later: its group by its flags
    public int GetItemCategory(int itemID) => 0; // later: an EItemCategory
    public int GetItemChipGrp(int itemID, int grp) => grp; // later: a chip's group
    public bool IsUseItem(GameLib app, int itemID) => false; // later: whether the menu can use it
    public bool IsKyoukaItem(int itemID) => itemID is >= 33 and < ItemNumbers.Weapons;
    public bool IsGuildUseItem(int itemID) => itemID is >= 0 and < ItemNumbers.Weapons;
    public bool IsGuildHoujyuItem(int itemID) => itemID is >= ItemNumbers.Accessories and < ItemNumbers.KeyItems;
    public bool IsGuildEveItem(int itemID) => itemID is >= ItemNumbers.KeyItems and < 523;
    public bool IsAntique(int itemID) => false;

    /// <summary>How many there are; with all also what the party wears.</summary>
    public int GetItemHaveNum(GameLib app, int itemID, bool all) => get_have_item_num(app, itemID, all ? 0 : 1);

    // Prices and room
    public int GetItemPrice(int itemID) => 0; // later: the table's price
    public int GetWeaponPrice(int itemID, int level = 0) => GetItemPrice(itemID);
    public int GetArmorPrice(int itemID, int level = 0) => GetItemPrice(itemID);
    public int GetItemEmpty(GameLib app, int itemID) => 0; // later: how many more can be held
    public int ItemGetEmpty(GameLib app, int itemID) => GetItemEmpty(app, itemID);
    public int ShopItemGetMax(GameLib app, int itemID, int shopHensu) => 0; // later: how many a shop sells
    public bool IsShopSoldOut(GameLib app, int index, int itemID) => false; // later: whether an offer is sold out
    public int StoneGetEmpty(GameLib app, int itemID) => 0; // later: room for stones
    public int IsHaveFragmentMax(GameLib app, int itemID) => 0; // later: how many more the stones have room for
    public int GetSoubiLvMax(GameLib app) => 30; // later: the highest level of gear, by the story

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
