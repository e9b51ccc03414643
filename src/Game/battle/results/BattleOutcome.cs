/// <summary>The way out of a battle: victory, defeat or flight, the result, and the next battle of a chain.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the phases after the last action.</summary>
    void RunOutcome(GameLib app, int actor)
    {
        switch (app.btl_pha)
        {
            case BtlPha.Victory:
                EnjoyVictory(app, actor);
                break;
            case BtlPha.Defeat:
                BearDefeat(app);
                break;
            case BtlPha.End:
                EndBattle(app, actor);
                break;
            case BtlPha.EndFade:
                FadeBattleOut(app, actor);
                break;
            case BtlPha.ResultStart:
                BtlResultInit(app);
                RunResult(app);
                break;
            case BtlPha.Result:
                RunResult(app);
                break;
        }
    }

    void RunResult(GameLib app)
    {
        app.sftKeyChg = app.sftKeyChg2 = 0;
        BtlResultCtrl(app);
    }

    static bool IsEffectOver(GameLib app) => (app.efe_draw_flg & Efe.IsOver) != 0;

    /// <summary>No result follows: somebody has fled, another battle of the chain comes, or this one had nothing to win.</summary>
    bool HasNoResult(GameLib app, int actor)
        => (app.btl_chr_flg[actor] & BtlFlg.Fled) != 0 || FightRules.Has(app, FightRule.NoResult)
            || app.battle_kyousei_end_flg || app.mayose_btl_num != 0 || app.scr_flg[Flg.ArenaStart] != 0;

    /// <summary>The player may leave the message of victory.</summary>
    public bool CanLeaveVictory(GameLib app)
    {
        const int SkippableFrom = 379;
        return app.btl_pha == BtlPha.Victory && app.btlWinFlg && app.btlCountTime is > 1 and <= SkippableFrom;
    }

    /// <summary>The message of victory stays for a while; the player can cut that short.</summary>
    void EnjoyVictory(GameLib app, int actor)
    {
        const int SkipKey = 29, Top = 64;
        if (app.battle_kyousei_end_flg && app.efe_draw_flg != 0 && !IsEffectOver(app))
        {
            disp_efe_ctrl(app);
            if (!IsEffectOver(app))
                return;
        }
        app.btlCountTime = (short)Math.Max(app.btlCountTime - (short)ply_speed, 0);
        if (!app.btlWinFlg || app.btlCountTime == 0)
        {
            app.btlCountTime = 0;
            EndBattle(app, actor);
            return;
        }
        if (app.btl_moji_flg != BtlMsg.Victory)
            ShowJoy(app);
        app.btl_moji_flg = BtlMsg.Victory;
        if (!app.battle_kyousei_end_flg && app.mayose_btl_num == 0)
            TellVictory(app);
        if ((app.joyTrg & (Keys.Confirm | 1L << SkipKey)) != 0 && CanLeaveVictory(app))
        {
            app.btlCountTime = 1;
            app.moji_time = 1;
        }
        sys_key_req(SkipKey, -screen_ofx, Top - screen_ofy, screen_width, screen_height - Top);
    }

    /// <summary>Light and petals behind the party.</summary>
    void ShowJoy(GameLib app)
    {
        const int Victory = 3000, Middle = 4;
        if (app.battle_kyousei_end_flg || app.mayose_btl_num != 0)
            return;
        var place = PlaceOfArea(app, Middle) * UnitsOfEffects;
        effect_request(app, Victory, 0, 0, 0, 0, 0, place.X, place.Y, place.Z);
    }

    void TellVictory(GameLib app)
    {
        var isTraining = FightRules.Has(app, FightRule.NeverFalls);
        BtlMessageClear(app);
        BtlMessageReq(
            app, "", isTraining ? "そこまで、終了よ！" : IsSkipped(app) ? "敵を圧倒し、勝利しました！！" : "戦いに勝利しました！", 1);
        if (!isTraining && app.scr_flg[Flg.ArenaStart] == 0 && !IsFarAhead(app.btl_short_cut_num_keep))
            app.scr_hensu[Hensu.BattleDifficulty] = app.scr_flg[Flg.Difficulty];
    }

    void EndBattle(GameLib app, int actor)
    {
        const int FadeTime = 10;
        app.battle_flg = false;
        app.battle_end_flg = true;
        if (app.btl_msg_log_time < 0)
            BtlMessageClear(app); // the name of what was used last stays otherwise, and the fade waits for it
        if (HasNoResult(app, actor))
            efe_set(app, Efe.FadeToBlack, FadeTime, 0, 0, 0);
        app.btl_pha = BtlPha.EndFade;
        FadeBattleOut(app, actor);
    }

    void FadeBattleOut(GameLib app, int actor)
    {
        if (app.efe_draw_flg != 0 && app.btl_msg_log_time == 0)
            disp_efe_ctrl(app);
        var hasNoResult = HasNoResult(app, actor);
        if (hasNoResult && !IsEffectOver(app))
            return;
        battleScreens.CloseCommands(app);
        app.efe_draw_flg = 0;
        app.scr_flg[Flg.HideView] = 0;
        if (!hasNoResult)
        {
            app.btl_pha = BtlPha.ResultStart;
            app.result_start_flg = true;
            return;
        }
        battleScreens.Show(app, false);
        HideBattle(app);
        BtlChrHpHensuuKousin(app);
        app.btl_chr_flg[actor] &= ~BtlFlg.Fled;
        app.btl_pha = BtlPha.Start;
        if (app.mayose_btl_num != 0)
        {
            GoToNextBattle(app);
            return;
        }
        app.gamPha = Pha.BattleResult;
        app.result_start_flg = true;
    }

    /// <summary>Stage and fighters vanish.</summary>
    void HideBattle(GameLib app)
    {
        Hide(ModelSlot.Stage);
        BtlChrObjVisibleCamera(app, 1);
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            ObjLayerDisable(app, ModelSlot.Enemies + enemy);
    }

    /// <summary>The next battle of a chain begins where the party stands.</summary>
    void GoToNextBattle(GameLib app)
    {
        const int InArena = 2;
        battleScreens.Close(app);
        EndShownEffects();
        app.gamPha = Pha.BattleRetry;
        app.btl_mayose_next_btl_flg = 1;
        iCamera?.EndMove();
        whiteFog?.Enabled = false;
        for (var enemy = ModelSlot.Enemies; enemy < ModelSlot.Enemies + GameLib.BattleSide; enemy++)
            ReleaseEnemyModel(app, enemy);
        if (app.scr_flg[Flg.ArenaStart] == InArena)
            app.scr_hensu[Hensu.MonsterGroup]++;
        else if (EnemyCellOfLeader(app) is var (x, y) && monster_group_get(app, x, y, 1) is >= 0 and var area)
        {
            var group = GetMayoseGroup(app, area);
            if (group == -1)
                group = GetMapMonsterGroup(app, area);
            if (group != -1)
                app.scr_hensu[Hensu.MonsterGroup] = (short)group;
        }
        app.scr_hensu[Hensu.LastMonsterGroup] = app.scr_hensu[Hensu.MonsterGroup];
    }

    /// <summary>The picture closes after some time, or when the player has seen enough.</summary>
    void BearDefeat(GameLib app)
    {
        const int Shortest = 20, Longest = 240, FadeTime = 30, FadeMode = 2;
        if (app.efe_draw_flg == 0)
        {
            if (app.btlCountTime > Shortest && (app.btlCountTime > Longest || (app.joyTrg & Keys.ReadOn) != 0))
            {
                app.joyTrg &= ~Keys.ReadOn;
                efe_set(app, Efe.BlindsClose, FadeTime, FadeMode, 0, 0);
            }
        }
        else
        {
            disp_efe_ctrl(app);
            if (IsEffectOver(app))
            {
                battleScreens.Show(app, false);
                HideBattle(app);
                app.not_flip_cnt = 2;
                var isOver = app.normalBtlMode || (!FightRules.Has(app, FightRule.MayBeLost)
                    && app.scr_hensu[Hensu.MessageGameState] != 0 && app.scr_hensu[Hensu.MessageGameKind] != MessageGame.BattleMayBeLost);
                app.gamPha = isOver ? Pha.GameOverSetUp : Pha.BattleResult;
                app.scr_flg[Flg.HideView] = 0;
                app.efe_draw_flg = 0;
            }
        }
        app.btlCountTime++;
    }
}
