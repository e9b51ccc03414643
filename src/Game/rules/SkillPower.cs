/*
 * Works out how strong a skill is and which cells it reaches, and draws time and power as numbers.
 * SkillPowerGet starts from a base power and adds bonuses step by step; SkillIryokuDraw calls it
 * with the menu flag and adds the strikes. GetSkillTargetArea and SkillTargetAreaWhetherSet both
 * ask IsReached about each of the nine cells, the one for icons, the other for marks. IsReached
 * answers simple ranges itself and looks up the others as shapes around the aimed cell.
 */
using GDATA;

/// <summary>The 3 × 3 cells of a side: lines of three places.</summary>
file static class Cells
{
    public const int Count = 9, Width = 3;

    // Icons
    public const int Free = 234, Aim = 229, Reached = 230, FriendAim = 232, FriendReached = 233, FriendAround = 231;
}

/// <summary>Patterns around the numbers of skills.</summary>
file static class SkillSign
{
    public const int Power = 673, Plus = 727, Minus = 728, Percent = 806, Times = 808, Width = 10;
}

/// <summary>How strong skills are and whom they reach.</summary>
public partial class gameSystem
{
    /// <summary>Power in percent; -1 for skills without any. Bit 0 of menuFlag: idx is a character, not a place in the battle.</summary>
    public int SkillPowerGet(GameLib app, int idx, int skillIdx, int pow, int addPow, int rankFlag, int targetIdx, int menuFlag)
    {
        var skill = SkillRow(skillIdx);
        // Skills without damage leave here, before any bonus: -1 if either effect has no power to
        // show, else the base power as it was passed.
        if (IsNonDamageTypeSkill(skillIdx))
            return HasNoPower(skill[SkillColumn.Effect]) || HasNoPower(skill[SkillColumn.Effect2]) ? -1 : pow;
        if (app.battle_flg && !IsBtlChrActionTurn(app))
            return pow;
        var isMenu = (menuFlag & 1) != 0;
        // From here on idx has to be a place in the order, since GetCharaID and the bonuses below
        // take one; a character's number from the menu is turned into its place first.
        if (isMenu)
            idx = hen_tairetu_idx_get(app, idx, idx, 0);
        var chr = GetCharaID(app, idx);
        if (IsPowSkill(skillIdx))
            pow += addPow;
        // Only the first kind that matches counts, so a skill with both effects grows by
        // PowerByLevel alone.
        foreach (var kind in (ReadOnlySpan<int>)[SkillEffect.PowerByLevel, SkillEffect.PowerByLevelShare])
            if (IsSkillFlgSame(skillIdx, kind) && IsPlayable(chr))
            {
                // Each effect has its own value column, so the factor is read from the one beside
                // the effect that matched.
                var factor = skill[skill[SkillColumn.Effect] == kind ? SkillColumn.Value : SkillColumn.Value2];
                // Levels are stored from 0, hence the 1. At level 20 a factor of 5 gives 100 by
                // PowerByLevel, but 4 by the share.
                var level = app.scr_hensu[Hensu.Level + chr] + 1;
                var more = kind == SkillEffect.PowerByLevel ? factor * level : Num.Div(level, factor);
                // Extra caps the bonus for the whole skill before it is split among the strikes,
                // rounded down: 60 capped at 50 over 4 strikes adds 12 to each. The number of
                // strikes must not be 0.
                pow += Math.Min(more, skill[SkillColumn.Extra]) / SklKougekiKaisuuGet(app, skillIdx, 0, idx);
                break;
            }
        // The menu reads the speed by character, the battle its current agility by place, so idx
        // and chr must not be swapped.
        if (IsSkillFlgSame(skillIdx, SkillEffect.PowerByAgility))
            pow += Num.Pct(isMenu ? chr_para_get(app, chr, Para.Spd) : app.btl_now_chr_agl[idx], skill[SkillColumn.Value]);
        BtlSkillIryokuAddSoubiKoukaExection(app, idx, skillIdx, ref pow, 0);
        if (IsDollSkill(skillIdx))
            pow += DollSystem.DollCtrl.CheckEquipKoukaIdx(idx, DollSystem.DollEffect.DOLL_SKILL_IRYOKU_UP);
        return pow;
    }

