using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Making chips and parts, and tuning accessories.</summary>
public sealed class Craft
{
    const int Tuning = 3;

    /// <summary>A row of the list: something that can be made, or an accessory that can be tuned.</summary>
    public sealed class CraftItem
    {
        public CraftItem(
            int craftID, int amount, int matID, int matCost, int num1, int matID2, int matCost2, int num2, int speID, int speCost, int num3, bool osusume)
        {
            (CraftItemID, CraftItemNum, Osusume) = (craftID, amount, osusume);
            (MaterialID00, MaterialCost00, MaterialNum00) = (matID, matCost, num1);
            (MaterialID01, MaterialCost01, MaterialNum01) = (matID2, matCost2, num2);
            (SpecialMaterialID, SpecialMaterialCost, SpecialMaterialNum) = (speID, speCost, num3);
        }

        public readonly int CraftItemID, CraftItemNum;

        /// <summary>Materials: what one piece takes, and how many there are. An item of -1: none.</summary>
        public readonly int MaterialID00, MaterialCost00, MaterialNum00, MaterialID01, MaterialCost01, MaterialNum01,
            SpecialMaterialID, SpecialMaterialCost, SpecialMaterialNum;

        /// <summary>It suits the present point of the story.</summary>
        public readonly bool Osusume;

        /// <summary>Who wears the accessory; -1: nobody.</summary>
        public int EquChrNo = -1;

        public int HaveNum;

        /// <summary>What the accessory becomes, and how many there are; -1: nothing.</summary>
        public int UpGradeItemID = -1, UpGradeItemNum = -1;
    }

    public bool IsItemHaveMax(int itemID, int num) => num >= gs.get_item_max(itemID);

    /// <summary>0 chips with skills, 1 chips for equipment, 2 parts of dolls, from 3 on tuning.</summary>
    public List<CraftItem> GetHaveCraftList(int mode) => mode >= Tuning ? gs.GetHaveBoostTuningList(app) : gs.GetHaveCraftList(app, mode);

    public void CraftAction(int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost) => gs.CraftAction(app, CraftItemID, CraftNum, sozaiID, sozaiCost);
    public void TuningAction(int BeforeItemID, int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost, int charaID) => gs.TuningAction(app, BeforeItemID, CraftItemID, CraftNum, sozaiID, sozaiCost, charaID);
    public string GetTuningCharaName(int charaID) => Bridge.Instance.GetCharName(charaID);

    /// <summary>Materials that the player has chosen for one of two places.</summary>
    public void ClearCraftMaterialData() => gs.ClearCraftMaterialData();
    public void SetCraftMaterialData(int index, int[] data) => gs.SetCraftMaterialData(index, data);
}
