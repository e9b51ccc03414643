namespace Valtena.Game.Tests;

/// <summary>A stair for giants: one falls past most of it, and into its garden only from half way up.</summary>
public class AreaDTests
{
    [Fact]
    public void Each_fall_leads_elsewhere_and_who_turns_back_on_the_stair_lands_in_the_garden()
    {
        using var way = new StoryWay();
        way.BeginAt("area-d", 5, 60);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        foreach (var box in new[] { "228", "229", "231" }) // in one fall
            way.Open(box);
        way.StepOn("half-way");
        way.GoThrough("jump-18");
        way.Open("232");
        way.StepOn("half-way");
        way.StepOn("below-gate");
        way.Open("230");
        Assert.Equal(1, way.Game.Core.get_have_item_num(way.App, 520, 0));
        way.StepOn("half-way");
        way.StepOn("below-gate");
        way.GoTo("world");
    }
}
