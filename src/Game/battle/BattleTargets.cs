/// <summary>Whom an action can reach.</summary>
public partial class gameSystem
{
    /// <summary>Begins the choice among the party (0) or the enemies (1).</summary>
    public void BtlFastTargetSet(GameLib app, int mode) { } // later: the first target
    public void TargetAreaEfectRset(GameLib app, int mode) { } // later: its marks on the ground

    /// <summary>The range of an item or a skill for a fighter.</summary>
    public int BtlGetItemTarget(GameLib app, int chrIdx, int item) => 0; // later: by the table
    public int GetSkillTargetType(GameLib app, int sklIdx, int showChrIdx) => 0; // later: by the table

    /// <summary>Adds those whom a range reaches from an area to the targets, and whether a fighter is one of them.</summary>
    public void BtlTargetSetRange(GameLib app, int area, int tagRange, int reflectEffectDraw) { } // later: adds them
    public bool IsTargetSetChr(GameLib app, int index) => false; // later: looks at the list
}
