using GDATA;
using RoREZ.Info;

/// <summary>Making chips and dolls, tuning accessories, and taking gear apart.</summary>
public partial class gameSystem
{
    // Making

    /// <summary>What can be made: 0 chips with skills, 1 for equipment, 2 parts of dolls.</summary>
    public List<Craft.CraftItem> GetHaveCraftList(GameLib app, int mode)
    {
        var items = new List<Craft.CraftItem>();
        for (var recipe = 0; recipe < GDAT.chip_craft_tbl.Length; recipe++)
        {
            var row = GDAT.chip_craft_tbl[recipe];
            if (row[0] < GetCraftChipStartID(mode) || row[0] >= GetCraftChipEndID(mode) || row[1] != -1 && Held(row[1]) < 1)
                continue;
            items.Add(new Craft.CraftItem(row[0], GetItemHaveNum(app, row[0], true), row[2], row[3], Held(row[2]), row[4], row[5], Held(row[4]),
                row[6], row[7], Held(row[6]), IsCraftOsusumeChk(app, recipe)));
        }
        return items;

        int Held(int item) => GetItemHaveNum(app, item, false);
    }

    public int GetCraftChipStartID(int mode) => mode switch { 0 => ItemNumbers.SkillChips, 1 => ItemNumbers.EquipmentChips, 2 => ItemNumbers.DollParts, _ => 0 };
    public int GetCraftChipEndID(int mode) => mode switch { 0 => ItemNumbers.EquipmentChips, 1 => ItemNumbers.DollParts, 2 => ItemNumbers.KeyItems, _ => 0 };

    /// <summary>It suits the present point of the story.</summary>
    public bool IsCraftOsusumeChk(GameLib app, int recipe)
    {
        var points = GDAT.chip_craft_osusume_tbl[recipe];
        for (var i = 0; i + 3 < points.Length; i += 4)
            if (app.scr_hensu[points[i]] >= points[i + 1] && app.scr_hensu[points[i + 2]] < points[i + 3])
                return true;
        return false;
    }

    /// <summary>Makes pieces; sozaiCost is what one of them takes. Without enough materials, or room, nothing happens.</summary>
    public void CraftAction(GameLib app, int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost)
    {
        const int Making = 21, Making2 = 31;
        if (!HasMaterials(app, CraftNum, sozaiID, sozaiCost) || GetItemEmpty(app, CraftItemID) < CraftNum)
            return;
        GiveAndPay(app, CraftItemID, CraftNum, sozaiID, sozaiCost);
        PanelMissionCounterAdd(app, Making, CraftNum);
        PanelMissionCounterAdd(app, Making2, CraftNum);
        Update_Counter(app, Hensu.ChipsMade, CraftNum);
    }

    bool HasMaterials(GameLib app, int count, int[] materials, int[] costs)
    {
        for (var i = 0; i < materials.Length; i++)
            if (materials[i] != -1 && GetItemHaveNum(app, materials[i], false) < count * costs[i])
                return false;
        return count > 0;
    }

    void GiveAndPay(GameLib app, int item, int count, int[] materials, int[] costs)
    {
        app.item_chk_cnt = count;
        item_chk(app, item, ItemCheck.Gives);
        for (var i = 0; i < materials.Length; i++)
            if (materials[i] != -1)
                item_sub(app, materials[i], count * costs[i]);
    }

    // Tuning: an accessory becomes the one four numbers higher

    /// <summary>Accessories that can be tuned: what the party wears, then what the bag has.</summary>
    public List<Craft.CraftItem> GetHaveBoostTuningList(GameLib app)
    {
        var items = new List<Craft.CraftItem>();
        for (var place = 0; place < player_num_get(app, 0, -1); place++)
            if (GetCharaID(app, place) is var chr && GetCharaAce(app, chr, GearSlot.Accessory, 0) is var worn && CanTune(worn))
                items.Add(Tuning(app, worn, 1, chr));
        for (var item = ItemNumbers.Accessories; CanTune(item); item++)
            if (GetItemHaveNum(app, item, false) is > 0 and var count)
                items.Add(Tuning(app, item, count, -1));
        return items;
    }

    const int TuningStep = 4;

    static bool CanTune(int item) => (uint)(item - ItemNumbers.Accessories) < (uint)GDAT.boost_unit_num_tbl.Length;

