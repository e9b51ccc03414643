namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/85, before a cave in which somebody sleeps, to 4/110.</summary>
    public static void Lilie(StoryWay way) => way.SetStory(4, 110); // later: he walks it as soon as the place is built
}
