using GDATA;

namespace Valtena.Bench;

sealed class LaterRoad : IMeasure
{
    public static string About => "all fights from the second act on within a minute: what they cost who thinks and who only strikes";

    const int Battles = 24, BattlesOfGroup = 10, NameWidth = 26;

    public void Run()
    {
        using var hall = new BattleHall();
        var player = new Journey(hall, Shopping.Everything);
        Console.WriteLine($"{"",-NameWidth}level   HP att def spd | won rounds lost GP heaviest | strikes: won rounds lost | exp gold | worst group");
        foreach (var stop in Road.Stops)
        {
            player.GoTo(stop);
            if (!stop.IsInFirstAct)
            {
                var thinks = player.Sample(Battles);
                var told = stop.Name + new string(' ', Math.Max(NameWidth - stop.Name.Sum(static letter => letter > 0xFF ? 2 : 1), 0))
                    + $"{player.Level,5:0.0} {player.Hp,4:0} {player.Attack,3:0} {player.Defence,3:0} {player.Speed,3:0} | "
                    + $"{100 * thinks.Won,3:0} {thinks.Rounds,6:0.0} {thinks.HpLost,4:0} {thinks.GpSpent,3:0} {thinks.Heaviest,4:0}";
                if (stop.Boss < 0)
                {
                    var strikes = player.Sample(Battles, Fighting.OnlyStrikes);
                    var groups = GDAT.map_monster_group_tbl[stop.Area].Distinct().Where(static group => group < BtlGroup.FirstFixed)
                        .Select(group => (group, player.Sample(BattlesOfGroup, Fighting.Thinks, group)))
                        .OrderByDescending(static one => one.Item2.HpLost - 100 * one.Item2.Won).ToArray();
                    told += $" | {100 * strikes.Won,3:0} {strikes.Rounds,6:0.0} {strikes.HpLost,4:0} | {thinks.Experience,5:0} {thinks.Gold,5:0} | "
                        + string.Join("  ", groups.Select(static one => $"{one.group}: {100 * one.Item2.Won:0}/{one.Item2.Rounds:0.0}/{one.Item2.HpLost:0}"));
                }
                Console.WriteLine(told);
            }
            player.Stay();
        }
    }
}
