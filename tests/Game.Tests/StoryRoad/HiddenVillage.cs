namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/120, on the way to where nobody speaks, to 4/135.</summary>
    public static void HiddenVillage(StoryWay way) => way.SetStory(4, 135); // later: he walks it as soon as the place is built
}
