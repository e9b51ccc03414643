/// <summary>
/// Who moves as a scene wants it. Each such character, or a row of them that moves together, owns a slot with a list of steps
/// (see ScriptedSteps). Numbers above the characters stand for the view.
/// </summary>
public partial class gameSystem
{
    /// <summary>Answer while the last move is hardly over.</summary>
    const int JustEnded = 99;

    const int FreeSlot = -1;

    /// <summary>What a scene may have done to somebody's looks.</summary>
    const int ScriptLooks = ChrFlg.Off | ChrFlg.Idle | ChrFlg.Blinks | ChrFlg.Shivers | ChrFlg.TurnsLeft | ChrFlg.TurnsRight | ChrFlg.NoShadow | ChrFlg.Hops;

    static bool IsCharacter(int num) => (uint)num < GameLib.MapCharacters;

    public void move_chr_init(GameLib app)
    {
        for (var slot = 0; slot < GameLib.MoveSlots; slot++)
        {
            FreeMoveSlot(app, slot);
            app.move_lop_flg[slot] = app.move_wait_time[slot] = 0;
        }
        app.move_chr_cnt = app.move_act_flg = 0;
        app.move_lop_chr = app.move_aft_eve = app.npc_eve_req = -1;
    }

    static void FreeMoveSlot(GameLib app, int slot)
    {
        app.MoveChr[slot] = app.MoveChrRangeMax[slot] = FreeSlot;
        app.move_pos_idx[slot] = app.move_pos_cnt[slot] = app.move_alpha_spd[slot] = app.move_blend_add_spd[slot] = 0;
    }

    /// <summary>Somebody's slot, also as one of a row (isRange). With a mode, 99 while a move has just ended; else -1 for none.</summary>
    public int move_chr_chk(GameLib app, int num, int mode, int isRange)
    {
        for (var slot = 0; slot < GameLib.MoveSlots; slot++)
        {
            if (app.MoveChr[slot] != num && !(isRange != 0 && app.MoveChr[slot] >= 0 && app.MoveChr[slot] < num && num <= app.MoveChrRangeMax[slot]))
                continue;
            move_chr_chk_wait = 1;
            return slot;
        }
        return mode != 0 && move_chr_chk_wait > 0 ? JustEnded : -1;
    }

    /// <summary>Somebody's slot, or a new one; -1 when all are taken or nobody is there.</summary>
    public int move_chr_make_idx_get(GameLib app, int num, int rangeMax)
    {
        var slot = Array.IndexOf(app.MoveChr, num);
        if (slot >= 0 || (IsCharacter(num) && (app.gchr_flg[num] & ChrFlg.InUse) == 0))
            return slot;
        slot = Array.IndexOf(app.MoveChr, FreeSlot);
        if (slot < 0)
            return -1;
        (app.MoveChr[slot], app.MoveChrRangeMax[slot]) = (num, rangeMax == -1 ? num : rangeMax);
        app.move_chr_cnt++;
        return slot;
    }

    public void move_chr_kill(GameLib app, int num)
    {
        var others = 0;
        for (var slot = 0; slot < GameLib.MoveSlots; slot++)
        {
            if (app.MoveChr[slot] != num)
            {
                others += app.MoveChr[slot] != FreeSlot ? 1 : 0;
                continue;
            }
            if (IsCharacter(num))
                EndMoveOf(app, num, slot);
            FreeMoveSlot(app, slot);
        }
        app.move_chr_cnt = others;
        if (others == 0)
            (app.move_act_flg, app.move_lop_chr) = (0, -1);
    }

    static void EndMoveOf(GameLib app, int num, int slot)
    {
        if (num == app.plyIdx)
            app.worpWalk = 0;
        if (num == app.move_aft_eve)
            (app.npc_eve_req, app.move_aft_eve) = (num, -1);
        app.gchr_spd[num] = app.move_chr_spd_mem[slot];
        app.gchr_move_muki[num] = app.gchr_muki[num];
    }

    /// <summary>Whose list a slot holds; -1 for none.</summary>
    public int GetOriginMoveChr(int moveChrIdx) => (uint)moveChrIdx < GameLib.MoveSlots ? gameLibWork.MoveChr[moveChrIdx] : -1;

    public bool IsOriginMoveChr(int moveChrIdx, int num) => GetOriginMoveChr(moveChrIdx) == num;

    /// <summary>Those who move together stay as high as the first of them.</summary>
    public void UpdateMoveChrRange(int moveChrIdx, int num)
    {
        var app = gameLibWork;
        var first = GetOriginMoveChr(moveChrIdx);
        if (!IsCharacter(first) || first == num)
            return;
        (app.gchr_z[num], app.gchr_object_z[num]) = (app.gchr_z[first], app.gchr_object_z[first]);
    }

