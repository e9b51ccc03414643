namespace Valtena.Game.Tests;

/// <summary>The meadow on which a hundred sing in one voice.</summary>
public class PlateauTests
{
    [Fact]
    public void A_wrong_note_opens_the_choir_and_the_sixth_comes_back()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 160);
        StoryRoad.NightWithoutVoice(way);
        way.GoTo("plateau");
        Assert.Equal(5, Bench.Journey.Party.Count());
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        StoryRoad.Plateau(way);
        Assert.Equal(Enumerable.Range(0, 6), Bench.Journey.Party);
    }

    /// <summary>Older games let one travel to the inn, where nobody told how to go on.</summary>
    [Fact]
    public void Who_is_at_the_inn_before_the_star_opens_its_eyes_walks_down_again()
    {
        using var way = new StoryWay();
        way.BeginAt("plateau", 3, 175);
        StoryRoad.GreyChoir(way);
        way.TravelTo("delphin");
        way.StepOn("gap-c");
        Assert.Equal(("plateau", 200), (way.Map, way.Act3));
    }
}
