using DollSystem;
using GDATA;

/// <summary>What changes damage: percentages of all kinds, hits in a row, critical hits and guards.</summary>
public partial class gameSystem
{
    /// <summary>A hit of a user on a target.</summary>
    readonly record struct BattleHit(int User, int Target, bool IsMagic);

    /// <summary>Damage with everything that changes it.</summary>
    public long BtlDamageChangeKoukaChk(GameLib app, int useIdx, int targetIdx, long dam, int atkType)
    {
        const int ArenaRank = 5, OnlyWeakened = -90;
        var percent = PercentOfConditions(app, useIdx, targetIdx, atkType) + PercentOfRows(app, useIdx, targetIdx, atkType);
        percent = WithinLowerEnd(percent);
        if (IsBtlPlayer(app, useIdx) && IsThisTougijyouRank(app, ArenaRank) && GetStatusDownAllNum(app, targetIdx, false) == 0)
            percent = OnlyWeakened;
        dam += Num.Pct(dam, percent);
        dam += Num.Pct(dam, PercentOfRaisedValues(app, useIdx, targetIdx, atkType));
        if ((app.btl_chr_flg2[useIdx] & BtlFlg2.Doll) != 0)
            dam /= 2;
        dam += Num.Pct(dam, PercentOfElements(app, useIdx, targetIdx, atkType));
        return BtlDamageOverflowChk(app, IsBtlChr(app, targetIdx) ? DefenseDamageChk(app, targetIdx, dam) : dam, 0);
    }

    /// <summary>From -70 on each further ten count one.</summary>
    static long WithinLowerEnd(long percent)
    {
        const int Lower = -70;
        return percent < Lower ? Lower - (Lower - percent) / 10 : percent;
    }

    long PercentOfConditions(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        const int AgainstBack = 100, OfDouble = 100, OfTakesMore = 50;
        int flags = app.btl_chr_flg[useIdx], flagsOfTarget = app.btl_chr_flg[targetIdx];
        long percent = BtlDamageChgSoubiKoukaExection(app, useIdx, targetIdx, atkType) + BtlDamageChgPassiveKoukaExection(app, useIdx, targetIdx, atkType)
            + BtlDamageChgSkillKoukaExection(app, useIdx, targetIdx) + BtlDamageChgJinkeiKoukaExection(app, useIdx, targetIdx);
        percent += PercentOfSide(app, useIdx, atkType);
        if ((app.btl_chr_flg3[useIdx] & BtlFlg3.NextDamageUp) != 0 || app.btlOneTurnResetFlg[OneTurnFlg.UsesNextDamageUp])
        {
            app.btlOneTurnResetFlg[OneTurnFlg.UsesNextDamageUp] = true;
            percent += app.BtlNextDamUpValue[useIdx];
        }
        if (soubi_kouka_chk(app, useIdx, GearEffect.HarderWhenHit) != 0)
            percent += app.BtlSoubiDamUpValue[useIdx];
        if (soubi_kouka_chk(app, targetIdx, GearEffect.TakesLessEachTurn) != 0)
            percent -= app.btl_soubi_turn_dam_down[targetIdx];
        percent += ((flags & BtlFlg.AllDamageUp) != 0 ? app.BtlAllDamUpValue[useIdx] : 0) + ((flagsOfTarget & BtlFlg.AllDamageUp) != 0 ? app.BtlAllDamUpValue[targetIdx] : 0)
            + ((flags & BtlFlg.DealsDouble) != 0 ? OfDouble : 0) + ((flagsOfTarget & BtlFlg.TakesMore) != 0 ? OfTakesMore : 0) + app.btl_turn_dam_up[useIdx];
        if (IsBtlChrHanten(app, targetIdx) && !IsBtlChrGroupSame(app, useIdx, targetIdx))
            percent += AgainstBack;
        if ((app.btl_chr_flg3[targetIdx] & BtlFlg3.DamageTakenDown) != 0)
        {
            app.IsDamDownEndFlg[targetIdx] = true;
            percent -= app.BtlDamDownValue[targetIdx];
        }
        if ((app.btl_chr_flg3[useIdx] & BtlFlg3.DamageUp) != 0 && !IsDollAction(app))
        {
            app.IsDamUpEndFlg[useIdx] = true;
            percent += app.BtlDamUpValue[useIdx];
        }
        return app.getDamagePoisonFlg ? percent
            : percent + Num.Pct(BtlComboDamageUpGet(app, app.skl_combo_num, true), 100 + GetBtlSoubiKouka(app, useIdx, GearEffect.StrongerChain));
    }

