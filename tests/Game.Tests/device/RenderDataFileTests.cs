namespace Valtena.Game.Tests;

public sealed class RenderDataFileTests : IDisposable
{
    readonly RenderStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Files_are_read_whole_or_not_at_all()
    {
        stage.AddResource("mstr_001.bin.bytes", [1, 2, 3]);
        stage.AddResource("long.bytes", new byte[409601]);
        var buffer = sysFile.fread_buff("mstr_001.bin", out var length, true, 0);
        Assert.Equal([1, 2, 3], buffer[..length]);

        foreach (var name in new[] { "none", "long", "../" + "mstr_001.bin" })
        {
            Assert.Same(buffer, sysFile.fread_buff(name, out length, true, 0));
            Assert.Equal(0, length);
            Assert.NotEqual("", sysFile.err_msg);
        }
    }

    [Fact]
    public void Codes_of_scripts_become_letters()
    {
        stage.AddResource("sjis.txt", "8140\t3000\r\n41\t0041\r\n82A0\t3042"u8.ToArray());
        stage.Core.sjis_tbl_set();
        Assert.Equal([(0x41, 'A'), (0x8140, '　'), (0x82A0, 'あ')], stage.Core.uni.Select(static pair => (pair.Key, pair.Value)).Order());
    }
}
