/// <summary>What rules and screens ask of skills and items in battle. Refusals leave their reason in skl_use_err_code.</summary>
public partial class gameSystem
{
    public bool IsBtlSelectSkillUse(GameLib app, int skillID) => false; // later: by cost and need
    public bool IsBtlItemUseOK(GameLib app, int item) => false; // later: by kind and need

    /// <summary>A fighter can use a skill with so many points. Outside a battle (not mode 1) only what heals or always works.</summary>
    public bool IsSkillUseOK(GameLib app, int use_idx, int skillID, int gp, int bp, int mode) => false; // later: by cost and need

    public bool IsBtlItem(GameLib app, int item) => false; // later: by the table

    /// <summary>The item's effect is not at work already.</summary>
    public bool IsPossibleBtlItem(GameLib app, int item) => true; // later: better drops run out first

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
        else if (IsSkillFlgSame(skl_no, SkillEffect.HitsWhenWell) && app.have_item_list_max > 0 && app.have_item_list[0] is >= 0 and var target
            && app.btl_chr_hp_write[target] >= Num.Pct(app.btl_chr_hp_max[target], skill[SkillColumn.Value]))
            hits = more;
        return Math.Max(hits, 1);
    }

    /// <summary>The same of a character.</summary>
    public int SklKougekiKaisuuGetChr(GameLib app, int skl_no, int mode, int charaID)
        => SklKougekiKaisuuGet(app, skl_no, mode, hen_tairetu_idx_get(app, charaID, 0, 0));
    public bool IsDamageTypeSkill(GameLib app, int sklNo) => SkillRow(sklNo)[SkillColumn.Kind] <= SkillKind.LastDamage;

    /// <summary>The command under way summons somebody.</summary>
    public bool IsBtlShoukanAction(GameLib app) => false; // later: by the skill

    /// <summary>What equipment adds to a skill's power, and whether an effect of it is at work.</summary>
    public void BtlSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, ref int pow, int addValue)
    {
        const int MagicPower = 588;
        if (isMagicSkill(skillIdx) && GetBtlSoubiKouka(app, useIdx, MagicPower) is var percent && percent != 0)
            pow += Num.Div(Num.Pct(pow, percent), SkillRow(skillIdx)[SkillColumn.Hits]);
    }

    public bool IsBtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0, int chkData3 = 0) => false; // later: asks the equipment

    /// <summary>Takes points from a fighter, or gives them when above 0, after some frames.</summary>
    public void BtlDamageReqCtrl(GameLib app, int idx, int damage, int damFlg, int time, int wait, int costFlg = 0, int linkIdx = -1) { } // later: asks for it
}
