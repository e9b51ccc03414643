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
}
