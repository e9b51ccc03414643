using GDATA;

namespace Valtena.Bench;

sealed class Cups : IMeasure
{
    public static string About => "the arena: who wins all three fights of a cup on the level that the counter names, and five levels below";

    const int Battles = 30;

    public void Run()
    {
        using var hall = new BattleHall();
        for (var match = 0; match < Cup.Matches; match++)
        {
            var told = $"cup {match / 2 + 1} rank {match % 2 + 1} level {GDAT.tougijyou_info_tbl[match, 0],3}";
            foreach (var missing in (int[])[0, 5])
            {
                var one = Cup.Fight(hall, match, Battles, missing);
                told += $" | {100 * one.Won,3:0} % in {one.Rounds,4:0.0} rounds, HP lost {one.HpLost,2:0} %";
            }
            Console.WriteLine(told);
        }
    }
}
