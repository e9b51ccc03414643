using GDATA;
using Glb;
using RoREZ;
using RoREZ.Info;
using Slb;

/// <summary>Waits of the step, in frames.</summary>
file static class Longest
{
    public const int Effect = 301, Movement = 321;
}

/// <summary>A frame of the battle: its phases from one action to the next, and the timers that they wait for. The way out stands in BattleOutcome.cs.</summary>
public partial class gameSystem
{
    /// <summary>One frame of the battle, as its phase (btl_pha) asks.</summary>
    public void btl_main_ctrl(GameLib app)
    {
        WatchEarlyClicks(app);
        TakeButtonsAside(app);
        if (IsBattleHeldByScreens(app))
            return;
        RunBattlePhase(app, GetActQueHeadChara(app));
        MoveBattleOn(app);
    }

    /// <summary>The battle stands still while a lesson or a question is open. Both learn here that the player wants to go back.</summary>
    bool IsBattleHeldByScreens(GameLib app)
    {
        const int Back = 2;
        var isBack = app.c_menu_return[0] == Back;
        if (!app.isBtlChartDraw && !Driver.IsDialogRunning)
        {
            if (!isBack && Wk.menu_soft_key_draw)
                Bridge.BackBtn.End();
            return false;
        }
        if (Driver.IsDialogEnding && app.btl_pha == BtlPha.EscapeQuestion)
            KeepEarlyKey(app);
        if (IsBackReleased(app) || IsButtonDownSoftKey(SoftKey.Back))
        {
            if (!isBack)
                Bridge.BackBtn.End();
            Wk.menu_soft_key_button = true;
        }
        return isBack || app.isBtlChartDraw || app.battle_end_flg; // what was won waits until he has answered
    }

    void RunBattlePhase(GameLib app, int actor)
    {
        switch (app.btl_pha)
        {
            case BtlPha.Start:
                StartBattle(app);
                break;
            case BtlPha.WaitForActor:
                WaitForActor(app, actor);
                break;
            case BtlPha.EnemyEventCheck:
                CheckEnemyEvents(app, actor);
                break;
            case BtlPha.EnemyEvent:
                RunEnemyEvent(app, actor);
                break;
            case BtlPha.TurnStart:
                StartTurn(app, actor);
                break;
            case BtlPha.Command:
                ChooseCommand(app, actor);
                break;
            case BtlPha.Action:
                BtlActionCtrl(app);
                break;
            case BtlPha.ChooseFriend:
                BtlChrSelectCtrl(app);
                break;
            case BtlPha.ChooseEnemy:
                BtlEmySelectCtrl(app);
                break;
            case BtlPha.Items or BtlPha.Skills:
                BtlSelectItemAndSkillCtrl(app);
                break;
            case BtlPha.Escape:
                BtlPlyEscapeCtrl(app);
                break;
            case BtlPha.Formation:
                BtlJinkeiCtrl(app);
                break;
            case BtlPha.ActionWait:
                WaitForActionEnd(app, actor);
                break;
            case BtlPha.Commit:
                CommitAction(app, actor);
                break;
            case BtlPha.ActionEnd:
                BtlPhaEnd(app);
                break;
            default:
                RunOutcome(app, actor);
                break;
        }
    }

    /// <summary>What moves on in every frame: figures, messages, timers, and the order of turns while nobody waits to act.</summary>
    void MoveBattleOn(GameLib app)
    {
        app.chr_move_flg = false;
        BtlObjColorChangeReqChk(app);
        BtlObjAlphaChangeReqChk(app);
        BtlObjDestroyReqChk(app);
        BtlObjPositionChgReqChk(app);
        BtlObjRotationChgReqChk(app);
        BtlObjScaleChgReqChk(app);
        BtlObjAnimationReqChk(app);
        BtlObjAnimationStopReqChk(app);
        BtlMessageCtrl(app);
        BtlTimeCtrl(app);
        BtlCritiaclVibrationCtrl(app);
        BtlComboDrawControl(app);
        AddTotalDamageReqCtrl(app);
        efe_control(app);
        if (app.gamPha != Pha.BattleResult && IsActQueDataNone(app) && !app.result_start_flg && !app.btlWinFlg && !app.battle_end_flg
            && !IsSkipped(app) && app.btl_pha != BtlPha.Command)
            BtlActQueCtrl(app, isTurnEnd: true, isOrderCheck: false);
        shareMenuFlag = false;
        share_update(app);
    }

    // From the start to a command

