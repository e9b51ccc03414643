using Valtena.Engine;

namespace RoREZ.Examples;

/// <summary>How each screen is opened to be looked at (<c>./play --screen NAME</c>) and to be tested: the screens tell it themselves.</summary>
public static class ScreenOpenings
{
    /// <summary>Every screen that there is, in the order of their names.</summary>
    public static IEnumerable<ScreenOpening> All => ScreenRegistry.Stems.Order(StringComparer.Ordinal).SelectMany(ScreenRegistry.Openings);

    /// <param name="wanted">A name, or a name and a phase: <c>Menu01_item:3</c>.</param>
    public static ScreenOpening? Find(string wanted)
    {
        var (name, phase) = wanted.Split(':') is [var before, var after] && int.TryParse(after, out var number) ? (before, number) : (wanted, -1);
        var openings = All.Where(opening => opening.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).ToList();
        return phase < 0 ? openings.FirstOrDefault() : openings.Find(opening => opening.Phase == phase) ?? openings.Select(opening => opening with { Phase = phase }).FirstOrDefault();
    }

    /// <summary>The names that come closest to a wrong one.</summary>
    public static IEnumerable<string> Near(string wanted) => Spelling.Near(wanted.Split(':')[0], All.Select(static opening => opening.Name));
}
