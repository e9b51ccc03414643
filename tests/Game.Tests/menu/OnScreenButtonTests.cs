namespace Valtena.Game.Tests;

/// <summary>Patterns that are keys: they sink or shrink while they are held, and are exactly as large as they look.</summary>
public class OnScreenButtonTests
{
    const int Pattern = 40, Key = 20;

    [Theory]
    [InlineData(100, false, true, 3)]
    [InlineData(50, false, true, 0)]
    [InlineData(50, true, true, 3)]
    [InlineData(100, false, false, 0)]
    public void Only_a_button_that_works_sinks(int brightness, bool isForced, bool isHeld, int depth)
    {
        using var stage = WithPattern();
        stage.App.joy = isHeld ? 1L << Key : 0;
        Assert.Equal(depth, stage.Core.PushPtnDraw(stage.App, Pattern, 200, 100, Key, 100, brightness, isForced));
        // 30 × 20 units, not the 40 that a finger would like
        Assert.Equal((Key, Key, -1, -1), (At(200, 100), At(230, 120), At(198, 100), At(231, 121)));

        int At(int x, int y) => stage.Core.touch_posi_key_chk(x, y);
    }

    [Fact]
    public void An_icon_shrinks_around_its_middle()
    {
        using var stage = WithPattern();
        stage.App.joy = 1L << Key;
        Assert.Equal(80, stage.Core.draw_menu_icon_button(stage.App, Pattern, 10, 10, 100, Key));
        Assert.Equal([3, 2], stage.App.zoom_ofs);
        stage.App.joyTrg = 1L << Key; // not in the frame in which it is pressed
        Assert.Equal(100, stage.Core.draw_menu_icon_button(stage.App, Pattern, 10, 10, 100, Key));
        Assert.Equal([0, 0], stage.App.zoom_ofs);
    }

    [Fact]
    public void So_does_one_between_units()
    {
        using var stage = WithPattern();
        stage.App.joy = 1L << Key;
        Assert.Equal((80, 100), (stage.Core.draw_menu_icon_buttonF(stage.App, Pattern, 10.5f, 10, 100, Key), stage.Core.draw_menu_icon_buttonF(stage.App, Pattern, 10.5f, 10, 100, Key, isBtnGrayDown: true)));
        stage.Core.draw_zoom_type_buttonF(stage.App, Pattern, 10.5f, 10, 50, Key);
        Assert.Equal([1.5f, 1], stage.App.zoom_ofsF);
    }

    /// <summary>A bar of 200 units from 100 on: where it is held, entries, how many are seen, how many stand in a row, and the first one.</summary>
    [Theory]
    [InlineData(0, 20, 5, 1, 0)]
    [InlineData(200, 20, 5, 1, 8)]
    [InlineData(900, 20, 5, 1, 15)]
    [InlineData(900, 21, 8, 2, 14)]
    [InlineData(900, 3, 5, 1, 0)]
    public void A_dragged_bar_ends_with_a_full_page(int held, int entries, int seen, int inRow, int first)
    {
        using var stage = new RenderStage();
        stage.Core.shared_data.analog_gage_y_w[2] = held + stage.Core.screen_ofy;
        var start = -1;
        stage.Core.analog_item_start_idx_move(stage.App, 2, 100, 200, 0, 0, entries, seen, inRow, ref start);
        Assert.Equal(first, start);
    }

    [Theory]
    [InlineData(0, -15)]
    [InlineData(1L << 28, 0)]
    [InlineData(1L << 31 | 1L << 33, 3)]
    [InlineData(1L << 27 | 1L << 34, -15)]
    public void The_first_key_of_a_range_counts(long keys, int place)
        => Assert.Equal(place, gameSystem.get_tap_key_idx(keys, TouchKey.SearchItems, 6));

    [Fact]
    public void The_log_s_button_makes_room_for_the_name_of_a_place()
    {
        const int Log = 12, IsShown = 2;
        using var stage = WithPattern();
        stage.App.c_menu_return[1] = Log;
        Assert.Equal((TouchKey.Second, TouchKey.Second), KeysAtTop());
        stage.App.map_name_pha = IsShown;
        Assert.Equal((-1, TouchKey.Second), KeysAtTop());

        (int Above, int Below) KeysAtTop()
        {
            stage.Core.sys_key_work_init();
            stage.Core.SoftKeyDraw(stage.App);
            return (stage.Core.touch_posi_key_chk(100, 40), stage.Core.touch_posi_key_chk(100, 90));
        }
    }

    static RenderStage WithPattern()
    {
        var stage = new RenderStage();
        stage.Core.shared_data.all_img[7] = 5;
        stage.App.all_idx[Pattern] = 7;
        new short[] { 0, 0, 30, 20 }.CopyTo(stage.App.all_ptn, Pattern * 4);
        stage.Core.sys_key_work_init();
        return stage;
    }
}
