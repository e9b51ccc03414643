using RoREZ.Info;

/// <summary>Making chips and dolls' parts, tuning accessories, and taking gear apart.</summary>
public partial class gameSystem
{
    /// <summary>What can be made: 0 chips with skills, 1 for equipment, 2 parts of dolls.</summary>
    public List<Craft.CraftItem> GetHaveCraftList(GameLib app, int mode) => []; // later: from the table
    public bool IsCraftOsusumeChk(GameLib app, int recipe) => false; // later: whether it suits the present point of the story

    /// <summary>Makes pieces; sozaiCost is what one of them takes.</summary>
    public void CraftAction(
        GameLib app, int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost) { } // later: takes materials, gives pieces
    public List<Craft.CraftItem> GetHaveBoostTuningList(GameLib app) => []; // later: accessories that can be tuned
    public void TuningAction(
        GameLib app, int BeforeItemID, int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost,
        int charaID) { } // later: the accessory becomes the next one

    // Materials that the player has chosen: two rows of ten
    public void ClearCraftMaterialData() { } // later: forgets them
    public void SetCraftMaterialData(int index, int[] data) { } // later: keeps them
    public int[] GetCraftMaterialData(int index) => [-1, -1, -1, -1, -1, -1, -1, -1, -1, -1]; // later: a copy of them

    // Strengthening gear and taking it apart
    public int IsCustomParamType(GameLib app, int itemID, int level) => 0; // later: 2 while it can be strengthened
    public int GetCustomDisEffectNo(int itemID) => 0; // later: the effect shown
    public void OnCustomMan(
        GameLib app, int itemID, int material1, int count1, int material2 = -1, int count2 = 0, int material3 = -1,
        int count3 = 0) { } // later: takes the materials
    public bool IsSeizouItemOver(int itemID) => IsGuildBuguItem(itemID);
    public int GetCustomDisItemMax(int itemID) => 1;
    public int GetCustomParamEffectNo(int itemID) => 0;
    public int GetCustomManEffectNo(int itemID) => 0;
    public void OnCustomParam(GameLib app, int itemID, int level) { }
    public void OnCustomDis(GameLib app, int itemID, int count) { }
    public void OnCustomDisEnd(GameLib app) { }
}
