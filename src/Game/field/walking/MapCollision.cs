/*
 * Decides what a place on the map does to a character: whether a box fits there, whether the
 * ground is a hole, stairs or a ladder, and who stands in the way. Pixels are divided into cells,
 * and the number found there is compared with the limits in app.atrWlk, which split hit numbers
 * into consecutive classes. land_hit_chk does this for the corners of a box and passes numbers of
 * partly blocked cells to ShapeAt, which picks hedge_hit_chk, L_hit_chk or blk_hit_chk. Some tests
 * also leave results in shared state, such as app.hitX and app.hitY, app.squ_hit_cnt and the
 * walker's crossing, so their order matters.
 */
using GDATA;

/// <summary>
/// Being file-local, these names can't be used from other source files. WalkBack compares with a
/// plain 255 and IsStoppedByShape with a plain -1, so a changed value here has to be changed there
/// as well.
/// </summary>
file static class Hit
{
    /// <summary>Answers of hit_chk and hit_chk2 for a cell outside.</summary>
    public const int Outside = 256, OutsideOfMap = 255;

    /// <summary>Heights above this one are walls; a cell of height 15 is one that can still be entered at its corner.</summary>
    public const int LastLevel = 14;

    /// <summary>
    /// The shape tests answer this in place of the hit number when a corner gets by; land_hit_chk
    /// then goes on with hit 0.
    /// </summary>
    public const int Passes = -1;
}

/// <summary>Walls, shapes, holes and ladders: whether somebody may stand or step somewhere.</summary>
public partial class gameSystem
{
    /// <summary>Pixels that a walker goes in a frame.</summary>
    public int StepUnit => GameLib.CellSize / Math.Max((int)cel_move_cnt, 1);

    /// <summary>
    /// Looks chrDis pixels away in direction muki and leaves the top left pixel of that cell in
    /// hitX and hitY, even when the answer is Outside.
    /// </summary>
    public int hit_chk(GameLib app, int x, int y, int muki, int chrDis)
    {
        // Place and distance are cut to cells separately, so remainders don't add up: from the
        // last pixel of cell 0, a distance of CellSize - 1 still gives cell 0.
        var (column, row) = Beside(x / GameLib.CellSize, y / GameLib.CellSize, muki, chrDis / GameLib.CellSize);
        (app.hitX, app.hitY) = ((short)(column * GameLib.CellSize), (short)(row * GameLib.CellSize));
        // The limit is twice the map's size in each direction, wider than that of IsOnMap, and
        // what lies in the cell isn't read.
        return column < 0 || row < 0 || column >= 2 * app.map_size_x || row >= 2 * app.map_size_y ? Hit.Outside : 0;
    }

    /// <summary>
    /// Looks like hit_chk, but counts in cells of map_cel_size and answers what the map holds
    /// there. WalkBack relies on hitX and hitY, which are set on each call.
    /// </summary>
    public int hit_chk2(GameLib app, int x, int y, int muki, int chrDis)
    {
        // Keeps the divisions below from dividing by zero when the cell size is 0.
        var size = Math.Max((int)app.map_cel_size, 1);
        var (column, row) = Beside(x / size, y / size, muki, chrDis / size);
        (app.hitX, app.hitY) = ((short)(column * size), (short)(row * size));
        // The cast keeps a signed byte, so a stored 200 comes back as -56. A cell on the map
        // therefore can't be mistaken for 255.
        return IsOnMap(app, column, row) ? (sbyte)app.map_data[column][row] : Hit.OutsideOfMap;
    }

    /// <summary>
    /// Takes cells, not pixels. As unsigned, -1 becomes 4294967295, so one comparison per axis
    /// refuses negative numbers as well as those too large.
    /// </summary>
    static bool IsOnMap(GameLib app, int column, int row) => (uint)column < (uint)app.map_size_x && (uint)row < (uint)app.map_size_y;

