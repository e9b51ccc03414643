namespace Valtena.Game.Tests;

/// <summary>The base that looks: its lights send back whom they find, and only who is seen gets over the pit.</summary>
public class EyeTests
{
    [Fact]
    public void Who_is_seen_comes_to_the_great_eye_and_wakes_before_its_door()
    {
        using var way = new StoryWay();
        way.BeginAt("eye", 2, 135);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Eye(way);
        way.SaveAndLoad();
        Assert.Empty(way.OutOfReach());
        way.GoTo("world");
    }
}
