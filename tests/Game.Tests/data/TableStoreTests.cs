using System.Text;
using Valtena.Game.Data;

namespace Valtena.Game.Tests;

public class TableStoreTests
{
    static TableFile File(string text) => new(new("sample.tsv", Encoding.UTF8.GetBytes(text)));

    [Fact]
    public void Values_keep_their_place_sign_and_text()
    {
        Assert.Equal([-1, 16, 7, 7], File("# two ways to write a number\n-1\t0x10\t# rest is a remark\n\n2..3:\t7\n").List<sbyte>(4));
        Assert.Equal([-1, int.MinValue + 5], File("0xFFFFFFFF\t{0,2,31}").List<int>(2));
        Assert.Equal([[1], [], [2, 3], [2, 3]], File("0:\t1\n\\0\n2..3:\t2\t3").Rows<short>(4, 0, 2));
        Assert.Equal([["#1\\", " ", ""], ["二\n行"]], File("\\#1\\\\\t\\s\t\\e\r\n二\\n行\r\n").Rows<string>(2, 1, 3));
        Assert.Equal([["a", "b"], null], File("a\tb\n\\-\n").RowsOrNone<string>(2, 1, 2));
        Assert.Equal([["a", "b"], ["c"]], File("[0]\na\nb\n[1]\nc\n").Rows<string>(2, 1, 2));
        Assert.Equal([[[1, 2], [3]], [], [[4]]], File("[0]\n1\t2\n3\n[1]\n[2]\n4\n").Blocks<short>(3));
        Assert.Equal(new float[,] { { 0.5f, -2 } }, File("0.5\t-2").Grid<float>(1, 2));
        Assert.Equal([1], File("\uFEFF0:\t1\r\n").List<int>(1)); // as spreadsheets save it
        Assert.Equal([(3, "x")], File("3\tx").Records(1, row => (row.Next<int>(), row.Next<string>())));
    }

    [Fact]
    public void Files_say_how_long_tables_are()
    {
        Assert.Equal([1, 2, 3], File("1\n2\n3").List<int>(..));
        Assert.Equal([[1], [2, 3, 4]], File("1\n2\t3\t4").Rows<int>(2.., 1, int.MaxValue));
        Assert.Equal("sample.tsv: 1 rows, not 2 at least", Assert.Throws<TableException>(() => File("1").Rows<int>(2.., 1, 1)).Message);
        Assert.Equal("sample.tsv: 3 values, not 2 at most", Assert.Throws<TableException>(() => File("1\n2\n3").List<int>(new TableLength(0, 2))).Message);
    }

    [Fact]
    public void Who_adds_to_one_table_is_told_of_the_others()
    {
        TableLength enemy = new() { Of = "enemy" }, item = new() { Of = "item" };
        Assert.Equal(["points: 4 rows, but looks has 5: both need one for each enemy"],
            TableStore.Unequal([new("looks", 5, enemy), new("prices", 3, item), new("points", 4, enemy), new("names", 9, enemy.OrMore), new("icons", 3, 2 * item)]));
    }

    [Fact]
    public void Another_encoding_is_named_with_its_line()
    {
        var broken = Assert.Throws<TableException>(static () => new TableFile(new("sample.tsv", [.. "a\n"u8, 0x82, 0xA0])));
        Assert.StartsWith("sample.tsv:2: this is not UTF-8", broken.Message);
    }

    [Fact]
    public void Every_broken_line_is_named_with_its_rule()
    {
        var broken = Assert.Throws<TableException>(() => File("0:\t1\t2\n2:\t1\n1\t\t2\n4:\t300\t{8}\n").Rows<sbyte>(5, 2, 2));
        Assert.Equal(
            """
            sample.tsv:3: an empty value; an empty text is written \e
            sample.tsv:2: the line is numbered 2, but it is number 1 by its place
            sample.tsv:2: row 1 has 1 values, not 2
            sample.tsv:4: "300" is no whole number from -128 to 127
            sample.tsv:4: "{8}" is no pattern of 8 bits
            sample.tsv: 4 rows, not 5
            """, broken.Message);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(1, 0, false)] // cut
    [InlineData(0, 20, false)] // another byte
    public void A_damaged_pack_is_noticed(int cut, int changed, bool isGood)
    {
        var pack = TablePack.Write([new("content/tables/a/one.tsv", "1"u8.ToArray()), new("content/tables/two.tsv", "二\n"u8.ToArray())]);
        pack[changed] ^= (byte)(changed > 0 ? 1 : 0);
        var file = Path.GetTempFileName();
        System.IO.File.WriteAllBytes(file, pack[..^cut]);
        var read = TablePack.Read(file);
        System.IO.File.Delete(file);
        Assert.Equal(isGood ? "content/tables/a/one.tsv 1, content/tables/two.tsv 二\n" : null,
            read == null ? null : string.Join(", ", read.Select(static table => $"{table.Path} {Encoding.UTF8.GetString(table.Text)}")));
        Assert.Null(TablePack.Read(file));
    }
}
