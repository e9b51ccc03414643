/// <summary>How hard a skill strikes: by its power, and by what its effect makes of the moment.</summary>
public partial class gameSystem
{
    /// <summary>The damage of one hit.</summary>
    public long BtlSkillDamageGetSub(GameLib app, int actIdx, int targetIdx)
    {
        // Skills that deal no damage, and those that take a share of HP or their bare power, get
        // the base damage as magic, and the power in percent is not applied to it.
        var effect = SkillRow(app.selectSkillIdx)[SkillColumn.Effect];
        if (!IsDamageTypeSkill(app, app.selectSkillIdx) || effect is SkillEffect.TakesShareOfHp or SkillEffect.TakesShareOfMaximum or SkillEffect.TakesItsPower)
            return BtlBaceDamageGet(app, actIdx, targetIdx, AtkType.Magic, 0, false);
        var damage = BtlBaceDamageGet(app, actIdx, targetIdx, IsBtlMagicKougeki(app) ? AtkType.Magic : AtkType.Struck, 0, false);
        // Damage of 0 or 1 goes back unscaled; the limit check would turn a 0 into 1. A LeavesOne
        // hit with hinshi_hit_flg set is not scaled either, as its amount must stay exact.
        // Otherwise 200 at 150 percent becomes 300, at most 999,999,999.
        return damage < 2 || effect == SkillEffect.LeavesOne && app.hinshi_hit_flg ? damage
            : BtlDamageOverflowChk(app, Num.Pct(damage, (long)BtlSkillIryokuGet(app, actIdx, targetIdx)), 0);
    }

    /// <summary>The skill's power in percent.</summary>
    public int BtlSkillIryokuGet(GameLib app, int actIdx, int targetIdx)
        => SkillPowerGet(app, actIdx, app.selectSkillIdx, SkillRow(app.selectSkillIdx)[SkillColumn.Power], PowerOfMoment(app, actIdx, targetIdx), 0, 0, 0);

    /// <summary>What a special skill adds to its power now.</summary>
    int PowerOfMoment(GameLib app, int user, int target)
    {
        // For the skills that grow with hits or uses this also moves their counters on, so asking
        // twice for one hit counts twice.
        const int All = 100, Top = 20, CharacterBeside = 0;
        var skill = SkillRow(app.selectSkillIdx);
        int value = skill[SkillColumn.Value], extra = skill[SkillColumn.Extra], power = skill[SkillColumn.Power];
        // A target in the party gets -1 and not 0, so that it does not match a skill whose Extra
        // is 0.
        var element = IsBtlChr(app, target) ? -1 : app.btl_emy_zoku[target - app.btl_ply_max];
        // Lost HP and GP are weighed against the maximum: power 100 with 100 of 400 HP left gives
        // 100 + 100 * 300 / 400 = 175, and at full HP still 100. GP is read from btl_keep_sp, both
        // here and for PowerAtFullGp. Only the matching arm runs, so other skills leave the
        // counters alone.
        return skill[SkillColumn.Effect] switch
        {
            SkillEffect.PowerByLostHp => power + Num.Div(power * (app.btl_chr_hp_max[user] - app.btl_chr_hp_write[user]), app.btl_chr_hp_max[user]),
            SkillEffect.PowerByLostGp => power + Num.Div(power * (app.btl_chr_sp_max[user] - app.btl_keep_sp), app.btl_chr_sp_max[user]),
            SkillEffect.PowerByWeapon => IsBtlPlayer(app, user)
                ? Num.Pct(get_equ_wep_atk(app, GetCharaID(app, user), GearValue.Piece, app.btl_now_style_idx[user]), value) : 0,
            SkillEffect.PowerByHitsTaken => Growing(ref app.btl_skill_hit_cnt_tbl[target], out app.btl_skill_hit_powup[user]),
            SkillEffect.PowerByLowered => value * GetStatusDownAllNum(app, target, true),
            SkillEffect.PowerByElements => IsBtlPlayer(app, user) ? value * app.chrUseZokuNum[GetCharaID(app, user)] : 0,
            SkillEffect.PowerByUses => Growing(ref app.btl_skill_use_cnt_tbl[user], out app.btl_skill_use_powup[user]),
            SkillEffect.PowerOnOne => ValueIf(GetAttackTargetNum(app, IsBtlSkillMultiAttackType(app.selectSkillIdx)) == 1),
            SkillEffect.PowerInFront => ValueIf(IsInFrontRow(app, user)),
            SkillEffect.PowerOnAiling => ValueIf(HasAilment(app, target)),
            SkillEffect.PowerOnElement2 => ValueIf(element == 2),
            SkillEffect.PowerOnElement => ValueIf(element == extra),
            SkillEffect.PowerAtFullHp => ValueIf(extra == All ? IsWholePartyWell(app) : IsWell(app, user)),
            SkillEffect.PowerAtHighestAttack => ValueIf(app.btl_chr_add_str[user] == Top),
            SkillEffect.PowerAtFullGp => ValueIf(app.btl_keep_sp == app.btl_chr_sp_max[user]),
            SkillEffect.PowerOnBackRow => ValueIf(RowOfFighter(app, target) == BtlRow.Back),
            SkillEffect.PowerOnFrontRow => ValueIf(RowOfFighter(app, target) == BtlRow.Front),
            SkillEffect.PowerOnStopped => ValueIf((app.btl_chr_flg3[target] & BtlFlg3.Flinches) != 0),
            SkillEffect.PowerOnGreatEnemies => ValueIf(!app.normalBtlMode),
            SkillEffect.PowerBesideLeader => ValueIf(hen_tairetu_idx_get(app, CharacterBeside, 0, 0) is var friend && friend != user && app.btl_chr_hp[friend] > 0
                && IsBtlAreaRinsetu(app.btl_chr_area[user], app.btl_chr_area[friend])),
            _ => 0,
        };

        // All or nothing: the skill's whole Value when the condition holds, else 0.
        int ValueIf(bool isSo) => isSo ? value : 0;

        // Returns the bonus for this time and hands out the one for the next. With a value of 10
        // the first call returns 0 and gives 10 as next, the second returns 10 and gives 20.
        int Growing(ref int times, out int next)
        {
            // The count rises after it is read, so the first time brings no bonus and the line
            // below already works with the new count.
            var now = value * times++;
            next = value * times;
            return now;
        }
    }

