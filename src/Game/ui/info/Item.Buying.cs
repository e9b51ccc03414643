using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What the player has chosen to buy, and what it costs over all tabs of the shop.</summary>
public partial class Item
{
    /// <summary>The tabs of a shop that add up to the total.</summary>
    public enum EItemTotalGold
    {
        GoldTotalItem, GoldTotalWep, GoldTotalArm, GoldTotalAce, GoldTotalEve, GoldTotalChip, GoldTotalMaterial, GoldTotalEChip, GoldTotalSChip,
        GoldTotalAChip, GoldTotalMax,
    }

    /// <summary>Begins to count, for as many rows. What was chosen in this shop before is still there.</summary>
    public void SetShopBuyCountList(int max) => Begin(ref app.setShopBuyCountList, ref app.saveShopBuyCountList, max);

    /// <summary>How many of a row are to be bought.</summary>
    public void SetShopBuyNum(int index, int num) => app.saveShopBuyCountList![index] = num;
    public int GetShopBuyNum(int index) => Count(app.setShopBuyCountList, app.saveShopBuyCountList, index);
    public bool IsShopBuyNumCheck() => HasChosen(app.setShopBuyCountList, app.saveShopBuyCountList);

    /// <summary>The party can pay a price, in premium stones, guild coins or gold.</summary>
    public bool IsItemBuy(int price, bool isKakin, bool isGuild) => price <= (isKakin ? Bridge.Menu.KakinPoint : isGuild ? Bridge.Menu.GuildPoint : gs.GetHaveGold(app));

    /// <summary>Buys it all and answers what it costs; the caller takes the money. Nothing is bought when the party cannot pay it all.</summary>
    public void ShopBuyProc(out int all_price, bool isGuild)
    {
        all_price = 0;
        var wanted = 0;
        for (var i = 0; i < Glb.Wk.get_item_list_cnt; i++)
            wanted += GetShopBuyNum(i) * Glb.Wk.get_item_list_price[i];
        if (IsItemBuy(wanted, gameSystem.ShopMenuData.KakinMode(app) != 0, isGuild))
            for (var i = 0; i < Glb.Wk.get_item_list_cnt; i++)
                if (GetShopBuyNum(i) is > 0 and var count
                    && gs.ShopBuyProc(app, Glb.Wk.get_item_list[i], Glb.Wk.get_item_list_add[i], count, Glb.Wk.get_item_list_shop_hensu_idx[i], isGuild) != 0)
                    all_price += count * Glb.Wk.get_item_list_price[i];
        ShopBuyTotalReset();
    }

    /// <summary>Nothing is chosen any more.</summary>
    public void ShopBuyTotalReset()
    {
        app.setShopBuyCountList = false;
        gs.ShopTotalGoldInit(app);
    }

    /// <summary>Saves what was bought with premium stones.</summary>
    public void KakinSave()
    {
        if (app.kakin_shop_flg != 0)
            gs.requestSaveKakinShop(app, false);
    }

    public void SetTotalGold(int type, int value) => app.ShopTotalGold[type] = value;

    /// <summary>The price of everything; the price of all other tabs.</summary>
    public int GetTotalGold()
    {
        var total = 0;
        foreach (var tab in app.ShopTotalGold)
            total += tab;
        return total;
    }

    public int GetTotalGold(int type) => Math.Max(0, GetTotalGold() - app.ShopTotalGold[type]);

    /// <summary>The tab that a list belongs to.</summary>
    public int GetTotalGoldType(EItemType type) => (int)(type switch
    {
        EItemType.MenuWeapon => EItemTotalGold.GoldTotalWep,
        EItemType.MenuArmor => EItemTotalGold.GoldTotalArm,
        EItemType.MenuOrnament => EItemTotalGold.GoldTotalAce,
        EItemType.MenuValuables => EItemTotalGold.GoldTotalEve,
        EItemType.MenuChip => EItemTotalGold.GoldTotalChip,
        EItemType.MenuMaterial => EItemTotalGold.GoldTotalMaterial,
        EItemType.MenuShopEC => EItemTotalGold.GoldTotalEChip,
        EItemType.MenuShopSC => EItemTotalGold.GoldTotalSChip,
        EItemType.MenuShopParts => EItemTotalGold.GoldTotalAChip,
        _ => EItemTotalGold.GoldTotalItem,
    });

    // How much a shop has
    public int GetZakkaBuyMax(int itemID, int shop_hensu) => gs.GetZakkaBuyMax(app, itemID, shop_hensu);
    public bool IsSoldOutItem(int shopHensu) => gs.IsSoldOutItem(shopHensu);
    public bool IsReplenishItem(int shopHensu) => gs.IsReplenishItem(shopHensu);
    public bool IsNewArrivalItem(int shopHensu) => false;

    // The box of the lottery
    public float GetGatyaPercent(int mode, int idx) => gs.GetGatyaPercent(app, mode, idx);
    public int GetGatyaBoxAllNum(int mode) => gs.GetGatyaBoxAllNum(app, mode);
    public void GatyaBoxReset(int mode) => gs.GatyaBoxReset(app, mode);
}
