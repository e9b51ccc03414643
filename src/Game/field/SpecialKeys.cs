using GKey;

file static class Sliding
{
    /// <summary>What an entry of the queue holds.</summary>
    public const int Key = 0, Frames = 1, Repeats = 2, LastKey = 3, X = 4, Y = 5;

    public const int New = 0, StopAll = 2, CouldNotMove = 4;

    public const int Longest = 360, TurnsAround = 10, Timers = 9;
}

/// <summary>Sliding on slippery ground, the stick's directions, the leader's speed, and places that taps leave alone.</summary>
public partial class gameSystem
{
    int spc_key_st, spc_key_ed;
    long m_CancelKeyMoveKeyWorpOut;

    /// <summary>Somebody begins to slide, or steers while he slides.</summary>
    public void spc_key_set(GameLib app, long key, int cnt, int mode)
    {
        if (mode == Sliding.StopAll || (app.chr_mov_flg != 0 && app.chr_mov_num == app.plyIdx))
        {
            spc_key_init(app);
            return;
        }
        if (mode == Sliding.New || spc_key_st == spc_key_ed)
        {
            BeginSlide(app, key, cnt);
            return;
        }
        var entry = spc_key_buff[spc_key_st];
        if (mode == Sliding.CouldNotMove)
            entry[Sliding.Frames] = Math.Max(Math.Min(entry[Sliding.Frames], 2) - 1, 1);
        var step = StepUnit * (app.scr_hensu[Hensu.FastSlide] > 0 ? 2 : 1);
        var isInStep = (app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.IsApart | PlayerStatus.InStep)) == (PlayerStatus.IsApart | PlayerStatus.InStep);
        SetSlideSpeed(entry[Sliding.Frames] < Sliding.Longest / step - 2 ? step / 2 : step);
        key &= Keys.Directions;
        if (key == 0)
            return;
        if (key == entry[Sliding.Key])
        {
            entry[Sliding.Frames] += GameLib.CellSize / step;
            if (entry[Sliding.Frames] > Sliding.Longest / step)
            {
                entry[Sliding.Frames] = Sliding.Longest / step;
                if (app.first_suberi_flg == 0)
                    snd_req_sub(app, Se.Decide, 1);
                app.first_suberi_flg = 4;
            }
            (entry[Sliding.Repeats], entry[Sliding.LastKey]) = (0, key);
            return;
        }
        app.chr_ptn_lock_wait[0] = -1;
        SetSlideSpeed(step / 2);
        if (isInStep)
        {
            app.gchr_spd[1 - Math.Min(app.plyIdx, 1)] = (short)(step / 2);
            entry[Sliding.Frames] = Math.Max(entry[Sliding.Frames] - GameLib.CellSize / step / 2, 1);
        }
        (entry[Sliding.Repeats], entry[Sliding.LastKey]) = key == entry[Sliding.LastKey] ? (entry[Sliding.Repeats] + 1, key) : (0, key);
        if (entry[Sliding.Repeats] >= Sliding.TurnsAround)
            BeginSlide(app, key, cnt / 2);
        else if (entry[Sliding.Frames] <= 0)
            BeginSlide(app, key, cnt);

