namespace Valtena.Game.Tests;

/// <summary>The town on glass, where one finds people by what lies below their feet.</summary>
public class StarnetTests
{
    [Fact]
    public void Who_looks_down_finds_everybody_and_who_waits_a_screw()
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, 10);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        var order = Order();
        StoryRoad.Starnet(way);
        Assert.Equal(order, Order()); // who was missing for a while is back in her place
        Assert.True(IsMirrored(way, "on-glass"));
        Assert.False(IsMirrored(way, "first-step")); // the rim
        Assert.False(IsMirrored(way, "landing"));
        way.OpenBoxesNearby();
        way.TalkTo("駅長の人", "止めてみる");
        way.LoseNextGreatFight();
        way.StepOn("platform");
        way.ContinueAt("starnet", 4, 65);
        StoryRoad.SkyShip(way);

        short[] Order() => way.App.scr_hensu[Hensu.Formation..(Hensu.Formation + Hensu.PartySlots)];
    }

    /// <summary>He goes down to where they have grown. In games that were saved when he still did so too soon, he is gone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_gardener_tells_about_the_head_before_he_leaves_with_his_carrots(bool isGone)
    {
        const int Carrots = 143;
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, 10);
        way.App.scr_flg[Flg.Quests + Carrots] = (sbyte)(isGone ? QuestState.Done : QuestState.UnderWay);
        if (!isGone)
            way.TalkTo("庭師の人");
        way.StepOn("first-step");
        way.TalkTo("切符売りの人");
        way.TalkTo("かけ屋の人");
        if (isGone)
            way.SaveAndLoad();
        else
            way.TalkTo("庭師の人");
        way.TalkTo("宿の主");
        Assert.Equal(new(4, 20), gameSystem.StoryNow(way.App));
        if (!isGone)
            way.TalkTo("庭師の人");
        Assert.Equal(QuestState.Done, way.App.scr_flg[Flg.Quests + Carrots]);
    }

    [Theory]
    [InlineData(4, 120, "夜の整備士", "取ってくる", 151, 442, 5)]
    [InlineData(4, 135, "返事を書くドール", "インクをさがす", 145, 467, 4)]
    public void Who_brings_what_people_wish_for_is_thanked(int act, int value, string person, string answer, int quest, int wish, int count)
    {
        const int MorningAfterAges = 144; // the doll has been woken
        using var way = new StoryWay();
        way.BeginAt("starnet", act, value);
        way.App.scr_flg[Flg.Quests + MorningAfterAges] = QuestState.Rewarded;
        way.TravelTo("starnet");
        way.TalkTo(person, answer);
        way.Game.Core.item_set(way.App, wish, count, 0);
        way.TalkTo(person);
        Assert.Equal((QuestState.Rewarded, 0), (way.App.scr_flg[Flg.Quests + quest], way.Game.Core.item_get(way.App, wish)));
    }

    [Theory]
    [InlineData(5, 5)]
    [InlineData(6, 60)]
    public void Somebody_who_looks_like_Reina_has_all_food_still_before_her(int act, int value)
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", act, value);
        way.LoseNextGreatFight();
        way.TalkTo("もうひとりのレイナ", "教える");
        way.TalkTo("もうひとりのレイナ");
        way.TalkTo("ためすレイナ");
        Assert.Empty(way.OutOfReach());
    }

    static bool IsMirrored(StoryWay way, string place)
    {
        way.StepOn(place);
        var (x, y) = way.CellOf(way.App.plyIdx);
        return way.Game.Core.CheckWaterChip(way.App.scr_hensu[Hensu.Map], x, y) != 0;
    }
}
