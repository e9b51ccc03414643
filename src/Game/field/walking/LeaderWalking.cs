using GKey;

file static class Steer
{
    public const int None = -1;

    /// <summary>Keys that hold the leader where he is.</summary>
    public const long Holds = Keys.Confirm | 0x4000 | 0x8000;

    public const int LongestStop = 4, LongestTouchStop = 6, Aims = 7;
}

/// <summary>Where keys, stick and taps lead the leader, and his step.</summary>
public partial class gameSystem
{
    /// <summary>The walking part of the player's step. Answers whether he slides on by himself.</summary>
    bool WalkLeader(GameLib app)
    {
        var leader = app.plyIdx;
        app.gchr_think_cnt[leader] = 0;
        int unit = StepUnit, speed = chr_mov_spd_get(app);
        app.ply_srp_cnt = 0;
        if (IsMenuOpen(app))
        {
            if (IsKeyPad(app))
                clearKeyData();
        }
        else
        {
            app.joy |= GetAnaJoy(app) & ~heldOff.Keys;
            app.joy |= KeysOfFade(app);
        }

        int direction;
        if (app.worpWalk != 0)
        {
            direction = app.gchr_muki[leader];
            app.joy_wait = Math.Max(app.joy_wait, 3);
        }
        else if (app.play_lock_cnt != 0 || app.movKey != 0 || pinch_flg != 0 || (app.joy & Steer.Holds) != 0)
            direction = KeepsWalking(app) ? app.jidou_muki : Steer.None;
        else
            direction = ReadDirection(app, speed);

        var slides = false;
        if (direction < 0)
        {
            if (app.movKey == 1)
            {
                app.gchr_flg[leader] |= ChrFlg.Idle | ChrFlg.FixedFacing;
                direction = app.gchr_muki[leader];
                slides = true;
                unit = speed = mov_srp_chk(app, leader, unit, 1);
            }
            app.gchr_stp_cnt[leader] = 0;
            app.ply_jmp_cnt = 0;
        }
        else
            direction = TurnLeader(app, leader, direction);
        StepLeader(app, leader, direction, unit, speed);
        return slides;
    }

    /// <summary>An option: the leader goes on in the last direction.</summary>
    static bool KeepsWalking(GameLib app) => app.sys_save[SysByte.KeepsWalking] != 0;

    int ReadDirection(GameLib app, int speed)
    {
        app.player_walk_end_flg_bk = 0;
        app.itemIdx = app.itemIdxSta = 0;
        chk_ply_spc_ctrl(app);
        shared_data.sys_window_flg |= SysWindow.Field;
        int tapX = all_touch_pos_x, tapY = all_touch_pos_y;
        all_touch_pos_x = all_touch_pos_y = -1;
        long pressed = 0;
        if (IsInOtherView(app, tapX))
        {
            touch_pos_clr();
            tapX = tapY = -1;
        }
        if (LeadClickedHalf(app))
            return Steer.None;
        if (isTapMoveCancelArea(app, tapX, tapY))
        {
            touch_pos_clr();
            ply_next_pos_init(app);
            nowTapMoveCancelArea = true;
        }
        else
        {
            pressed = app.joy & ~(long)app.mov_joy_old & Keys.Directions;
            if (IsLedByTaps(app))
            {
                // Whoever holds a key leads by it: no tap pulls another way meanwhile.
                var held = app.joy & Keys.Directions;
                touch_pos_chg_key(app, ref held, speed);
                if ((app.joy & Keys.Directions) == 0)
                    pressed = held;
            }
            if (HasTapTarget(app))
                app.jidou_muki = -1;
        }
        clearTapMoveCancelArea(app);
        if (IsClickTooMany(app))
            tapX = tapY = -1;
        TapOnLeader(app, tapX, tapY, ref pressed);

        if (pressed != 0 || (IsLedByTaps(app) && touch_pos_x[0] != -1))
        {
            if (IsMapZoomed(app))
            {
                app.joy = 0;
                EndZoom(app);
                if (HasTapTarget(app))
                    ply_next_pos_init(app);
                return Remember(app, key_vect_get(app, 0));
            }
            if ((pressed & Keys.Directions) != 0)
                return Resolve(app, pressed);
        }
        if ((app.joy & Keys.Directions) is not 0 and var same && same == (app.mov_joy_old & Keys.Directions))
            return Remember(app, app.mov_vec != Steer.None ? app.mov_vec : key_vect_get(app, app.joy));
        return Resolve(app, 0);
    }

