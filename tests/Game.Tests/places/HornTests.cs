namespace Valtena.Game.Tests;

/// <summary>The mountain on which horns bar the way until somebody has looked at them, and ledges lead down only.</summary>
public class HornTests
{
    [Fact]
    public void Horns_draw_in_for_who_has_looked()
    {
        using var way = new StoryWay();
        way.BeginAt("horn", 2, 120);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Horn(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("world");
    }
}
