using GDATA;
using Glb;

/// <summary>What a script asks a shop for.</summary>
file static class ShopRequest
{
    public const int Buy = 1, Sell = 2, Accessories = 4, Guild = 7, Premium = 9, Guild2 = 11;
}

/// <summary>Shops: what they offer, at which price, and what a purchase does.</summary>
public partial class gameSystem
{
    /// <summary>Which shop is open (ShopMenuData). With any mode but 0 its pictures are loaded.</summary>
    public void set_shop_mode(GameLib app, int mode, int shopID, int shopLV)
    {
        (app.scr_hensu[Hensu.ShopRunning], app.shopID, app.shopLV) = ((short)mode, shopID, shopLV);
        if (mode == 0)
            return;
        app.shop_mode = (sbyte)(mode switch
        {
            ShopRequest.Buy => app.scr_hensu[Hensu.ShopKind] switch { 1 => ShopMenuData.MODE_WEP_BUY, 2 => ShopMenuData.MODE_ACC_BUY, _ => ShopMenuData.MODE_ITEM_BUY },
            ShopRequest.Sell => app.scr_hensu[Hensu.ShopSellKind] == 1 ? ShopMenuData.MODE_WEP_SEL : ShopMenuData.MODE_ITEM_SEL,
            ShopRequest.Accessories => ShopMenuData.MODE_ACC_BUY,
            ShopRequest.Guild or ShopRequest.Guild2 => ShopMenuData.MODE_GUILD_ITEM,
            ShopRequest.Premium => ShopMenuData.MODE_KAKIN_BUY,
            _ => app.shop_mode,
        });
        app.menuBupLoadFlg = true;
        LoadSheet(app, "set", ImageSlot.MenuFaces, st_bup_p_ptn, SheetStart.MenuFaces, 13);
    }

    public int GetShopMode(GameLib app) => ShopMenuData.SellMode(app) != 0 ? 1 : ShopMenuData.GuildMode(app) != 0 ? 2 : 0;
    public void ShopTotalGoldInit(GameLib app) => Array.Clear(app.ShopTotalGold);

    // Offers

    /// <summary>The offers of a shop, or what the party can sell. Also hands them to the screens (Glb.Wk).</summary>
    /// <param name="shopID">-1: the shop that is open.</param>
    public List<ShopItemData> GetShopItem(GameLib app, int shopID, int shopLV, int sell, int sell_mode)
    {
        if (shopID == ShopNumbers.OpenOne)
            (shopID, shopLV) = (app.shopID, app.shopLV);
        var offers = sell != 0 ? GetMyItemList(app) : GetShopItemList(app, shopID, shopLV);
        Wk.get_item_list_cnt = offers.Count;
        Wk.get_item_list = [.. offers.Select(offer => offer.itemID)];
        Wk.get_item_list_add = [.. offers.Select(offer => offer.addLv)];
        Wk.get_item_list_soubi_idx = [.. offers.Select(offer => offer.soubi_idx)];
        Wk.get_item_list_shop_hensu_idx = [.. offers.Select(offer => offer.hensuID)];
        Wk.get_item_list_price = [.. offers.Select(offer => GetShopPrice(app, offer.itemID, shopID, shopLV, offer.addPrice, sell))];
        Wk.get_item_list_num = [.. offers.Select((offer, i) => sell != 0 ? GetItemHaveNum(app, offer.itemID, false)
            : offer.hensuID != -1 ? 1 : GetShopBuyMax(app, offer.itemID, Wk.get_item_list_price[i]))];
        return offers;
    }

    /// <summary>The offers of a shop.</summary>
    public List<ShopItemData> GetShopItemList(GameLib app, int shopID, int shopLV)
    {
        const int Supplies = ItemFlag.InMenu | ItemFlag.InBattle | ItemFlag.Special;
        if (shopID == ShopNumbers.OpenOne)
            (shopID, shopLV) = (app.shopID, app.shopLV);
        if (ShopNumbers.IsGuild(shopID))
            return GuildOffers(app);
        return shopID == ShopNumbers.Premium ? PremiumOffers()
            : GetShopItemListAdd(app, ShopMenuData.WeaponMode(app) != 0 ? ItemFlag.Weapon | ItemFlag.Armour : Supplies, shopID, shopLV);
    }

    /// <summary>More with every cup of the arena that is open.</summary>
    List<ShopItemData> GuildOffers(GameLib app)
    {
        var offers = new List<ShopItemData>();
        var shown = GetGuildShopRank(app) switch { 0 => 5, 1 => 14, 2 => 21, _ => GDAT.item_guild_shop_tbl.Length / 2 };
        for (var i = 0; i < shown; i++)
            offers.Add(new ShopItemData(GDAT.item_guild_shop_tbl[2 * i + 1], -1, 0, GDAT.item_guild_shop_tbl[2 * i], 0));
        return offers;
    }

