namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/110, an evening at home, to 4/120.</summary>
    public static void GrownDoll(StoryWay way) => way.SetStory(4, 120); // later: he walks it as soon as the place is built
}
