using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Cooking. The party has neither ingredients nor recipes: its screens find empty lists.</summary>
public partial class Item
{
    /// <summary>One result of a cooking.</summary>
    public sealed record CookingData(int CookingID, int CookingNum, bool IsNewRecipe);

    /// <summary>What the dialog tells about a cooking; an item of -1 was not made.</summary>
    public sealed record CookingDialogData(
        int DefaultItemID, bool InfoDrawDefItem, int HighItemID, bool InfoDrawHighItem, int HigherItemID, bool InfoDrawHigherItem,
        int FailureItemID, bool InfoDrawFailureItem, int BigFailureItemID, bool InfoDrawBigFailureItem,
        bool IsNewRecipe, string DialogText, string DialogText2, string DialogText3);

    public List<HaveItem> GetHaveSozaiList() => [];
    public List<HaveItem> GetTourokuRecipeList() => [];
    public int GetCookingItemID(int[] sozaiID) => 0;
    public int GetRecipeUseSozai(int itemID, int index) => 0;
    public bool IsHaveRecipeUseSozai(int itemID, int count) => true;
    public bool IsFirstMatchingSozai(int[] sozaiID) => false;
    public void AddCookingFood(int cookID, int[] sozaiID) { }
    public void SetRecipe(int itemID, int[] sozaiID) { }
    public bool IsTourokuRecipe(int itemID) => false;
    public bool IsSeikouRyouri(int itemID) => false;
    public int SetCookingFood(int cookID, int[] sozaiID, int count, int chrID) => 0;
    public string GetCookingItemName(int itemID) => IsTourokuRecipe(itemID) ? GetName(itemID) : "？？？？？";
    public List<CookingData> GetCookingFood() => app.CookingItemList;

    public CookingDialogData GetCookingDialogData(int cookID, bool isCreative)
        => new(-1, false, -1, false, -1, false, -1, false, -1, false, false, "", "", ""); // later: from what was made
}
