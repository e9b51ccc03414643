using GDATA;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Shops, the wheel of fortune and the secret room.</summary>
public sealed class Shop
{
    /// <summary>1 the party sells, 2 the guild's shop, 0 any other.</summary>
    public int GetShopMode() => gs.GetShopMode(app);

    public void SetShopBuyNum(int num) => app.shop_buy_num = num;
    public int GetShopBuyNum => app.shop_buy_num;
    public void SetShopAllPrice(int allPrice) => app.shop_all_price = allPrice;
    public int GetShopAllPrice => app.shop_all_price;

    /// <summary>Opens a shop: 1 to 98 general stores by shopLv, 99 the curio shop.</summary>
    public void shop_req(int mode, int shopID, int shopLv, bool sell, int sell_mode, bool rorez) => gs.shop_req(app, mode, shopID, shopLv, sell ? 1 : 0, sell_mode, rorez);

    public string[] GetKakinTopButtonDescription(int index) => gs.GetKakinTopButtonDescription(index);
    public void KakinImagePtnSet() => gs.KakinImagePtnSet(app);
    public void KakinImageDelete() => gs.KakinImageDelete(app);
    public bool IsShopBalloonActive(int id) => gs.IsShopBalloonActive(app, id);

    // The wheel of fortune
    public int GetRouletCount() => gs.GetRouletCount(app);
    public string RouletCountText() => gs.RouletCountText(app);
    public bool IsPlayRoulette() => gs.IsPlayRoulette(app);
    public string GetRouletteOdai(int idx) => gs.GetRouletteOdai(idx);
    public string GetRouletteItemName(int index) => gs.GetRouletteItemName(app, index);
    public string GetRouletteIItemNum(int index) => gs.GetRouletteIItemNum(index);
    public Sprite? CreateRouletteIconSprite(int idx)
        => (uint)idx < (uint)GDAT.rouletteItemTbl.Length / 2 ? gs.GetIcon(app, GDAT.rouletteItemTbl[2 * idx]) : null;

    /// <summary>Plays once and answers where the wheel stops.</summary>
    public int SetRouletteItem() => gs.SetRouletteItem(app);
    public string GetRouletDialogText() => gs.GetRouletDialogText(app);

    // The secret room, whose features are bought in levels
    public int GetHimituMax() => gs.GetHimituMax();
    public string GetHimituName(int idx) => gs.GetHimituName(app, idx);
    public string[] GetHimituSetumei(int idx) => gs.GetHimituSetumei(app, idx);
    public string[] GetHimituHelpText() => GDAT.himitu_setumei_tbl;
    public int GetHimituLvNum(int idx) => gs.GetHimituLvNum(app, idx);
    public int GetHimituLvMax(int idx) => gs.GetHimituLvMax(idx);
    public string GetHimituOpenButtonText(int idx) => gs.GetHimituOpenButtonText(app, idx);
    public string GetHimituStrButtonText(int idx) => gs.GetHimituStrButtonText(app, idx);
    public bool IsADPNumChk(int idx) => gs.ChkADPNum(app, idx);
    public int GetOpenMax(int idx) => gs.GetOpenMax(app, idx);
    public void SetOpneNum(int num) => app.himituOpenNum = num;
    public int GetOpenNum => app.himituOpenNum;

    /// <summary>The next of the settings that were bought.</summary>
    public void SetHimituNum(int idx) => gs.SetHimituNum(app, idx);
    public void SetHimituOpen(int idx, int num) => gs.SetHimituOpen(app, idx, num);
}
