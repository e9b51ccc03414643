using GDATA;

/// <summary>Why a skill cannot be used: places in skl_err_str.</summary>
file static class Refusal
{
    public const int NoPoints = 1, NoTarget = 3, UsedUp = 7, NoCharge = 11, RankTooLow = 18;
}

/// <summary>What rules and screens ask of skills and items in battle. Refusals leave their reason in skl_use_err_code.</summary>
public partial class gameSystem
{
    /// <summary>The fighter whose turn it is can use a skill now.</summary>
    public bool IsBtlSelectSkillUse(GameLib app, int skillID)
    {
        const int NotCalled = 1;
        app.skillErroMsgType = 0;
        if (skillID < 0)
            return false;
        if (SkillRow(skillID)[SkillColumn.Effect] == SkillEffect.Revives && BtlLivingCountGet(app, NotCalled) == FightersOfParty(app))
            return Refuses(app, Refusal.NoTarget);
        var actor = GetActQueHeadChara(app);
        return IsSkillUseOK(app, actor, skillID, app.btl_chr_sp_write[actor], app.btl_chr_bp_write[actor], 1);
    }

    static bool Refuses(GameLib app, int reason)
    {
        app.skl_use_err_code = reason;
        return false;
    }

    /// <summary>A fighter can use a skill with so many points. Outside a battle (not mode 1) only what heals or always works.</summary>
    public bool IsSkillUseOK(GameLib app, int use_idx, int skillID, int gp, int bp, int mode)
        => mode == 1 ? IsBtlSkillUseOK(app, use_idx, skillID, gp, bp, mode) : SkillRow(skillID)[SkillColumn.Kind] is SkillKind.Heals or SkillKind.Passive;

    /// <summary>A fighter can use a skill with so many points. In another mode than 1 neither points nor targets count.</summary>
    public bool IsBtlSkillUseOK(GameLib app, int use_idx, int skillID, int gp, int bp, int mode)
    {
        const int ActsAtOnce = 75, Enhances = 287, OnceABattle = 88, Neighbours = 18, Friends = 0, Enemies = 4;
        var skill = SkillRow(skillID);
        var (effect, isForNeighbours) = (skill[SkillColumn.Effect], skill[SkillColumn.Range] == Neighbours);
        app.skl_use_err_code = 0;
        if (effect == ActsAtOnce && app.turnQuickSkillUseFlg)
            return false;
        if (effect == Enhances && isForNeighbours && !HasNeighbour(app, use_idx, isAlive: true))
            return Refuses(app, Refusal.NoTarget);
        if (skill[SkillColumn.Effect2] == OnceABattle && app.hajaUseFlg[use_idx])
            return Refuses(app, Refusal.UsedUp);
        if (mode != 1)
            return true;
        if (!IsUseRankCheck(app, use_idx, skillID))
            return Refuses(app, Refusal.RankTooLow);
        if (IsNonMeSkill(skillID) && effect != SkillEffect.Revives && BtlLivingCountGet(app, use_idx < app.btl_ply_max ? Friends : Enemies) <= 1)
            return Refuses(app, Refusal.NoTarget);
        var isMagic = isMagicSkill(skillID);
        app.isShouhiErr = GetSkillShouhi(app, use_idx, skillID, false) > (isMagic ? gp : bp);
        if (app.isShouhiErr)
            return Refuses(app, isMagic ? Refusal.NoPoints : Refusal.NoCharge);
        return !isForNeighbours || HasNeighbour(app, use_idx, effect != SkillEffect.Revives) || Refuses(app, Refusal.NoTarget);
    }

    /// <summary>The user has come far enough in each element that magic asks for. Ranks are kept from 0, and asked for from 1.</summary>
    public bool IsUseRankCheck(GameLib app, int use_idx, int skillID)
    {
        if ((uint)skillID >= (uint)GDAT.skill_use_rank_tbl.Length || !IsBtlPlayer(app, use_idx))
            return true;
        var ranks = GDAT.skill_use_rank_tbl[skillID];
        for (var element = 0; element < ranks.Length; element++)
            if (ranks[element] > 1 && GetCharaSkillLv(app, GetCharaID(app, use_idx), element) < ranks[element] - 1)
                return false;
        return true;
    }

    /// <summary>It goes to everybody but its user.</summary>
    public bool IsNonMeSkill(int skillID)
    {
        const int NotUser = -6;
        return SkillRow(skillID).AsSpan(SkillColumn.Value).Contains((short)NotUser);
    }

    /// <summary>Somebody of the same side, alive or not, stands beside a fighter.</summary>
    bool HasNeighbour(GameLib app, int fighter, bool isAlive)
    {
        const int Wide = 1, Deep = 4, BehindIt = 3;
        var isEnemy = fighter >= app.btl_ply_max;
        var (first, end) = isEnemy ? (app.btl_ply_max, app.btl_chr_max) : (0, isAlive ? app.btl_ply_max : FightersOfParty(app));
        for (var other = first; other < end; other++)
        {
            if (other == fighter || app.btl_chr_hp_write[other] > 0 != isAlive)
                continue;
            var (own, area) = (app.btl_chr_area[fighter], app.btl_chr_area[other]);
            if (isEnemy ? IsBtlEmyAreaRinsetu(own, area, app.btl_chr_size[other] switch { Deep => area + BehindIt, Wide => area + 1, _ => -1 }) : IsBtlAreaRinsetu(own, area))
                return true;
        }
        return false;
    }

    // Areas side by side: of the party (0 to 8), and of the enemies (9 to 17), who may fill two
    public bool IsBtlAreaRinsetu(int area, int area2) => (uint)area < (uint)GDAT.areaRinsetuChkTbl.Length && GDAT.areaRinsetuChkTbl[area].Contains((byte)area2);
    public bool IsBtlEmyAreaRinsetu(int area, int area2, int area3)
        => (uint)(area - GDAT.areaRinsetuChkTbl.Length) < (uint)GDAT.emyAreaRinsetuChkTbl.Length && GDAT.emyAreaRinsetuChkTbl[area - GDAT.areaRinsetuChkTbl.Length] is var beside
            && (beside.Contains((byte)area2) || beside.Contains((byte)area3));

    /// <summary>The command that a skill belongs to.</summary>
    public int BtlSkillModeGet(GameLib app, int skill) => IsSkillTypeMagic(skill) ? 2 : 9;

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
    public bool IsDamageTypeSkill(GameLib app, int sklNo) => SkillRow(sklNo)[SkillColumn.Kind] <= SkillKind.LastDamage;

    /// <summary>What equipment adds to a skill's power, and whether an effect of it is at work.</summary>
    public void BtlSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, ref int pow, int addValue)
    {
        const int MagicPower = 588;
        if (isMagicSkill(skillIdx) && GetBtlSoubiKouka(app, useIdx, MagicPower) is var percent && percent != 0)
            pow += Num.Div(Num.Pct(pow, percent), SkillRow(skillIdx)[SkillColumn.Hits]);
    }
}
