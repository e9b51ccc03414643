using Valtena.Engine;

file static class Front
{
    public const int TapOnLeader = 30, HopSpeed = 0xC000, ChangeButton = 100;
}

/// <summary>Who walks in front: a double click on the leader changes it, or a button.</summary>
public partial class gameSystem
{
    /// <summary>Whether somebody else may lead now.</summary>
    public bool isEnableChangeFrontCharacter(GameLib app)
        => app.top_chg_flg == 0 && app.joy == 0 && player_num_get(app, 0, -1) > 1;

    /// <summary>
    /// A double click on the leader, or a button, puts somebody else in front; one click throws what he carries. Who clicks on him on the
    /// way somewhere means the ground.
    /// </summary>
    void TapOnLeader(GameLib app, int tapX, int tapY, ref long pressed)
    {
        var leader = app.plyIdx;
        var isParty = player_num_get(app, 0, -1) >= 2;
        var mayChange = isParty && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && !IsAirShipRinsetu(app) && app.top_chg_wait == 0
            && (app.scr_flg[Flg.FairyMayLeave] != 0 || IsPartnerApart(app)); // where nobody follows, all others stand somewhere
        var isTap = hasTouchBegun && tapX != -1;
        var isOnLeader = tapX != -1 && tapY != -1
            && get_distance(app.gchr_x[leader] + 30, app.gchr_y[leader] + 30, tapX + app.scr_x, tapY + app.scr_y) < Front.TapOnLeader;
        var stands = app.ply_move_wait == 0 && (app.joy & Keys.Directions) == 0;
        if (isOnLeader && stands)
        {
            // when he stands between cells, the tap would lead him to the next corner
            pressed = 0;
            ply_next_pos_init(app);
        }
        if (ply_status_chk(app, PairState.CarriesThing))
        {
            if (isTap && isOnLeader)
                LiftOrThrow(app, -1); // what he carries
            return;
        }
        if (isTap)
        {
            var stoodThere = app.top_chg_x == app.gchr_x[leader] && app.top_chg_y == app.gchr_y[leader];
            (app.top_chg_x, app.top_chg_y) = isOnLeader && stands ? (app.gchr_x[leader], app.gchr_y[leader]) : (-1, -1);
            if (isOnLeader && stands && stoodThere && isDoubleClick && mayChange)
                BeginFrontChange(app, leader);
        }
        if (mayChange && app.menu_open_anime == 0 && app.gmenu_open_anime == 0 && !app.menuOpenFlg
            && IsButtonDownSoftKey(Front.ChangeButton, isEnableChangeFrontCharacter(app)) && !IgnoresFrontChange(app))
            BeginFrontChange(app, leader);
    }

    void BeginFrontChange(GameLib app, int leader)
    {
        if (IsPartnerApart(app))
        {
            if (!MayChangeTurns(app))
                frameBlinksAt = app.sysTim;
            LeadOtherOne(app);
            return;
        }
        (app.top_chg_flg, app.gchr_object_z[leader]) = (1, Front.HopSpeed);
        snd_req_sub(app, Se.Jump, 1);
        app.top_chg_x = app.top_chg_y = -1;
    }

    /// <summary>The leader hops and turns, and another one comes down. True while he does.</summary>
    public bool TopChrChgCtrl(GameLib app)
    {
        const int Falls = 0x4000, Changes = 12, Rest = 3, FirstPicture = 121;
        var leader = app.plyIdx;
        TellPeopleWhoLeads(app);
        if (app.top_chg_flg == 0)
        {
            if (app.top_chg_wait > 0)
                app.top_chg_wait--;
            return false;
        }
        int frame = app.top_chg_flg++;
        if (frame is < 4 or > 10)
        {
            app.gchr_object_z[leader] -= Falls;
            app.gchr_z[leader] = Math.Max(app.gchr_z[leader] + app.gchr_object_z[leader], 0);
        }
        if (frame is >= 5 and <= 19 && (frame & 1) != 0)
            app.gchr_muki[leader] = (sbyte)(app.gchr_muki[leader] + 1 & 3);
        if (app.top_chg_flg == Changes)
        {
            var next = hen_narabi_idx_get(app, app.scr_hensu[Hensu.Leader], 0) + 1;
            app.scr_hensu[Hensu.Leader] = app.scr_hensu[Hensu.Party + (next < player_num_get(app, 0, -1) ? next : 0)];
            fairy_narabi_reset(app);
            app.image_ptn[1] = (short)(app.scr_hensu[Hensu.Leader] + FirstPicture);
            TellWhoLeads(app);
        }
        if (app.gchr_z[leader] == 0)
            (app.top_chg_flg, app.top_chg_wait, app.gchr_object_z[leader]) = (0, Rest, 0);
        return app.top_chg_flg != 0; // who has come down looks around at once
    }

    int leaderPeopleKnow = -1;

    /// <summary>Some are there for one leader only. He can have been changed here, or in a menu.</summary>
    void TellPeopleWhoLeads(GameLib app)
    {
        if (app.scr_hensu[Hensu.Leader] == leaderPeopleKnow)
            return;
        (leaderPeopleKnow, app.chrMakChk) = (app.scr_hensu[Hensu.Leader], true);
        mes_chr_make_chk(app);
    }

    /// <summary>Whoever has changed the leader by mistake learns how to change him back.</summary>
    void TellWhoLeads(GameLib app)
        => ShowPlate(
            app, get_chr_name(app, app.scr_hensu[Hensu.Leader]) + "が先頭になった。",
            Runtime.Current.Input.IsFingerLeading ? "【先頭の足もとをすばやく二回タップで交代】" : Runtime.Current.Input.IsMouseLeading ? "【先頭の足もとをダブルクリックで交代】" : $"【Ｘキー、パッドの{PadAssignment.NameOf(PadButton.East)}で交代】");
}