    static List<ShopItemData> PremiumOffers()
    {
        var offers = new List<ShopItemData>();
        for (var row = 0; row < GDAT.kakin_item_para.GetLength(0); row++)
            offers.Add(new ShopItemData(GDAT.kakin_item_para[row, 2], -1, 0, GDAT.kakin_item_para[row, 0], 0));
        return offers;
    }

    /// <summary>What an ordinary shop has of some kinds, or everything at a level of the general store.</summary>
    public List<ShopItemData> GetShopItemListAdd(GameLib app, int kinds, int shopID, int shopLV)
    {
        var offers = new List<ShopItemData>();
        if (shopLV > 0)
        {
            foreach (var row in GDAT.shop_zakka_idx_tbl)
                if (row[1] == shopLV)
                    offers.Add(new ShopItemData(row[0], row[2], 0, Num.Pct(GetItemPrice(row[0]), GDAT.shop_nedan_rate[shopLV - 1] - 100), 0));
            return offers;
        }
        for (var item = 0; item < ItemNumbers.Accessories; item++)
            if ((GDAT.item_shop_tbl[item] >> shopID % 32 & 1) != 0 && HasKind(item, kinds) && GetItemPrice(item) > 0)
                offers.Add(new ShopItemData(item, -1, 0, 0, 0));
        return offers;
    }

    /// <summary>What the party can sell.</summary>
    public List<ShopItemData> GetMyItemList(GameLib app)
    {
        var offers = new List<ShopItemData>();
        foreach (var item in GDAT.item_narabi_tbl)
            Add(item);
        AddRange(ItemNumbers.Accessories, GDAT.item_dat_tbl.Length);
        AddRange(ItemNumbers.Weapons, ItemNumbers.Accessories);
        return offers;

        void AddRange(int first, int end)
        {
            for (var item = first; item < end; item++)
                Add(item);
        }

        void Add(int item)
        {
            if (GetItemPrice(item) > 0 && GetItemHaveNum(app, item, false) > 0)
                offers.Add(new ShopItemData(item, -1, 0, 0, 0));
        }
    }

    /// <summary>What one costs in the shop's currency. For a sale the full price: the party gets half of it.</summary>
    public int GetShopPrice(GameLib app, int itemID, int shopID, int shopLV, int addPrice, int sell)
    {
        const int CurioLevel = 99, CurioRate = 5;
        if (sell == 0 && shopLV == CurioLevel)
            return CurioRate * GetItemPrice(itemID);
        return sell == 0 && (ShopNumbers.IsGuild(shopID) || shopID == ShopNumbers.Premium) ? addPrice : addPrice + GetItemPrice(itemID);
    }

    /// <summary>How many the party can pay and carry; of what it sells, how many it has.</summary>
    public int GetShopBuyMax(GameLib app, int itemID, int price)
        => ShopMenuData.SellMode(app) != 0 ? GetItemHaveNum(app, itemID, false)
            : price <= 0 ? 0 : Math.Clamp(GetShopGold(app) / price, 0, GetItemEmpty(app, itemID));

    /// <summary>What the party has of the shop's currency.</summary>
    public int GetShopGold(GameLib app) => ShopMenuData.KakinMode(app) != 0 ? kakin_dat_get(app) : ShopMenuData.GuildMode(app) != 0 ? GetGuildCoin(app) : GetHaveGold(app);

    // Stock. Variables count what was bought of an offer

    /// <summary>How many are left of an offer.</summary>
    public int GetZakkaBuyMax(GameLib app, int itemID, int shopHensu)
    {
        if (IsOneTimeOffer(shopHensu))
            return app.scr_hensu[shopHensu] == 0 || IsLostRecipe(app, itemID) ? 1 : 0;
        foreach (var row in GDAT.shop_zakka_idx_tbl)
            if (row[0] == itemID && row[2] == shopHensu)
                return shopHensu == -1 ? row[3] : Math.Max(0, row[3] - app.scr_hensu[shopHensu]);
        return 0;
    }

    /// <summary>Whoever has sold a recipe can have it back: nobody else has it, and nothing is made without it.</summary>
    bool IsLostRecipe(GameLib app, int item) => item >= ItemNumbers.KeyItems && item_get(app, item) == 0;

    bool IsOneTimeOffer(int shopHensu)
        => IsSoldOutItem(shopHensu) || shopHensu is >= Hensu.ShopOffers and < Hensu.ShopOffers + 12 or >= Hensu.ShopOneTimeOffers and < Hensu.ShopOneTimeOffers + 6;

    public bool IsSoldOutItem(int shopHensu) => shopHensu is >= Hensu.ShopOneTimeOffers2 and < Hensu.ShopOneTimeOffers2 + 11;
    public bool IsReplenishItem(int shopHensu) => shopHensu is >= Hensu.ShopStock and <= Hensu.ShopStock + 100;
    public bool IsNewArrivalItem(int shopHensu) => false;

