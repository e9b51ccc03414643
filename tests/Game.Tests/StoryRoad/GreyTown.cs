namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/135, when three promises are to be found, to 5/5.</summary>
    public static void GreyTown(StoryWay way)
    {
        way.SetStory(4, 150); // later: he walks along the giant
        GreyMorning(way);
        way.SetStory(5, 5); // later: the night in the small house
    }

    /// <summary>From 4/150: he shouts, then he asks and waits.</summary>
    public static void GreyMorning(StoryWay way)
    {
        way.GoTo("katze");
        way.TalkTo("商人");
        way.TalkTo("隊長");
        way.TalkTo("見はりの塔");
        way.StepOn("breakfast-entry");
        way.TalkTo("見はらしの若者");
        Assert.Equal(160, way.App.scr_hensu[Hensu.Story + 3]);
    }
}
