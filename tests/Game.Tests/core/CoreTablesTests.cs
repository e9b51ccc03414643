using System.Runtime.InteropServices;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class CoreTablesTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    public void Dispose() => stage.Dispose();

    void AddSheet(string name, short[] patterns)
        => stage.AddResource(name + "_ptn.bytes", MemoryMarshal.AsBytes(patterns.AsSpan()).ToArray());

    [Fact]
    public void Pattern_tables_have_their_length_whatever_the_sheet_brings()
    {
        AddSheet("set_018", [0, 0, 128, 128, 128, 0, 128, 64]);
        AddSheet("set1_014", [.. Enumerable.Range(0, 4 * 60).Select(static i => (short)i)]);
        Assert.Equal([0, 0, 128, 128, 128, 0, 128, 64, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], Core.sys02_ptn);
        Assert.Equal(Enumerable.Range(0, 4 * 58).Select(static i => (short)i), Core.GetBupPtn(14));
        Assert.Equal(4 * 280, Core.nsys00_ptn.Length); // a sheet that is not there
        Assert.Null(Core.GetBupPtn(15));
    }

    [Fact]
    public void Characters_stand_on_the_same_line_however_large_they_are()
    {
        AddSheet("set1_020", [1, 1, 60, 78, 100, 200, 120, 140]);
        Assert.Equal([311, 1, 60, 78, 0, 28], Core.chr_ptn[(5 * 6)..(6 * 6)]);
        Assert.Equal([1, 81, 60, 78, 0, 28], Core.chr_ptn[(16 * 6)..(17 * 6)]);
        Assert.Equal([1, 1, 60, 78, 0, 28, 100, 200, 120, 140, 30, 90], Core.chr_ptn[(192 * 6)..(194 * 6)]);
    }

    [Theory]
    [InlineData(2, 13)] // the party has twenty pictures for each of six; its dolls fill the sheet
    [InlineData(14, 29)] // people of the towns: twelve for each of sixteen
    public void Walking_and_standing_people_share_a_sheet_without_gaps(int first, int last)
    {
        int[] party = [0, 10, 20, 29], others = [0, 16]; // rows: straight and aslant, walking and standing
        var pictures = new List<int>();
        for (var character = first; character <= last; character++)
            pictures.AddRange((character < 8 ? party : others)
                .SelectMany(row => Core.chr_ptn_tbl[Core.chr_ptn_idx_tbl[character].ptn + row]).Select(static pattern => (int)pattern).Distinct());
        Assert.Equal(Enumerable.Range(0, 192), pictures.Order());
    }

    [Fact]
    public void Numbers_beyond_a_table_mean_none()
    {
        Assert.Equal([4, 10, 65], RowOf(Core.map_rura_kinsi_tbl, 24));
        Assert.Equal([-1], RowOf(Core.map_rura_kinsi_tbl, 999)); // where a saved game has no map
        Assert.Equal([-1], RowOf(Core.mapNameEfeTbl, -1));
        Assert.Equal([[-1]], RowOf(Core.map_area_name_hen_tbl, 39));
        Assert.Equal((73, -1), (ValueOf(Core.map_button_icon_tbl, 33), ValueOf(Core.map_button_icon_tbl, 34)));
        Assert.Equal([false, true, true, false, false], new[] { -1, 0, 39, 40, 63 }.Select(IsMap));
    }

    [Theory]
    [InlineData(0, false, -1)]
    [InlineData(18, false, 19)]
    [InlineData(0, true, 20)]
    [InlineData(15, true, 53)]
    [InlineData(16, true, 17)] // has no blushing face
    [InlineData(18, true, 19)]
    [InlineData(19, true, -1)]
    [InlineData(-1, true, -1)]
    public void Faces_that_cannot_blush_stay_as_they_are(int face, bool blushes, int offset)
        => Assert.Equal(offset, Core.FaceOffset(face, blushes));

    /// <summary>Saved games keep one bit a box, from a first bit of each map on, which is a multiple of eight.</summary>
    [Fact]
    public void Opened_boxes_stay_where_saved_games_have_them()
    {
        var firstBits = new List<int>();
        var (bit, map) = (0, 0);
        for (var box = 0; Core.tbox_data[box] != -1; box += 19, bit++)
            if (Core.tbox_data[box] != map)
            {
                map = Core.tbox_data[box];
                firstBits.Add(bit = (bit + 7) / 8 * 8);
            }
        Assert.Equal(
        [
            0, 16, 24, 32, 40, 48, 56, 64, 80, 88, 96, 112, 120, 136, 144, 152, 160, 176, 184, 200, 216, 232, 248, 264, 280, 288, 304,
            312, 320, 328,
        ], firstBits);
        Assert.Equal(4656, Core.tbox_data.Length);
    }
}
