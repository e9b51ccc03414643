using Valtena.Game.Data;

namespace GDATA;

/// <summary>Lists that go with the skills: their staging, their ranges, what unlocks them.</summary>
public static partial class GDAT
{
    /// <summary>Skills that are drawn without an effect; 999 matches none.</summary>
    public static readonly short[] nonEffectSkillTbl = Table.List<short>(..);

    /// <summary>[skill]: motion when it is started: 0 none, 1 casting, 2 striking.</summary>
    public static readonly byte[] skl_hatudou_motion_type = Table.List<byte>(Each.Skill);

    /// <summary>Skills for whose start effect the battle always waits.</summary>
    public static readonly int[] waitSkillTbl = Table.List<int>(..);

    /// <summary>Skills for whose start effect the battle never waits.</summary>
    public static readonly int[] nonWaitSkillTbl = Table.List<int>(..);

    /// <summary>Skills that take no correction when they aim at a back area; 999 matches none.</summary>
    public static readonly int[] nonHoseiSkillTbl = Table.List<int>(..);

    /// <summary>Target ranges that cannot be moved.</summary>
    public static readonly int[] lockSkillTypeTbl = Table.List<int>(..);

    /// <summary>Five pairs: status bit of a raised parameter, its turn counter.</summary>
    public static readonly int[] chk_stup_list = Table.List<int>(2 * Each.RaisedParameter);

    /// <summary>[skill 0 to 46][kind of stone]: stones that unlock it.</summary>
    public static readonly short[][] skill_shouhi_item_tbl = Table.Rows<short>(47, 4);

    /// <summary>[shape]: pairs of row and column beside the chosen cell.</summary>
    public static readonly short[][] skillTargetCheckAreaTbl = Table.Rows<short>(18, 4, 16);

    /// <summary>[target range]: cell that the skill screens take as the chosen one, 99 none.</summary>
    public static readonly byte[] targetRangeKijyunAreaIdxTbl = Table.List<byte>(32);
}
