using GDATA;

namespace Valtena.Bench;

/// <summary>A cup of the arena: three fights in a row, each with what the one before has left.</summary>
static class Cup
{
    /// <summary>Each cup at both ranks.</summary>
    public static int Matches => GDAT.tougijyou_jyouken_list.Length;

    /// <summary>How it goes for a party of the level that the counter names, or of a lower one. Rounds are those of all three, HP lost what is gone in the end.</summary>
    public static Outcome Fight(BattleHall hall, int match, int battles, int levelsMissing = 0)
    {
        const int FirstGroup = 208, Rounds = 3;
        var level = GDAT.tougijyou_info_tbl[match, 0];
        var road = GDAT.storyRoadTbl.MinBy(step => Math.Abs(step.Level - level));
        var player = Journey.At(hall, road.From, road.Level - level + levelsMissing, match);
        return player.Visit(new Stop("", road.From.Chapter, road.From.Value, Boss: FirstGroup + Rounds * match), () => player.Sample(battles));
    }
}
