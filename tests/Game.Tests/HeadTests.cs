namespace Valtena.Game.Tests;

/// <summary>The head that thinks too much, and the field where it throws its dreams.</summary>
public class HeadTests
{
    [Fact]
    public void Who_has_no_answer_gets_to_the_bed_and_says_good_night()
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, 30);
        way.Before = way.SaveAndLoad;
        StoryRoad.Head(way);
        way.GoTo("head");
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
    }
}
