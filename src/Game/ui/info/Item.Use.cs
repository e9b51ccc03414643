using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Using items, in the menu and in battle.</summary>
public partial class Item
{
    /// <summary>The chosen item works on the whole party; as many can be used as are needed.</summary>
    public bool IsUseAll { get; private set; }
    public bool IsUseMax { get; private set; }

    /// <summary>Chooses an item for the menu.</summary>
    public void UseInMenu(int itemId) { } // later: chooses it
    public bool UseInMenuUpdate() => true;
    public int GetSelectItemID() => app.use_item_num;

    public bool IsMenuUseItem() => false; // later: the chosen item
    public bool IsMenuUseItem(int itemID) => false; // later: by kind and need

    /// <summary>The chosen item needs no character; and it can be used now.</summary>
    public bool IsUseAllItem() => false; // later: by its effect
    public bool IsUseAllItemUseOK() => false; // later: by its effect

    public bool IsStatUpItem(int itemID) => false; // later: by its effect
    public bool IsStatHpMpUpItem(int itemID) => false; // later: by its effect
    public bool IsHealItemAllRange(int itemID) => false; // later: by its effect
    public int ItemUseTabMax(int itemID) => 2; // later: by its effect

    /// <summary>A member of the party can still gain from an item.</summary>
    public bool IsAllowedToStatusUp(int charaIDX, int itemID) => gs.IsAllowedToStatusUp(app, charaIDX, itemID);

    /// <summary>Uses an item on a member of the party. UseAllFlg: it was the last one.</summary>
    public EItemUseCommand ItemUse(
        int charaIDX, int itemID, bool useMax, int useMode, int mode, out string mes, out string mes_sub, out string mes_sub2, out bool UseAllFlg)
        => (EItemUseCommand)gs.itemUse(app, charaIDX, itemID, useMax ? 1 : 0, useMode, mode, out mes, out mes_sub, out mes_sub2, out UseAllFlg);

    /// <summary>Hands an item to the battle.</summary>
    public void UseInBattle(int itemId) => gs.SetSkillItemNum(app, itemId);

    /// <summary>An item can be used in the battle now. The second one keeps the reason why not.</summary>
    public bool IsBtlUseItem(int itemID) => gs.IsBtlItemUseOK(app, itemID);
    public bool IsBtlItemUse(int itemId) => gs.IsBtlItemUse(app, itemId);
    public string GetItemUseErrorMessage() => gs.GetLastUseErrorMessage(app);
}
