/// <summary>Frames without a movement after which the buttons around the field fade.</summary>
static class CockpitFade
{
    public const int IdleFrames = 40;
}

/// <summary>The field: the party on its map. Each frame takes a step, paints, and looks whether the scene is over.</summary>
public partial class gameSystem
{
    /// <summary>The leader moves in this step.</summary>
    public int player_move_flg;

    void PhaField(GameLib app)
    {
        isBetweenMaps = false;
        // An airship is steered straight to the finger.
        back_sys_key_mode = -1;
        if (app.mnuFlg == 0 && IsInAir(app) && WalksByRoute(app))
        {
            back_sys_key_mode = app.sys_save[SysByte.MoveMode];
            app.sys_save[SysByte.MoveMode] = MoveMode.Straight;
        }
        player_move_flg = 0;
        shared_data.sys_window_flg |= SysWindow.Field;
        if (app.rireki_disp_flg != 0)
            ShowMessageLog(app);
        else
        {
            GoOnWithRoute(app);
            run_scr(app);
            if (app.game_load_flg != 0)
            {
                app.game_load_flg = 0;
                return;
            }
        }
        paint_scr(app);
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
            story_notify_ctrl(app);
        game_end_chk(app);
        CountIdleCockpit(app);
    }

    /// <summary>The log of messages holds the field and hides the message that is open.</summary>
    void ShowMessageLog(GameLib app)
    {
        int ofMessage = app.menu_memo_jump ? GDATA.GDAT.msgDrw[1] : app.msgFlg;
        app.cptDrw |= ofMessage;
        if (!app.mov_next_flg && IsCoveredByEffect(app))
            app.cptDrw &= ~(Cpt.Portraits | Cpt.Message);
        if (MsgWait.IsBetweenPages(app.scr_msg_wait))
            cptDraw_clr(app, app.bup_not_clr ? 1 : 0);
        else if (app.scr_msg_wait == MsgWait.Choice && app.uin_cnt > 0)
            (app.uin_cnt_copy, app.uin_cnt) = (app.uin_cnt, 0);
    }

    /// <summary>The party walks on to the place that was tapped, unless something holds the field.</summary>
    void GoOnWithRoute(GameLib app)
    {
        var isHeldUp = IsEffectRunning(app) && app.efe_draw_flg != Efe.Flash; // a floor that hurts flashes: he walks on
        NoteWhetherPressIsAsked(app);
        if (Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0 || isHeldUp || app.mnuFlg != 0)
        {
            if (Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0)
                InterruptWay(app);
            GSYS.route_ctrl_init(1);
            ply_next_pos_init(app);
            return;
        }
        GSYS.route_ctrl_exec();
        if (!IsKeyPad(app))
            app.key_pad_chg_draw = 1;
    }

    /// <summary>The way to the place that was tapped, and the place itself, are forgotten.</summary>
    void DropRoute()
    {
        GSYS.route_ctrl_init(1);
        zoom_tx = zoom_ty = -1;
    }

    /// <summary>An effect over the whole picture has begun and is not over.</summary>
    static bool IsEffectRunning(GameLib app) => app.efe_draw_flg != 0 && (app.efe_draw_flg & Efe.IsOver) == 0;

    void CountIdleCockpit(GameLib app)
    {
        var isSteered = shared_data.key_deg != -1 || icade_move_key_on();
        if (player_move_flg == 0 && !isSteered)
        {
            if (app.cock_half_wait < CockpitFade.IdleFrames)
                app.cock_half_wait++;
        }
        else if ((isSteered || app.ply_next_pos_x >= 0 || app.ply_next_pos_y >= 0) && !app.menu_open_flg)
            app.cock_half_wait = 0;
    }

    // Whether the field is held

    /// <summary>As <see cref="Scr_lock_chk"/>, and never off the field.</summary>
    public bool Scr_lock_chk_gsys(GameLib app) => app.gamPha == Pha.Field && Scr_lock_chk(app) != 0;

    /// <summary>1 while a script, a message, an event or a change of maps holds the field. Also keeps the mark of that for the keys (sys_window_flg).</summary>
    public int Scr_lock_chk(GameLib app)
    {
        if (app.scr_msg_wait_time > 0 || (isBetweenMaps && app.gamPha == Pha.Field))
            return 1;
        var isWalkingToEvent = app.npc_eve_req != -1 && app.player_walk_end_flg != 7;
        if (!isWalkingToEvent && !IsHeldByScript(app))
            return 0;
        if (!isWalkingToEvent && app.scr_msg_wait == MsgWait.Choice)
            shared_data.sys_window_flg &= ~SysWindow.FieldIsHeld;
        else
            shared_data.sys_window_flg |= SysWindow.FieldIsHeld;
        return 1;
    }

