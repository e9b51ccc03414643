using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the story opens, and the play record.</summary>
public static partial class GDAT
{
    /// <summary>[story check]: variable, and the value that it must have reached.</summary>
    public static readonly short[][] storyHensuChkTbl = Table.Rows<short>(.., 2);

    /// <summary>[place in the quest book]: story variable, its value from then on, 章, level of the party, last town or -1, members.</summary>
    public static readonly short[][] storyRoadTbl = Table.Rows<short>(Each.StoryQuest, 6);

    /// <summary>When enemies are fought: their group, story variable, its value then.</summary>
    public static readonly short[][] storyFightTbl = Table.Rows<short>(.., 3);

    /// <summary>[line of the play record]: first variable, width (0 one, 1 two, 2 one and shown plus 1, 3 three variables), 0.</summary>
    public static readonly short[][] jyouhouHensuuTbl = Table.Rows<short>(Each.RecordLine, 3);
}
