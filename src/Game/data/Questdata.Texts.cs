using Valtena.Game.Data;

namespace QUESTDATA;

/// <summary>
/// What the quest book shows, and in which order. A quest has a number (0 to 51 the story, 130 to 164 what people ask for), and a
/// row of the order that lists it; the two differ.
/// </summary>
public static partial class QDAT
{
    /// <summary>[quest]: title.</summary>
    public static readonly string[] quest_name_tbl = Table.List<string>(Each.Quest);

    /// <summary>
    /// [quest]: story: up to six lines, free lines, then place and goal as the last two. Others: who asks, where, the request, free lines.
    /// </summary>
    public static readonly string[][] quest_setumei_tbl = Table.Rows<string>(Each.Quest, 8, 11);

    /// <summary>[quest of the story]: the warp destination where it leads, -1 for none.</summary>
    public static readonly short[] quest_place_tbl = Table.List<short>(Each.StoryQuest);

    /// <summary>Where quests of the story lead elsewhere than they say themselves, in the order of the story.</summary>
    public static readonly QuestStep[] quest_step_tbl = Table.Records(
        .., static row => new QuestStep(new(row.Next<int>(), row.Next<int>()), row.Next<int>() != 0, new(row.Next<int>(), row.Next<string>(), row.Next<string>()), [row.Next<string>(), row.Next<string>()]));

    /// <summary>[variable 259]: the face and the line that the main menu shows.</summary>
    public static readonly (int Face, string Line)[] siorData = Table.Records(1.., static row => (row.Next<int>(), row.Next<string>()));

    /// <summary>[row]: quest. Rows 0 to 89 are the story, 90 to 124 what people ask for.</summary>
    public static readonly short[] quest_narabi_tbl = Table.List<short>((QuestNumber.StoryRows + Hensu.SubQuestCount)..);

    /// <summary>[position in the quest book]: quest that somebody asks for.</summary>
    public static readonly short[] sub_quest_narabi_tbl = Table.List<short>(Each.SubQuest);

    /// <summary>Quests of the day; there are none.</summary>
    public static readonly short[] day_quest_narabi_tbl = Table.List<short>(..);
}
