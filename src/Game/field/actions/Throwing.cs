using GDATA;

file static class Throw
{
    /// <summary>Answers of the look ahead.</summary>
    public const int OffMap = -1, BehindStep = -4, NoRoom = -5;

    /// <summary>Steps in which it may rise, and in which it still falls to lower ground.</summary>
    public const int FirstSteps = 2, DropSteps = 5;

    /// <summary>The corners are above different levels.</summary>
    public const int Uneven = -1;
}

/// <summary>
/// Flights of somebody or something: a jump from a ledge, and throws, upward and down again or in an arc to the side. What it hits
/// where it lands may begin an event.
/// </summary>
public partial class gameSystem
{
    /// <summary>Begins a throw or a jump to the place in ply_act_mov_pos.</summary>
    void BeginFlight(GameLib app, int num, bool isJump)
    {
        const int KeysRest = 22, Rises = -5, RisesHigh = -10, HighJump = 60, HighThrow = 120, OnTheSpot = 8, JumpSpeed = 12 * HeightUnit;
        shared_data.syswindow_key_on_wait = Math.Max(shared_data.syswindow_key_on_wait, KeysRest);
        m_PlyActSeReqPool = Se.Lift;
        app.throw_ofs = 0;
        if (!isJump)
            app.scr_hensu[Hensu.PlayerStatus] &= ~PlayerStatus.IsBusy;
        if (isJump)
            (app.gchr_z[num], app.gchr_object_z[num]) = (0, JumpSpeed);
        if (!ply_status_chk(app, PairState.Carries))
            app.ply_act_num = num; // a jumping leader keeps what he carries
        int leader = app.plyIdx, place = PlaceInAct(num), x = app.gchr_x[leader], y = app.gchr_y[leader], goalX = app.ply_act_mov_pos[place], unit = StepUnit;
        var facing = app.gchr_muki[leader];
        if (facing is Direction.Up or Direction.Down)
        {
            var isLow = facing == Direction.Down
                || (!isJump && num == app.ply_sub_num && Math.Abs(goalX - x) <= OnTheSpot && Math.Abs(app.ply_act_mov_pos[place + 1] - y) <= OnTheSpot);
            var top = isLow ? y - unit : isJump ? y - 2 * unit - HighJump : y - unit - HighThrow;
            (app.ply_act_flg, app.gchr_spd_y[num]) = (Act.Flies, isLow ? Rises : RisesHigh);
            (app.ply_act_mov_sub[place], app.ply_act_mov_sub[place + 1]) = ((short)x, (short)top);
        }
        else
        {
            app.ply_act_ach_max = num == leader ? 4 : Math.Abs(app.gchr_x[num] - goalX) switch { > 239 => 7, > 179 => 6, _ => 5 };
            (app.ply_act_flg, app.ply_act_ach_cnt, app.throw_ofs) = (Act.FliesAside, 0, y - app.gchr_y[num]);
            app.gchr_spd_x[num] = (goalX - app.gchr_object_x[leader]) / app.ply_act_ach_max;
        }
        if (app.scr_flg[Flg.FairyMayLeave] != 0)
            app.fairy_end_flg = 1;
    }

    /// <summary>A frame of a flight. 2 when an event begins where it ends.</summary>
    int StepFlight(GameLib app, int num)
    {
        app.throw_ofs = Math.Max(app.throw_ofs - Math.Abs(app.gchr_spd_y[num]), 0);
        if (num == app.plyIdx && IsJumping(app))
            StepJumpHeight(app, num);
        var hasLanded = app.ply_act_flg == Act.Flies ? StepUpAndDown(app, num) : StepAside(app, num);
        return hasLanded ? EndFlight(app, num) : 0;
    }

    /// <summary>How high the jumping leader is above his shadow.</summary>
    static void StepJumpHeight(GameLib app, int num)
    {
        const int SlowsBy = HeightUnit * 3 / 2;
        app.gchr_object_z[num] -= SlowsBy;
        app.gchr_z[num] += app.gchr_object_z[num];
        if (app.gchr_z[num] <= 0)
            app.gchr_z[num] = app.gchr_object_z[num] = 0;
    }

