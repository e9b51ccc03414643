namespace Valtena.Game.Tests;

/// <summary>The harbour where one walks what one would sing.</summary>
public class DelphinTests
{
    [Fact]
    public void Who_can_walk_a_tune_needs_no_voice()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin:from-sea", 3, 61);
        Assert.Empty(way.OutOfReach());
        StoryRoad.DelphinToThroat(way);

        way.BeginAt("world:autumn-mine-west", 3, 150);
        StoryRoad.Delphin(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("plateau");
    }

    [Fact]
    public void Seven_steps_bring_the_music_back()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 200);
        var music = way.Game.Core.shared_data.bgm_no;
        StoryRoad.Call(way, "heart", "star", "drop", "moon", "leaf", "star", "leaf"); // two in the wrong order
        Assert.Equal((-1, -1), (music, way.Game.Core.shared_data.bgm_no));
        StoryRoad.Call(way, "heart", "star", "moon", "drop", "leaf", "star", "leaf");
        Assert.NotEqual(-1, way.Game.Core.shared_data.bgm_no);
    }
}
