/// <summary>Whom an action reaches: the list of targets, and the ranges that fill it.</summary>
public partial class gameSystem
{
    /// <summary>Empties the list.</summary>
    public void BtlTargetReset(GameLib app) { } // later:

    /// <summary>Adds a fighter.</summary>
    public int BtlTargetSet(GameLib app, int idx, int reflectEffectDraw) => idx; // later:

    /// <summary>Adds those whom a range reaches from an area.</summary>
    public void BtlTargetSetRange(GameLib app, int area, int tagRange, int reflectEffectDraw) { } // later:

    /// <summary>The enemy on an area, also where a large one only reaches; -1 for none.</summary>
    public int BtlEmyAreaIdxGet(GameLib app, int area) => -1; // later:

    /// <summary>Somebody alive of the same side in place of a fallen target: the first one, or anyone (1).</summary>
    public int BtlChangeDeathTarget(GameLib app, int target, int mode) => target; // later:

    /// <summary>The range of a skill for a fighter.</summary>
    public int GetSkillTargetType(GameLib app, int sklIdx, int showChrIdx) => 0; // later:

    /// <summary>How the command under way is aimed: 1 by columns, 2 by rows, 4 to 9 fixed.</summary>
    public int BtlAtkRangeTyepGet(GameLib app) => 0; // later:
}
