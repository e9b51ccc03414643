using GDATA;
using ITEMSTR;
using MENUSTR;
using QUESTDATA;

namespace RoREZ.Examples;

/// <summary>
/// Gives everything the longest name of its kind, so that a screen shows what it must have room for. The tables are back to
/// what they were when this is disposed of.
/// </summary>
public sealed class LongestNames : IDisposable
{
    /// <summary>As long as a player may write it.</summary>
    const string MemberName = "ネビュラート";


    readonly List<(string[] Table, string[] Names)> kept = [];

    public LongestNames()
    {
        Widen(ISTR.item_nam_tbl, ItemNumbers.Weapons, ItemNumbers.Armour, ItemNumbers.Accessories, ItemNumbers.Materials,
            ItemNumbers.SkillChips, ItemNumbers.EquipmentChips, ItemNumbers.DollParts, ItemNumbers.KeyItems);
        Widen(ISTR.skill_name_tbl, GDAT.skl_start_tbl[6], ISTR.skill_setumei_tbl.Length);
        Widen(ISTR.enemy_skill_name_tbl);
        Widen(MSTR.monster_name_tbl);
        Widen(MSTR.seisoku_point_name);
        Widen(QDAT.quest_name_tbl, QDAT.quest_name_tbl.Length - QDAT.sub_quest_narabi_tbl.Length);
        Widen(GDAT.map_str);
        Widen(GDAT.shop_name_tbl);
        Widen(GDAT.chr_name_tbl, Hensu.Members);
        Array.Fill(GDAT.chr_name_tbl, MemberName, 0, Hensu.Members);
    }

    /// <param name="starts">Where further kinds begin in the table.</param>
    void Widen(string[] table, params ReadOnlySpan<int> starts)
    {
        kept.Add((table, [.. table]));
        for (var kind = 0; kind <= starts.Length; kind++)
        {
            var names = table.AsSpan((kind == 0 ? 0 : starts[kind - 1])..(kind == starts.Length ? table.Length : starts[kind]));
            var longest = "";
            foreach (var name in names)
                if (Width(name) > Width(longest))
                    longest = name;
            foreach (ref var name in names)
                if (!name.Contains("予備") && name != "？？？") // free numbers
                    name = longest;
        }
    }

    /// <summary>In halves of a full-width letter.</summary>
    static int Width(string name) => name.Sum(static letter => letter is < '\u0100' or (>= '\uff61' and <= '\uff9f') ? 1 : 2);

    public void Dispose()
    {
        foreach (var (table, names) in kept)
            names.CopyTo(table, 0);
    }
}
