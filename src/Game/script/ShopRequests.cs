using GDATA;
using Glb;
using RoREZ;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine;

/// <summary>Shops that scripts open, and notices that they post.</summary>
public partial class gameSystem
{
    /// <summary>Opens a shop; rorez: from the screens. One without goods is left at once.</summary>
    public void shop_req(GameLib app, int mode, int shopID, int shopLV, int sell, int sell_mode, bool rorez)
    {
        const int FadeFrames = 10;
        Wk.menu_soft_key_draw = true;
        ShopTotalGoldInit(app);
        if (sell != 0)
            app.setShopSellCheckList = false;
        else
            ForgetStonesToBuy(app);
        menu_shop_init(app, mode, shopID, shopLV, sell, 0, false);
        if (sell != 0)
            Setting.GeneratePrefabTab([ETabType.Supplies, ETabType.Weapon, ETabType.Armor, ETabType.Chip, ETabType.Material]);
        else
            Setting.GeneratePrefabTabFromItem(Wk.get_item_list, Wk.get_item_list_cnt, app.shopID, app.shopLV);
        var first = Tab.GetPrefab(Tab.Int2TabType(0), false);
        if (first == EPrefab.None)
        {
            Log.Once($"Shop {shopID} has nothing to sell at level {shopLV}");
            menu_shop_ret(app, rorez);
            return;
        }

        var bridge = Bridge.Instance;
        bridge.FadeSpeed = FadeFrames;
        if (sell != 0)
            Open((int)ECall.ShopSellItem, first, 2);
        else if (ShopNumbers.IsGuild(app.shopID))
            Open((int)ECall.ShopGuild, EPrefab.None, 2);
        else if (app.shopID == ShopNumbers.Premium)
        {
            bridge.RoREZStack(EPrefab.Menu_ComTab, 4, (int)ECall.ShopBuyKakin);
            bridge.RoREZAdd(EPrefab.Menu_Base, 5);
            return;
        }
        else if (app.shopLV > 0)
            Open((int)ECall.ShopZakkaya, first, 0);
        else
            Open((int)ECall.ShopBuyItem, first, app.shop_mode == ShopMenuData.MODE_WEP_BUY ? 2 : 0);
        app.back_fade_flg = 1;
        MapNameEffectClear(app);

        void Open(int call, EPrefab list, int frame)
        {
            bridge.RoREZStack(EPrefab.Menu_ComTab, 2, call);
            if (list != EPrefab.None)
                bridge.RoREZStack(list, 1, call);
            bridge.RoREZBegin(EPrefab.Menu_Base, 3, frame, ETransition.FadeLayer);
        }
    }

    static void ForgetStonesToBuy(GameLib app)
    {
        Array.Clear(app.ShopAceHoujyuTotalBuyFragment);
        foreach (var tab in app.ShopHoujyuTotalBuyFragment)
            Array.Clear(tab);
    }

    /// <summary>Its kind and goods. Who sells is in a selling shop, whatever the script has asked for.</summary>
    public void menu_shop_init(GameLib app, int mode, int shopID, int shopLV, int sell, int sell_mode, bool rorez)
    {
        const int Sell = 2;
        app.selGrp = app.selPos = 0;
        app.itemIdx = app.itemIdxSta = 0;
        set_shop_mode(app, sell != 0 ? Sell : mode, shopID, shopLV);
        Wk.shop_list = GetShopItem(app, shopID, shopLV, sell, sell_mode);
    }

    /// <summary>A shop has new goods.</summary>
    public void set_shop_level_req(GameLib app, int shopIndex)
    {
        if ((uint)shopIndex < (uint)GDAT.shop_name_tbl.Length && GDAT.notifyDataTbl[^1] is var notice)
            story_notify_req(app, notice.HeadMsg, StringUtils.Format(notice.BodyMsg, GDAT.smith_name_tbl.ElementAtOrDefault(shopIndex - ShopNumbers.FirstOfSmiths) ?? notice.GetSubMsg(shopIndex)));
    }

    /// <summary>A notice of the table, from 1 on. Its last row belongs to the shops.</summary>
    public void set_notify_data(GameLib app, int index)
    {
        if (index >= 1 && index < GDAT.notifyDataTbl.Length)
            story_notify_req(app, GDAT.notifyDataTbl[index - 1].HeadMsg, GDAT.notifyDataTbl[index - 1].BodyMsg);
    }
}
