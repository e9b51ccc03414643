using System.Text.RegularExpressions;
using static GDATA.GDAT;
using static QUESTDATA.QDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Every quest is listed once, can be read, can be done, and pays with something that exists.</summary>
static partial class QuestChecks
{
    /// <summary>A map has at most so many cells each way.</summary>
    const int MapSide = 300;

    // what fits into the quest book, with the party's own names
    const int StoryTitle = 11;
    const int SubTitle = 12;
    const int Line = 25;
    const int Place = 15;
    const int Goal = 21;
    const int Client = 13;

    static bool IsSub(int quest) => quest is >= QuestNumber.FirstSub and < QuestNumber.FirstDaily;

    [DataCheck]
    static void ListsNameEveryQuestOnce(DataReport report)
    {
        if (!quest_narabi_tbl.Order().SequenceEqual(Enumerable.Range(0, quest_narabi_tbl.Length).Select(quest => (short)quest)))
            report.Add("quest_narabi_tbl: not every quest stands there once");
        for (var row = 0; row < quest_narabi_tbl.Length; row++)
            if (quest_narabi_tbl[row] < QuestNumber.StoryEnd != row < QuestNumber.StoryEnd || IsSub(quest_narabi_tbl[row]) != row is >= QuestNumber.StoryRows and < QuestNumber.StoryRows + QuestNumber.FirstDaily - QuestNumber.FirstSub)
                report.Add($"quest_narabi_tbl {row}: quest {quest_narabi_tbl[row]} belongs to another list");
        if (!sub_quest_narabi_tbl.Order().SequenceEqual(Enumerable.Range(QuestNumber.FirstSub, sub_quest_narabi_tbl.Length).Select(quest => (short)quest)))
            report.Add("sub_quest_narabi_tbl: not every quest stands there once");
    }

    [DataCheck]
    static void TextsFitTheQuestBook(DataReport report)
    {
        for (var quest = 0; quest < quest_name_tbl.Length; quest++)
        {
            var text = quest_setumei_tbl[quest];
            var place = $"quest_setumei_tbl {quest}";
            if (quest < QuestNumber.StoryEnd)
            {
                Text(report, $"quest_name_tbl {quest}", quest_name_tbl[quest], StoryTitle);
                Lines(report, place, text.AsSpan(..^2), 2, 6);
                Labelled(report, place, text[^2], "場所：", Place);
                Labelled(report, place, text[^1], "目的：", Goal);
            }
            else if (IsSub(quest))
            {
                Text(report, $"quest_name_tbl {quest}", quest_name_tbl[quest], SubTitle);
                Text(report, place, text[0], Client);
                Lines(report, place, text.AsSpan(2..), 2, 3);
                var map = sub_quest_rura_tbl[Array.IndexOf(sub_quest_narabi_tbl, (short)quest)][0];
                if (text[1] != map_str[map])
                    report.Add($"{place}: says {text[1]}, but who asks waits in {map_str[map]}");
            }
            else if (quest_name_tbl[quest].Length > 0)
                report.Add($"quest_name_tbl {quest}: no quest can be added, since saved games know exactly those that there are");
        }
    }

    /// <summary>What the menu says and what the map of the world marks is one place.</summary>
    [DataCheck]
    static void GoalsNameThePlaceThatTheMapMarks(DataReport report)
    {
        for (var quest = 0; quest < QuestNumber.StoryEnd; quest++)
            Marked($"quest_place_tbl {quest}", new(quest_place_tbl[quest], quest_setumei_tbl[quest][^2], quest_setumei_tbl[quest][^1]));
        foreach (var (from, isOver, goal, way) in quest_step_tbl)
        {
            if (!isOver && goal.Destination >= 0) // otherwise no quest tells a way of its own
                WayFits($"quest_step_tbl {from}", from, way);
            Labelled(report, $"quest_step_tbl {from}", goal.Place, "場所：", Place);
            Labelled(report, $"quest_step_tbl {from}", goal.Purpose, "目的：", Goal);
            Marked($"quest_step_tbl {from}", goal);
        }

        void WayFits(string row, StoryTime from, string[] way)
        {
            const int MostLines = 6;
            var lines = Array.FindAll(way, static line => line.Length > 0);
            var quest = quest_narabi_tbl[Array.IndexOf(GDATA.GDAT.storyRoadTbl, gameSystem.RoadAt(from))];
            if (lines.Length > 0 && Array.IndexOf(quest_setumei_tbl[quest], gameSystem.BeforeWay) is var blank && (blank < 0 || blank + 1 + lines.Length > MostLines))
                report.Add($"{row}: quest {quest} has no room for its way");
            foreach (var line in lines)
                Text(report, row, line, Line);
        }

        void Marked(string row, StoryGoal goal)
        {
            const int Label = 3, Enough = 3; // ゾマー鉱山　西坑道 belongs to ゾマー鉱山
            if (goal.Destination >= 0 && !goal.Place.AsSpan(Label).StartsWith(MENUSTR.MSTR.mini_map_str[goal.Destination].AsSpan()[..Enough]))
                report.Add($"{row}: says {goal.Place}, but the map marks {MENUSTR.MSTR.mini_map_str[goal.Destination]}");
        }
    }

