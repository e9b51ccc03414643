using GDATA;
using MENUSTR;
using Valtena.Engine;

/// <summary>Ways on from a lost battle (selAsk), and what going on costs.</summary>
file static class WayOn
{
    public const int Revive = 0, Retry = 1, Leave = 2;
    public const int RevivalStone = 511, PriceInStones = 120;
}

/// <summary>Rows of zenmetuHintMsgTbl that are not true of every fight and every party.</summary>
file static class Hint
{
    public const int LastOfTactics = 5, MoreMagic = 13, EncounterBoots = 14, MoreExSkills = 15, Dolls = 16;
}

/// <summary>A lost battle. RoREZ.Info.GameOver brings its texts to the screen.</summary>
public partial class gameSystem
{
    // The way on

    /// <summary>Keeps everything as it is, to fight again.</summary>
    public void BtlRetryInit(GameLib app)
    {
        app.scr_flg.CopyTo(app.mem_flg_btl, 0);
        app.scr_hensu.CopyTo(app.mem_hensu_btl, 0);
        app.mem_scr_btl_field = app.scr_btl_field;
        app.btl_retry_flg = 0;
    }

    /// <summary>Opens the screen of a lost battle.</summary>
    void PhaBtlGameOverInit(GameLib app)
    {
        app.genCnt = 0;
        app.gamPha = Pha.GameOver;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        whiteFog?.Enabled = false;
        MapBloomOff();
        MapVignetteOff();
        iCamera?.EndMove();
        HideBattle(app);
        battleScreens.AskAfterDefeat(app);
    }

    /// <summary>Again, on with new strength, or back: as soon as the picture is black.</summary>
    void BtlGameOverCtrl(GameLib app)
    {
        if (app.efe_draw_flg == 0)
            Glb.Wk.menu_soft_key_button |= (app.joyTrg & Keys.Back) != 0;
        else if (IsEffectOver(app))
        {
            app.efe_draw_flg = 0;
            GoOnAfterDefeat(app);
        }
        BtlGameOverDraw(app);
    }

    void GoOnAfterDefeat(GameLib app)
    {
        if (app.selAsk == WayOn.Revive)
        {
            if (IsGameOverGrayDown(app, WayOn.Revive))
                battleScreens.AskAfterDefeat(app);
            else
                ReviveParty(app);
            return;
        }
        battleScreens.Close(app);
        if (app.selAsk == WayOn.Retry)
            BtlRetry(app);
        else
            LeaveBattle(app);
        BookStonesOfBattle(app);
        app.skl_combo_draw_num_sub = app.skl_combo_num = app.skl_combo_draw_num = 0;
        app.btl_get_exp = app.btl_get_gold = app.btl_get_exp_bonus = app.btl_get_gold_bonus = app.btl_get_skill_point_bonus = 0;
        app.get_item_cnt = 0;
        efe_all_reset(app);
    }

    /// <summary>Back to the last automatic save; after a battle that the story goes on from, back to the map.</summary>
    void LeaveBattle(GameLib app)
    {
        const int FadeFrames = 5;
        if (ReturnsToSave(app))
        {
            app.gamPha = Pha.TitleSetUp;
            app.isAutoSaveRestart = true;
            GSYS.get?.TitleRequestShowTolvaAds();
        }
        else
        {
            BtlChrHpHensuuKousin(app);
            app.gamPha = Pha.BattleResult;
        }
        MapBloomOn();
        MapVignetteOn(app);
        app.fade_cnt = FadeFrames;
    }

    static bool ReturnsToSave(GameLib app)
        => app.normalBtlMode || (app.scr_hensu[Hensu.MessageGameState] != 0 && app.scr_hensu[Hensu.MessageGameKind] != MessageGame.BattleMayBeLeft);

    /// <summary>Everybody stands up at the end of the action in which the last one fell.</summary>
    void ReviveParty(GameLib app)
    {
        battleScreens.Show(app, true);
        app.repeat_flg = true;
        (app.gamPha, app.btl_pha, app.btlPhaEndChk) = (Pha.Battle, BtlPha.ActionEnd, 0);
        var actor = GetActQueHeadChara(app);
        if ((app.btl_chr_flg2[actor] & BtlFlg2.ActsTwice) != 0 && !app.action_two_flg[actor] && (app.other_flg & OtherFlg.NoTurn) == 0)
            app.action_two_flg[actor] = app.two_active_end_flg = true;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            app.btl_act_que_time_cnt[enemy] = Math.Max(app.btl_act_que_time_cnt[enemy], 1);
        for (var member = 0; member < leader_num_get(app); member++)
            app.btl_chr_flg3[member] |= BtlFlg3.RevivesFullyAtEnd;
        (app.zenmetu_flg, app.battle_flg, app.battle_end_flg) = (false, true, false);
        app.scr_flg[Flg.PartyLost] = 0;
        BtlMessageReq(app, "全回復で復活！！", "", MessageFrames.Usual);
        StopAutoBattle(app);
        BtlChrPositionReset(app, false);
        if (item_get(app, WayOn.RevivalStone) > 0)
            item_add(app, WayOn.RevivalStone, -1);
        else
            app.btl_shouhi_agp_num -= WayOn.PriceInStones;
        bgm_req(app, app.keep_bgm_no, 0);
        BtlCameraSet(app, 0);
        ShowStage(app);
        app.not_flip_cnt = 1;
    }

