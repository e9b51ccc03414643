/// <summary>
/// Two who go different ways on one map. Each has half of the picture, and the player leads them in turn: the key that otherwise puts
/// somebody else in front changes between them, and so does a click into the other half. Where they meet they are together again.
/// A scene parts them by the flag TwoLeaders, with the second one's place in the variables.
/// </summary>
public partial class gameSystem
{
    /// <summary>They have been far enough from each other to meet.</summary>
    bool haveParted;

    void PartLeaders(GameLib app)
    {
        const int Second = 1;
        app.chrMakChk = true;
        mes_chr_make_chk(app);
        SetPlace(app, Second, app.scr_hensu[Hensu.PairReturnX + Second], app.scr_hensu[Hensu.PairReturnY + Second]);
        app.gchr_muki[Second] = app.gchr_muki[app.plyIdx];
        SaveEntry(app, Second, app.gchr_x[Second], app.gchr_y[Second], app.gchr_muki[Second]);
        BeginAsPartner(app, Second);
        Separate(app);
        (haveParted, app.scr_flg[Flg.FairyMayLeave]) = (false, 0);
        SetUpViewsOf(app, isSplit: true);
    }

    static void BeginAsPartner(GameLib app, int num)
    {
        app.ply_sub_num = num;
        app.gchr_hp[num] = app.gchr_hp_max[num] = 1;
        app.gchr_flg[num] |= ChrFlg.ThinksAnywhere | ChrFlg.NeedsHp;
        app.gchr_atr_type[num] = 1;
    }

    /// <summary>Who is not led stands where he was left, also after a load. The second one looks like レイナ, or like アルト behind her.</summary>
    void PlacePartner(GameLib app, int num)
    {
        const int Arto = 2, Reina = 3;
        if (num == 1 && app.scr_flg[Flg.TwoLeaders] != 0)
            app.gchr_image_num[num] = app.scr_hensu[Hensu.Leader] == 1 ? (short)Arto : (short)Reina;
        if (num > 1 || num == app.plyIdx || !IsPartnerApart(app))
            return;
        SetPlace(app, num, app.scr_hensu[Hensu.PairReturnX + num], app.scr_hensu[Hensu.PairReturnY + num]);
        BeginAsPartner(app, num);
        haveParted = true;
    }

    void JoinLeaders(GameLib app)
    {
        if (app.plyIdx != 0)
            ply_main_chg(app);
        EndSeparation(app);
        app.ply_sub_num = GameLib.MapCharacters - 1;
        app.chrMakChk = true;
        mes_chr_make_chk(app);
        app.scr_flg[Flg.FairyMayLeave] = 1;
        fairy_init(app);
        SetUpViewsOf(app, isSplit: false);
    }

    static void EndSeparation(GameLib app)
    {
        app.scr_hensu[Hensu.PlayerStatus] &= ~PlayerStatus.IsApart;
        (app.scr_flg[Flg.TwoLeaders], app.scr_hensu[Hensu.ViewLast], app.scr_hensu[Hensu.ViewedCharacter]) = (0, 0, 0);
    }

    void SetUpViewsOf(GameLib app, bool isSplit)
    {
        v2_scr_cnt_set(app, isSplit ? 1 : 0);
        app.scr_hensu[Hensu.ViewCharacters] = 0;
        app.scr_hensu[Hensu.ViewCharacters + 1] = 1;
        FitViewsToScreen(app);
        for (var view = 0; view <= app.scr_hensu[Hensu.ViewLast]; view++)
            gctrl_char_view_change(app, view);
        app.scr_flg[Flg.ViewLock] = 0;
    }

    /// <summary>A new map begins: whoever is apart stays so only where they have parted.</summary>
    void TakeUpSeparation(GameLib app)
    {
        if (IsPartnerApart(app) && app.scr_hensu[Hensu.PairEntryMap] != MapCode(app))
        {
            EndSeparation(app);
            app.scr_flg[Flg.FairyMayLeave] = 1;
        }
        app.plyIdx = IsPartnerApart(app) ? app.scr_hensu[Hensu.ViewedCharacter] : 0;
        mov_yuka_chk_init(app);
    }

    /// <summary>As soon as a scene says so: what it shows next has one picture or two.</summary>
    void PartOrMeetAgain(GameLib app)
    {
        if (IsPartnerApart(app) == (app.scr_flg[Flg.TwoLeaders] != 0) || app.scr_hensu[Hensu.Map] == 0)
            return;
        if (IsPartnerApart(app))
            JoinLeaders(app);
        else
            PartLeaders(app);
    }

    /// <summary>After each step of the leader.</summary>
    void StepPair(GameLib app)
    {
        const int Far = 3 * GameLib.CellSize, Near = GameLib.CellSize + 10;
        if (!IsPartnerApart(app) || app.ply_sub_num > 1)
            return;
        var (leader, partner) = (app.plyIdx, app.ply_sub_num);
        KeepPlaceOf(app, partner);
        var distance = Math.Abs(app.gchr_x[leader] - app.gchr_x[partner]) + Math.Abs(app.gchr_y[leader] - app.gchr_y[partner]);
        haveParted |= distance > Far;
        if (!haveParted || distance > Near || app.gchr_height[leader][0] != app.gchr_height[partner][0])
            return;
        snd_req_sub(app, Se.Decide, 1);
        JoinLeaders(app);
    }

