/// <summary>What was asked for during an action counts when it ends: HP and GP change, fighters fall, and those who were hit strike back.</summary>
public partial class gameSystem
{
    /// <summary>Everything asked for counts now: after an action (0), or at a turn's start (1).</summary>
    public void BtlDamageCommit(GameLib app, int turnEndMode)
    {
        app.btl_pha = BtlPha.ActionEnd;
        var actor = GetActQueHeadChara(app);
        var (isAfterAction, hasNamed) = (turnEndMode == 0, false);
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
        {
            var row = app.req_dam_tbl[slot];
            int target = row[DamColumn.Target], kind = row[DamColumn.Kind];
            if (target == -1)
                continue;
            app.soubi_hangeki_flg = false;
            if (app.btl_chr_hp[target] >= 1 && (app.btl_chr_flg[target] & BtlFlg.EmptyChest) == 0 && !IsStateDamageType(kind))
                CommitPoints(app, target, kind, app.req_dam_tbl_num[slot], row[DamColumn.Actor]);
            var isNamed = isAfterAction && IsNamedForCounter(app, actor, target, kind, ref hasNamed);
            isNamed |= !IsStateDamageType(kind) && BtlPassiveKoukaExection(app, target, PassiveEffect.AlwaysCounters);
            (row[DamColumn.Target], row[DamColumn.Actor], row[DamColumn.Kind], app.req_dam_tbl_num[slot]) = (-1, 0, 0, 0);
            if (isNamed)
                BtlCounterAttackChk(app, actor, target);
        }
        app.dam_req_idx_max = app.brakeChkEndDamIdx = 0;
        if (isAfterAction && app.btl_pha == BtlPha.ActionEnd)
            ForgetAction(app, actor);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (app.btl_chr_hp_write[fighter] > 0)
                BtlChrStatusMotionChk(app, fighter);
    }

    void CommitPoints(GameLib app, int target, int kind, long amount, int killer)
    {
        if (IsHpDamageType(kind))
            CommitHp(app, target, kind, amount, killer);
        else if (kind is DamKind.Gp or DamKind.GpChange or DamKind.HiddenGp)
            app.btl_chr_sp[target] = app.btl_chr_sp_write[target] = (int)Math.Clamp(app.btl_chr_sp[target] + amount, 0, app.btl_chr_sp_max[target]);
        if (IsBtlPlayer(app, target))
            app.scr_hensu[Hensu.Mp + GetCharaID(app, target)] = (short)app.btl_chr_sp[target];
        var canCounter = (app.btl_chr_stat[target] & BtlStat.Sleep) == 0 && (app.btl_chr_flg3[target] & BtlFlg3.Flinches) == 0;
        if (canCounter && soubi_kouka_chk(app, target, GearEffect.CountersWhenHurt) != 0)
            app.soubi_hangeki_flg = app.soubi_attack_hangeki_flg = true;
        if (app.soubi_mcounter_flg && soubi_kouka_chk(app, target, GearEffect.CountersWhenStopped) != 0)
            app.soubi_hangeki_flg = app.soubi_dam_mukou_hangeki_flg = true;
    }

    void CommitHp(GameLib app, int target, int kind, long amount, int killer)
    {
        const int Most = 9999;
        if (target >= app.btl_ply_max && FightRules.Has(app, FightRule.NeverFalls))
        {
            app.btl_chr_hp[target] = app.btl_chr_hp_write[target] = app.btl_chr_hp_max[target];
            return;
        }
        var hp = app.btl_chr_hp[target] + amount;
        if (hp > app.btl_chr_hp_max[target] && soubi_kouka_chk(app, target, GearEffect.HpGrowsByHealing) != 0)
            app.btl_chr_hp_max[target] += (int)Math.Min((hp - app.btl_chr_hp_max[target]) / 10, Math.Max(Most - app.btl_chr_hp_max[target], 0));
        app.btl_chr_hp[target] = app.btl_chr_hp_write[target] = (int)Math.Clamp(hp, 0, app.btl_chr_hp_max[target]);
        if (amount >= 0)
            return;
        if ((app.other_flg & (OtherFlg.WakesNobody | OtherFlg.TurnDamage)) == 0)
        {
            RouseStruck(app, target);
            RememberBlow(app, target);
        }
        if (app.btl_chr_hp[target] > 0)
            return;
        if (SurvivesBlow(app, target, kind, -amount))
        {
            app.btl_chr_hp[target] = app.btl_chr_hp_write[target] = 1;
            if (target >= app.btl_ply_max)
                BtlObjAnimationStop(app, BtlChrObjIdxGet(app, target), GDATA.GDAT.emy_anime_name_tbl[EnemyMotion.Falls]); // stands up again
            else
                BtlPlyAnimationSet(app, target, MemberMotion.StandsUp);
        }
        else
            BtlDeathSet(app, target, 0, killer);
    }

