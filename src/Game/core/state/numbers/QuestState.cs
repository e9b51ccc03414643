/// <summary>What a quest's flag says (Flg.Quests + quest).</summary>
public static class QuestState
{
    public const int NotOpen = 0, UnderWay = 1;

    /// <summary>Of the story: it is over. Of others: the goal is reached, and the reward waits.</summary>
    public const int Done = 2;

    public const int Rewarded = 3;
}

/// <summary>How quests are numbered. Saved games know exactly these: no further one can be added, also where a table has rows for it.</summary>
public static class QuestNumber
{
    /// <summary>Behind those of the story.</summary>
    public const int StoryEnd = 52;

    /// <summary>Those that somebody asks for (Hensu.SubQuests has their steps), then those of a day.</summary>
    public const int FirstSub = 130, FirstDaily = 165;

    /// <summary>Rows of quest_narabi_tbl that belong to the story; behind them come those that somebody asks for.</summary>
    public const int StoryRows = 90;

    /// <summary>The steps of a quest whose goal is reached.</summary>
    public const int AllSteps = 99;
}
