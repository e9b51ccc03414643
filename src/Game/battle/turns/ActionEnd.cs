using Slb;

/// <summary>Steps of an action's end (btlPhaEndChk). Each that is done leads to the next one in the same frame.</summary>
file static class EndStep
{
    public const int Begin = 0, Loot = 1, Messages = 2, LastBlows = 3, Treasure = 4, Fade = 6, RevivalSigns = 7, Wait = 8, Revivals = 10, Decision = 11, NextTurn = 12;
}

/// <summary>Effects that are seen at an action's end.</summary>
file static class Effect
{
    public const int LastBlow = 564, Revival = 787, FullRevival = 788;
}

/// <summary>After an action: loot is told, the fallen strike once more and fade, some come back, and one side may have won.</summary>
public partial class gameSystem
{
    /// <summary>One frame of an action's end.</summary>
    public void BtlPhaEnd(GameLib app)
    {
        while (RunEndStep(app))
        {
        }
    }

    /// <summary>Answers whether the next step follows at once.</summary>
    bool RunEndStep(GameLib app) => app.btlPhaEndChk switch
    {
        EndStep.Begin => BeginEnd(app),
        EndStep.Loot => TellLoot(app) && GoTo(app, EndStep.Messages),
        EndStep.Messages => AreMessagesRead(app) && GoTo(app, EndStep.LastBlows),
        EndStep.LastBlows => !StrikeLastBlows(app) && GoTo(app, OpenTreasure(app) ? EndStep.Treasure : EndStep.Fade),
        EndStep.Treasure => ShowTreasure(app) && GoTo(app, EndStep.Fade),
        EndStep.Fade => FadeFallen(app) && GoTo(app, EndStep.RevivalSigns),
        EndStep.RevivalSigns => ShowRevivals(app) && GoTo(app, EndStep.Wait),
        EndStep.Wait => IsEndSeen(app) && GoTo(app, EndStep.Revivals),
        EndStep.Revivals => ReviveFallen(app) && GoTo(app, EndStep.Decision),
        EndStep.Decision => !DecideBattle(app) && GoTo(app, EndStep.NextTurn),
        EndStep.NextTurn => PassTurnOn(app),
        _ => false,
    };

    static bool GoTo(GameLib app, int step)
    {
        app.btlPhaEndChk = step;
        return true;
    }

    bool BeginEnd(GameLib app)
    {
        app.btlAction = 0;
        BtlTargetReset(app);
        if (app.battle_efe_idx == -1)
            BtlEffectWaitClear(app);
        return GoTo(app, EndStep.Loot);
    }

    // What was stolen and found

    /// <summary>Tells one stolen thing after the other. The player can cut each short.</summary>
    bool TellLoot(GameLib app)
    {
        const int LongWait = 100, ShortWait = 40, LongMessage = 120;
        var isFull = IsBtlEffectDrawOk(app);
        var skippableBelow = isFull ? LongWait : ShortWait;
        if (app.steal_msg_draw_idx != app.steal_msg_idx)
        {
            if (app.moji_time < skippableBelow && TakeConfirm(app))
                app.moji_time = 0;
            if (app.moji_time != 0)
                return false;
            if (app.steal_msg_flg)
            {
                BtlMessageClear(app);
                BtlMessageReq2(app, app.steal_msg[app.steal_msg_draw_idx++] ?? "", isFull ? LongMessage : MessageFrames.Usual);
                app.btl_moji_flg |= BtlMsg.Stolen;
            }
            app.steal_msg_flg = !app.steal_msg_flg;
            return false;
        }
        if ((app.btl_moji_flg & BtlMsg.Stolen) == 0)
            return true;
        if (app.moji_time >= 2 && app.moji_time < skippableBelow && TakeConfirm(app))
            app.moji_time = 1;
        if (app.moji_time != 0)
            return false;
        app.btl_moji_flg &= ~BtlMsg.Stolen;
        return true;
    }

