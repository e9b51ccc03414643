namespace Valtena.Game.Tests;

/// <summary>Two days in カッツェ: along the giant, and without colours.</summary>
public class GreyTownTests
{
    [Fact]
    public void A_giant_in_pieces_leads_to_the_stump_and_a_boy_to_the_island()
    {
        using var way = new StoryWay();
        way.BeginAt("katze", 4, 135);
        way.Before = way.SaveAndLoad;
        StoryRoad.GreyTown(way); // he takes the first answer each time, and so asks the boy again and again
        Assert.Equal(new(5, 5), gameSystem.StoryNow(way.App));
        Assert.All(way.App.scr_hensu[Hensu.WarpQuests..(Hensu.WarpQuests + 8)], static sign => Assert.Equal(0, sign)); // who asks for something shows it again
        way.GoTo("katze");
        Assert.Empty(way.OutOfReach());
    }

    [Fact]
    public void Who_asked_for_something_before_the_colours_went_is_still_helped()
    {
        const int Cat = 130, Bins = 137;
        using var way = new StoryWay();
        way.BeginAt("katze", 5, 5);
        way.TalkTo("おばあさん", "ねこと");
        way.TalkTo("魚屋");
        way.TalkTo("ミケ");
        way.TalkTo("おばあさん");
        Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + Cat]);
        Assert.Null(way.Finish(Bins));
    }
}
