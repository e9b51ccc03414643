using DollSystem;

static class CriticalHit
{
    /// <summary>Percent of its damage that a critical hit does more; skills, gear, dolls and formations add to it.</summary>
    public const int MoreDamage = 25;
}

/// <summary>What a blow does before anything changes it.</summary>
public partial class gameSystem
{
    /// <summary>The damage of one hit.</summary>
    public long BtlBaceDamageGet(GameLib app, int useIdx, int targetIdx, int atkType, int atkCount, bool isRenkeiDamChk)
    {
        const int MarkTime = 8;
        var isCritical = IsCriticalDamage(app, useIdx, targetIdx, atkCount, isRenkeiDamChk);
        var (attack, magic) = AttackOfHit(app, useIdx);
        var (defence, magicDefence) = DefenceAgainstHit(app, targetIdx);
        if (HasHardShell(app, targetIdx))
        {
            if (DamageToShell(app, useIdx, targetIdx, isCritical) is { } little)
                return little;
            defence = 125;
        }
        if (DamageBySkillAlone(app, targetIdx) is { } given)
            return given;

        var damage = IsReckonedAsMagic(app, atkType) ? Num.Div((long)magic * magic, magicDefence) : Num.Div((long)attack * attack, defence);
        damage = BtlDamageChangeKoukaChk(app, useIdx, targetIdx, damage, atkType);
        if (atkType == AtkType.Magic && BtlPassiveKoukaExection(app, useIdx, PassiveEffect.MagicDoesOne))
            return 1;
        if (isCritical)
        {
            damage += Num.Pct(damage, CriticalHit.MoreDamage + BtlCriticalDamageSkillKoukaExection(app, useIdx)
                + GetBtlJinkeiKoukaValue(app, FormationNumber.HawkEye, FormationEffect.CriticalDamage, useIdx)
                + BtlCriticalDamageChgSoubiKoukaExection(app, useIdx, targetIdx, app.selectSkillIdx));
            if (app.btl_com_dat == BtlCommand.Attack)
                BtlDamageReqCtrl(app, targetIdx, 0, DamKind.CriticalMark, MarkTime, 0);
        }
        var spread = damage / 10;
        return BtlDamageOverflowChk(app, damage - spread + srnd(app) % (2 * spread + 1), 0);
    }

    /// <summary>Attack and magic for this hit. A doll strikes with a part of its owner's.</summary>
    (int Attack, int Magic) AttackOfHit(GameLib app, int useIdx)
    {
        const int LeastOfDoll = 70;
        var magic = BtlActMndGet(app, useIdx);
        var attack = BtlActStrGet(app, useIdx, magic);
        if (IsDollAction(app))
        {
            var percent = Math.Max(DollCtrl.CheckEquipKoukaIdx(useIdx, DollEffect.DOLL_REF_STATUS_UP), LeastOfDoll);
            var more = DollCtrl.CheckEquipKoukaIdx(useIdx, DollEffect.DOLL_REF_STATUS_ADD_SPD) != 0 ? app.btl_chr_agl[useIdx] : 0;
            (attack, magic) = (Num.Pct(app.btl_chr_atk[useIdx], percent) + more, Num.Pct(app.btl_chr_int[useIdx], percent) + more);
        }
        var skill = SkillRow(app.selectSkillIdx);
        return skill[SkillColumn.Effect] switch
        {
            SkillEffect.AttackHelpsMagic => (attack, magic + Num.Pct(attack, skill[SkillColumn.Value])),
            SkillEffect.MagicHelpsAttack => (attack + Num.Pct(magic, skill[SkillColumn.Value]), magic),
            _ => (attack, magic),
        };
    }

    (int Defence, int MagicDefence) DefenceAgainstHit(GameLib app, int targetIdx)
    {
        var skill = SkillRow(app.selectSkillIdx);
        var (defence, magicDefence) = (BtlTargetDefGet(app, targetIdx), BtlActMDefGet(app, targetIdx));
        return skill[SkillColumn.Effect] switch
        {
            SkillEffect.ShareOfDefence => (Share(defence), magicDefence),
            SkillEffect.ShareOfMagicDefence => (defence, Share(magicDefence)),
            _ => (defence, magicDefence),
        };

        int Share(int value) => Num.Pct(value, skill[SkillColumn.Value]) is var share && share != 0 ? share : 1;
    }

