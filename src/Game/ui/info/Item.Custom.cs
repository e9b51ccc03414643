using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What equipment could become.</summary>
public partial class Item
{
    public int GetCustomParamMax(int itemId) => gs.GetKyoukaMax(itemId);
    public int IsCustomParamType(int itemId, int lv) => gs.IsCustomParamType(app, itemId, lv);
    public bool IsSeizouItemOver(int itemId) => gs.IsSeizouItemOver(itemId);

    /// <summary>The group of materials, and the effect when a piece is taken apart.</summary>
    public int GetCustomMaterialMode(int itemID) => gs.GetCustomMaterialMode(itemID);
    public int GetCustomDisEffectNo(int itemID) => gs.GetCustomDisEffectNo(itemID);

    public void SetCustomParamSoubiLv(int lv) => app.customSoubiLv = lv;
    public int GetCustomParamSoubiLv() => app.customSoubiLv;
}
