namespace RoREZ;

/// <summary>What a screen is opened for, when it is not an ordinary menu. Above the numbers of all bars of tabs.</summary>
public enum ECall
{
    None, ComTabEnd = 99, QuestReward = 100, ShopBuyItem = 200, ShopSellItem = 300, ShopZakkaya = 400, ShopBuyKakin = 500,
    ShopHoujyu00 = 600, ShopHoujyu01 = 601, ShopHoujyu02 = 602, ShopHoujyu03 = 603, ShopHoujyu04 = 604, GatyaResultList = 700,
    ShopGuild = 800, CustomDetail = 900, DropDetail = 1000, BattleItem = 1001, HatakeDetail = 1002,
}
