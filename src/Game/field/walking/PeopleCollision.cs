/// <summary>
/// Finds out which character, moving floor or door occupies a place, and how near two characters
/// are to each other. Characters are indexes into the parallel gchr_ arrays of GameLib, and the
/// searches answer with such an index, or with -1 for nobody. The step test takes a point, drops
/// those whom IsPassedBy and IsInTheWay let through, and takes the first that remains. The two idx
/// searches look for a door first and then go through the characters, and they also leave a note of
/// the door they met in the shared state. The overlap, distance and sliding tests at the end work
/// from positions and sizes, without regard to doors.
/// </summary>
file static class Reach
{
    /// <summary>
    /// Near limits the sum of the horizontal and vertical distances and is itself outside: 70 and
    /// 49 give 119 and count, 70 and 50 no longer do.
    /// </summary>
    public const int OffScreen = 120, Near = 120;

    /// <summary>A warp that a walker would meet.</summary>
    public const int Warp = 256;

    /// <summary>Options of a search: by a point alone; without warps.</summary>
    public const int PointOnly = 0x80, NoWarps = 0x100;

    /// <summary>
    /// An image number, not a distance. Who is drawn with it is reached from half as far again: at
    /// a width of 60 up to 45 from the middle instead of 30.
    /// </summary>
    public const int LargeTalker = 76;
}

/// <summary>Who stands where, and who is in whose way.</summary>
public partial class gameSystem
{
    /// <summary>
    /// The right and lower edges lie outside, so a point on the border of two adjoining boxes
    /// belongs to one alone: from 0 with a width of 60, 59 is in and 60 is out.
    /// </summary>
    static bool Contains(int x, int y, int left, int top, int width, int height) => left <= x && x < left + width && top <= y && y < top + height;

    /// <summary>Whether the two leaders walk apart.</summary>
    static bool IsPartnerApart(GameLib app) => (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.IsApart) != 0;

