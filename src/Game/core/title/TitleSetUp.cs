using CGSYS;
using RoREZ;
using RoREZ.Utility;
using Slb;
using Valtena.Engine;

/// <summary>The way to the title: everything that a game has left is put back, and the title's pictures are loaded.</summary>
public partial class gameSystem
{
    // Keys and questions that wait for their end, terms that wait for an answer.
    public long m_KeyFinishDialog;
    public bool IsWaitingFinishDialog;
    public int eula_wait, keyButtonEula;

    /// <summary>-1: not looked for yet, 1: there is an automatic save, 0: there is none.</summary>
    public long game_q_save_data;

    /// <summary>1: the automatic save counts.</summary>
    public int game_q_save_flg;

    // What the field and the menus begin with anew.
    public float ply_speed = 1, old_ply_speed = 1, movie_loop_cnt;
    public int menu_ret_cancel_flg, daily_bonus_flg, cameraVignetteTblIdx, mapLightTblIdx;
    public sbyte chr_draw_scale_half_flg;
    public byte back_enable_flg;
    public bool isVignetteActive, m_IsEnableAutoEveFadeOutStart;
    public EMapInEveTyp m_MapInEveTyp;

    void SetUpTitle(GameLib app)
    {
        if (Bridge.Instance.IsActive)
            Bridge.Instance.RoREZEnd();
        ScreenSession.Begin();
        app.sys_save[SysByte.TermsAccepted] = 1;
        CHK_GSYS.setQuality(app.sys_save[SysByte.Quality]);
        ClearFinishDialog(app);
        TryToWrite();
        // What all save slots share.
        kakin_dat_read(app);
        RouletteDatRoad(app);
        SetTicket(app);
        LookAtDisplay(app);
        initButtonEula(app);
        SndDrv.snd_enable = 1;
        snd_stop(app, AudioTable.CH_BGM);
        snd_stop(app, AudioTable.CH_SE);
        isCamChkStart = true;
        game_q_save_data = -1;
        ply_speed = old_ply_speed = 1;
        shared_data.sys_window_flg = SysWindow.Title;
        reward_daily_bonus_chk(app);
        if (app.map_op_del_flg)
            BtlEndDataReset(app, 1);
        if (app.kakin_img_read)
        {
            image_delete(app, ImageSlot.PremiumShop);
            app.kakin_img_read = false;
        }
        ForgetGame(app);
        image_delete(app, ImageSlot.Portraits, ImageSlot.Portraits + 1);
        app.bup10Obj.OrNull()?.Destroy();
        app.bup10Obj = null;
        app.bup_read_idx = -1;
        ForgetBattle(app);
        app.mini_map_alpha = 255;
        GSYS.game_btl_flg = false;
        PrepareStick(app);
        // A game that goes on at once shows no title.
        if (!app.isAutoSaveRestart)
            LoadTitlePictures(app);
        Array.Fill(layer_zoom, 1, 1, Layer.Last);
        menu_ret_cancel_flg = 0;
        chr_draw_scale_half_flg = 0;
        back_enable_flg = 1;
        cock_half_wait_init(app);
        menu_work_init();
        if (app.d_light.OrNull() is { } light)
            light.Enabled = false;
        ClearMapLightCtrl();
        EnterTitle(app);
    }

    public void initButtonEula(GameLib app) => (eula_wait, keyButtonEula) = (0, 27);

    public void ClearFinishDialog(GameLib app) => (m_KeyFinishDialog, IsWaitingFinishDialog) = (0, false);

    /// <summary>Some displays cover the picture's edges or corners.</summary>
    void LookAtDisplay(GameLib app)
    {
        var model = app.modName ?? "";
        var isKnown = model.Contains("701SH");
        iphoneX = isKnown || model.Contains("OPPO A5 2020") ? 1 : 0;
        if (isKnown)
            is701SH = 1;
        if (iphoneX != 0)
            kadomaruFlg = true;
    }

    void ForgetGame(GameLib app)
    {
        app.returnIcadeCursor = -1;
        app.qualityLevelSetFlg = app.shousaiDrawFlg = app.titleDataLoadErr = app.titleDialogEnd = app.menuOpenFlg = app.isMenuKyouka = false;
        app.mini_map_draw_time = app.world_jump_flg = app.now_loading_type = app.soft_key_ret_hide = 0;
        app.game_load_flg = app.zukan_jump_flg = app.kakin_shop_flg = app.kakin_gatya_flg = app.tansakuNameAnime = 0;
        app.ippoEncWait = app.review_flg = app.selectWait = app.mini_map_draw_wait = app.clr_save_flg = 0;
        Array.Clear(app.zoom_ofs);
        app.escapePosChgTblIdx = -1;
        indexAutoSaveKakinShop = -1;
        app.msgIcon = app.fldNum = app.plaNum = -1;
        app.joy_wait = 6;
        app.startGameTime = app.suspendTime = app.joyTrg = 0;
        app.menuBackFadeTime = 0;
        app.menu_open_flg = app.gmenu_open_flg = app.menuOpenJoyFlg = false; // the back key would be theirs
        app.selOpt = app.selOptSta = app.logo_cnt = 0;
        app.bk_layer_zoom = 0;
        app.fade_cnt = TitleFrames.Fade;
        app.keep_data_chk_start = app.mayose_btl_num = 0;
        app.menu_pos_add_x = app.menu_pos_spd_x = 0;
        app.keep_btl_field = -1;
        MenuActTimeClear(app);
        delete_eve_field_map_tbl(app);
        ResetMessage(app); // who left in the middle of a talk would skip it with the back key, on the title too
        EndMood(); // the next game may begin with a scene on the same map
        (sceneLooks, isSceneClear) = (0, false);
    }

