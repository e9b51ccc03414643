namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/80, before the hall of shadows, to 5/120.</summary>
    public static void BellyDepth(StoryWay way) => way.SetStory(5, 120); // later: he walks it as soon as the place is built
}
