using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the story opens, and the play record.</summary>
public static partial class GDAT
{
    /// <summary>[story check]: variable, and the value that it must have reached.</summary>
    public static readonly short[][] storyHensuChkTbl = Table.Rows<short>(.., 2);

    /// <summary>[place in the quest book]: what players have by then.</summary>
    public static readonly StoryStep[] storyRoadTbl = Table.Records(
        Each.StoryQuest, row => new StoryStep(new(row.Next<int>(), row.Next<int>()), row.Next<int>(), row.Next<int>(), row.Next<int>(), row.Next<int>(), row.Next<int>()));

    /// <summary>Who has left the party for a while: member, story variable, its values when he leaves and when he is back.</summary>
    public static readonly short[][] storyAwayTbl = Table.Rows<short>(.., 4);

    /// <summary>When enemies are fought: their group, story variable, its value then.</summary>
    public static readonly short[][] storyFightTbl = Table.Rows<short>(.., 3);

    /// <summary>[line of the play record]: first variable, width (0 one, 1 two, 2 one and shown plus 1, 3 three variables), 0.</summary>
    public static readonly short[][] jyouhouHensuuTbl = Table.Rows<short>(Each.RecordLine, 3);
}
