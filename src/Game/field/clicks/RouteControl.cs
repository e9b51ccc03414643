using Glb;
using Pnt;

file static class Route
{
    public const int Cell = 30, LastCharacter = 228;
}

/// <summary>Walking to a tapped place.</summary>
public partial class gameSystem
{
    /// <summary>Size of a route cell in pixels; where people stand raised, a step.</summary>
    public int get_ROUTE_CEL_SIZE(GameLib app) => isPlayerHoseiY(app, app.plyIdx) ? cel_move_cnt == 0 ? 0 : GameLib.CellSize / cel_move_cnt : Route.Cell;

    /// <summary>The leader has crossed the rim of a round map: what he walks to lies elsewhere now.</summary>
    public void route_search_loop(GameLib app, int flg, int norisiro)
    {
        const int Left = 1, Top = 2, Right = 4, Bottom = 8, Seen = -2;
        if (WalksStraight(app) || app.ply_next_pos_x == -1)
            return;
        if (m_IsMapLoopH || m_IsMapLoopV)
        {
            int x = m_IsMapLoopH && m_IsMapLoopAfterH ? m_MapLoopAfterPosX : app.ply_next_pos_x;
            int y = m_IsMapLoopV && m_IsMapLoopAfterV ? m_MapLoopAfterPosY : app.ply_next_pos_y;
            if (m_IsMapLoopAfterH)
                m_IsMapLoopH = m_IsMapLoopAfterH = false;
            if (m_IsMapLoopAfterV)
                m_IsMapLoopV = m_IsMapLoopAfterV = false;
            var kind = app.ply_next_talk_id;
            ply_next_pos_init(app);
            ply_next_pos_set(app, x, y, kind);
            return;
        }
        int wide = app.scr_max_x - 2 * norisiro, high = app.scr_max_y - 2 * norisiro;
        var (dx, dy) = ((flg & Left) != 0 ? wide : (flg & Right) != 0 ? -wide : 0, (flg & Top) != 0 ? high : (flg & Bottom) != 0 ? -high : 0);
        Shift(ref app.ply_next_pos_x, ref app.ply_next_pos_y);
        Shift(ref app.ply_next_pos_start_x, ref app.ply_next_pos_start_y);
        Shift(ref app.ply_next_pos_disp_x, ref app.ply_next_pos_disp_y);
        Shift(ref app.ply_next_pos_old_x, ref app.ply_next_pos_old_y);
        Shift(ref app.ply_next_hosei_x, ref app.ply_next_hosei_y);

        int leaderX = app.gchr_x[app.plyIdx], leaderY = app.gchr_y[app.plyIdx];
        var goal = GSYS.next_map_posi_get(leaderX, leaderY, app.ply_next_pos_disp_x, app.ply_next_pos_disp_y, app.ply_next_talk_id, -1);
        if (goal.x < 0)
        {
            app.ply_next_pos_x = app.ply_next_pos_y = -1;
            ply_next_pos_set(app, -goal.x, -goal.y, Seen);
            app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
            return;
        }
        var next = GSYS.next_map_posi_ctrl(leaderX, leaderY, 0);
        (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)next.x, (short)next.y);

        void Shift(ref short x, ref short y)
        {
            if (x != -1)
                (x, y) = ((short)(x + dx), (short)(y + dy));
        }
    }
}

