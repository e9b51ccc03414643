namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/175, the night of the grey choir, to 4/5: a wrong note makes a gap, but only once.</summary>
    public static void Plateau(StoryWay way)
    {
        way.GoTo("plateau");
        way.StepOn("cloak-leaf");
        Assert.True(way.IsThere("うしろの左"));
        way.StepOn("middle");
        way.StepOn("cloak-leaf");
        Assert.False(way.IsThere("まんなかの左")); // a hundred have learnt it
        way.StepOn("cloak-star");
        way.LoseNextGreatFight();
        way.StepOn("before-her");
        way.TalkTo("指揮する長"); // without the scene that led to it
        way.StepOn("gap-c");
        Assert.Equal(("plateau", 200), (way.Map, way.Act3));
        way.GoTo("delphin");
        way.TravelTo("gate-room");
        Assert.Equal(new StoryTime(4, 5), gameSystem.StoryNow(way.App));
    }
}
