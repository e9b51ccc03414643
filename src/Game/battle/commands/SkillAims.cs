/*
 * Answers two questions about a fighter: whether the command under way can be aimed at it
 * (IsBtlTargetSetOk), and whether the chosen skill or item works on it
 * (IsBtlOneTargetKoukaEffective). The command is read from app, as btl_com_dat with
 * selectSkillIdx, or with itemIdx as a place in have_item_list, so these must be set before a
 * call. The first test filters the target lists as they are filled; the second is asked when the
 * player decides. Item ranges come from BtlGetItemTarget, which lets the user's gear widen them.
 */
using GDATA;

/// <summary>At whom skills and items can be aimed, and on whom they work.</summary>
public partial class gameSystem
{
    /// <summary>It can be aimed at now.</summary>
    public bool IsBtlTargetSetOk(GameLib app, int idx)
    {
        // Both refusals concern a user aiming at itself: with a skill that gives the next turn, or
        // with one marked as not for its user. selectSkillIdx counts only while the command is a
        // skill.
        if (IsBtlSkillUse(app) && (IsBtlNonMeUseSkill(app, app.selectSkillIdx, idx) || (IsNonMeSkill(app.selectSkillIdx) && idx == GetActQueHeadChara(app))))
            return false;
        var (isOfParty, revives) = (IsBtlPlayer(app, idx), IsRevivalUseOk(app));
        // The target must live, unless the command revives: then it must have fallen. A full-MP
        // item passes for a party member in either state.
        return IsBtlAliveChr(app, idx) != revives && (!revives || isOfParty || idx >= app.btl_ply_max)
            || (isOfParty && app.btl_com_dat == BtlCommand.Item && EffectOfItem(app.have_item_list[app.itemIdx]) == ItemEffect.FullMp);
    }

    /// <summary>Whoever acts cannot use it on itself.</summary>
    public bool IsBtlNonMeUseSkill(GameLib app, int skillID, int idx)
    {
        return idx == GetActQueHeadChara(app) && SkillRow(skillID)[SkillColumn.Effect] == SkillEffect.GivesNextTurn;
    }

    /// <summary>The command under way revives.</summary>
    public bool IsRevivalUseOk(GameLib app)
        => IsBtlSkillUse(app) ? IsSkillFlgSame(app.selectSkillIdx, SkillEffect.Revives)
            : app.btl_com_dat == BtlCommand.Item && EffectOfItem(app.have_item_list[app.itemIdx]) == ItemEffect.Revives;

    static int EffectOfItem(int item) => GDAT.item_dat_tbl[item][2];

    /// <summary>It lives, or is expected to.</summary>
    public bool IsBtlAliveChr(GameLib app, int idx) => app.btl_chr_hp[idx] > 0 || IsRevivalExpected(app, idx);

    /// <summary>Nobody is expected back.</summary>
    public bool IsRevivalExpected(GameLib app, int idx) => false;

    /// <summary>Called dolls of the party that live.</summary>
    public int BtlPlyHitogataCountGet(GameLib app)
    {
        var count = 0;
        // Searches the places from FightersOfParty up to btl_ply_max, and goes by btl_chr_hp_write
        // where IsBtlAliveChr reads btl_chr_hp.
        for (var fighter = FightersOfParty(app); fighter < app.btl_ply_max; fighter++)
            count += app.btl_chr_hp_write[fighter] > 0 && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 ? 1 : 0;
        return count;
    }

    /// <summary>The choice works on an enemy.</summary>
    public bool IsBtlEmySkillKoukaOk(GameLib app, int emyIdx)
        => app.btl_com_dat != BtlCommand.Item || IsBtlOneTargetKoukaEffective(app, app.have_item_list[app.itemIdx], emyIdx);

    /// <summary>A skill or an item works on somebody.</summary>
    public bool IsBtlOneTargetKoukaEffective(GameLib app, int dat, int target)
    {
        var (lives, isDoll) = (IsBtlAliveChr(app, target), (app.btl_chr_flg2[target] & BtlFlg2.Doll) != 0);
        if (app.btl_com_dat == BtlCommand.Item)
            return IsItemEffective(app, dat, target, lives, isDoll);
        if (!IsBtlSkillUse(app))
            return true;
        var skill = SkillRow(dat);
        return (lives ? skill[SkillColumn.Effect] != SkillEffect.Revives : IsRevivalSkill(app, dat))
            && (skill[SkillColumn.Value2] != SkillColumn.NotForUser || target != GetActQueHeadChara(app))
            && (!isDoll || IsBtlHitogataSkillEffective(app, dat, target));
    }

    bool IsItemEffective(GameLib app, int item, int target, bool lives, bool isDoll)
    {
        const int NotForUser = 0x20000, ForDolls = 0x40100011;
        var actor = GetActQueHeadChara(app);
        // With range 0 the state of the target counts: a reviving item fails on the living, and on
        // the fallen all fail but reviving and full-MP items. Other ranges skip this test.
        if (BtlGetItemTarget(app, actor, item) == 0
            && EffectOfItem(item) is var kind && (lives ? kind == ItemEffect.Revives : kind is not (ItemEffect.Revives or ItemEffect.FullMp)))
            return false;
        // A missing or short row gives 0. Then a doll is refused, as no ForDolls bit is set, and
        // anybody else is accepted.
        var effects = (uint)item < (uint)GDAT.btlItemDataTbl.Length && GDAT.btlItemDataTbl[item] is [_, _, var word, ..] ? word : 0;
        return (target != actor || (effects & NotForUser) == 0) && (!isDoll || (effects & ForDolls) != 0);
    }

    /// <summary>The range of an item for a fighter.</summary>
    public int BtlGetItemTarget(GameLib app, int chrIdx, int item)
    {
        if ((uint)item >= (uint)GDAT.btlItemDataTbl.Length || GDAT.btlItemDataTbl[item] is not [_, var range, ..])
            return 0;
        return range == SkillRange.One && soubi_kouka_chk(app, chrIdx, GearEffect.ItemsForAll, 0, -1) != 0 ? SkillRange.Side : range;
    }

    /// <summary>It reaches further than others would with it.</summary>
    public bool IsItemHaniChg(GameLib app, int itemID, int showChrIdx)
        => GDAT.btlItemDataTbl[itemID] is [_, var usual, ..] && BtlGetItemTarget(app, showChrIdx, itemID) != usual;
}
