using static RoREZ.Info.Item;

namespace RoREZ.Utility;

/// <summary>Sums of a shop's basket.</summary>
public static class ItemShop
{
    /// <summary>Takes a row's share out of a total.</summary>
    public static int GetAllPrice(HaveItem itemData, int total_gold) => Math.Max(0, total_gold - itemData.Price * itemData.BuyCount);

    public static int GetAllBuyCount(IReadOnlyList<HaveItem> itemList)
    {
        var count = 0;
        foreach (var item in itemList)
            count += item.BuyCount;
        return count;
    }
}
