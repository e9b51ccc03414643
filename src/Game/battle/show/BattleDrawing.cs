using Valtena.Engine;

/// <summary>
/// A frame of a battle: the stage and the fighters on it, effects, then everything flat. Numbers and messages move on here too, so it
/// runs also where nobody looks.
/// </summary>
public partial class gameSystem
{
    /// <summary>Draws a frame of the battle.</summary>
    public void btl_main_draw(GameLib app)
    {
        var isOver = app.gamPha == Pha.BattleResult;
        if (!isOver)
        {
            StepLookAtBlow();
            TakeCameraOfFrame(app);
            set_draw_ofs(0, 0);
            var light = Math.Min(BtlAmbientLightControl(app), LightAroundBlow(app));
            BtlMapDraw(app, light);
            ShowWhoMatters(app, CanDarkenStage(app) ? light : 1);
            BtlChrObjDraw(app);
            BtlEffectDraw(app);
            set_draw_ofs(screen_ofx, screen_ofy);
            BtlScreenStatusDraw(app);
            AskForNamesOfTargets(app);
            BtlDamageDraw(app);
            DrawWords(app);
            ShowArrivalOfGreatEnemy(app);
            if (app.btl_pha == BtlPha.Result)
                BtlResultDraw(app);
            else
                BtlMenuDraw(app);
        }
        BtlSoftKeyButtonDraw(app);
        app.BtlMessageIcon = -1;
        Array.Clear(app.BtlMessageDisp);
        // The effect of a defeat covers what is said about it
        var isBeaten = app.btl_pha == BtlPha.Defeat;
        if (app.btl_retry_flg == 0 && isBeaten)
            BtlMojiDraw(app);
        DrawScreenEffectOfBattle(app);
        if (app.btl_retry_flg == 0 && !isBeaten)
            BtlMojiDraw(app);
        if (isOver)
            FillScreen(app, Rgb.Black);
    }

    public void set_draw_ofs(float ofx, float ofy) => (draw_ofx, draw_ofy) = (ofx, ofy);

    void DrawScreenEffectOfBattle(GameLib app)
    {
        const int Finished = 0x80;
        if (app.efe_draw_flg == 0 || (app.efe_draw_flg & Finished) != 0)
            return;
        if (app.result_start_flg)
        {
            req_flush(1, true, 0);
            g2d_req_init(layer_zoom[cam_layer], -1);
        }
        efe_draw(app);
    }

    // The stage

    /// <summary>Frames in which the stage grows dark, or bright again.</summary>
    const int LightFrames = 20;

    /// <summary>A skill begins or has been seen: the stage grows dark for it, or bright again, from as dark as it is.</summary>
    public static void DarkenStage(GameLib app, bool isDark)
    {
        if (app.skl_effect_on == isDark)
            return;
        (app.skl_effect_on, app.ambient_light_chg_tim) = (isDark, (sbyte)(LightFrames - app.ambient_light_chg_tim));
    }

    /// <summary>The stage's light while a skill is shown, as the options have it.</summary>
    static float DarkestStage(GameLib app)
    {
        const float Darkest = 0.3f, HalfDark = 0.65f;
        var isSoft = app.sys_save[SysByte.Quality] is not (Quality.ForSpeed or Quality.OwnChoice) && app.sys_save[SysByte.QualityBattleShading] != 0;
        return isSoft ? HalfDark : Darkest;
    }

    /// <summary>The stage's light in this frame.</summary>
    public float BtlAmbientLightControl(GameLib app)
    {
        int left = app.ambient_light_chg_tim;
        var darkest = DarkestStage(app);
        if (left > 0)
            app.ambient_light_chg_tim--;
        var way = (1 - darkest) / LightFrames * (LightFrames - left);
        return app.skl_effect_on ? 1 - way : darkest + way;
    }

