using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Valtena.Game.Data;

/// <summary>
/// Marks a check of the written data: a static method that takes a <see cref="DataReport"/> and reports every broken reference it
/// finds. Checks stand by topic in data/Checks; nothing else has to be told about a new one.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DataCheckAttribute : Attribute;

/// <summary>Runs the data checks and collects what they find.</summary>
public sealed partial class DataReport
{
    readonly List<string> findings = [];

    public IReadOnlyList<string> Findings => findings;

    /// <summary>"boots_tbl 3: what is wrong" is told with the table's file and line.</summary>
    public void Add(string finding)
    {
        var start = Start().Match(finding);
        var place = start.Success ? TableStore.PlaceOf(start.Groups[1].Value, start.Groups[2].Success ? int.Parse(start.Groups[2].Value, CultureInfo.InvariantCulture) : null) : null;
        findings.Add(place == null ? finding : place + finding[start.Length..]);
    }

    [GeneratedRegex(@"^(\w+)(?: (\d+))?(?=: )")]
    private static partial Regex Start();

    public static DataReport OfAllChecks()
    {
        TableStore.Build();
        var checks = from type in typeof(DataReport).Assembly.GetTypes()
                     from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                     where method.IsDefined(typeof(DataCheckAttribute))
                     orderby type.Name
                     select method.CreateDelegate<Action<DataReport>>();
        var report = new DataReport();
        foreach (var check in checks)
            try
            {
                check(report);
            }
            catch (Exception broken) when (broken is IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                report.Add($"a number leads out of its table; {check.Method.DeclaringType!.Name}.{check.Method.Name} cannot go on: {broken.StackTrace?.Split('\n')[0].Trim()}");
            }
        return report;
    }
}
