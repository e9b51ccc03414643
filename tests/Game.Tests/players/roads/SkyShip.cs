namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/65, when the gate is broken, to 4/75.</summary>
    public static void SkyShip(StoryWay way)
    {
        way.TalkTo("船の技師");
        way.TalkTo("作業台");
        way.TalkTo("広場の船");
        way.TalkTo("星の噴水");
        way.TalkTo("船の技師", "いっしょにさがす");
        way.TalkTo("乗る技師", "行く");
        Assert.Equal(("world", new(4, 75)), (way.Map, gameSystem.StoryNow(way.App)));
    }
}