    /// <summary>
    /// Works in whatever unit it is given: the hit tests pass cells, presence_chk passes pixels.
    /// Diagonals and unknown directions give the place itself.
    /// </summary>
    static (int Column, int Row) Beside(int column, int row, int muki, int distance) => muki switch
    {
        Direction.Right => (column + distance, row),
        Direction.Up => (column, row - distance),
        Direction.Left => (column - distance, row),
        Direction.Down => (column, row + distance),
        _ => (column, row),
    };

    /// <summary>Whether a cell lies outside the map, or outside what the view of a character may show.</summary>
    public bool map_over_chk(GameLib app, int num, int x, int y)
    {
        // This comes first, so a cell outside the map is over for everybody, whatever the view.
        if (!IsOnMap(app, x, y))
            return true;
        // A negative view means that no view limits this character. Otherwise the limits are
        // pixels cut to cells, and the maximum is excluded: a maximum of 10 * CellSize makes
        // column 9 the last one.
        var view = gctrl_v2_chr_view_idx_area_get(app, num);
        return view >= 0
            && (x < app.v2_scr_min_x[view] / GameLib.CellSize || x >= app.v2_scr_max_x[view] / GameLib.CellSize
                || y < app.v2_scr_min_y[view] / GameLib.CellSize || y >= app.v2_scr_max_y[view] / GameLib.CellSize);
    }

    // What lies on the ground

    /// <summary>The part that counts on a cell; one of a range (or the one alone) is preferred.</summary>
    public int getMapExData(GameLib app, int mx, int my, int ptnSt = -1, int ptnEd = -1)
    {
        if (!IsOnMap(app, mx, my))
            return -1;
        // A part whose hit is of the ignored class is treated like an empty cell, here and for the
        // second layer below.
        var lower = app.map_ex_data[mx][my] != -1 && !isMapAtrIgnore(app, app.map_ex_data_hit[mx][my] & HitBits) ? app.map_ex_data[mx][my] : -1;
        // A match lets the lower layer win over the upper. With 10 and 20, a lower part 15 is
        // returned; a lower 25 yields to an upper part if there is one. When ptnEd isn't above
        // ptnSt, just ptnSt itself matches.
        if (ptnSt != -1 && lower != -1 && (ptnSt < ptnEd ? lower >= ptnSt && lower <= ptnEd : lower == ptnSt))
            return lower;
        // This answer may lie outside the wanted range, so a caller who asked for one has to
        // compare it again.
        return app.map_ex_data2[mx][my] != -1 && !isMapAtrIgnore(app, app.map_ex_data2_hit[mx][my] & HitBits) ? app.map_ex_data2[mx][my] : lower;
    }

    /// <summary>
    /// Gives the hit of the part that counts, the upper layer before the lower, or -1 when neither
    /// has one or the cell is off the map.
    /// </summary>
    public int getMapExDataHit(GameLib app, int mx, int my)
    {
        if (!IsOnMap(app, mx, my))
            return -1;
        // The var pattern matches any value; it merely names the masked hit, so that the same
        // number is tested and returned.
        if (app.map_ex_data2[mx][my] != -1 && (app.map_ex_data2_hit[mx][my] & HitBits) is var upper && !isMapAtrIgnore(app, upper))
            return upper;
        return app.map_ex_data[mx][my] != -1 && (app.map_ex_data_hit[mx][my] & HitBits) is var lower && !isMapAtrIgnore(app, lower) ? lower : -1;
    }

    // Classes

    static bool IsOfClass(GameLib app, int hit, int kind) => hit >= app.atrWlkSta[kind] && hit < app.atrWlkSta[kind] + app.atrWlkCnt[kind];

    /// <summary>Stairs between two heights, also below a part that lies on them.</summary>
    public bool toti_kaidan_chk(GameLib app, int hit)
        => IsStairs(app, hit) || (app.map_hit_base != hit && IsStairs(app, app.map_hit_base));

    /// <summary>
    /// The upper limit is excluded: a hit equal to atrWlk[Stairs] is no longer stairs, which fits
    /// the tests of hit &gt;= stairsEnd in the movement code.
    /// </summary>
    static bool IsStairs(GameLib app, int hit) => hit >= app.atrWlkStiStart && hit < app.atrWlk[PartClass.Stairs];

