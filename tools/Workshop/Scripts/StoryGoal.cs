using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>"goal レイナ 「…」": what the main menu says from now on beside place and goal.</summary>
/// <param name="Text">As saved games' numbers stand for it: "レイナ 「…」".</param>
sealed partial record StoryGoal(string Text, int Face, string Said)
{
    /// <summary>Lines of the menu, and letters in each.</summary>
    public const int Lines = 2, Letters = 8;

    [GeneratedRegex(@"^goal (?:(?<who>\S+) )?「(?<text>[^」]+)」$")]
    private static partial Regex Written();

    /// <summary>A line of a script; null when it is about something else.</summary>
    public static StoryGoal? Read(string line)
        => Written().Match(line) is { Success: true } match && (match.Groups["who"] is { Success: true } who ? who.Value : PlaceGoals.Nobody) is var face
            ? new($"{face} 「{match.Groups["text"].Value}」", PlaceGoals.Faces.FirstOrDefault(one => one.Who == face).Icon, match.Groups["text"].Value) : null;

    /// <summary>What is wrong with it.</summary>
    public string? Problem
        => Face == 0 ? $"the menu has faces of {string.Join(", ", PlaceGoals.Faces.SkipLast(1).Select(static one => one.Who))} only"
            : Said.Split('／') is var lines && (lines.Length > Lines || lines.Any(static one => one.Length > Letters)) ? $"the menu has room for {Lines} lines of {Letters} letters; '／' parts them" : null;
}
