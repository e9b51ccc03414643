namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/85, before a cave in which somebody sleeps, to 4/110.</summary>
    public static void Lilie(StoryWay way)
    {
        way.GoTo("lilie");
        if (way.CellOf(way.App.plyIdx) is { X: < 11, Y: < 22 })
            way.TalkTo("岸のカエル", "横になる"); // who has wandered to the bank from which no dream leads on
        way.TalkTo("小川のカエル", "横になる");
        way.StepOn("bank-1");
        way.TalkTo("眠るコウモリ", "横になる");
        way.StepOn("bank-5");
        way.TalkTo("奥のカエル", "横になる");
        way.StepOn("bank-8");
        PutToBed(way);
        way.StepOn("span-far");
        way.StepOn("reeds-in");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.LoseNextGreatFight();
        way.TalkTo("渡しの舟", "乗る");
        way.TalkTo("起きたリーリエ", "寝かしつける");
        way.StepOn("ice-entry");
        way.TalkTo("もう一人のレイナ");
        Assert.Equal(new(4, 110), gameSystem.StoryNow(way.App));
    }

    /// <summary>His lamp goes out, it drips no more, and he has a blanket.</summary>
    static void PutToBed(StoryWay way)
    {
        way.TalkTo("番をするカブトムシ");
        way.TalkTo("ぬれた石");
        way.TalkTo("カブトムシの灯");
        way.TalkTo("たたんだ毛布");
    }
}
