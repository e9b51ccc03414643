using QUESTDATA;

/// <summary>Where the story leads, and what is to be done there.</summary>
/// <param name="Destination">Its warp destination; -1 for none.</param>
public readonly record struct StoryGoal(int Destination, string Place, string Purpose);

/// <summary>From a time on a quest leads elsewhere, or it is over and the next one has not begun.</summary>
/// <param name="Way">Lines for the quest book, where those of the quest lead elsewhere; free ones are empty.</param>
public readonly record struct QuestStep(StoryTime From, bool IsOver, StoryGoal Goal, string[] Way);

/// <summary>The one source of what the main menu, the quest book, the map of the world and saved games say about the way on.</summary>
public partial class gameSystem
{
    /// <summary>Where the story leads now.</summary>
    public StoryGoal GoalNow(GameLib app)
    {
        if (StepAt(StoryNow(app)) is > 0 and var step)
            return QDAT.quest_step_tbl[step - 1].Goal;
        var quest = get_now_quest(app, app.scr_flg, 0);
        return quest >= 0 && IsShowQuestStatus(app, quest) == QuestState.UnderWay
            ? new(QDAT.quest_place_tbl[quest], QDAT.quest_setumei_tbl[quest][^2], QDAT.quest_setumei_tbl[quest][^1])
            : new(-1, "場所：どこへでも", "目的：ひと休みする");
    }

    /// <summary>Behind its blank line the description of a quest tells the way. In some steps that is another one.</summary>
    static void TellWayOfStep(Span<string?> description, int step)
    {
        if (step != 0 && QDAT.quest_step_tbl[step - 1].Way is { } way && way[0].Length != 0)
            TellWay(description, way);
    }

    static void TellWay(Span<string?> description, string[] way)
    {
        var lines = description[(description.IndexOf(BeforeWay) + 1)..];
        for (var line = 0; line < lines.Length; line++)
            lines[line] = line < way.Length ? way[line] : "";
    }

    /// <summary>The blank line.</summary>
    public const string BeforeWay = " ";

    /// <summary>The row of the steps that holds at a time, counted from 1; 0 while the quest leads where it says itself.</summary>
    static int StepAt(StoryTime now)
    {
        var step = QDAT.quest_step_tbl.Length;
        while (step > 0 && now.IsBefore(QDAT.quest_step_tbl[step - 1].From)) // the small map asks in every frame
            step--;
        return step == 0 || QDAT.quest_step_tbl[step - 1].From.IsBefore(RoadAt(now).From) ? 0 : step;
    }
}
