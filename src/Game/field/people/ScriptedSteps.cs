using System.Numerics;

file static class Steps
{
    /// <summary>Answers of a step: idle, arrived, on the way.</summary>
    public const int Idle = 0, Arrived = 2, OnTheWay = 255;

    /// <summary>A wait that marks a step which only shows a balloon.</summary>
    public const int Balloon = -1;

    /// <summary>Facings: where the way leads; and a bit for little by little.</summary>
    public const int Ahead = 127, Gradually = 0x10;

    public const int NoSound = 99, RemovesEffect = 9999, Skipped = 2;

    /// <summary>From this time on nobody waits for a fade; the time is what remains.</summary>
    public const int FadesBesides = 100;
}

/// <summary>
/// The steps of those whom a scene moves. A step begins when the one before has ended: the way is walked, effects and fades have
/// run, and its wait is over.
/// </summary>
public partial class gameSystem
{
    /// <summary>Moves run ahead: nothing waits for a picture.</summary>
    public bool m_RunningChrMoveFinish;

    /// <summary>A frame of somebody. 0 when he was idle, 2 when he has arrived, 255 while he is on the way.</summary>
    public int gchr_think(GameLib app, int num, int flg)
    {
        var slot = move_chr_chk(app, num, 0, 0);
        if (app.gchr_move_type[num] != MoveKind.MovingFloor) // which keeps its goal there
            (app.gchr_bef_x[num], app.gchr_bef_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        if (StandsStill(app, num) && !IsBusy(app, num, slot))
            return Arrive(app, num, slot, Steps.Idle);

        var answer = gchr_move_add(app, num);
        app.gchr_stp_cnt[num] = 0;
        if (num == app.plyIdx && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && app.sys_save[SysByte.KeepsWalking] != 0
            && !IsLedByTaps(app) && (app.joyTrg & Keys.Confirm) != 0)
            app.jidou_muki = -1;
        var hasArrived = num == app.pshChr && StandsStill(app, num);
        if (hasArrived)
            sp_chr_hensu_set(app, num);

        StepShiver(app, num);
        StepRotation(app, num);
        StepSpin(app, num);
        StepTurn(app, num);
        StepLookAround(app, num);
        StepFade(app, slot, num);
        if (IsHopping(app, num))
            StepHop(app, num);
        else if (app.gchr_add_z[num] != 0)
            StepHeight(app, num);
        else if (slot >= 0 && StandsStill(app, num) && !IsShivering(app, num) && app.gchr_ang_idx[num] == 0 && app.gchr_object_muki[num] == -1
            && app.gchr_furu_cnt[num] <= 0 && app.gchr_rot_add[num] is 0 or >= 3)
        {
            StayOnFloor(app, num, slot);
            hasArrived |= !move_char_exec_chk(app, slot, num, true);
        }
        if (num == app.plyIdx && StandsStill(app, num) && !mov_yuka_chk(app, num))
            encounter_chk(app);
        return hasArrived ? Arrive(app, num, slot, answer) : answer;
    }

    /// <summary>Whether somebody does something on the spot.</summary>
    bool IsBusy(GameLib app, int num, int slot)
        => IsHopping(app, num) || IsShivering(app, num) || app.gchr_rot_add[num] != 0 || app.gchr_ang_idx[num] != 0
            || move_char_exec_chk(app, slot, num, false) || app.gchr_add_z[num] != 0 || app.gchr_object_muki[num] != -1 || app.gchr_furu_cnt[num] > 0;

    /// <summary>A floor carries him on: the step that he did leads where he is now.</summary>
    void StayOnFloor(GameLib app, int num, int slot)
    {
        var floor = mov_yuka_ctrl_idx_get(app, num);
        if (floor < 0 || (app.mov_yuka_x[floor] == 0 && app.mov_yuka_y[floor] == 0) || app.move_pos_idx[slot] >= GameLib.MoveSteps)
            return;
        app.move_pos_x[slot][app.move_pos_idx[slot]] = app.gchr_object_x[num];
        app.move_pos_y[slot][app.move_pos_idx[slot]] = app.gchr_object_y[num];
    }

    // Arriving

    int Arrive(GameLib app, int num, int slot, int answer)
    {
        if ((app.gchr_flg[num] & ChrFlg.NoArrival) != 0)
            return answer;
        if (Strolls(app, num))
            StepStroll(app, num);
        else if (app.gchr_move_type[num] is >= MoveKind.WalksBack and <= MoveKind.Stops)
            gctrl_gchr_move(app, num, app.gchr_move_muki[num], GameLib.CellSize, 1, app.gchr_spd[num], GameLib.CellSize);
        if (num == app.pshChr && EndPush(app, num))
            return Steps.Arrived;
        app.gchr_flg[num] &= ~ChrFlg.ScriptMoves;
        if (slot < 0)
        {
            UpdateMoveChrRange(move_chr_chk(app, num, 0, 1), num);
            return answer;
        }
        if (!mov_yuka_chk(app, num) && !IsPictureHeld(app))
            GoOn(app, num, slot);
        return answer;
    }

    /// <summary>The wait passes, and the next step begins.</summary>
    void GoOn(GameLib app, int num, int slot)
    {
        if (app.move_wait_time[slot] >= 1)
        {
            var isSkipped = app.scr_hensu[Hensu.DoubleSpeed] != 0 && app.move_wait_time[slot] >= 3;
            app.move_wait_time[slot] = isSkipped ? 1 : app.move_wait_time[slot] - 1;
            return;
        }
        if (app.move_pos_idx[slot] >= app.move_pos_cnt[slot])
        {
            if (app.move_lop_flg[slot] != 0)
                app.move_pos_idx[slot] = 0;
            else
                move_chr_kill(app, num);
            return;
        }
        for (; app.move_wait[slot][app.move_pos_idx[slot]] == Steps.Balloon; app.move_pos_idx[slot]++)
        {
            ShowBalloon(app, num, app.move_alpha[slot][app.move_pos_idx[slot]], app.move_alpha_time[slot][app.move_pos_idx[slot]]);
            if (app.move_pos_idx[slot] + 1 < app.move_pos_cnt[slot])
                continue;
            app.move_pos_idx[slot]++;
            return;
        }
        var takesTime = BeginStep(app, num, slot, app.move_pos_idx[slot]);
        app.move_pos_idx[slot]++;
        if (!takesTime && app.move_lop_flg[slot] == 0 && app.move_wait_time[slot] == 0 && app.move_pos_idx[slot] >= app.move_pos_cnt[slot]
            && StandsStill(app, num))
            move_chr_kill(app, num);
    }

    static void ShowBalloon(GameLib app, int num, sbyte kind, short time)
    {
        const int OfScript = 252, Opens = 12;
        (app.gchr_fuk[num], app.gchr_fuk_mode[num], app.gchr_fuk_move_cnt[num], app.gchr_fuk_life_time[num])
            = (kind, unchecked((sbyte)OfScript), Opens, unchecked((sbyte)time));
    }

    // Beginning a step

    /// <summary>Answers whether the step does something that takes time beside walking.</summary>
    bool BeginStep(GameLib app, int num, int slot, int step)
    {
        int x = app.move_pos_x[slot][step], y = app.move_pos_y[slot][step];
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)x, (short)y);
        BeginCurve(app, num, slot, step);
        if (num == app.plyIdx)
            (app.ply_old_x, app.ply_old_y) = ((short)x, (short)y);
        if (!StandsStill(app, num))
            msg_bust_clr_flg = 1;
        BeginScaleAndColor(app, num, slot, step);

