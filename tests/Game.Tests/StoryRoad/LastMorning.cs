namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/120, before dawn, to the end.</summary>
    public static void LastMorning(StoryWay way) => way.SetStory(6, 60); // later: he walks it as soon as the place is built
}
