/// <summary>
/// Whoever goes on with a saved game stands where he can walk: maps change, and where he was may now be a wall, somebody's place,
/// or no map at all.
/// </summary>
public partial class gameSystem
{
    /// <summary>He has been put where he stands: look whether he can, as soon as everybody is there.</summary>
    bool isLeaderPlaced;

    /// <summary>The map where he should be does not exist; that is told when he has arrived elsewhere.</summary>
    bool isMapLost;

    void CheckPlaceOfLeader(GameLib app)
    {
        if (!isLeaderPlaced || app.eveChrCnt == 0)
            return;
        isLeaderPlaced = false;
        if (isMapLost)
            story_notify_req(app, "地図がありません", "その場所へは、もう行けません。世界地図の上から続けます。");
        isMapLost = false;
        if (CarryOn(app))
            return;
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || IsRailMove() || mov_flo_dis_chk(app, leader, 0, 0) >= 0 || CanStay(app, leader, x, y)
            || NearestFreeCell(app, leader, x, y) is not { } cell)
            return;
        (m_IsMultiLevelCrossing, app.scr_hensu[Hensu.HeightLevel]) = (false, 0);
        gctrl_chara_worp(app, leader, cell.X * GameLib.CellSize, cell.Y * GameLib.CellSize, app.gchr_muki[leader]);
        gctrl_play_make(app, leader);
        fairy_init(app);
    }

    bool CanStay(GameLib app, int num, int x, int y)
    {
        if (x < 0 || y < 0 || !IsOnMap(app, x / GameLib.CellSize, y / GameLib.CellSize))
            return false;
        if (m_IsMultiLevelCrossing && GetMLCData(x, y, false) is { } bridge && bridge.height != m_HeiMultiLevelCrossing + 1)
            return false; // below a bridge that has another height now
        chr_height_set(app, num);
        return land_hit_chk(app, num, x, y, -1) != 0 && !map_fal_chk(app, num) && chr_hit_chk2(app, num, x, y) < 0 && CanLeave(app, num, x, y) && !IsShutIn(app, num, x, y);
    }

    /// <summary>He could take some steps, between trees or walls that were not there before, and no more: no way out, no ledge, nothing and nobody.</summary>
    bool IsShutIn(GameLib app, int num, int x, int y)
    {
        const int Few = 60;
        var reached = new HashSet<(int, int)>();
        var open = new Queue<(int X, int Y)>([((x + GameLib.CellSize / 2) / GameLib.CellSize, (y + GameLib.CellSize / 2) / GameLib.CellSize)]);
        while (open.TryDequeue(out var here))
        {
            if (!reached.Add(here))
                continue;
            int px = here.X * GameLib.CellSize, py = here.Y * GameLib.CellSize;
            if (reached.Count > Few || map_worp_chk(app, px, py) >= 0 || ply_jump_chk(app, px, py + StepUnit, Direction.Down) > 0 || IsAnythingNear(app, num, px, py))
                return false;
            Spread(app, here, open);
        }
        return true;
    }

    /// <summary>A lift, a crate, somebody to talk to, or ground on which something happens.</summary>
    static bool IsAnythingNear(GameLib app, int num, int x, int y)
    {
        const int Near = 2 * GameLib.CellSize;
        for (var other = 2; other < app.eveChrCnt; other++)
            if (other != num && x - Near < app.gchr_x[other] && app.gchr_x[other] < x + Near && y - Near < app.gchr_y[other] && app.gchr_y[other] < y + Near)
                return true;
        return false;
    }

    /// <summary>To the cells beside one, as far as one can walk there.</summary>
    void Spread(GameLib app, (int X, int Y) here, Queue<(int X, int Y)> open)
    {
        for (var direction = Direction.Right; direction <= Direction.Down; direction++)
            if (Beside(here.X, here.Y, direction, 1) is var next && IsGround(app, next.Column, next.Row) && AreJoined(app, here, next))
                open.Enqueue(next);
    }

    /// <summary>There is ground behind the walls, too: from there no step leads anywhere.</summary>
    bool CanLeave(GameLib app, int num, int x, int y)
    {
        var (isCrossing, level, kept) = (m_IsMultiLevelCrossing, m_HeiMultiLevelCrossing, app.scr_hensu[Hensu.HeightLevel]);
        var canLeave = ply_jump_chk(app, x, y + StepUnit, Direction.Down) > 0;
        for (var way = Direction.Right; way <= Direction.Down && !canLeave; way++)
            canLeave = Beside(x, y, way, GameLib.CellSize / 2) is var (nextX, nextY) && CanSlideTo(app, num, nextX, nextY, way);
        (m_IsMultiLevelCrossing, m_HeiMultiLevelCrossing, app.scr_hensu[Hensu.HeightLevel]) = (isCrossing, level, kept);
        return canLeave;
    }

    /// <summary>The nearest cell where nobody is and from which one gets to the ways out of the map, in the same room if there is one.</summary>
    (int X, int Y)? NearestFreeCell(GameLib app, int num, int x, int y)
    {
        const long OtherRoom = 1L << 40;
        var room = map_stop_area_chk2(app, Math.Max(x, 0), Math.Max(y, 0));
        (int, int)? nearest = null;
        var least = long.MaxValue;
        foreach (var (column, row) in CellsWithWayOut(app))
        {
            int px = column * GameLib.CellSize, py = row * GameLib.CellSize;
            long dx = px - x, dy = py - y, distance = dx * dx + dy * dy + (map_stop_area_chk2(app, px, py) == room ? 0 : OtherRoom);
            if (distance >= least || map_worp_chk(app, px, py) >= 0 || chr_hit_chk2(app, num, px, py) >= 0)
                continue;
            (nearest, least) = ((column, row), distance);
        }
        return nearest;
    }

    HashSet<(int X, int Y)> CellsWithWayOut(GameLib app)
    {
        var reached = new HashSet<(int, int)>();
        var open = new Queue<(int X, int Y)>();
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0)
                open.Enqueue((app.worp_x[i] / GameLib.CellSize, app.worp_y[i] / GameLib.CellSize));
        for (var cell = 0; open.Count == 0 && cell < app.map_size_x * app.map_size_y; cell++)
            if (IsGround(app, cell % app.map_size_x, cell / app.map_size_x))
                open.Enqueue((cell % app.map_size_x, cell / app.map_size_x)); // a map without ways out
        while (open.TryDequeue(out var here))
        {
            if (reached.Add(here))
                Spread(app, here, open);
        }
        reached.RemoveWhere(cell => !IsGround(app, cell.Item1, cell.Item2));
        return reached;
    }

    bool IsGround(GameLib app, int column, int row)
    {
        if (!IsOnMap(app, column, row) || (app.map_dat_height[column][row] & WallHeight) == WallHeight)
            return false;
        var hit = map_hit_get(app, app.plyIdx, column, row, 0, -1);
        return hit < app.atrWlk[PartClass.Wall] && !IsPit(app, hit);
    }

    /// <summary>One level, stairs between two, or a bridge with the way below it.</summary>
    bool AreJoined(GameLib app, (int X, int Y) one, (int X, int Y) other)
        => ((app.map_dat_height[one.X][one.Y] ^ app.map_dat_height[other.X][other.Y]) & WallHeight) == 0
            || (IsStairsCell(app, one) && IsStairsCell(app, other)) || IsOnMLCData(one.X, one.Y) || IsOnMLCData(other.X, other.Y);

    bool IsStairsCell(GameLib app, (int X, int Y) cell) => toti_kaidan_chk(app, map_data_get(app, cell.X, cell.Y, 0));

    /// <summary>The party goes on where it was last on the map of the world. False when that is missing, too.</summary>
    bool LeaveLostMap(GameLib app)
    {
        const int World = 0;
        var variables = app.scr_hensu;
        if (isMapLost || variables[Hensu.Map] == World)
            return false;
        isMapLost = true;
        if (variables[Hensu.WorldX] <= 0 && variables[Hensu.WorldY] <= 0)
            set_map_pos(app, variables[Hensu.Map]);
        (variables[Hensu.Map], variables[Hensu.MapName]) = (World, World);
        (variables[Hensu.LeaderX], variables[Hensu.LeaderY]) = (variables[Hensu.WorldX], variables[Hensu.WorldY]);
        (app.continue_flg, app.fldNum, app.gamPha) = (1, -1, Pha.MapLoad);
        return true;
    }
}
