namespace Valtena.Game.Tests;

/// <summary>Records as files: what comes back of a file of any length, and how 16-bit values are packed.</summary>
public class RecordStoreTests
{
    [Theory]
    [InlineData(null, -1)]
    [InlineData(0, 0)]
    [InlineData(300, 300)]
    [InlineData(400, 356)]
    public void Reading_takes_what_is_there_and_fits(int? fileLength, int expected)
    {
        using var stage = new RenderStage();
        if (fileLength is { } length)
            stage.Runtime.Files.Write("savedata7", Enumerable.Repeat((byte)5, length).ToArray());
        var buffer = new sbyte[500];

        Assert.Equal(expected, stage.Core.getRecord(stage.App, 7, buffer, 356));
        Assert.Equal(Math.Max(expected, 0), buffer.Count(static value => value == 5));
    }

    [Fact]
    public void Sixteen_bit_records_have_the_low_byte_first_and_may_be_short()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);

        Assert.Equal(4, core.data_idx_save_short(app, [0, 0x1234, -2], 105, 1, 2));
        stage.Runtime.Files.Read("savedata105", out var bytes);
        Assert.Equal([0x34, 0x12, 0xFE, 0xFF], bytes);

        stage.Runtime.Files.Write("savedata105", [7, 0, 9]);
        short[] values = [1, 2];
        Assert.Equal(1, core.data_idx_load_short(app, values, 105, 40));
        Assert.Equal([7, 2], values);
        Assert.Equal(0, core.data_idx_load_short(app, values, 99, 40));
        Assert.Equal([7, 2], values);
    }
}