    /// <summary>Skills are shown on a dark stage, but for the fastest pictures.</summary>
    static bool CanDarkenStage(GameLib app) => app.sys_save[SysByte.Quality] switch
    {
        Quality.ForSpeed => false,
        Quality.OwnChoice => app.sys_save[SysByte.QualityBattleShading] != 0,
        _ => true,
    };

    /// <summary>Puts the stage on a layer of its own kind, as bright as given.</summary>
    public void BtlMapDraw(GameLib app, float ab_col)
    {
        // Around a blow the dark is blue
        var blue = Math.Clamp(blowNearness, 0, 1) * 0.3f;
        if (CanDarkenStage(app))
            g3d_map_col_set(app, ModelSlot.Stage, ab_col * (1 - blue / 2), ab_col, Math.Min(ab_col * (1 + blue), 1), 1);
        OpenBattleLayer();
        g3d_req(app, ModelSlot.Stage);
    }

    /// <summary>Colours the stage: multiplied with the colours that its parts have by themselves.</summary>
    public void g3d_map_col_set(GameLib app, int objIdx, float r, float g, float b, float alpha)
    {
        if (!GSYS.isCobj3dLoad[objIdx] || GSYS.obj_renderer[objIdx] is not { } parts || GSYS.obj_color[objIdx].IsLike(new(r, g, b, alpha)))
            return;
        GSYS.obj_color[objIdx] = new Color(r, g, b, alpha);
        for (var i = 0; i < parts.Length && i < GSYS.btlMapColor.Length; i++)
            if (GSYS.isBtlMapColorSet[i] && GSYS.btlMapColor[i] is var own)
                parts[i].Color = new Color(own.R * r, own.G * g, own.B * b, own.A * alpha);
    }

    /// <summary>Has the present layer show a 3D object.</summary>
    public void g3d_req(GameLib app, int gobjIdx)
    {
        if (GSYS.isCobj3dLoad[gobjIdx])
            g3d_req(app, GSYS.cobj3d_tbl[gobjIdx].OrNull());
    }

    // The fighters

    /// <summary>Puts all fighters on the stage's layer, with their shadows.</summary>
    public void BtlChrObjDraw(GameLib app)
    {
        ObjectSortingLayerCtrl(app);
        FollowWindow(app);
        var party = FightersOfParty(app);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (fighter >= app.btl_ply_max)
            {
                if (!IsSkipped(app) && (app.btl_chr_hp[fighter] > 0 || (app.btl_chr_flg[fighter] & BtlFlg.Dying) != 0))
                    DrawEnemyObject(app, fighter);
            }
            else if (fighter < party || app.btl_chr_hp[fighter] > 0)
                DrawPlayerObject(app, fighter);
        MarkActor(app);
        DrawForShortTime(app);
        if (app.isTapNearChrAreaReset)
            SetTapNearChrArea(app);
        if (app.isTapNearEmyAreaReset)
            SetTapNearEmyArea(app);
        app.isTapNearChrAreaReset = app.isTapNearEmyAreaReset = false;
    }

    int widthOfStage;

    /// <summary>Gauges stay where their enemies stood at first, whatever these do; but the whole stage moves when the window grows wider.</summary>
    void FollowWindow(GameLib app)
    {
        var wider = screen_width - widthOfStage;
        widthOfStage = screen_width;
        for (var enemy = 0; wider != 0 && enemy < app.btl_emy_stat_draw_x.Length; enemy++)
            app.btl_emy_stat_draw_x[enemy] += (short)(wider / 2);
    }

    public void DrawPlayerObject(GameLib app, int idx) => DrawFighter(app, idx, true);

    public void DrawEnemyObject(GameLib app, int idx) => DrawFighter(app, idx, false);

