namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/5, on the last free day, to 5/20.</summary>
    public static void LastRest(StoryWay way) => way.SetStory(5, 20); // later: he walks it as soon as the place is built
}
