namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/75, when smoke rises where no town was, to 4/85.</summary>
    public static void Dachs(StoryWay way) => way.SetStory(4, 85); // later: he walks it as soon as the place is built
}
