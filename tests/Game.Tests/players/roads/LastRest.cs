namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/5, on the last free day, to 5/20.</summary>
    public static void LastRest(StoryWay way) => way.TalkTo("切り株", "待つ");
}
