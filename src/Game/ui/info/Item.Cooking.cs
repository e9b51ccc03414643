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

    /// <param name="cookID">The dish that was asked for. Better ones have the next two numbers, what failed has number 0.</param>
    /// <param name="isCreative">The texts begin with a headline.</param>
    public CookingDialogData GetCookingDialogData(int cookID, bool isCreative)
    {
        const int Failed = 0;
        var made = app.CookingItemList;
        CookingData? dish = Made(cookID), better = Made(cookID + 1), best = Made(cookID + 2), failure = Made(Failed);
        var isNew = made.Exists(static one => one.IsNewRecipe);
        return new CookingDialogData(
            NumberOf(dish), dish != null, NumberOf(better), better != null, NumberOf(best), best != null, NumberOf(failure), failure != null, -1, false, isNew,
            TextOf("料理成功", dish, better, best), isNew ? $"\n「{GetName(cookID)}」のレシピが解放されました！" : "", TextOf("料理失敗", failure));

        CookingData? Made(int id) => made.Find(one => one.CookingID == id);

        static int NumberOf(CookingData? one) => one?.CookingID ?? -1;

        string TextOf(string headline, params ReadOnlySpan<CookingData?> results)
        {
            var text = "";
            foreach (var one in results)
                if (one != null)
                    text += $"\n「{GetName(one.CookingID)}」を{(one.CookingNum == 1 ? "" : $"{one.CookingNum}個")}作りました！";
            return isCreative && text != "" ? headline + text : text;
        }
    }
}
