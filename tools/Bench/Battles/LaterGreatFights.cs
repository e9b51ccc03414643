using GDATA;
using MENUSTR;

namespace Valtena.Bench;

/// <summary>The great fights from the second act on, and those of the corridor, for the party of "./play --fight".</summary>
static class LaterGreatFights
{
    public static IEnumerable<Stop> Stops => GDAT.storyFightTbl.Select(static row => (int)row[0]).Where(Answers.IsKnownFor)
        .Concat(GDAT.fight_answers.Select(static row => row.Group).Where(static group => gameSystem.TimeOfFight(group) == null)).Select(StopOf);

    /// <summary>A fight at its time; after the end for those that nothing gives a time.</summary>
    public static Stop StopOf(int group)
    {
        var time = gameSystem.TimeOfFight(group) ?? StoryTime.LastQuest;
        return new(MSTR.monster_name_tbl[GDAT.monster_group_tbl[group].First(static enemy => enemy >= 0)], time.Chapter, time.Value, Boss: group);
    }

    /// <summary>Who fights wardens of the corridor is about as strong as they are. Below 0: levels above those of the time.</summary>
    public static int LevelsMissing(int group)
        => gameSystem.TimeOfFight(group) != null ? 0 : Math.Min(gameSystem.RoadAt(StoryTime.LastQuest).Level - GDAT.monster_group_tbl[group].Where(static enemy => enemy >= 0).Max(static enemy => GDAT.monster_dat_tbl2[enemy][EnemyColumn.Level]), 0);

    public static Outcome Fight(BattleHall hall, Stop stop, Func<int, Wish?> answer, int battles, int levelsMissing = 0, Fighting fighting = Fighting.Thinks)
    {
        var player = Journey.At(hall, new(stop.Chapter, stop.Value), levelsMissing + LevelsMissing(stop.Boss));
        (player.Listens, player.Answer, player.Order) = (answer == Answers.For, answer, answer == Answers.For ? Answers.Fighters : Answers.WrongFighters);
        return player.Visit(stop, () => player.Sample(battles, fighting));
    }
}
