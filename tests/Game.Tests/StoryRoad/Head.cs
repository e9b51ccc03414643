namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/30, when paper snows from the head, to 4/65.</summary>
    public static void Head(StoryWay way) => way.SetStory(4, 65); // later: he walks it as soon as the place is built
}
