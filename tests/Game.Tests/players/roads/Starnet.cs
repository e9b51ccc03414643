namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/10, when the gate has opened, to 4/30.</summary>
    public static void Starnet(StoryWay way)
    {
        way.GoTo("starnet");
        way.StepOn("first-step");
        way.TalkTo("切符売りの人");
        way.TalkTo("かけ屋の人");
        way.TalkTo("庭師の人");
        way.TalkTo("宿の主");
        way.TalkTo("北の靴ふき台", "すべる"); // over the whole town, back to the pier
        way.TalkTo("桟橋の案内係"); // who has seen somebody with large ears
        way.StepOn("dark-side");
        Assert.Equal(new(4, 30), gameSystem.StoryNow(way.App));
        Shop(way);
    }
}