    /// <summary>What gets through a hard shell. Null: the shell breaks.</summary>
    long? DamageToShell(GameLib app, int useIdx, int targetIdx, bool isCritical)
    {
        const int Chest = 2, Misses = 70;
        if (isCritical || soubi_kouka_chk(app, useIdx, GearEffect.BreaksShells) != 0)
            return IsBtlEnemyTakarabako(app, targetIdx) ? Chest : null;
        var skill = SkillRow(app.selectSkillIdx);
        switch (skill[SkillColumn.Effect])
        {
            case SkillEffect.FixedOnShells:
                return skill[SkillColumn.Value];
            case SkillEffect.BreaksShells:
                return null;
        }
        if (skill[SkillColumn.Effect2] == SkillEffect.ScratchesShells || srnd(app) % 100 >= Misses)
            return 1;
        app.attack_hit_flg = false;
        return 0;
    }

    /// <summary>The damage of skills that ask for nobody's strength.</summary>
    long? DamageBySkillAlone(GameLib app, int targetIdx)
    {
        var skill = SkillRow(app.selectSkillIdx);
        var value = skill[SkillColumn.Value];
        var isOfParty = IsBtlChr(app, targetIdx);
        switch (skill[SkillColumn.Effect])
        {
            case SkillEffect.TakesShareOfHp when app.normalBtlMode || isOfParty:
                var share = BtlDamageOverflowChk(app, BtlHpCalc(app, app.btl_chr_hp_write[targetIdx], value), 0);
                return isOfParty && (app.btl_chr_flg[targetIdx] & BtlFlg.StandsBy) != 0 ? share / 4 : share;
            case SkillEffect.TakesShareOfMaximum when app.normalBtlMode || isOfParty:
                var part = BtlDamageOverflowChk(app, BtlHpCalc(app, app.btl_chr_hp_max[targetIdx], value), 0);
                return isOfParty ? DefenseDamageChk(app, targetIdx, part) : part;
            case SkillEffect.TakesFixedDamage:
                return OneOfFourDamages(app, value) / ((app.btl_chr_flg[targetIdx] & BtlFlg.Guards) != 0 ? 20 : 1);
            case SkillEffect.TakesItsPower:
                return skill[SkillColumn.Power];
            case SkillEffect.LeavesOne when srnd(app) % 100 < value && app.normalBtlMode:
                app.hinshi_hit_flg = true;
                return app.btl_chr_hp_write[targetIdx] - 1;
            default:
                return null;
        }
    }

    static int OneOfFourDamages(GameLib app, int number)
    {
        const int ByDifficulty = 3;
        return number switch
        {
            0 => 9_999,
            1 => 50_000,
            ByDifficulty => app.scr_flg[Flg.Difficulty] switch { Difficulty.Easy => 99_999, Difficulty.Normal => 200_000, Difficulty.Hard => 999_999, _ => 2_000_000 },
            _ => 99_999,
        };
    }

    /// <summary>Magic and magic defence decide, also for a struck skill that works as magic.</summary>
    bool IsReckonedAsMagic(GameLib app, int atkType)
        => atkType == AtkType.Magic || IsBtlSkillUse(app) && SkillRow(app.selectSkillIdx)[SkillColumn.Effect2] == SkillEffect.CountsAsMagic;

    // Values of fighters

    /// <summary>The sum of attack.</summary>
    public int BtlActStrGet(GameLib app, int useIdx) => app.btl_chr_atk[useIdx] + app.btl_chr_atk2[useIdx] + app.btl_chr_atk3[useIdx];

    /// <summary>Attack as the command under way uses it.</summary>
    public int BtlActStrGet(GameLib app, int useIdx, int use_mnd)
    {
        const int BerserkPercent = 40;
        var attack = BtlActStrGet(app, useIdx);
        if (app.btl_chr_turn[useIdx] == 1 && soubi_kouka_chk(app, useIdx, GearEffect.HarderByDefeats) != 0)
            attack += app.scr_hensu[Hensu.Defeats + GetCharaID(app, useIdx)];
        if ((app.btl_chr_flg2[useIdx] & BtlFlg2.Berserk) != 0)
            attack += Num.Pct(attack, BerserkPercent);
        return attack + Num.Pct(use_mnd, soubi_kouka_chk(app, useIdx, GearEffect.MagicHelpsAttack));
    }

    /// <summary>Defence against the skill in use.</summary>
    public int BtlTargetDefGet(GameLib app, int target)
    {
        var skill = SkillRow(app.selectSkillIdx);
        var defence = BtlActDefGet(app, target);
        return skill[SkillColumn.Effect] == SkillEffect.IgnoresDefence ? defence - Num.Pct(defence, skill[SkillColumn.Value]) : defence;
    }