        void SetSlideSpeed(int speed)
        {
            app.ply_spd_chg[Math.Min(app.plyIdx, 1)] = (short)speed;
            if (isInStep)
                app.ply_spd_chg[1 - Math.Min(app.plyIdx, 1)] = (short)speed;
        }
    }

    void BeginSlide(GameLib app, long key, int frames)
    {
        app.chr_ptn_lock_wait[0] = -1;
        Array.Clear(app.ply_spd_chg);
        (spc_key_st, spc_key_ed) = (0, 1);
        var entry = spc_key_buff[0];
        (entry[Sliding.Key], entry[Sliding.Frames], entry[Sliding.Repeats], entry[Sliding.LastKey]) = (key, frames, 0, key);
        if (key_vect_get(app, key) is >= 0 and var direction)
        {
            entry[Sliding.X] += (long)frames * vect_spd_tbl[direction][0];
            entry[Sliding.Y] += (long)frames * vect_spd_tbl[direction][1];
        }
    }

    public bool spc_key_info(GameLib app) => spc_key_st != spc_key_ed && spc_key_buff[spc_key_st][Sliding.Frames] > 0;

    /// <summary>Uses a frame of the slide and answers its key; -1 for none, -2 at its end.</summary>
    public long spc_key_chk(GameLib app)
    {
        if (!spc_key_info(app))
            return -1;
        var entry = spc_key_buff[spc_key_st];
        if (--entry[Sliding.Frames] > 0)
            return entry[Sliding.Key];
        spc_key_st = (spc_key_st + 1) % spc_key_buff.Length;
        return spc_key_st == spc_key_ed ? -2 : entry[Sliding.Key];
    }

    public void spc_key_init(GameLib app)
    {
        Array.Clear(app.ply_spd_chg);
        spc_key_st = spc_key_ed = 0;
    }

    public void srip_spc_key_set(GameLib app) => app.not_srip_cnt = 0;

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
        const int Together = PlayerStatus.IsApart | PlayerStatus.InStep;
        var isSlow = (app.scr_hensu[Hensu.PlayerStatus] & Together) == Together || app.worpWalk != 0 || Scr_lock_chk(app) != 0 || app.pshChr != -1;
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
        var variables = app.scr_hensu;
        for (var timer = 0; timer < Sliding.Timers; timer++)
            for (var slot = 0; slot < 2; slot++)
            {
                int member = variables[Hensu.Party + slot], at = Hensu.LeaderTimers + 2 * timer + slot;
                if (member >= 0)
                    variables[at] = variables[Hensu.LeaderHp + member] < 1 ? (short)0 : (short)Math.Max(variables[at] - 1, 0);
            }
    }

    // Buttons over the map

    public void setTapMoveCancelArea(GameLib app, int id, int x, int y, int w, int h)
        => (tapCancelAreaX[id], tapCancelAreaY[id], tapCancelAreaW[id], tapCancelAreaH[id]) = (x + (int)draw_ofx, y + (int)draw_ofy, w, h);

    public void clearTapMoveCancelArea(GameLib app)
    {
        Array.Clear(tapCancelAreaX);
        Array.Clear(tapCancelAreaY);
        Array.Clear(tapCancelAreaW);
        Array.Clear(tapCancelAreaH);
    }

    public bool isTapMoveCancelArea(GameLib app, int x, int y)
    {
        for (var i = 0; i < tapCancelAreaW.Length; i++)
            if (Contains(x, y, tapCancelAreaX[i], tapCancelAreaY[i], tapCancelAreaW[i], tapCancelAreaH[i]))
                return true;
        return false;
    }

    // Keys after a door

    /// <summary>A key that is still held does not lead back through the door.</summary>
    public void CheckClearMoveKeyWorpOut(GameLib app, int muki)
    {
        var back = muki switch { Direction.Right => Keys.Left, Direction.Up => Keys.Down, Direction.Left => Keys.Right, Direction.Down => Keys.Up, _ => 0 };
        if ((app.joy & back) != 0)
            m_CancelKeyMoveKeyWorpOut = back;
    }

    public void UpdateMoveKeyWorpOut(GameLib app)
    {
        if ((app.joy & m_CancelKeyMoveKeyWorpOut) == 0)
            m_CancelKeyMoveKeyWorpOut = 0;
        app.joy &= ~m_CancelKeyMoveKeyWorpOut;
    }

    /// <summary>Steps without a direction until one counts again.</summary>
    int stepsUntilKeysLead;

    void HoldOffKeysUntilLetGo() => stepsUntilKeysLead = 2;

    /// <summary>Who has fallen comes out beside the edge, or in a room that he doesn't expect: the key that he still holds leads nowhere.</summary>
    void HoldOffKeysAfterFall(GameLib app)
    {
        if (stepsUntilKeysLead == 0)
            return;
        var areKeysRead = app.joy_wait == 0 && sys_key_req_wait == 0 && shared_data.sys_key_req_wait == 0;
        if ((app.joy & Keys.Directions) != 0)
            HoldOffKeysUntilLetGo();
        else if (areKeysRead)
            stepsUntilKeysLead--;
        app.joy &= ~Keys.Directions;
    }

    public void reverse_warp_delete_move_key_set(GameLib app) => (app.reverse_warp_delete_move_key_flg, app.reverse_warp_delete_move_key_time) = (true, 5);

    /// <summary>Whom somebody touches.</summary>
    public int chr_touch_chk(GameLib app, int num, int x, int y)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (num == app.plyIdx && i == gchr_rinsetu_idx)
                return i;
            if (i != num && app.gchr_char_type[i] != ChrKind.Vehicle && IsMet(app, i) && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0, 0)
                && (Math.Abs(app.gchr_x[i] - x) + Math.Abs(app.gchr_y[i] - y)) / 2 < app.gchr_atr_size_x[num] - 16)
                return i;
        }
        return -1;
    }

    /// <summary>Ends a round that is walked again and again.</summary>
    public void move_lop_end_set(GameLib app, int num)
    {
        if (move_chr_chk(app, num, 0, 0) is not (>= 0 and var slot))
            return;
        app.move_pos_idx[slot] = app.move_pos_cnt[slot];
        app.move_lop_flg[slot] = 0;
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        app.move_lop_chr = -1;
        if (num <= 1)
            (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16);
    }

    /// <summary>Whether somebody else may lead now.</summary>
    public bool isEnableChangeFrontCharacter(GameLib app)
        => app.top_chg_flg == 0 && app.joy == 0 && player_num_get(app, 0, -1) > 1;
}
