namespace Valtena.Bench;

sealed class GreatFights : IMeasure
{
    public static string About => "who wins the great fights of the first act: with and without shops, with and without heeding what the enemy announces";

    const int Players = 4, Battles = 25, NameWidth = 26;

    static readonly Dictionary<string, Stop[]> quests = new()
    {
        ["大ダコ缶ガンテツ"] = [new("はぐれヤブジシ", 1, 90, Boss: 177), new("オオイビキバット", 1, 90, Boss: 178)],
        ["門番シュロス"] = [new("ごみ分別ロボ", 2, 60, Boss: 179), new("畑荒らしのカズラ", 2, 60, Boss: 180), new("密輸団の用心棒", 2, 60, Boss: 182), new("迷いの森の主", 2, 60, Boss: 191)],
    };

    public void Run()
    {
        using var hall = new BattleHall();
        var players = Enum.GetValues<Shopping>().Reverse()
            .Select(shopping => Enumerable.Range(0, Players).Select(luck => new Journey(hall, shopping, luck)).ToArray()).ToArray();
        Console.WriteLine($"{"won %",-NameWidth}  all  half  none | deaf:  all  half  none | level    HP  rounds  HP lost %  heaviest blow %");
        foreach (var stop in Road.Stops.TakeWhile(static stop => stop.IsInFirstAct))
        {
            foreach (var great in quests.GetValueOrDefault(stop.Name, []).Append(stop).Where(static one => one.Boss >= 0))
                Console.WriteLine(Compare(players, great));
            foreach (var player in players.SelectMany(static some => some))
            {
                player.GoTo(stop);
                player.Stay();
            }
        }
    }

    static string Compare(Journey[][] players, Stop great)
    {
        var listening = Array.ConvertAll(players, some => Array.ConvertAll(some, player => Fight(player, great, listens: true)));
        var deaf = Array.ConvertAll(players, some => some.Average(player => Fight(player, great, listens: false).Result.Won));
        var best = listening[0];
        return great.Name + new string(' ', Math.Max(NameWidth - 2 * great.Name.Length, 0))
            + string.Concat(listening.Select(static some => $"{100 * some.Average(static one => one.Result.Won),5:0} ")) + "|      "
            + string.Concat(deaf.Select(static won => $"{100 * won,5:0} "))
            + $"| {best.Average(static one => one.Level),5:0.0} {best.Average(static one => one.Hp),5:0} "
            + $"{best.Average(static one => one.Result.Rounds),7:0.0} {best.Average(static one => one.Result.HpLost),10:0} {best.Max(static one => one.Result.Heaviest),16:0}";
    }

    static (Outcome Result, double Level, double Hp) Fight(Journey player, Stop great, bool listens)
    {
        (player.Listens, player.Answer) = (listens, listens ? Answers.For : null);
        var seen = player.Visit(great, () => (player.Sample(Battles), player.Level, player.Hp));
        (player.Listens, player.Answer) = (true, Answers.For);
        return seen;
    }
}
