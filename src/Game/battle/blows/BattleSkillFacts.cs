using GDATA;

/// <summary>Small questions about skills and the command under way. What skills are outside battles stands in rules/SkillFacts.cs.</summary>
public partial class gameSystem
{
    // Kinds of skills

    public bool IsDamageTypeSkill(GameLib app, int sklNo) => SkillRow(sklNo)[SkillColumn.Kind] <= SkillKind.LastDamage;

    /// <summary>It raises or lowers values.</summary>
    public bool IsBuffTypeSkill(GameLib app, int sklNo)
        => IsNonDamageTypeSkill(sklNo) && SkillRow(sklNo) is var skill && (IsBuff(skill[SkillColumn.Effect]) || IsBuff(skill[SkillColumn.Effect2]));

    static bool IsBuff(int effect) => effect is >= SkillEffect.RaisesAgility and <= SkillEffect.LowersMagicDefence;

    /// <summary>It revives.</summary>
    public bool IsRevivalSkill(GameLib app, int skillID)
        => IsSkillFlgSame(skillID, SkillEffect.Revives) || IsSkillFlgSame(skillID, SkillEffect.Revives2) || IsSkillFlgSame(skillID, SkillEffect.Revives3)
            || IsSkillFlgSame(skillID, SkillEffect.Revives4);

    /// <summary>The command that a skill belongs to.</summary>
    public int BtlSkillModeGet(GameLib app, int skill) => IsSkillTypeMagic(skill) ? BtlCommand.Magic : BtlCommand.SpSkill;

    /// <summary>Its effects can happen again.</summary>
    public bool IsBtlSkillRepeatOk(GameLib app, int skill_no)
        => !IsSupportTypeSkill(skill_no) && SkillRow(skill_no) is var skill
            && !GDAT.non_rep_skl_tbl.AsSpan().ContainsAny(skill[SkillColumn.Effect], skill[SkillColumn.Effect2]);

    /// <summary>It is none of those that are never used again.</summary>
    public bool IsBtlRepeatSkill(GameLib app, int skill_no) => !GDAT.non_rep_skl_id_tbl.AsSpan().Contains((short)skill_no);

    /// <summary>How often a skill strikes, of a fighter: by chance (mode 0), at least (1) or at most (2).</summary>
    public int SklKougekiKaisuuGet(GameLib app, int skl_no, int mode, int chr_idx)
    {
        const int ByChance = 0, AtMost = 2;
        var skill = SkillRow(skl_no);
        int hits = skill[SkillColumn.Hits], more = skill[SkillColumn.Extra];
        var isByLevel = skill[SkillColumn.Effect] == SkillEffect.MoreHitsByLevel;
        if (isByLevel || IsSkillFlgSame(skl_no, SkillEffect.MoreHits))
        {
            hits += mode == ByChance ? srnd(app) % (more + 1) : mode == AtMost ? more : 0;
            if (isByLevel)
                hits = Math.Min(hits + (GetCharaID(app, chr_idx) is >= 0 and var chr ? app.scr_hensu[Hensu.Level + chr] / 2 : 0), skill[SkillColumn.Value2]);
        }
        else if (IsSkillFlgSame(skl_no, SkillEffect.HitsWhenWell) && app.tag_set_idx_max > 0 && app.btl_tag_set_tbl[0] is >= 0 and var target
            && app.btl_chr_hp_write[target] >= Num.Pct(app.btl_chr_hp_max[target], skill[SkillColumn.Value]))
            hits = more;
        return Math.Max(hits, 1);
    }

    /// <summary>The same of a character.</summary>
    public int SklKougekiKaisuuGetChr(GameLib app, int skl_no, int mode, int charaID)
        => SklKougekiKaisuuGet(app, skl_no, mode, hen_tairetu_idx_get(app, charaID, 0, 0));

    // The command under way

    /// <summary>It strikes.</summary>
    public bool IsBtlButuriKougeki(GameLib app) => app.btl_com_dat is BtlCommand.Attack or BtlCommand.SpSkill;

