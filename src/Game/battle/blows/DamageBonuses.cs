/// <summary>Percent that skills, gear and passive skills add to damage, and when each of them counts.</summary>
public partial class gameSystem
{
    /// <summary>Percent by skills at work.</summary>
    public int BtlDamageChgSkillKoukaExection(GameLib app, int useIdx, int targetIdx)
    {
        var skill = SkillRow(app.selectSkillIdx);
        var hit = new BattleHit(useIdx, targetIdx, IsMagic: false);
        int value = skill[SkillColumn.Value], value2 = skill[SkillColumn.Value2], further = skill[SkillColumn.Extra];
        var percent = BonusOfSkill(app, hit, skill[SkillColumn.Effect], value, further) + BonusOfSkill(app, hit, skill[SkillColumn.Effect2], value2, further);
        if (!IsSkillFlgSame(app.selectSkillIdx, SkillEffect.HarderByHits))
            return percent;
        percent += app.SkillHitNum == value2 ? value : 0;
        app.SkillHitNum = 0;
        return percent;
    }

    int BonusOfSkill(GameLib app, BattleHit hit, int effect, int value, int further)
    {
        const int Highest = 20;
        var (user, target, _) = hit;
        var isEnemy = !IsBtlChr(app, target);
        return effect switch
        {
            // Where they stand
            SkillEffect.HarderOnFirstOfRow when PlaceInRow(app, target) == 0 => value,
            SkillEffect.HarderOnSecondOfRow when !isEnemy && PlaceInRow(app, target) == 1 => value,
            SkillEffect.HarderOnThirdOfRow when PlaceInRow(app, target) == 2 => value,
            SkillEffect.HarderOnFrontRow when RowOfFighter(app, target) == BtlRow.Front => value,
            SkillEffect.HarderOnMiddleRow when !isEnemy && RowOfFighter(app, target) == BtlRow.Middle => value,
            SkillEffect.HarderOnBackRow when RowOfFighter(app, target) == BtlRow.Back => value,
            SkillEffect.WeakerOnBackRow when RowOfFighter(app, target) == BtlRow.Back => -value,
            SkillEffect.HarderInFront when RowOfFighter(app, user) == BtlRow.Front => value,
            SkillEffect.HarderByNeighbours => value * CompanionsOfActor(app, isBesideOnly: true),
            SkillEffect.HarderByCompanions => value * CompanionsOfActor(app, isBesideOnly: false),

            // What the target is like
            SkillEffect.HarderOnNoElement when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 0 => value,
            SkillEffect.HarderOnElement1 when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 1 => value,
            SkillEffect.HarderOnElement2 when isEnemy && IsBtlSkillUse(app) && BtlChrZokuGet(app, target) == 2 => value,
            SkillEffect.HarderOnMembersElement2 when !isEnemy && app.btl_ply_zoku[target] == 2 => value,
            SkillEffect.HarderOnMembersElement1 when !isEnemy && app.btl_ply_zoku[target] == 1 => value,
            SkillEffect.HarderOnLarge when isEnemy && BtlEmyAreaPlacedCount(app, target) is > 1 and var areas => value * areas,
            SkillEffect.HarderOnDolls when (app.btl_chr_flg2[target] & BtlFlg2.Doll) != 0 => value,
            SkillEffect.HarderOnLast when BtlLivingCountGet(app, Living.Enemies) <= 1 => value,
            SkillEffect.HarderOnSoMany when app.tag_set_idx_max_kp == further => value,

            // How they are
            SkillEffect.HarderOnAiling when HasAilment(app, target) => 30,
            SkillEffect.HarderOnVirus when (app.btl_chr_stat[target] & BtlStat.Virus) != 0 => value,
            SkillEffect.HarderOnLowered when HasLoweredValue(app, target) => value,
            SkillEffect.HarderByLoweredDefence when app.btl_chr_add_def[target] < 0 => value * (-app.btl_chr_add_def[target] / 10),
            SkillEffect.HarderOnLoweredAttack when app.btl_chr_add_str[target] < 0 => value,
            SkillEffect.HarderOnWeak when app.btl_chr_hp_write[target] < Num.Pct(app.btl_chr_hp_max[target], further) => further,
            SkillEffect.HarderOnWell when app.btl_chr_hp_write[target] > Num.Pct(app.btl_chr_hp_max[target], further) => further,
            SkillEffect.HarderByOwnLowered => value * GetStatusDownAllNum(app, user, false),
            SkillEffect.HarderByRaised or SkillEffect.HarderByRaised2 => value * GetStatusUpAllNum(app, user, false),
            SkillEffect.HarderWithDefence when (app.btl_chr_stat[user] & BtlStat.DefenceUp) != 0 => value,
            SkillEffect.HarderAtHighestAttack when app.btl_chr_add_str[user] == Highest => value,
            SkillEffect.HarderAtHighestDefence when app.btl_chr_add_def[user] == Highest => value,
            SkillEffect.HarderWithMagic when app.btl_chr_add_int[user] >= 1 => value,
            SkillEffect.HarderWithAgility when app.btl_chr_add_agl[user] >= 1 => value,
            SkillEffect.HarderAtFullHp when IsAtFullHp(app, user) => value,
            SkillEffect.HarderByLostHp => ShareOfLostHp(app, user, value),
            SkillEffect.HarderWhenWell when app.btl_chr_hp_write[user] >= Num.Pct(app.btl_chr_hp_max[user], value) => further,

            // How the battle has gone
            SkillEffect.HarderAtFirstHit when app.skl_combo_draw_num_sub == 0 => value,
            SkillEffect.HarderInChain when app.skl_combo_draw_num >= further => value,
            SkillEffect.HarderByCount => 15 * app.skl_count[user],
            SkillEffect.HarderAtSecond when app.btl_chr_turn[user] == 2 => value,
            SkillEffect.HarderAtFirst when app.btl_chr_turn[user] == 1 => value,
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
        foreach (var (effect, value, _) in EffectsOfGear(app, useIdx))
            percent += BonusOfOwnGear(app, hit, effect, value);
        foreach (var (effect, value, _) in EffectsOfGear(app, targetIdx))
            percent += BonusOfTargetsGear(app, hit, effect, value);
        for (var member = 0; member < app.player_max; member++)
            if (app.btl_chr_hp_write[member] > 0)
                foreach (var (effect, value, _) in EffectsOfGear(app, member))
                    percent += BonusForParty(app, hit, member, effect, value);
        return percent;
    }

    int BonusOfOwnGear(GameLib app, BattleHit hit, int effect, int value)
    {
        const int Single = 0, FirstSpSkill = 81, LongChain = 10;
        var (user, target, isMagic) = hit;
        return effect switch
        {
            GearEffect.DoesAndTakesMore or GearEffect.DoesMore => value,

            // What is done
            GearEffect.MagicHarder when isMagic => value,
            GearEffect.StrikesHarder when !isMagic => value,
            GearEffect.SpCommandHarder when app.btl_com_dat == BtlCommand.SpSkill => value,
            GearEffect.SkillsHarder when IsBtlSkillUse(app) => value,
            GearEffect.SingleSkillsHarder when IsBtlSkillUse(app) && GetSkillTargetType(app, app.selectSkillIdx, user) == Single => value,
            GearEffect.OwnElementHarder when IsBtlSkillUse(app) && (BtlSkillZokuGet(app, user, app.selectSkillIdx) & BtlChrInitZokuGet(app, user)) != 0 => value,
            GearEffect.SpSkillsHarder when IsBtlSkillUse(app) && app.selectSkillIdx >= FirstSpSkill => value,
            GearEffect.HarderUnlessWeakened when BtlPassiveKoukaExection(app, user, PassiveEffect.EverybodyIsWeak)
                || !IsSkillFlgSame(app.selectSkillIdx, SkillEffect.AlwaysWeak) => value,

            // How the battle has gone
            GearEffect.HarderEachTurn => value * app.btl_all_trun,
            GearEffect.HarderAtFirst when app.btl_chr_turn[user] == 1 => value,
            GearEffect.StrikesHarderAtFirst when app.btl_chr_turn[user] == 1 && !isMagic => value,
            GearEffect.MagicHarderAtFirst when app.btl_chr_turn[user] == 1 && isMagic => value,
            GearEffect.HarderInLongChain when app.skl_combo_num_keep >= LongChain => value,
            GearEffect.HarderAtTimes when srnd(app) % 100 <= 4 => value,

            // How the wearer is
            GearEffect.HarderAtFullHp when IsAtFullHp(app, user) => value,
            GearEffect.HarderByLostHp => ShareOfLostHp(app, user, value),
            GearEffect.HarderWhenWell when app.btl_chr_hp_write[user] >= Num.Pct(app.btl_chr_hp_max[user], 80) => value,
            GearEffect.HarderWhenAiling when HasAilment(app, user) => value,
            GearEffect.HarderInFront when app.btl_chr_pos[user] == BtlRow.Front => value,
            GearEffect.HarderByRaised => value * GetStatusUpAllNum(app, user, true),

            // How the target is
            GearEffect.HarderOnVariants when (app.btl_chr_flg2[target] & (BtlFlg2.Fleet | BtlFlg2.Giant)) != 0 => value,
            GearEffect.HarderOnAiling when HasAilment(app, target) => value,
            GearEffect.HarderOnLowered when HasLoweredValue(app, target) => value,
            GearEffect.HarderOnWeakened when !IsBtlChr(app, target) && (GetIjyouAllNum(app, target) != 0 || HasLoweredValue(app, target)) => value,
            GearEffect.StrikesHarderOnAiling when !isMagic && HasAilment(app, target) => value,
            GearEffect.HarderOnHalfDead when app.btl_chr_hp_write[target] < app.btl_chr_hp_max[target] / 2 => value,
            GearEffect.HarderByLowered => value * GetStatusDownAllNum(app, target, true),
            _ => 0,
        };
    }

    int BonusOfTargetsGear(GameLib app, BattleHit hit, int effect, int value)
    {
        const int Elements5And6 = 0x30;
        return effect switch
        {
            GearEffect.DoesAndTakesMore or GearEffect.TakesMore => value,
            GearEffect.TakesLess => -value,
            GearEffect.TakesLessMagic when hit.IsMagic => -value,
            GearEffect.TakesLessStruck when !hit.IsMagic => -value,
            GearEffect.TakesLessOfSkills when IsBtlSkillUse(app) && (BtlSkillZokuGet(app, hit.User, app.selectSkillIdx) & Elements5And6) == 0 => -value,
            _ => 0,
        };
    }

    int BonusForParty(GameLib app, BattleHit hit, int wearer, int effect, int value)
    {
        var (user, target, isMagic) = hit;
        if (effect == GearEffect.OtherRowsTakeLess)
            return RowOfFighter(app, wearer) == BtlRow.Front && IsBtlChr(app, target) && RowOfFighter(app, target) != BtlRow.Front ? -value : 0;
        if (!IsBtlChr(app, user))
            return 0;
        return effect switch
        {
            GearEffect.CompanionsHarder when user != wearer => value,
            GearEffect.PartyMagicHarder when isMagic => value,
            GearEffect.PartyStrikesHarder when !isMagic => value,
            GearEffect.NeighboursHarder when IsBeside() => value,
            GearEffect.NeighboursStrikeHarder when IsBeside() && !isMagic => value,
            GearEffect.OtherRowsHarder when RowOfFighter(app, wearer) == BtlRow.Back && RowOfFighter(app, user) != BtlRow.Back => value,
            _ => 0,
        };

        bool IsBeside() => user != wearer && IsBtlAreaRinsetu(app.btl_chr_area[wearer], app.btl_chr_area[user]);
    }

    /// <summary>Percent by passive skills.</summary>
    public int BtlDamageChgPassiveKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        if (((app.btl_chr_flg2[useIdx] | app.btl_chr_flg2[targetIdx]) & BtlFlg2.NoPassives) != 0)
            return 0;
        return SumOfPassives(app, useIdx, PassiveEffect.DoesMore) + SumOfPassives(app, useIdx, PassiveEffect.DoesMore2)
            + SumOfPassives(app, useIdx, atkType == AtkType.Magic ? PassiveEffect.MagicHarder : PassiveEffect.StrikesHarder)
            + (HasLoweredValue(app, targetIdx) ? SumOfPassives(app, useIdx, PassiveEffect.HarderOnLowered) : 0) - SumOfPassives(app, targetIdx, PassiveEffect.TakesLess);
    }

    /// <summary>Percent for normal attacks.</summary>
    public long BtlNormalAttackDamageUpChk(GameLib app, int actIdx)
    {
        const int AtWorst = 70;
        const int WholeParty = -1, CounterByGear = 200;
        if (IsActQueDataCounter(app))
            return 0;
        long percent = 0;
        if (IsBtlPlayer(app, actIdx))
        {
            percent = soubi_kouka_chk(app, actIdx, GearEffect.AttacksHarder) + GetBtlPassiveKouka(app, actIdx, PassiveEffect.AttacksHarder)
                + (soubi_kouka_chk(app, actIdx, GearEffect.StrongerEachHit) != 0 ? app.Atk_Hit_Up_Num : 0);
            if (soubi_kouka_chk(app, actIdx, GearEffect.AttacksUncertainly) is var best and not 0)
                percent += Num.Mod(srnd(app), best + AtWorst + 1) - AtWorst;
        }
        if ((app.other_flg & OtherFlg.GearCounter) != 0)
            percent += soubi_kouka_chk(app, actIdx, GearEffect.CountersHarder) + soubi_kouka_chk(app, WholeParty, GearEffect.PartyVirusAndCounters)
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
