using System.Diagnostics.CodeAnalysis;
using Pnt;

/// <summary>Finds the way to a place that was tapped.</summary>
public partial class RouteSearch // later: the field fills it
{
}

/// <summary>The way on which the party walks to a tapped place. A route cell is a quarter of a map cell.</summary>
public partial class GSYS
{
    /// <summary>Route cells of the largest map and a margin, each way.</summary>
    public const int RouteCells = 602;

    /// <summary>From this way of travelling on no route is searched: nothing is in the way of an airship.</summary>
    public const int ShipTypAirShip = 2;

    /// <summary>The search for the last tap.</summary>
    public static RouteSearch? route_ctrl;

    /// <summary>The map that <see cref="root_map"/> shows, and the way of travelling at the last tap; -1 for none.</summary>
    public static int route_map_num = -1, map_ride_mode_old = -1;

    /// <summary>The point to walk to next in pixels; the route cells of the point before it and of the goal.</summary>
    public static Point2D next_pos, old_pos, goal_pos;

    /// <summary>1 when nobody can stand on the goal, 1 when the last point was handed out, steps without a new tap.</summary>
    public static int map_goal_hit_place, next_goal_pos_init, route_key_wait;

    /// <summary>[x, y]: '#' blocked, ' ' free, '&amp;' somebody stands there.</summary>
    public static readonly char[,] root_map = new char[RouteCells, RouteCells];

    /// <summary>Route cells of the map cells that are blocked in part: top left, top right, bottom left, bottom right.</summary>
    public static readonly char[,] char_map_hit_tbl = Cells(
        "##  ", "  ##", "# # ", " # #",
        "### ", "## #", "# ##", " ###",
        "#   ", " #  ", "  # ", "   #");

    static char[,] Cells(params string[] rows)
    {
        var cells = new char[rows.Length, rows[0].Length];
        for (var row = 0; row < rows.Length; row++)
            for (var i = 0; i < rows[row].Length; i++)
                cells[row, i] = rows[row][i];
        return cells;
    }

    [MemberNotNull(nameof(next_pos), nameof(old_pos), nameof(goal_pos))]
    static void ResetRoute()
    {
        (next_pos, old_pos, goal_pos) = (new(0, 0), new(0, 0), new(0, 0));
        Array.Clear(root_map);
    }
}