    /// <summary>A battle is over. After every twelfth one the general store has new goods.</summary>
    public void CountBattleForShops(GameLib app)
    {
        const int Battles = 12;
        if (++app.sys_save[SysByte.ShopRestock] >= Battles)
            shop_random_zakka_reset(app);
    }

    public int GetShopItemFlag(GameLib app, int itemID) => 0;

    /// <summary>Cups of the arena that are open after the first.</summary>
    public int GetGuildShopRank(GameLib app)
    {
        var rank = 0;
        while (rank < 3 && GetArenaCupAllow(app, rank + 1, 0))
            rank++;
        return rank;
    }

    public string GetZakkayaName(GameLib app) => "ジャンクショップ";

    /// <summary>What a button of the premium shop does.</summary>
    public string[] GetKakinTopButtonDescription(int index) => (uint)index < (uint)GDAT.kakin_top_setumei.Length ? GDAT.kakin_top_setumei[index] : [];

    // Buying and selling. The caller moves the money

    /// <summary>Hands over what was bought. 0, and nothing has changed, when the shop has not so many or the party has no room.</summary>
    public int ShopBuyProc(GameLib app, int itemID, int level, int count, int shopHensu, bool isGuild)
    {
        const int FormationOfShop = 9, Purchases = 4;
        if (count < 1 || count > ShopItemGetMax(app, itemID, shopHensu))
            return 0;
        app.item_chk_cnt = count;
        item_chk(app, itemID, ItemCheck.Gives);
        if (itemID == ItemNumbers.TreasuryKey)
            app.scr_flg[Flg.TreasuryKey] += (sbyte)count;
        else if (itemID == ItemNumbers.Formation)
            SetJinkeiMaster(app, FormationOfShop);
        if (IsReplenishItem(shopHensu))
            app.scr_hensu[shopHensu] += (short)count;
        else if (shopHensu != -1)
            app.scr_hensu[shopHensu] = 1;
        if (app.shop_mode <= ShopMenuData.MODE_ACC_BUY)
            PanelMissionCounterAdd(app, Purchases, 1);
        return 1;
    }

    /// <summary>Takes what was sold. 0, and nothing has changed, when the party has not so many.</summary>
    public int ShopSellProc(GameLib app, int itemID, int index, int count)
    {
        if (count < 1 || count > GetItemHaveNum(app, itemID, false))
            return 0;
        item_sub(app, itemID, count);
        return 1;
    }

    /// <summary>Makes the list of what is left to sell.</summary>
    public bool ShopSellProcEnd(GameLib app, int mode)
    {
        Wk.shop_list = GetShopItem(app, ShopNumbers.OpenOne, 0, 1, mode);
        return true;
    }

    /// <summary>The shop is left; by the screens themselves, or by the core. The script or the message goes on.</summary>
    public void menu_shop_ret(GameLib app, bool rorez)
    {
        const short FramesHeld = 3;
        app.setShopSellCheckList = app.setShopBuyCountList = false;
        app.scr_hensu[Hensu.ShopRunning] = 0;
        if (ShopMenuData.KakinMode(app) != 0)
        {
            app.not_flip_cnt = 1;
            if (!rorez)
                kill_menu(app);
            return;
        }
        RoREZSoftkeyOff(app);
        image_delete(app, ImageSlot.MenuFaces);
        app.menuBupLoadFlg = false;
        if (app.scr_hensu[Hensu.MessageGameState] == MessageGame.Runs)
            (app.scr_hensu[Hensu.MessageGameState], app.not_flip_cnt) = (MessageGame.Ended, 1);
        else
        {
            var kind = ShopMenuData.GuildMode(app) != 0 ? EventKind.GuildShop : ShopMenuData.AccMode(app) != 0 ? EventKind.AccessoryShop : EventKind.ItemShop;
            (app.scr_hensu[Hensu.EventState], app.scr_hensu[Hensu.EventKind], app.not_flip_cnt) = (1, (short)kind, FramesHeld);
            if (kind == EventKind.ItemShop)
                app.shop_sel_wait = (sbyte)FramesHeld;
        }
        (app.back_fade_flg, app.map_rewrite_flg) = (0, 1);
        app.cptDrw &= ~Cpt.MenuLayer;
        app.mnuFlg &= ~MnuFlg.FullScreen;
    }

    public void SetAntiqueStatusUp(GameLib app, int itemID) { }

    // New here

    /// <summary>A button of the main menu has news: 3 missions, 4 roulette, 5 quests.</summary>
    public bool IsBalloonActive(GameLib app, int id) => id switch
    {
        3 => IsPanelMissionCleared(app),
        4 => IsPlayRoulette(app),
        5 => SubQuestClearCheck(app, false, false),
        _ => false,
    };

    public bool IsShopBalloonActive(GameLib app, int id) => id == 2 && IsPlayRoulette(app);
}