    /// <summary>What is left of a list stays on the level that somebody stands on now.</summary>
    public void resetCharMoveHeight(int num, int moveChrIdx)
    {
        var app = gameLibWork;
        if (IsCharacter(num) && (uint)moveChrIdx < GameLib.MoveSlots)
            Array.Fill(app.move_height[moveChrIdx], app.gchr_height[num][0], app.move_pos_idx[moveChrIdx], GameLib.MoveSteps - app.move_pos_idx[moveChrIdx]);
    }

    /// <summary>The level that somebody stands on.</summary>
    public void gchr_hig_set(GameLib app, int num, int hig) => Array.Fill(app.gchr_height[num], (sbyte)hig);

    /// <summary>Nothing of what scenes have done to somebody's looks remains.</summary>
    public void clearEffectMoveChar(int num)
    {
        const short Speed = 12, BaseSpeed = 8;
        var app = gameLibWork;
        app.gchr_alpha[num] = 100;
        (app.gchr_spd[num], app.gchr_bas_spd[num]) = (Speed, BaseSpeed);
        app.gchr_z[num] = app.gchr_old_z[num] = app.gchr_object_z[num] = app.gchr_make_z[num] = app.gchr_bef_z[num] = app.gchr_add_z[num] = 0;
        app.gchr_add_pru[num] = 0;
        app.gchr_add_pru_cnt[num] = app.gchr_rot_add[num] = app.gchr_rot_add_frame[num] = app.gchr_ang_idx[num] = app.gchr_blend_add_cnt[num] = 0;
        app.gchr_talk_flg[num] = -1;
        (app.gchr_scaleW[num], app.gchr_scaleH[num]) = (app.gchr_make_scaleW[num], app.gchr_make_scaleH[num]);
        app.gchr_scaleW_cnt[num] = app.gchr_scaleH_cnt[num] = app.gchr_scale_wait_cnt[num] = 0;
        app.gchr_color[num] = Valtena.Engine.Color.White;
        app.gchr_color_cnt[num] = app.gchr_color_wait_cnt[num] = 0;
        app.gchr_flg[num] &= ~ScriptLooks;
        app.gchr_flg2[num] &= ~(ChrFlg2.FadesBesides | ChrFlg2.OnTop | ChrFlg2.Mirrored);
        gchr_hig_set(app, num, 1);
        ResetGchrFloating(app, num);
    }

    public void ClearScriptEffect(GameLib app) => app.gchr_flg[app.plyIdx] &= ~ScriptLooks;

    public bool Scr_event_go_chk(GameLib app, int ev_num) => Scr_event_go_chk_sub(app, ev_num, 0);

    // Who may move while a message or a scene holds the field

    static bool IsFieldFreed(GameLib app) => app.scr_msg_wait == MsgWait.Moves || app.mov_next_flg;

    /// <summary>Whether the leader may move now.</summary>
    public bool move_play_chk(GameLib app, int num)
        => IsFieldFreed(app) && (app.move_act_flg == 0 || (num == app.plyIdx && move_chr_chk(app, num, 1, 0) >= 0));

    /// <summary>Whether another character may.</summary>
    public bool move_char_chk(GameLib app, int num)
        => (IsFieldFreed(app) || app.move_chr_cnt >= 1) && (app.move_act_flg != 0 || move_chr_chk(app, num, 1, 0) >= 0);

    /// <summary>Whether it moves by itself all the time, whoever talks.</summary>
    public bool IsActiveThink(int num) => gameLibWork.gchr_move_type[num] is >= 10 and <= 13 && !m_IsMoveStop;

    /// <summary>Nobody is kept from it.</summary>
    public void ClearActiveThink() => m_IsMoveStop = false;

    /// <summary>A single move that a script asked for is due; chr_mov_x and the fields beside it hold it.</summary>
    public bool chr_mov_code_get(GameLib app, int num)
    {
        const sbyte Due = 1, Done = 2;
        if (app.chr_mov_flg != Due || app.chr_mov_num != num)
            return false;
        var hasGoal = app.chr_mov_x != -1 && app.chr_mov_y != -1;
        if (!hasGoal || (app.chr_mov_x == app.gchr_x[num] && app.chr_mov_y == app.gchr_y[num]))
            app.chr_mov_flg = Done;
        return true;
    }

    /// <summary>The view or somebody is still on the way; with a mode, turns and steps to come count too.</summary>
    public bool chr_move_chk(GameLib app, int mode)
    {
        if (IsMoveViewPosition())
            return true;
        for (var slot = 0; slot < GameLib.MoveSlots; slot++)
        {
            var num = app.MoveChr[slot];
            if (IsCharacter(num)
                && (!StandsStill(app, num) || (mode != 0 && (app.gchr_object_muki[num] != -1 || app.move_pos_idx[slot] < app.move_pos_cnt[slot]))))
                return true;
        }
        return false;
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
}