    bool TakeConfirm(GameLib app)
    {
        if ((app.joyTrg & Keys.ReadOn) == 0)
            return false;
        app.joyTrg &= ~Keys.ReadOn;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        return true;
    }

    bool AreMessagesRead(GameLib app)
    {
        const int Held = BtlMsg.Paralysis | 0x4000000;
        if (app.moji_time == 0)
            return true;
        if ((app.btl_moji_flg & Held) != 0)
        {
            app.non_act_flg = true;
            app.btlCountTime = (short)Math.Max(app.btlCountTime - (short)ply_speed, 0);
        }
        return false;
    }

    /// <summary>A box has given something: its window opens. An empty one only says so.</summary>
    bool OpenTreasure(GameLib app)
    {
        const int WindowMoves = 10;
        if (app.takara_get_set_idx != 0)
        {
            app.isTakaraKarappo = false;
            app.takara_win_anime_time = WindowMoves;
            return true;
        }
        if (app.isTakaraKarappo)
        {
            EndEmptyBoxes(app);
            app.isTakaraKarappo = false;
            BtlMessageReq(app, "何も見つからなかった・・・", "", MessageFrames.Long);
        }
        return false;
    }

    void EndEmptyBoxes(GameLib app)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if ((app.btl_chr_flg[enemy] & BtlFlg.EmptyChest) != 0 && app.btl_chr_hp[enemy] > 0)
                BtlDeathSet(app, enemy, 0, -1);
        Array.Clear(app.kibako_open_chr_flg);
    }

    /// <summary>Waits until the player has seen what a box held; without full effects not for ever.</summary>
    bool ShowTreasure(GameLib app)
    {
        const int Longest = 90, ForEver = 1000;
        const long Closes = Keys.Confirm | 0x4000;
        var longest = FightRules.Has(app, FightRule.BoxesWait) ? ForEver : Longest;
        var isClosed = app.takara_win_anime_time == 0 && (app.joyTrg & Closes) != 0;
        if (!isClosed && (IsBtlEffectDrawOk(app) || app.takara_msg_skip_time < longest))
        {
            if (app.takara_win_anime_time > 0)
                app.takara_win_anime_time--;
            else
                app.takara_msg_skip_time++;
            return false;
        }
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        app.turuhasi_flg = false;
        app.takara_get_set_idx = 0;
        app.takara_msg_skip_time = 0;
        Array.Fill(app.takara_get_item_idx, (short)-1);
        EndEmptyBoxes(app);
        return true;
    }

    // Last blows

    /// <summary>Some strike back as they fall, others blow up. What they do has to be seen first.</summary>
    bool StrikeLastBlows(GameLib app)
    {
        const int Reacts = BtlFlg2.StrikesAtDeath | BtlFlg2.BlowsUp;
        if (app.btl_ply_death == app.btl_ply_max)
            return false;
        var hasStruck = false;
        for (var fallen = 0; fallen < app.btl_chr_max; fallen++)
        {
            if (app.btl_chr_hp[fallen] > 0 || (app.btl_chr_flg2[fallen] & Reacts) == 0)
                continue;
            if (fallen < app.btl_ply_max && (app.btl_chr_flg2[fallen] & BtlFlg2.StrikesAtDeath) != 0)
                StrikeBack(app, fallen);
            else
                BlowUp(app, fallen);
            app.btl_chr_flg2[fallen] &= ~Reacts;
            app.btl_pha = BtlPha.ActionWait;
            hasStruck = true;
        }
        return hasStruck;
    }

    /// <summary>A fallen member strikes whoever has acted last.</summary>
    void StrikeBack(GameLib app, int fallen)
    {
        const int Skill = 350, Wait = 160, MessageTime = 120;
        int target = app.keep_act_chr_idx;
        var isFull = IsBtlEffectDrawOk(app);
        if (isFull)
            effect_request(app, Effect.LastBlow, fallen + 1, 0, 0, 0, 0, 0, 0, 0);
        if (app.btl_chr_hp_write[target] < 1)
        {
            BtlMessageReq(app, "反撃対象が見つからなかった", "", MessageTime);
            return;
        }
        (app.btl_com_dat, app.selectSkillIdx) = (BtlCommand.SpSkill, Skill);
        BtlSkillCriticalChk(app, fallen, target, true);
        var damage = BtlBaceDamageGet(app, fallen, target, AtkType.Struck, 0, false);
        if (damage > 1)
            damage = BtlDamageOverflowChk(app, Num.Pct(damage, SkillPowerGet(app, fallen, Skill, SkillRow(Skill)[SkillColumn.Power], 0, 0, target, 0)), 0);
        if (app.atk_critical_flg)
            app.btlCritiaclVibrationWait = Wait;
        BtlDamageReqCtrl_O(app, target, -damage, Wait, DamKind.Reaction, 0, fallen);
        if (isFull)
            app.battle_efe_idx = (short)effect_request(app, Effect.LastBlow, target + 1, 0, 0, 0, 0, 0, 0, 0);
        BtlMessageReq(app, NameOfSkill(app, Skill), "", MessageTime);
    }

    /// <summary>The name of a skill that has one.</summary>
    string NameOfSkill(GameLib app, int skill) => skill < GetSkillNameLength() ? GetSkillName(app, skill) : "";

    /// <summary>Hurts everybody of the party, one after the other, by as much as its own maximum of HP.</summary>
    void BlowUp(GameLib app, int fallen)
    {
        const int Skill = 320, First = 45, Between = 5;
        var wait = First;
        for (var target = 0; target < app.btl_ply_max; target++)
        {
            if (app.btl_chr_hp_write[target] < 1)
                continue;
            (app.btl_com_dat, app.selectSkillIdx) = (BtlCommand.Magic, Skill);
            var damage = DefenseDamageChk(app, target, BtlDamageChangeKoukaChk(app, fallen, target, app.btl_chr_hp_max[fallen], AtkType.Struck));
            BtlDamageReqCtrl_O(app, target, -BtlDamageOverflowChk(app, damage, 0), wait, DamKind.Reaction, 0, fallen);
            wait += Between;
        }
    }

    // The fallen go

    bool FadeFallen(GameLib app)
    {
        const int Steps = 4, BoxFrames = 90, Frames = 70;
        var isAnyoneDying = false;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            isAnyoneDying |= (app.btl_chr_flg[enemy] & BtlFlg.Dying) != 0;
        if (!isAnyoneDying)
            return true;
        app.btldeathTime -= (short)(ply_speed * (IsBtlEffectDrawOk(app) ? 1 : Steps));
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            var place = enemy - app.btl_ply_max;
            if ((app.btl_chr_flg[enemy] & BtlFlg.Dying) == 0 || app.btl_chr_alpha_now[enemy] == 0 || !GSYS.isCobj3dLoad[ModelSlot.Enemies + place]
                || (app.btl_chr_flg2[enemy] & BtlFlg2.Doll) != 0)
                continue;
            var opacity = Math.Max(app.btldeathTime, (short)0) / (float)(app.btl_emy_no[place] == BoxEnemy.First ? BoxFrames : Frames);
            TintFighter(app, enemy, opacity);
            BtlEmyDissolve(app, ModelSlot.Enemies + place, (1 - opacity) * 0.5f);
        }
        if (app.btldeathTime > 0)
            return false;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if ((app.btl_chr_flg[enemy] & BtlFlg.Dying) != 0)
            {
                app.btl_chr_flg[enemy] &= ~BtlFlg.Dying;
                ObjLayerDisable(app, ModelSlot.Enemies + enemy - app.btl_ply_max);
                ObjLayerDisable(app, ModelSlot.EnemyShadows + enemy - app.btl_ply_max);
            }
        app.btldeathTime = 0;
        return true;
    }

    void TintFighter(GameLib app, int fighter, float opacity)
        => g3d_col_set_chr_sub(app, fighter, app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], opacity, 0, 0);

    /// <summary>No camera shows this figure.</summary>
    public void ObjLayerDisable(GameLib app, int objIdx)
    {
        if (GSYS.isCobj3dLoad[objIdx])
            g3d_del_req(GSYS.cobj3d_tbl[objIdx], objIdx);
    }

    /// <summary>How far a size is from the fighter's own.</summary>
    public float BtlEmyScaleOfsGet(GameLib app, int idx, float scale, int xyzIdx) => scale - app.btl_chr_scale_kp[idx, xyzIdx] + 1;

    // Some come back

    /// <summary>Shows who will come back.</summary>
    bool ShowRevivals(GameLib app)
    {
        const int Between = 5;
        int wait = 0, shown = 0;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            if ((app.btl_chr_flg2[fighter] & (BtlFlg2.RevivesNow | BtlFlg2.RevivesFully)) != 0 || (app.btl_chr_flg3[fighter] & BtlFlg3.RevivedNow) != 0)
                continue;
            if (!HasPointsToCome(app, fighter))
                app.btl_chr_hp_write[fighter] = app.btl_chr_hp[fighter];
            if (!PrepareRevival(app, fighter))
                continue;
            ShowRevival(app, fighter, isFirst: shown++ == 0);
            app.efe_chk_cnt = 0;
            app.btl_req_wait_time[fighter] = (short)wait;
            wait += Between;
        }
        return true;
    }

    /// <summary>A new formation heals while its member still chooses. What is shown counts only after his action.</summary>
    static bool HasPointsToCome(GameLib app, int fighter)
    {
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
            if (app.req_dam_tbl[slot][DamColumn.Target] == fighter && app.req_dam_tbl_num[slot] != 0)
                return true;
        return false;
    }

    static bool PrepareRevival(GameLib app, int fighter)
    {
        ref int flags = ref app.btl_chr_flg[fighter], flags2 = ref app.btl_chr_flg2[fighter], flags3 = ref app.btl_chr_flg3[fighter];
        if ((flags3 & BtlFlg3.RevivesFullyAtEnd) != 0)
        {
            flags3 &= ~BtlFlg3.RevivesFullyAtEnd;
            flags2 |= BtlFlg2.RevivesFully;
            return true;
        }
        if (app.btl_chr_hp[fighter] > 0)
            return false;
        if ((flags & BtlFlg.Revives) != 0)
        {
            flags &= ~BtlFlg.Revives;
            flags2 |= BtlFlg2.RevivesNow;
            return true;
        }
        if ((flags3 & BtlFlg3.RevivesAtEnd) == 0)
            return false;
        flags3 = flags3 & ~BtlFlg3.RevivesAtEnd | BtlFlg3.RevivedNow;
        return true;
    }

    void ShowRevival(GameLib app, int fighter, bool isFirst)
    {
        const int Wait = 30, AtDoll = 2;
        if (app.sys_save[SysByte.BattleEffects] == 0)
            return;
        var isWhole = (app.btl_chr_flg2[fighter] & BtlFlg2.RevivesFully) != 0;
        if (isWhole && IsBtlPlayer(app, fighter) && CheckDollEnable(app))
        {
            app.dollTarget = true;
            efe_pos_set(app, fighter, AtDoll);
            RequestEffectHere(app, Effect.Revival, fighter, Wait);
            app.dollTarget = false;
        }
        app.battle_efe_idx = (short)effect_request(app, Effect.Revival, fighter + 1, Wait, 0, 0, 0, 0, 0, 0);
        if (isFirst && isWhole)
            effect_request(app, Effect.FullRevival, fighter + 1, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>Effects and messages have been seen, or last too long.</summary>
    bool IsEndSeen(GameLib app)
    {
        const int Longest = 200;
        if (app.battle_efe_idx != -1)
        {
            if (app.efe_chk_cnt++ < Longest)
                return false;
            app.battle_efe_idx = -1;
            app.moji_time = 0;
            return false;
        }
        if (app.moji_time != 0 && app.efe_chk_cnt++ < Longest)
            return false;
        app.moji_time = 0;
        return true;
    }

    bool ReviveFallen(GameLib app)
    {
        const int Full = 100;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            var flags2 = app.btl_chr_flg2[fighter];
            if (app.btl_chr_hp[fighter] > 0 && (flags2 & BtlFlg2.RevivesFully) == 0)
                continue;
            if ((flags2 & BtlFlg2.RevivesNow) != 0)
            {
                BtlRevivalSet(app, fighter, app.btl_chr_rerays_value[fighter], 0);
                app.btl_chr_rerays_value[fighter] = 0;
                continue;
            }
            if ((flags2 & BtlFlg2.RevivesFully) != 0)
                ReviveFully(app, fighter);
            else if ((app.btl_chr_flg3[fighter] & BtlFlg3.RevivedNow) != 0)
                BtlRevivalSet(app, fighter, Full, 0);
            else
                continue;
            app.btl_act_que_time_cnt[fighter] = 0;
        }
        return true;
    }

    /// <summary>With everything: HP, GP, charge and the doll's battery.</summary>
    void ReviveFully(GameLib app, int fighter)
    {
        const int Full = 100, FullCharge = 10, FullBattery = 999;
        var isMember = IsBtlPlayer(app, fighter);
        if (isMember)
            app.btl_chr_hp_max[fighter] = chr_para_get(app, GetCharaID(app, fighter), ParaValue.MaxHp);
        BtlRevivalSet(app, fighter, Full, 0);
        app.btl_chr_sp[fighter] = app.btl_chr_sp_write[fighter] = app.btl_chr_sp_max[fighter];
        if (isMember)
        {
            app.scr_hensu[Hensu.Mp + GetCharaID(app, fighter)] = (short)app.btl_chr_sp[fighter];
            app.btl_chr_bp_gauge_write[fighter] = Full;
            BtlSpSet(app, fighter, FullCharge);
            if (CheckDollEnable(app))
                DollHealBatteryPercentIdx(app, fighter, FullBattery);
        }
        Array.Clear(app.isHitogataShoukan);
    }

    /// <summary>Sets a member's charge.</summary>
    public void BtlSpSet(GameLib app, int idx, int sp)
    {
        app.scr_hensu[Hensu.Charge + GetCharaID(app, idx)] = (short)sp;
        app.btl_chr_bp_write[idx] = sp;
    }

    // Questions

    /// <summary>Dolls that were called and live.</summary>
    public int BtlPlyLivingHitogataGet(GameLib app)
    {
        var count = 0;
        for (var fighter = FightersOfParty(app); fighter < app.btl_ply_max; fighter++)
            count += IsLivingDoll(app, fighter) ? 1 : 0;
        return count;
    }

    static bool IsLivingDoll(GameLib app, int fighter) => app.btl_chr_hp[fighter] > 0 && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0;

    /// <summary>A called doll lives.</summary>
    public bool IsShoukanChk(GameLib app) => BtlPlyLivingHitogataGet(app) > 0;

    /// <summary>These enemies revive each other: who falls keeps its area.</summary>
    public bool IsRrevivalSkillUseBtl(GameLib app) => FightRules.Has(app, FightRule.FallenReturn);

    /// <summary>Where a character stands.</summary>
    public int BtlChrAreaGet(GameLib app, int charaID) => hen_tairetu_idx_get(app, charaID, -1, 0) is >= 0 and var place ? app.btl_chr_area[place] : -1;

    /// <summary>Nobody is counted here.</summary>
    public int LivingChrGet(GameLib app) => 0;
}
