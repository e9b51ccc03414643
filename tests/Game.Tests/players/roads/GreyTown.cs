namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/135, when three promises are to be found, to 5/5.</summary>
    public static void GreyTown(StoryWay way)
    {
        way.GoTo("katze");
        way.TalkTo("もうひとつの古い石");
        way.TalkTo("門の外の巨人の手");
        way.TalkTo("巨人のすべり台");
        way.TalkTo("町の巨人の頭");
        way.StepOn("view-edge");
        way.GoTo("small-house");
        way.TalkTo("切り株");
        GreyMorning(way);
        way.GoTo("small-house");
        way.TalkTo("最後の夜の玄関");
    }

    /// <summary>From 4/150: he shouts, then he asks and waits.</summary>
    public static void GreyMorning(StoryWay way)
    {
        way.GoTo("katze");
        way.TalkTo("商人");
        way.TalkTo("隊長");
        way.TalkTo("見はりの塔");
        way.StepOn("breakfast-entry");
        way.StepOn("view-edge");
    }
}