    Craft.CraftItem Tuning(GameLib app, int item, int count, int wearer)
    {
        var units = GDAT.boost_unit_num_tbl[item - ItemNumbers.Accessories];
        return new Craft.CraftItem(item, count, ItemNumbers.BoostUnits, units, GetItemHaveNum(app, ItemNumbers.BoostUnits, false), -1, 0, 0, -1, 0, 0, false)
        {
            EquChrNo = wearer, HaveNum = GetItemHaveNum(app, item, false),
            UpGradeItemID = item + TuningStep, UpGradeItemNum = GetItemHaveNum(app, item + TuningStep, false),
        };
    }

    /// <summary>Accessories become better ones. charaID: who wears it and puts the new one on; -1 for those in the bag.</summary>
    public void TuningAction(GameLib app, int BeforeItemID, int CraftItemID, int CraftNum, int[] sozaiID, int[] sozaiCost, int charaID)
    {
        const int Tuned = 10;
        var isWorn = charaID >= 0;
        if (isWorn && GetCharaAce(app, charaID, GearSlot.Accessory, 0) != BeforeItemID
            || GetItemHaveNum(app, BeforeItemID, false) + (isWorn ? 1 : 0) < CraftNum
            || !HasMaterials(app, CraftNum, sozaiID, sozaiCost) || item_get(app, CraftItemID) + CraftNum > get_item_max(CraftItemID)) // as the screen tells
            return;
        if (isWorn)
            item_soubi(app, GearSlot.Accessory, NothingWorn, charaID, -1, 0, 0);
        item_sub(app, BeforeItemID, CraftNum);
        GiveAndPay(app, CraftItemID, CraftNum, sozaiID, sozaiCost);
        if (isWorn)
            item_soubi(app, GearSlot.Accessory, CraftItemID, charaID, -1, 0, 0);
        PanelMissionCounterAdd(app, Tuned, 1);
    }

    // Materials that the player has chosen: two rows of ten

    public void ClearCraftMaterialData()
    {
        for (var row = 0; row < CraftMaterialData.GetLength(0); row++)
            for (var i = 0; i < CraftMaterialData.GetLength(1); i++)
                CraftMaterialData[row, i] = -1;
    }

    public void SetCraftMaterialData(int index, int[] data)
    {
        for (var i = 0; i < CraftMaterialData.GetLength(1); i++)
            CraftMaterialData[index, i] = data[i];
    }

    public int[] GetCraftMaterialData(int index) => [.. Enumerable.Range(0, CraftMaterialData.GetLength(1)).Select(i => CraftMaterialData[index, i])];

    // Strengthening gear and taking it apart

    /// <summary>2 while it can be strengthened.</summary>
    public int IsCustomParamType(GameLib app, int itemID, int level) => level < GetSoubiLvMax(app) ? 2 : 0;

    /// <summary>The effect that shows how a piece is taken apart.</summary>
    public int GetCustomDisEffectNo(int itemID) => itemID switch
    {
        >= 60 and < 83 => 0,
        >= 83 and < 106 => 4,
        >= 106 and < 129 => 3,
        >= 129 and < ItemNumbers.Armour => 2,
        >= ItemNumbers.Armour and < ItemNumbers.Accessories => 5,
        _ => 0,
    };

    /// <summary>Takes the materials of a piece; who calls it gives the piece.</summary>
    public void OnCustomMan(
        GameLib app, int itemID, int material1, int count1, int material2 = -1, int count2 = 0, int material3 = -1, int count3 = 0)
    {
        foreach (var (material, count) in (ReadOnlySpan<(int, int)>)[(material1, count1), (material2, count2), (material3, count3)])
            if (material > 0)
                item_set(app, material, Math.Max(0, item_get(app, material) - count), 0);
    }

    public bool IsSeizouItemOver(int itemID) => IsGuildBuguItem(itemID);
    public int GetCustomDisItemMax(int itemID) => 1;
    public int GetCustomParamEffectNo(int itemID) => 0;
    public int GetCustomManEffectNo(int itemID) => 0;
    public void OnCustomParam(GameLib app, int itemID, int level) { }
    public void OnCustomDis(GameLib app, int itemID, int count) { }
    public void OnCustomDisEnd(GameLib app) { }
}
