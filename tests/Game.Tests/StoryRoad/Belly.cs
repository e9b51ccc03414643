namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/20, before the door on the island, to 5/80.</summary>
    public static void Belly(StoryWay way) => way.SetStory(5, 80); // later: he walks it as soon as the place is built
}
