namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/120, before dawn, to the end.</summary>
    public static void LastMorning(StoryWay way)
    {
        way.TalkTo("朝のフォルモント");
        way.TalkTo("朝のネビュラート", "もう少し");
        way.TalkTo("朝のリバール");
        way.TalkTo("朝のネビュラート", "おはよう");
        Assert.Equal("last-morning", way.Map);
        Assert.Empty(way.OutOfReach());
        way.TalkTo("灰色の男");
        way.TalkTo("歌い手の長");
        way.TalkTo("おかゆ派の弟", "決めよう", "おかゆ");
        way.Game.GoOnAfterTheEnd();
        way.ReadOn();
    }
}
