using GDATA;

/// <summary>Why a skill cannot be used: places in skl_err_str.</summary>
file static class Refusal
{
    public const int NoPoints = 1, NoTarget = 3, UsedUp = 7, NoCharge = 11, RankTooLow = 18;
}

/// <summary>Who can use a skill now. Refusals leave their reason in skl_use_err_code. At whom it can be aimed stands in SkillAims.cs.</summary>
public partial class gameSystem
{
    /// <summary>The fighter whose turn it is can use a skill now.</summary>
    public bool IsBtlSelectSkillUse(GameLib app, int skillID)
    {
        app.skillErroMsgType = 0;
        if (skillID < 0)
            return false;
        if (SkillRow(skillID)[SkillColumn.Effect] == SkillEffect.Revives && BtlLivingCountGet(app, Living.Members) == FightersOfParty(app))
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

    /// <summary>It could be used if points were no matter.</summary>
    public bool IsBtlSkillUseOK(GameLib app, int use_idx, int skillID, int mode) => IsBtlSkillUseOK(app, use_idx, skillID, 999, 10, mode);

    /// <summary>A fighter can use a skill with so many points. In another mode than 1 neither points nor targets count.</summary>
    public bool IsBtlSkillUseOK(GameLib app, int use_idx, int skillID, int gp, int bp, int mode)
    {
        var skill = SkillRow(skillID);
        var (effect, isForNeighbours) = (skill[SkillColumn.Effect], GetSkillTargetType(app, skillID, use_idx) == SkillRange.Neighbours);
        app.skl_use_err_code = 0;
        if (effect == SkillEffect.GivesNextTurn && app.turnQuickSkillUseFlg)
            return Refuses(app, Refusal.UsedUp);
        if (effect == SkillEffect.RaisesAny && isForNeighbours && !HasNeighbour(app, use_idx, isAlive: true))
            return Refuses(app, Refusal.NoTarget);
        if (skill[SkillColumn.Effect2] == SkillEffect.OnceABattle && app.hajaUseFlg[use_idx])
            return Refuses(app, Refusal.UsedUp);
        if (mode != 1)
            return true;
        if (!IsUseRankCheck(app, use_idx, skillID))
            return Refuses(app, Refusal.RankTooLow);
        if (IsNonMeSkill(skillID) && effect != SkillEffect.Revives && BtlLivingCountGet(app, use_idx < app.btl_ply_max ? Living.Party : Living.Enemies) <= 1)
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
        return SkillRow(skillID).AsSpan(SkillColumn.Value).Contains((short)SkillColumn.NotForUser);
    }

    /// <summary>Somebody of the same side, alive or not, stands beside a fighter.</summary>
    bool HasNeighbour(GameLib app, int fighter, bool isAlive)
    {
        var isEnemy = fighter >= app.btl_ply_max;
        var (first, end) = isEnemy ? (app.btl_ply_max, app.btl_chr_max) : (0, isAlive ? app.btl_ply_max : FightersOfParty(app));
        for (var other = first; other < end; other++)
        {
            if (other == fighter || app.btl_chr_hp_write[other] > 0 != isAlive)
                continue;
            var (own, area) = (app.btl_chr_area[fighter], app.btl_chr_area[other]);
            if (isEnemy ? IsBtlEmyAreaRinsetu(own, area, SecondAreaOf(app, other)) : IsBtlAreaRinsetu(own, area))
                return true;
        }
        return false;
    }

    // Areas side by side: of the party (0 to 8), and of the enemies (9 to 17), who may fill two
    public bool IsBtlAreaRinsetu(int area, int area2) => (uint)area < (uint)GDAT.areaRinsetuChkTbl.Length && GDAT.areaRinsetuChkTbl[area].Contains((byte)area2);
    public bool IsBtlEmyAreaRinsetu(int area, int area2, int area3)
        => area - BtlRow.Areas is var cell && (uint)cell < (uint)GDAT.emyAreaRinsetuChkTbl.Length
            && GDAT.emyAreaRinsetuChkTbl[cell].AsSpan().ContainsAny((byte)area2, (byte)area3);

    /// <summary>Its own skills are locked.</summary>
    public bool IsBtlKoyuuLock(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.SkillLock) != 0;

    /// <summary>The battle is one of the arena's rank.</summary>
    public bool IsThisTougijyouRank(GameLib app, int rank) => app.scr_flg[Flg.ArenaStart] != 0 && GetTougijyouRank(app) == rank;

    /// <summary>No skill costs less the first time.</summary>
    public bool IsFirstEnaziSkillChk(GameLib app, int skillID) => false;

    /// <summary>A skill's description with its powers, which stand between two &amp;, as a fighter has them; -1 for the plain ones.</summary>
    public string skl_setumei_chk(GameLib app, int idx, string text, int skill)
    {
        var parts = text.Split('&');
        for (var i = 1; i + 1 < parts.Length; i += 2)
            if (int.TryParse(parts[i], out var power))
                parts[i] = get_str_large_num(app, idx == -1 ? power : SkillPowerGet(app, idx, skill, power, 0, 0, 0, 0), 1);
        return get_pname_chg(app, string.Concat(parts));
    }
}
