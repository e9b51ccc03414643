namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/5, the morning before the gate that leads up, to 4/10.</summary>
    public static void Memories(StoryWay way)
    {
        way.StepOn("before-gate");
        Assert.Equal("small-house", way.Map);
        way.TalkTo("むかしの席", "食べる", "窓から投げる");
        Assert.Equal("gate-room", way.Map);
    }
}
