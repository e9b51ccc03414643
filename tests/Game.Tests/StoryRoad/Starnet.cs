namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/10, when the gate has opened, to 4/30.</summary>
    public static void Starnet(StoryWay way) => way.SetStory(4, 30); // later: he walks it as soon as the place is built
}
