namespace Valtena.Bench;

/// <summary>The road of the story, place by place: how its battles go for a player who has fought and shopped on the way, and how its bosses go for one who has bought nothing.</summary>
sealed class Fights : IMeasure
{
    static readonly Stop[] road =
    [
        new("草原の警備機", 1, 0, -1, Boss: 150, Joins: 1),
        new("カッツェの町周辺", 1, 10, 0, Area: 0),
        new("小さな家の森", 1, 25, 0, Area: 20),
        new("ゾマー鉱山　東", 1, 35, 0, Area: 21),
        new("ゾマー鉱山　西", 1, 35, 0, Area: 22, Boxes: 11),
        new("穴掘り機モグラー", 1, 50, 0, Boss: 151),
        new("ゾマー鉱山～ゼーフント", 1, 75, 1, Area: 1),
        new("ゼーフント　西の丘", 1, 90, 1, Area: 2, Joins: 2),
        new("大ダコ缶ガンテツ", 1, 120, 1, Boss: 152),
        new("オーアベース", 1, 150, 1, Area: 23),
        new("オーアベース　奥", 1, 150, 1, Area: 24, Boxes: 12),
        new("炉心番クモガネ", 1, 180, 1, Boss: 153),
        new("地下廃墟周辺", 2, 5, 1, Area: 3),
        new("地下廃墟", 2, 5, 1, Area: 25, Joins: 3),
        new("鎧の王ムクロ", 2, 10, 1, Boss: 154, Boxes: 13),
        new("ムントベース", 2, 30, 1, Area: 26),
        new("ムントベース　奥", 2, 30, 1, Area: 27, Boxes: 14),
        new("巨兵ムント", 2, 30, 1, Boss: 155),
        new("ヒルシュの町周辺", 2, 45, 2, Area: 4),
        new("門番スフェル", 2, 60, 2, Boss: 156, Boxes: 15),

        new("ケングルの町周辺", 2, 80, 3, Area: 5),
        new("闘士ガルガ", 2, 100, 3, Boss: 157),
        new("ゲルベラの角", 2, 120, 3, Area: 28, Joins: 4),
        new("ゲルベラの角　頂", 2, 120, 3, Area: 29, Boxes: 16),
        new("角の主ゲルベラ", 2, 120, 3, Boss: 158),
        new("アオゲベース周辺", 2, 135, 3, Area: 6),
        new("アオゲベース", 2, 135, 3, Area: 30),
        new("アオゲベース　奥", 2, 155, 3, Area: 31, Boxes: 17),
        new("解析体アオゲ", 2, 155, 3, Boss: 159),

        new("オルヒデの寝床", 3, 5, 3, Area: 32, Joins: 5),
        new("花の主オルヒデ", 3, 5, 3, Boss: 161, Boxes: 18),
        new("ハーゼの町周辺", 3, 25, 4, Area: 7),
        new("ハルスベース", 3, 40, 4, Area: 33),
        new("ハルスベース　未確認", 3, 40, 4, Area: 34, Boxes: 19),
        new("双剣のハルス", 3, 40, 4, Boss: 162),
        new("ダクス平原　東", 3, 85, 4, Area: 8),
        new("ダクス平原　西", 3, 85, 4, Area: 9),
        new("ヘルプスト坑道　東", 3, 90, 4, Area: 35),
        new("ヘルプスト坑道　西", 3, 90, 4, Area: 36, Boxes: 20),
        new("坑道の主ヘルプ", 3, 120, 4, Boss: 163),
        new("デルフィーン海岸", 3, 150, 5, Area: 10),
        new("デルフィーン高原", 3, 175, 5, Area: 11),
        new("海", 3, 200, 5, Area: 14),

        new("スターネット周辺", 4, 10, 6, Area: 12),
        new("コプフベース", 4, 45, 6, Area: 37),
        new("頭脳体コプフ", 4, 45, 6, Boss: 165, Boxes: 21),
        new("星の原", 4, 65, 6, Area: 13),
        new("未確認エリアＡ", 4, 65, 7, Area: 39),
        new("リーリエの横穴", 4, 85, 7, Area: 38),
        new("夢見のリーリエ", 4, 100, 7, Boss: 166, Boxes: 22),
        new("未確認エリアＢ", 4, 100, 7, Area: 40),
        new("未確認エリアＣ", 4, 150, 8, Area: 41),

        new("devorar の島", 5, 5, 8, Area: 15),
        new("devorar", 5, 20, 8, Area: 45),
        new("番人ヴォラー", 5, 40, 8, Boss: 167),
        new("devorar　奥", 5, 60, 8, Area: 46, Boxes: 23),
        new("将軍ディーゼル", 5, 60, 8, Boss: 164),
        new("未確認エリアＤ", 5, 60, 8, Area: 42),
        new("貪るものデヴォラ", 5, 100, 8, Boss: 168),
        new("思考体ネビュラ", 5, 100, 8, Boss: 170),

        new("無限回廊　広間１", 5, 120, 8, Area: 47),
        new("未確認エリアＥ", 5, 120, 8, Area: 43),
        new("無限回廊 11", 5, 120, 8, Area: 55),
        new("無限回廊　広間３", 5, 120, 8, Area: 49),
        new("未確認エリアＦ", 5, 120, 8, Area: 44),
        new("無限回廊 31", 5, 120, 8, Area: 57),
        new("無限回廊 41", 5, 120, 8, Area: 58),
        new("無限回廊 51", 5, 120, 8, Area: 59),
        new("無限回廊 61", 5, 120, 8, Area: 60),
        new("無限回廊 71", 5, 120, 8, Area: 61),
        new("無限回廊 81", 5, 120, 8, Area: 62),
        new("無限回廊 91", 5, 120, 8, Area: 63),
        new("devorar 下層", 5, 120, 8, Area: 51, Boxes: 24),
    ];

    public void Run()
    {
        using var hall = new BattleHall();
        var (buyer, other) = (new Journey(hall, buys: true), new Journey(hall, buys: false));
        var part = "";
        foreach (var stop in road)
        {
            if (part != (part = PartOf(stop)))
                Console.WriteLine($"\n{part,-26} level    HP attack defence speed | won %  rounds  HP lost %  GP spent  experience    gold    purse | without shops: won %");
            var with = Visit(buyer, stop);
            Console.Write($"{Wide(stop.Name, 26)} {buyer.Level,5:0.0} {buyer.Hp,5:0} {buyer.Attack,6:0} {buyer.Defence,7:0} {buyer.Speed,5:0} | {100 * with.Won,5:0} {with.Rounds,7:0.0} {with.HpLost,10:0} {with.GpSpent,9:0} {with.Experience,11:0} {with.Gold,7:0} {Journey.Gold,8}");
            buyer.Stay();
            var without = Visit(other, stop);
            Console.WriteLine($" | {100 * without.Won,21:0}");
            other.Stay();
        }
    }

    static string PartOf(Stop stop) => stop switch
    {
        { Chapter: 1 } or { Chapter: 2, Value: < 80 } => "act 1",
        { Chapter: 5, Value: > 100 } => "after the story",
        _ => $"act {stop.Chapter}",
    };

    static Outcome Visit(Journey journey, Stop stop)
    {
        journey.GoTo(stop);
        return journey.Sample();
    }

    /// <summary>Japanese letters are two columns wide.</summary>
    static string Wide(string text, int width) => text + new string(' ', Math.Max(width - text.Sum(static letter => letter > 0xFF ? 2 : 1), 0));
}
