using GDATA;

/// <summary>The 3 × 3 cells of a side: lines of three places.</summary>
file static class Cells
{
    public const int Count = 9, Width = 3;

    // Icons
    public const int Free = 234, Aim = 229, Reached = 230, FriendAim = 232, FriendReached = 233, FriendAround = 231;

    // Ranges
    public const int OwnRange = -1, LastSingle = 2, Neighbours = 18, WholeSide = 24, WholeSide2 = 25, FirstLine = 26;
}

/// <summary>Effects that change the power of a skill (skill_data_tbl).</summary>
file static class PowerBy
{
    public const int Speed = 148, Level = 296, LevelShare = 297;

    public static bool HasNone(int effect) => effect is SkillEffect.Heals or SkillEffect.HealsBoth or SkillEffect.Calls or 371 or 373;
}

/// <summary>How strong skills are and whom they reach.</summary>
public partial class gameSystem
{
    /// <summary>Power in percent; -1 for skills without any. Bit 0 of menuFlag: idx is a character, not a place in the battle.</summary>
    public int SkillPowerGet(GameLib app, int idx, int skillIdx, int pow, int addPow, int rankFlag, int targetIdx, int menuFlag)
    {
        var skill = SkillRow(skillIdx);
        if (IsNonDamageTypeSkill(skillIdx))
            return PowerBy.HasNone(skill[SkillColumn.Effect]) || PowerBy.HasNone(skill[SkillColumn.Effect2]) ? -1 : pow;
        if (app.battle_flg && !IsBtlChrActionTurn(app))
            return pow;
        var isMenu = (menuFlag & 1) != 0;
        if (isMenu)
            idx = hen_tairetu_idx_get(app, idx, idx, 0);
        var chr = GetCharaID(app, idx);
        if (IsPowSkill(skillIdx))
            pow += addPow;
        foreach (var kind in (ReadOnlySpan<int>)[PowerBy.Level, PowerBy.LevelShare])
            if (IsSkillFlgSame(skillIdx, kind) && IsPlayable(chr))
            {
                var factor = skill[skill[SkillColumn.Effect] == kind ? SkillColumn.Value : SkillColumn.Value2];
                var level = app.scr_hensu[Hensu.Level + chr] + 1;
                var more = kind == PowerBy.Level ? factor * level : Num.Div(level, factor);
                pow += Math.Min(more, skill[SkillColumn.Extra]) / SklKougekiKaisuuGet(app, skillIdx, 0, idx);
                break;
            }
        if (IsSkillFlgSame(skillIdx, PowerBy.Speed))
            pow += Num.Pct(isMenu ? chr_para_get(app, chr, Para.Spd) : app.btl_now_chr_agl[idx], skill[SkillColumn.Value]);
        BtlSkillIryokuAddSoubiKoukaExection(app, idx, skillIdx, ref pow, 0);
        if (IsDollSkill(skillIdx))
            pow += DollSystem.DollCtrl.CheckEquipKoukaIdx(idx, DollSystem.DollEffect.DOLL_SKILL_IRYOKU_UP);
        return pow;
    }

    /// <summary>Icons of nine cells for the range of a skill, or another range (-1: its own).</summary>
    public int[] GetSkillTargetArea(GameLib app, int skillId, int orRange, int chkChrIdx)
    {
        var range = orRange != Cells.OwnRange ? orRange
            : BtlPassiveKoukaExection(app, chkChrIdx, SkillEffect.Spreads, skillId) ? Cells.WholeSide : SkillRow(skillId)[SkillColumn.Range];
        var aim = GDAT.targetRangeKijyunAreaIdxTbl[range];
        var (atAim, around) = !IsSupportTypeSkill(skillId) ? (Cells.Aim, Cells.Reached)
            : (range == Cells.Neighbours ? Cells.FriendAround : Cells.FriendAim, Cells.FriendReached);
        var icons = new int[Cells.Count];
        for (var cell = 0; cell < icons.Length; cell++)
            icons[cell] = !IsReached(range, aim, cell) ? Cells.Free : cell == aim ? atAim : around;
        return icons;
    }

    /// <summary>Marks the cells that a range reaches around a cell.</summary>
    public void SkillTargetAreaWhetherSet(GameLib app, int targetRange, int area, sbyte[] skill_pos)
    {
        for (var cell = 0; cell < Cells.Count; cell++)
            skill_pos[cell] = (sbyte)(IsReached(targetRange, area, cell) ? 1 : 0);
    }

    bool IsReached(int range, int aim, int cell)
    {
        switch (range)
        {
            case <= Cells.LastSingle:
                return cell == aim;
            case Cells.WholeSide or Cells.WholeSide2:
                return true;
            case Cells.FirstLine:
                return cell < Cells.Width;
        }
        var shape = GDAT.skillTargetCheckAreaTbl[SkillTargetCheckAreaTblIdxGet(range)];
        var (line, place) = (cell / Cells.Width - aim / Cells.Width, cell % Cells.Width - aim % Cells.Width);
        for (var i = 0; i + 1 < shape.Length; i += 2)
            if (shape[i] == line && shape[i + 1] == place)
                return true;
        return false;
    }

    /// <summary>The row of skillTargetCheckAreaTbl that has the shape of a range.</summary>
    public int SkillTargetCheckAreaTblIdxGet(int tagRange) => tagRange switch
    {
        3 or 5 or 6 or 11 or 22 => 2,
        4 or 12 => 3,
        9 => 9,
        13 => 12,
        14 or 15 or 17 or 18 => 4,
        16 => 13,
        19 => 6,
        20 => 7,
        21 => 8,
        23 => 1,
        27 => 15,
        28 or 31 => 5,
        29 => 16,
        30 => 17,
        _ => 0,
    };

    public void skill_wait_draw(GameLib app, int skillID, int charaID, int x, int y, int color, int rgb) { } // later: draws the time
    public void SkillIryokuDraw(GameLib app, int skillID, int charaID, int x, int y, int color) { } // later: draws the power
}
