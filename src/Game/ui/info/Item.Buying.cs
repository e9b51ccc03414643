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

    public void SetShopBuyCountList(int max) { } // later: for as many rows

    /// <summary>How many of a row are to be bought.</summary>
    public void SetShopBuyNum(int index, int num) { } // later: keeps it
    public int GetShopBuyNum(int index) => 0; // later: reads it
    public bool IsShopBuyNumCheck() => false; // later: something is chosen

    /// <summary>The party can pay a price, in premium stones, guild coins or gold.</summary>
    public bool IsItemBuy(int price, bool isKakin, bool isGuild) => false; // later: asks the purse

    /// <summary>Buys it all. The price is not paid yet.</summary>
    public void ShopBuyProc(out int all_price, bool isGuild) => all_price = 0; // later: the rules hand the goods over

    /// <summary>Nothing is chosen any more.</summary>
    public void ShopBuyTotalReset() { } // later: forgets it

    /// <summary>Saves what was bought with premium stones.</summary>
    public void KakinSave()
    {
        if (app.kakin_shop_flg != 0)
            gs.requestSaveKakinShop(app, false);
    }

    public void SetTotalGold(int type, int value) => app.ShopTotalGold[type] = value;

    /// <summary>The price of everything; the price of all other tabs.</summary>
    public int GetTotalGold() => 0; // later: adds them up
    public int GetTotalGold(int type) => 0; // later: adds them up
    public int GetTotalGoldType(EItemType type) => 0; // later: by the list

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
