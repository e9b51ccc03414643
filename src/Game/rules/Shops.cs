/// <summary>Shops: what they offer, at which price, and what a purchase does.</summary>
public partial class gameSystem
{
    /// <summary>Which shop is open (ShopMenuData). With any mode but 0 its pictures are loaded.</summary>
    public void set_shop_mode(GameLib app, int mode, int shopID, int shopLV) { } // later: sets the mode
    public int GetShopMode(GameLib app) => ShopMenuData.SellMode(app) != 0 ? 1 : ShopMenuData.GuildMode(app) != 0 ? 2 : 0;
    public void ShopTotalGoldInit(GameLib app) => Array.Clear(app.ShopTotalGold);

    // Offers

    /// <summary>The offers of a shop, or what the party can sell. Also hands them to the screens (Glb.Wk).</summary>
    public List<ShopItemData> GetShopItem(GameLib app, int shopID, int shopLV, int sell, int sell_mode) => []; // later: by the shop
    public List<ShopItemData> GetShopItemList(GameLib app, int shopID, int shopLV) => []; // later: the offers of a shop
    public List<ShopItemData> GetShopItemListAdd(GameLib app, int kinds, int shopID, int shopLV) => []; // later: those of some kinds
    public List<ShopItemData> GetMyItemList(GameLib app) => []; // later: what the party can sell
    public int GetShopPrice(GameLib app, int itemID, int shopID, int shopLV, int addPrice, int sell) => 0; // later: the price of one
    public int GetShopBuyMax(GameLib app, int itemID, int price) => 0; // later: how many can be bought, or sold
    public int GetShopGold(GameLib app) => 0; // later: what the party has of the shop's currency
    public int GetZakkaBuyMax(GameLib app, int itemID, int shopHensu) => 0; // later: how many are left
    public bool IsSoldOutItem(int shopHensu) => shopHensu is >= 4994 and <= 5004;
    public bool IsReplenishItem(int shopHensu) => shopHensu is >= 10050 and <= 10150;
    public bool IsNewArrivalItem(int shopHensu) => false;
    public int GetShopItemFlag(GameLib app, int itemID) => 0;
    public int GetGuildShopRank(GameLib app) => 0; // later: cups of the arena that are open
    public string GetZakkayaName(GameLib app) => "ジャンクショップ";
    public string[] GetKakinTopButtonDescription(int index) => []; // later: what a button of the premium shop does

    // Buying and selling
    public int ShopBuyProc(GameLib app, int itemID, int level, int count, int shopHensu, bool isGuild)
        => 1; // later: gives the items and counts the stock
    public int ShopSellProc(GameLib app, int itemID, int index, int count) => 1; // later: takes the items
    public bool ShopSellProcEnd(GameLib app, int mode) => true; // later: makes the list of what is left

    /// <summary>The shop is left; by the screens themselves, or by the core.</summary>
    public void menu_shop_ret(GameLib app, bool rorez) { } // later: the script goes on
    public void SetAntiqueStatusUp(GameLib app, int itemID) { }

    // New here

    /// <summary>A button of the main menu has news: 3 missions, 4 roulette, 5 quests.</summary>
    public bool IsBalloonActive(GameLib app, int id) => false; // later: asks the topic
    public bool IsShopBalloonActive(GameLib app, int id) => id == 2 && IsPlayRoulette(app);
}