/// <summary>The way on which the party walks to a tapped place.</summary>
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

    /// <summary>Where everybody stood when <see cref="root_map"/> was drawn.</summary>
    static int route_people;

    /// <summary>The point to walk to next in pixels; the route cells of the point before it and of the goal.</summary>
    public static Point2D next_pos, old_pos, goal_pos;

    /// <summary>1 when nobody can stand on the goal, 1 when the last point was handed out, steps without a new tap.</summary>
    public static int map_goal_hit_place, next_goal_pos_init, route_key_wait;

    /// <summary>[x, y]: a <see cref="RouteMark"/>.</summary>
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

    static void ResetRoute()
    {
        next_pos = old_pos = goal_pos = default;
        comesUp = comesToFront = false;
        Array.Clear(root_map);
    }

    /// <summary>One search serves all taps.</summary>
    static readonly RouteSearch routes = new();

    /// <summary>
    /// Looks for a way to a tapped place and answers the goal. Below 0: nobody can stand there, and the leader walks straight at
    /// it; -1, -1: the tap does not count.
    /// </summary>
    /// <param name="chrid">Who was tapped; -1 for the ground.</param>
    /// <param name="base_height">The leader's level when it has changed, else -1.</param>
    public static Point2D next_map_posi_get(int px, int py, int ox, int oy, int chrid, int base_height)
    {
        var core = Wk.game_system;
        var app = core.gameLibWork;
        if ((px == ox && py == oy) || route_key_wait >= 1)
            return new(-1, -1);
        (map_goal_hit_place, next_goal_pos_init) = (0, 0);
        var tapped = (X: ox / Route.Cell, Y: oy / Route.Cell);
        KeepRouteMap(core, app, px, py, tapped, base_height);
        if (ox < -Route.Cell + 1 || oy < -Route.Cell + 1 || map_ride_mode_old >= ShipTypAirShip)
            return GoStraight(app, ox, oy);

        old_pos = new(px / Route.Cell, py / Route.Cell);
        next_pos = new(old_pos.x * Route.Cell, old_pos.y * Route.Cell);
        var start = (old_pos.x, old_pos.y);
        goal_pos = new(tapped.X, tapped.Y);
        (int X, int Y) somebody = chrid is < 0 or > Route.LastCharacter ? (-1, -1) : (app.gchr_x[chrid] / Route.Cell, app.gchr_y[chrid] / Route.Cell);
        comesToFront = false;
        if (somebody.X >= 0 && gameSystem.IsLarge(app, chrid))
        {
            var front = core.HidesWhoIsBehind(app, chrid) ? FrontToReach(core, app, chrid, tapped) : null;
            (comesToFront, somebody) = (front != null, tapped = front ?? PartToReach(app, chrid, tapped));
        }
        route_ctrl = routes;
        routes.Begin(root_map, RouteCells - 2, RouteCells - 2, somebody, tapped);
        if (comesToFront)
            OpenOnlyFront(tapped);
        var (isGround, level) = (chrid == -1, LevelAt(core, app, tapped));
        var isOnOtherLevel = level != LevelAt(core, app, start);
        comesUp = !isGround && !comesToFront && isOnOtherLevel && root_map[tapped.X, tapped.Y] == RouteMark.Wall && IsReachedFromAbove(core, app, somebody, tapped);
        var beside = isGround && isOnOtherLevel ? BesideRim(core, app, tapped) : null;
        var mayGoRound = !isGround || isOnOtherLevel || core.IsWayRoundMeant;
        if ((beside ?? routes.NearestTo(start, tapped, (x, y) => LevelAt(core, app, (x, y)) == level, mayGoRound, mayHurt: !isGround || core.IsWayRoundMeant)) is { } near)
            goal_pos = new(near.X, near.Y);
        else if (isGround)
        {
            map_goal_hit_place = 1;
            return new(-tapped.X * Route.Cell, -tapped.Y * Route.Cell);
        }
        // whoever was clicked stays the goal, also where one only comes near him
        return isGround ? new(goal_pos.x * Route.Cell, goal_pos.y * Route.Cell) : new(tapped.X * Route.Cell, tapped.Y * Route.Cell);
    }

    /// <summary>Whether one can walk from one place to another, traps and pits aside.</summary>
    public static bool HasWay(int px, int py, int ox, int oy, int base_height)
    {
        var core = Wk.game_system;
        (int X, int Y) start = (px / Route.Cell, py / Route.Cell), goal = (ox / Route.Cell, oy / Route.Cell);
        KeepRouteMap(core, core.gameLibWork, px, py, goal, base_height);
        routes.Begin(root_map, RouteCells - 2, RouteCells - 2, (-1, -1), goal);
        return routes.FindPath(start, goal) != null;
    }

    /// <summary>Draws <see cref="root_map"/> anew where something has changed since the last search.</summary>
    static void KeepRouteMap(gameSystem core, gameSystem.GameLib app, int px, int py, (int X, int Y) tapped, int base_height)
    {
        var ride = core.get_ride_num(app);
        if (ride != map_ride_mode_old)
            (map_ride_mode_old, route_map_num) = (ride, -1);
        int warp = core.map_worp_chk(app, tapped.X * Route.Cell, tapped.Y * Route.Cell), people = PlacesOfPeople(app);
        if (base_height != -1 || route_map_num == -1 || route_map_num != core.map_num_get(app) || warp != -1 || people != route_people)
            DrawRouteMap(core, app, px, py, warp, base_height);
        (route_map_num, route_people) = (core.map_num_get(app), people);
    }

    /// <summary>Nothing is in the way of an airship, and beyond the upper and the left edge a round map goes on at the other side.</summary>
    static Point2D GoStraight(gameSystem.GameLib app, int ox, int oy)
    {
        route_ctrl_init(0);
        int x = ox / Route.Cell * Route.Cell + (ox < -Route.Cell + 1 ? app.map_size_x * gameSystem.GameLib.CellSize : 0);
        int y = oy / Route.Cell * Route.Cell + (oy < -Route.Cell + 1 ? app.map_size_y * gameSystem.GameLib.CellSize : 0);
        goal_pos = new(x / Route.Cell, y / Route.Cell);
        return new(x, y);
    }

    static int LevelAt(gameSystem core, gameSystem.GameLib app, (int X, int Y) cell)
        => core.map_dat_height_get(app, cell.X * Route.Cell / gameSystem.GameLib.CellSize, cell.Y * Route.Cell / gameSystem.GameLib.CellSize, -1);

    /// <summary>Whoever stands at the rim of a terrace is not met through its wall, if a way leads up to him.</summary>
    static bool IsReachedFromAbove(gameSystem core, gameSystem.GameLib app, (int X, int Y) somebody, (int X, int Y) goal)
    {
        const int MapCell = gameSystem.GameLib.CellSize / Route.Cell;
        var (column, row) = goal;
        var level = LevelAt(core, app, goal);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(column, row - MapCell), (column - MapCell, row), (column + MapCell, row), (column, row + MapCell)])
            if (LevelAt(core, app, (x, y)) != level)
                routes.CloseGoalTo(x, y);
        if (routes.FindPath((old_pos.x, old_pos.y), goal) != null)
            return true;
        routes.Begin(root_map, RouteCells - 2, RouteCells - 2, somebody, goal);
        return false;
    }

    /// <summary>The party is on its way up, or down, to the level of whoever was tapped.</summary>
    public static bool comesUp;

    /// <summary>
    /// The rim of a terrace counts as its wall for whoever stands on another level. He goes to a cell beside it, from where he sees it
    /// as ground.
    /// </summary>
    static (int X, int Y)? BesideRim(gameSystem core, gameSystem.GameLib app, (int X, int Y) rim)
    {
        const int MapCell = gameSystem.GameLib.CellSize / Route.Cell;
        var (column, row) = (rim.X / MapCell, rim.Y / MapCell);
        if (core.spc_land_hit_chk(app, app.plyIdx, column, row) != 0 || root_map[rim.X, rim.Y] == RouteMark.Free && root_map[rim.X, rim.Y + 1] == RouteMark.Free && root_map[rim.X + 1, rim.Y] == RouteMark.Free)
            return null;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(column, row - 1), (column - 1, row), (column + 1, row), (column, row + 1)])
            if (core.map_dat_height_get(app, x, y, -1) == core.map_dat_height_get(app, column, row, -1)
                && routes.FindPath((old_pos.x, old_pos.y), (x * MapCell, y * MapCell)) != null)
                return (x * MapCell, y * MapCell);
        return null;
    }

    /// <summary>The part of a bed or a table that one can walk up to: the tapped one, if there is a way.</summary>
    static (int X, int Y) PartToReach(gameSystem.GameLib app, int thing, (int X, int Y) tapped)
    {
        const int Cell = gameSystem.GameLib.CellSize, Part = Cell / Route.Cell;
        int left = app.gchr_x[thing] / Route.Cell, top = app.gchr_y[thing] / Route.Cell;
        if (IsReached(tapped))
            return tapped;
        for (var x = left; x < left + app.gchr_atr_size_x[thing] / Route.Cell; x += Part)
            for (var y = top; y < top + app.gchr_atr_size_y[thing] / Route.Cell; y += Part)
                if ((x, y) != tapped && IsReached((x, y)))
                    return (x, y);
        return tapped;

        bool IsReached((int X, int Y) part)
        {
            routes.Begin(root_map, RouteCells - 2, RouteCells - 2, part, part);
            return routes.FindPath((old_pos.x, old_pos.y), part) != null;
        }
    }

    /// <summary>The party is on its way to the front of a house, and doesn't read its nameplate from behind.</summary>
    public static bool comesToFront;

    /// <summary>The part of a house that one can walk up to from below, the nearest to the tapped one; null where no way leads there, or only a long one.</summary>
    static (int X, int Y)? FrontToReach(gameSystem core, gameSystem.GameLib app, int thing, (int X, int Y) tapped)
    {
        const int Part = gameSystem.GameLib.CellSize / Route.Cell;
        var row = (app.gchr_y[thing] + app.gchr_atr_size_y[thing]) / Route.Cell - Part;
        int left = app.gchr_x[thing] / Route.Cell, width = app.gchr_atr_size_x[thing] / Route.Cell;
        if (IsReached((tapped.X, row)))
            return (tapped.X, row);
        for (var away = Part; away < width; away += Part)
            foreach (var x in (ReadOnlySpan<int>)[tapped.X - away, tapped.X + away])
                if (x >= left && x < left + width && IsReached((x, row)))
                    return (x, row);
        return null;

        bool IsReached((int X, int Y) part)
        {
            routes.Begin(root_map, RouteCells - 2, RouteCells - 2, part, part);
            OpenOnlyFront(part);
            return LevelAt(core, app, part) == LevelAt(core, app, (part.X, part.Y + Part))
                && routes.FindPath((old_pos.x, old_pos.y), part) is { } path && !RouteSearch.IsRoundabout(path);
        }
    }

    static void OpenOnlyFront((int X, int Y) part)
    {
        const int Part = gameSystem.GameLib.CellSize / Route.Cell;
        routes.CloseGoalTo(part.X, part.Y - Part);
        routes.CloseGoalTo(part.X - Part, part.Y);
        routes.CloseGoalTo(part.X + Part, part.Y);
    }

    /// <summary>Differs when somebody has moved.</summary>
    static int PlacesOfPeople(gameSystem.GameLib app)
    {
        var places = new HashCode();
        for (var i = 0; i < app.eveChrCnt; i++)
            if (i != app.ply_act_num && i != app.ply_sub_num)
                places.Add((app.gchr_x[i], app.gchr_y[i], app.gchr_flg[i] & ChrFlg.Hidden));
        return places.ToHashCode();
    }

    /// <summary>Where the leader can go at his level, with people and doors on it.</summary>
    static void DrawRouteMap(gameSystem core, gameSystem.GameLib app, int px, int py, int warp, int level)
    {
        const int Wall = 15, Cell = gameSystem.GameLib.CellSize;
        for (var x = 0; x < RouteCells; x++)
            for (var y = 0; y < RouteCells; y++)
                root_map[x, y] = RouteMark.Wall;
        if (level == -1)
            level = core.get_ply_height(app) is not 0 and var own ? own : app.map_dat_height[px / Cell][py / Cell] & 0xF;
        for (var x = 0; x < app.map_size_x; x++)
            for (var y = 0; y < app.map_size_y; y++)
            {
                if ((app.map_dat_height[x][y] & 0xF) == Wall)
                    continue;
                var hit = core.map_hit_get(app, app.plyIdx, x, y, 0, level);
                if (hit < app.atrWlk[PartClass.Wall])
                {
                    Fill(x, y, MarkOfGround(core, app, x, y, hit, IsPassedDoor(x, y)));
                    continue;
                }
                var shape = core.map_hit_grp_chk(app, hit);
                for (var i = 0; i < 4 && shape != -1; i++)
                    root_map[2 * x + (i & 1), 2 * y + (i >> 1)] = char_map_hit_tbl[shape, i];
            }
        for (var i = 0; i < app.eveChrCnt; i++)
            if (core.IsSteppedOnUnwillingly(app, i))
            {
                var mark = app.gchr_spc_type[i] == AnswerKind.SteppedOnByMistake ? RouteMark.Trap : RouteMark.Avoided;
                for (var x = app.gchr_x[i] / Cell; x < (app.gchr_x[i] + app.gchr_atr_size_x[i]) / Cell; x++)
                    for (var y = app.gchr_y[i] / Cell; y < (app.gchr_y[i] + app.gchr_atr_size_y[i]) / Cell; y++)
                        if (root_map[2 * x, 2 * y] is RouteMark.Free or RouteMark.Ledge || RouteMark.Belts.Contains(root_map[2 * x, 2 * y]))
                            Fill(x, y, mark);
            }

        // the one that was tapped, and the one in which he stands
        bool IsPassedDoor(int x, int y) => core.map_worp_chk(app, x * Cell, y * Cell) is var door && (door == -1 || door == warp || (x == px / Cell && y == py / Cell));

        static void Fill(int x, int y, char mark)
            => root_map[2 * x, 2 * y] = root_map[2 * x + 1, 2 * y] = root_map[2 * x, 2 * y + 1] = root_map[2 * x + 1, 2 * y + 1] = mark;
    }

    /// <summary>How a cell on which one can stand is marked: a door on the way would be gone through, and into a pit one would fall.</summary>
    static char MarkOfGround(gameSystem core, gameSystem.GameLib app, int x, int y, int hit, bool isPassedDoor)
    {
        const int Cell = gameSystem.GameLib.CellSize;
        if (core.chr_hit_chk2(app, app.plyIdx, x * Cell, y * Cell) >= 0) // a stall takes several cells
            return RouteMark.Somebody;
        if (!isPassedDoor || (app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && gameSystem.IsPit(app, hit)))
            return RouteMark.Wall;
        if (core.FloorDirectionAt(app, x * Cell, y * Cell) is >= 0 and var belt)
            return RouteMark.Belts[belt];
        if (core.HurtsAt(app, x * Cell, y * Cell))
            return RouteMark.Hurts;
        return core.IsLedge(app, x, y) ? RouteMark.Ledge : RouteMark.Free;
    }

    /// <summary>The next point of the way; -1, -1 at its end.</summary>
    public static Point2D next_map_posi_ctrl(int xw, int yw, int saiki)
    {
        const int Near = 2;
        if (next_goal_pos_init == 1)
            goal_pos = new(-1, -1);
        old_pos = new(next_pos.x / Route.Cell, next_pos.y / Route.Cell);
        int column = xw / Route.Cell, row = yw / Route.Cell;
        var goal = new Point2D(goal_pos.x * Route.Cell, goal_pos.y * Route.Cell);
        var isBeside = (goal_pos.x == column && Math.Abs(goal_pos.y - row) <= Near) || (goal_pos.y == row && Math.Abs(goal_pos.x - column) <= Near); // aslant something may be in between
        if (next_goal_pos_init == 0 && goal_pos.x >= 0 && goal_pos.y >= 0 && isBeside && (!comesToFront || row > goal_pos.y) && root_map[goal_pos.x, goal_pos.y] == RouteMark.Somebody)
        {
            next_goal_pos_init = 1;
            return next_pos = goal;
        }
        if (next_goal_pos_init == 1 || goal_pos.x == -1)
        {
            if (next_goal_pos_init == 0)
                route_ctrl_init(0);
            return next_pos = new(-1, -1);
        }
        if (route_ctrl == null)
        {
            next_goal_pos_init = 1;
            return next_pos = goal;
        }
        if (map_ride_mode_old >= ShipTypAirShip || map_goal_hit_place == 1)
            return next_pos = goal;
        var (x, y) = route_ctrl.NextCell((column, row), (goal_pos.x, goal_pos.y), (old_pos.x, old_pos.y));
        return next_pos = new(x * Route.Cell, y * Route.Cell);
    }

    /// <summary>Forgets the way; 3 only asks whether there is one.</summary>
    public static int route_ctrl_init(int mode)
    {
        const int Asks = 3;
        if (mode == Asks)
            return route_ctrl != null ? 1 : 0;
        (route_ctrl, map_goal_hit_place) = (null, 0);
        if (mode == 0)
            return 0;
        (route_map_num, goal_pos, next_goal_pos_init, route_key_wait) = (-1, new(-1, -1), 0, ClickTime.BetweenSearches);
        return 0;
    }

    /// <summary>Once a step: the way may be gone on.</summary>
    public static void route_ctrl_exec() => route_key_wait = Math.Max(route_key_wait - 1, 0);
}