    /// <summary>
    /// Also accepts the landing above stairs: with a cell of height 5, stairs of height 4 in the
    /// row below are enough. toti_kaidan_chk stands first because it reads map_hit_base, which
    /// should still belong to the caller's own lookup.
    /// </summary>
    public bool IsTotiKaidan(GameLib app, int hit, int num, int mx, int my)
        => toti_kaidan_chk(app, hit)
            || (IsStairs(app, map_hit_get(app, num, mx, my + 1, 0, -1)) && map_dat_height_get(app, mx, my + 1, -1) == map_dat_height_get(app, mx, my, -1) - 1);

    /// <summary>Blocked in part.</summary>
    public bool isMapAtrHalf(GameLib app, int hit)
    {
        // Asks class by class through start and count, so a class without parts matches nothing.
        for (var kind = PartClass.FirstShape; kind <= PartClass.LastShape; kind++)
            if (IsOfClass(app, hit, kind))
                return true;
        return false;
    }

    public bool isMapAtrIgnore(GameLib app, int hit) => IsOfClass(app, hit, PartClass.Ignored);

    /// <summary>Water for ships, on the map of the world.</summary>
    public bool IsShipMapAtr(GameLib app, int hit)
        => app.scr_hensu[Hensu.Map] < 1 && (isMapAtrHalf(app, hit) || IsOfClass(app, hit, PartClass.ForShips));

    // Standing