    /// <summary>What lies under the screen.</summary>
    public void BtlGameOverDraw(GameLib app)
    {
        cock_waku_draw(app);
        if (app.efe_draw_flg != 0)
        {
            disp_efe_ctrl(app);
            if (!IsEffectOver(app))
                efe_draw(app);
        }
        else if (app.gamPha != Pha.GameOver)
            app.scr_flg[Flg.HideView] = 0;
    }

    /// <summary>Begins the same battle again, with everything as it was before.</summary>
    public void BtlRetry(GameLib app)
    {
        var lessons = app.scr_hensu.AsSpan(Hensu.Charts, Hensu.ChartsLength).ToArray();
        app.mem_flg_btl.CopyTo(app.scr_flg, 0);
        app.mem_hensu_btl.CopyTo(app.scr_hensu, 0);
        lessons.CopyTo(app.scr_hensu, Hensu.Charts); // they were read
        app.scr_btl_field = app.mem_scr_btl_field;
        app.gamPha = Pha.BattleRetry;
        bgm_stop(app);
        app.btl_retry_flg = 1;
        if (app.mayose_btl_flg)
        {
            StopAutoBattle(app);
            app.mayose_btl_retry_flg = true;
            app.mayose_btl_chk_keep = app.mayose_btl_chk;
        }
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            ReleaseEnemyModel(app, ModelSlot.Enemies + enemy);
        for (var place = 0; place < app.btl_ply_max; place++)
            if ((app.btl_chr_flg2[place] & BtlFlg2.Doll) != 0)
            {
                deleteSceneObjectRec(place);
                if (HasFlatShadows(app))
                    ReleaseShadow(place + ModelSlot.Shadows);
                app.btl_chr_flg2[place] &= ~BtlFlg2.Doll;
            }
        for (var place = 0; place < app.btl_efe_obj_id_wb.Length; place++)
            Destroy(ref app.btl_efe_obj_id_wb[place]);
    }

    /// <summary>Clears what an earlier battle left.</summary>
    void PhaBtlRetryInit(GameLib app)
    {
        const int FadesIn = 2;
        DestroyLoaded(app.getItemEfeObj, app.isGetItemEfeLoad);
        if (app.mayose_btl_num != 0 && next_btl_efe_delete_wait(app))
        {
            DrawLoadingSign(app);
            return;
        }
        app.jidou_muki = -1;
        if (app.scr_hensu[Hensu.SaveLock] == 0)
            app.scr_hensu[Hensu.SaveLock] = FadesIn;
        app.scr_flg[Flg.HideView] = 0;
        if (app.btl_retry_flg == 0 && app.btl_mayose_next_btl_flg == 0)
            BtlImageAndObjectInit(app);
        for (var model = 0; model < Math.Min(GameLib.BattleSide, (int)app.sys_save[SysByte.BattleLoading]); model++)
            PutModelToRest(app, model);
        app.gamPha = Pha.BattlePictures;
        AskToUnload();
        DrawLoadingSign(app);
    }

    void PutModelToRest(GameLib app, int model)
    {
        if (!GSYS.isCobj3dLoad[model] || GSYS.cobj3d_tbl[model].OrNull() is not { } figure)
            return;
        BtlObjAnimationStopAll(app, model, -1);
        figure.Transform.LocalRotation = System.Numerics.Quaternion.Identity;
        g3d_del_req(figure, model);
    }

    /// <summary>The party as it was before the battle.</summary>
    public void PartyDataRestore(GameLib app)
    {
        app.HenPlayer_back.CopyTo(app.scr_hensu, Hensu.Party);
        app.HenTairetu_back.CopyTo(app.scr_hensu, Hensu.Formation);
        app.player_max = (sbyte)tairetu_num_get(app);
    }