    /// <summary>A scene has given the other one something to do.</summary>
    bool isOthersTurn;

    /// <summary>The step in which the player began to lead him for that.</summary>
    int othersTurnAt = Never;

    /// <summary>A key that is still held was meant for the one who has had his turn.</summary>
    void GiveTurnToOther()
    {
        isOthersTurn = true;
        HoldOffKeysUntilLetGo();
    }

    /// <summary>As soon as the scene is over, and the first one stands where he can be left.</summary>
    void TakeTurns(GameLib app)
    {
        const int Patience = 30;
        if (!isOthersTurn || Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0)
            return;
        if (IsPartnerApart(app) && (!MayLeadOtherOne(app) || (!StandsOnCell(app, app.plyIdx) && IsRecent(app, talkEndedAt, Patience))))
            return;
        isOthersTurn = false;
        if (!IsPartnerApart(app))
            return;
        LeadOtherOne(app);
        (othersTurnAt, frameBlinksAt) = (app.sysTim, app.sysTim);
    }

    /// <summary>A plate sinks below the first foot: he goes on to its middle.</summary>
    static bool StandsOnCell(GameLib app, int num)
    {
        const int Cell = GameLib.CellSize, Half = Cell / 2;
        if (IsOnTheWay(app, num))
            return false;
        int x = Middle(app.gchr_x[num], Direction.Left, Direction.Right), y = Middle(app.gchr_y[num], Direction.Up, Direction.Down);
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)x, (short)y);
        return (x, y) == (app.gchr_x[num], app.gchr_y[num]);

        int Middle(int place, int back, int on) => (place + (app.gchr_muki[num] == back ? 0 : app.gchr_muki[num] == on ? Cell - 1 : Half)) / Cell * Cell;
    }

    /// <summary>Whoever changes right after a scene has done so wants what has happened already, and would lead the first one off his plate.</summary>
    bool MayChangeTurns(GameLib app)
    {
        const int UntilSeen = 60;
        return !IsRecent(app, othersTurnAt, UntilSeen);
    }

    bool MayLeadOtherOne(GameLib app) => MayChangeTurns(app) && app.last_sepa_cnt == 0 && CanBeLeft(app);

    /// <summary>Whether the leader can stay where he is while another one leads.</summary>
    bool CanBeLeft(GameLib app) => app.scr_flg[Flg.LeaderChangeLock] == 0 && !IsOnMovingGround(app) && !IsBelowBridge(app);

    /// <summary>Nobody is left there: only of the leader it is known that he is not on the bridge, and from it he would get where the other one belongs.</summary>
    bool IsBelowBridge(GameLib app)
        => m_IsMultiLevelCrossing && GetMLCData(app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], false) is { } bridge && bridge.height > m_HeiMultiLevelCrossing;

    void LeadOtherOne(GameLib app)
    {
        if (!MayLeadOtherOne(app))
            return;
        app.last_sepa_cnt = 6;
        ForgetGoal();
        (clickedWay, waitingClick) = (null, null);
        ply_main_chg(app);
        ply_next_pos_init(app);
        GSYS.route_ctrl_init(1); // it was the other one's way
        snd_req_sub(app, Se.Decide, 1);
    }

    /// <summary>With two views, taps count in that of the leader.</summary>
    void LookWithLeader(GameLib app)
    {
        if (app.scr_hensu[Hensu.ViewLast] != 0 && gctrl_v2_chr_view_chk(app, app.plyIdx) is >= 0 and var view)
            (app.scr_x, app.scr_y) = (app.v2_scr_x[view] - app.v2_scr_ofs_x[view], app.v2_scr_y[view] - app.v2_scr_ofs_y[view]);
    }

    bool IsInOtherView(GameLib app, int tapX)
        => app.scr_hensu[Hensu.ViewLast] != 0 && tapX != -1 && tapX >= app.v2_scr_ofs_x[1] != (gctrl_v2_chr_view_chk(app, app.plyIdx) == 1);

    /// <summary>A click into the other half, and the step in which it came: it waits until whoever is led stands on a cell.</summary>
    (int X, int Y, int At)? clickInOtherView;

    void NoteClickInOtherView(GameLib app)
    {
        if (hasTouchBegun && IsTapped && IsInOtherView(app, touch_pos_x[0]) && IsGroundClicked(app) && !IsClickTooMany(app) && MayChangeTurns(app))
            clickInOtherView = (touch_pos_x[0], touch_pos_y[0], app.sysTim);
    }

    /// <summary>Whoever was clicked into is led from now on, and sets out at once for what was clicked.</summary>
    bool LeadClickedHalf(GameLib app)
    {
        const int LongestWait = 40;
        if (clickInOtherView is not { } click || !MayLeadOtherOne(app))
            return false;
        clickInOtherView = null;
        if (!IsRecent(app, click.At, LongestWait) || !IsInOtherView(app, click.X))
            return false;
        LeadOtherOne(app);
        GSYS.route_key_wait = 0;
        LookWithLeader(app);
        var (x, y) = CellAt(app, click.X, click.Y);
        if (WalksStraight(app))
            SetOutStraight(app, x, y);
        else
            waitingClick = (x, y, app.sysTim);
        return true;
    }
}
