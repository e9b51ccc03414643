using GDATA;

/// <summary>
/// Percent that skills, gear and passive skills add to damage. Their effects have the numbers of the tables (skill_data_tbl, soubi_kouka_tbl);
/// the conditions here tell when each of them counts.
/// </summary>
public partial class gameSystem
{
    /// <summary>Percent by skills at work.</summary>
    public int BtlDamageChgSkillKoukaExection(GameLib app, int useIdx, int targetIdx)
    {
        const int OneHit = 272;
        var skill = SkillRow(app.selectSkillIdx);
        var hit = new BattleHit(useIdx, targetIdx, IsMagic: false);
        int value = skill[SkillColumn.Value], value2 = skill[SkillColumn.Value2], further = skill[SkillColumn.Extra];
        var percent = BonusOfSkill(app, hit, skill[SkillColumn.Effect], value, further) + BonusOfSkill(app, hit, skill[SkillColumn.Effect2], value2, further);
        if (!IsSkillFlgSame(app.selectSkillIdx, OneHit))
            return percent;
        percent += app.SkillHitNum == value2 ? value : 0;
        app.SkillHitNum = 0;
        return percent;
    }

    int BonusOfSkill(GameLib app, BattleHit hit, int effect, int value, int further)
    {
        const int Highest = 20, LivingEnemies = 4;
        var (user, target, _) = hit;
        var isEnemy = !IsBtlChr(app, target);
        return effect switch
        {
            // Where they stand
            363 when PlaceInRow(app, target) == 0 => value,
            364 when !isEnemy && PlaceInRow(app, target) == 1 => value,
            49 when PlaceInRow(app, target) == 2 => value,
            163 when RowOfFighter(app, target) == BtlRow.Front => value,
            162 when !isEnemy && RowOfFighter(app, target) == BtlRow.Middle => value,
            164 when RowOfFighter(app, target) == BtlRow.Back => value,
            147 when RowOfFighter(app, target) == BtlRow.Back => -value,
            235 when RowOfFighter(app, user) == BtlRow.Front => value,
            283 => value * CompanionsOfActor(app, isBesideOnly: true),
            286 => value * CompanionsOfActor(app, isBesideOnly: false),

            // What the target is like
            206 when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 0 => value,
            284 when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 1 => value,
            267 when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 2 => value,
            366 when !isEnemy && app.btl_ply_zoku[target] == 2 => value,
            367 when !isEnemy && app.btl_ply_zoku[target] == 1 => value,
            252 when isEnemy && BtlEmyAreaPlacedCount(app, target) is > 1 and var areas => value * areas,
            254 when (app.btl_chr_flg2[target] & BtlFlg2.Doll) != 0 => value,
            266 when BtlLivingCountGet(app, LivingEnemies) <= 1 => value,
            354 when app.tag_set_idx_max_kp == further => value,

            // How they are
            66 when HasAilment(app, target) => 30,
            310 when (app.btl_chr_stat[target] & BtlStat.Virus) != 0 => value,
            352 when HasLoweredValue(app, target) => value,
            331 when app.btl_chr_add_def[target] < 0 => value * (-app.btl_chr_add_def[target] / 10),
            378 when app.btl_chr_add_str[target] < 0 => value,
            353 when app.btl_chr_hp_write[target] < Num.Pct(app.btl_chr_hp_max[target], further) => further,
            403 when app.btl_chr_hp_write[target] > Num.Pct(app.btl_chr_hp_max[target], further) => further,
            232 => value * GetStatusDownAllNum(app, user, false),
            248 or 289 => value * GetStatusUpAllNum(app, user, false),
            244 when (app.btl_chr_stat[user] & BtlStat.DefenceUp) != 0 => value,
            276 when app.btl_chr_add_str[user] == Highest => value,
            326 when app.btl_chr_add_def[user] == Highest => value,
            301 when app.btl_chr_add_int[user] >= 1 => value,
            305 when app.btl_chr_add_agl[user] >= 1 => value,
            258 when IsAtFullHp(app, user) => value,
            308 => ShareOfLostHp(app, user, value),
            348 when app.btl_chr_hp_write[user] >= Num.Pct(app.btl_chr_hp_max[user], value) => further,

            // How the battle has gone
            215 when app.skl_combo_draw_num_sub == 0 => value,
            250 when app.skl_combo_draw_num >= further => value,
            216 => 15 * app.skl_count[user],
            273 when app.btl_chr_turn[user] == 2 => value,
            291 when app.btl_chr_turn[user] == 1 => value,
            _ => 0,
        };
    }