    /// <summary>
    /// Compares btl_chr_hp_write, the same HP that PowerByLostHp reads, so both judge a fighter
    /// alike.
    /// </summary>
    static bool IsWell(GameLib app, int fighter) => app.btl_chr_hp_write[fighter] >= app.btl_chr_hp_max[fighter];

    /// <summary>
    /// One member below the maximum is enough for false, and a fallen one with 0 HP is below it
    /// too.
    /// </summary>
    bool IsWholePartyWell(GameLib app)
    {
        for (var fighter = FightersOfParty(app) - 1; fighter >= 0; fighter--)
            if (!IsWell(app, fighter))
                return false;
        return true;
    }

    /// <summary>What equipment adds to a skill's power, piece by piece.</summary>
    public void BtlSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, ref int pow, int addValue)
    {
        // Skills that are not magic keep their power unchanged.
        if (!isMagicSkill(skillIdx))
            return;
        // Each piece works on the power already raised by the one before, and its share is divided
        // by the skill's hits. With power 100, two hits and two pieces of 20 percent, the first
        // adds 20 / 2 = 10 and the second 22 / 2 = 11, which makes 121.
        foreach (var (effect, value, _) in EffectsOfGear(app, useIdx))
            if (effect == GearEffect.MagicDearerAndHarder)
                pow += Num.Div(Num.Pct(pow, value), SkillRow(skillIdx)[SkillColumn.Hits]);
    }

    /// <summary>Gear adds nothing here.</summary>
    public int BtlUseSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, int pow) => 0;

    /// <summary>How many values are lowered; those at their end count twice.</summary>
    public int GetStatusDownAllNum(GameLib app, int idx, bool chkRank)
    {
        var count = 0;
        // Raised and unchanged values add nothing. With one value at its lowest, one slightly
        // lowered and one raised, the count is 3 with chkRank and 2 without.
        for (var value = 0; value < BtlValue.Count; value++)
            count += ChangeOfValue(app, idx, value) is var change && change >= 0 ? 0 : chkRank && change == -BtlValue.Most ? 2 : 1;
        return count;
    }

    /// <summary>How many are aimed at, nobody among them.</summary>
    public int GetAttackTargetNum(GameLib app, bool multiAtk)
    {
        // Skills of several hits have their targets in a table and a length of their own, where
        // the same fighter can stand more than once.
        var targets = multiAtk ? app.btl_random_tag_tbl.AsSpan(0, app.tag_set_idx_max_kp) : app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max);
        var count = 0;
        // A target counts only where it first appears: 5, 7, 5 gives 2, as the last 5 is already
        // among those before it. Several hits on one fighter therefore still count as one target
        // for PowerOnOne, and an empty list gives 0.
        for (var i = 0; i < targets.Length; i++)
            count += targets[..i].Contains(targets[i]) ? 0 : 1;
        return count;
    }
}
