/// <summary>How strong skills are and whom they reach.</summary>
public partial class gameSystem
{
    /// <summary>Power in percent; -1 for skills without any. Bit 0 of menuFlag: idx is a character, not a place in the battle.</summary>
    public int SkillPowerGet(GameLib app, int idx, int skillIdx, int pow, int addPow, int rankFlag, int targetIdx, int menuFlag)
        => pow; // later: with what its user adds

    /// <summary>Icons of nine cells for the range of a skill, or another range (-1: its own).</summary>
    public int[] GetSkillTargetArea(GameLib app, int skillId, int orRange, int chkChrIdx)
        => [234, 234, 234, 234, 234, 234, 234, 234, 234]; // later: by the range

    /// <summary>Marks the cells that a range reaches around a cell.</summary>
    public void SkillTargetAreaWhetherSet(GameLib app, int targetRange, int area, sbyte[] skill_pos) { } // later: by the table
    public int SkillTargetCheckAreaTblIdxGet(int tagRange) => 0; // later: the table's row of a range
    public void skill_wait_draw(GameLib app, int skillID, int charaID, int x, int y, int color, int rgb) { } // later: draws the time
    public void SkillIryokuDraw(GameLib app, int skillID, int charaID, int x, int y, int color) { } // later: draws the power
}
