namespace Valtena.Game.Tests;

/// <summary>The dream behind the blue bed, in which the clock stands until somebody shows how strong he is.</summary>
public class DreamTests
{
    [Fact]
    public void Five_victories_are_five_minutes_and_then_he_gets_up()
    {
        const int Book = 456, Porridge = 7703; // 本日の朝ごはん in scripts/numbers/corridor.txt
        using var way = new StoryWay();
        way.BeginAt("small-house:bedside", 6, 60);
        way.TalkTo("青いベッド", "となりで");
        Assert.Equal("dream", way.Map);
        Assert.Empty(way.OutOfReach());
        way.TalkTo("夢のエド"); // who has had no tea fights nobody
        Assert.True(way.IsThere("長針"));
        way.TalkTo("お茶の机");
        way.TalkTo("夢のエド", "受けて立つ");
        Assert.Equal((true, 1), (way.IsThere("一分の長針"), way.Game.Core.get_have_item_num(way.App, Book, 0)));
        way.Before = way.SaveAndLoad;
        for (var minute = 2; minute <= 5; minute++)
        {
            way.TalkTo("フォルモント", "", "いただく");
            way.TalkTo("フォルモント", "見せよう");
        }
        Assert.Equal((false, true), (way.IsThere("フォルモント"), way.IsThere("五分の長針")));
        Assert.Empty(way.OutOfReach());
        way.GoTo("small-house");
        var bedside = way.CellOf(0);
        way.TalkTo("起きたフォルモント");
        way.Game.Core.HenBitOn(way.App, Porridge);
        way.TalkTo("眠るネビュラート", "おはよう"); // three have breakfast, and he is back in the room
        Assert.Equal((bedside, false), (way.CellOf(0), way.IsThere("すわったフォルモント")));
        way.TalkTo("青いベッド", "夢の続き");
        way.TalkTo("洗ったカップ");
        Assert.Empty(way.OutOfReach());
    }
}
