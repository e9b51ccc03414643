using Pnt;

/// <summary>Walking to a tapped place.</summary>
public partial class gameSystem
{
    /// <summary>Size of a route cell in pixels.</summary>
    public int get_ROUTE_CEL_SIZE(GameLib app) => 30; // later: wider on sloping floors

    public void route_search_loop(GameLib app, int flg, int norisiro) { } // later: the leader has crossed the rim of a round map
}

public partial class GSYS
{
    /// <summary>Looks for a way to a tapped place and answers the goal; -1, -1 when there is none.</summary>
    public static Point2D next_map_posi_get(int px, int py, int ox, int oy, int chrid, int base_height) => new(-1, -1); // later: the route search

    /// <summary>The next point of the way; -1, -1 at its end.</summary>
    public static Point2D next_map_posi_ctrl(int xw, int yw, int saiki) => new(-1, -1); // later: the route search

    public static void next_map_posi_set_old(int xw, int yw) { } // later: tells the route search

    /// <summary>Forgets the way; 3 only asks whether there is one.</summary>
    public static int route_ctrl_init(int mode) => 0; // later: the route search

    /// <summary>Once a step: the way may be gone on.</summary>
    public static void route_ctrl_exec() { } // later: the route search
}
