using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>"goal レイナ 「…」": what the main menu says from now on beside place and goal.</summary>
/// <param name="Text">As saved games' numbers stand for it: "レイナ 「…」".</param>
sealed partial record StoryGoal(string Text, int Face, string Said)
{
    /// <summary>Lines of the menu, and letters in each.</summary>
    public const int Lines = 2, Letters = 8;

    /// <summary>Faces of the menu, in the party's order; the last is nobody's.</summary>
    const int FirstFace = 188;

    static readonly string[] faces = ["アルト", "レイナ", "エド･ガル", "ホノ-ホノ", "nobody"];

    [GeneratedRegex(@"^goal (?:(?<who>\S+) )?「(?<text>[^」]+)」$")]
    private static partial Regex Written();

    /// <summary>A line of a script; null when it is about something else.</summary>
    public static StoryGoal? Read(string line)
        => Written().Match(line) is { Success: true } match && (match.Groups["who"] is { Success: true } who ? who.Value : faces[^1]) is var face
            ? new($"{face} 「{match.Groups["text"].Value}」", FirstFace + Array.IndexOf(faces, face), match.Groups["text"].Value) : null;

    /// <summary>What is wrong with it.</summary>
    public string? Problem
        => Face < FirstFace ? $"the menu has faces of {string.Join(", ", faces.SkipLast(1))} only"
            : Said.Split('／') is var lines && (lines.Length > Lines || lines.Any(static one => one.Length > Letters)) ? $"the menu has room for {Lines} lines of {Letters} letters; '／' parts them" : null;
}
