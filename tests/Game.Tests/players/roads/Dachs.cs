namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/75, when smoke rises where no town was, to 4/85.</summary>
    public static void Dachs(StoryWay way)
    {
        way.GoTo("dachs");
        Shop(way);
        way.TalkTo("粉のまくら");
        way.TalkTo("毛糸のまくら");
        way.TalkTo("りっぱなまくら");
        way.StepOn("mayor-in");
        way.StepOn("last-row");
        Assert.Equal(new(4, 85), gameSystem.StoryNow(way.App));
    }
}
