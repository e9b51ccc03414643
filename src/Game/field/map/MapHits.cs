/// <summary>
/// Classes of parts, as the files of attributes name them. Numbers of parts are given class by class (atrWlk is the last of
/// each), so that everything below atrWlk[Wall] can be walked on.
/// </summary>
public static class PartClass
{
    public const int Floor = 0, Wall = 1, Hole = 21, Water = 3, Slippery = 5, SolidWall = 20, Solid = 22, Stairs = 23;

    /// <summary>Parts that block a half of the cell (8 to 11), three quarters (12 to 15), or one (16 to 19).</summary>
    public const int FirstShape = 8, LastHalf = 11, LastThreeQuarters = 15, LastShape = 19;

    /// <summary>Of the layers: roofs and the like, whatever counts is below them; others that never count; water for ships.</summary>
    public const int Above = 24, Ignored = 33, ForShips = 31;
}

/// <summary>What the ground is like where somebody wants to stand.</summary>
public partial class gameSystem
{
    const int HitBits = 0xFFF;

    /// <summary>
    /// What a cell is like, the ground and what lies on it together: a bridge covers water, a wall a floor. map_hit_base and
    /// map_hit_umi tell of the ground alone.
    /// </summary>
    public int map_data_get(GameLib app, int mx, int my, int mode)
    {
        int wall = app.atrWlk[PartClass.Wall];
        if ((uint)mx >= (uint)app.map_size_x || (uint)my >= (uint)app.map_size_y)
            return wall;
        int ground = app.map_data[mx][my] & HitBits, above = getMapExDataHit(app, mx, my);
        if (IsAbove(app, above))
            above = -1;
        app.map_hit_base = ground;
        var isWater = app.atrWlkCnt[PartClass.Water] >= 1 && (IsWater(ground) || (above != -1 && IsWater(above)));
        app.map_hit_umi = isWater ? 1 : 0;
        if (above == -1)
            return ground;
        if (ground < wall || isWater)
            return IsShipMapAtr(app, above) && app.scr_flg[Flg.Vehicle] != Vehicle.Ship ? ground : above;
        return above < wall || isMapAtrHalf(app, above) ? above : ground;

        bool IsWater(int hit) => hit > wall && hit <= app.atrWlk[PartClass.Water];
    }

    static bool IsAbove(GameLib app, int hit)
        => app.atrWlkCnt[PartClass.Above] >= 1 && hit <= app.atrWlk[PartClass.Above] && hit > app.atrWlk[PartClass.Above] - app.atrWlkCnt[PartClass.Above];

    /// <summary>What a character meets on a cell that stands at a height (-1: any); below atrWlk[Wall] it can stand there.</summary>
    public int map_hit_get(GameLib app, int num, int mx, int my, int mode, int height)
    {
        var hit = map_data_get(app, mx, my, 0);
        if (num == app.plyIdx)
            hit = HitOfLeader(app, mx, my, mode, hit);
        if (height == -1 || hit >= app.atrWlk[PartClass.Wall] || toti_kaidan_chk(app, hit) || map_dat_height_get(app, mx, my, height) == height)
            return hit;
        return HitOfOtherHeight(app, mx, my, height, hit);
    }

    int HitOfLeader(GameLib app, int mx, int my, int mode, int hit)
    {
        if (kotei_flo_chk(app, mx, my))
            hit = move_ok_hit_get(app);
        int ride = app.scr_flg[Flg.Vehicle];
        if (mode != 0 || ride == Vehicle.OnFoot)
            return kakoi_wlk_chk(app, mx, my) switch { 1 => move_ok_hit_get(app), 0 => app.atrWlk[PartClass.Wall], _ => hit };
        if (app.ship_chk_cancel != 0)
            return hit;
        var isFree = ride is Vehicle.Airship or Vehicle.Airship2 || (hit >= app.atrWlk[PartClass.Hole] && hit <= app.atrWlk[PartClass.Water])
            || isMapAtrHalf(app, app.map_hit_base);
        if (isFree)
            return move_ok_hit_get(app);
        return hit < app.atrWlk[PartClass.Wall] && !IsBeach(mx, my) ? app.atrWlk[PartClass.Wall] : hit;

        // A ship goes as far as the strand, where one can leave it.
        bool IsBeach(int x, int y) => IsSea(app, x + 1, y) || IsSea(app, x - 1, y) || IsSea(app, x, y + 1) || IsSea(app, x, y - 1);
    }