    [DataCheck]
    static void RewardsAndConditionsExist(DataReport report)
    {
        for (var sub = 0; sub < sub_quest_item_tbl.Length; sub++)
            if (QuestNumber.FirstSub + sub < QuestNumber.FirstDaily && ItemChecks.Item(report, $"sub_quest_item_tbl {QuestNumber.FirstSub + sub}", sub_quest_item_tbl[sub][1])
                && sub_quest_item_tbl[sub][2] is < 1 or > 99)
                report.Add($"sub_quest_item_tbl {QuestNumber.FirstSub + sub}: nobody can receive {sub_quest_item_tbl[sub][2]}");
        for (var sub = 0; sub < sub_quest_clear_tbl.Length; sub++)
            if (sub_quest_clear_tbl[sub] is var goal && (goal[0, 0] != 1 || goal[0, 1] != Hensu.SubQuests + sub))
                report.Add($"sub_quest_clear_tbl {sub}: it asks for the progress of another quest");
    }

    [DataCheck]
    static void WhatCountsCanBeFound(DataReport report)
    {
        var met = map_monster_group_tbl.SelectMany(area => area).Where(group => group >= 0 && group < monster_group_tbl.Length).SelectMany(group => monster_group_tbl[group].Take(group < 150 ? 4 : 9)).ToHashSet();
        foreach (var row in sub_quest_mon_cnt)
        {
            var (quest, target, what, isItem) = (row[0], row[2], row[4], row[5] == 1);
            var place = $"sub_quest_mon_cnt, quest {quest}";
            if (!IsSub(quest) || row[1] != Flg.Quests + quest)
                report.Add($"{place}: flag {row[1]} is not its state");
            if (!isItem)
                Enemy(what, place);
            else if (ItemChecks.Item(report, place, what) && !sub_quest_collect_tbl.Any(drop => drop[0] == row[1] && drop[2] == what && drop[3] == target))
                report.Add($"{place}: no enemy drops {target} of item {what}");
        }
        foreach (var drop in sub_quest_collect_tbl)
            Enemy(drop[1], $"sub_quest_collect_tbl, item {drop[2]}");

        void Enemy(int enemy, string place)
        {
            if (!met.Contains((short)enemy))
                report.Add($"{place}: enemy {enemy} is met nowhere");
        }
    }

    [DataCheck]
    static void WarpsLeadToWhoAsks(DataReport report)
    {
        for (var position = 0; position < sub_quest_rura_tbl.Length; position++)
        {
            var (map, x, y) = (sub_quest_rura_tbl[position][0], sub_quest_rura_tbl[position][1], sub_quest_rura_tbl[position][2]);
            var sub = sub_quest_narabi_tbl[position] - QuestNumber.FirstSub;
            if (warp_quest_tbl[sub].DestNum != map - 1)
                report.Add($"sub_quest_rura_tbl {position}: map {map} is not destination {warp_quest_tbl[sub].DestNum} of warp_quest_tbl {sub}");
            if (x is < 0 or >= MapSide || y is < 0 or >= MapSide)
                report.Add($"sub_quest_rura_tbl {position}: no map has a cell {x}, {y}");
        }
    }

    static void Lines(DataReport report, string place, ReadOnlySpan<string> slots, int least, int most)
    {
        var count = slots.IndexOf("");
        var lines = count < 0 ? slots : slots[..count];
        if (lines.Length < least || lines.Length > most || slots[lines.Length..].ContainsAnyExcept(""))
            report.Add($"{place}: {least} to {most} lines stand before the free ones");
        foreach (var line in lines)
            Text(report, place, line, Line);
    }

    static void Labelled(DataReport report, string place, string text, string label, int most)
    {
        if (!text.StartsWith(label, StringComparison.Ordinal) || text.Length == label.Length)
            report.Add($"{place}: \"{text}\" does not begin with {label}");
        Text(report, place, text, most);
    }

    static void Text(DataReport report, string place, string text, int most)
    {
        var shown = NameCode().Replace(text, code => chr_name_tbl[code.Value[2] - '0']);
        if (shown.Length == 0 || shown.Length > most || shown.Contains('%'))
            report.Add($"{place}: \"{shown}\" has {shown.Length} characters, not 1 to {most}, or a wrong name code");
    }

    [GeneratedRegex("%P[0-5]")]
    private static partial Regex NameCode();
}
