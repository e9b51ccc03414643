using static RoREZ.Info.Item;

namespace RoREZ.Utility;

/// <summary>The rows of an item screen, and what using one of them leads to.</summary>
public static partial class Item
{
    /// <summary>The rows of a list. Lists of gear are made for the character on the screen.</summary>
    public static List<HaveItem> GetItemList(Info.Item itemInfo, EItemType itemType, ECall listMode, int callmode, int itemListBridgeIdx)
    {
        var isForCharacter = itemType is EItemType.MenuDollEquipEC or EItemType.MenuDollEquipSC or EItemType.MenuDollEquipParts
            or EItemType.MenuEquipWeapon or EItemType.MenuEquipArmor or EItemType.MenuEquipOrnament;
        return itemInfo.GetHaveList(itemType, isForCharacter ? Bridge.Menu.ShowChr : listMode switch
        {
            ECall.ShopBuyItem or ECall.ShopZakkaya => ItemListMode.ShopBuy,
            ECall.ShopSellItem => ItemListMode.ShopSell,
            ECall.ShopBuyKakin => ItemListMode.ShopKakin,
            ECall.ShopGuild => ItemListMode.ShopGuild,
            _ => callmode,
        }, itemListBridgeIdx);
    }

    /// <summary>Uses an item on a member of the party and answers what to show; UseAll: it was the last one.</summary>
    /// <param name="tabSelectedIdx">0 one piece, 1 as many as are of use.</param>
    public static (EItemUseCommand Result, string Message, bool UseAll) ItemUseAndGetMessage(Info.Item InfoItem, int no, int selectItemID, int tabSelectedIdx)
    {
        var result = InfoItem.ItemUse(no, selectItemID, true, tabSelectedIdx, 0, out var message, out var second, out var third, out var isAll);
        if (second.Length > 0)
            message += "\n" + second + (third.Length > 0 ? "\n" + third : "");
        return (result, message, isAll);
    }

    /// <summary>Opens the bag's lists with things that the party has just got, one tab for each kind, on two layers.</summary>
    /// <param name="things">One of each category.</param>
    public static void OpenDetails(int[] things, int categories, int layer, ECall call, EItemView view)
    {
        var tab = Setting.GeneratePrefabTabFromItem(things, categories, -1, -1);
        ScreenSession.Current.MadeTabsAreOfShop = false;
        Bridge.Instance.RoREZStack(Config.EPrefab.Menu_ComTab, layer + 1, (int)call);
        Bridge.Instance.RoREZChange(GetTabPrefab(tab), layer, ComposePhase(0, view), [(int)tab]);
    }
}
