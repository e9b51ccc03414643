using GDATA;
using MENUSTR;

namespace Valtena.Bench;

sealed class Group : IMeasure
{
    public static string About => "Group 157: who fights in a group of enemies, how each thinks, and who wins against them";

    // columns of set1_023
    public const int Thinking = 12, SkillSet = 13;

    const int Battles = 60, NameWidth = 24;

    public void Run()
    {
        if (Asked.Numbers.Length == 0)
            return;
        using var hall = new BattleHall();
        foreach (var group in Asked.Numbers.Where(static group => group < GDAT.monster_group_tbl.Length))
        {
            var row = GDAT.monster_group_tbl[group];
            foreach (var enemy in (group < BtlGroup.FirstFixed ? row[..4] : row).Where(static enemy => enemy >= 0).Distinct())
                Print($"{enemy} {MSTR.monster_name_tbl[enemy]}: level {GDAT.monster_dat_tbl2[enemy][EnemyColumn.Level]}, mind {GDAT.set1_023[enemy][Thinking]}, skill set {GDAT.set1_023[enemy][SkillSet]}",
                    Minds.Tell(GDAT.set1_023[enemy][Thinking], SkillsOf(enemy)));
            Measure(hall, group);
        }
    }

    public static short[]? SkillsOf(int enemy) => GDAT.set1_023[enemy][SkillSet] is > 0 and var set ? GDAT.monster_skill_tbl[set - 1] : null;

    public static void Print(string heading, IEnumerable<string> lines)
    {
        Console.WriteLine(heading);
        foreach (var line in lines)
            Console.WriteLine($"    {line}");
    }

    static void Measure(BattleHall hall, int group)
    {
        var place = Road.Stops.FirstOrDefault(stop => stop.Boss == group || (stop.Area >= 0 && GDAT.map_monster_group_tbl[stop.Area].Contains((short)group)));
        if ((gameSystem.TimeOfFight(group) ?? (place is null ? null : new StoryTime(place.Chapter, place.Value))) is not { } time)
        {
            Console.WriteLine($"The story never comes to group {group}: storyFightTbl says when a fight is.");
            return;
        }
        var stop = new Stop($"{group}", time.Chapter, time.Value, Boss: group);
        Console.WriteLine($"{$"at {time.Chapter}/{time.Value}",-NameWidth} won %  rounds  HP lost %  heaviest blow %  levels gained");
        var nextLevel = GDAT.ply_next_lv[gameSystem.RoadAt(time).Level - 1];
        Tell("understands", Answers.For);
        Tell("only guards", Answers.OfHabit);
        Tell("heeds nothing", Answers.OfHaste);
        Tell("two levels too low", Answers.For, levelsMissing: 2);
        Tell("fights by itself", Answers.OfHaste, fighting: Fighting.Automatic);

        void Tell(string who, Func<int, Wish?> answer, int levelsMissing = 0, Fighting fighting = Fighting.Thinks)
        {
            var one = LaterGreatFights.Fight(hall, stop, answer, Battles, levelsMissing, fighting);
            Console.WriteLine($"  {who,-NameWidth + 2}{100 * one.Won,6:0}{one.Rounds,8:0.0}{one.HpLost,11:0}{one.Heaviest,17:0}{one.Experience / nextLevel,15:0.0}");
        }
    }
}
