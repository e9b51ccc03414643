/// <summary>Finds what somebody meant who has written a name wrongly.</summary>
public static class Spelling
{
    /// <summary>How many letters are to be changed, added or left out; with isWithin until the one stands anywhere in the other.</summary>
    public static int Distance(string one, string other, bool isWithin = false)
    {
        var row = isWithin ? new int[other.Length + 1] : [.. Enumerable.Range(0, other.Length + 1)];
        for (var i = 1; i <= one.Length; i++)
        {
            var before = row[0];
            row[0] = i;
            for (var j = 1; j <= other.Length; j++)
                (before, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, before + (one[i - 1] == other[j - 1] ? 0 : 1)));
        }
        return isWithin ? row.Min() : row[^1];
    }

    /// <summary>The names that come closest to a wrong one.</summary>
    public static IEnumerable<string> Near(string name, IEnumerable<string> names)
    {
        const int Most = 6;
        return names.Distinct().OrderBy(known => Distance(name.ToLowerInvariant(), known.ToLowerInvariant(), isWithin: true)).ThenBy(static known => known.Length).Take(Most);
    }
}
