namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/5, the morning after the small house, to 3/25.</summary>
    public static void Orchid(StoryWay way)
    {
        way.GoTo("orchid");
        way.StepOn("stone-1");
        way.StepOn("stone-2");
        way.StepOn("stone-4");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.TalkTo("白いつぼみ", "ゆする", "呼ぶ", "すわって");
        way.StepOn("bed-edge");
        Assert.Equal(("orchid", 25), (way.Map, way.Act3));
    }
}