    /// <summary>
    /// Asked only for skills that IsNonDamageTypeSkill accepts; a damaging skill that also has
    /// HealsBoth keeps its power.
    /// </summary>
    static bool HasNoPower(int effect)
        => effect is SkillEffect.Heals or SkillEffect.HealsBoth or SkillEffect.Calls or SkillEffect.NoPower or SkillEffect.Revives4;

    /// <summary>Icons of nine cells for the range of a skill, or another range (-1: its own).</summary>
    public int[] GetSkillTargetArea(GameLib app, int skillId, int orRange, int chkChrIdx)
    {
        const int OwnRange = -1;
        // The passive effect widens only the skill's own range, not one that was passed in.
        // BtlSkillUseInit applies the same rule when a target is chosen, so change both together.
        var range = orRange != OwnRange ? orRange
            : BtlPassiveKoukaExection(app, chkChrIdx, PassiveEffect.HealsEverybody, skillId) ? SkillRange.Side : SkillRow(skillId)[SkillColumn.Range];
        var aim = GDAT.targetRangeKijyunAreaIdxTbl[range];
        var (atAim, around) = !IsSupportTypeSkill(skillId) ? (Cells.Aim, Cells.Reached)
            : (range == SkillRange.Neighbours ? Cells.FriendAround : Cells.FriendAim, Cells.FriendReached);
        var icons = new int[Cells.Count];
        // Reach is tested before the aim, so an aimed cell that its shape leaves out is shown as
        // free.
        for (var cell = 0; cell < icons.Length; cell++)
            icons[cell] = !IsReached(range, aim, cell) ? Cells.Free : cell == aim ? atAim : around;
        return icons;
    }

    /// <summary>Marks the cells that a range reaches around a cell.</summary>
    public void SkillTargetAreaWhetherSet(GameLib app, int targetRange, int area, sbyte[] skill_pos)
    {
        // Writes all nine entries, zeros too, so marks from an earlier call do not remain. The
        // array needs at least nine.
        for (var cell = 0; cell < Cells.Count; cell++)
            skill_pos[cell] = (sbyte)(IsReached(targetRange, area, cell) ? 1 : 0);
    }

    bool IsReached(int range, int aim, int cell)
    {
        switch (range)
        {
            // Takes in negative ranges as well, so they reach just the aimed cell and do not get
            // to the shape table.
            case <= SkillRange.User:
                return cell == aim;
            case SkillRange.Side or SkillRange.Everyone:
                return true;
            case SkillRange.BothFrontRows:
                return cell < Cells.Width;
        }
        // A shape is a flat list of pairs, line and place, counted from the aimed cell.
        var shape = GDAT.skillTargetCheckAreaTbl[SkillTargetCheckAreaTblIdxGet(range)];
        // Lines and places are compared apart so that a shape does not wrap round an edge. From
        // aim 4, cell 2 is (-1, 1); from aim 2, cell 3 is (1, -2) and not a neighbour.
        var (line, place) = (cell / Cells.Width - aim / Cells.Width, cell % Cells.Width - aim % Cells.Width);
        for (var i = 0; i + 1 < shape.Length; i += 2)
            if (shape[i] == line && shape[i + 1] == place)
                return true;
        return false;
    }

