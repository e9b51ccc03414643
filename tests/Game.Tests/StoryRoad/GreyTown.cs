namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/135, when three promises are to be found, to 5/5.</summary>
    public static void GreyTown(StoryWay way) => way.SetStory(5, 5); // later: he walks it as soon as the place is built
}