    static bool HasTapTarget(GameLib app) => app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1;

    static int Remember(GameLib app, int direction)
    {
        (app.mov_vec, app.mov_joy_old) = ((sbyte)direction, (sbyte)app.joy);
        return direction;
    }

    int Resolve(GameLib app, long pressed)
    {
        var keys = (app.joy & (byte)app.mov_joy_old) | pressed;
        var direction = (keys & Keys.Directions) switch
        {
            var d when (d & (Keys.Left | Keys.Up)) == (Keys.Left | Keys.Up) => Direction.UpLeft,
            var d when (d & (Keys.Left | Keys.Down)) == (Keys.Left | Keys.Down) => Direction.DownLeft,
            var d when (d & (Keys.Right | Keys.Up)) == (Keys.Right | Keys.Up) => Direction.UpRight,
            var d when (d & (Keys.Right | Keys.Down)) == (Keys.Right | Keys.Down) => Direction.DownRight,
            _ => Steer.None,
        };
        if (direction != Steer.None)
            direction = ice_yuka_chk(app) ? ice_yuka_mov_chk(app, direction) : direction;
        else
            direction = (pressed & Keys.Left) != 0 ? Direction.Left : (pressed & Keys.Right) != 0 ? Direction.Right
                : (pressed & Keys.Up) != 0 ? Direction.Up : (pressed & Keys.Down) != 0 ? Direction.Down : Steer.None;
        if (app.scr_flg[Flg.NoAutoSave] != 1 && direction != Steer.None)
        {
            SaveBeforeFirstDeed(app);
            game_q_save_wait = 1;
            game_q_save_flg++;
        }
        else
        {
            SaveWhenStanding(app);
            if (direction == Steer.None)
                direction = key_vect_get(app, app.joy);
        }
        return Remember(app, direction);
    }

    /// <summary>The game saves by itself when the leader stops, and when he has done something where he stood.</summary>
    void SaveWhenStanding(GameLib app)
    {
        if (HasNewDeeds(app))
            app.scr_flg[Flg.AutoSaveRequest] = 1;
        if (game_q_save_wait >= 1)
            game_q_save_wait--;
        else if (game_q_save_flg > 0 || app.scr_flg[Flg.AutoSaveRequest] != 0)
        {
            app.scr_flg[Flg.AutoSaveRequest] = 0;
            if (app.scr_hensu[Hensu.SaveLock] == 0)
            {
                game_q_save_flg = 0;
                game_save(app, now_get_game_time(app), AutoSaveSlot);
            }
        }
        app.scr_hensu[Hensu.DoubleSpeed] = 0;
        m_IsEnableScriptSkip = false;
        ClearCheckPlyHeightMLC(app);
    }

    /// <summary>Who carries something turns towards ice with a short press, to throw it there, and slides off with a longer one: for how long yet.</summary>
    int stepsOfAim;

    bool CarriesTowardsIce(GameLib app, int leader, int direction)
    {
        var (dx, dy) = StepTowards(direction);
        return (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Lifts) != 0 && IsIceAt(app, app.gchr_x[leader] + dx, app.gchr_y[leader] + dy);
    }

    /// <summary>A new direction first turns the leader only.</summary>
    int TurnLeader(GameLib app, int leader, int direction)
    {
        if (app.scr_flg[Flg.SlidesOnRelease] != 0)
            app.movKey = 1;
        app.ply_srp_flg = 0;
        if (app.scr_hensu[Hensu.EventKind] == EventKind.Fall || app.ply_ent_flg != 0)
            return Steer.None;
        if (app.ply_fal_flg == 2)
            return direction & 3;
        if (direction != app.gchr_move_muki[leader])
        {
            app.gchr_move_muki[leader] = app.ply_fmov_muki[leader] = app.gchr_muki[leader] = (sbyte)direction;
            app.gchr_stp_cnt[leader] = 0;
            stepsOfAim = CarriesTowardsIce(app, leader, direction) ? Steer.Aims : 0;
            if (player_old_mov == 0 || stepsOfAim > 0)
            {
                direction = Steer.None;
                app.movKey = 0;
            }
        }
        else if (stepsOfAim > 0)
        {
            stepsOfAim--;
            return Steer.None;
        }
        if (KeepsWalking(app) && !HasTapTarget(app))
            app.jidou_muki = (sbyte)direction;
        return direction;
    }

