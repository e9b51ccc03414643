namespace Valtena.Game.Tests;

/// <summary>The town that sits side by side with nobody, and the ship beside it.</summary>
public class HaseTests
{
    [Fact]
    public void Everybody_finds_a_neighbour_and_the_captain_a_hat()
    {
        const int Delphin = 6;
        using var way = new StoryWay();
        way.BeginAt("hase", 3, 25);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad; // also while they are at sea
        StoryRoad.Hase(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.TalkTo("門番", "やってみる");
        way.LoseNextGreatFight();
        way.TalkTo("大きな迷子", "遊んでやる", "またあとで"); // lost, and back on the map one can choose others
        Assert.Equal(1, way.Defeats);
        way.TalkTo("よろこぶ迷子");
        way.TalkTo("門番");
        way.GoTo("world");
        way.ContinueAt("hase", 3, 55);
        StoryRoad.HaseToDelphin(way);
        Assert.True(way.Game.Core.IsOpenWarpPoint(way.App, Delphin)); // no door has led there
    }

    [Fact]
    public void Carrots_go_up_and_snow_is_paid_for_in_words()
    {
        using var way = new StoryWay();
        way.BeginAt("hase", 5, 5);
        way.TalkTo("議長", "運ぼう");
        way.TalkTo("雪像職人", "あやまってくる");
        way.LoseNextGreatFight();
        way.TalkTo("雪原の持ち主", "受けて立つ");
        way.TalkTo("雪原の持ち主", "受けて立つ");
        way.TalkTo("雪像職人");
        way.TalkTo("ねじの子", "聞いてこよう");
        way.TalkTo("家をさがすドール", "朝にしてやろう");
        way.TalkTo("ねじの子");
        way.TalkTo("里の子ども", "行ってやろう");
        way.TravelTo("starnet");
        way.TalkTo("庭師の人");
        way.TravelTo("hidden-village");
        way.TalkTo("月見の獣", "聞かせてやろう");
        way.TravelTo("hase");
        way.TalkTo("議長");
        way.TalkTo("里の子ども");
        Assert.All([143, 144, 156, 162], quest => Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + quest]));
        Assert.Empty(way.OutOfReach());
    }
}