    /// <summary>The row of skillTargetCheckAreaTbl that has the shape of a range.</summary>
    public int SkillTargetCheckAreaTblIdxGet(int tagRange) => tagRange switch
    {
        SkillRange.FrontRow or SkillRange.BackRow or SkillRange.MiddleRow or SkillRange.Row or SkillRange.OwnRow => 2,
        SkillRange.TwoFrontRows or SkillRange.TwoRows => 3,
        SkillRange.OuterColumns => 9,
        SkillRange.OuterRows => 12,
        SkillRange.Cross or SkillRange.CrossInCentre or SkillRange.User2 or SkillRange.Neighbours => 4,
        SkillRange.LongCross => 13,
        SkillRange.TwoOfRow => 6,
        SkillRange.TwoOfColumn => 7,
        SkillRange.Square => 8,
        SkillRange.TwoColumns => 1,
        SkillRange.Ring => 15,
        SkillRange.DiagonalsInCentre or SkillRange.Diagonals => 5,
        SkillRange.Diagonal => 16,
        SkillRange.Diagonal2 => 17,
        _ => 0,
    };

    // Drawn as numbers

    /// <summary>The time that a skill takes, with its sign.</summary>
    public void skill_wait_draw(GameLib app, int skillID, int charaID, int x, int y, int color, int rgb)
    {
        if (IsPassiveSkill(skillID))
        {
            draw_minus_middle(app, x, y, 1, 0, color);
            return;
        }
        var wait = GetSkillWait(app, skillID, charaID);
        // The sign is drawn apart from the amount and moves left for a third digit: -120 puts the
        // minus at x - 30, -50 at x - 20. A time of 0 gets a plus.
        draw_ptn_rgbF(app, wait < 0 ? SkillSign.Minus : SkillSign.Plus, x - (Math.Abs(wait) >= 100 ? 30 : 20), y, rgb);
        draw_kazu_middle(app, Math.Abs(wait), 1, x, y, color, 100);
        draw_ptn_rgbF(app, SkillSign.Percent, x + SkillSign.Width, y, rgb);
    }

    /// <summary>The power of a skill behind its heading: in percent, or by the number of strikes.</summary>
    public void SkillIryokuDraw(GameLib app, int skillID, int charaID, int x, int y, int color)
    {
        const int ToValue = 80, Pale = 5;
        var skill = SkillRow(skillID);
        var alpha = color == Pale ? 25 : 100;
        draw_ptn_alphaF(app, SkillSign.Power, x, y, alpha);
        x += ToValue;
        // Healing and reviving keep their percentage in different columns. This has to come before
        // the test for skills without damage, which would draw a dash for Heals. Only the first
        // effect is looked at.
        int? share = skill[SkillColumn.Effect] switch
        {
            SkillEffect.HealsShare2 or SkillEffect.HealsShare => skill[SkillColumn.Value],
            SkillEffect.Heals => skill[SkillColumn.Extra],
            SkillEffect.Revives2 => skill[SkillColumn.Power],
            _ => null,
        };
        if (share is { } value)
        {
            draw_kazu_middle(app, value, 1, x, y, color, alpha);
            draw_ptn_alphaF(app, SkillSign.Percent, x + SkillSign.Width, y, alpha);
            return;
        }
        if (IsNonDamageTypeSkill(skillID) || IsPassiveSkill(skillID))
        {
            draw_minus_middle(app, x, y, 1, 0, color);
            return;
        }
        // The final 1 says that charaID is a character and not a place in battle.
        draw_kazu_middle(app, SkillPowerGet(app, charaID, skillID, skill[SkillColumn.Power], 0, 0, 0, 1), 1, x, y, color, alpha);
        if (!IsBtlSkillMultiAttackType(skillID))
            return;
        draw_ptn_alphaF(app, SkillSign.Times, x + SkillSign.Width, y, alpha);
        draw_kazu_middle(app, skill[SkillColumn.Hits], 1, x + 3 * SkillSign.Width, y, color, alpha);
        if (!IsSkillFlgSame(skillID, SkillEffect.MoreHits))
            return;
        // The minus serves as a dash between the fewest and the most strikes: Hits 2 and Extra 3
        // are drawn as 2, dash, 5.
        draw_ptn_alphaF(app, SkillSign.Minus, x + 4 * SkillSign.Width, y, alpha);
        draw_kazu_middle(app, skill[SkillColumn.Hits] + skill[SkillColumn.Extra], 1, x + 6 * SkillSign.Width, y, color, alpha);
    }
}
