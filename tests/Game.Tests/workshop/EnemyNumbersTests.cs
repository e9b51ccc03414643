using Valtena.Workshop;
using Valtena.Workshop.Data;

namespace Valtena.Game.Tests;

public sealed class EnemyNumbersTests : IDisposable
{
    const string Table = "tables/enemies/set1_023.tsv";

    readonly string content = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(content, true);

    Job Make(string text)
    {
        var file = Path.Combine(content, Table);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        var job = new Job(content, Table);
        new EnemyNumbers().Make(job);
        return job;
    }

    [Fact]
    public void Numbers_become_rows_of_four_bytes()
    {
        var job = Make("# enemies\n\n0:\t1\t-2\t# first\n1..2:\t0x12345678\t3\n");
        Assert.Empty(job.Problems);
        Assert.Equal(
            [3, 0, 2, 0, 1, 0, 0, 0, 0xFE, 0xFF, 0xFF, 0xFF, 0x78, 0x56, 0x34, 0x12, 3, 0, 0, 0, 0x78, 0x56, 0x34, 0x12, 3, 0, 0, 0],
            job.Made["set1_023.bytes"]);
    }

    [Theory]
    [InlineData("0:\t1\t2\n1:\t3")]
    [InlineData("0:\t1\t2\n1:\t3\tx")]
    [InlineData("0:\t1\t2\n3:\t3\t4")]
    [InlineData("# the first row\n0:\t1\n1:\t2\t3\n2:\t4\t5")]
    public void A_line_that_cannot_be_right_makes_no_file(string text)
    {
        var job = Make(text);
        Assert.Contains(Table + ":2:", Assert.Single(job.Problems));
        Assert.Empty(job.Made);
    }
}
