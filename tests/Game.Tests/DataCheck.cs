using Valtena.Game.Data;

namespace Valtena.Game.Tests;

public class DataCheck
{
    [Fact]
    public void Written_data_holds_together()
    {
        var findings = DataReport.OfAllChecks().Findings;
        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }
}
