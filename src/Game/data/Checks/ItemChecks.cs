using static GDATA.GDAT;
using static ItemNumbers;

namespace Valtena.Game.Data.Checks;

/// <summary>Whatever sells, gives or asks for an item names one that exists, is in use and has what it needs there.</summary>
static class ItemChecks
{
    const int SoldInShops = 1 | 4 | 64 | 256;

    [DataCheck]
    static void EveryItemHasAnIcon(DataReport report)
    {
        for (var item = 0; item < item_dat_tbl.Length; item++)
        {
            var icons = 0;
            for (var row = 0; row < item_icon_idx_tbl.GetLength(0); row++)
                if (item >= item_icon_idx_tbl[row, 1] && item < item_icon_idx_tbl[row, 2])
                    icons++;
            if (icons != 1)
                report.Add($"item_icon_idx_tbl: item {item} lies in {icons} ranges");
        }
    }

    [DataCheck]
    static void ShopsSellPricedGoods(DataReport report)
    {
        for (var item = 0; item < item_shop_tbl.Length; item++)
            if (item_shop_tbl[item] != 0)
            {
                Goods(report, $"item_shop_tbl {item}", item);
                if (item >= Accessories || (item_dat_tbl[item][0] & SoldInShops) == 0)
                    report.Add($"item_shop_tbl {item}: shops never show this item");
            }
        var variableOfItem = new Dictionary<int, int>();
        var itemOfVariable = new Dictionary<int, int>();
        for (var row = 0; row < shop_zakka_idx_tbl.Length; row++)
        {
            var (item, level, variable) = (shop_zakka_idx_tbl[row][0], shop_zakka_idx_tbl[row][1], shop_zakka_idx_tbl[row][2]);
            var place = $"shop_zakka_idx_tbl {row}";
            Goods(report, place, item);
            if (level < 1 || level > shop_nedan_rate.Length)
                report.Add($"{place}: there is no level {level}");
            if (variableOfItem.TryAdd(item, variable) ? variable >= 0 && !itemOfVariable.TryAdd(variable, item) : variableOfItem[item] != variable)
                report.Add($"{place}: item {item} and variable {variable} do not belong together at every level");
        }
        for (var i = 0; i < item_guild_shop_tbl.Length; i += 2)
            Item(report, $"item_guild_shop_tbl, offer {i / 2}", item_guild_shop_tbl[i + 1]);
        for (var row = 0; row < kakin_item_para.GetLength(0); row++)
            Item(report, $"kakin_item_para {row}", kakin_item_para[row, 2]);
    }

    [DataCheck]
    static void RecipesCanBeMade(DataReport report)
    {
        for (var recipe = 0; recipe < chip_craft_tbl.Length; recipe++)
        {
            var row = chip_craft_tbl[recipe];
            var place = $"chip_craft_tbl {recipe}";
            if (row[0] is < SkillChips or >= KeyItems)
                report.Add($"{place}: item {row[0]} is no chip and no exterior");
            if (row[1] != -1 && row[1] < KeyItems)
                report.Add($"{place}: item {row[1]} is no recipe");
            for (var i = 2; i < row.Length; i += 2)
                if (row[i] == -1 ? row[i + 1] != 0 : row[i] is < Materials or >= SkillChips || row[i + 1] < 1)
                    report.Add($"{place}: {row[i + 1]} of item {row[i]} is no material");
            if (chip_craft_osusume_tbl[recipe] is not [-1] and var groups && groups.Length % 4 != 0)
                report.Add($"chip_craft_osusume_tbl {recipe}: groups take four values each");
        }
    }

    [DataCheck]
    static void RewardsExist(DataReport report)
    {
        foreach (var box in gatya_box_table)
            for (var prize = 0; prize < box.Length; prize++)
            {
                Item(report, $"gatya_box_table, prize {prize}", box[prize][2]);
                if (box[prize][0] != prize)
                    report.Add($"gatya_box_table, prize {prize}: its counter is {box[prize][0]}");
            }
        for (var row = 0; row < thaw_tbl.Length; row++)
            Item(report, $"thaw_tbl {row}", thaw_tbl[row][0]);
        for (var i = 0; i < rouletteItemTbl.Length; i += 2)
            Item(report, $"rouletteItemTbl, prize {i / 2}", rouletteItemTbl[i]);
        if (rlt_item_tbl.Sum(chance => chance) != 100)
            report.Add("rlt_item_tbl: the chances do not add up to 100");
        for (var mission = 0; mission < panelMissionData.Length; mission++)
            Item(report, $"panelMissionData {mission}", panelMissionData[mission][2]);
        foreach (var step in btlPassData)
        {
            Item(report, "btlPassData", step[1]);
            Item(report, "btlPassData", step[3]);
        }
    }

    [DataCheck]
    static void GearHasKnownEffects(DataReport report)
    {
        const int None = 0;
        HashSet<int> effects = [None, .. Enumerable.Range(0, Para.Count).Select(GearEffect.OfParameter), .. SkillChecks.NumbersOf(typeof(GearEffect))];
        for (var row = 0; row < soubi_kouka_tbl.Length; row++)
            for (var i = 0; i < soubi_kouka_tbl[row].Length; i += 2)
                if (i + 1 == soubi_kouka_tbl[row].Length)
                    report.Add($"soubi_kouka_tbl {row + Weapons}: an effect has no amount");
                else if (!effects.Contains(soubi_kouka_tbl[row][i]))
                    report.Add($"soubi_kouka_tbl {row + Weapons}: no rule acts on effect {soubi_kouka_tbl[row][i]}");
    }

    static void Goods(DataReport report, string place, int item)
    {
        if (Item(report, place, item) && item_price_tbl[item] < 1)
            report.Add($"{place}: item {item} has no price");
    }

    internal static bool Item(DataReport report, string place, int item)
    {
        if (item < 0 || item >= item_dat_tbl.Length)
            report.Add($"{place}: there is no item {item}");
        else if (ItemTextChecks.IsSpare(item))
            report.Add($"{place}: item {item} is not in use");
        else
            return true;
        return false;
    }
}
