using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// "door house when story1 >= 26": until then somebody whom nobody sees stands in the doorway and says what is written below.
/// People can only ask for things that all hold, so a door with several conditions has a doorkeeper for each that may fail.
/// </summary>
static partial class ShutDoor
{
    [GeneratedRegex(@"^door (?<door>\S+) when (?<when>.+)$")]
    private static partial Regex DoorLine();

    [GeneratedRegex(@"^(?<left>.+?)\s*(?<how>>=|<=|=|<|>)\s*(?<right>\d+)$")]
    private static partial Regex Comparison();

    /// <summary>The doorkeepers of such a line; null for another line.</summary>
    public static IEnumerable<StoryLine>? Read(StoryLine line)
    {
        if (DoorLine().Match(line.Text) is not { Success: true } match)
            return null;
        var door = match.Groups["door"].Value;
        return Until(match.Groups["when"].Value)
            .Select((until, i) => new StoryLine(line.Number, $"person door:{door}:{i} at {door}, looks nothing, when {until}", line.Below));
    }

    /// <summary>Conditions of which one holds exactly as long as the given one does not.</summary>
    static IEnumerable<string> Until(string condition)
    {
        var parts = condition.Split(" and ", StringSplitOptions.TrimEntries);
        for (var i = 0; i < parts.Length; i++)
            foreach (var opposite in Opposites(parts[i]))
                yield return string.Join(" and ", [.. parts[..i], opposite]);
    }

    static string[] Opposites(string part)
    {
        const string Not = "not ";
        if (part.StartsWith(Not, StringComparison.Ordinal))
            return [part[Not.Length..].Trim()];
        if (Comparison().Match(part) is not { Success: true } match)
            return [Not + part];
        string[] signs = match.Groups["how"].Value switch { ">=" => ["<"], "<=" => [">"], "<" => [">="], ">" => ["<="], _ => ["<", ">"] };
        return [.. signs.Select(sign => $"{match.Groups["left"].Value} {sign} {match.Groups["right"].Value}")];
    }
}