    bool StepAside(GameLib app, int num)
    {
        var steps = GDAT.ply_act_ach_tbl[app.ply_act_ach_max is >= 5 and <= 7 ? app.ply_act_ach_max - 4 : 0];
        SetPlace(app, num, app.gchr_x[num] + app.gchr_spd_x[num], app.gchr_y[num] + steps[app.ply_act_ach_cnt++]);
        return app.ply_act_time_out > Act.Longest || app.ply_act_ach_cnt > app.ply_act_ach_max;
    }

    bool StepUpAndDown(GameLib app, int num)
    {
        const int PixelsAcross = 16;
        int place = PlaceInAct(num), goalX = app.ply_act_mov_pos[place], goalY = app.ply_act_mov_pos[place + 1], top = app.ply_act_mov_sub[place + 1];
        int x = app.gchr_x[num] + Math.Clamp(goalX - app.gchr_x[num], -PixelsAcross, PixelsAcross), y = app.gchr_y[num] + app.gchr_spd_y[num];
        var takesTooLong = app.ply_act_time_out > Act.Longest;
        if (top == 0)
        {
            SetPlace(app, num, x, Math.Min(y, goalY));
            return takesTooLong || (y >= goalY && !(IsJumping(app) && app.gchr_z[num] > 0));
        }
        if (takesTooLong || y <= top)
        {
            var speed = Math.Abs(app.gchr_spd_y[num]);
            app.gchr_spd_y[num] = app.gchr_muki[app.plyIdx] == Direction.Up ? speed / 2 : 2 * speed;
            (y, app.ply_act_mov_sub[place + 1], app.ply_act_time_out) = (top, 0, 0);
        }
        SetPlace(app, num, x, y);
        return false;
    }

