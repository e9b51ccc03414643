namespace Valtena.Game.Tests;

/// <summary>What the second act has at home, at its beginning and at its end.</summary>
static partial class StoryRoad
{
    /// <summary>From 2/80, the first morning of the second act, to the gate of the town behind.</summary>
    public static void SmallHouseToKengul(StoryWay way)
    {
        Assert.Equal("gate-room", way.Map);
        way.GoTo("kengul");
    }
}
