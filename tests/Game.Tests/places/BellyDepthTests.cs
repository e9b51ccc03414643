using RoREZ;

namespace Valtena.Game.Tests;

/// <summary>Where the great beast keeps what it has eaten: a hall that mirrors everybody, and below it a table for three.</summary>
public class BellyDepthTests
{
    [Fact]
    public void Whoever_asks_and_waits_brings_everybody_home()
    {
        using var way = new StoryWay();
        way.BeginAt("belly", 5, 80);
        way.GoTo("belly-depth");
        Assert.Empty(way.OutOfReach());
        way.Avoid("table-edge");
        Assert.Contains("青いいす", way.OutOfReach()); // nobody gets to his seat without having been greeted
        way.Avoid();
        way.Before = way.SaveAndLoad;
        StoryRoad.BellyDepth(way);
        Assert.Equal(6, Bench.Journey.Party.Count());
        Assert.All(Enumerable.Range(SkillNumbers.OwnSkills, SkillNumbers.DollSkills - SkillNumbers.OwnSkills), skill => Assert.Contains(Bench.Journey.Party, member => way.Game.Core.GetCharaSkillFlag(way.App, member, skill)));
    }

    /// <summary>The long talk before it lets nobody hurry, and no key means anything else then.</summary>
    [Fact]
    public void Who_has_lost_the_last_fight_can_get_ready_for_it()
    {
        using var way = new StoryWay();
        way.BeginAt("belly-depth", 5, 100);
        way.StepOn("table-edge");
        way.LoseNextGreatFight();
        way.TalkTo("青いいす");
        way.Press("X");
        Assert.NotEqual(0, way.App.scr_hensu[Hensu.Leader]); // somebody else leads
        way.Press("Escape");
        Assert.True(Bridge.Instance.IsActive); // the menu
    }
}