    /// <summary>Whether somebody may stand with his box at a place: 0 no, 1 yes, 2 yes, at the foot of a wall.</summary>
    /// <param name="nuru_vec">The direction in which he slides along a corner, -1 for none.</param>
    public int land_hit_chk(GameLib app, int num, int x, int y, int nuru_vec)
    {
        // One refused corner is enough for 0. The answers 1 and 2 are settled after the loop, when
        // no corner has objected.
        int width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num];
        bool isAtWall = false, isInWall = false;
        foreach (int corner in GDAT.move_point_tbl2[app.gchr_move_muki[num] & 3])
        {
            var (toX, toY) = Corner.Of(corner, x, y, width, height);
            // The same corner at the present place is needed too, because shapes judge the way
            // between both points and not the target alone.
            var (fromX, fromY) = Corner.Of(corner, app.gchr_x[num], app.gchr_y[num], width, height);
            int column = toX / GameLib.CellSize, row = toY / GameLib.CellSize;
            // Pixels are tested before cells because division cuts toward zero: pixel -1 would
            // otherwise pass as column 0.
            if (toX < 0 || toY < 0 || map_over_chk(app, num, column, row))
                return 0;
            var hit = map_hit_get(app, num, column, row, 0, -1);
            // Each corner remembers a height of its own, so a box can stand on stairs with its
            // corners at different heights.
            int own = app.gchr_height[num][corner], level = app.map_dat_height[column][row] & WallHeight;
            var isBelow = false;
            if (m_IsMultiLevelCrossing && IsOnMLCData(column, row))
            {
                // On a crossing the walker's own height replaces that of the cell. If it is lower,
                // he is under the bridge, and a wall number there doesn't stop him further down.
                isBelow = m_HeiMultiLevelCrossing < level;
                level = m_HeiMultiLevelCrossing;
            }
            if (app.gchr_move_muki[num] > Direction.Down && nuru_vec >= 0)
            {
                var isStairs = toti_kaidan_chk(app, hit);
                // Even directions go sideways, odd ones up or down. Sideways on stairs the height
                // has to match exactly, because such a slide doesn't climb.
                if ((nuru_vec & 1) == 0)
                {
                    if (isStairs && own != level)
                        return 0;
                }
                else if (isStairs)
                    own = Math.Abs(own - level) < 2 ? level : own;
                else if (IsGchrHeightStep(app, num))
                    own = GetGchrHeightLow(app, num) + (nuru_vec == Direction.Up ? 1 : 0);
                else if (!m_IsMultiLevelCrossing && level == own + 1 && app.map_dat_heightMLC[column][row] == own)
                {
                    // This question can change state: it begins a crossing when the cell is one
                    // higher and its second height equals the walker's. The corner then counts as
                    // below the bridge.
                    BeginCrossing(app, own);
                    (level, isBelow) = (own, true);
                }
            }
            var before = map_hit_get(app, num, fromX / GameLib.CellSize, fromY / GameLib.CellSize, 0, -1);
            int stairsEnd = app.atrWlk[PartClass.Stairs];
            // Different heights refuse the place when neither the old nor the new cell has a
            // stairs number. Wall heights are left to the next test.
            if (before >= stairsEnd && hit >= stairsEnd && level != own && level <= Hit.LastLevel)
                return 0;
            if (level > Hit.LastLevel)
                isInWall |= toti_kaidan_chk(app, hit);
            else if (hit > app.atrWlk[PartClass.Solid] && ShapeAt(app, hit, corner, fromX, fromY, toX, toY, x, y, width - 1, height - 1, column, row) == Hit.Passes)
                hit = 0;
            // Shapes that let the corner pass were set to 0 above, so what still reaches the wall
            // limit really blocks, except under a bridge.
            if (hit >= app.atrWlk[PartClass.Wall] && !isBelow)
                return 0;
            isAtWall |= level == WallHeight;
        }
        // Stairs at wall height outweigh the answer for the foot of a wall.
        return isInWall ? 0 : isAtWall ? 2 : 1;
    }

    /// <summary>
    /// The limits rise from halves to three quarters to single corners, so the order of the tests
    /// picks the class. Numbers beyond the last shape come back unchanged and stay blocked. width
    /// and height are one less than the box, which makes its far edge the last pixel.
    /// </summary>
    int ShapeAt(GameLib app, int hit, int corner, int fromX, int fromY, int toX, int toY, int x, int y, int width, int height, int column, int row)
    {
        if (hit <= app.atrWlk[PartClass.LastHalf])
            return hedge_hit_chk(app, hit, corner, fromX, fromY, toX, toY, column, row);
        if (hit <= app.atrWlk[PartClass.LastThreeQuarters])
            return L_hit_chk(app, hit, corner, fromX, fromY, toX, toY, column, row);
        return hit > app.atrWlk[PartClass.LastShape] ? hit : blk_hit_chk(app, hit, corner, x, y, width, height, column, row);
    }

    /// <summary>Whether the cell can't be entered: 0 free, 1 blocked, 2 a wall's height.</summary>
    public int spc_land_hit_chk(GameLib app, int num, int mx, int my)
    {
        // Height is asked first, so a cell that is both at wall height and blocked answers 2.
        if (map_dat_height_get(app, mx, my, -1) == WallHeight)
            return 2;
        return map_hit_get(app, 0, mx, my, 1, -1) >= app.atrWlk[PartClass.Wall] ? 1 : 0;
    }

    // Shapes. The corner of a box goes from one place to another; the answer is the hit itself, or Passes

    enum Strip { Top, LowerHalf, Left, Right }

    /// <summary>Whether a corner is kept out by one side of a cell. Corners of the same side slip past, others only from far.</summary>
    bool IsStopped(Strip strip, int corner, int fromX, int fromY, int toX, int toY, int column, int row)
    {
        // The strips of a cell are measured in the current step length, so their thickness changes
        // with cel_move_cnt.
        int unit = StepUnit, left = column * GameLib.CellSize, top = row * GameLib.CellSize;
        const int Half = GameLib.CellSize / 2, Far = GameLib.CellSize;
        bool isRight = (corner & 1) != 0, isLower = (corner & 2) != 0;
        // Ordering both ends makes the direction of the move irrelevant, and a long step can't
        // jump over a strip that lies between them.
        int minX = Math.Min(fromX, toX), maxX = Math.Max(fromX, toX), minY = Math.Min(fromY, toY), maxY = Math.Max(fromY, toY);
        // If CellSize were 48 and the unit 12, Top would cover 0 to 12, LowerHalf 24 to 48, and
        // Right 24 to 48. The second half of a test catches opposite corners: with a target inside
        // the cell, a lower corner is stopped by Top wherever it is.
        return strip switch
        {
            Strip.Top => Meets(minY, maxY, top, top + unit) || (isLower && minY - top - unit <= Far),
            Strip.LowerHalf => Meets(minY, maxY, top + Half, top + GameLib.CellSize) || (!isLower && top - minY + Half <= Far),
            Strip.Left => Meets(minX, maxX, left, left + unit) || (isRight && minX - left - unit <= Far),
            _ => Meets(minX, maxX, left + GameLib.CellSize - 2 * unit, left + GameLib.CellSize) || (!isRight && left + GameLib.CellSize - 2 * unit - minX <= Far),
        };

        // Both ends belong to the ranges, so touching counts: 0 to 5 meets 5 to 9.
        static bool Meets(int first, int last, int start, int end) => last >= start && first <= end;
    }

    /// <summary>One half is blocked.</summary>
    public int hedge_hit_chk(GameLib app, int toti, int point, int souX, int souY, int disX, int disY, int mapX, int mapY)
    {
        // The limits rise, so the first class with parts that reaches the number is the right one.
        // The order of Strip has to follow the order of these classes, since the difference is
        // cast to it.
        for (var kind = PartClass.FirstShape; kind <= PartClass.LastHalf; kind++)
            if (toti <= app.atrWlk[kind] && app.atrWlkCnt[kind] > 0)
                return IsStopped((Strip)(kind - PartClass.FirstShape), point, souX, souY, disX, disY, mapX, mapY) ? toti : Hit.Passes;
        // A number that fits no class stays blocked.
        return toti;
    }

    /// <summary>Three quarters are blocked: two sides.</summary>
    public int L_hit_chk(GameLib app, int toti, int point, int souX, int souY, int disX, int disY, int mapX, int mapY)
    {
        for (var kind = PartClass.LastHalf + 1; kind <= PartClass.LastThreeQuarters; kind++)
        {
            // An empty class is passed over, so its limit can't claim a number that belongs to a
            // later one.
            if (toti > app.atrWlk[kind] || app.atrWlkCnt[kind] == 0)
                continue;
            // Bit 1 chooses top or lower half, bit 0 left or right: shape 2 blocks the lower half
            // and the left side.
            var shape = kind - PartClass.LastHalf - 1;
            var isStopped = IsStopped((shape & 2) == 0 ? Strip.Top : Strip.LowerHalf, point, souX, souY, disX, disY, mapX, mapY)
                || IsStopped((shape & 1) == 0 ? Strip.Left : Strip.Right, point, souX, souY, disX, disY, mapX, mapY);
            return isStopped ? toti : Hit.Passes;
        }
        return toti;
    }

    /// <summary>One corner is blocked; the whole box counts.</summary>
    public int blk_hit_chk(GameLib app, int toti, int point, int x, int y, int sizX, int sizY, int mapX, int mapY)
    {
        const int Half = GameLib.CellSize / 2;
        int unit = StepUnit, left = mapX * GameLib.CellSize, top = mapY * GameLib.CellSize;
        for (var kind = PartClass.LastThreeQuarters + 1; kind <= PartClass.LastShape; kind++)
        {
            if (toti > app.atrWlk[kind] || app.atrWlkCnt[kind] == 0)
                continue;
            var shape = kind - PartClass.LastThreeQuarters - 1;
            // The same two bits place the blocked corner: shape 3 is the last two units across and
            // the lower half down. Any overlap with the box counts, edges included.
            var (x0, x1) = (shape & 1) == 0 ? (left, left + unit) : (left + GameLib.CellSize - 2 * unit, left + GameLib.CellSize);
            var (y0, y1) = (shape & 2) == 0 ? (top, top + unit) : (top + Half, top + GameLib.CellSize);
            return x <= x1 && x + sizX >= x0 && y <= y1 && y + sizY >= y0 ? toti : Hit.Passes;
        }
        return toti;
    }

    // Floors

    /// <summary>Whether the leader stands over a hole. Nobody falls out of a ship, from a lift or a rail.</summary>
    public bool map_fal_chk(GameLib app, int num)
    {
        if (app.scr_hensu[Hensu.EventKind] == EventKind.Fall || app.ply_ent_flg != 0 || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot
            || IsRailMove() || mov_flo_dis_chk(app, num, 0, 0) >= 0)
            return false;
        int column = (app.gchr_x[num] + app.gchr_atr_size_x[num] / 2) / GameLib.CellSize, height = app.gchr_atr_size_y[num];
        // Both points, in the middle and at three quarters of the height, must lie over a hole.
        // With y 100 and height 40 these are 120 and 130, so someone who just touches the edge
        // stays up.
        return IsHole((app.gchr_y[num] + height / 2) / GameLib.CellSize) && IsHole((app.gchr_y[num] + 3 * height / 4) / GameLib.CellSize);

        bool IsHole(int row) => IsPit(app, map_data_get(app, column, row, 0));
    }

    /// <summary>Whether there is a floor at a point, or a hole.</summary>
    public bool nul_floor_chk(GameLib app, int x, int y)
    {
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        // Outside the map counts as floor, so nothing falls there.
        if (!IsOnMap(app, column, row))
            return true;
        var hit = app.map_data[column][row] & HitBits;
        // Holes reach from atrWlk[Hole] to atrWlk[Water], both included; true means floor.
        return hit < app.atrWlk[PartClass.Hole] || hit > app.atrWlk[PartClass.Water];
    }

    /// <summary>1: all corners are on floors of classes 4 and 5; 2: one is on a floor of classes 6 and 7.</summary>
    public bool map_floor_chk(GameLib app, int num, int x, int y, int vec, int flg)
    {
        var count = 0;
        foreach (int corner in GDAT.move_point_tbl2[vec & 3])
        {
            var (px, py) = Corner.Of(corner, x, y, app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
            int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
            // A skipped corner isn't counted, so with flg 1 a box partly off the map or on other
            // ground answers false.
            if (!IsOnMap(app, column, row))
                continue;
            var hit = app.map_data[column][row] & HitBits;
            if (hit <= app.atrWlk[PartClass.Water] || hit > app.atrWlk[7] || hit < app.atrWlk[PartClass.Hole])
                continue;
            if (hit <= app.atrWlk[PartClass.Slippery])
                count++;
            else if (flg == 2 && (byte)app.atrWlk[7] != 0xFF)
                return true;
        }
        return flg == 1 && count == Corner.Count;
    }

    // Who is in the way

    /// <summary>Kinds of characters that are spoken to; they stand in nobody's way (they are met by other tests).</summary>
    public static bool IsTalkable(int kind) => kind is ChrKind.Talkable or ChrKind.OnGround or ChrKind.InAir or ChrKind.Entrance;

    /// <summary>
    /// Gives the character whose box overlaps, or -1. Mode 0 passes over those that are spoken to;
    /// mode 2 counts everyone in squ_hit_cnt, while the other modes leave it at 0 and stop at the
    /// first.
    /// </summary>
    public int squ_hit_chk(GameLib app, int num, int x, int y, int mod)
    {
        var found = -1;
        app.squ_hit_cnt = 0;
        // Runs downward, so among several the highest index is returned, in mode 2 as well.
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            int kind = app.gchr_char_type[i], level = app.gchr_height[i][0];
            if (i == num || i == app.ply_act_num || i == app.ply_sub_num || kind == ChrKind.Vehicle || !chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0, 0)
                || !IsMet(app, i) || (mod == 0 && IsTalkable(kind)) || (level != app.gchr_height[num][0] && level != WallHeight))
                continue;
            // Those who are spoken to fill a whole cell here, whatever their own box is.
            var (width, height) = IsTalkable(kind) ? (GameLib.CellSize, GameLib.CellSize) : (app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]);
            int left = app.gchr_x[i], top = app.gchr_y[i];
            // The mover's box is narrowed by a pixel on each side. At x 0 with width 40 it reaches
            // 38: somebody at 39 isn't met, one at 38 is.
            if (y + app.gchr_atr_size_y[num] - 2 < top || top + height < y + 1 || x + app.gchr_atr_size_x[num] - 2 < left || left + width < x + 1)
                continue;
            if (mod != 2)
                return i;
            app.squ_hit_cnt++;
            found = found == -1 ? i : found;
        }
        return found;
    }

    /// <summary>Alive and not switched off.</summary>
    public bool IsMet(GameLib app, int num) => gchr_chk_life(app, num) && (app.gchr_flg[num] & ChrFlg.Off) == 0;

    /// <summary>Whether the next cell is free for somebody.</summary>
    public bool presence_chk(GameLib app, int num)
    {
        // Looks one whole cell ahead in the facing direction; a diagonal facing tests the place
        // where he stands.
        var (x, y) = Beside(app.gchr_x[num], app.gchr_y[num], app.gchr_muki[num], GameLib.CellSize);
        return land_hit_chk(app, num, x, y, -1) != 0 && squ_hit_chk(app, num, x, y, 0) < 0;
    }

    /// <summary>
    /// Tells whether num can turn to chk: neither is held by its counter, their heights agree and,
    /// unless muki is 9999, chk is within range in that direction.
    /// </summary>
    public bool char_atr_chk(GameLib app, int num, int muki, int chk)
    {
        const int AnyDirection = 9999;
        if (app.gchr_mtk_cnt[chk] != 0 || app.gchr_act_cnt[num] != 0)
            return false;
        return IsAtLevelOf(app, num, chk) && (muki == AnyDirection || chr_wid_range_chk(app, num, chk, muki, 8));
    }

    /// <summary>
    /// Compares one corner each, chosen by that character's own facing; diagonals are folded onto
    /// the four rows.
    /// </summary>
    static bool IsAtLevelOf(GameLib app, int one, int other)
        => app.gchr_height[one][app.gchr_muki[one] & 3] == app.gchr_height[other][app.gchr_muki[other] & 3];

    /// <summary>A walker near somebody.</summary>
    public int char_atr_chk2(GameLib app, int num, int tarDis)
    {
        const int AllSides = 127;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if (i != num && i != app.ply_act_num && i != app.ply_sub_num && app.gchr_char_type[i] == ChrKind.Walker && IsAtLevelOf(app, num, i)
                && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0, 0) && IsMet(app, i) && chr_wid_range_chk(app, num, i, AllSides, tarDis))
                return i;
        return -1;
    }

    // Switches on the floor

    /// <summary>Whether two are the faces of one switch.</summary>
    public bool swt_on_off_chr_chk(GameLib app, int talk_id, int bk_talk_id)
    {
        // The pictures must be 51 and 52 in either order, at the same place; two of the same
        // picture don't match.
        const int Up = 51, Down = 52;
        return talk_id >= 0 && bk_talk_id is >= 0 and < GameLib.MapCharacters // after a talk it can be a part of the map
            && (app.gchr_image_num[talk_id], app.gchr_image_num[bk_talk_id]) is (Up, Down) or (Down, Up)
            && app.gchr_x[talk_id] == app.gchr_x[bk_talk_id] && app.gchr_y[talk_id] == app.gchr_y[bk_talk_id];
    }

    public bool IsOnLadder(GameLib app, int xw, int yw)
    {
        // An entry of -1 at the start of the row means that this picture has no ladders.
        if (app.map_png_idx < 0 || ladderTbl[app.map_png_idx][0] == -1)
            return false;
        var part = map_ptn_no_get(app, xw, yw, 1, -1, -1, true);
        if (part < 0)
            return false;
        if (!app.map_convert_flg)
            return Array.IndexOf(ladderTbl[app.map_png_idx], (short)part) >= 0;
        // On a converted map a part is made of quarters, and one ladder quarter is enough.
        // MovingNow turns each into the number for the present time before it is looked up.
        // Without a table of quarters the answer is false.
        foreach (var quarter in app.map_dat_put_k_parts?[part] ?? [])
            if (quarter != -1 && Array.IndexOf(ladderTbl[app.map_png_idx], (short)MovingNow(app, quarter, false, app.sysTim)) >= 0)
                return true;
        return false;
    }
}
