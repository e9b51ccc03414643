namespace Valtena.Game.Tests;

/// <summary>The morning on which カッツェ has no colours.</summary>
public class GreyTownTests
{
    [Fact]
    public void A_giant_in_pieces_is_walked_from_hand_to_hand()
    {
        using var way = new StoryWay();
        way.BeginAt("katze", 4, 135);
        StoryRoad.GreyTown(way);
    }

    [Fact]
    public void Who_waits_gets_an_answer_and_who_only_asks_gets_it_a_little_later()
    {
        using var way = new StoryWay();
        way.BeginAt("katze", 4, 150);
        StoryRoad.GreyMorning(way); // he takes the first answer each time: "ask again"
        Assert.Empty(way.OutOfReach());

        way.BeginAt("katze", 4, 154);
        way.StepOn("breakfast-entry");
        Assert.Equal(155, way.App.scr_hensu[Hensu.Story + 3]);
    }
}
