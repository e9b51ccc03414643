/// <summary>What leaders and those whom they lift do over several frames (ply_act_flg).</summary>
static class Act
{
    public const int None = -1, IsLifted = 4, Throws = 5, Flies = 6, FliesAside = 7, Separate = 8, IsDropped = 9, Jump = 10, Sinks = 11, SinksAlone = 12, IsDrawn = 13;

    /// <summary>Frames after which each ends by itself.</summary>
    public const int Longest = 40;
}

/// <summary>
/// Actions that take several frames: jumping down from a ledge, lifting and throwing, falling into a pit. Two leaders can go
/// different ways, and the player leads one of them.
/// </summary>
public partial class gameSystem
{
    /// <summary>Those who follow wait until the jump is over.</summary>
    bool followersWait;

    public void ply_act_init(GameLib app, int num, int act)
    {
        const int KeysRest = 4;
        m_PlyActSeReqPool = -1;
        shared_data.syswindow_key_on_wait += KeysRest;
        if ((num == app.plyIdx && app.gchr_hp[num] == 0) || (act == Act.Jump && num == app.ply_sub_num && ply_status_chk(app, PairState.CarriesPartner)))
            return;
        app.ply_act_time_out = 0;
        switch (act)
        {
            case Act.IsLifted:
                BeginLift(app, num);
                break;
            case Act.Throws or Act.Jump:
                BeginFlight(app, num, act == Act.Jump);
                break;
            case Act.Separate:
                Separate(app);
                break;
            case Act.IsDropped:
                app.ply_act_flg = act;
                break;
            case Act.Sinks or Act.SinksAlone or Act.IsDrawn:
                BeginFall(app, num, act);
                break;
        }
    }

    static int PlaceInAct(int num) => num <= 1 ? 2 + 2 * num : 0;

    void Separate(GameLib app)
    {
        app.scr_hensu[Hensu.PlayerStatus] |= PlayerStatus.IsApart;
        app.scr_hensu[Hensu.PairEntryMap] = app.scr_hensu[Hensu.PairEntryMap + 1] = MapCode(app);
        KeepPlaceOf(app, app.ply_sub_num);
    }

    /// <summary>The map and its place in one number, as tables and warps have it.</summary>
    static short MapCode(GameLib app) => (short)((app.scr_hensu[Hensu.Map] & 0x3F) * 4 + app.scr_hensu[Hensu.Place]);

