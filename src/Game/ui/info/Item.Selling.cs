using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What the player has chosen to sell. It stays while he looks at other tabs of the shop.</summary>
public partial class Item
{
    /// <summary>Begins to count, for as many rows. What was chosen in this shop before is still there.</summary>
    public void SetItemSellCheckList(int max) => Begin(ref app.setShopSellCheckList, ref app.saveShopSellCheckList, max);

    static void Begin(ref bool isCounting, ref int[]? counts, int rows)
    {
        if (!isCounting || counts?.Length != rows)
            counts = new int[rows];
        isCounting = true;
    }

    /// <summary>How many of a row are to be sold.</summary>
    public void SetItemSellNum(int index, int num) => app.saveShopSellCheckList![index] = num;
    public int GetItemSellNum(int index) => Count(app.setShopSellCheckList, app.saveShopSellCheckList, index);

    static int Count(bool isCounting, int[]? counts, int index) => isCounting && counts != null && (uint)index < (uint)counts.Length ? counts[index] : 0;

    public bool IsItemSellCheckAll() => HasChosen(app.setShopSellCheckList, app.saveShopSellCheckList);

    static bool HasChosen(bool isCounting, int[]? counts) => isCounting && counts.AsSpan().ContainsAnyExcept(0);

    /// <summary>Sells it all and answers what the party gets: half the price of each piece. The caller pays it.</summary>
    public void ItemSellProc(out int all_price)
    {
        all_price = 0;
        for (var i = 0; i < Glb.Wk.get_item_list_cnt; i++)
            if (GetItemSellNum(i) is > 0 and var count && gs.ShopSellProc(app, Glb.Wk.get_item_list[i], Glb.Wk.get_item_list_soubi_idx[i], count) != 0)
                all_price += count * (Glb.Wk.get_item_list_price[i] / 2);
        app.setShopSellCheckList = false;
        gs.ShopTotalGoldInit(app);
    }

    // Equipment that is sold piece by piece
    public void SetSoubiSellCheckList(int max) => SetItemSellCheckList(max);
    public void SetSoubiSellCheck(int index) => SetItemSellNum(index, 1 - GetItemSellNum(index));
    public bool IsSoubiSellCheck(int index) => GetItemSellNum(index) == 1;
    public void SoubiSellProc(out int all_price) => ItemSellProc(out all_price);
}