    /// <summary>Nobody is brought back in this battle.</summary>
    public bool IsNoRestartBtl(GameLib app) => app.scr_flg[Flg.NoRevival] != 0 || FightRules.Has(app, FightRule.NoRevival);

    // For the screen

    /// <summary>Three ways to go on, and what they cost.</summary>
    public string[] GetGameOverButtonText(GameLib app)
    {
        const int WithRevivalStone = 3;
        var texts = ReturnsToSave(app) ? GDAT.retry_str : GDAT.retry_str2;
        return [string.Format(texts[HasRevivalStone(app) ? WithRevivalStone : 0], NameOfPrice(app)), texts[WayOn.Retry], texts[WayOn.Leave]];
    }

    bool HasRevivalStone(GameLib app) => item_get(app, WayOn.RevivalStone) > 0;
    string NameOfPrice(GameLib app) => GetItemName(app, HasRevivalStone(app) ? WayOn.RevivalStone : ItemNumbers.PremiumStones);

    /// <summary>Premium stones, less those that this battle has cost and that are not booked yet.</summary>
    int StonesLeft(GameLib app) => kakin_dat_get(app) + app.btl_shouhi_agp_num;

    /// <summary>What there is to pay with.</summary>
    public string GetGameOverItemText(GameLib app) => HasRevivalStone(app)
        ? $"「{NameOfPrice(app)}」の所持数：{get_str_large_num(app, item_get(app, WayOn.RevivalStone))}" : $"現在の所持{NameOfPrice(app)}：{StonesLeft(app)}";

    /// <summary>Three different hints; after a great fight its trick comes first, and nothing that could speak against it. Later in the story there are more.</summary>
    public string[] GetBtlGameOverHintText(GameLib app)
    {
        var (steps, count) = (GDAT.zenmetuHintMsgMaxTbl, 0);
        for (var i = 0; i < steps.Length; i += 3)
            if (i == 0 || app.scr_hensu[steps[i]] >= steps[i + 1])
                count = steps[i + 2];
        var ofGroup = MSTR.zenmetuHintOfGroupTbl.Where(row => row.Group == app.scr_hensu[Hensu.MonsterGroup]).Select(row => get_pname_chg(app, row.Text)).ToArray();
        var hints = app.btlGameOverHintIdx;
        for (var i = 0; i < hints.Length; i++)
            do
                hints[i] = srnd(app) % count;
            while (hints.AsSpan(0, i).Contains(hints[i]) || !IsHintOfUse(app, hints[i], ofGroup.Length > 0));
        return [.. ofGroup.Concat(hints.Select(static hint => MSTR.zenmetuHintMsgTbl[hint])).Take(hints.Length)];
    }

    /// <summary>Not every great fight is won by skills, and not everybody has the boots or a doll.</summary>
    bool IsHintOfUse(GameLib app, int hint, bool hasTrick) => hint switch
    {
        <= Hint.LastOfTactics or Hint.MoreMagic or Hint.MoreExSkills => !hasTrick,
        Hint.EncounterBoots => IsShoeThere(app, 1),
        Hint.Dolls => CheckDollEnable(app),
        _ => true,
    };

    /// <summary>Chooses one and asks for consent.</summary>
    public string[] GetGameOverSelectText(GameLib app, int index)
    {
        app.selAsk = index;
        var text = index switch
        {
            WayOn.Revive => $"{NameOfPrice(app)}{(HasRevivalStone(app) ? "" : "１２０個")}で全回復し、途中から戦闘を再開します。",
            WayOn.Retry => app.scr_flg[Flg.ArenaStart] != 0 ? "今回の闘技場で最初に戦った敵チームから再挑戦します。" : "この戦闘の始めから再挑戦します。",
            _ => ReturnsToSave(app) ? "直前に自動セーブされているデータから再開します。" : "このまま戦闘を終了します。",
        };
        return [text, "よろしいですか？"];
    }

    /// <summary>It cannot be paid, or is not allowed.</summary>
    public bool IsGameOverGrayDown(GameLib app, int index)
        => index == WayOn.Revive && (IsNoRestartBtl(app) || (StonesLeft(app) < WayOn.PriceInStones && !HasRevivalStone(app)));

    /// <summary>Why not.</summary>
    public string GetGrayDownDialog(GameLib app)
        => IsNoRestartBtl(app) ? "この戦闘は復活できません。" : IsGameOverGrayDown(app, WayOn.Revive) ? NameOfPrice(app) + "が足りないため復活できません。" : "";

    /// <summary>The way begins.</summary>
    public void SetGameOverFadeOut(GameLib app)
    {
        const int Time = 10;
        efe_set(app, Efe.FadeToBlack, Time, 0, 0, 0);
    }
}