    /// <summary>What only the party's side has, and what only the enemies' has.</summary>
    long PercentOfSide(GameLib app, int useIdx, int atkType)
    {
        const int AttackCheat = 0, MagicCheat = 1, AttackStance = 0, OfStance = 10, OfArmed = 35;
        if (!IsBtlChr(app, useIdx))
            return GetBusouIdx(app, useIdx) != -1 ? OfArmed : 0;
        long percent = 0;
        if (atkType == AtkType.Magic)
            percent += ((app.btl_chr_flg2[useIdx] & BtlFlg2.JinDamageUp) != 0 ? app.MSkillDamUpValue[useIdx] : 0)
                + (app.getDamagePoisonFlg ? 0 : CheatValueGet(app, MagicCheat));
        else
            percent += ((app.btl_chr_flg2[useIdx] & BtlFlg2.AttackDamageUp) != 0 ? app.BSkillDamUpValue[useIdx] : 0)
                + (app.btl_com_dat == BtlCommand.Attack ? BtlNormalAttackDamageUpChk(app, useIdx) : 0) + CheatValueGet(app, AttackCheat);
        return IsDollAction(app) && DollCtrl.IsSkillMatchBonusChrIdx(useIdx, AttackStance) ? percent + OfStance : percent;
    }

    /// <summary>In front one strikes harder and is struck harder.</summary>
    static int PercentOfRows(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        return atkType == AtkType.Magic ? 0 : Of(useIdx) + Of(targetIdx);

        int Of(int fighter) => fighter >= app.btl_ply_max ? 0 : RowOfFighter(app, fighter) switch { BtlRow.Front => 10, BtlRow.Middle => -10, _ => 0 };
    }

    /// <summary>The row in which a fighter stands (BtlRow), and its place there from 0 to 2.</summary>
    static int RowOfFighter(GameLib app, int idx) => app.btl_chr_area[idx] % BtlRow.Areas / BtlRow.Width;
    static int PlaceInRow(GameLib app, int idx) => app.btl_chr_area[idx] % BtlRow.Width;

    int PercentOfRaisedValues(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        var (ofUser, ofTarget) = (100 + GetBtlSoubiKouka(app, useIdx, GearEffect.StrongerChanges), 100 + GetBtlSoubiKouka(app, targetIdx, GearEffect.StrongerChanges));
        var magic = Num.Pct(app.btl_chr_add_int[useIdx], ofUser) + app.btl_chr_add_int2[useIdx];
        if (IsReckonedAsMagic(app, atkType))
            return magic - Num.Pct(app.btl_chr_add_mdef[targetIdx], ofTarget) - app.btl_chr_add_mdef2[targetIdx];
        var percent = Num.Pct(app.btl_chr_add_str[useIdx], ofUser) + app.btl_chr_add_str2[useIdx]
            - Num.Pct(app.btl_chr_add_def[targetIdx], ofTarget) - app.btl_chr_add_def2[targetIdx];
        return IsSkillFlgSame(app.selectSkillIdx, SkillEffect.RaisedMagicHelps) && app.btl_chr_add_int[useIdx] + app.btl_chr_add_int2[useIdx] >= 1
            ? percent + magic : percent;
    }

    // Hits in a row

    /// <summary>Counts a hit.</summary>
    public void BtlComboNumAdd(GameLib app, int idx)
    {
        const int Most = 999;
        var more = soubi_kouka_chk(app, idx, GearEffect.LongerChain) + (SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.OneMoreInChain ? 1 : 0);
        app.skl_combo_num = (short)Math.Min(Most, app.skl_combo_num + 1 + more);
    }

