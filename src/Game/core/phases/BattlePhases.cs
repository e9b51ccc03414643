using RoREZ.Info;

/// <summary>
/// A battle is a chain of phases: from the field to the fighters' places, the battle itself, and back. Each phase here does
/// what surrounds the battle's own work, which also decides when the next one follows.
/// </summary>
public partial class gameSystem
{
    // On the way in

    void PhaBattleEntry(GameLib app)
    {
        CountUp(ref app.scr_hensu[Hensu.Battles]);
        app.btl_mayose_next_btl_flg = app.mayose_btl_num = app.mayose_btl_chk = app.mayose_btl_chk_keep = 0;
        app.mayose_btl_flg = app.mayose_btl_retry_flg = false;
        PartyDataBackup(app);
        PhaBtlInit(app);
        DropRoute();
        ply_next_pos_init(app);
        interruptedWay = null;
        MapNameReset(app);
    }

    void PhaBattleRetry(GameLib app) => PhaBtlRetryInit(app);

    void PhaBattlePictures(GameLib app)
    {
        GSYS.img_not_free_flg = true;
        PhaBtlInitImg(app);
    }

    void PhaBattleData(GameLib app) => PhaBtlInitData(app);

    /// <summary>Loads the model of one member in each frame.</summary>
    void PhaBattlePartyModels(GameLib app)
    {
        // Places of the party whose models are loaded one by one, after the first
        const int LastPartyModel = 4, EndOfParty = 5;
        FillScreen(app, Rgb.Black);
        char_font_set(app, Sheets.PartyModel);
        int place = app.ply_fbx_load_idx;
        if (place <= LastPartyModel)
            do
                place++;
            while (place <= EndOfParty && GetCharaID(app, place) == -1);
        app.ply_fbx_load_idx = (byte)place;
        if (place >= EndOfParty)
            EndPartyModels(app);
        DrawLoadingSign(app);
    }

    void EndPartyModels(GameLib app)
    {
        app.ply_fbx_load_idx = 0;
        app.gamPha = Pha.BattleParty;
        if (app.mayose_btl_num == 0 && app.btl_retry_flg == 0)
            ImageEffectOff(app);
        app.isBtlChrTextureLow = app.sys_save[SysByte.Quality] switch
        {
            Quality.ForSpeed => true,
            Quality.OwnChoice => app.sys_save[SysByte.QualityBattleMap] == 0,
            _ => false,
        };
    }

    void DrawLoadingSign(GameLib app) => draw_now_loading(app, app.sysTim, icade_col_par_get());

    void PhaBattleParty(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        PhaBtlInitPlyMake(app, 0);
    }

    void PhaBattleEnemies(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        PhaBtlInitEmyMake(app, 0);
    }

    void PhaBattleScreen(GameLib app)
    {
        if (WaitsForPictures(app))
        {
            FillScreen(app, Rgb.Black);
            return;
        }
        var isOpening = app.ActMovMax == 0;
        PhaBtlInitData2(app);
        if (isOpening)
            battleScreens.OpenStrip(app);
    }

    void PhaBattle(GameLib app)
    {
        GSYS.img_not_free_flg = false;
        PhaBtlMain(app);
    }

    void PhaGameOverSetUp(GameLib app) => PhaBtlGameOverInit(app);

    void PhaGameOver(GameLib app) => BtlGameOverCtrl(app);

    // On the way back

    void PhaBattleResult(GameLib app)
    {
        if (GSYS.get?.BattleResultRequestShowTolvaAds() == true)
            SaveSystemRecord(app);
        PhaBtlEndInit(app);
    }

    void PhaBattleEnd(GameLib app) => PhaBtlEndCtrl(app);

    /// <summary>Black for as many frames as the battle's end has asked for; then the field is as it was.</summary>
    void PhaBattleReturn(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        if (app.genCnt > 0)
        {
            if (--app.genCnt == 3 && app.sys_save[SysByte.Quality] == Quality.ForSpeed)
                GSYS.res_unload_req_flg = 3;
            DrawLoadingSign(app);
            return;
        }
        if (app.map_op_del_flg)
            BtlEndDataReset(app, 0);
        if (app.scr_hensu[Hensu.SaveLock] == 2)
        {
            app.scr_hensu[Hensu.SaveLock] = 0;
            efe_set(app, Efe.FadeFromBlack, 10, 0, 0, 0);
        }
        if (GetWhiteFogAlpha(app) != 0)
            SetWhiteFog(app, 10);
        heatFog?.Enabled = false;
        app.selMnu = app.mnuFlg = 0;
        app.map_rewrite_flg = 1;
        app.gamPha = app.bk_gamPha = Pha.Field;
        NoteEndOfFight(app);
        GoOnAfterFight(app);
        MapChrUpdateChkFlgON(app); // people and ways may have waited for this victory
        shared_data.key_spr_not_draw = 0;
        shared_data.sys_window_flg &= ~SysWindow.Loading;
        app.menu_open_flg = app.gmenu_open_flg = false;
        ReturnToMapZoom(app);
        key_buf_clear();
        BookStonesOfBattle(app, isSaved: false); // but with the victory: a scene may follow, and who leaves in it fights again
        sub_quest_event_chk(app, 1, app.get_item_cnt > 0);
        TellOfFirstExSkill();
        if (app.normalBtlMode)
            PutLeaderBack(app);
    }

    /// <summary>「習得！」 sounds as if it worked from now on.</summary>
    void TellOfFirstExSkill()
    {
        for (var chr = 0; chr < get_skill_list.Length; chr++)
            if (get_skill_list[chr].AsSpan(0, get_skill_max[chr]).ContainsAnyInRange(SkillNumbers.Passives, SkillNumbers.OwnSkills - 1) && Chart.IsFirstTime(Chart.EX_SKILL_SLEEPS))
                notify_req("ＥＸスキルは、設定すると働きます", "メニューで顔を選んで、『ＥＸスキル』へ。", true);
    }

    void ReturnToMapZoom(GameLib app)
    {
        if (app.bk_layer_zoom == 0)
            return;
        (layer_zoom[1], app.bk_layer_zoom) = (app.bk_layer_zoom, 0);
        cameraReset();
        camResetCount = 5;
    }

    /// <summary>Books the premium stones that the battle has won, or spent: then the number is negative.</summary>
    void BookStonesOfBattle(GameLib app, bool isSaved = true)
    {
        if (app.btl_shouhi_agp_num == 0)
            return;
        kakin_dat_add(app, app.btl_shouhi_agp_num, isSaved ? 1 : 0);
        app.btl_shouhi_agp_num = 0;
    }

    void PutLeaderBack(GameLib app)
    {
        var leader = app.plyIdx;
        (app.gchr_x[leader], app.gchr_y[leader]) = (app.gchr_object_x[leader], app.gchr_object_y[leader]);
        app.next_sroll_init = 1;
        GSYS.route_key_wait = 5;
        clearKeyData();
        gctrl_play_pos_set(app, leader);
    }
}
