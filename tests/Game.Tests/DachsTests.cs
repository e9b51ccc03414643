namespace Valtena.Game.Tests;

/// <summary>The town that has moved up: one drops through holes to the beds, and comes up in other people's kitchens.</summary>
public class DachsTests
{
    [Fact]
    public void Names_on_pillows_bring_three_people_home_and_lead_to_the_cave()
    {
        using var way = new StoryWay();
        way.BeginAt("dachs", 4, 75);
        StoryRoad.Dachs(way);
        Assert.Empty(way.OutOfReach());
        way.GoTo("lilie");
    }

    [Fact]
    public void A_bath_gets_hot_and_a_treasure_is_dug_up()
    {
        const int Over = 3;
        using var way = new StoryWay();
        way.BeginAt("dachs", 4, 85);
        way.TalkTo("湯けむり宿の主人", "話してみる");
        way.TalkTo("湯の中の主", "受けて立つ");
        way.TalkTo("湯けむり宿の主人");
        way.TalkTo("穴掘りの名人", "さがそう");
        way.GoTo("world");
        way.TalkTo("平原の立て札");
        way.GoTo("dachs");
        way.TalkTo("穴掘りの名人");
        Assert.All([146, 147], quest => Assert.Equal(Over, way.App.scr_flg[Flg.Quests + quest]));
    }
}
