using GDATA;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Using items, in the menu and in battle.</summary>
public partial class Item
{
    /// <summary>The chosen item works on the whole party; as many can be used as are needed.</summary>
    public bool IsUseAll { get; private set; }
    public bool IsUseMax { get; private set; }

    static int EffectOf(int item) => GDAT.item_dat_tbl[item][2];

    static bool IsForAll(int item) => GDAT.item_dat_tbl[item][1] != 0;

    /// <summary>Chooses an item for the menu.</summary>
    public void UseInMenu(int itemId)
    {
        app.use_item_num = (short)itemId;
        if (gs.item_get(app, itemId) < 1 || !IsMenuUseItem())
            return;
        var effect = EffectOf(itemId);
        var isForAll = GDAT.item_dat_tbl[itemId][1] == 1;
        IsUseAll = isForAll && effect != ItemEffect.FullMp;
        IsUseMax = ItemEffect.IsUsedInNumbers(effect, isForAll);
    }

    public bool UseInMenuUpdate() => true;
    public int GetSelectItemID() => app.use_item_num;

    /// <summary>The chosen item is for the menu.</summary>
    public bool IsMenuUseItem() => (GDAT.item_dat_tbl[app.use_item_num][0] & ItemFlag.InMenu) != 0;

    /// <summary>The menu can use an item now.</summary>
    public bool IsMenuUseItem(int itemID) => itemID is not (51 or 54) && EffectOf(itemID) switch
    {
        var effect when ItemEffect.IsForField(effect) => CanUseOnField(itemID),
        _ => (GDAT.item_dat_tbl[itemID][0] & ItemFlag.InMenu) != 0,
    };

    bool CanUseOnField(int item) => EffectOf(item) switch
    {
        ItemEffect.FindsBoxes => true,
        ItemEffect.MoreDrops => !gs.drop_item_use_time_chk(app),
        ItemEffect.ShowsPassages => app.scr_hensu[Hensu.FieldEffectTime] == 0,
        _ => false,
    };

    /// <summary>The chosen item needs no character; and it can be used now.</summary>
    public bool IsUseAllItem() => ItemEffect.IsForField(EffectOf(app.use_item_num));
    public bool IsUseAllItemUseOK() => CanUseOnField(app.use_item_num);

    /// <summary>It raises parameters for good; or the maximum of hit or magic points.</summary>
    public bool IsStatUpItem(int itemID) => ItemEffect.Raises(EffectOf(itemID)).Length > 0 && !IsStatHpMpUpItem(itemID);
    public bool IsStatHpMpUpItem(int itemID) => ItemEffect.RaisesMaximum(EffectOf(itemID));

    /// <summary>It restores hit points and nothing else.</summary>
    public bool IsHpItem(int itemID) => EffectOf(itemID) is > 0 and <= ItemEffect.LastHp;

    /// <summary>It restores all of the party at once.</summary>
    public bool IsHealItemAllRange(int itemID) => EffectOf(itemID) switch
    {
        >= 7 and <= ItemEffect.LastHp => true,
        <= 18 or ItemEffect.FullMp => IsForAll(itemID),
        _ => false,
    };

    /// <summary>Pages of the screen that uses it.</summary>
    public int ItemUseTabMax(int itemID) => EffectOf(itemID) is ItemEffect.FullMp or ItemEffect.Charge or ItemEffect.Battery ? 1 : 2;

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
