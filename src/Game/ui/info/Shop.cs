using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Shops, the wheel of fortune and the secret room.</summary>
public sealed class Shop
{
    /// <summary>1 the party sells, 2 the guild's shop, 0 any other.</summary>
    public int GetShopMode() => 0; // later: by the shop's mode

    public void SetShopBuyNum(int num) => app.shop_buy_num = num;
    public int GetShopBuyNum => app.shop_buy_num;
    public void SetShopAllPrice(int allPrice) => app.shop_all_price = allPrice;
    public int GetShopAllPrice => app.shop_all_price;

    /// <summary>Opens a shop: 1 to 98 general stores by shopLv, 99 the curio shop.</summary>
    public void shop_req(int mode, int shopID, int shopLv, bool sell, int sell_mode, bool rorez) { } // later: the scripts' shops

    public string[] GetKakinTopButtonDescription(int index) => ["", ""]; // later: from the texts
    public void KakinImagePtnSet() { } // later: loads the pictures
    public void KakinImageDelete() { } // later: lets them go
    public bool IsShopBalloonActive(int id) => id == 2 && IsPlayRoulette();

    // The wheel of fortune
    public int GetRouletCount() => 0; // later: the plays that are left
    public string RouletCountText() => GetRouletCount().ToString();
    public bool IsPlayRoulette() => GetRouletCount() > 0;
    public string GetRouletteOdai(int idx) => ""; // later: from the texts
    public string GetRouletteItemName(int index) => ""; // later: from the prizes
    public string GetRouletteIItemNum(int index) => ""; // later: from the prizes
    public Sprite? CreateRouletteIconSprite(int idx) => null; // later: from the prizes

    /// <summary>Plays once and answers where the wheel stops.</summary>
    public int SetRouletteItem() => 0; // later: the rules draw a prize
    public string GetRouletDialogText() => ""; // later: what was won

    // The secret room, whose features are bought in levels
    public int GetHimituMax() => 9;
    public string GetHimituName(int idx) => ""; // later: an item's name
    public string[] GetHimituSetumei(int idx) => ["", "", ""]; // later: an item's description
    public string[] GetHimituHelpText() => []; // later: from the texts
    public int GetHimituLvNum(int idx) => 0; // later: from the system record
    public int GetHimituLvMax(int idx) => 0; // later: from the table
    public string GetHimituOpenButtonText(int idx) => ""; // later: the setting
    public string GetHimituStrButtonText(int idx) => ""; // later: the price
    public bool IsADPNumChk(int idx) => false; // later: the party can pay a level
    public int GetOpenMax(int idx) => 1; // later: how many levels it can pay
    public void SetOpneNum(int num) => app.himituOpenNum = num;
    public int GetOpenNum => app.himituOpenNum;

    /// <summary>The next of the settings that were bought.</summary>
    public void SetHimituNum(int idx) { } // later: sets it
    public void SetHimituOpen(int idx, int num) { } // later: buys levels
}
