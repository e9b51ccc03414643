using Valtena.Engine;
using Valtena.Game.Data;

namespace Valtena.Game.Tests;

public class DataCheck
{
    [Fact]
    public void Written_data_holds_together()
    {
        var passedOver = File.ReadLines(Path.Combine(ResourceStore.FindFolder()!, "made")).Where(static problem => problem.StartsWith("content/tables/", StringComparison.Ordinal));
        string[] findings = [.. passedOver, .. DataReport.OfAllChecks().Findings];
        Assert.True(findings.Length == 0, string.Join('\n', findings));
    }
}