    /// <summary>Percent by the hits in a row.</summary>
    public int BtlComboDamageUpGet(GameLib app, int d_co, bool damageCalc)
    {
        const int HitsOfStep = 25, Most = 250;
        if (d_co < 1)
            return 0;
        var hits = d_co + 1;
        var percent = Math.Min(hits * GDAT.hitDamageBonus[Math.Min(hits / HitsOfStep, GDAT.hitDamageBonus.Length - 1)] / 100, Most);
        var skill = SkillRow(app.selectSkillIdx);
        return damageCalc && skill[SkillColumn.Effect] == SkillEffect.StrongerChain ? percent + Num.Pct(percent, skill[SkillColumn.Value]) : percent;
    }

    // Critical hits

    /// <summary>Percent of critical hits.</summary>
    public int BtlCommonCriticalCheck(GameLib app, int actIdx, int tagIdx)
    {
        const int Usual = 3, Always = 100, OfTurn = 30;
        if (SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.LeavesOne)
            return 0;
        if ((app.btl_chr_flg2[actIdx] & BtlFlg2.AllCritical) != 0)
            return Always;
        if ((app.btl_chr_flg2[actIdx] & BtlFlg2.NextCritical) != 0)
        {
            app.btl_chr_flg2[actIdx] &= ~BtlFlg2.NextCritical;
            return Always;
        }
        int Worn(int effect) => soubi_kouka_chk(app, actIdx, effect);
        if (Worn(GearEffect.CriticalWhenAllRaised) != 0 && IsStatusAllRankChk(app, actIdx))
            return Always;
        var percent = Usual;
        if (IsBtlPlayer(app, actIdx))
            percent += Worn(GearEffect.Critical) + Worn(GearEffect.Critical2)
                + (IsBtlSoubiKoukaExection(app, actIdx, GearEffect.CriticalWhenWell) ? Worn(GearEffect.CriticalWhenWell) : 0)
                + (app.turn_critical_up_flg[actIdx] ? OfTurn : 0)
                + (Worn(GearEffect.CriticalAtFullHp) != 0 && app.btl_chr_hp[actIdx] >= app.btl_chr_hp_max[actIdx] ? Always : 0)
                + GetBtlJinkeiKoukaValue(app, FormationNumber.HawkEye, FormationEffect.Critical, actIdx) + GetBtlPassiveKouka(app, actIdx, PassiveEffect.NeverMisses);
        return HasHardShell(app, tagIdx) ? percent + Worn(GearEffect.CriticalOnShells) : percent;
    }

    /// <summary>Percent that skills add to critical damage.</summary>
    public int BtlCriticalDamageSkillKoukaExection(GameLib app, int useIdx)
    {
        var skill = SkillRow(app.selectSkillIdx);
        return (skill[SkillColumn.Effect] == SkillEffect.CriticalDamage ? skill[SkillColumn.Value] : 0)
            + (skill[SkillColumn.Effect2] == SkillEffect.CriticalDamage ? skill[SkillColumn.Value2] : 0)
            + DollCtrl.CheckEquipKoukaIdx(useIdx, DollEffect.DOLL_CRITICAL_DAM_UP);
    }

    /// <summary>Percent that gear adds.</summary>
    public int BtlCriticalDamageChgSoubiKoukaExection(GameLib app, int useIdx, int targetIdx, int skillID)
    {
        const int Chance = 5;
        var elements = BtlSkillZokuGet(app, useIdx, skillID);
        var percent = 0;
        foreach (var (effect, value, _) in EffectsOfGear(app, useIdx))
            percent += effect switch
            {
                GearEffect.CriticalDamage => value,
                GearEffect.CriticalDamageOfPower when (elements & 1) != 0 => value,
                GearEffect.CriticalDamageOfSpeed when (elements & 2) != 0 => value,
                GearEffect.CriticalDamageOfLight when (elements & 4) != 0 => value,
                GearEffect.CriticalDamageOfDark when (elements & 8) != 0 => value,
                GearEffect.CriticalDamageAtTimes when srnd(app) % 100 < Chance => value,
                _ => 0,
            };
        return percent;
    }
}