        var takesTime = app.move_jmp[slot][step] != 0 && JumpTo(app, num, slot, app.move_jmp[slot][step]);
        app.gchr_spd[num] = app.move_spd[slot][step];
        gchr_hig_set(app, num, app.move_height[slot][step]);
        app.gchr_ang[num] = app.move_ang[slot][step];
        if ((app.gchr_flg[num] & ChrFlg.FixedFacing) == 0 || (app.gchr_flg2[num] & ChrFlg2.MayTurn) != 0)
        {
            FaceAsStep(app, num, slot, step);
            takesTime = true;
        }
        app.move_wait_time[slot] = app.move_wait[slot][step];
        takesTime |= ChangeBits(app, num, slot, step);
        takesTime |= BeginOnTheSpot(app, num, slot, step);
        takesTime |= BeginFades(app, num, slot, step);
        if (app.move_pos_z[slot][step] != 0)
        {
            (app.gchr_add_z[num], app.gchr_add_zspd[num]) = (app.move_pos_z[slot][step], app.move_zspd[slot][step]);
            takesTime = true;
        }
        BeginEffects(app, num, slot, step);
        return takesTime;
    }

    /// <summary>The way in one sweep, if the scene wants it so: it begins and ends softly.</summary>
    static void BeginCurve(GameLib app, int num, int slot, int step)
    {
        const int WholeWay = 5, Beginning = 6, End = 7, Middle = 0;
        (app.gchr_start_x[num], app.gchr_start_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        var way = Math.Abs(app.gchr_object_x[num] - app.gchr_x[num]) + Math.Abs(app.gchr_object_y[num] - app.gchr_y[num]);
        app.gchr_curve_time[num] = Math.Max(way / Math.Max((int)app.move_spd[slot][step], 1), 1);
        app.gchr_curve_count[num] = 0;
        var last = app.move_pos_cnt[slot] - 1;
        app.gchr_curve_mode[num] = last == 0 ? WholeWay : step == 0 ? Beginning : step == last ? End : Middle;
    }

    static void BeginScaleAndColor(GameLib app, int num, int slot, int step)
    {
        if (app.move_scale_time[slot][step] is not 0 and var scaleTime)
        {
            app.gchr_scaleW_cnt[num] = app.gchr_scaleH_cnt[num] = scaleTime;
            app.gchr_scaleW_add[num] = (app.move_scaleW[slot][step] - app.gchr_scaleW[num]) / scaleTime;
            app.gchr_scaleH_add[num] = (app.move_scaleH[slot][step] - app.gchr_scaleH[num]) / scaleTime;
            app.gchr_scale_wait_cnt[num] = 0;
        }
        if (app.move_color_time[slot][step] is not 0 and var time)
        {
            var (now, then) = (app.gchr_color[num], app.move_color[slot][step]);
            app.gchr_color_add[num] = new((then.R - now.R) / time, (then.G - now.G) / time, (then.B - now.B) / time, (then.A - now.A) / time);
            (app.gchr_color_cnt[num], app.gchr_color_wait_cnt[num]) = (time, 0);
        }
    }

    /// <summary>Somebody is there at once; with a kind of 1 the view too. True when the view had to jump.</summary>
    bool JumpTo(GameLib app, int num, int slot, int kind)
    {
        var isLeader = num == app.plyIdx;
        var jumpsFar = false;
        if (isLeader)
            app.back_ply_height = -1;
        (app.gchr_x[num], app.gchr_y[num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        app.gchr_ofy_tim[num] = app.gchr_ofs_x[num] = app.gchr_ofs_y[num] = 0;
        app.gchr_ofy[num] = 0;
        gctrl_play_pos_set(app, num);
        if (kind == 1)
        {
            if (isLeader && app.scr_hensu[Hensu.SaveLock] == 0)
                app.q_save_flg = true;
            var view = v2_chr_view_chk(app, num);
            if (view != -1)
            {
                int x = app.gchr_x[num], y = app.gchr_y[num];
                jumpsFar = x < app.v2_scr_min_x[view] || x > app.v2_scr_max_x[view] || y < app.v2_scr_min_y[view] || y > app.v2_scr_max_y[view];
                if (jumpsFar)
                    app.scr_flg[Flg.ViewLock] = 0;
                gctrl_char_view_change(app, num);
            }
            if (isLeader)
            {
                map_name_idx2_reset(app);
                resetCharMoveHeight(num, slot);
                app.map_bgm_req_flg = true;
            }
        }
        if (app.gchr_x[num] == 0)
            clearEffectMoveChar(num); // put away: he comes back as he was
        return jumpsFar;
    }

    void FaceAsStep(GameLib app, int num, int slot, int step)
    {
        int facing = app.move_muki[slot][step];
        int now = app.gchr_talk_flg[num] != -1 ? app.gchr_talk_flg[num] : app.gchr_muki[num];
        int x = app.move_pos_x[slot][step], y = app.move_pos_y[slot][step];
        var isThere = app.gchr_x[num] == x && app.gchr_y[num] == y;
        if (facing != Steps.Ahead && (facing & Steps.Gradually) != 0)
        {
            facing &= 0xF;
            if (SetMukiHokan(app, num, slot, facing, app.move_muki_wait[slot][step]))
            {
                gctrl_play_muki_set(app, num);
                return;
            }
        }
        if (facing == Steps.Ahead)
        {
            if (!isThere)
                app.gchr_muki[num] = (sbyte)GetMoveMuki(app, num, app.gchr_x[num], app.gchr_y[num], x, y, -1);
        }
        else if (app.move_jmp[slot][step] == 0 && isThere && x != 0 && y != 0 && Math.Abs(now - facing) == 2
            && app.scr_hensu[Hensu.SoftHalfTurns] != 0 && app.gchr_object_muki[num] == -1)
        {
            app.gchr_object_muki[num] = (short)facing;
            app.gchr_object_muki_wait[num] = unchecked((sbyte)app.scr_hensu[Hensu.HalfTurnWait]);
            app.gchr_object_muki_add[num] = (short)HalfTurnOf(app, num, now);
        }
        else
            app.gchr_muki[num] = (sbyte)facing;
        KeepTalkFacing(app, num);
        gctrl_play_muki_set(app, num);
    }

    bool ChangeBits(GameLib app, int num, int slot, int step)
    {
        int set = app.move_flg_set[slot][step], clear = app.move_flg_clr[slot][step];
        int set2 = app.move_flg2_set[slot][step], clear2 = app.move_flg2_clr[slot][step];
        app.gchr_flg[num] = (app.gchr_flg[num] | set) & ~clear;
        app.gchr_flg2[num] = (app.gchr_flg2[num] | set2) & ~clear2;
        if ((set2 & ChrFlg2.Floats) != 0)
            StartGchrFloating(app, num);
        if ((clear2 & ChrFlg2.Floats) != 0)
            EndGchrFloating(app, num);
        return (set & ChrFlg.Off) != 0 || clear != 0 || (set2 & 0x20) != 0 || clear2 != 0;
    }

    /// <summary>Turning, hopping, looking around, spinning, shivering, or a pattern of its own.</summary>
    bool BeginOnTheSpot(GameLib app, int num, int slot, int step)
    {
        var takesTime = false;
        if (app.move_muki_cnt[slot][step] is not 0 and var every)
        {
            app.gchr_muki_add[num] = app.gchr_muki_cnt[num] = every;
            takesTime = true;
        }
        int turns = app.move_pyon_rot[slot][step], frame = app.move_pyon_rot_frame[slot][step];
        if (app.move_pyon_cnt[slot][step] is not 0 and var hops)
            StartHop(app, num, hops, app.move_pyon_wait[slot][step], turns, frame);
        else if (turns != 0)
            StartRotation(app, num, turns, app.move_pyon_rot_cnt[slot][step], frame);
        takesTime |= app.move_pyon_cnt[slot][step] != 0 || turns != 0;
        if (app.move_furu_dat[slot][step] is not 0 and var looks)
        {
            StartLookAround(app, num, looks);
            app.move_furu_dat[slot][step] = 0;
            takesTime = true;
        }
        if (app.move_draw_ofx[slot][step] != 0 || app.move_draw_ofy[slot][step] != 0)
        {
            app.gchr_ofs_x[num] += app.move_draw_ofx[slot][step];
            app.gchr_ofs_y[num] += app.move_draw_ofy[slot][step];
            takesTime = true;
        }
        if (app.move_ang_cnt[slot][step] is not 0 and var rounds)
        {
            StartSpin(app, num, rounds, app.move_ang[slot][step] == 3);
            takesTime = true;
        }
        if (app.move_pru_cnt[slot][step] is not 0 and var shivers)
        {
            (app.gchr_add_pru_cnt[num], app.gchr_add_pru[num]) = (shivers, ShiverBy);
            takesTime = true;
        }
        if (app.move_ptn_num[slot][step] is not -1 and var pattern)
        {
            if (pattern < 1)
                FreeEvePtnCtrl(num);
            else
                RequestEvePtnCtrl(num, pattern, app.move_ptn_spd[slot][step]);
            takesTime = true;
        }
        return takesTime;
    }

    // Opacity and glow

    bool BeginFades(GameLib app, int num, int slot, int step)
    {
        var takesTime = false;
        if (app.move_alpha[slot][step] is not -1 and var alpha)
        {
            app.move_alpha_spd[slot] = 0;
            int time = app.move_alpha_time[slot][step];
            if (time <= 0)
                app.gchr_alpha[num] = alpha;
            else if (alpha != app.gchr_alpha[num])
            {
                (app.move_alpha_obj[slot], app.move_alpha_now[slot]) = (alpha * HeightUnit, app.gchr_alpha[num] * HeightUnit);
                app.move_alpha_spd[slot] = FadeSpeed(app, num, app.move_alpha_obj[slot] - app.move_alpha_now[slot], time);
            }
            takesTime = true;
        }
        if (app.move_blend_add[slot][step] is not -1 and var kind)
        {
            int strength = app.move_blend_add_cnt[slot][step], time = app.move_blend_add_time[slot][step];
            (app.move_blend_add_base[slot], app.move_blend_add_cnt_max[slot]) = (kind, strength * HeightUnit);
            app.move_blend_add_cnt_now[slot] = app.move_blend_add_spd[slot] = 0;
            if (time <= 0)
                (app.gchr_blend_add_cnt[num], app.gchr_blend_add_num[num]) = ((sbyte)strength, kind);
            else
            {
                app.move_blend_add_cnt_now[slot] = app.gchr_blend_add_cnt[num] * HeightUnit;
                app.move_blend_add_spd[slot] = FadeSpeed(app, num, app.move_blend_add_cnt_max[slot] - app.move_blend_add_cnt_now[slot], time);
            }
            takesTime = true;
        }
        return takesTime;
    }

    static int FadeSpeed(GameLib app, int num, int way, int time)
    {
        if (time > Steps.FadesBesides)
        {
            app.gchr_flg2[num] |= ChrFlg2.FadesBesides;
            time %= Steps.FadesBesides;
        }
        return way / Math.Max(time, 1);
    }

    /// <summary>Whether a fade runs; isAsync leaves out those for which nobody waits.</summary>
    public bool move_char_exec_chk(GameLib app, int moveChrIdx, int num, bool isAsync)
        => moveChrIdx >= 0 && (app.move_alpha_spd[moveChrIdx] != 0 || app.move_blend_add_spd[moveChrIdx] != 0)
            && !(isAsync && (app.gchr_flg2[num] & ChrFlg2.FadesBesides) != 0);

    static void StepFade(GameLib app, int slot, int num)
    {
        if (slot < 0)
            return;
        if (app.move_alpha_spd[slot] != 0)
        {
            Approach(app, num, ref app.move_alpha_now[slot], ref app.move_alpha_spd[slot], app.move_alpha_obj[slot]);
            app.gchr_alpha[num] = (sbyte)(app.move_alpha_now[slot] / HeightUnit);
        }
        else if (app.move_blend_add_spd[slot] != 0)
        {
            Approach(app, num, ref app.move_blend_add_cnt_now[slot], ref app.move_blend_add_spd[slot], app.move_blend_add_cnt_max[slot]);
            app.gchr_blend_add_cnt[num] = (sbyte)(app.move_blend_add_cnt_now[slot] / HeightUnit);
            app.gchr_blend_add_num[num] = app.move_blend_add_base[slot];
        }
    }

    static void Approach(GameLib app, int num, ref int now, ref int speed, int goal)
    {
        now += speed;
        if (speed > 0 ? now < goal : now > goal)
            return;
        (now, speed) = (goal, 0);
        app.gchr_flg2[num] &= ~ChrFlg2.FadesBesides;
    }

    // Effects, sounds and what a step changes in the story

    void BeginEffects(GameLib app, int num, int slot, int step)
    {
        const int Vibration = 86;
        BeginScreenEffect(app, app.move_efe_para[slot][step]);
        var sound = app.move_snd_para[slot][step];
        if ((byte)sound[0] != Steps.NoSound)
            scr_snd_req(app, (byte)sound[0], (byte)sound[1]);
        if (app.move_kubifuri_cnt[slot][step] >= 1)
        {
            app.gchr_image_num[num] = app.move_kubifuri_img[slot][step];
            (app.gchr_kubifuri_cnt[num], app.gchr_kubifuri_wait[num]) = (app.move_kubifuri_cnt[slot][step], app.move_kubifuri_wait[slot][step]);
        }
        if (app.move_pefe_req[slot][step] != -1)
            BeginParticles(app, slot, step);
        if (app.move_fset_para[slot][step][0] is [not -1 and var flag, var state])
            scr_flg_set(app, flag, state);
        if (app.move_hset_para[slot][step][0] is [not -1 and var variable, var value])
            scr_hensu_set(app, variable, value);
        if (app.move_cmd_para[slot][step][0] is [Vibration, var time])
            vib_time_set(app, time);
    }

    void BeginScreenEffect(GameLib app, sbyte[] effect)
    {
        int At(int i) => (byte)effect[i];
        if (At(0) == 0 || app.scr_flg[Flg.NoStepWaits] == Steps.Skipped)
            return;
        var (speed, background) = At(0) switch
        {
            Efe.BoxOpens or Efe.BoxCloses => (At(2) | At(5) << 8, At(3) | At(6) << 8),
            Efe.ColorPulse => (At(2), At(3) | At(5) << 8 | At(6) << 16),
            _ => (At(2), At(3)),
        };
        efe_set(app, At(0), At(1), speed, background, At(4));
    }

    void BeginParticles(GameLib app, int slot, int step)
    {
        const int Depth = 1000, OnMap = 1;
        int x = app.move_pefe_x[slot][step], y = app.move_pefe_y[slot][step], place = app.move_pefe_id[slot][step] - 1;
        var follows = app.move_pefe_chr[slot][step];
        var isLocked = place >= 0 && place < app.tefe_lock_tbl.Length;
        if (app.move_pefe_req[slot][step] == Steps.RemovesEffect)
        {
            if (isLocked)
                RemoveLockedEffect(app, place);
            return;
        }
        var at = new Vector3(x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x, y - app.scr_y + app.map_write_ofy, Depth);
        if (follows != -1)
            at += new Vector3(app.gchr_x[follows], app.gchr_y[follows], 0);
        var layer = cam_layer;
        cam_layer = OnMap;
        var effect = efe_particle_set_sub(app, app.move_pefe_req[slot][step], at, 0, 0, at, at, "2D", 0, true, 0);
        cam_layer = layer;
        if (isLocked && effect != null)
            LockEffect(app, place, effect, follows, x, y);
    }

    // Walking

    /// <summary>A single step that a script asks for; it counts cells, not corners.</summary>
    public void gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz)
    {
        int vec = (code & StepCode.AsBefore) != 0 ? app.gchr_old_move[num] : code;
        if ((byte)code == StepCode.StayAsBefore)
            speed = movesize = 0;
        var turnsOnly = (vec & StepCode.TurnOnly) != 0;
        vec &= 7;
        int x = app.gchr_object_x[num] + Horizontal(vec) * movesize, y = app.gchr_object_y[num] + Vertical(vec) * movesize;
        vec = vec switch { 4 or 7 => Direction.Right, 5 or 6 => Direction.Left, _ => vec };
        app.gchr_spd[num] = (short)speed;
        app.gchr_move_muki[num] = (sbyte)vec;
        if ((app.gchr_flg[num] & ChrFlg.FixedFacing) == 0)
            app.gchr_muki[num] = (sbyte)vec;
        if (turnsOnly || speed == 0)
            return;
        if (chrSiz <= 1 && IsStoppedByMap(app, num, x, y, out var isOutside))
        {
            if (isOutside)
                return;
            EndBlockedStep(app, num);
            if ((app.gchr_flg[num] & ChrFlg.PassesWalls) == 0)
                return;
        }
        if (num == app.plyIdx)
            app.player_walk_end_flg |= Walk.StepTaken;
        app.gchr_old_move[num] = (sbyte)vec;
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)x, (short)y);
        gchr_move_add(app, num);
        if (num == app.plyIdx && StandsStill(app, num) && !mov_yuka_chk(app, num))
            encounter_chk(app);
    }

    /// <summary>Off the map; or, for a vehicle, where it cannot go.</summary>
    bool IsStoppedByMap(GameLib app, int num, int x, int y, out bool isOutside)
    {
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize, ride = app.scr_flg[Flg.Vehicle];
        isOutside = x < 0 || y < 0 || !IsOnMap(app, column, row);
        if (isOutside || num != app.plyIdx || ride == Vehicle.OnFoot)
            return isOutside;
        if (ride is not (Vehicle.Ship or Vehicle.Ship2))
            return false;
        var other = chr_idx_search(app, num, x, y, 1);
        var isTaken = other is >= 0 and < GameLib.MapCharacters && app.gchr_char_type[other] is not (ChrKind.Talkable or ChrKind.InAir or ChrKind.Entrance);
        return isTaken || !IsShipMapAtr(app, map_data_get(app, column, row, 0));
    }

    /// <summary>A frame of the way to the target. 255 while it is not reached, 2 when it is.</summary>
    public int gchr_move_add(GameLib app, int num)
    {
        if (num == app.pshChr && app.gchr_think_cnt[num] != 0)
        {
            app.gchr_think_cnt[num]--;
            return Steps.OnTheWay;
        }
        int speed = Math.Abs((int)app.gchr_spd[num]), goalX = app.gchr_object_x[num], goalY = app.gchr_object_y[num];
        var dx = Math.Clamp(goalX - app.gchr_x[num], -speed, speed);
        var dy = Math.Clamp(goalY - app.gchr_y[num], -speed, speed);
        if (app.scr_flg[Flg.EasedWalk] != 0 && (dx != 0 || dy != 0))
        {
            var time = Math.Min(++app.gchr_curve_count[num] / (float)Math.Max(app.gchr_curve_time[num], 1), 1);
            var part = time < 1 ? Math.Clamp(AnimationCurveTable.GetValue(app.gchr_curve_mode[num], time), 0, 1) : 1;
            dx = (int)(app.gchr_start_x[num] + (goalX - app.gchr_start_x[num]) * part) - app.gchr_x[num];
            dy = (int)(app.gchr_start_y[num] + (goalY - app.gchr_start_y[num]) * part) - app.gchr_y[num];
        }
        app.gchr_x[num] += (short)dx;
        app.gchr_y[num] += (short)dy;
        if (app.scr_hensu[Hensu.DoubleSpeed] != 0 && speed != 0)
        {
            // One pixel beyond, so that the next frame still walks
            app.gchr_x[num] = (short)(goalX + Math.Sign(goalX - app.gchr_x[num]));
            app.gchr_y[num] = (short)(goalY + Math.Sign(goalY - app.gchr_y[num]));
        }
        gctrl_play_pos_set(app, num);
        if (!StandsStill(app, num))
            return Steps.OnTheWay;
        if (num == app.plyIdx)
            app.player_walk_end_flg |= 4;
        return Steps.Arrived;
    }

    /// <summary>Moves run ahead when the player skips: as many frames at once.</summary>
    public void chr_move_finish(GameLib app, int skipCnt)
    {
        const int FirstView = 230, LastView = 232;
        m_RunningChrMoveFinish = true;
        var frames = Math.Max(skipCnt, 1);
        for (var i = 0; i < frames && app.efe_draw_flg != 0; i++)
        {
            disp_efe_ctrl(app);
            if ((app.efe_draw_flg & Efe.IsOver) == 0)
                continue;
            app.efe_draw_flg = 0;
            break;
        }
        var now = app.sysTim;
        for (var slot = 0; slot < GameLib.MoveSlots; slot++)
        {
            var num = app.MoveChr[slot];
            for (var i = 0; i < frames && num != FreeSlot && move_chr_chk(app, num, 0, 0) != -1; i++)
            {
                if (IsCharacter(num))
                    gchr_think(app, num, 0);
                else if (num is >= FirstView and <= LastView)
                    view_scrl_ctrl(app);
                app.sysTim++;
            }
            app.sysTim = now;
        }
        for (var i = 0; i < frames && app.top_msg_tbl_cnt > 0; i++)
            top_msg_draw(app);
        m_RunningChrMoveFinish = false;
    }
}
