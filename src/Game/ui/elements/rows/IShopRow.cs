namespace RoREZ.Elements;

/// <summary>A row of goods, whatever they are.</summary>
public interface IShopRow
{
    ShopCommonLayout ShopCommon { get; }

    void SetKosuuRedDown(bool isRedDown);
}

/// <summary>What all rows of goods show beside the goods themselves.</summary>
public static class ShopRows
{
    public static void SetMoneyIcon(this IShopRow row, int iconType) => row.ShopCommon.SetMoneyIcon(iconType);

    public static void SetGold(this IShopRow row, int gold) => row.ShopCommon.SetGold(gold);

    public static void SetBuyValueActive(this IShopRow row, bool active) => row.ShopCommon.SetBuyValueActive(active);

    public static void SetBuyValue(this IShopRow row, int value) => row.ShopCommon.SetBuyValue(value);

    public static void SetSoldOut(this IShopRow row, bool active) => row.ShopCommon.SetSoldOut(active);

    public static void SetStockNum(this IShopRow row, int num) => row.ShopCommon.SetStockNum(num);

    public static void SetStockRedDown(this IShopRow row, bool isRedDown) => row.ShopCommon.SetStockRedDown(isRedDown);

    public static void SetStockGrayDown(this IShopRow row, bool isGrayDown) => row.ShopCommon.SetStockGrayDown(isGrayDown);

    public static void SetStockActive(this IShopRow row, bool active) => row.ShopCommon.SetStockActive(active);

    /// <summary>The party cannot pay the price.</summary>
    public static void SetShopCommonGrayDown(this IShopRow row, bool isGrayDown) => row.ShopCommon.SetCommonGrayDown(isGrayDown);

    /// <summary>The party cannot carry more of it.</summary>
    public static void SetShopKosuuRedDown(this IShopRow row, bool isRedDown) => row.SetKosuuRedDown(isRedDown);
}