    /// <summary>Whether the partner, who has a way of his own, repeats every step of the leader.</summary>
    static bool AreInStep(GameLib app) => (~app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.IsApart | PlayerStatus.InStep)) == 0;

    /// <summary>The character that another one would meet at a point; -1 for none.</summary>
    /// <param name="mod">2: walkers meet those who are spoken to as well.</param>
    /// <param name="chk_mode">1: the last one first.</param>
    public int chr_hit_chk_sub(GameLib app, int num, int x, int y, int mod, int chk_mode, int not_chk, bool isCheckHeight)
    {
        // The flag works both ways: its bearer meets no one here, and the loop below passes over
        // those who bear it.
        if ((app.gchr_flg2[num] & ChrFlg2.MeetsNobody) != 0)
            return -1;
        // A reflected one is tested against index 1 and then 0 alone, however many characters
        // there are.
        var last = (app.gchr_move_type[num] == MoveKind.Reflected ? 2 : app.eveChrCnt) - 1;
        var shifted = app.gchr_move_type[num] == MoveKind.Boss ? ShiftedPoint(app, num, x, y) : null;
        for (var step = 0; step <= last; step++)
        {
            // The first hit ends the search, so the order decides who is found where several
            // overlap.
            var i = chk_mode == 1 || app.gchr_move_type[num] == MoveKind.Reflected ? last - step : step;
            if (i == not_chk || i == num || (chk_mode != 0 && app.gchr_move_type[i] == MoveKind.Boss) || IsPassedBy(app, num, i, mod))
                continue;
            if (!chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], Reach.OffScreen) || !IsMet(app, i) || (app.gchr_flg2[i] & ChrFlg2.MeetsNobody) != 0)
                continue;
            int left = app.gchr_x[i], top = app.gchr_y[i], width = app.gchr_atr_size_x[i], height = app.gchr_atr_size_y[i];
            // The shifted point of a boss counts by its position alone; only the plain point asks
            // whether the other is spoken to or in the way.
            var isHit = (shifted is var (sx, sy) && Contains(sx, sy, left, top, width, height))
                || (Contains(x, y, left, top, width, height)
                    && (IsTalkable(app.gchr_char_type[i]) ? mod == 2 && app.gchr_char_type[num] == ChrKind.Walker : IsInTheWay(app, num, i)));
            if (isHit)
                return Answer(i);
        }
        return -1;

        int Answer(int found)
        {
            // A refusal here ends the whole search with -1; nobody further on in the order is
            // tried. Only the first level of each is compared, and somebody at WallHeight is met
            // from any level.
            if (isCheckHeight && app.gchr_height[found][0] != app.gchr_height[num][0] && app.gchr_height[found][0] != WallHeight)
                return -1;
            // A leader who has left the ground in the air meets nothing but Solid2.
            var flies = num == app.plyIdx && IsInAir(app) && app.air_ship_ofy >= 1;
            return flies && app.gchr_char_type[found] != ChrKind.Solid2 ? -1 : found;
        }
    }

    /// <summary>Some never meet: who is carried, vehicles, the partner who follows.</summary>
    bool IsPassedBy(GameLib app, int num, int other, int mod)
    {
        const int IgnoresOne = 0x20000;
        // The partner passes through the leader here; the opposite case is decided by the last
        // condition, since it depends on mod and on who moves.
        if (other == app.ply_act_num || (num == app.ply_sub_num && other == app.plyIdx) || IsPassedVehicle(app, num, other))
            return true;
        if (num == app.plyIdx && ply_npc_chk(app) && other == ply_npc_get(app))
            return true;
        if ((app.gchr_flg[num] & IgnoresOne) != 0 && other == app.gchr_bur_chr[num])
            return true;
        // Moving floors and pushable things do meet the partner. For others he is no obstacle
        // under mod 0 or 2, and under any other mod only while the two are together.
        return other == app.ply_sub_num && app.gchr_move_type[num] != MoveKind.MovingFloor && app.gchr_char_type[num] != ChrKind.Pushable
            && (mod is 0 or 2 || !IsPartnerApart(app));
    }

    /// <summary>
    /// Vehicles stop nobody but a leader who is himself aboard a ship.
    /// </summary>
    static bool IsPassedVehicle(GameLib app, int num, int other)
        => app.gchr_char_type[other] == ChrKind.Vehicle && !(num == app.plyIdx && app.scr_flg[Flg.Vehicle] == Vehicle.Ship);

    bool IsInTheWay(GameLib app, int num, int other)
    {
        // One of the two bearing the flag is enough to make the levels matter for both.
        if (((app.gchr_flg2[num] | app.gchr_flg2[other]) & ChrFlg2.MeetsAtItsHeight) != 0 && !SharesHeight(app, num, other))
            return false;
        // Somebody without an image is let through, unless he is solid by type or stands where
        // nul_floor_chk holds.
        return app.gchr_image_num[other] != 0 || app.gchr_char_type[other] is ChrKind.Solid or ChrKind.Solid2
            || nul_floor_chk(app, app.gchr_x[other], app.gchr_y[other]);
    }

    static bool SharesHeight(GameLib app, int one, int other)
    {
        // Each may occupy several levels, and a single common one is enough.
        foreach (var level in app.gchr_height[one])
            if (Array.IndexOf(app.gchr_height[other], level) >= 0)
                return true;
        return false;
    }

    /// <summary>A boss is two cells large where it turns: the point a cell back.</summary>
    (int X, int Y)? ShiftedPoint(GameLib app, int num, int x, int y)
        => bos_correc_pos(app, num, 0, x) is not 0 and var sx ? (sx, y) : bos_correc_pos(app, num, 1, y) is not 0 and var sy ? (x, sy) : null;

    public int bos_correc_pos(GameLib app, int num, int cod, int pos)
    {
        // Odd directions are vertical. The correction applies across the movement: to x (cod 0)
        // while moving up or down, to y (cod 1) while moving sideways, and only for a point beyond
        // the boss's own coordinate. 0 stands for no correction, which ShiftedPoint relies on.
        var isVertical = (app.gchr_move_muki[num] & 1) != 0;
        var from = cod == 1 ? app.gchr_y[num] : app.gchr_x[num];
        return isVertical == (cod == 0) && pos - from >= 1 ? pos - GameLib.CellSize : 0;
    }

    /// <summary>Who or what stands where somebody would step: a character, a warp (256 for walkers), -1 for nothing.</summary>
    /// <param name="sub">Looks one pixel further: 1 right, 2 left, 4 down, 8 up.</param>
    public int gctrl_chr_idx_search_sub(GameLib app, int num, int x, int y, int mode, int sub)
    {
        var warp = -1;
        if (sub == 0 && (mode & Reach.NoWarps) == 0)
        {
            warp = gctrl_worp_hit_chk(app, num, x, y, 0);
            // Walkers get the fixed number instead of the door's index, so their callers can't
            // tell which door it was.
            if (warp != -1 && app.gchr_char_type[num] == ChrKind.Walker)
                warp = Reach.Warp;
            // With this type of warp the door comes before any character; otherwise it is returned
            // only if the loop finds nobody.
            if (warp != -1 && isAirShipWorpType(app))
                return warp;
        }
        var isPoint = (mode & Reach.PointOnly) != 0;
        // One less than the size, because the comparisons below include both ends.
        int width = isPoint ? 0 : app.gchr_atr_size_x[num] - 1, height = isPoint ? 0 : app.gchr_atr_size_y[num] - 1;
        // The point lies 30 pixels into where the searcher stands now, not into x and y, so people
        // to talk to are found from his present place. Each bit of sub moves it by one pixel: 9
        // means right and up.
        int px = app.gchr_x[num] + 30 + (sub & 1) - (sub >> 1 & 1), py = app.gchr_y[num] + 30 + (sub >> 2 & 1) - (sub >> 3 & 1);
        var isUpward = (mode & ~(Reach.PointOnly | Reach.NoWarps)) == 1;
        for (var step = 0; step < app.eveChrCnt; step++)
        {
            var i = isUpward ? step : app.eveChrCnt - 1 - step;
            if (i == num || i == app.ply_act_num || i == app.worp_chr_idx || !IsMet(app, i) || app.gchr_char_type[i] == ChrKind.Vehicle)
                continue;
            int left = app.gchr_x[i], top = app.gchr_y[i], w = app.gchr_atr_size_x[i], h = app.gchr_atr_size_y[i];
            var isFloor = app.gchr_move_type[i] == MoveKind.MovingFloor;
            if (!isFloor && !IsTalkable(app.gchr_char_type[i]))
            {
                // Edges count, so merely touching is a hit: a box from 0 with a width of 60 is
                // still met at x = 60.
                if (sub == 0 && x <= left + w && x + width >= left && y <= top + h && y + height >= top)
                    return i;
            }
            else if (!isFloor && num <= 1)
            {
                if (IsFound(i, px, py, left, top, w, h, out var border))
                    return i;
                // The nested call has a sub other than 0, so it can't nest again, and it looks at
                // neither doors, floors nor solid characters. Without a neighbour the loop goes on
                // and this one is not returned.
                if (border != 0 && sub == 0 && gctrl_chr_idx_search_sub(app, num, x, y, mode, border) is >= 0 and var neighbour && neighbour != i)
                    return neighbour;
            }
            else if (sub == 0 && (isFloor ? (app.gchr_x[num] + app.gchr_atr_size_x[num] / 2, app.gchr_y[num] + app.gchr_atr_size_y[num] / 2) : (px, py)) is var (ax, ay)
                && ax >= left && ax <= left + w && ay >= top && ay <= top + h)
                return i;
        }
        // Set only when a door is the answer, not when a character was found before it.
        if (warp != -1)
            app.worp_ret = 1;
        return warp;

        // On the border of two the neighbour may be meant.
        bool IsFound(int i, int atX, int atY, int left, int top, int w, int h, out int border)
        {
            int halfW = w / 2, halfH = h / 2;
            if (app.gchr_image_num[i] == Reach.LargeTalker)
                (halfW, halfH) = (halfW + w / 4, halfH + h / 4);
            // Strictly inside is found, outside is not and leaves border at 0. Exactly on the edge
            // is not found either, but border then points away from this one: with half sizes of
            // 30, dx = 30 and dy = -30 give 1 + 8 = 9.
            int dx = atX - (left + w / 2), dy = atY - (top + h / 2);
            border = 0;
            if (Math.Abs(dx) < halfW && Math.Abs(dy) < halfH)
                return true;
            if (Math.Abs(dx) > halfW || Math.Abs(dy) > halfH)
                return false;
            if (Math.Abs(dx) == halfW)
                border |= dx > 0 ? 1 : 2;
            if (Math.Abs(dy) == halfH)
                border |= dy > 0 ? 4 : 8;
            return false;
        }
    }

    /// <summary>Who stands at a place, with the map's doors.</summary>
    public int chr_idx_search(GameLib app, int my, int x, int y, int mode)
    {
        var warp = -1;
        // Only modes 0 and 4 look for doors; in the others warp stays -1 and the result is a
        // character or nothing.
        if (mode is 0 or 4)
        {
            warp = worp_hit_chk(app, my, x, y, 0);
            if (warp != -1 && app.gchr_char_type[my] == ChrKind.Walker)
                return Reach.Warp;
        }
        // Near modes go by distance to x and y. The others require the searcher's whole box, set
        // at x and y, to fit inside the other's.
        var isNear = mode is 2 or >= 5;
        for (var step = 0; step < app.eveChrCnt; step++)
        {
            // The direction decides between a door and a character at one place, since the door is
            // answered when its own index comes up.
            var i = mode is 0 or 3 or 4 ? app.eveChrCnt - 1 - step : step;
            if (!isNear && i == app.worp_chr_idx && warp != -1)
            {
                // Mode 4 only asks: it returns the same index but leaves the parameters of the
                // warp untouched.
                if (mode != 4 && i != app.ply_atr_now_eve)
                    worp_hit_para_set(app);
                return i;
            }
            if (i == my || !IsMet(app, i))
                continue;
            var counts = isNear
                ? Math.Abs(x - app.gchr_x[i]) + Math.Abs(y - app.gchr_y[i]) < Reach.Near
                : app.gchr_object_x[i] <= x && app.gchr_object_x[i] + app.gchr_atr_size_x[i] >= x + app.gchr_atr_size_x[my]
                    && app.gchr_object_y[i] <= y && app.gchr_object_y[i] + app.gchr_atr_size_y[i] >= y + app.gchr_atr_size_y[my];
            if (counts)
                return i;
        }
        return warp;
    }

    /// <summary>
    /// Both boxes have their real sizes, so this answers for large characters where the test by
    /// cells does not.
    /// </summary>
    public int chr_hit_chk2(GameLib app, int num, int x, int y)
        => LastOverlapping(app, num, x, y, app.gchr_atr_size_x[num], app.gchr_atr_size_y[num], isCell: false);

    /// <summary>
    /// Both count as one cell, so a character larger than that blocks only the cell at its upper
    /// left corner. IsOpenGround relies on this when it looks at single cells.
    /// </summary>
    public int chr_hit_chk3(GameLib app, int num, int x, int y)
        => LastOverlapping(app, num, x, y, GameLib.CellSize, GameLib.CellSize, isCell: true);

    int LastOverlapping(GameLib app, int num, int x, int y, int width, int height, bool isCell)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (i == num || i == app.ply_act_num || i == app.ply_sub_num || !IsMet(app, i) || IsTalkable(app.gchr_char_type[i]) || IsPassedVehicle(app, num, i))
                continue;
            var (w, h) = isCell ? (GameLib.CellSize, GameLib.CellSize) : (app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]);
            // Edges that only touch don't count, so neighbours in adjoining cells don't overlap.
            if (x < app.gchr_x[i] + w && app.gchr_x[i] < x + width && y < app.gchr_y[i] + h && app.gchr_y[i] < y + height)
                return i;
        }
        return -1;
    }

    /// <summary>Somebody who is near a box of the size of <paramref name="num"/>; <paramref name="par"/> in percent of their widths.</summary>
    public int chr_area_hit_chk(GameLib app, int num, int x, int y, int chk, int par)
    {
        if (!IsMet(app, chk) || IsTalkable(app.gchr_char_type[chk]))
            return -1;
        int dx = app.gchr_x[chk] + app.gchr_atr_size_x[chk] / 2 - (x + app.gchr_atr_size_x[num] / 2);
        int dy = app.gchr_y[chk] + app.gchr_atr_size_y[chk] / 2 - (y + app.gchr_atr_size_y[num] / 2);
        // Half the sum of both distances between the middles, against a share of the mean width;
        // heights don't enter the limit. Two of width 60 at 100 percent have a limit of 60, so 80
        // across and 40 down just count.
        return (Math.Abs(dx) + Math.Abs(dy)) / 2 <= par * ((app.gchr_atr_size_x[chk] + app.gchr_atr_size_x[num]) / 2) / 100 ? chk : -1;
    }

    public int chr_dis_get(GameLib app, int num1, int num2, int mod)
    {
        int dx = app.gchr_object_x[num1] + app.gchr_atr_size_x[num1] / 2 - app.gchr_object_x[num2] - app.gchr_atr_size_x[num2] / 2;
        int dy = app.gchr_object_y[num1] + app.gchr_atr_size_y[num1] / 2 - app.gchr_object_y[num2] - app.gchr_atr_size_y[num2] / 2;
        // Half the sum of both distances between the middles, not a straight line: 60 across and
        // 20 down give 40.
        return (Math.Abs(dx) + Math.Abs(dy)) / 2;
    }

    /// <summary>Whether two would touch if the first were wider towards a direction.</summary>
    public bool chr_wid_range_chk(GameLib app, int num, int trg, int vec, int siz)
    {
        int left = app.gchr_x[num], top = app.gchr_y[num], right = left + app.gchr_atr_size_x[num] - 1, bottom = top + app.gchr_atr_size_y[num] - 1;
        // A direction outside 0 to 7 widens all four sides, and a diagonal one widens two.
        var isAll = vec is < 0 or > 7;
        if (isAll || Horizontal(vec) > 0)
            right += siz;
        if (isAll || Horizontal(vec) < 0)
            left -= siz;
        if (isAll || Vertical(vec) < 0)
            top -= siz;
        if (isAll || Vertical(vec) > 0)
            bottom += siz;
        // The comparisons are strict and the far edges lie one pixel in, so two boxes side by side
        // touch from a siz of 2: a right edge of 59 must pass a left edge of 60.
        return left < app.gchr_x[trg] + app.gchr_atr_size_x[trg] - 1 && top < app.gchr_y[trg] + app.gchr_atr_size_y[trg] - 1
            && right > app.gchr_x[trg] && bottom > app.gchr_y[trg];
    }

    public int rinsetu_chk(GameLib app, int gchridx, int size) => rinsetu_chk(app, gchridx, app.plyIdx, size);

    /// <summary>
    /// Gives 0 where they are not close, unlike the -1 of the searches. Across, the nearest cell of
    /// something wide is measured; down, only the upper edges are compared.
    /// </summary>
    public int rinsetu_chk(GameLib app, int gchridx, int gchridx2, int size)
        => Math.Abs(NearestX(app, gchridx, gchridx2) - app.gchr_x[gchridx2]) <= size && Math.Abs(app.gchr_y[gchridx] - app.gchr_y[gchridx2]) <= size ? gchridx : 0;

    /// <summary>Where the part of something wide begins that somebody else is nearest to.</summary>
    static int NearestX(GameLib app, int num, int other)
        => Math.Clamp(app.gchr_x[other], app.gchr_x[num], app.gchr_x[num] + Math.Max(app.gchr_atr_size_x[num] - GameLib.CellSize, 0));

    /// <summary>How fast the leader slides: half on slow floors, up to the rim of the cell before others.</summary>
    public int mov_srp_chk(GameLib app, int num, int spd, int mod)
    {
        int muki = mod != 0 ? app.gchr_muki[num] : app.gchr_move_muki[num], width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num];
        int x = app.gchr_x[num] + Horizontal(muki) * spd, y = app.gchr_y[num] + Vertical(muki) * spd;
        // Under mod 0 the floor beneath the middle counts, moved a pixel in some directions so
        // that a middle on a border falls into a definite cell. Otherwise it is the leading edge,
        // which shows what lies ahead.
        var (px, py) = mod == 0
            ? (x + width / 2 - (muki is 1 or > 3 ? 1 : 0) + (muki == 4 ? 1 : 0), y + height / 2 - (muki is 1 or 2 or > 3 ? 1 : 0))
            : (muki & 1) != 0 ? (x + width / 2, muki == 3 ? y + height - 1 : y) : (muki == 0 ? x + width - 1 : x, y + height / 2);
        int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
        if (!IsOnMap(app, column, row))
            return spd;
        var hit = app.map_data[column][row] & (MoveHit.Somebody | 0xFF);
        // Full speed needs a value above the Water limit and up to the Slippery one; the half is
        // rounded down, so 5 becomes 2.
        if (mod == 0)
            return hit <= app.atrWlk[PartClass.Water] || hit > app.atrWlk[PartClass.Slippery] ? spd / 2 : spd;
        if (hit <= app.atrWlk[PartClass.Water])
            return spd;
        var offset = ((muki & 1) != 0 ? app.gchr_y[num] : app.gchr_x[num]) % GameLib.CellSize;
        // What is left to the rim in the direction of movement: 20 pixels into a cell it is 20 to
        // the left or up, and the rest of the cell to the right or down. Who is aligned already
        // gets 0 and stays.
        return muki is 0 or 3 ? offset == 0 ? 0 : GameLib.CellSize - offset : offset;
    }
}