    /// <summary>It is magic.</summary>
    public bool IsBtlMagicKougeki(GameLib app) => app.btl_com_dat == BtlCommand.Magic;

    /// <summary>The area that its range is laid out from, when it is aimed at this one.</summary>
    public int BtlSkillTargetChk(GameLib app, int tagArea)
    {
        if (tagArea < 0)
            return tagArea; // whoever stood there has fallen
        var user = GetActQueHeadChara(app);
        var (cell, own) = (tagArea % BtlRow.Areas, app.btl_chr_area[user] % BtlRow.Areas);
        var side = tagArea - cell;
        return GetSkillTargetType(app, app.selectSkillIdx, user) switch
        {
            SkillRange.FrontRow or SkillRange.TwoFrontRows or SkillRange.OuterColumns or SkillRange.OuterRows or SkillRange.Side or SkillRange.Ring => side,
            SkillRange.BackRow => side + BtlRow.Back * BtlRow.Width,
            SkillRange.MiddleRow => side + BtlRow.Middle * BtlRow.Width,
            SkillRange.Column or SkillRange.TwoColumns => side + cell % BtlRow.Width,
            SkillRange.OwnColumn => side + own % BtlRow.Width,
            SkillRange.Row or SkillRange.TwoRows => tagArea - cell % BtlRow.Width,
            SkillRange.CrossInCentre or SkillRange.DiagonalsInCentre => side + BtlRow.Areas / 2,
            SkillRange.OwnRow => side + own - own % BtlRow.Width,
            _ => tagArea,
        };
    }

    /// <summary>It is aimed at rows, which stand upright on the screen.</summary>
    public bool IsTargetAreaTate(GameLib app, int tag)
        => (app.btl_com_dat == BtlCommand.Item ? BtlGetItemTarget(app, GetActQueHeadChara(app), app.have_item_list[app.itemIdx]) : tag) is >= SkillRange.Row and <= SkillRange.OuterRows;

    /// <summary>Damage within its limits.</summary>
    public long BtlDamageOverflowChk(GameLib app, long damage, int mode) => Math.Min(damage, 999_999_999) is var most && most < 2 && mode != 1 ? 1 : most;

    /// <summary>How many of the party (0) or the enemies (1) can act.</summary>
    public int CanActGet(GameLib app, int chkMode)
    {
        var (first, end) = chkMode switch { 0 => (0, FightersOfParty(app)), 1 => (app.btl_ply_max, app.btl_chr_max), _ => (0, 0) };
        var count = 0;
        for (var fighter = first; fighter < end; fighter++)
            count += BtlCanActChk(app, fighter) ? 1 : 0;
        return count;
    }

    /// <summary>Takes marks away.</summary>
    public void BtlChrFlgOff(GameLib app, int idx, int flg) => app.btl_chr_flg[idx] &= ~flg;

    /// <summary>The device shakes after some frames.</summary>
    public void BtlCritiaclVibrationReq(GameLib app, int wait) => app.btlCritiaclVibrationWait = (byte)wait;

    /// <summary>Changes of values are shown anew.</summary>
    public void BtlStatChgEfeReqFlgReset(GameLib app) => Array.Clear(app.btl_stat_chg_efe_req_flg);

    // Strength by use: kept for characters, and part of a skill's power

    public void SkillKyoukaCountAdd(GameLib app, int use_idx, int skillID, int add) => SkillKyoukaCountAddChr(app, GetCharaID(app, use_idx), skillID, add);
    public int SkillKyoukaCountGet(GameLib app, int use_idx, int skillID) => 0;
    public int SkillUseCountGet(GameLib app, int use_idx, int skillID) => 0;
    public void UseSkillCountAdd(GameLib app, int use_idx, int skillID, int add) { }
    public (int Level, int Next) GetSkillLvData(GameLib app, int skillID) => (0, 0);

    // Nobody is safe from all magic, nor from all blows
    public bool IsBtlMagicMukou(GameLib app, int idx) => false;
    public bool IsBtlButuriMukou(GameLib app, int idx) => false;
}
