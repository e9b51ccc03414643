using System.Reflection;

namespace Valtena.Game.Data;

/// <summary>
/// Marks a check of the written data: a static method that takes a <see cref="DataReport"/> and reports every broken reference it
/// finds. Checks stand by topic in data/Checks; nothing else has to be told about a new one.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DataCheckAttribute : Attribute;

/// <summary>Runs the data checks and collects what they find.</summary>
public sealed class DataReport
{
    readonly List<string> findings = [];

    public IReadOnlyList<string> Findings => findings;

    public void Add(string finding) => findings.Add(finding);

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
            check(report);
        return report;
    }
}
