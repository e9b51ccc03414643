using GDATA;
using MENUSTR;

namespace Valtena.Bench;

/// <summary>The great fights from the second act on, for the party of "./play --fight".</summary>
static class LaterGreatFights
{
    public static IEnumerable<Stop> Stops => GDAT.storyFightTbl.Where(static row => Answers.IsKnownFor(row[0]))
        .Select(static row => new Stop(MSTR.monster_name_tbl[GDAT.monster_group_tbl[row[0]].First(static enemy => enemy >= 0)], row[1], row[2], Boss: row[0]));

    public static Outcome Fight(BattleHall hall, Stop stop, Func<int, Wish?> answer, int battles, int levelsMissing = 0, Fighting fighting = Fighting.Thinks)
    {
        var player = Journey.At(hall, new(stop.Chapter, stop.Value), levelsMissing);
        (player.Listens, player.Answer, player.Order) = (answer == Answers.For, answer, answer == Answers.For ? Answers.Fighters : Answers.WrongFighters);
        return player.Visit(stop, () => player.Sample(battles, fighting));
    }
}
