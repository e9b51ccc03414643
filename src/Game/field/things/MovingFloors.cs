file static class Slide
{
    public const short Nobody = 230;

    /// <summary>Layers of a row of the tables: the ground, what stands on it, what covers people.</summary>
    public const int Ground = 0, Things = 1;
}

/// <summary>
/// Floors that carry whoever stands on them a cell at a time, and ice on which one slides until something is in the way. Two
/// characters are watched, the leader first.
/// </summary>
public partial class gameSystem
{
    public bool IsFuyuuShoesOn(GameLib app) => false;

    public int mov_yuka_ctrl_chr_set(GameLib app, int cidx)
    {
        var slot = mov_yuka_ctrl_idx_get(app, cidx);
        if (slot < 0)
            slot = Array.IndexOf(app.mov_yuka_chk_chr, Slide.Nobody);
        if (slot >= 0)
            app.mov_yuka_chk_chr[slot] = (short)cidx;
        return slot;
    }

    public int mov_yuka_ctrl_chr_clr(GameLib app, int cidx)
    {
        var slot = mov_yuka_ctrl_idx_get(app, cidx);
        if (slot >= 0)
            (app.mov_yuka_chk_chr[slot], app.mov_yuka_x[slot], app.mov_yuka_y[slot]) = (Slide.Nobody, 0, 0);
        return slot;
    }

    /// <summary>Where a part that carries leads; -1 when it is not in a row of the table.</summary>
    public int getVecMyuka(GameLib app, int num, short[] mtbl)
    {
        if (mtbl[0] == -1)
            return -1;
        var offset = app.map_convert_flg ? map_layer_ptn_ofs_tbl[Math.Min(mtbl[2], (short)1)] : 0;
        if (mtbl.Length >= 4)
            return num == mtbl[0] - offset ? mtbl[3] : -1;
        return num >= mtbl[0] - offset && num <= mtbl[1] - offset ? (num + offset - mtbl[0]) % 4 : -1;
    }

    /// <summary>
    /// The part below somebody's middle as it looks now: of the ground, or of a layer above it. What a kind of floor does begins with
    /// this question.
    /// </summary>
    int GroundBelow(GameLib app, int num, int layer = Slide.Ground) => GroundAt(app, app.gchr_x[num], app.gchr_y[num], layer);

    int GroundAt(GameLib app, int x, int y, int layer, int first = -1, int last = -1)
        => map_ptn_no_get(app, x + GameLib.CellSize / 2, y + GameLib.CellSize / 2, layer, first, last, true);

    /// <summary>The quarters of which a part consists on maps that are put together so (map_convert_flg); -1 for an empty one.</summary>
    static ReadOnlySpan<short> QuartersOf(GameLib app, int part, int layer)
    {
        var parts = layer switch { Slide.Ground => app.map_dat_put_parts, Slide.Things => app.map_dat_put_k_parts, _ => app.map_dat_put_k2_parts };
        return parts != null && (uint)part < (uint)parts.Length ? parts[part] : [];
    }

    /// <summary>The direction in which the floor below somebody carries; -1 for none.</summary>
    int FloorDirection(GameLib app, int num) => FloorDirectionAt(app, app.gchr_x[num], app.gchr_y[num]);

    /// <summary>The same for whoever would stand at a point of the map.</summary>
    public int FloorDirectionAt(GameLib app, int x, int y)
    {
        if (app.map_png_idx < 0)
            return -1;
        var direction = -1;
        foreach (var row in MyukaTbl[app.map_png_idx])
        {
            if (row[0] == -1)
                continue;
            int layer = row[2], part = GroundAt(app, x, y, layer, row[0], row[1]);
            if (!app.map_convert_flg)
            {
                direction = getVecMyuka(app, part + map_layer_ptn_ofs_tbl[Math.Min(layer, 1)], row);
                if (direction >= 0)
                    return direction;
                continue;
            }
            foreach (var quarter in QuartersOf(app, part, layer))
                if (quarter != -1 && getVecMyuka(app, MovingNow(app, quarter, layer == Slide.Ground, app.sysTim), row) is >= 0 and var found)
                {
                    direction = found;
                    break;
                }
        }
        return direction;
    }

    /// <summary>Whether somebody stands on a floor that carries, or on ice.</summary>
    bool FloorBelow(GameLib app, int num, int slot)
        => FloorDirection(app, num) >= 0 || (app.gchr_x[num] % GameLib.CellSize == 0 && app.gchr_y[num] % GameLib.CellSize == 0 && IsOnIce(app, num, slot));

    bool IsOnIce(GameLib app, int num, int slot)
    {
        if (app.map_png_idx < 0)
            return false;
        var slides = app.mov_yuka_x[slot] != 0 || app.mov_yuka_y[slot] != 0;
        foreach (var row in KyukaTbl[app.map_png_idx])
            if ((row[0] != -1 || slides) && GroundBelow(app, num, row[1]) == row[0])
                return true;
        return false;
    }

