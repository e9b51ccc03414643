namespace Valtena.Game.Tests;

/// <summary>The village where one talks with one's hands.</summary>
public class HiddenVillageTests
{
    [Fact]
    public void Who_makes_no_sound_is_told_all()
    {
        using var way = new StoryWay();
        way.BeginAt("world:hidden-village", 4, 120);
        StoryRoad.HiddenVillage(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
    }

    /// <summary>Dark planks tell on everybody but her; nobody is told on more than three times.</summary>
    [Fact]
    public void Planks_creak_three_times_and_never_below_her()
    {
        using var way = new StoryWay();
        way.BeginAt("hidden-village", 4, 121);
        Assert.False(way.IsThere("六足のスリッパ"));
        foreach (var plank in new[] { "dark-12", "dark-7", "dark-13", "dark-12" })
            way.StepOn(plank);
        Assert.True(way.IsThere("六足のスリッパ"));
    }
}
