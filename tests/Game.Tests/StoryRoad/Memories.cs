namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/5, the morning before the gate that leads up, to 4/10.</summary>
    public static void Memories(StoryWay way) => way.SetStory(4, 10); // later: he walks it as soon as the place is built
}