    static bool IsHeldByScript(GameLib app)
        => !(MsgWait.IsForMoves(app.scr_msg_wait) && !app.mov_next_chk)
            && (app.scr_flg[Flg.EventRunning] != 0 || app.scr_hensu[Hensu.EventKind] != 0 || app.chr_mov_flg != 0
                || app.scr_msg_wait != 0 || app.scr_msg_idx != -1);

    // Painting

    /// <summary>The map with everything on it, messages and effects.</summary>
    public void paint_scr(GameLib app)
    {
        if (app.eveChrCnt == 0)
        {
            FillMapFade(app);
            return;
        }
        gctrl_v2_ctrl_draw(app);
        var isWithEffects = msg_game_ctrl(app) != 0;
        if (isWithEffects && app.mnuFlg == 0)
            DrawFieldEffects(app);
        cock_disp(app);
        if (isWithEffects && app.mnuFlg != 0)
            DrawFieldEffects(app);
    }

    void DrawFieldEffects(GameLib app)
    {
        efe_control(app);
        shared_data.draw_3d_flg = 0;
        draw_req_effect(app);
    }

    /// <summary>Notices of the story that came up in this step join the others.</summary>
    public void story_notify_ctrl(GameLib app)
    {
        for (var i = 0; i < story_notify_cnt; i++)
            notify_req(story_notify_titile[i] ?? "", story_notify_msg[i] ?? "", false);
        story_notify_cnt = 0;
    }

    /// <summary>The next picture of a character's walk, in every other frame.</summary>
    public void gchr_cnt_ctrl(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlg.Off) == 0 && !app.menuBackDrawFlg && app.sysTim % 2 == 0)
            gchr_ptn_add(app, num, 1);
    }

    /// <summary>Characters with one of these marks stand still.</summary>
    void AnimateCharacter(GameLib app, int num)
    {
        const int StandsStill = ChrFlg.Hidden | ChrFlg.Off;
        if (app.gchr_flg[num] != 0 && (app.gchr_flg[num] & StandsStill) == 0)
            gchr_cnt_ctrl(app, num);
    }

    void AnimateCharacters(GameLib app)
    {
        for (var i = 0; i < app.eveChrCnt; i++)
            AnimateCharacter(app, i);
    }

    // What belongs to a map

    /// <summary>The music that a script asks for, or that of the map.</summary>
    public void map_bgm_req_set(GameLib app, int wait = 0)
    {
        const int NoMusic = 99;
        var forced = app.scr_hensu[Hensu.Music];
        if (forced < 0 && !IsMapSilent(app))
        {
            bgm_req(app, MusicOfMap(app), wait);
            return;
        }
        if (forced is NoMusic or < 0)
            bgm_stop(app);
        else
            bgm_req(app, forced, 0);
        app.scr_hensu[Hensu.Music] = -1;
    }

    int MusicOfMap(GameLib app)
    {
        var map = app.scr_hensu[Hensu.Map];
        if (app.scr_flg[Flg.Music1] != 0)
            return Music.Battle;
        if (RowOf(map_bgm_chg_tbl, map) is [not -1 and var flag, var music, ..] && app.scr_flg[flag] != 0)
            return music;
        return map == 0 ? Music.Title : ValueOf(map_bgm_tbl, map);
    }

    /// <summary>How strong the fog on the map is; 0 for none.</summary>
    public float GetWhiteFogAlpha(GameLib app)
    {
        if (app.sys_save[SysByte.Quality] == Quality.ForSpeed || !HasMist(app.scr_hensu[Hensu.Map]))
            return 0;
        return app.scr_flg[Flg.WhiteFog] switch
        {
            1 => 0.2f,
            2 => 0.7f,
            _ => 0,
        };
    }

    /// <summary>The two maps on which white mist can lie.</summary>
    public static bool HasMist(int map) => map is 24 or 25;

    /// <summary>Lets the map's fog come up in some frames. Where there is none it goes at once.</summary>
    void SetWhiteFog(GameLib app, int time)
    {
        if (whiteFog == null)
            return;
        var strength = GetWhiteFogAlpha(app);
        if (strength == 0)
        {
            whiteFog.FadeOut(0);
            return;
        }
        whiteFog.alpha = 0;
        whiteFog.FadeIn(time, strength);
    }
}
