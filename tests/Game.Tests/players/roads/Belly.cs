namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 5/20, before the door on the island, to 5/80.</summary>
    public static void Belly(StoryWay way)
    {
        way.GoTo("belly");
        way.LookIntoBoxes(); // its guards are strong, and what they guard is, too
        way.TalkTo("道のかたまり１", "帽子");
        way.TalkTo("橋のかたまり", "ソファ", "さかな", "橋");
        way.TalkTo("二つめのかたまり", "橋");
        way.TalkTo("橋の先", "とても長い橋");
        way.TalkTo("三つめのかたまり", "何がいい？");
        FindNames(way);
        way.TalkTo("閉じた弁", "なんでもいい", "スープ", "黒パン", "さば");
        way.TalkTo("食堂の前の古い灯", "ひと休み", "行く");
        way.StepOn("hall-begin");
        way.LoseNextGreatFight();
        way.TalkTo("食べすぎた番人");
        way.TalkTo("食べすぎた番人");
        Assert.Equal(new(5, 60), gameSystem.StoryNow(way.App));
        way.LookIntoBoxes();
        way.BuySupplies("名前のない物売り");
        way.TalkTo("倉の前の古い灯", "ひと休み", "行く");
        way.StepOn("store-begin");
        way.TalkTo("ディーゼル将軍");
        Assert.Equal(new(5, 80), gameSystem.StoryNow(way.App));
    }

    /// <summary>Four of them are lumps, and each name is written on something that they carry.</summary>
    static void FindNames(StoryWay way)
    {
        way.StepOn("names-begin");
        way.TalkTo("迷ったリバール", "ふた"); // he would dent it
        way.TalkTo("迷ったリバール", "最後の行");
        way.TalkTo("迷ったレイナ", "えり");
        way.TalkTo("迷ったスフィア", "ふた");
        way.TalkTo("迷ったホノ-ホノ", "あて名");
        Assert.Equal(new(5, 40), gameSystem.StoryNow(way.App));
    }
}
