using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What equipment could become.</summary>
public partial class Item
{
    public int GetCustomParamMax(int itemId) => 0; // later: by its kind
    public int IsCustomParamType(int itemId, int lv) => 0; // later: 2 while it can rise
    public bool IsSeizouItemOver(int itemId) => false; // later: by its kind

    /// <summary>The group of materials, and the effect when a piece is taken apart.</summary>
    public int GetCustomMaterialMode(int itemID) => 4; // later: by its kind
    public int GetCustomDisEffectNo(int itemID) => 0; // later: by its kind

    public void SetCustomParamSoubiLv(int lv) => app.customSoubiLv = lv;
    public int GetCustomParamSoubiLv() => app.customSoubiLv;
}
