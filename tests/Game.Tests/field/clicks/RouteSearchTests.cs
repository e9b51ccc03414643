namespace Valtena.Game.Tests;

/// <summary>The leader walks round obstacles to a tapped place.</summary>
public class RouteSearchTests
{
    static RouteSearch Search((int X, int Y) goal, Func<int, int, char> cell)
    {
        var map = new char[40, 40];
        for (var x = 0; x < 40; x++)
            for (var y = 0; y < 40; y++)
                map[x, y] = cell(x, y);
        var search = new RouteSearch();
        search.Begin(map, 40, 40, (-1, -1), goal);
        return search;
    }

    [Fact]
    public void A_wall_is_walked_round_on_the_shortest_way()
    {
        var search = Search((12, 2), static (x, y) => x is 6 or 7 && y <= 9 ? '#' : ' ');
        Assert.Equal([(2, 2), (4, 2), (4, 10), (12, 10), (12, 2)], search.FindPath((2, 2), (12, 2)));
        Assert.Equal((4, 2), search.NextCell((2, 2), (12, 2), (2, 2)));
    }

    [Fact]
    public void Where_no_way_leads_the_leader_goes_straight()
    {
        var search = Search((20, 2), static (x, _) => x is 10 or 11 ? '#' : ' ');
        Assert.Null(search.FindPath((2, 2), (20, 2)));
        Assert.Equal((20, 2), search.NextCell((2, 2), (20, 2), (2, 2)));
    }

    /// <summary>From the left end of the upper row to its right end; a letter is a cell of the map. Whoever rides looks for the rest where the belt lets go.</summary>
    [Theory]
    [InlineData(" <<<< ", "      ", 10)]
    [InlineData(" >>>> ", "      ", 1)]
    [InlineData(" >>>> ", "######", 1)]
    [InlineData(" <<<< ", "######", null)]
    [InlineData(" ???? ", "      ", 10)]
    [InlineData(" ???? ", "######", null)]
    [InlineData(" >>>? ", "     #", null)]
    public void A_way_leads_over_a_belt_that_runs_along_it_and_round_whatever_throws_one_back(string upper, string lower, int? endsAt)
    {
        var search = Search((10, 0), (x, y) => x >= 12 || y >= 4 ? '#' : (y < 2 ? upper : lower)[x / 2]);
        Assert.Equal(endsAt, search.FindPath((0, 0), (10, 0))?[^1].X);
    }

    /// <summary>Thorns lie across the way, from its upper edge down to a row that is free or not.</summary>
    [Theory]
    [InlineData(true, false, 20, 20)]
    [InlineData(false, false, 20, 8)]
    [InlineData(false, true, 20, 20)]
    [InlineData(false, false, 10, 10)]
    public void Nobody_is_led_over_thorns_who_has_not_clicked_on_them_or_twice_behind_them(bool hasWayRound, bool mayHurt, int clicked, int arrives)
    {
        var search = Search((clicked, 2), (x, y) => y >= 10 ? '#' : x is 10 or 11 && (y < 8 || !hasWayRound) ? RouteMark.Hurts : ' ');
        Assert.Equal((arrives, 2), search.NearestTo((2, 2), (clicked, 2), mayHurt: mayHurt));
        if (hasWayRound)
            Assert.Equal(8, search.FindPath((2, 2), (clicked, 2))!.Max(static corner => corner.Y));
    }

    [Fact]
    public void Where_no_way_leads_one_comes_as_near_as_one_can()
    {
        var search = Search((20, 8), static (x, y) => x is 10 or 11 ? '#' : ' ');
        Assert.Equal((8, 8), search.NearestTo((2, 2), (20, 8)));
        Assert.Null(search.NearestTo((8, 8), (20, 8)));
    }
}
