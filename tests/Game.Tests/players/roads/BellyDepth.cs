namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/80, before the hall of shadows, to 5/120, when all are on their way home.</summary>
    public static void BellyDepth(StoryWay way)
    {
        PassShadows(way);
        way.StepOn("hall-middle");
        way.TalkTo("リバールの立つ影", "このまま");
        way.TalkTo("エド･ガルの立つ影", "このまま");
        SendIn(way, 2, 4, 5); // two shadows look for their originals, who rest
        way.TalkTo("アルトの立つ影", "このまま");
        way.TalkTo("あたたかい床", "いい", "よくない", "灯で休む"); // who comes unprepared may still turn back
        way.TalkTo("影のいた灯", "ひと休み", "行く");
        way.TalkTo("デヴォラ", "戦う");
        Assert.Equal(100, way.App.scr_hensu[Hensu.Story + 4]);
        way.TalkTo("石段の古い灯", "ひと休み", "行く");
        way.StepOn("table-edge");
        way.LoseNextGreatFight();
        way.TalkTo("青いいす");
        way.TalkTo("ネビュラートの席", "もう一度", "もう一度", "待つ"); // without the scene that led to it
        Assert.True(way.App.scr_hensu[Hensu.Story + 4] >= 120); // at home the last morning begins by itself
    }

    /// <summary>Puts three in front, as the player does in the list of fighters.</summary>
    static void SendIn(StoryWay way, params int[] fighters)
    {
        var order = fighters.Concat(Bench.Journey.Party).Distinct().ToArray();
        for (var place = 0; place < order.Length; place++)
            way.App.scr_hensu[Hensu.Party + place] = way.App.scr_hensu[Hensu.Formation + place] = (short)order[place];
    }

    /// <summary>Each gate is barred for those whose shadows stand beside it.</summary>
    static void PassShadows(StoryWay way)
    {
        const int Alto = 0, Reina = 1, Hono = 3;
        foreach (var (gate, leader) in ((string, int)[])[("g1-behind", Reina), ("g2-behind", Hono), ("g3-behind", Alto)])
        {
            LetLead(way, leader);
            way.StepOn(gate);
        }
    }
}
