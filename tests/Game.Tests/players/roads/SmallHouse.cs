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

    /// <summary>From 2/175, when a coat is to be given back, to 3/5, the morning after five plates.</summary>
    public static void WhiteCoat(StoryWay way)
    {
        way.GoTo("katze");
        way.TalkTo("おかみさん");
        way.TalkTo("時計塔");
        way.TalkTo("座ぶとんのねこ");
        way.TalkTo("隊長");
        Assert.Equal(180, way.Act2);
        way.GoTo("small-house");
        way.TalkTo("夕ごはんの玄関");
        way.TalkTo("ソファ");
        way.TalkTo("木箱");
        way.TalkTo("たる");
        Assert.Equal(("small-house", 5), (way.Map, way.Act3));
    }
}
