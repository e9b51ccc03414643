using RoREZ;

file static class Commands
{
    /// <summary>Keys of the additional words: both ways of one command come through them.</summary>
    public const long Separate = 0x1000000, Leader1 = 0x400000, Leader0 = 0x800000, OtherLeader = 0x2000000, AnyLeader = 0x3C00000;

    public const long Talk = 0x4000000, Look = 0x8000000, SystemWindow = 0x400000000000, EndsZoom = 0x38300;
}

/// <summary>
/// What buttons ask for while the leader stands: talk, lift, change the leader, part, open a window. Each answers whether he walks in this step.
/// </summary>
public partial class gameSystem
{
    bool TalkOrCommand(GameLib app, ref int answer)
    {
        var leader = app.plyIdx;
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (app.gchr_talk_id != -1)
        {
            app.gchr_talk_flg[app.gchr_talk_id] = -1;
            app.gchr_talk_id = -1;
        }
        // What lies right ahead comes before who stands beside: a box next to somebody can be opened.
        var who = talk_chk(app, leader, x, y, app.gchr_move_muki[leader], 1);
        if (who == -1 && app.ply_srp_cnt == 0)
            who = talk_chk(app, leader, x, y, app.gchr_muki[leader], 1);
        answersAhead = IsClosedBox(app, who) || (who > 1 && AnswersFromBeside(app, who)) ? who : who == -1 ? BoxBeside(app) : -1;
        if (who == -1)
            who = WhoAnswers;
        ship_btn_ctrl(app, who != -1 ? who : VehicleAhead(app));
        if (app.gchr_think_cnt[leader] != 0 && !(tnk_act_chk(app, leader) && app.pshChr == -1))
            return false;
        if (app.move_lop_chr >= 0 && MsgWait.IsForMoves(app.scr_msg_wait))
        {
            if ((app.joyTrg & Keys.Confirm) != 0 && chr_touch_chk(app, leader, x, y) == app.move_lop_chr)
                move_lop_end_set(app, app.move_lop_chr);
            return false;
        }
        if (app.scr_msg_wait != 0 || app.play_lock_cnt != 0 || app.ply_efe_cnt >= 0)
        {
            if (!IsOnMovingGround(app) && app.play_lock_cnt == 0 && app.movKey == 0)
                app.q_save_flg = false;
            return true;
        }
        return Command(app, who, ref answer);
    }

