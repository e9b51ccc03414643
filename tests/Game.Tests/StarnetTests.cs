namespace Valtena.Game.Tests;

/// <summary>The town on glass, where one finds people by what lies below their feet.</summary>
public class StarnetTests
{
    [Fact]
    public void Who_looks_down_finds_everybody_and_who_waits_a_screw()
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, 10);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        StoryRoad.Starnet(way);
        Assert.True(IsMirrored(way, "on-glass"));
        Assert.False(IsMirrored(way, "landing"));
        way.OpenBoxesNearby();
        way.TalkTo("駅長の人", "止めてみる");
        way.LoseNextGreatFight();
        way.StepOn("platform");
        way.ContinueAt("starnet", 4, 65);
        StoryRoad.SkyShip(way);
    }

    static bool IsMirrored(StoryWay way, string place)
    {
        way.StepOn(place);
        var (x, y) = way.CellOf(way.App.plyIdx);
        return way.Game.Core.CheckWaterChip(way.App.scr_hensu[Hensu.Map], x, y) != 0;
    }
}
