using System.Text.RegularExpressions;
using static GDATA.GDAT;
using static ITEMSTR.ISTR;
using static ItemNumbers;
using static SkillNumbers;

namespace Valtena.Game.Data.Checks;

/// <summary>Texts of items and skills fit the panels that show them, and names tell what belongs together and what does not.</summary>
static partial class ItemTextChecks
{
    const int SpareSkillChips = 326;

    /// <summary>A single stone among the things found after a battle: it bears the name of the stones themselves.</summary>
    const int FoundStone = 516;

    const string Spare = "予備";

    static readonly string[] spareNames = [Spare, "？？？", "ＳＣ［予備］", "ＥＣ［予備］"];

    /// <summary>Whether the item is only a free number.</summary>
    public static bool IsSpare(int item) => spareNames.Contains(item_nam_tbl[item]);

    [DataCheck]
    static void ItemTextsFitTheirPanels(DataReport report)
    {
        for (var item = 0; item < item_nam_tbl.Length; item++)
        {
            Fits(report, "item_nam_tbl", item, 15, item_nam_tbl[item]);
            Fits(report, "item_setumei_tbl", item, 25, item_setumei_tbl[item]);
            Fits(report, "item_flavor_tbl", item, 24, item_flavor_tbl[item]);
        }
    }

    /// <summary>Whoever reads how much a remedy gives back gets that much.</summary>
    [DataCheck]
    static void RemediesDoWhatTheySay(DataReport report)
    {
        const int All = 999;
        for (var item = 0; item < btlItemDataTbl.Length; item++)
            if (btlItemDataTbl[item] is [_, _, var effects, not All, ..] row && (effects & (ItemBit.Hp | ItemBit.Gp | ItemBit.Charge | ItemBit.Revives | ItemBit.Battery)) != 0)
            {
                var given = row[3..].Where(static amount => amount > 0).Select(static amount => string.Concat($"{amount}".Select(static digit => (char)(digit - '0' + '０'))));
                var told = Amount().Matches(string.Concat(item_setumei_tbl[item])).Select(static match => match.Value[1..]);
                if (!given.SequenceEqual(told))
                    report.Add($"item_setumei_tbl {item}: it tells of {string.Join(", ", told)}, and btlItemDataTbl gives {string.Join(", ", given)}");
            }
    }

    [DataCheck]
    static void SkillTextsFitTheirPanels(DataReport report)
    {
        for (var skill = 0; skill < skill_name_tbl.Length; skill++)
            Fits(report, "skill_name_tbl", skill, skill < Passives ? 10 : skill < DollSkills ? 11 : 7, skill_name_tbl[skill]);
        for (var skill = 0; skill < NotInUse; skill++)
        {
            Fits(report, "skill_setumei_tbl", skill, 25, skill_setumei_tbl[skill]);
            Fits(report, "skill_flavor_tbl", skill, 22, skill_flavor_tbl[skill]);
        }
        for (var skill = 0; skill < enemy_skill_name_tbl.Length; skill++)
            Fits(report, "enemy_skill_name_tbl", skill, 13, enemy_skill_name_tbl[skill]);
    }

    /// <summary>At most so many letters, none of them half as wide as the others: the panels count on full-width text.</summary>
    static void Fits(DataReport report, string table, int row, int most, params string[] lines)
    {
        foreach (var line in lines)
            if (line.Length == 0 || line.Length > most || HalfWidth().IsMatch(NameCode().Replace(line, "")))
                report.Add($"{table} {row}: \"{line}\" is no full-width text of 1 to {most} letters");
    }

    [DataCheck]
    static void NamesTellItemsApart(DataReport report)
    {
        var itemOfName = new Dictionary<string, int>();
        for (var item = 0; item < item_nam_tbl.Length; item++)
        {
            var name = item_nam_tbl[item];
            if (!IsSpare(item) && item != FoundStone && !itemOfName.TryAdd(name, item))
                report.Add($"item_nam_tbl: items {itemOfName[name]} and {item} are both called {name}");
            if (item is >= Weapons and < Accessories && (name == Spare) != (Strength(item) == 0))
                report.Add($"item_nam_tbl {item}: {name} has the strength {Strength(item)}");
        }
    }

    static int Strength(int item) => item < Armour ? wep_str_tbl[item - Weapons] : amr_def_tbl[item - Armour];

    [DataCheck]
    static void ChipsCarryTheNameOfTheirSkill(DataReport report)
    {
        for (var item = SkillChips; item < SpareSkillChips; item++)
            if (item_nam_tbl[item] != $"ＳＣ［{skill_name_tbl[item_dat_tbl[item][3]]}］")
                report.Add($"item_nam_tbl {item}: the skill in {item_nam_tbl[item]} is {skill_name_tbl[item_dat_tbl[item][3]]}");
    }

    [DataCheck]
    static void PassiveSkillsSaySo(DataReport report)
    {
        for (var skill = 0; skill < NotInUse; skill++)
            if (skill_setumei_tbl[skill][0].StartsWith("［パッシブ］", StringComparison.Ordinal) != skill is >= Passives and < OwnSkills)
                report.Add($"skill_setumei_tbl {skill}: only passive skills begin with ［パッシブ］, and all of them do");
    }

    /// <summary>What players read of rows and columns: see SkillRange.</summary>
    [DataCheck]
    static void SkillTextsNameTheirRange(DataReport report)
    {
        for (var skill = 0; skill < NotInUse; skill++)
            foreach (var (range, name) in new[] { (SkillRange.Column, "横１列"), (SkillRange.Row, "縦１列") })
                if (skill is < Passives or >= OwnSkills
                    && skill_setumei_tbl[skill].Any(line => line.Contains(name, StringComparison.Ordinal)) != (skill_data_tbl[skill][4] == range))
                    report.Add($"skill_setumei_tbl {skill}: skills of the range {range} and no others say {name}; this one has the range {skill_data_tbl[skill][4]}");
    }

    /// <summary>How much damage texts promise, and up to which power. All hits together do at least as much as a plain blow.</summary>
    static readonly (string Told, int Most)[] damages = [("小ダメージ", 200), ("中ダメージ", 320), ("大ダメージ", 500), ("特大ダメージ", 650), ("極大ダメージ", short.MaxValue)];

    [DataCheck]
    static void SkillsDoTheDamageThatTheyTell(DataReport report)
    {
        const int PlainBlow = 100;
        for (var skill = 0; skill < NotInUse; skill++)
            if (Array.FindLast(damages, damage => string.Concat(skill_setumei_tbl[skill]).Contains(damage.Told, StringComparison.Ordinal)) is { Told: not null } told
                && skill_data_tbl[skill] is var row && (row[SkillColumn.Power] * row[SkillColumn.Hits] < PlainBlow || told != Array.Find(damages, damage => row[SkillColumn.Power] <= damage.Most)))
                report.Add($"skill_setumei_tbl {skill}: {told.Told} does not fit {row[SkillColumn.Hits]} × {row[SkillColumn.Power]} % in skill_data_tbl");
    }

    [DataCheck]
    static void DollTextsBreakOnce(DataReport report)
    {
        for (var member = 0; member < doll_unique_tbl.Length; member++)
            if (doll_unique_tbl[member][1].Count(letter => letter == '、') != 1)
                report.Add($"doll_unique_tbl {member}: the screen breaks the sentence at its one 、");
    }

    [GeneratedRegex("%P[0-5]")]
    private static partial Regex NameCode();

    [GeneratedRegex("を[０-９]+")]
    private static partial Regex Amount();

    [GeneratedRegex(@"[\x00-\x7F]")]
    private static partial Regex HalfWidth();
}
