namespace Valtena.Game.Tests;

/// <summary>The town whose gates are as wide as one person, so that somebody has to step aside.</summary>
public class KengulTests
{
    [Fact]
    public void Who_wins_the_gates_gets_to_the_sand_and_out_again()
    {
        using var way = new StoryWay();
        way.BeginAt("kengul", 2, 80);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Kengul(way);
        way.OpenBoxesNearby();
        way.TalkTo("ゆずるお父さん", "いえ、どうぞ", "じゃあ、お先に");
        way.GoTo("world");
    }

    [Fact]
    public void Who_loses_the_gates_gets_through_all_the_same()
    {
        using var way = new StoryWay();
        way.BeginAt("kengul", 2, 80);
        way.TalkTo("まばたきの子", "まばたきする");
        way.TalkTo("食堂の門番", "たおす", "こらえる", "もう少し", "まだ、こらえる");
        way.TalkTo("闘技場の受付");
        Assert.Equal(86, way.Act2);
    }
}
