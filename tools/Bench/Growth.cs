using GDATA;

namespace Valtena.Bench;

sealed class Growth : IMeasure
{
    public static string About => "the six from level 1 to 99, each with the best gear to be had by then; what it costs, and the gold that fights bring";

    const int Characters = 6, Levels = 99, Step = 3;
    const int Weapon = 4, Armour = 5, Accessory = 7; // columns of init_ply_data

    /// <summary>How far a player is at a level.</summary>
    sealed record Progress(double Level, int Town, int[] Boxes, long Gold);

    /// <summary>What is told of each character: heading, digits, value.</summary>
    static readonly (string Heading, int Digits, Func<gameSystem.ChrParamData, int> Value)[] values =
    [
        ("HP of each", 4, static one => one.hp_max),
        ("attack", 3, static one => one.atk),
        ("defence", 3, static one => one.def),
        ("speed", 3, static one => one.spd),
    ];

    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;

    public void Run()
    {
        using var hall = new BattleHall();
        var road = Walk(hall);
        Console.WriteLine($"level{string.Concat(values.Select(static value => " | " + value.Heading.PadRight(Characters * (value.Digits + 2))))} |  price of gear  gold found");
        for (var level = 1; level <= Levels; level += level == 1 ? Step - 1 : Step)
        {
            var now = road.Last(stop => stop.Level <= level);
            hall.Reset(0);
            var price = 0;
            for (var character = 0; character < Characters; character++)
            {
                var start = GDAT.init_ply_data[character];
                var weapon = Best(character, start[Weapon], ItemNumbers.Weapons, ItemNumbers.Armour, now);
                var armour = Best(character, start[Armour], ItemNumbers.Armour, ItemNumbers.Accessories, now);
                BattleHall.Join(character, level, weapon, armour, start[Accessory]);
                price += Math.Max(GDAT.item_price_tbl[weapon], 0) + Math.Max(GDAT.item_price_tbl[armour], 0);
            }
            var party = Enumerable.Range(0, Characters).Select(static character => Core.GetBtlChrParamData(App, character, 0)).ToArray();
            var told = values.Select(value => " | " + string.Concat(party.Select(one => value.Value(one).ToString().PadLeft(value.Digits + 2))));
            Console.WriteLine($"{level,5}{string.Concat(told)} | {price,14} {now.Gold,11}");
        }
    }

    /// <summary>The road to its end, with what a player has on arriving at each place.</summary>
    static List<Progress> Walk(BattleHall hall)
    {
        var (player, road, boxes, gold) = (new Journey(hall, Shopping.Everything), new List<Progress>(), new List<int>(), (long)Journey.Gold);
        foreach (var stop in Road.Stops)
        {
            player.GoTo(stop);
            boxes.AddRange(GDAT.treasure_boxes.Where(box => box[0] == stop.Boxes).Select(static box => (int)box[3]));
            road.Add(new(player.Level, stop.Town, [.. boxes], gold));
            var before = Journey.Gold;
            player.Stay();
            gold += Journey.Gold - before;
        }
        return road;
    }

    static int Best(int character, int start, int first, int end, Progress now)
        => Enumerable.Range(first, end - first).Where(item => Core.CanSoubiItem(character, item) && (item == start || now.Boxes.Contains(item) || Journey.IsSold(item, now.Town)))
            .MaxBy(static item => Core.get_soubi_dat(App, item));
}
