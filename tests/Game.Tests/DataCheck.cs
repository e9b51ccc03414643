using Valtena.Game.Data;

namespace Valtena.Game.Tests;

public class DataCheck
{
    [Fact]
    public void Written_data_holds_together() => Assert.Equal([], DataReport.OfAllChecks().Findings);
}