    bool IsIceAt(GameLib app, int x, int y)
        => app.map_png_idx >= 0 && Array.Exists(KyukaTbl[app.map_png_idx], row => row[0] != -1 && GroundAt(app, x, y, row[1]) == row[0]);

    static bool StandsStill(GameLib app, int num) => app.gchr_x[num] == app.gchr_object_x[num] && app.gchr_y[num] == app.gchr_object_y[num];

    static short OnCell(int place) => (short)((place + GameLib.CellSize / 2) / GameLib.CellSize * GameLib.CellSize);

    void StopWalkingToTap(GameLib app)
    {
        GSYS.route_ctrl_init(1);
        ply_next_pos_init(app);
    }

    // Floors that carry

    public void jidou_yuka_mov_chk(GameLib app)
    {
        for (var slot = 0; slot < app.mov_yuka_chk_chr.Length && app.scr_hensu[Hensu.Map] != 0; slot++)
            if (app.mov_yuka_chk_chr[slot] is not Slide.Nobody and var num && StandsStill(app, num))
                Carry(app, num, slot);
    }

    void Carry(GameLib app, int num, int slot)
    {
        if (app.map_png_idx < 0)
            return;
        var direction = FloorDirection(app, num);
        var isCarried = (app.gchr_flg[num] & ChrFlg.Carried) != 0;
        var leavesIce = false;
        if (direction >= 0 || app.mov_yuka_x[slot] != 0 || app.mov_yuka_y[slot] != 0)
        {
            if (num == app.plyIdx)
                KeepGoalBeyondFloor(app);
            StopWalkingToTap(app);
            if (direction < 0)
            {
                if (isCarried)
                    StepOffFloor(app, num, slot);
            }
            else if (AlignOnFloor(app, num, slot, direction))
            {
                (app.mov_yuka_x[slot], app.mov_yuka_y[slot]) = StepTowards(direction);
                app.gchr_move_muki[num] = (sbyte)direction;
                leavesIce = (app.gchr_flg[num] & ChrFlg.OnIce) != 0;
            }
        }
        if (((app.gchr_flg[num] & ChrFlg.OnIce) != 0 && !leavesIce) || (app.mov_yuka_x[slot] == 0 && app.mov_yuka_y[slot] == 0))
            return;
        app.gchr_object_x[num] = OnCell(app.gchr_object_x[num] + app.mov_yuka_x[slot]);
        app.gchr_object_y[num] = OnCell(app.gchr_object_y[num] + app.mov_yuka_y[slot]);
        app.gchr_spd[num] = (short)(2 * StepUnit);
        app.gchr_flg[num] |= ChrFlg.Carried | ChrFlg.Idle;
        if (num != app.plyIdx)
            return;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.jidou_muki = -1;
    }

    static (short X, short Y) StepTowards(int direction) => direction switch
    {
        Direction.Right => (GameLib.CellSize, 0),
        Direction.Up => (0, -GameLib.CellSize),
        Direction.Left => (-GameLib.CellSize, 0),
        Direction.Down => (0, GameLib.CellSize),
        Direction.UpRight or Direction.DownRight => (GameLib.CellSize, 0),
        _ => (-GameLib.CellSize, 0),
    };

    /// <summary>A floor takes hold of those who stand in line with it.</summary>
    static bool AlignOnFloor(GameLib app, int num, int slot, int direction)
    {
        if (app.mov_yuka_x[slot] != 0 || app.mov_yuka_y[slot] != 0)
            return true;
        if ((direction & 1) == 0)
        {
            app.gchr_object_y[num] = OnCell(app.gchr_y[num]);
            return app.gchr_y[num] % GameLib.CellSize == 0;
        }
        app.gchr_object_x[num] = OnCell(app.gchr_x[num]);
        return app.gchr_x[num] % GameLib.CellSize == 0;
    }

    void StepOffFloor(GameLib app, int num, int slot)
    {
        if (num == app.plyIdx)
            GoOnBehindFloor(app);
        (app.mov_yuka_x[slot], app.mov_yuka_y[slot]) = (0, 0);
        app.gchr_flg[num] &= ~(ChrFlg.Carried | ChrFlg.Idle);
    }

    // Ice

    public void ice_yuka_mov_chk(GameLib app)
    {
        for (var slot = 0; slot < app.mov_yuka_chk_chr.Length && app.scr_hensu[Hensu.Map] != 0; slot++)
            if (app.mov_yuka_chk_chr[slot] is not Slide.Nobody and var num && StandsStill(app, num) && CanSlide(app, num))
                SlideOnIce(app, num, slot);
    }

    bool CanSlide(GameLib app, int num)
        => num != app.plyIdx || KyukaTbl[Math.Max(app.map_png_idx, 0)][0][0] == -1 || soubi_kouka_chk(app, -1, GearEffect.NoSliding, 0, 0) == 0;

