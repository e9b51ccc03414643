namespace Valtena.Engine;

/// <summary>Finds what somebody meant who has written a name wrongly.</summary>
public static class Spelling
{
    /// <summary>How many letters are to be changed, added, left out or swapped; with isWithin until the one stands anywhere in the other.</summary>
    public static int Distance(string one, string other, bool isWithin = false)
    {
        var changes = new int[one.Length + 1, other.Length + 1];
        for (var j = 1; j <= other.Length && !isWithin; j++)
            changes[0, j] = j;
        for (var i = 1; i <= one.Length; i++)
        {
            changes[i, 0] = i;
            for (var j = 1; j <= other.Length; j++)
            {
                changes[i, j] = Math.Min(Math.Min(changes[i - 1, j], changes[i, j - 1]) + 1, changes[i - 1, j - 1] + (one[i - 1] == other[j - 1] ? 0 : 1));
                if (i > 1 && j > 1 && (one[i - 2], one[i - 1]) == (other[j - 1], other[j - 2]))
                    changes[i, j] = Math.Min(changes[i, j], changes[i - 2, j - 2] + 1);
            }
        }
        return isWithin ? Enumerable.Range(0, other.Length + 1).Min(j => changes[one.Length, j]) : changes[one.Length, other.Length];
    }

    /// <summary>The names that come closest to a wrong one.</summary>
    public static IEnumerable<string> Near(string name, IEnumerable<string> names)
    {
        const int Most = 6;
        return names.Distinct().OrderBy(known => Distance(name.ToLowerInvariant(), known.ToLowerInvariant(), isWithin: true)).ThenBy(static known => known.Length).Take(Most);
    }

    /// <summary>", but there is 'NAME'", when one is near enough.</summary>
    public static string But(string name, IEnumerable<string> others)
        => others.MinBy(other => Distance(name, other)) is { } nearest && Distance(name, nearest) <= Math.Max(name.Length / 2, 1) ? $", but there is '{nearest}'" : "";
}
