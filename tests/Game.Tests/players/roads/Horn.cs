namespace Valtena.Game.Tests;

/// <summary>
/// How one who knows the story gets through it, place by place: each road begins where the one before ends. Tests of an act walk them
/// one after the other, and the test of a place begins at its own.
/// </summary>
static partial class StoryRoad
{
    /// <summary>From 2/120, before the mountain, to 2/135.</summary>
    public static void Horn(StoryWay way)
    {
        way.GoTo("horn");
        way.TalkTo("一本目の角", "どいて", "ぴかぴか");
        way.TalkTo("二本目の角", "ぴかぴか");
        way.StepOn("lookout");
        way.TalkTo("二本目の角", "巣を");
        way.StepOn("gap");
        way.StepOn("landing");
        way.TalkTo("三本目の角", "くすんでる", "岩を");
        way.TalkTo("鏡の角", "さわる");
        way.TalkTo("四つ目のバケツ", "手を入れる");
        way.TalkTo("鏡の角", "さわる");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.StepOn("summit-edge");
        Assert.Equal(("horn", 135), (way.Map, way.Act2));
    }
}
