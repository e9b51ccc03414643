using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsReflectionTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Theory]
    // The same sprite in the cell of its place, in the one to the right, below, and where the water begins lower down or ends higher up.
    [InlineData(0, 0, 0, 60, "40,10 60,10 60,58 40,58", "0,96 40,96 40,0 0,0")]
    [InlineData(1, 0, 0, 60, "60,10 64,10 64,58 60,58", "40,96 48,96 48,0 40,0")]
    [InlineData(0, 1, 0, 60, "", "")]
    [InlineData(0, 0, 30, 60, "40,30 60,30 60,58 40,58", "0,56 40,56 40,0 0,0")]
    [InlineData(0, 0, 0, 44, "40,10 60,10 60,44 40,44", "0,96 40,96 40,28 0,28")]
    public void A_reflection_is_upside_down_and_stays_in_the_water(int cellX, int cellY, int clip, int end, string places, string cut)
    {
        Core.shared_data.all_img[3] = 5;
        Core.chr_draw_scale_half_flg = 1;
        Core.water_ref_draw(App, 3, 160, 130, 0, 0, 48, 96, 1, 1, cellX, cellY, clip, end: end);
        var drawn = stage.End();
        Assert.Equal(places == "" ? 0 : 1, drawn.Count);
        if (drawn.Count == 0)
            return;
        string shifted = string.Join(' ', places.Split(' ').Select(static pair => pair.Split(',')).Select(static xy => $"{int.Parse(xy[0]) + 120},{int.Parse(xy[1]) + 120}"));
        Assert.Equal((shifted, cut), (drawn.Places(0), drawn.Cut(0, 200, 100)));
    }

    [Fact]
    public void Water_reflects_where_nothing_lies_on_it()
    {
        (App.map_size_x, App.map_size_y, App.map_png_idx) = (10, 10, 0);
        foreach (var column in App.map_ex_data.Concat(App.map_ex_data2))
            Array.Fill(column, (short)-1);
        Core.map_ref_tbl[0] = [39];
        Core.map_ref_clip_tbl[0] = [[1077, 12]];
        App.map_data_put[2][3] = App.map_data_put[4][3] = 39;
        App.map_ex_data2[4][3] = 0;
        Assert.Equal([1, 0, 0, 0], new[] { (2, 3), (4, 3), (3, 3), (-1, 3) }.Select(cell => Core.CheckWaterChip(0, cell.Item1, cell.Item2)));

        // The part moves: its third picture begins lower.
        App.mapTim = 45;
        Assert.Equal(12, Core.GetWaterClip(0, 2, 3));
        App.mapTim = 10;
        Assert.Equal(0, Core.GetWaterClip(0, 2, 3));
    }
}
