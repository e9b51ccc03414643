namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/65, when the gate is broken, to 4/75.</summary>
    public static void SkyShip(StoryWay way) => way.SetStory(4, 75); // later: he walks it as soon as the place is built
}
