using GDATA;

namespace Valtena.Bench;

sealed class Cups : IMeasure
{
    public static string About => "the arena: three fights in a row for a party of the level that the counter names, and five levels below";

    const int FirstGroup = 208, Matches = 8, Rounds = 3, Battles = 15;

    public void Run()
    {
        for (var match = 0; match < Matches; match++)
        {
            using var hall = new BattleHall();
            var level = GDAT.tougijyou_info_tbl[match, 0];
            var road = GDAT.storyRoadTbl.MinBy(step => Math.Abs(step.Level - level));
            var told = $"cup {match / 2 + 1} rank {match % 2 + 1} level {level,3}";
            for (var team = 0; team < Rounds; team++)
            {
                told += " |";
                foreach (var missing in (int[])[0, 5])
                {
                    var player = Journey.At(hall, road.From, road.Level - level + missing, match: match);
                    var one = player.Visit(new Stop("", road.From.Chapter, road.From.Value, Boss: FirstGroup + Rounds * match + team), () => player.Sample(Battles));
                    told += $" {100 * one.Won,3:0} {one.Rounds,4:0.0} {one.HpLost,3:0}";
                }
            }
            Console.WriteLine(told);
        }
    }
}