    /// <summary>A blow wakes, and turns around whoever had turned away.</summary>
    void RouseStruck(GameLib app, int target)
    {
        if ((app.btl_chr_stat[target] & BtlStat.Sleep) != 0 && (app.btl_chr_flg[target] & BtlFlg.JustAsleep) == 0)
        {
            BtlStatusFlgOff(app, target, BtlStat.Sleep, false);
            if (target >= app.btl_ply_max)
                app.btl_chr_flg3[target] |= BtlFlg3.ResistsSleep;
        }
        app.btl_chr_flg2[target] &= ~BtlFlg2.EndsWhenStruck;
        if (IsBtlChrHanten(app, target) && (app.btl_chr_flg[target] & BtlFlg.JustTurned) == 0)
            TurnFighter(app, target, isAway: false);
    }

    /// <summary>A fighter turns its back to the others, or its face again.</summary>
    void TurnFighter(GameLib app, int idx, bool isAway)
    {
        app.btl_chr_vector[idx] = (sbyte)(isAway ? 1 : 0);
        M_postScale(BtlChrObjIdxGet(app, idx), isAway ? -app.btl_chr_scale[idx, 0] : app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
    }

    bool SurvivesBlow(GameLib app, int target, int kind, long damage)
    {
        if (kind is DamKind.CannotKill or DamKind.CannotKill2 or DamKind.CannotKill3)
            return true;
        if (BtlNonDeathChk(app, target) || app.kuisibariFlg && (app.btl_chr_flg[target] & BtlFlg.Covers) != 0)
        {
            app.kuisibariFlg = false;
            return true;
        }
        if (app.BtlNotDeathFlg[target] && (soubi_kouka_chk(app, target, GearEffect.SurvivesOnce) != 0
            || BtlPassiveKoukaExection(app, target, PassiveEffect.SurvivesBlows, (int)damage)))
        {
            app.BtlNotDeathFlg[target] = false;
            return true;
        }
        if ((app.btl_chr_flg3[target] & BtlFlg3.SavedByGuts) == 0)
            return false;
        app.btlOneTurnResetFlg[OneTurnFlg.SavedByGuts] = true;
        return true;
    }

    /// <summary>Whoever was hit may strike back. Of those whom a wide attack hits only the first.</summary>
    bool IsNamedForCounter(GameLib app, int actor, int target, int kind, ref bool hasNamed)
    {
        var wasCovered = app.btlOneTurnResetFlg[OneTurnFlg.Covered];
        if (IsStateDamageType(kind) || !(app.btl_com_dat == BtlCommand.Attack || app.soubi_hangeki_flg || app.soubi_ncounter_flg || wasCovered))
            return false;
        var opens = kind is DamKind.Attack or DamKind.CriticalAttack || app.nor_atk_heel_flg || app.kyouseiCounterCheckFlg || app.soubi_attack_hangeki_flg
            || app.soubi_natk_kaihi_hangeki_flg || app.soubi_dam_mukou_hangeki_flg || wasCovered;
        app.nor_atk_heel_flg = app.kyouseiCounterCheckFlg = false;
        if (!opens || IsBtlChrGroupSame(app, actor, target))
            return false;
        if (BtlNormalAttackRangeGet(app, actor) == 0)
            return true;
        if (app.btl_chr_hp[target] < 1 || (app.btl_chr_flg[target] & BtlFlg.EmptyChest) != 0)
            KeepFallenTarget(app, target);
        var isFirst = !hasNamed;
        hasNamed = true;
        return isFirst;
    }

    static void KeepFallenTarget(GameLib app, int target)
    {
        app.keep_tuigeki_idx = (sbyte)target;
        app.atk_tuigeki_flg = true;
        int count = app.tuigeki_tag_keep_idx;
        if (count > 0 && count < app.tuigeki_tag_keep.Length && !app.tuigeki_tag_keep.AsSpan(0, count).Contains((short)target))
            app.tuigeki_tag_keep[app.tuigeki_tag_keep_idx++] = (short)target;
    }

    void ForgetAction(GameLib app, int actor)
    {
        if ((app.other_flg & OtherFlg.NoTurn) == 0)
            app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        for (var fighter = 0; fighter < GameLib.Battlers; fighter++)
        {
            app.btl_chr_flg[fighter] &= ~BtlFlg.Attacks;
            app.btl_chr_flg2[fighter] &= ~BtlFlg2.FollowUp;
        }
        BtlNormalAttackFlgClear(app);
        app.other_flg &= ~(OtherFlg.Critical | OtherFlg.WakesNobody);
    }

    /// <summary>How a member stands after it.</summary>
    public void BtlChrStatusMotionChk(GameLib app, int idx)
    {
        const int Part = 5;
        if (!IsBtlPlayer(app, idx))
            return;
        if (HasAilment(app, idx) || app.btl_chr_hp_write[idx] < app.btl_chr_hp_max[idx] / Part)
            BtlPlyAnimationSet(app, idx, MemberMotion.Weak);
        else
            BtlObjAnimationStop(app, BtlChrObjIdxGet(app, idx), GDATA.GDAT.anime_name_tbl[MemberMotion.Weak]);
        if ((app.btl_chr_flg[idx] & (BtlFlg.StandsBy | BtlFlg.GuardPose)) != BtlFlg.GuardPose || IsDollAction(app))
            return;
        app.btl_chr_flg[idx] &= ~BtlFlg.GuardPose;
        BtlPlyAnimationSet(app, idx, MemberMotion.GuardEnds);
    }
}