    /// <summary>Percent by gear. That of others in the party works too.</summary>
    public int BtlDamageChgSoubiKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        if (IsDollAction(app))
            return 0;
        var hit = new BattleHit(useIdx, targetIdx, atkType == AtkType.Magic);
        var percent = 0;
        foreach (var slot in chkSoubiTypeList)
        {
            var effects = EffectsWorn(app, useIdx, slot);
            for (var i = 0; i + 1 < effects.Length; i += 2)
                percent += BonusOfOwnGear(app, hit, effects[i], effects[i + 1]);
            effects = EffectsWorn(app, targetIdx, slot);
            for (var i = 0; i + 1 < effects.Length; i += 2)
                percent += BonusOfTargetsGear(app, hit, effects[i], effects[i + 1]);
        }
        for (var member = 0; member < app.player_max; member++)
            if (app.btl_chr_hp_write[member] > 0)
                foreach (var slot in chkSoubiTypeList)
                {
                    var effects = EffectsWorn(app, member, slot);
                    for (var i = 0; i + 1 < effects.Length; i += 2)
                        percent += BonusForParty(app, hit, member, effects[i], effects[i + 1]);
                }
        return percent;
    }

    int BonusOfOwnGear(GameLib app, BattleHit hit, int effect, int value)
    {
        const int Single = 0, FirstSpSkill = 81, LongChain = 10, AlwaysWeak = 344, EverybodyWeak = 643;
        var (user, target, isMagic) = hit;
        return effect switch
        {
            63 or 152 => value,

            // What is done
            150 when isMagic => value,
            201 when !isMagic => value,
            55 when app.btl_com_dat == BtlCommand.SpSkill => value,
            151 when IsBtlSkillUse(app) => value,
            158 when IsBtlSkillUse(app) && GetSkillTargetType(app, app.selectSkillIdx, user) == Single => value,
            531 when IsBtlSkillUse(app) && (BtlSkillZokuGet(app, user, app.selectSkillIdx) & BtlChrInitZokuGet(app, user)) != 0 => value,
            556 when IsBtlSkillUse(app) && app.selectSkillIdx >= FirstSpSkill => value,
            590 when BtlPassiveKoukaExection(app, user, EverybodyWeak) || !IsSkillFlgSame(app.selectSkillIdx, AlwaysWeak) => value,

            // How the battle has gone
            125 => value * app.btl_all_trun,
            175 when app.btl_chr_turn[user] == 1 => value,
            176 when app.btl_chr_turn[user] == 1 && !isMagic => value,
            177 when app.btl_chr_turn[user] == 1 && isMagic => value,
            564 when app.skl_combo_num_keep >= LongChain => value,
            434 when srnd(app) % 100 <= 4 => value,

            // How the wearer is
            128 when IsAtFullHp(app, user) => value,
            129 => ShareOfLostHp(app, user, value),
            585 when app.btl_chr_hp_write[user] >= Num.Pct(app.btl_chr_hp_max[user], 80) => value,
            159 when HasAilment(app, user) => value,
            248 when app.btl_chr_pos[user] == BtlRow.Front => value,
            578 => value * GetStatusUpAllNum(app, user, true),

            // How the target is
            33 when (app.btl_chr_flg2[target] & (BtlFlg2.Fleet | BtlFlg2.Giant)) != 0 => value,
            161 when HasAilment(app, target) => value,
            162 when HasLoweredValue(app, target) => value,
            179 when !IsBtlChr(app, target) && (GetIjyouAllNum(app, target) != 0 || HasLoweredValue(app, target)) => value,
            180 when !isMagic && HasAilment(app, target) => value,
            573 when app.btl_chr_hp_write[target] < app.btl_chr_hp_max[target] / 2 => value,
            577 => value * GetStatusDownAllNum(app, target, true),
            _ => 0,
        };
    }

    int BonusOfTargetsGear(GameLib app, BattleHit hit, int effect, int value)
    {
        const int Elements5And6 = 0x30;
        return effect switch
        {
            63 or 64 => value,
            90 => -value,
            198 when hit.IsMagic => -value,
            199 when !hit.IsMagic => -value,
            559 when IsBtlSkillUse(app) && (BtlSkillZokuGet(app, hit.User, app.selectSkillIdx) & Elements5And6) == 0 => -value,
            _ => 0,
        };
    }

    int BonusForParty(GameLib app, BattleHit hit, int wearer, int effect, int value)
    {
        var (user, target, isMagic) = hit;
        if (effect == 533)
            return RowOfFighter(app, wearer) == BtlRow.Front && IsBtlChr(app, target) && RowOfFighter(app, target) != BtlRow.Front ? -value : 0;
        if (!IsBtlChr(app, user))
            return 0;
        return effect switch
        {
            122 when user != wearer => value,
            123 when isMagic => value,
            124 when !isMagic => value,
            264 when IsBeside() => value,
            510 when IsBeside() && !isMagic => value,
            534 when RowOfFighter(app, wearer) == BtlRow.Back && RowOfFighter(app, user) != BtlRow.Back => value,
            _ => 0,
        };

        bool IsBeside() => user != wearer && IsBtlAreaRinsetu(app.btl_chr_area[wearer], app.btl_chr_area[user]);
    }

    /// <summary>Percent by passive skills.</summary>
    public int BtlDamageChgPassiveKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        const int Damage = 605, Damage2 = 610, DamageToWeakened = 608, StruckDamage = 613, MagicDamage = 636, LessTaken = 606;
        if (((app.btl_chr_flg2[useIdx] | app.btl_chr_flg2[targetIdx]) & BtlFlg2.NoPassives) != 0)
            return 0;
        return SumOfPassives(app, useIdx, Damage) + SumOfPassives(app, useIdx, Damage2)
            + SumOfPassives(app, useIdx, atkType == AtkType.Magic ? MagicDamage : StruckDamage)
            + (HasLoweredValue(app, targetIdx) ? SumOfPassives(app, useIdx, DamageToWeakened) : 0) - SumOfPassives(app, targetIdx, LessTaken);
    }

    /// <summary>Percent for normal attacks.</summary>
    public long BtlNormalAttackDamageUpChk(GameLib app, int actIdx)
    {
        const int Stronger = 98, StrongerEachHit = 518, Uncertain = 19, AtWorst = 70, ByPassives = 607;
        const int StrongerCounter = 340, StrongerCountersOfParty = 391, WholeParty = -1, CounterByGear = 200;
        if (IsActQueDataCounter(app))
            return 0;
        long percent = 0;
        if (IsBtlPlayer(app, actIdx))
        {
            percent = soubi_kouka_chk(app, actIdx, Stronger) + GetBtlPassiveKouka(app, actIdx, ByPassives)
                + (soubi_kouka_chk(app, actIdx, StrongerEachHit) != 0 ? app.Atk_Hit_Up_Num : 0);
            if (soubi_kouka_chk(app, actIdx, Uncertain) is var best and not 0)
                percent += Num.Mod(srnd(app), best + AtWorst + 1) - AtWorst;
        }
        if ((app.other_flg & OtherFlg.GearCounter) != 0)
            percent += soubi_kouka_chk(app, actIdx, StrongerCounter) + soubi_kouka_chk(app, WholeParty, StrongerCountersOfParty)
                + (app.soubi_natk_kaihi_hangeki_flg || app.soubi_dam_mukou_hangeki_flg ? CounterByGear : 0);
        return percent;
    }

    // How a fighter is

    static bool HasAilment(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.Ailments) != 0;

    static bool HasLoweredValue(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.AnyDown) != 0;

    static bool IsAtFullHp(GameLib app, int idx) => app.btl_chr_hp_write[idx] >= app.btl_chr_hp_max[idx];

    /// <summary>The nearer to death, the more of a value.</summary>
    static int ShareOfLostHp(GameLib app, int idx, int value)
        => (int)Num.Div((long)value * (app.btl_chr_hp_max[idx] - app.btl_chr_hp_write[idx]), app.btl_chr_hp_max[idx]);

    /// <summary>Others of the party's side who live, or only those beside whoever acts.</summary>
    int CompanionsOfActor(GameLib app, bool isBesideOnly)
    {
        var (actor, count) = (GetActQueHeadChara(app), 0);
        for (var fighter = 0; fighter < app.btl_ply_max; fighter++)
            if (fighter != actor && app.btl_chr_hp_write[fighter] > 0 && (!isBesideOnly || IsBtlAreaRinsetu(app.btl_chr_area[actor], app.btl_chr_area[fighter])))
                count++;
        return count;
    }
}
