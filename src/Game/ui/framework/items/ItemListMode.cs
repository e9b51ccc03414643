namespace RoREZ.Utility;

/// <summary>How the screen of a list uses it.</summary>
public static class ItemListMode
{
    public const int Normal = 0, Housyuu = 1, ShopBuy = 2, ShopSell = 3, Yobi = 4, ShopKakin = 5, ShopHoujyu = 6, GatyaList = 7, ShopGuild = 8,
        GatyaResult = 9;
}