    int EndFlight(GameLib app, int num)
    {
        int place = PlaceInAct(num), x = app.ply_act_mov_pos[place], y = app.ply_act_mov_pos[place + 1];
        var isJump = (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Jumps) != 0;
        app.ply_act_time_out = 0;
        SetPlace(app, num, x, y);
        if (isJump)
            app.gchr_z[num] = app.gchr_object_z[num] = 0;
        if (num <= 1)
            ply_next_pos_init(app);
        snd_req_sub(app, Se.Land, 1);
        ply_act_end(app, num);
        if (num <= 1 && isJump)
            return IsPartnerApart(app) ? 1 : 0;
        if (num <= 1 && num == app.ply_sub_num)
        {
            Separate(app); // the thrown one goes on alone
            ply_main_chg(app);
        }
        if (app.gchr_char_type[num] == ChrKind.Walker && app.gchr_dmg[num] == -1)
            app.gchr_dmg[num] = 0;
        var answer = Land(app, num, x, y, out var isGone);
        if (num > 1 && isGone)
            ply_act_init(app, num, Act.SinksAlone);
        else if (num > 1)
            chr_lift_save(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place], num, 1);
        return answer;
    }

    /// <summary>2 when the event of whatever lies there begins.</summary>
    /// <param name="isGone">It has fallen into water or a hole.</param>
    int Land(GameLib app, int num, int x, int y, out bool isGone)
    {
        const int Looks = 127, Thrown = 4;
        var met = squ_hit_chk(app, num, x, y, 2);
        if (met == app.worp_chr_idx)
            met = -1;
        isGone = false;
        var isFree = met < 2 || app.gchr_move_type[met] == MoveKind.MovingFloor;
        if (isFree || (app.squ_hit_cnt <= 1 && app.gchr_muki[met] == Looks && !chr_succes_chk(app, num, met, 0)))
        {
            var partner = isFree && app.ply_sub_num is 0 or 1 ? app.ply_sub_num : app.plyIdx;
            app.gchr_move_muki[num] = app.gchr_muki[partner];
            app.lif_thw_flg = 1;
            var floor = talk_chk(app, num, x, y, app.gchr_move_muki[num], 3);
            app.lif_thw_flg = 0;
            isGone = app.atrWlk[PartClass.Water] > 0 && floor >= 0 && floor <= app.atrWlk[PartClass.Water] && app.gchr_char_type[num] != ChrKind.Walker;
            if (isGone && num == 1)
                app.map_name_pha = 0;
            if (num > 1 && app.gchr_char_type[num] != ChrKind.Walker)
                isGone = HangsOverHole(app, num);
            return 0;
        }
        if (map_floor_chk(app, num, x, y, app.gchr_muki[num], 2))
            return 0;
        if (app.gchr_char_type[num] == ChrKind.Walker)
            app.scr_hensu[Hensu.SwitchEvent] = Thrown;
        app.scr_hensu[Hensu.EventPartner] = (short)num;
        if (Scr_event_go_chk_sub(app, met, 0))
            return 2;
        app.scr_hensu[Hensu.EventPartner] = 0;
        return 0;
    }

    /// <summary>Whether one side of a thing has no ground below it, nor a lift. That is where it is drawn to then.</summary>
    bool HangsOverHole(GameLib app, int num)
    {
        for (var corner = 0; corner < Corner.Count && mov_flo_dis_chk(app, num, 0, 0) < 0; corner++)
        {
            var (x, y) = Corner.Of(corner, app.gchr_x[num], app.gchr_y[num], app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
            if (nul_floor_chk(app, x, y))
                continue;
            (app.chr_eve_pos_x, app.chr_eve_pos_y) = ((short)(x / GameLib.CellSize * GameLib.CellSize), (short)(y / GameLib.CellSize * GameLib.CellSize));
            return true;
        }
        return false;
    }

    // Where it would land

    /// <summary>Whether the leader can throw somebody some cells far. If so (1), the flight leads there.</summary>
    public int chr_throw_chk(GameLib app, int num, int masu, int ofsy)
    {
        var answer = chr_throw_chk_sub(app, num, masu, ofsy, app.plyIdx);
        if (answer == 1)
            app.throw_chk_pos.CopyTo(app.ply_act_mov_pos, PlaceInAct(num));
        return answer;
    }

    /// <summary>
    /// 1 with the place in throw_chk_pos; -1 at the rim of the map, -4 behind a higher step, -5 where there is no room for a whole
    /// cell. What is thrown up or down flies over walls, to the side it does not.
    /// </summary>
    public int chr_throw_chk_sub(GameLib app, int num, int masu, int ofsy, int oya)
    {
        int towards = app.gchr_muki[oya] & 3, unit = StepUnit, perCell = GameLib.CellSize / unit, steps = masu * perCell;
        int startX = ToHalfCell(app.gchr_object_x[oya]), startY = ToHalfCell(app.gchr_object_y[oya] + ofsy);
        if (num <= 1 && masu == 0)
            return Found(app.gchr_object_x[oya], app.gchr_object_y[oya]);
        int goodX = startX, goodY = startY, good = 0, level = app.gchr_height[oya][0], fallsFor = Throw.DropSteps;
        var isBehindStep = false;
        for (var step = 0; step <= steps; step++)
        {
            int x = startX + Horizontal(towards) * step * unit, y = startY + Vertical(towards) * step * unit;
            var isLast = steps + Throw.FirstSteps - step < perCell;
            var flight = ProbeFlight(app, num, oya, x, y, towards, step, isLast, ref isBehindStep, out var below);
            if (flight == InFlight.OffMap && step == 0)
                return Throw.OffMap;
            if (flight is InFlight.OffMap or InFlight.Stops || (isLast && below != level))
            {
                if (isBehindStep)
                    return Throw.BehindStep;
                break;
            }
            if (flight == InFlight.Over || below == Throw.Uneven)
                continue;
            fallsFor = below < level ? 0 : fallsFor + 1;
            level = below;
            if (fallsFor >= Throw.DropSteps && IsFloor(app, num, x, y))
                (goodX, goodY, good) = (x, y, step);
        }
        if (num > 1 && IsIceAt(app, goodX, goodY))
            (goodX, goodY) = (SlidesInto(goodX, Horizontal(towards)), SlidesInto(goodY, Vertical(towards)));
        return good < perCell ? Throw.NoRoom : Found(goodX, goodY);

        int Found(int x, int y)
        {
            (app.throw_chk_pos[0], app.throw_chk_pos[1]) = ((short)x, (short)y);
            return 1;
        }
    }

    /// <summary>Whether all of a box would lie on the ground.</summary>
    bool IsFloor(GameLib app, int num, int x, int y)
    {
        for (var corner = 0; corner < Corner.Count; corner++)
        {
            var (px, py) = Corner.Of(corner, x, y, app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
            if (map_data_get(app, px / GameLib.CellSize, py / GameLib.CellSize, 0) is var hit && hit >= app.atrWlk[PartClass.Wall] && hit <= app.atrWlk[PartClass.SolidWall])
                return false;
        }
        return true;
    }

    enum InFlight { Free, Over, Stops, OffMap }

    /// <summary>What a thrown box meets with the two corners that lead, and the level below them.</summary>
    InFlight ProbeFlight(GameLib app, int num, int oya, int x, int y, int towards, int step, bool isLast, ref bool isBehindStep, out int level)
    {
        var answer = InFlight.Free;
        level = 0;
        int width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num], wall = app.atrWlk[PartClass.Wall], low = app.atrWlk[PartClass.SolidWall];
        for (var side = 0; side < 2; side++)
        {
            int corner = GDAT.move_point_tbl[towards][side];
            var (px, py) = Corner.Of(corner, x, y, width, height);
            int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
            if (px < 0 || py < 0 || !IsOnMap(app, column, row))
                return InFlight.OffMap;
            int hit = map_data_get(app, column, row, 0), here = app.map_dat_height[column][row] & WallHeight, own = app.gchr_height[oya][corner];
            level = side == 0 || here == level ? here : Throw.Uneven;
            var isShape = hit > app.atrWlk[PartClass.Solid]
                && ShapeAt(app, hit, corner, px, py, px, py, x, y, width - 1, height - 1, column, row) != hit;
            if ((hit > low && !isShape) || (step > 0 && IsInFlight(app, num, oya, px, py)))
                return InFlight.Stops;
            if (hit >= wall && hit <= low)
            {
                if ((towards & 1) == 0 || isLast)
                    return InFlight.Stops;
                answer = InFlight.Over;
            }
            else if (here > own)
            {
                if (here != own + 1 || step > Throw.FirstSteps)
                    return InFlight.Stops;
                isBehindStep = true;
            }
        }
        return answer;
    }

    /// <summary>Whom a thrown character would hit.</summary>
    public int chr_hit_chk_throw(GameLib app, int num, int x, int y, int mod) => chr_hit_chk_sub(app, num, x, y, mod, 1, -1, false);

    bool IsInFlight(GameLib app, int num, int oya, int x, int y)
        => chr_hit_chk_throw(app, num, x, y, 1) is >= 0 and var who && who != oya
            && (num <= 1 || (who != app.ply_sub_num && app.gchr_char_type[who] != ChrKind.Walker));

    /// <summary>The whole cell in which a thing on ice comes to rest, so that whoever slides against it stands on one, too.</summary>
    static int SlidesInto(int place, int towards)
        => towards == 0 ? place : (towards > 0 ? place + GameLib.CellSize - 1 : place) / GameLib.CellSize * GameLib.CellSize;

    static int ToHalfCell(int place)
    {
        const int Half = GameLib.CellSize / 2;
        return place < 0 ? place / Half * Half : (place + Half / 2) / Half * Half;
    }
}