    /// <summary>A first strike or a surprise is read first, but not again in a battle that is tried again.</summary>
    void StartBattle(GameLib app)
    {
        const int SkillSets = 3;
        if ((app.btl_moji_flg & (BtlMsg.FirstStrike | BtlMsg.Surprise)) != 0 && app.btl_retry_flg == 0 && !app.mayose_btl_retry_flg)
            return;
        app.btl_start_mov = false;
        if (app.normalBtlMode)
            for (var enemy = 0; enemy < app.btl_emy_skl_tbl_no.Length; enemy++)
                app.btl_emy_skl_tbl_no[enemy] = (sbyte)(srnd(app) % SkillSets);
        app.btl_pha = BtlPha.WaitForActor;
    }

    void WaitForActor(GameLib app, int actor)
    {
        if (IsActQueDataCounter(app))
        {
            BeginTurn(app);
            ChooseCommand(app, actor);
            return;
        }
        if (IsRemarkOpen(app) || !app.act_chr_flg || IsActQueDataNone(app) || app.moji_time != 0 || app.chr_move_flg)
            return;
        if (DollSystem.DollCtrl.btlInRun)
            DollSystem.DollCtrl.SetBtlInRun(false);
        if (TeachesBeforeTurn(app) || SpeaksOfAuto(app, actor))
            return;
        BeginTurn(app);
        if (app.dam_req_idx_max_kp != 0)
            (app.dam_req_idx_max, app.dam_req_idx_max_kp) = (app.dam_req_idx_max_kp, 0);
        app.btl_pha = BtlPha.EnemyEventCheck;
        CheckEnemyEvents(app, actor);
    }

    /// <summary>One explanation a turn, in the order in which they help.</summary>
    bool TeachesBeforeTurn(GameLib app)
        => BtlChartSet(app, Chart.CHART_BTL_START) || BtlChartSet(app, Chart.HEAVY_BLOW) || BtlChartSet(app, Chart.EMPTY_DOLL)
            || BtlChartSet(app, Chart.CHART_HENI) || BtlChartSet(app, Chart.CHART_BREAK);

    /// <summary>A doll may have put its own action before that of its owner.</summary>
    void BeginTurn(GameLib app)
    {
        BtlInitEveryTurn(app);
        BeginAction(app);
    }

    void CheckEnemyEvents(GameLib app, int actor)
    {
        BtlEmyEventChk(app);
        if (app.btl_pha is BtlPha.TurnStart or BtlPha.ActionEnd)
            return;
        app.btl_pha = BtlPha.EnemyEvent;
        RunEnemyEvent(app, actor);
    }

    void RunEnemyEvent(GameLib app, int actor)
    {
        BtlEmyEventSet(app, actor);
        if (app.btl_pha == BtlPha.TurnStart)
            StartTurn(app, actor);
    }