    void ForgetBattle(GameLib app)
    {
        ctl_img_free(app);
        BtlImageAndObjectInit(app);
        efe_all_reset(app);
        EndShownEffects();
        app.battle_end_flg = app.battle_flg = false;
        ResetVortex();
        ImageEffect.ResetImageEfeList();
        MapEffect.AllDelete(app.gchr_efe_obj);
        app.MapParticleManager.AllDelete();
    }

    void LoadTitlePictures(GameLib app)
    {
        Load(ImageSlot.Title, 3);
        ShowLogo(app);
        Load(ImageSlot.Title2, 1);
        Load(ImageSlot.Title4, 5);
        Load(ImageSlot.Title3, 17);
        Load(ImageSlot.Title5, 29);
        Load(ImageSlot.Title6, 30);
        Load(ImageSlot.MessagePicture, 10);
        app.titleAnimTime = 0;
        if (app.tapStartFlg)
        {
            LoadSheet(app, "set", ImageSlot.TitlePrompt, tap_start_ptn, SheetStart.TitlePrompt, 9);
            app.titleAnimTime = TitleFrames.Logo;
        }
        // What the first keys open is read meanwhile, else the picture would stand still then.
        foreach (var sheet in (ReadOnlySpan<string>)["ui", "set_008", "set_012", "set_011", "set_003"])
            Runtime.Current.Resources.LoadTexture(sheet)?.Prepare(whole: sheet is not ("set_008" or "set_012"));
        RoREZ.ScreenCode.CompileAhead();

        void Load(int slot, int file) => LoadSheet(app, "set", slot, null, SheetStart.None, file);
    }

    /// <summary>Lets go of the title's pictures and of the logo.</summary>
    public void FreeTitlePictures(GameLib app)
    {
        image_delete(
            app, ImageSlot.Title, ImageSlot.Title2, ImageSlot.Title3, ImageSlot.Title4, ImageSlot.Title5, ImageSlot.Title6,
            ImageSlot.TitlePrompt, ImageSlot.MessagePicture, ImageSlot.FieldMenu);
        app.titleLogoMat = null;
        app.titleLogoObj.OrNull()?.Destroy();
        app.titleLogoObj = null;
    }

    void EnterTitle(GameLib app)
    {
        game_q_save_flg = 1;
        game_q_save_data = -1;
        (app.ttlDsp, app.worpWalk, app.mini_map_wait, app.mini_map_pos) = (0, 0, 0, 255);
        save_item_make(app);
        app.ttlDsp = (sbyte)(HasSavedGame(app) ? 1 : 0);
        icade_active = app.sys_save[SysByte.StickActive] != 0;
        shared_data._selNum = -1;
        var entry = app.ttlDsp != 0 ? TitleEntry.Load : TitleEntry.NewGame;
        if (app.returnIcadeCursor != -1)
        {
            entry = app.returnIcadeCursor;
            PutTitleCursor(entry);
            app.returnIcadeCursor = -1;
        }
        app.selMax = 5;
        app.selNum = entry < 5 ? entry : 0;
        BeginTitleSelection(app);
        MenuActTimeClear(app);
        gctrl_game_init(app);
        app.review_flg = 0;
        app.isSoftKeyRetMojiNext = false;
        movie_loop_cnt = (float)Runtime.Current.Clock.RealSinceStart();
        ForgetMapEffects(app);
        if (app.isAutoSaveRestart)
            ResumeAutoSave(app);
        else
            RunTitle(app);
    }

    static bool HasSavedGame(GameLib app)
    {
        for (var slot = 0; slot < SaveSlot.Count; slot++)
            if (app.sav_tmp_dat[slot][SlotRow.State] != 0)
                return true;
        return false;
    }

    void BeginTitleSelection(GameLib app)
    {
        app.efe_wait_worp_x = -1;
        app.bk_gamPha = Pha.TitleEntry;
        app.gamPha = Pha.Title;
        app.bk_bgm = app.selVec = app.selLoopMode = app.genCnt = app.sftKeyChg = app.sftKeyChg2 = 0;
        app.selXlen = 1;
        app.fairy_end_flg = app.chr_mov_flg = 0; // who left on his way aboard would go on, on whatever map
        app.genFlg = app.efe_wait_pha = app.keep_data_chk_start = 0;
        shared_data.sys_window_flg = SysWindow.Field;
        shared_data.key_spr_not_draw = 1;
    }

    void ForgetMapEffects(GameLib app)
    {
        app.mnuFlg = app.MapWarpFlg = app.scr_msg_skip_disp_flg = app.scr_msg_skip_disp_wait = 0;
        app.efe_end_next_pha = 0;
        cameraBloomQuality = cameraBloomTblIdx = cameraVignetteTblIdx = mapLightTblIdx = -1;
        isVignetteActive = m_IsEnableAutoEveFadeOutStart = false;
        daily_bonus_flg = 0;
        m_MapInEveTyp = EMapInEveTyp.Null;
    }

    /// <summary>Goes on where the last game was left, without showing the title. Without a save that can be read the title comes after all.</summary>
    void ResumeAutoSave(GameLib app)
    {
        app.isAutoSaveRestart = false;
        bgm_stop(app);
        snd_stop(app, AudioTable.CH_BGM);
        if (game_load(app, AutoSaveSlot))
            app.not_flip_cnt = 2;
        else
            app.gamPha = Pha.TitleSetUp;
    }
}
