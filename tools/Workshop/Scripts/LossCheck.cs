using Valtena.Game.Data;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Tells of what somebody teaches, asks for or gives that nobody else has, when what he says first hides it for good from some time on:
/// who comes late would never get it.
/// </summary>
static class LossCheck
{
    const string Recipes = "tables/crafting/chip_craft_tbl.tsv";

    /// <param name="talks">What one person says, the first that holds: since when, its first line's number, and all that it can come to.</param>
    public static void Check(Job job, StoryNames names, IReadOnlyList<(StoryCondition? When, int Line, StoryLine[] Lines)> talks)
    {
        for (var i = 1; i < talks.Count; i++)
            if (talks[i].When?.Latest == null && talks.Take(i).FirstOrDefault(static other => other.When?.IsForGood == true) is { When: { First: var (chapter, value) } } hides
                && !Array.Exists(talks[i].Lines, IsStory) && Array.Find(talks[i].Lines, line => IsOnlyHere(job, names, line)) is { } lost)
                job.Problem(talks[i].Line, $"from {chapter}/{value} on nobody comes to '{lost.Text}' any more: line {hides.Line} is said first. Put this above it, or say with 'when' until when it is meant");
    }

    /// <summary>The story waits for it: nobody is later than that without it.</summary>
    static bool IsStory(StoryLine line) => line.Text.StartsWith("story", StringComparison.Ordinal) && line.Text.Contains(" becomes ", StringComparison.Ordinal);

    static bool IsOnlyHere(Job job, StoryNames names, StoryLine line) => line.Text.Split(' ') switch
    {
        ["learn", "formation", _] or [_, "learns", _] => true,
        ["quest", var quest, .., "begins" or "done" or "over"] => names.Known("quest", quest) >= QuestNumber.FirstSub,
        ["find" or "give", var item, ..] => names.Known("item", item) is { } recipe && job.TryRead(Recipes) != null
            && new TableFile(job.ReadTable(Recipes)).Rows<int>(.., 8, 8).Any(row => row[1] == recipe),
        _ => false,
    };
}
