namespace Valtena.Engine;

/// <summary>
/// Names for places in the painter's order, from the back to the front. What stands on a later line is painted over what stands on an
/// earlier one, whatever their depth. The game gives the names once; line 0 is where things without a line are.
/// </summary>
public static class SortingLines
{
    static readonly Dictionary<string, int> numbers = [];
    static string[] names = [""];

    public static void Declare(params IEnumerable<string> fromBackToFront)
    {
        names = ["", .. fromBackToFront];
        numbers.Clear();
        for (var i = 0; i < names.Length; i++)
            numbers.Add(names[i], i);
    }

    /// <summary>0 when nobody knows the name.</summary>
    public static int Of(string name) => numbers.GetValueOrDefault(name);

    public static string NameOf(int line) => (uint)line < (uint)names.Length ? names[line] : "";
}