    void StepLeader(GameLib app, int leader, int direction, int unit, int speed)
    {
        const int MapStays = 16;
        app.scr_hensu[Hensu.WalkFacing] = app.gchr_muki[leader];
        if (IsRailMove())
            return;
        if (direction < 0)
        {
            cntPlayMoveStop = 0;
            return;
        }
        app.player_walk_end_flg = 1;
        if (app.ply_fal_flg == 0)
        {
            BeginToRun(app);
            ply_pos_correct(app, leader, speed);
        }
        app.move_add_muki = (sbyte)direction;
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        gctrl_gchr_move(app, leader, direction, unit, 0, speed, 1);
        var hasMoved = x != app.gchr_x[leader] || y != app.gchr_y[leader];
        if (hasMoved)
            cntPlayMoveStop = 0;
        else
        {
            spc_key_set(app, 0, 0, 4);
            cntPlayMoveStop = Math.Min(cntPlayMoveStop + 1, Steer.LongestStop);
            if (cntPlayMoveStop == Steer.LongestStop)
                chr_height_set(app, leader);
        }
        if (hasMoved || !WalksStraight(app))
            app.ply_next_move_not_cnt = 0;
        else if (++app.ply_next_move_not_cnt >= Steer.LongestTouchStop)
        {
            ply_next_pos_init(app);
            app.ply_next_move_not_cnt = 0;
        }
        if (app.scr_move_flg != 0)
        {
            app.ply_hit_mv_cnt = 0;
            if (hasMoved)
                app.mini_map_wait = MapStays;
        }
        else if ((app.ply_fal_flg == 2 && app.ply_act_flg != 11) || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            app.ply_hit_mv_cnt = 0;
        else
            PushAgainstHole(app, leader, direction, x, y, unit);
        if (AreInStep(app))
            gctrl_gchr_move(app, app.ply_sub_num, direction, unit, 0, speed, 1);
    }

    /// <summary>Before a hole the leader stops; only after a while he goes over the edge. Slippery floors carry him on.</summary>
    void PushAgainstHole(GameLib app, int leader, int direction, int x0, int y0, int unit)
    {
        const int AnyFloor = 99, LongSlide = 120, Hesitates = 12;
        int x1 = app.gchr_x[leader], y1 = app.gchr_y[leader], far = direction is Direction.DownLeft or Direction.DownRight ? 3 * unit : 2 * unit;
        var pace = app.gchr_spd[leader];
        (app.gchr_x[leader], app.gchr_y[leader], app.gchr_spd[leader]) = (app.gchr_object_x[leader], app.gchr_object_y[leader], (short)far);
        var floor = talk_chk_sub(app, leader, app.gchr_object_x[leader], app.gchr_object_y[leader], direction, AnyFloor, -1, -1);
        (app.gchr_x[leader], app.gchr_y[leader], app.gchr_spd[leader]) = ((short)x1, (short)y1, pace);
        if (floor < 0)
        {
            app.ply_hit_mv_cnt = 0;
            app.mini_map_wait = 16;
            return;
        }
        if (app.atrWlk[PartClass.Water] < 1 || floor > app.atrWlk[PartClass.Water])
        {
            app.ply_hit_mv_cnt = 0;
            if (app.atrWlk[PartClass.Slippery] >= 1 && floor <= app.atrWlk[PartClass.Slippery])
                spc_key_set(app, app.joy & Keys.Directions, LongSlide / unit, 1);
            return;
        }
        (app.gchr_x[leader], app.gchr_y[leader]) = ((short)x0, (short)y0);
        (app.ply_fmov_x[leader], app.ply_fmov_y[leader]) = (x0 << 16, y0 << 16);
        (app.gchr_object_x[leader], app.gchr_object_y[leader]) = ((short)x0, (short)y0);
        var patience = (app.now_mov_flg > 0 ? 2 : japan ? Hesitates : Hesitates + 2) + (spc_key_info(app) ? 20 : 0);
        if (app.ply_hit_mv_cnt < patience)
        {
            Hesitate(app, app.ply_hit_mv_cnt++ >= Hesitates && (srnd(app) & 15) == 0);
            return;
        }
        if (HasTapTarget(app) && !(IsDragging && IsPitAt(app, app.ply_next_pos_x < 0 ? x0 : app.ply_next_pos_x, app.ply_next_pos_y < 0 ? y0 : app.ply_next_pos_y)))
        {
            // Nobody falls for a click, however slow, nor for what lies beyond
            ply_next_pos_init(app);
            ForgetGoal();
            app.ply_hit_mv_cnt = 0;
            return;
        }
        var grid = app.move_masu_flg;
        app.move_masu_flg = 1;
        gctrl_gchr_move(app, leader, direction, 2 * far, 0, unit, 1);
        app.move_masu_flg = grid;
        app.ply_hit_mv_cnt = 0;
    }

    /// <summary>Whoever has slid to the edge uses up his slide there, and may step back from it.</summary>
    void Hesitate(GameLib app, bool stumbles)
    {
        if (stumbles)
            spc_key_set(app, 0, 0, 4);
        else if (app.ply_hit_mv_cnt >= 7 && spc_key_info(app))
            spc_key_chk(app);
        else
            return;
        if (!spc_key_info(app))
            app.ply_hit_mv_cnt = Math.Max(app.ply_hit_mv_cnt - 10, 0);
    }

    // Directions

    /// <summary>The direction of keys; without any the one in which the party is carried, or -1.</summary>
    public int key_vect_get(GameLib app, long key)
    {
        bool up = (key & Keys.Up) != 0, down = (key & Keys.Down) != 0, left = (key & Keys.Left) != 0, right = (key & Keys.Right) != 0;
        if (up && left)
            return Direction.UpLeft;
        if (down && left)
            return Direction.DownLeft;
        if (up && right)
            return Direction.UpRight;
        if ((key & Keys.Directions) == 0)
            return app.jidou_muki;
        if (down && right)
            return Direction.DownRight;
        return left ? Direction.Left : right ? Direction.Right : up ? Direction.Up : Direction.Down;
    }

    /// <summary>The stick as keys.</summary>
    public long GetAnaJoy(GameLib app)
    {
        const float Least = 0.4f;
        float x = GKEY.GetAxisRaw("DpadX"), y = GKEY.GetAxisRaw("DpadY");
        return (x > Least ? Keys.Right : x < -Least ? Keys.Left : 0) | (y > Least ? Keys.Up : y < -Least ? Keys.Down : 0);
    }

    // Speed

    /// <summary>Pixels that the leader goes in a frame.</summary>
    public int chr_mov_spd_get(GameLib app)
    {
        int ride = app.scr_flg[Flg.Vehicle], step = StepUnit;
        if (ride != Vehicle.OnFoot)
            return ride is Vehicle.Ship or Vehicle.Ship2 ? step : 2 * step;
        var isSlow = AreInStep(app) || app.worpWalk != 0 || Scr_lock_chk(app) != 0 || app.pshChr != -1;
        return speed_max_chk(app) && !isSlow ? 2 * step : step;
    }

    /// <summary>Back onto the grid of steps.</summary>
    public void ply_pos_correct(GameLib app, int num, int spd)
    {
        var unit = Math.Max(Math.Min(spd, StepUnit), 1);
        if (app.gchr_x[num] % unit is not 0 and var x)
        {
            app.gchr_x[num] = app.gchr_object_x[num] -= (short)x;
            app.ply_fmov_x[num] = app.gchr_x[num] << 16;
        }
        if (app.gchr_y[num] % unit is not 0 and var y)
        {
            app.gchr_y[num] = app.gchr_object_y[num] -= (short)y;
            app.ply_fmov_y[num] = app.gchr_y[num] << 16;
        }
    }

    /// <summary>Timers of the two leaders, who must have hit points for them.</summary>
    public void chk_ply_spc_ctrl(GameLib app)
    {
        const int Timers = 9;
        var variables = app.scr_hensu;
        for (var timer = 0; timer < Timers; timer++)
            for (var slot = 0; slot < 2; slot++)
            {
                int member = variables[Hensu.Party + slot], at = Hensu.LeaderTimers + 2 * timer + slot;
                if (member >= 0)
                    variables[at] = variables[Hensu.LeaderHp + member] < 1 ? (short)0 : (short)Math.Max(variables[at] - 1, 0);
            }
    }
}
