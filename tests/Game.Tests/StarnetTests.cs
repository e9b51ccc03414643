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

    [Fact]
    public void Somebody_who_looks_like_Reina_has_all_food_still_before_her()
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 5, 5);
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
