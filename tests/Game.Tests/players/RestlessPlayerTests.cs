namespace Valtena.Game.Tests;

/// <summary>Whoever travels away in the middle of something finds back to it, and of two who go different ways none gets lost when the player changes between them.</summary>
public class RestlessPlayerTests
{
    /// <summary>Their roads cannot be taken up in the middle.</summary>
    static readonly string[] calm = [nameof(StoryRoad.AutumnMine), nameof(StoryRoad.Plateau)];

    /// <summary>But for the last one, whose enemies ask for gear that he has no time to buy.</summary>
    public static IEnumerable<object[]> Acts => from act in Enumerable.Range(2, 3) from seed in Enumerable.Range(1, 3) select new object[] { act, seed };

    [LongTheory]
    [MemberData(nameof(Acts))]
    public void Who_cannot_stay_gets_to_the_end_of_the_act_all_the_same(int act, int seed)
    {
        var roads = act switch { 2 => StoryRoad.SecondAct, 3 => StoryRoad.ThirdAct, _ => StoryRoad.FourthAct };
        using var way = new StoryWay();
        way.BeginAt(act == 3 ? "small-house" : "gate-room", act, roads[0].Value);
        foreach (var (place, _, _, road) in roads)
        {
            way.FindBackTo(place.Split(':')[0]);
            way.Roam();
            way.LearnMagic();
            if (!calm.Contains(road.Method.Name))
                way.GoRestlessly(seed, road);
            way.GoOn(road, StoryRoad.Find(road.Method.Name).End);
        }
    }

    /// <summary>
    /// Nobody travels from the stars until a ship flies there, or on the last morning. And who begins on the plateau or in devorar has not come there
    /// as players do: by an evening below it, and by the door that puts it into the list of places.
    /// </summary>
    public static IEnumerable<object[]> Roads => StoryRoad.AllBut(
        nameof(StoryRoad.Starnet), nameof(StoryRoad.Head), nameof(StoryRoad.SkyShip), nameof(StoryRoad.LastMorning), nameof(StoryRoad.Plateau), nameof(StoryRoad.Belly));

    [Theory]
    [MemberData(nameof(Roads))]
    public void Who_travels_far_away_finds_back_to_the_next_step_of_the_story(string name)
    {
        var (place, begin, _, road) = StoryRoad.Find(name);
        using var way = new StoryWay();
        way.BeginAt(place, begin.Chapter, begin.Value);
        var (isBack, steps) = (way.TravelFarAndBack(), 0);
        way.Before = () =>
        {
            if (steps++ > 0)
                throw new OperationCanceledException();
            isBack = isBack || way.TravelFarAndBack(); // from the map of the world he has gone on first
        };
        try
        {
            road(way);
        }
        catch (OperationCanceledException)
        {
            // What the first step asks for is still there
        }
        Assert.True(isBack);
    }

    [Fact]
    public void Who_travels_out_of_the_menu_can_put_somebody_else_in_front()
    {
        const int Katze = 0, Turns = 60;
        using var way = new StoryWay();
        way.BeginAt("world:hase", 3, 25);
        var leader = way.App.scr_hensu[Hensu.Leader];
        way.OpenMenu();
        way.Travel(Katze);
        way.Game.Step(Turns);
        way.Game.Press(Engine.Key.X);
        way.Game.Step(Turns);
        Assert.NotEqual(leader, way.App.scr_hensu[Hensu.Leader]);
    }
}