    void SlideOnIce(GameLib app, int num, int slot)
    {
        if (app.map_png_idx < 0 || (app.mnuFlg & MnuFlg.FieldMenu) != 0)
            return;
        var wasSliding = (app.gchr_flg[num] & ChrFlg.OnIce) != 0;
        if (!IsOnIce(app, num, slot))
        {
            if (wasSliding)
            {
                EndSlide(app, num, slot);
                (app.ply_old_x, app.ply_old_y) = (app.gchr_object_x[num], app.gchr_object_y[num]);
            }
            return;
        }
        if (num == app.plyIdx && !wasSliding && stepsOfAim > 0)
            return;
        StopWalkingToTap(app);
        if (!FindSlide(app, num, out var dx, out var dy))
        {
            GSYS.route_key_wait = 0;
            EndSlide(app, num, slot);
            return;
        }
        (app.mov_yuka_x[slot], app.mov_yuka_y[slot]) = ((short)dx, (short)dy);
        if ((app.gchr_flg[num] & ChrFlg.Carried) != 0)
            return;
        // who was half on the shore still ends on a cell, and can turn there
        if (dx != 0)
            app.gchr_object_x[num] = OnCell(app.gchr_object_x[num] + dx);
        if (dy != 0)
            app.gchr_object_y[num] = OnCell(app.gchr_object_y[num] + dy);
        if (StandsStill(app, num))
        {
            EndSlide(app, num, slot);
            return;
        }
        app.gchr_flg[num] |= ChrFlg.OnIce | ChrFlg.Idle;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.joy_wait = 5;
    }

    void EndSlide(GameLib app, int num, int slot)
    {
        (app.mov_yuka_x[slot], app.mov_yuka_y[slot]) = (0, 0);
        if (num == app.plyIdx && (app.gchr_flg[num] & ChrFlg.OnIce) != 0)
            MeetWhereSlideEnds(app);
        app.gchr_flg[num] &= ~(ChrFlg.OnIce | ChrFlg.Idle);
    }

    /// <summary>On his cell the leader looks past what lies there. Who walks has met it half a cell before, and so does he.</summary>
    void MeetWhereSlideEnds(GameLib app)
    {
        int leader = app.plyIdx, facing = app.gchr_move_muki[leader] & 3;
        var (x, y) = Beside(app.gchr_x[leader], app.gchr_y[leader], facing ^ 2, GameLib.CellSize / 2);
        if (talk_chk(app, leader, x, y, facing, 0) is not (>= 2 and < GameLib.MapCharacters and var below) || app.gchr_char_type[below] != ChrKind.OnGround)
            return;
        m_MoveHitEve = below;
        SetMoveHitEvePar(app);
    }

    /// <summary>How far the slide goes on, up to a cell; a diagonal one turns along whatever is in its way.</summary>
    bool FindSlide(GameLib app, int num, out int dx, out int dy)
    {
        int direction = app.gchr_move_muki[num] & 7;
        (dx, dy) = StepTowards(direction);
        if (Shortened(ref dx, ref dy, direction))
        {
            if (direction > 3)
                app.gchr_move_muki[num] = (sbyte)(Horizontal(direction) > 0 ? Direction.Right : Direction.Left);
            return true;
        }
        if (direction < 4)
            return false;
        var along = Vertical(direction) < 0 ? Direction.Up : Direction.Down;
        (dx, dy) = StepTowards(along);
        app.gchr_move_muki[num] = (sbyte)along;
        return Shortened(ref dx, ref dy, along);

        bool Shortened(ref int x, ref int y, int towards)
        {
            for (var tries = 0; tries < cel_move_cnt && (x != 0 || y != 0); tries++)
            {
                if (!IsBlocked(app, mov_hit_chk(app, num, app.gchr_x[num] + x, app.gchr_y[num] + y, towards, 0)))
                    return true;
                (x, y) = (x - Math.Sign(x) * Math.Min(StepUnit, Math.Abs(x)), y - Math.Sign(y) * Math.Min(StepUnit, Math.Abs(y)));
            }
            return false;
        }
    }

    /// <summary>Whether somebody stands on ice.</summary>
    public bool ice_yuka_chk(GameLib app)
    {
        if (app.scr_hensu[Hensu.Map] == 0 || (app.mnuFlg & MnuFlg.FieldMenu) != 0)
            return false;
        for (var slot = 0; slot < app.mov_yuka_chk_chr.Length; slot++)
            if (app.mov_yuka_chk_chr[slot] is not Slide.Nobody and var num && CanSlide(app, num) && IsOnIce(app, num, slot))
                return true;
        return false;
    }

    /// <summary>The direction in which the leader can go on from a diagonal one.</summary>
    public int ice_yuka_mov_chk(GameLib app, int mvc)
    {
        if (mvc < 4)
            return mvc;
        int leader = app.plyIdx, x = app.gchr_x[leader] + StepTowards(mvc).X;
        var isFree = !IsBlocked(app, mov_hit_chk(app, leader, x, app.gchr_y[leader], app.gchr_move_muki[leader], 0));
        return isFree ? mvc : Vertical(mvc) < 0 ? Direction.Up : Direction.Down;
    }
}
