namespace Valtena.Game.Tests;

/// <summary>The town that has moved up: one drops through holes to the beds, and comes up in other people's kitchens.</summary>
public class DachsTests
{
    [Fact]
    public void Names_on_pillows_bring_three_people_home_and_lead_to_the_cave()
    {
        using var way = new StoryWay();
        way.BeginAt("dachs", 4, 75);
        way.Before = way.SaveAndLoad;
        StoryRoad.Dachs(way);
        Assert.Empty(way.OutOfReach());
        way.GoTo("lilie");
    }

    [Fact]
    public void A_bath_gets_hot_a_treasure_is_dug_up_and_dragons_marry()
    {
        using var way = new StoryWay();
        way.BeginAt("dachs", 4, 120);
        way.Avoid("hole");
        way.TalkTo("湯けむり宿の主人", "話してみる");
        way.LoseNextGreatFight();
        way.TalkTo("湯の中の主", "受けて立つ");
        way.TalkTo("湯の中の主", "受けて立つ");
        way.TalkTo("湯けむり宿の主人");
        way.TalkTo("穴掘りの名人", "さがそう");
        way.GoTo("world");
        way.TalkTo("平原の立て札");
        way.GoTo("dachs");
        way.TalkTo("穴掘りの名人");
        way.TalkTo("見はり番の人", "力になろう");
        way.App.scr_hensu[Hensu.QuestEnemies] = 2; // two dragons, who live where it is cold
        way.TalkTo("見はり番の人");
        Assert.All([146, 147, 152], quest => Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + quest]));
        Assert.Empty(way.OutOfReach());
    }

    [Theory]
    [InlineData(149, 4, 75, "学者の人", "かわろう", "空のひび", "のぞく")]
    [InlineData(159, 5, 5, "石碑", "聞いてみる", "石碑", "たたく")]
    public void Somebody_writes_from_behind_the_sky_and_a_king_has_a_name(int quest, int chapter, int value, string asks, string yes, string thing, string deed)
    {
        using var way = new StoryWay();
        way.BeginAt("dachs", chapter, value);
        way.TalkTo(asks, yes);
        way.TalkTo(thing, deed);
        way.TalkTo(asks);
        Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + quest]);
    }
}