    void DrawFighter(GameLib app, int idx, bool mayHaveDoll)
    {
        var (model, shadow) = (BtlChrObjIdxGet(app, idx), BtlChrObjIdxGetKage(app, idx));
        if (model < 0)
            return;
        var doll = mayHaveDoll && model < ModelSlot.Enemies - ModelSlot.Party;
        btl_chr_2d_pos_set(app, idx, model);
        g3d_req(app, model);
        if (doll)
            g3d_req(app, model + ModelSlot.Dolls);
        if (!HasFlatShadows(app))
            return;
        g3d_req(app, shadow);
        if (doll)
            g3d_req(app, model + ModelSlot.DollShadows);
    }

    void DrawForShortTime(GameLib app)
    {
        for (var slot = 0; slot < app.shortTimeDrawObjectValue.Length; slot++)
        {
            if (app.shortTimeDrawObjectValue[slot] < 1)
                continue;
            if (app.isSTDrawObjLoad[slot])
                g3d_req(app, app.shortTimeDrawObject[slot].OrNull());
            if ((app.shortTimeDrawObjectValue[slot] -= (sbyte)ply_speed) > 0)
                continue;
            (app.shortTimeDrawObjectValue[slot], app.shortTimeDrawObject[slot], app.shortTimeObjectTrans[slot], app.isSTDrawObjLoad[slot]) = (0, null, null, false);
        }
    }

    /// <summary>A layer for effects that lie above everybody. Then everything flat begins.</summary>
    public void BtlEffectDraw(GameLib app)
    {
        const int Result = 5;
        if (!app.btl_result_flg || app.selPha != Result)
        {
            req_flush(1, true, 0);
            OpenBattleLayer();
        }
        draw3d_end(true);
    }

    // What lies flat above them

    /// <summary>Who is aimed at is named, unless there is nobody else or another message is shown.</summary>
    void AskForNamesOfTargets(GameLib app)
    {
        if (app.btl_pha is not (BtlPha.ChooseFriend or BtlPha.ChooseEnemy)
            || IsBtlSkillTargetMeType(app, SkillRow(app.selectSkillIdx)[SkillColumn.Range], false)
            || (app.btl_moji_flg & (BtlMsg.Refused | BtlMsg.Command)) != 0)
            return;
        app.btl_moji_flg |= BtlMsg.Targets;
        app.moji_time = 1;
    }

    /// <summary>A range that reaches whoever acts, and nobody else; with <paramref name="rinsetuChk"/> also its neighbours.</summary>
    public bool IsBtlSkillTargetMeType(GameLib app, int target, bool rinsetuChk) => SkillRange.IsUser(target) || target == SkillRange.Neighbours && rinsetuChk;

    /// <summary>What the player chooses with on the battlefield itself.</summary>
    public void BtlMenuDraw(GameLib app)
    {
        const int ChestOpens = 4, Strip = 64;
        BtlHitAndTotalDamDraw(app);
        if (!app.btl_auto_flg && !app.btl_start_mov || app.btlPhaEndChk == ChestOpens)
            switch (app.btl_pha)
            {
                case BtlPha.ChooseFriend:
                    BtlChrSelectDraw(app);
                    break;
                case BtlPha.ChooseEnemy when !app.isBtlChartDraw:
                    BtlEmySelectDraw(app);
                    break;
                case BtlPha.Items or BtlPha.Skills or BtlPha.Formation:
                    draw_menu_back(app, -1, 0);
                    break;
            }
        if ((app.btl_moji_flg & (BtlMsg.Speech | BtlMsg.Stolen)) != 0 || app.zenmetu_flg)
            sys_key_req(TouchKey.ReadOn, -screen_ofx, Strip - screen_ofy, screen_width, screen_height - Strip);
    }

    /// <summary>The button that leads back.</summary>
    public void BtlSoftKeyButtonDraw(GameLib app)
    {
        const int Back = 2;
        if (app.c_menu_return[0] == Back || RoREZ.Driver.IsDialogSeen)
            menu_ckpt_item_draw(app, 0, 880, 536, 0, 0, 8, 100);
    }
}
