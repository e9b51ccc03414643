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
    public List<HaveItem> GetHaveList(EItemType type, int callmode = 0, int itemListBridgeIdx = 0) => gs.GetHaveItemList(app, type, callmode, itemListBridgeIdx); // later: the counts of a shop

    public string GetName(int itemId) => ""; // later: the name, with those of the party put in
    public string GetName(HaveItem itemData) => GetName(itemData.ItemId);

    /// <summary>Three lines; five of flavour.</summary>
    public string[] GetItemDescription(int itemId) => ["", "", ""]; // later: from the texts
    public string[] GetItemFlavorText(int itemID) => ["", "", "", "", ""]; // later: from the texts
    public string GetItemPriceText(int itemID) => ""; // later: from the prices

    /// <summary>An empty place of the equipment.</summary>
    public string GetNotEquipName() => "未装備";

    public string GetDropNumLabel() => gs.GetDropNumLabel(app);

    public Sprite? GetIcon(int itemId) => null; // later: by the item's pattern

    /// <summary>How many are in the bag, and how many more it takes.</summary>
    public int GetHaveNum(int itemId) => 0; // later: asks the rules
    public int ItemGetEmpty(int itemId) => 0; // later: asks the rules

    public EItemCategory GetCategory(int itemId) => EItemCategory.TYPE_EVE; // later: by its number

    /// <summary>One item of each kind among those that were just received.</summary>
    public int[] GetItemCategoryTbl() => app.get_item_category_tbl;

    public bool IsUseItem(int itemId) => itemId < ItemNumbers.Weapons;
    public bool IsWeapon(int itemId) => false; // later: by its number
    public bool IsArmor(int itemId) => false; // later: by its number
    public bool IsGoldItem(int itemId) => itemId is 513 or 514 or 518;

    /// <summary>The general store is open; the curio shop is.</summary>
    public bool IsShopZakka => app.shopLV is >= 1 and not 99;
    public bool IsShopAyasiya() => app.shopLV == 99;

    /// <summary>The cursor returns to the last skill and item of a battle.</summary>
    public bool IsBtlCommandSave => app.sys_save[SysByte.RememberCommand] != 0;

    // The box that the party opens

    /// <summary>What equipment from a box can become: level and attack or defence.</summary>
    public (int Level, int LevelMax, int Add) GetTboxEquipAtkDef() => (0, 0, 0); // later: the highest level now

    /// <summary>The message of a box: with the names in it marked, without, and how far each line is written.</summary>
    public (string[] Marked, string[] Plain, int[] Written) GetTboxText() => ([], [], []); // later: from the message window
}
