namespace RoREZ.Info;

/// <summary>What the player has chosen to sell. It stays while he looks at other tabs of the shop.</summary>
public partial class Item
{
    public void SetItemSellCheckList(int max) { } // later: for as many rows

    /// <summary>How many of a row are to be sold.</summary>
    public void SetItemSellNum(int index, int num) { } // later: keeps it
    public int GetItemSellNum(int index) => 0; // later: reads it
    public bool IsItemSellCheckAll() => false; // later: something is chosen

    /// <summary>Sells it all. The price is not paid yet.</summary>
    public void ItemSellProc(out int all_price) => all_price = 0; // later: the rules take the items

    // Equipment that is sold piece by piece
    public void SetSoubiSellCheckList(int max) { } // later: for as many rows
    public void SetSoubiSellCheck(int index) { } // later: turns the mark
    public bool IsSoubiSellCheck(int index) => false; // later: reads it
    public void SoubiSellProc(out int all_price) => all_price = 0; // later: the rules take the pieces
}