    /// <summary>Where one of the pair is, and how he feels.</summary>
    static void KeepPlaceOf(GameLib app, int num)
    {
        var variables = app.scr_hensu;
        int member = variables[Hensu.Party + num];
        if (member is 0 or 1)
            variables[Hensu.LeaderHp + member] = app.gchr_hp[num];
        (variables[Hensu.PairReturnX + num], variables[Hensu.PairReturnY + num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
    }

    /// <summary>A frame of somebody's action. 1: he has none, 2: it has begun an event.</summary>
    public int ply_act_go(GameLib app, int num)
    {
        if (app.fairy_end_flg != 0)
        {
            fairy_end_ctrl(app);
            if (app.fairy_end_flg == 0)
                (app.scr_flg[Flg.FairyMayLeave], followersWait) = (0, true);
            return 0;
        }
        if ((num == app.plyIdx && app.gchr_hp[num] == 0) || (num > 2 && IsJumping(app))
            || (num != app.plyIdx && (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.BothFall) != 0))
            return 1;
        app.ply_act_time_out++;
        if (m_PlyActSeReqPool != -1)
            snd_req_sub(app, m_PlyActSeReqPool, 1);
        m_PlyActSeReqPool = -1;
        switch (app.ply_act_flg)
        {
            case Act.Flies or Act.FliesAside:
                return StepFlight(app, num);
            case Act.IsDropped:
                return StepDrop(app, num);
            case Act.Sinks or Act.SinksAlone or Act.IsDrawn:
                return StepFall(app, num);
            case Act.IsLifted when app.ply_act_time_out > Act.Longest:
                (app.ply_act_flg, app.ply_act_time_out) = (Act.None, 0); // from now on he is carried
                break;
        }
        return 0;
    }

    static void SetPlace(GameLib app, int num, int x, int y)
    {
        app.gchr_x[num] = app.gchr_object_x[num] = (short)x;
        app.gchr_y[num] = app.gchr_object_y[num] = (short)y;
        if (num <= 1)
            (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (x << 16, y << 16);
    }

    public void ply_act_end(GameLib app, int num)
    {
        const int Carried = PlayerStatus.IsBusy | 0x400;
        shared_data.syswindow_key_on_wait += 2;
        if (num == app.plyIdx && IsJumping(app))
            app.joy_wait = 3;
        // Whoever ends it, nobody falls any more: the leader would hear no key otherwise.
        var over = PlayerStatus.Falls | PlayerStatus.BothFall | (num == app.plyIdx ? PlayerStatus.Jumps : Carried);
        app.scr_hensu[Hensu.PlayerStatus] &= (short)~over;
        (app.gchr_spd_x[num], app.gchr_spd_y[num]) = (0, 0);
        chr_height_set(app, num);
        if (app.ply_act_flg is Act.Flies or Act.FliesAside)
            fairy_init(app);
        if (followersWait)
            (app.scr_flg[Flg.FairyMayLeave], followersWait) = (1, false);
        app.gchr_flg[num] &= ~ChrFlg.Idle;
        (app.worpWalk, app.worpWalkOld, app.ply_act_flg) = (0, 0, Act.None);
        if (app.ply_act_num == num)
            app.ply_act_num = -1;
    }

    /// <summary>The player leads the other one. He may be on another map: that is loaded first.</summary>
    public void ply_main_chg(GameLib app)
    {
        const sbyte ChangesLeader = 2;
        var variables = app.scr_hensu;
        if (variables[Hensu.LeaderChangeLock] != 0)
            return;
        int old = app.plyIdx, next = app.ply_sub_num;
        var areOnOneMap = variables[Hensu.PairEntryMap] == variables[Hensu.PairEntryMap + 1];
        if (app.continue_flg == 0 && !areOnOneMap)
        {
            (app.gamPha, app.continue_flg) = (Pha.MapLoad, ChangesLeader);
            return;
        }
        variables[Hensu.PairEntryMap + old] = MapCode(app);
        KeepPlaceOf(app, old);
        if (!areOnOneMap)
        {
            variables[Hensu.SceneEnd] = 6;
            (app.continue_flg, app.worpMap) = (ChangesLeader, variables[Hensu.PairEntryMap + next]);
        }
        if (IsPartnerApart(app))
            app.gchr_muki[old] = Direction.Down;
        else
            SwapPair(app);

        app.gchr_spd[next] = (short)StepUnit;
        variables[Hensu.ViewedCharacter] = (short)next;
        (app.ply_sub_num, app.plyIdx) = (old, next);
        mov_yuka_chk_init(app);
        FollowWithView(variables, old, next);
        gctrl_char_view_change(app, next);
        app.cptDrw |= 2;
        app.ply_hit_mst = 0;
        app.ply_jmp_cnt = 0;
    }

    void SwapPair(GameLib app)
    {
        foreach (var places in (short[][])[app.gchr_x, app.gchr_y, app.gchr_object_x, app.gchr_object_y, app.gchr_old_x, app.gchr_old_y])
            (places[0], places[1]) = (places[1], places[0]);
        foreach (var facings in (sbyte[][])[app.gchr_muki, app.gchr_move_muki])
            (facings[0], facings[1]) = (facings[1], facings[0]);
        for (var num = 0; num < 2; num++)
        {
            (app.ply_fmov_x[num], app.ply_fmov_y[num], app.ply_fmov_muki[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16, app.gchr_muki[num]);
            chr_height_set(app, num);
        }
    }

    static void FollowWithView(short[] variables, int old, int next)
    {
        var views = variables.AsSpan(Hensu.ViewCharacters, 2);
        if (variables[Hensu.ViewLast] == 0)
            views[0] = (short)next;
        else if (!views.Contains((short)next))
            views[Math.Max(views.IndexOf((short)old), 0)] = (short)next;
    }

    // How the leaders are

    /// <param name="flg">Of PairState.</param>
    public bool ply_status_chk(GameLib app, int flg)
    {
        int status = app.scr_hensu[Hensu.PlayerStatus];
        return flg switch
        {
            PairState.Carries => (status & PlayerStatus.IsBusy) != 0,
            PairState.CarriesPartner => (status & PlayerStatus.Holds) != 0,
            PairState.CarriesThing => (status & PlayerStatus.Lifts) != 0,
            PairState.IsApart => (status & PlayerStatus.IsApart) != 0,
            PairState.InStep => (status & PlayerStatus.InStep) != 0,
            _ => false,
        };
    }

    public void ply_status_init(GameLib app)
    {
        Array.Clear(app.oldMapX);
        Array.Clear(app.oldMapY);
        Array.Clear(app.ply_act_mov_sub);
    }

    public void ply_status_set(GameLib app, int pidx, int mode)
    {
        if ((app.gchr_flg[pidx] & ChrFlg.InUse) != 0 && pidx == app.ply_sub_num && IsPartnerApart(app))
            KeepPlaceOf(app, pidx);
    }

    // Somebody who goes along and acts in the player's place

    /// <summary>His number; 0 for nobody.</summary>
    public int ply_npc_get(GameLib app)
        => app.scr_hensu[Hensu.Companion] >= 1 && app.ply_npc_num >= 1 && app.ply_npc_img == app.scr_hensu[Hensu.Companion] ? app.ply_npc_num : 0;

    public bool ply_npc_chk(GameLib app) => ply_npc_get(app) >= 1;

    /// <summary>And acts now.</summary>
    public bool ply_npc_act_chk(GameLib app) => ply_npc_chk(app) && !(IsPartnerApart(app) && app.plyIdx == 1);

    public void ply_npc_init(GameLib app) => (app.ply_npc_muki, app.ply_npc_num, app.ply_npc_img) = (Direction.Down, 0, 0);

    /// <summary>The area in which an escape leads elsewhere; none has one now.</summary>
    public bool EscapePosChgChk(GameLib app)
    {
        app.escapePosChgTblIdx = -1;
        int column = app.gchr_object_x[app.plyIdx] / GameLib.CellSize, row = app.gchr_object_y[app.plyIdx] / GameLib.CellSize;
        foreach (var area in map_escape_chg_tbl[Math.Clamp((int)app.scr_hensu[Hensu.MapName], 0, map_escape_chg_tbl.Length - 1)])
        {
            if (area < 0)
                break;
            var place = map_escape_chg_ex_tbl[area];
            if (column < place[0] || column > place[2] || row < place[1] || row > place[3])
                continue;
            app.escapePosChgTblIdx = area;
            return true;
        }
        return false;
    }
}