    /// <summary>The sum of magic.</summary>
    public int BtlActMndGet(GameLib app, int useIdx) => app.btl_chr_int[useIdx] + app.btl_chr_int2[useIdx] + app.btl_chr_int3[useIdx];

    /// <summary>The sum of defence.</summary>
    public int BtlActDefGet(GameLib app, int useIdx) => app.btl_chr_def[useIdx] + app.btl_chr_def2[useIdx] + app.btl_chr_def3[useIdx];

    /// <summary>The sum of magic defence.</summary>
    public int BtlActMDefGet(GameLib app, int useIdx) => app.btl_chr_mdef[useIdx] + app.btl_chr_mdef2[useIdx] + app.btl_chr_mdef3[useIdx];

    /// <summary>Agility with everything that changes it.</summary>
    public int BtlActSpdGet(GameLib app, int useIdx)
    {
        var ofGear = app.btl_chr_add_agl[useIdx] == BtlValue.Most ? soubi_kouka_chk(app, useIdx, GearEffect.AgilityWhenHighest) : 0;
        return HalfWhenSlowed(app, useIdx, AgilityNow(app, useIdx, ofGear));
    }

    /// <summary>Raised attack (0) or magic (1).</summary>
    public int GetResonionSkillStatusNum(GameLib app, int useIdx, int skillID, int mode, bool isResonionChk) => mode switch
    {
        0 => app.btl_chr_add_str[useIdx] + app.btl_chr_add_str2[useIdx],
        1 => app.btl_chr_add_int[useIdx] + app.btl_chr_add_int2[useIdx],
        _ => 0,
    };

    /// <summary>What the gear adds.</summary>
    public int GetResonionSkillSoubiKoukaChk(GameLib app, int skillID, int useIdx, int chk_kouka) => soubi_kouka_chk(app, useIdx, chk_kouka);

    // Questions

    /// <summary>This hit is critical.</summary>
    public bool IsCriticalDamage(GameLib app, int actIdx, int target, int atkCount, bool isRenkei)
        => (app.other_flg & OtherFlg.Critical) != 0 || app.atk_critical_flg
            || (isRenkei ? app.renkei_atk_clr_flg[actIdx, atkCount] : app.nor_atk_cri_flg[target, atkCount]);

    /// <summary>Hardly anything hurts it.</summary>
    static bool HasHardShell(GameLib app, int idx) => app.btl_chr_def[idx] < 0;

    /// <summary>An enemy that is a box.</summary>
    public bool IsBtlEnemyTakarabako(GameLib app, int emyIdx)
        => emyIdx >= app.btl_ply_max && (app.btl_chr_flg2[emyIdx] & BtlFlg2.Doll) == 0 && HasTrait(app, emyIdx, EnemyTrait.Treasure)
            && !BoxEnemy.Is(app.btl_emy_no[emyIdx - app.btl_ply_max]);

    /// <summary>An enemy with a trait (EnemyTrait).</summary>
    static bool HasTrait(GameLib app, int idx, int trait)
        => idx >= app.btl_ply_max && (app.monster_dat_tbl[idx - app.btl_ply_max][EnemyColumn.Traits] & trait) != 0;

    /// <summary>Half of it for whoever guards.</summary>
    public long DefenseDamageChk(GameLib app, int idx, long dam) => (app.btl_chr_flg[idx] & BtlFlg.Guards) != 0 ? dam >> 1 : dam;

    /// <summary>The first armed fighter of the same side.</summary>
    public int GetBusouIdx(GameLib app, int idx)
    {
        for (var fighter = BtlTargetGroupStartGet(app, idx); fighter < BtlTargetGroupEndGet(app, idx); fighter++)
            if ((app.btl_chr_flg2[fighter] & BtlFlg2.Armed) != 0)
                return fighter;
        return -1;
    }

    /// <summary>Both are of one side.</summary>
    public bool IsBtlChrGroupSame(GameLib app, int idx, int idx2) => IsBtlChr(app, idx) == IsBtlChr(app, idx2);

    /// <summary>The mark of resistance against a condition.</summary>
    public int GetIjyouTaiseiFlg(GameLib app, int stat_flg) => stat_flg switch
    {
        BtlStat.Virus => BtlFlg3.ResistsVirus,
        BtlStat.Paralysis => BtlFlg3.ResistsParalysis,
        BtlStat.Sleep => BtlFlg3.ResistsSleep,
        _ => 0,
    };
}
