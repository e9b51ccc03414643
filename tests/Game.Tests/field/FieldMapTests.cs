namespace Valtena.Game.Tests;

/// <summary>A map is read, drawn around whoever the view follows, and answers what its cells are like.</summary>
public class FieldMapTests
{
    [Fact]
    public void Files_become_grids_areas_doors_and_heights()
    {
        using var stage = new FieldStage(
            ["....", ".#~.", "...."], heights: ["1112", "1111", "1111"], stops: [[0, 0, 4, 3], [2, 1, 4, 2]], doors: [[1, 2, 3, 3, 0]], enemies: ["..aa", "....", "b..."]);
        var (core, app) = (stage.Core, stage.App);
        Assert.Equal((4, 3), (app.map_size_x, app.map_size_y));
        Assert.Equal([120, 60, 240, 120], app.scr_stop[1]);
        Assert.Equal((2, 1, 1), (app.scr_stop_cnt, app.map_worp_cnt, app.map_emy_flg));
        Assert.Equal((0, 1, -1), (app.map_emy_data[2][0], app.map_emy_data[0][2], app.map_emy_data[1][1]));
        Assert.Equal((2, 1), (app.map_dat_height[3][0], app.map_dat_height[0][0]));
        bool IsFree(int x, int y) => core.map_data_get(app, x, y, 0) < app.atrWlk[1];
        Assert.Equal((true, false, false, false), (IsFree(0, 0), IsFree(1, 1), IsFree(2, 1), IsFree(4, 0)));
    }

    [Fact]
    public void Of_two_ways_out_at_one_place_a_tap_means_the_one_that_a_walk_takes()
    {
        using var stage = new FieldStage([".....", ".....", "....."]);
        var (core, app, leader) = (stage.Core, stage.App, stage.Add(2, 1));
        app.worp_chr_cnt = 2;
        for (var door = 0; door < app.worp_chr_cnt; door++)
            (app.worp_flg[door], app.worp_x[door], app.worp_y[door], app.worp_atr_size_x[door], app.worp_atr_size_y[door]) = (1, 120, 60, 60, 60);
        core.gctrl_worp_hit_chk(app, leader, 120, 60, 0);
        Assert.Equal(app.worp_hit_idx, core.map_worp_chk(app, 120, 60));
    }

    [Theory]
    [InlineData(1, 2, 0.6f)]
    [InlineData(1, 3, 1)]
    [InlineData(2, 2, 0.6f)]
    public void The_first_member_can_be_half_there_also_where_he_leads(int picture, int leads, float opacity)
    {
        using var stage = new FieldStage(["...", "...", "..."]);
        var (core, app, leader) = (stage.Core, stage.App, stage.Add(1, 1));
        (app.gchr_image_num[leader], app.image_ptn[1], app.scr_flg[Flg.FirstIsPale]) = ((short)picture, app.image_ptn[leads], 1);
        stage.Game.Step(2);
        var layer = core.LayerRequests(Layer.Map);
        var sheet = core.shared_data.all_img[ImageSlot.Party];
        Assert.Contains(opacity, Enumerable.Range(0, layer.Count).Where(i => layer.Requests[i].Texture == sheet).Select(i => MathF.Round(layer.CornersOf(i)[0].Color.A, 2)));
    }
}
