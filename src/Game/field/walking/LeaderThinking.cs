/// <summary>What the leader does by himself: the way to his next cell, an action under way, a step back.</summary>
public partial class gameSystem
{
    /// <summary>A step of the leader. 0 when he may be led; else he is on his way, or somebody else acts.</summary>
    public int gctrl_gchr_think(GameLib app, int num, int flg)
    {
        var answer = ThinkAsLeader(app, num);
        CarryAlong(app);
        return answer;
    }

    int ThinkAsLeader(GameLib app, int num)
    {
        const int Held = 1;
        (app.gchr_bef_x[num], app.gchr_bef_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        var answer = 0;
        if (app.ply_act_flg >= 1)
        {
            var other = app.ply_act_num;
            if (other != num && other >= 0 && !IsJumping(app) && ply_act_go(app, other) != 1)
                return Held; // whoever is lifted or thrown has no thoughts of his own
            answer = ply_act_go(app, num);
        }
        else if (app.ply_efe_cnt < 0)
        {
            if (IsOnTheWay(app, num))
                return WalkToCell(app, num);
        }
        return (app.gchr_flg[num] & ChrFlg.NoArrival) != 0 ? answer : OnCell(app, num, answer);
    }

    static bool IsOnTheWay(GameLib app, int num)
        => app.ply_fmov_x[num] != app.gchr_object_x[num] << 16 || app.ply_fmov_y[num] != app.gchr_object_y[num] << 16
            || IsHopping(app, num) || IsShivering(app, num) || app.gchr_rot_add[num] != 0;

    int WalkToCell(GameLib app, int num)
    {
        const sbyte StillWalks = 4;
        if (IsLedByTaps(app) && app.ply_next_pos_key != 0)
        {
            if (Math.Abs(app.ply_next_pos_x - app.gchr_x[num]) < app.gchr_spd[num])
                app.ply_next_pos_key &= ~(Keys.Left | Keys.Right);
            if (Math.Abs(app.ply_next_pos_y - app.gchr_y[num]) < app.gchr_spd[num])
                app.ply_next_pos_key &= ~(Keys.Up | Keys.Down);
        }
        if (!StandsStill(app, num)) // also in the picture in which a long slide round a corner ends
            app.mini_map_wait = Math.Max(app.mini_map_wait, StillWalks);
        var answer = gctrl_gchr_move_add_sub(app, num, 1, move_chr_chk(app, num, 0, 0));
        app.gchr_stp_cnt[num] = 0;
        StepShiver(app, num);
        StepRotation(app, num);
        if (IsHopping(app, num))
            StepHop(app, num);
        return answer;
    }

    /// <summary>He stands on his cell: a step back that was due, then what a scene wants of him.</summary>
    int OnCell(GameLib app, int num, int answer)
    {
        var stepsBack = (app.gchr_flg[num] & ChrFlg.Carried) != 0;
        app.gchr_flg[num] &= ~(ChrFlg.NoArrival | ChrFlg.ScriptMoves);
        if (stepsBack)
        {
            StepBack(app, num);
            answer = 1;
        }
        var slot = move_chr_chk(app, num, 0, 0);
        if (slot >= 0 && !mov_yuka_chk(app, num))
            GoOn(app, num, slot);
        return answer;
    }

    void StepBack(GameLib app, int num)
    {
        const int Hurt = 6;
        const sbyte Slides = 8;
        app.gchr_flg[num] |= ChrFlg.Idle | ChrFlg.FixedFacing;
        gctrl_gchr_move(app, num, app.gchr_muki[num] & 3 ^ 2, StepUnit, 1, StepUnit, 1);
        var ahead = talk_chk(app, num, app.gchr_x[num], app.gchr_y[num], app.gchr_muki[num], 3);
        if (ahead < 0)
            return;
        if (!(app.atrWlk[PartClass.Water] >= 1 && ahead <= app.atrWlk[PartClass.Water]) && app.atrWlk[PartClass.Slippery] >= 1 && ahead <= app.atrWlk[PartClass.Slippery])
            (app.ply_srp_flg, app.ply_srp_cnt) = (1, Slides);
        app.gchr_flg[num] &= ~(ChrFlg.StepsBack | ChrFlg.Carried | ChrFlg.FixedFacing | ChrFlg.Idle);
        if (app.ply_srp_flg == 0)
            app.gchr_move_muki[num] = app.gchr_muki[num];
        app.gchr_dam_cnt[num] = Math.Min(app.gchr_dam_cnt[num], (sbyte)Hurt);
    }

    /// <summary>Whether somebody may act in this frame.</summary>
    public bool tnk_act_chk(GameLib app, int num)
    {
        if (app.gchr_act_cnt[num] != 0)
            app.gchr_act_cnt[num]--;
        if ((app.gchr_flg[num] & ChrFlg.NeedsHp) != 0 && app.gchr_hp[num] == 0)
            return false;
        return (app.gchr_flg[num] & ChrFlg.ThinksAnywhere) != 0 || (app.gchr_act_cnt[num] == 0 && Scr_lock_chk(app) == 0);
    }
}