    bool Command(GameLib app, int who, ref int answer)
    {
        var leader = app.plyIdx;
        if (!Bridge.Instance.IsActive)
            NotePause(app);
        shared_data.sys_window_flg |= SysWindow.Field;
        if (app.movKey == 0 && app.worpWalk == 0 && (app.joy & Keys.Directions) == 0)
            shared_data.menuKeyChk = Keys.Back;
        if (IsMapZoomed(app) && (app.joyTrg & Commands.EndsZoom) != 0)
        {
            EndZoom(app);
            app.joyTrg &= ~Commands.EndsZoom;
        }
        if (FieldMenuCtrl(app) != 0)
            return false;
        if (app.movKey != 0)
        {
            if ((app.gchr_flg[leader] & ChrFlg.Carried) != 0)
                return false;
            app.q_save_flg = false;
            return true;
        }
        if (SeparateOrJoin(app) || OpenSystemWindow(app) || ChangeLeader(app, ref answer))
            return false;
        if (Cross(app))
            return true;

        int cell = Math.Max(get_ROUTE_CEL_SIZE(app), 1);
        var met = MetOnTheWay(app);
        if (met != -1)
            who = met;
        else if (IsBesideTapped(app))
            who = app.ply_next_talk_id;
        var isAtGoal = who != -1 && !IsBelowTapped(app, who) && !IsBesideDoorOfTapped(app, who) && (who == met || (who == app.ply_next_talk_id && (WalksStraight(app) || !IsAtCorner(app, who))))
            && (WalksStraight(app) || (app.gchr_x[leader] % cell == 0 && app.gchr_y[leader] % cell == 0));
        var isKey = (app.joyTrg & (Commands.Talk | Commands.Look)) != 0 || (app.joy & Keys.Confirm) != 0 || app.magTrg != 0;
        if (!isKey && !isAtGoal)
            return (app.gchr_flg[leader] & ChrFlg.Carried) == 0;
        if (IsMapZoomed(app))
        {
            EndZoom(app);
            if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1)
                ply_next_pos_init(app);
            return false;
        }
        if ((app.joyTrg & Commands.Talk) != 0)
            return !LiftOrThrow(app, who);
        var isNew = (app.joyNowTrg & Keys.Confirm) != 0 && !IsMenuOpen(app) && app.ply_move_wait == 0 && !IgnoresConfirm(app);
        if (!isNew && !isAtGoal)
            return true;
        var marked = isNew ? gchr_rinsetu_idx : -1; // right ahead lies an open box, and somebody beside it has the sign; who has clicked means what he has clicked
        return !(LiftOrThrow(app, who) || TalkTo(app, who != -1 ? who : JustAhead(app)) || (marked != -1 && marked != who && TalkTo(app, marked)) || TalkOverCounter(app));
    }

    bool IsMapZoomed(GameLib app) => layer_zoom[1] != GetMapCameraZoom(app);

    void EndZoom(GameLib app)
    {
        efe_set(app, Efe.Zoom, 6, 100, 0, 0);
        pinch_flg = 0;
    }

    bool SeparateOrJoin(GameLib app)
    {
        var variables = app.scr_hensu;
        if ((variables[Hensu.PlayerStatus] & 1) != 0 || !IsPair(app) || app.ply_fal_flg != 0 || app.last_sepa_cnt != 0
            || ((app.joyAdd | app.joyAddTrg) & Commands.Separate) == 0)
            return false;
        if (!IsPartnerApart(app))
        {
            ply_act_init(app, app.plyIdx, Act.Separate);
            app.gchr_muki[app.ply_sub_num] = Direction.Down;
        }
        else if (chr_dis_get(app, app.plyIdx, app.ply_sub_num, 0) < GameLib.CellSize)
            variables[Hensu.PlayerStatus] &= ~PlayerStatus.IsApart;
        else
            return true;
        app.last_sepa_cnt = 7;
        snd_req_sub(app, Se.Decide, 1);
        return true;
    }

    /// <summary>Only the first two can go different ways.</summary>
    static bool IsPair(GameLib app) => app.scr_hensu[Hensu.Party] is 0 or 1 && app.scr_hensu[Hensu.Party + 1] is 0 or 1;

    bool OpenSystemWindow(GameLib app)
    {
        if ((app.joyTrg & Commands.SystemWindow) == 0)
            return false;
        snd_req_sub(app, Se.Cursor, 1);
        MapNameReset(app);
        (app.sftKeyChg, app.sftKeyChg2) = (2, 0);
        shared_data._selNum = -1;
        shared_data.sys_window_flg &= ~SysWindow.Field;
        shared_data.syswindow_key_on_wait = 1;
        return true;
    }

    bool ChangeLeader(GameLib app, ref int answer)
    {
        const int HasChanged = 10, Locked = 0x41;
        var key = app.joyAddTrg & Commands.AnyLeader;
        if (app.worpWalk != 0 || app.last_sepa_cnt != 0 || key is not (Commands.Leader0 or Commands.Leader1 or Commands.OtherLeader))
            return false;
        var isOther = key == Commands.OtherLeader || (key == Commands.Leader1 && app.plyIdx == 1) || (key == Commands.Leader0 && app.plyIdx == 0);
        if ((app.scr_hensu[Hensu.PlayerStatus] & Locked) != 0 || !IsPair(app) || !isOther || !CanBeLeft(app))
            return true;
        app.last_sepa_cnt = 6;
        ply_main_chg(app);
        if (app.continue_flg == 2)
            app.last_sepa_cnt = 20;
        else
            sp_chr_save(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place]);
        app.joy = app.joyTrg = app.joyAdd = app.joyAddTrg = 0;
        snd_req_sub(app, Se.Decide, 1);
        answer = HasChanged;
        return true;
    }
}