    static bool IsSea(GameLib app, int x, int y)
        => IsOnMap(app, x, y) && (app.map_data[x][y] & HitBits) is var ground && ground >= app.atrWlk[PartClass.Hole] && ground <= app.atrWlk[PartClass.Water];

    /// <summary>
    /// Cells of another height can be reached by stairs beside them. Elsewhere they block the half or the quarters that do not
    /// border on cells of the character's own height.
    /// </summary>
    int HitOfOtherHeight(GameLib app, int mx, int my, int height, int hit)
    {
        bool left = IsLevel(mx - 1, my), right = IsLevel(mx + 1, my), up = IsLevel(mx, my - 1), down = IsLevel(mx, my + 1);
        if ((left && IsEndOfStairs(-1)) || ((left || right) && IsEndOfStairs(1)) || ((up || left || right) && IsStairs(mx, my - 1)))
            return hit;
        if (!(left || right || up || down) || IsStairs(mx, my + 1))
            return hit;
        var shape = ((right ? 1 : 0) + (left ? 2 : 0) + (up ? 4 : 0) + (down ? 8 : 0)) switch
        {
            1 => 11, 2 => 10, 4 => 8, 8 => 9, 5 => 13, 6 => 12, 9 => 15, 10 => 14, _ => PartClass.Wall,
        };
        return shape != PartClass.Wall && app.atrWlkCnt[shape] >= 1 ? app.atrWlk[shape] : app.atrWlk[PartClass.Wall];

        bool IsLevel(int x, int y) => map_dat_height_get(app, x, y, height) == height;

        bool IsStairs(int x, int y) => toti_kaidan_chk(app, map_data_get(app, x, y, 0));

        // Nobody comes here over the side of stairs that lead up and down the picture.
        bool IsEndOfStairs(int way) => IsStairs(mx + way, my) && IsStairs(mx + 2 * way, my) && map_dat_height_get(app, mx + way, my, -1) != map_dat_height_get(app, mx + 2 * way, my, -1);
    }

    /// <summary>A part of the map into which one falls.</summary>
    public static bool IsPit(GameLib app, int hit) => hit >= app.atrWlk[PartClass.Hole] && hit <= app.atrWlk[PartClass.Water];

    /// <summary>The shape of a cell that is blocked in part, 0 to 11; -1 for all others.</summary>
    public int map_hit_grp_chk(GameLib app, int hit)
    {
        if (hit <= app.atrWlk[PartClass.Solid])
            return -1;
        for (var kind = PartClass.FirstShape; kind <= PartClass.LastShape; kind++)
            if (hit <= app.atrWlk[kind] && app.atrWlkCnt[kind] > 0)
                return kind - PartClass.FirstShape;
        return -1;
    }

    /// <summary>Whether a point of the map is free ground.</summary>
    public bool land_hit_chk4_sub(GameLib app, int idx, int x, int y, int mode)
    {
        const int Half = GameLib.CellSize / 2;
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        if (map_hit_get(app, 0, column, row, mode, -1) < app.atrWlk[PartClass.Wall])
            return true;
        var shape = map_hit_grp_chk(app, map_data_get(app, column, row, 0));
        return shape != -1 && GSYS.char_map_hit_tbl[shape, x % GameLib.CellSize / Half + 2 * (y % GameLib.CellSize / Half)] != RouteMark.Wall;
    }

    /// <summary>The same for the four quarters of a cell.</summary>
    public bool land_hit_chk4(GameLib app, int idx, int x, int y)
    {
        const int Half = GameLib.CellSize / 2;
        return land_hit_chk4_sub(app, idx, x, y, 0) && land_hit_chk4_sub(app, idx, x + Half, y, 0)
            && land_hit_chk4_sub(app, idx, x, y + Half, 0) && land_hit_chk4_sub(app, idx, x + Half, y + Half, 0);
    }

    /// <summary>Whether a part hides a passage.</summary>
    public bool map_kakusi_chk(GameLib app, int ptn)
    {
        var hidden = kakusi_yuka_tbl[Math.Max(app.map_png_idx, 0)][0] - map_layer_ptn_ofs_tbl[0];
        if (!app.map_convert_flg)
            return ptn == hidden;
        return app.map_dat_put_parts is { } parts && (uint)ptn < (uint)parts.Length && hidden >= 0 && Array.IndexOf(parts[ptn], (short)hidden) >= 0;
    }
}
