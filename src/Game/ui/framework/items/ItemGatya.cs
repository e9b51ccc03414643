namespace RoREZ.Utility;

/// <summary>What the lists of a lottery tell about their prizes.</summary>
public static class ItemGatya
{
    /// <summary>A prize's chance to be drawn next, cut after three decimals, and how many prizes are left.</summary>
    public static string GetGatyaKakurituText(IReadOnlyList<Info.Item.HaveItem> ItemList, Info.Item InfoItem, ECall listMode, int index)
    {
        var prize = ItemList[index];
        var percent = Math.Truncate((decimal)InfoItem.GetGatyaPercent(0, prize.ListIndex) * 1000) / 1000;
        return $"『出現確率　{percent:0.000}％({prize.Amount}/{InfoItem.GetGatyaBoxAllNum(0)})』";
    }
}