    void StartTurn(GameLib app, int actor)
    {
        const int Finished = 8;
        BtlStatusChk(app);
        if (app.btlStatusChkPha != Finished)
            return;
        if (actor < app.btl_ply_max && (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0)
            app.TurnActChrIdx = actor;
        ChooseCommand(app, actor);
    }

    void ChooseCommand(GameLib app, int actor)
    {
        if (app.command_ini_wait_time >= 1)
        {
            app.command_ini_wait_time--;
            return;
        }
        if (IsInterruptOtherSkillChk(app, actor))
            return;
        BtlInterruptSkillSet(app, actor);
        if (IsDollAction(app) && !HasSkillWaiting())
            DollSkillSet(app);
        BtlHitogataSkillSet(app);
        if (HasSkillWaiting())
            BtlSkillActionDataSet(app);
        else if (actor < app.btl_ply_max)
            BtlPlyCommandCtrl(app);
        else
            BtlEmyCommandCtrl(app);

        bool HasSkillWaiting() => (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) != 0;
    }

    /// <summary>A frame while the screen of formations is open.</summary>
    public void BtlJinkeiCtrl(GameLib app)
    {
        app.sftKeyChg = 2;
        if ((app.joyOldOffTrg & (Keys.Back | Keys.Second)) == 0 || Driver.IsChanging) // one is chosen
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        LeaveFormations(app);
    }

    /// <summary>Back to the commands.</summary>
    void LeaveFormations(GameLib app)
    {
        RoREZSoftkeyOff(app);
        GoBackToPhaseBefore(app);
        app.not_flip_cnt = 1;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        battleScreens.CloseFormations(app);
        app.selBtlBk = Array.IndexOf(GDAT.btl_com_tbl, (short)app.selBtlBk);
    }

    /// <summary>To the phase in which the player chose what is left now.</summary>
    static void GoBackToPhaseBefore(GameLib app)
    {
        if (app.ret_btl_pha_idx > 0)
            app.btl_pha = app.ret_btl_pha[--app.ret_btl_pha_idx];
    }

    // The action and what follows from it

    /// <summary>The action under way, in the phase of actions.</summary>
    public void BtlActionCtrl(GameLib app)
    {
        if (app.btl_pha != BtlPha.Action)
            return;
        switch (app.btlAction)
        {
            case BtlAction.Attack or BtlAction.EnemyAttack:
                BtlActionNorAttack(app);
                break;
            case BtlAction.Item:
                BtlActionItem(app);
                break;
            case BtlAction.EnemyFlees:
                BtlActionEscapeEmy(app);
                break;
            case BtlAction.Drain:
                BtlActionDrain(app);
                break;
            default:
                BtlActionSkill(app);
                break;
        }
    }

    /// <summary>Waits until the action has been seen, but not for ever. Then comes what works at its end, which can ask for more to be seen.</summary>
    void WaitForActionEnd(GameLib app, int actor)
    {
        if (app.battle_efe_idx != -1)
        {
            if (app.efe_chk_cnt < Longest.Effect)
            {
                app.efe_chk_cnt++;
                return;
            }
            app.battle_efe_idx = -1;
        }
        if ((app.draw_dam_num_chk || app.chr_move_flg || app.moji_time != 0) && app.mov_chk_cnt < Longest.Movement)
        {
            app.mov_chk_cnt++;
            return;
        }
        if (IsBtlEffectDrawOk(app))
            BtlMessageClear(app);
        if (!app.btl_act_end_kouka_chk && !app.isOuenMode)
        {
            app.btl_act_end_kouka_chk = true;
            if (RunActionEndEffects(app, actor))
                return;
        }
        for (var fighter = 0; fighter < GameLib.Battlers; fighter++)
        {
            EndIfUsedUp(app, fighter, app.IsDamDownEndFlg, BtlCounter.DamageTakenDown, BtlFlg3.DamageTakenDown);
            EndIfUsedUp(app, fighter, app.IsDamUpEndFlg, BtlCounter.DamageUp, BtlFlg3.DamageUp);
        }
        app.btl_pha = BtlPha.Commit;
    }

    static void EndIfUsedUp(GameLib app, int fighter, bool[] isUsedUp, int counter, int effect)
    {
        const int WholeBattle = 99;
        if (!isUsedUp[fighter])
            return;
        isUsedUp[fighter] = false;
        if (app.btl_stat_chk_start_cnt[fighter][counter] == WholeBattle)
            app.btl_chr_flg3[fighter] &= ~effect;
    }

    /// <summary>Answers whether something new is to be seen.</summary>
    bool RunActionEndEffects(GameLib app, int actor)
    {
        const int Shown = 28, Between = 2, After = 12;
        CountActionInRow(app, actor);
        var wait = 0;
        var percent = app.isNonDamage && app.btl_chr_hp[actor] > 0 ? soubi_kouka_chk(app, actor, GearEffect.HealsWhenHarmless) : 0;
        if (percent != 0)
        {
            for (var fighter = 0; fighter < app.btl_ply_max; fighter++)
                if (app.btl_chr_hp[fighter] > 0)
                {
                    app.btl_damage_point = Num.Pct(app.btl_chr_hp_max[fighter], percent);
                    BtlDamageReqCtrl(app, fighter, app.btl_damage_point, DamKind.Hp, Shown, fighter * Between);
                }
            wait = app.btl_ply_max * Between + After;
        }
        var hasMore = BtlPhaActEndKoukaChk(app, ref wait);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if ((app.btl_chr_flg2[fighter] & BtlFlg2.Beaten) != 0)
                BtlDeathSet(app, fighter, 0, -1);
        return hasMore || percent != 0;
    }

    /// <summary>One of several actions in a row is done.</summary>
    static void CountActionInRow(GameLib app, int actor)
    {
        if ((app.btl_chr_flg2[actor] & (BtlFlg2.ActsTwice | BtlFlg2.TwiceAtOnce)) != BtlFlg2.ActsTwice || app.renzoku_koudou_cnt == 0 || --app.renzoku_koudou_cnt != 0)
            return;
        if (actor < app.btl_ply_max || !HasTrait(app, actor, EnemyTrait.ActsTwice))
            app.btl_chr_flg2[actor] &= ~BtlFlg2.ActsTwice;
        app.action_two_flg[actor] = false;
    }

    /// <summary>Everything asked for counts now. Guts, and skills that give points back, have more to show first.</summary>
    void CommitAction(GameLib app, int actor)
    {
        BtlDamageCommit(app, 0);
        if (app.BtlSubQuestItemCount >= 1 && app.BtlSubQuestItemID >= 0)
        {
            BtlMessageReq2(app, $"{GetItemName(app, app.BtlSubQuestItemID)}を{app.BtlSubQuestItemCount}個手に入れた！！", MessageFrames.Usual);
            app.BtlSubQuestItemID = -1;
        }
        if (HealThoseWithGuts(app))
        {
            BtlMessageReq(app, "根性の効果発動", "", MessageFrames.Usual);
            app.btl_pha = BtlPha.ActionWait;
            return;
        }
        app.efe_chk_cnt = app.mov_chk_cnt = 0;
        SettleCombo(app);
        if (app.phaActEndRetFlg)
        {
            app.phaActEndRetFlg = false;
            app.btl_pha = BtlPha.ActionWait;
            return;
        }
        if (app.kill_ep_heel_flg)
        {
            app.kill_ep_heel_flg = false;
            app.btl_pha = BtlPha.ActionWait;
            GiveCostBack(app, actor);
            return;
        }
        app.btlPhaEndChk = 0;
        BtlPhaEnd(app);
    }

    bool HealThoseWithGuts(GameLib app)
    {
        const int Guts = 2, Percent = 33;
        if (!app.btlOneTurnResetFlg[Guts])
            return false;
        app.btlOneTurnResetFlg[Guts] = false;
        for (var fighter = 0; fighter < app.btl_ply_max; fighter++)
            if ((app.btl_chr_flg3[fighter] & BtlFlg3.SavedByGuts) != 0)
            {
                app.btl_chr_flg3[fighter] &= ~BtlFlg3.SavedByGuts;
                BtlDamageReqCtrl_O(app, fighter, Num.Pct(app.btl_chr_hp_max[fighter], Percent), 0, DamKind.Hp);
            }
        return true;
    }

    /// <summary>The shown number of hits is the real one now.</summary>
    void SettleCombo(GameLib app)
    {
        if (app.skl_combo_draw_num != app.skl_combo_num)
            app.hitFadeTime = 3;
        app.skl_combo_draw_num = app.skl_combo_draw_num_sub = app.skl_combo_num;
        if (IsBtlChrActionTurn(app) && app.skl_combo_draw_num_max < app.skl_combo_num)
            Update_Counter(app, Hensu.MostHits, app.skl_combo_draw_num_max = app.skl_combo_num);
    }

    /// <summary>A skill that has felled somebody gives its GP back, and more.</summary>
    void GiveCostBack(GameLib app, int actor)
    {
        const int Shown = 40;
        var percent = SkillRow(app.selectSkillIdx)[SkillColumn.Value] + soubi_kouka_chk(app, actor, GearEffect.HealsMoreBySkills);
        BtlDamageReqCtrl(app, actor, app.btl_shouhi_ep_keep + Num.Pct(app.btl_shouhi_ep_keep, percent), DamKind.Gp, Shown, 0);
    }

    // Timers

    /// <summary>Counts the phases' timers down. Without effects a talk is over sooner, and the player can cut it short.</summary>
    public void BtlTimeCtrl(GameLib app)
    {
        const int LeastTalk = 20;
        if (app.btl_pha is not (BtlPha.EnemyEvent or BtlPha.Action))
            return;
        var step = (short)ply_speed;
        if (app.btlCountTime > 0)
        {
            app.btlCountTime -= step;
            var isShortTalk = app.kaiwa_flg && !IsBtlEffectDrawOk(app);
            if (isShortTalk)
                app.btlCountTime -= step;
            if (app.btlCountTime < 0 || (isShortTalk && app.startBtlCountTime - app.btlCountTime >= LeastTalk && (app.joyTrg & Keys.Confirm) != 0))
                app.btlCountTime = 0;
        }
        if (app.btl_result_end_cnt > 0)
            app.btl_result_end_cnt = (short)Math.Max(app.btl_result_end_cnt - step, 0);
    }

    /// <summary>The device shakes some frames after a critical hit.</summary>
    public void BtlCritiaclVibrationCtrl(GameLib app)
    {
        const int Strength = 3;
        if (app.btlCritiaclVibrationWait != 0 && --app.btlCritiaclVibrationWait == 0)
            vib_time_set(app, Strength);
    }

    /// <summary>The shown number of hits follows the real one.</summary>
    public void BtlComboDrawControl(GameLib app)
    {
        const int Frames = 3;
        var missing = app.skl_combo_draw_num_sub - app.skl_combo_draw_num;
        if (missing <= 0 || app.hitFadeTime != 0)
            return;
        app.skl_combo_draw_num += (short)Math.Min(missing, 2);
        app.hitFadeTime = Frames;
    }
}
