namespace Valtena.Game.Tests;

/// <summary>What the whole core uses: the list cursor, effects over the screen, the stick's assignment, values that move.</summary>
public class HostHelpersTests
{
    const long Up = Keys.Up, Down = Keys.Down, Right = Keys.Right, Left = Keys.Left;

    /// <summary>Seven entries; a grid has three columns.</summary>
    [Theory]
    [InlineData(0, 0, 0, Up, 6)]
    [InlineData(0, 0, 6, Down, 0)]
    [InlineData(0, 0, 3, Right, 3)]
    [InlineData(1, 0, 3, Left, 2)]
    [InlineData(3, 0, 3, Right, 2)]
    [InlineData(3, 0, 3, Left, 4)]
    [InlineData(2, 0, 5, Down, 0)]
    [InlineData(2, 0, 1, Up, 6)]
    [InlineData(2, 0, 2, Right, 3)]
    [InlineData(2, 1, 2, Right, 0)]
    [InlineData(2, 1, 3, Left, 5)]
    [InlineData(2, 1, 6, Left, 6)]
    [InlineData(2, 1, 6, Right, 6)]
    [InlineData(2, 1, 1, Up, 4)]
    [InlineData(2, 1, 0, Up, 6)]
    [InlineData(2, 1, 5, Down, 2)]
    public void The_list_cursor_moves(int layout, int loops, int from, long key, int to)
    {
        using var stage = new RenderStage();
        var app = stage.App;
        stage.Core.sel_ctrl_init(app, layout, from, 7);
        (app.selXlen, app.selLoopMode, app.joyCnt) = (3, loops, key);
        Assert.Equal(to, stage.Core.sel_ctrl(app));
    }

    [Fact]
    public void A_second_effect_runs_over_the_first_but_replaces_a_fade()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);

        core.efe_set(app, 3, 10, 0, 0, 0);
        core.efe_set(app, 14, 20, 0, 5, 0);
        Assert.Equal((3, 20, 14, 40), (app.efe_draw_flg, app.efe_draw_time, app.efe_fade_draw_flg, app.efe_fade_draw_time));

        // Once the first one is over, the second takes its place.
        app.efe_draw_flg |= 0x80;
        core.disp_efe_ctrl(app);
        Assert.Equal((14, 40, 5, 0), (app.efe_draw_flg, app.efe_draw_st_time, app.efe_draw_next_bg, app.efe_fade_draw_flg));

        core.efe_set(app, 13, 3, 0, 0, 0);
        Assert.Equal((13, 6, 0), (app.efe_draw_flg, app.efe_draw_time, app.efe_fade_draw_flg));
    }

    [Fact]
    public void Effects_know_where_they_lead()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);

        // A box closes on the middle of the screen in 16 frames.
        core.efe_set(app, 12, 8, 9999, 9999, 0);
        Assert.Equal([320 * 256, 320 * 256, 568 * 256, 568 * 256], app.efe_para_fix);

        // The map's zoom grows from 1 to 150 percent in 20 frames.
        app.efe_draw_flg = 0;
        core.layer_zoom[1] = 1;
        core.efe_set(app, 21, 10, 150, 0, 0, isScr: true);
        Assert.Equal((65536, 1638, 30), (app.efe_para_fix[0], app.efe_draw_next_bg, gameSystem.efe_zoom_wait));

        // An effect without time does not divide by it.
        app.efe_draw_flg = 0;
        core.efe_set(app, 19, 0, 0, 0, 0);
        Assert.Equal(0, app.efe_draw_slide_spd[0]);
    }

    [Fact]
    public void The_stick_does_what_its_buttons_are_assigned_to()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        Assert.True(core.icade_btn_data_init_chk());
        core.icade_btn_data_init();
        Assert.False(core.icade_btn_data_init_chk());

        // Confirm is on button 9, cancel on 11; button 6 has no function.
        core.icade_joy_data_work_set();
        Assert.Equal([0, 1, 2, 3, 6, 10, 6, 9, 7, 4, 8, 5], core.icade_joy_data_idx);
        Assert.Equal([0, 0, 0, 0, 0, 1, 0, 1, 1, 0, 1, 0], core.icade_joy_act_chk);
    }

    [Theory]
    [InlineData(8, -603, 0)]
    [InlineData(4, -24, 50)]
    [InlineData(0, 0, 100)]
    [InlineData(-4, -24, 50)]
    [InlineData(-8, 0, 100)]
    public void The_backdrop_of_the_menus_slides_into_place(short fade, int offset, int alpha)
    {
        using var stage = new RenderStage();
        stage.App.menuFadeTime = fade;
        Assert.Equal((offset, alpha), (stage.Core.get_fade_ofsY(stage.App, out var shownAlpha), shownAlpha));
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(45, 5)]
    [InlineData(90, 10)]
    [InlineData(91, 10)]
    public void A_swinging_value_goes_down_and_comes_back(int time, int expected)
    {
        using var stage = new RenderStage();
        stage.App.sysTim = time * 2;
        Assert.Equal(expected, gameSystem.ping_pong_num_get(stage.App, 10, 4, 2));
    }
}
