using System.Numerics;
using GKey;
using Valtena.Engine;

using static Valtena.Game.Tests.InputStage;

namespace Valtena.Game.Tests;

public sealed class InputTests : IDisposable
{
    const long Up = 0x1, Down = 0x8, Right = 0x40, Left = 0x80, Confirm = 0x800;

    readonly InputStage stage = new();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    /// <summary>A question with two answers: buttons of 200 × 34 at 358 and 578, 315 down.</summary>
    void DrawChoices()
    {
        App.sys_key_req_hosei_flg = 1;
        Core.req_init();
        Core.g2d_req_init(1, -1);
        Core.sel_window_draw(App, 0, 200, ["?"], ["A", "B"], 2, 0, 14, 0, 0);
    }

    [Theory]
    [InlineData(400, 313, 400, 313, 1L << 14)] // two units above the button: a finger's size
    [InlineData(400, 309, 400, 309, 0)] // six
    [InlineData(600, 330, 600, 330, 1L << 15)]
    [InlineData(400, 330, 600, 330, 0)] // slides to the other one
    [InlineData(600, 330, 400, 330, 0)]
    [InlineData(400, 330, 400, 600, 0)] // slides off
    public void A_choice_fires_when_the_mouse_lifts_where_it_went_down(int x, int y, int toX, int toY, long key)
    {
        stage.Draw = DrawChoices;
        stage.Frame();
        stage.Frame(Mouse(true, x, y));
        Assert.Equal(0, App.joyTrg | stage.Fired());
        stage.Frame(InputEvent.OfMouseMove(new Vector2(toX, toY)));
        stage.Frame(Mouse(false, toX, toY));
        Assert.Equal(key, App.joyTrg);
        Assert.Equal(0, stage.Fired());
        Assert.Equal(0, App.joy);
    }

    [Fact]
    public void A_click_shorter_than_a_frame_fires_once()
    {
        stage.Draw = DrawChoices;
        stage.Frame();
        stage.Frame(Mouse(true, 400, 330), Mouse(false, 400, 330));
        var fired = App.joyTrg;
        stage.Frame();
        Assert.Equal(1L << 14, fired ^ App.joyTrg);
        Assert.Equal(0, stage.Fired());
    }

    [Fact]
    public void Each_finger_lets_go_of_its_own_key()
    {
        stage.Draw = DrawChoices;
        stage.Frame();
        stage.Frame(Finger(0, true, 400, 330), Finger(1, true, 600, 330));
        stage.Frame(Finger(0, true, 20, 20));
        stage.Frame(Finger(0, false, 20, 20));
        stage.Frame();
        Assert.Equal(1L << 15, App.joy);
        stage.Frame(Finger(1, false, 600, 330));
        Assert.Equal(1L << 15, App.joyTrg);
    }

    [Fact]
    public void A_button_that_is_no_longer_drawn_is_not_held()
    {
        stage.Draw = DrawChoices;
        stage.Frame();
        stage.Frame(Mouse(true, 400, 330));
        Assert.Equal(1L << 14, App.joy);
        stage.Draw = static () => { };
        stage.Frames(2);
        Assert.Equal(0, App.joy);
    }

    [Fact]
    public void Held_keys_repeat()
    {
        stage.Frame(InputEvent.OfKey(Key.W, true));
        Assert.Equal([0, 12, 20, 28], stage.FramesWith(() => (App.joyCnt & Up) != 0, 34));
        stage.Frame(InputEvent.OfKey(Key.W, false));
        stage.Frames(2);

        stage.Draw = () => Core.sys_key_req(11, 0, 0, 1136, 640, 1, 2);
        stage.Frame();
        stage.Runtime.Input.Post(Mouse(true, 500, 300));
        Assert.Equal([0, 33, 36, 39], stage.FramesWith(() => (App.joyCnt & Confirm) != 0, 41));
    }

    /// <summary>Many frames run at once then: whoever has pressed a key for a moment has not held it.</summary>
    [Fact]
    public void A_short_press_counts_once_on_a_machine_that_is_late()
    {
        var time = 0.0;
        stage.Runtime.Clock.OfPlayer = () => time;
        stage.Frame(InputEvent.OfKey(Key.W, true));
        Assert.Equal([0], stage.FramesWith(() => (App.joyCnt & Up) != 0, 34));
        time += 0.2;
        Assert.Equal([0], stage.FramesWith(() => (App.joyCnt & Up) != 0, 34));
    }

    [Fact]
    public void The_pads_own_confirm_repeats_at_its_pace()
    {
        stage.Runtime.Input.Post(InputEvent.OfKey(Key.Enter, true));
        Assert.Equal([0, 16, 31], stage.FramesWith(() => App.joyCntPad == Confirm, 40));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(20, 2)]
    public void The_back_key_is_heard_once_in_15_frames(int pause, int times)
    {
        (App.soft_label[0], App.soft_label[1]) = ("つぎへ", "戻る");
        stage.Frame();
        var heard = 0;
        for (var i = 0; i < 2; i++)
        {
            stage.Frame(InputEvent.OfKey(Key.Escape, true), InputEvent.OfKey(Key.Escape, false));
            for (var frame = 0; frame < pause; frame++)
            {
                heard += App.joyTrg == 0x200 ? 1 : 0;
                stage.Frame();
            }
        }
        Assert.Equal((times, 1), (heard, App.sys_save[SysByte.KeyCursor])); // and the player sees a cursor from now on
    }

    [Fact]
    public void What_the_keys_of_a_keyboard_do()
    {
        Core.icade_btn_on_cnt = 1;
        foreach (var (key, word) in new[]
        {
            (Key.Enter, Confirm), (Key.Space, Confirm), (Key.Z, Confirm), (Key.Up, Up), (Key.S, Down), (Key.A, Left), (Key.D, Right),
        })
        {
            stage.Frame(InputEvent.OfKey(key, true));
            var pressed = App.joyTrg | stage.Fired();
            stage.Frame(InputEvent.OfKey(key, false));
            stage.Frames(3);
            Assert.Equal((key, word), (key, pressed));
        }
        App.soft_label[0] = "キャンセル";
        stage.Frame(InputEvent.OfKey(Key.X, true));
        Assert.Equal(0x100, stage.Fired());
    }

    [Fact]
    public void Keys_pressed_together_all_count_and_the_newer_of_two_opposite_ones()
    {
        stage.Frame(InputEvent.OfKey(Key.Left, true), InputEvent.OfKey(Key.Enter, true));
        Assert.Equal(Confirm | Left, App.joyTrg | stage.Fired());
        stage.Frame(InputEvent.OfKey(Key.Right, true));
        stage.Frames(3);
        Assert.Equal(Right, App.joy & (Left | Right));
        stage.Frame(InputEvent.OfKey(Key.Right, false));
        stage.Frames(3);
        Assert.Equal(Left, App.joy & (Left | Right));
    }

    [Theory]
    [InlineData(0, 1, Up)]
    [InlineData(1, 0, Right)]
    [InlineData(0.7f, 0.7f, Up | Right)]
    [InlineData(-0.7f, -0.7f, Down | Left)]
    [InlineData(0.1f, -0.1f, 0)]
    public void The_stick_has_eight_directions(float x, float y, long keys)
    {
        stage.Frame(new InputEvent(InputEventKind.PadPresence) { On = true }, InputEvent.OfStick(0, new Vector2(x, y)));
        stage.Frames(4);
        Assert.Equal(keys, App.joy);
        Assert.Equal(keys != 0, App.sys_save[SysByte.KeyCursor] != 0);
    }

    [Fact]
    public void The_device_that_was_used_last_leads()
    {
        foreach (var (happened, leading) in ((InputEvent, Device)[])
        [
            (InputEvent.OfMouseMove(new(300, 300)), Device.Mouse),
            (InputEvent.OfKey(Key.F12, true), Device.Mouse), // he keeps a picture
            (InputEvent.OfKey(Key.J, true), Device.Mouse), // it means nothing
            (InputEvent.OfKey(Key.Up, true), Device.Keys),
            (InputEvent.OfMouseMove(new(400, 300)), Device.Keys), // he still holds it
            (InputEvent.OfKey(Key.Up, false), Device.Keys),
            (InputEvent.OfMouseMove(new(403, 300)), Device.Keys), // the desk shakes
            (Finger(0, true, 9, 9), Device.Finger),
            (Finger(0, false, 9, 9), Device.Finger),
            (Mouse(true, 403, 300), Device.Mouse),
        ])
        {
            stage.Frame(happened);
            stage.Frame(); // which takes a direction
            Assert.Equal((happened, leading), (happened, stage.Runtime.Input.Leading));
        }
    }

    [Fact]
    public void Mouse_and_fingers_are_touches_and_edges_last_one_game_step()
    {
        (int, int, TouchPhase) First() => (GKEY.touchCount, GKEY.GetTouch(0, 0).fingerId, GKEY.GetTouch(0, 0).phase);
        stage.Frame(Mouse(true, 5, 5));
        Assert.Equal((1, 0, TouchPhase.Began), First());
        stage.Frame();
        Assert.Equal((1, 0, TouchPhase.Moved), First());
        stage.Frame(Mouse(false, 5, 5));
        Assert.Equal((1, 0, TouchPhase.Ended), First());
        stage.Frame(Finger(0, true, 9, 9), InputEvent.OfKey(Key.F1, true));
        Assert.Equal((1, 0, TouchPhase.Began), First());
        Assert.True(stage.Runtime.Input.IsFingerLeading && GKEY.GetKeyDown(282));
        GKEY.InputControl(); // a second game step in the same frame
        Assert.Equal((1, 0, TouchPhase.Moved), First());
        Assert.True(!GKEY.GetKeyDown(282) && GKEY.GetKey(282));
    }

    [Theory]
    [InlineData(200, 0, 0)] // off the pad
    [InlineData(50, 0, Right)]
    [InlineData(20, 0, 0)]
    [InlineData(0, 21, Down)]
    [InlineData(-50, -50, Up | Left)]
    public void The_on_screen_pad_turns_the_finger_s_angle_into_a_direction(int x, int y, long direction)
    {
        stage.Draw = () => Core.sys_key_req(49, 210, 210, 180, 180, 1, 3);
        stage.Frame();
        stage.Frame(Finger(0, true, 300, 300));
        stage.Frame(Finger(0, true, 300 + x, 300 + y));
        stage.Frame();
        Assert.Equal(direction, App.joy & 0xC9);
        stage.Frame(Finger(0, false, 300 + x, 300 + y));
        stage.Frames(2);
        Assert.Equal(0, App.joy);
    }

    [Theory]
    [InlineData(60, 10, Direction.Right)]
    [InlineData(-60, 10, Direction.Left)]
    [InlineData(-50, -60, Direction.Up)]
    [InlineData(50, 60, Direction.Down)]
    [InlineData(15, 15, -1)]
    public void A_flick_has_the_direction_of_the_finger(int x, int y, int direction)
    {
        var flick = -1;
        stage.Draw = () => flick = Math.Max(flick, Core.flick_chk(TouchKey.Gauges, 0, 0, 0, 200, 200, 200, 200));
        stage.Frame(Finger(0, true, 300, 300));
        stage.Frame(Finger(0, true, 300 + x, 300 + y));
        stage.Frame(Finger(0, false, 300 + x, 300 + y));
        stage.Frames(3);
        Assert.Equal(direction, flick);
    }

    [Fact]
    public void The_on_screen_pad_is_there_while_fingers_are_in_use()
    {
        Core.shared_data.key_spr_not_draw = 0;
        App.sys_save[SysByte.MoveMode] = 2;
        stage.Frame(Mouse(true, 700, 9));
        Assert.False(Core.chk_key_req_ana());
        stage.Frame(Mouse(false, 700, 9));
        stage.Frame(Finger(0, true, 700, 9));
        stage.Frame(Finger(0, false, 700, 9));
        stage.Frames(2);
        Assert.True(Core.chk_key_req_ana());
        stage.Frame(InputEvent.OfKey(Key.Left, true));
        stage.Frames(2);
        Assert.False(Core.chk_key_req_ana());
    }

    [Fact]
    public void The_cursor_walks_over_the_buttons_and_presses_one()
    {
        // Four in the upper row, two in the lower one
        stage.Draw = () =>
        {
            for (var i = 0; i < 6; i++)
            {
                Core.sys_key_req_num_tag(i, 1);
                Core.sys_key_req(14 + i, 100 + i % 4 * 150, 100 + i / 4 * 100, 120, 40, 1, 2);
            }
        };
        Core.check_dim_key_csr_num = 3;
        Core.check_dim_key_csr_num_chg_wait = -1;
        stage.Frames(2);
        foreach (var (key, number) in new[] { (Key.Down, 5), (Key.Down, 1), (Key.Left, 0), (Key.Left, 3), (Key.Right, 0), (Key.Up, 4) })
        {
            stage.Frame(InputEvent.OfKey(key, true), InputEvent.OfKey(key, false));
            stage.Frames(4);
            Assert.Equal((key, number, number), (key, Core.check_dim_csr_idx(), App.selNum));
        }
        stage.Frame(InputEvent.OfKey(Key.Z, true));
        Assert.Equal(1L << 18, App.joyTrg);
        Assert.Equal(0, stage.Fired());
    }

    [Fact]
    public void More_buttons_than_the_cursor_reaches_do_no_harm()
    {
        stage.Draw = () =>
        {
            for (var i = 0; i < 31; i++)
            {
                Core.sys_key_req_num_tag(i, 1);
                Core.sys_key_req(14 + i, i < 12 ? 20 + i * 50 : 20, i < 12 ? 20 : 40 + i * 10, 20, 8, 1, 2);
            }
        };
        stage.Frames(2);
        Assert.Equal((10, 10), (Core.check_key_dim_x_max, Core.check_key_dim_y_max));
        Core.check_dim_key_csr_x = 9;
        Core.dim_key_csr_move(1, 0);
        Assert.Equal(0, Core.check_dim_key_csr_x);
    }

    [Fact]
    public void The_cursor_follows_the_codes_of_a_grid()
    {
        App.hard_key_tbl_clone = [[15, 203, 200, 14], [403, 3000, 200, 16]];
        (App.hard_max_x, App.hard_max_y, App.hard_key_now) = (4, 2, 15);
        foreach (var (key, now) in new[] { (Right, 14), (Down, 16), (Left, 15), (Left, 14) })
        {
            App.joyCnt = key;
            Core.hard_key_ctrl(App, 0);
            Assert.Equal((key, now), (key, App.hard_key_now));
        }
    }

    [Fact]
    public void A_flicked_list_glides_and_comes_to_rest_on_an_item()
    {
        int start = 2, chosen = 2, tapped = -1;
        stage.Draw = () =>
        {
            Core.drag_area_set(0, 0, 0, 200, 240, 0, 0, 4, 1, 200, 60, 0, 60);
            tapped = Core.drag_button_ctrl(0, ref start, ref chosen, 1, 8);
        };
        Core.drag_button_init(0, 1, 200, 60, 8, 4, 1, start);
        stage.Frames(2);
        stage.Frame(Mouse(true, 100, 100));
        stage.Frame(InputEvent.OfMouseMove(new Vector2(100, 75)));
        stage.Frame(Mouse(false, 100, 75));
        Assert.True(Core.drag_button_stat_chk(0));
        stage.Frames(30);
        Assert.Equal((3, 3, false), (start, chosen, Core.drag_button_stat_chk(0)));

        stage.Frame(Mouse(true, 100, 70));
        stage.Frame(Mouse(false, 100, 70));
        Assert.Equal(1, tapped);

        stage.Frame(Mouse(true, 100, 200));
        for (var y = 200; y >= 0; y -= 20)
            stage.Frame(InputEvent.OfMouseMove(new Vector2(100, y)));
        stage.Frame(Mouse(false, 100, 0));
        stage.Frames(30);
        Assert.Equal(4, start); // never beyond the last window
    }

    [Fact]
    public void A_drum_turns_by_keys_by_its_neighbours_and_by_flicks()
    {
        int start = 0, chosen = 0, tapped = -1;
        stage.Draw = () =>
        {
            Core.drag_area_set(0, 0, 0, 200, 180, 0, 0, 3, 1, 200, 60, 0, 60);
            tapped = Math.Max(tapped, Core.dram_button_ctrl(0, ref start, ref chosen, 1, App.joyCnt));
        };
        Core.drag_area_init();
        Core.drag_button_init(0, 1, 200, 60, 8, 3, 1, start);
        Core.drag_btn_select_idx[0] = 1;
        stage.Frames(10);
        stage.Frame(InputEvent.OfKey(Key.Up, true), InputEvent.OfKey(Key.Up, false));
        stage.Frames(20);
        Assert.Equal((7, 0, -1), (start, chosen, tapped)); // above the first item stands the last one

        stage.Frame(Mouse(true, 100, 150), Mouse(false, 100, 150)); // the cell below the chosen one
        stage.Frames(20);
        Assert.Equal((0, 1, 1), (start, chosen, tapped));
        Assert.False(Core.drag_button_stat_chk(0));

        Core.drag_button_init(0, 0, 60, 180, 8, 3, 1, start); // sideways it has ends, and rolls further
        stage.Frame(Mouse(true, 150, 100));
        stage.Frame(InputEvent.OfMouseMove(new Vector2(125, 100)));
        stage.Frame(Mouse(false, 125, 100));
        stage.Frames(40);
        Assert.Equal(2, start);
    }

    [Fact]
    public void A_touch_whose_end_is_never_told_lets_go_of_its_key()
    {
        stage.Draw = DrawChoices;
        stage.Frame();
        stage.Frame(Mouse(true, 400, 330));
        Assert.Equal(1L << 14, App.joy);
        GKEY.init(); // as after a pause
        stage.Frames(3);
        Assert.Equal(0, App.joy);
    }

    [Theory]
    [InlineData(0.25, true)]
    [InlineData(0.35, false)]
    public void Two_quick_taps_are_a_double_tap(double pause, bool isDouble)
    {
        var now = 10.0;
        stage.Runtime.Clock.RealSinceStart = () => now;
        Core.double_touch_init(1);
        stage.Frame(Mouse(true, 50, 50), Mouse(false, 50, 50));
        stage.Frame();
        Assert.False(Core.double_touch_chk(0));
        now += pause;
        stage.Frame(Mouse(true, 50, 50));
        Assert.Equal(isDouble, Core.double_touch_chk(0));
    }

    [Fact]
    public void Two_fingers_that_part_are_a_pinch()
    {
        stage.Frame(Finger(0, true, 100, 100), Finger(1, true, 400, 100));
        foreach (var (x, state) in new[] { (449, 0), (451, 1), (455, 3), (448, 2) })
        {
            stage.Frame(Finger(1, true, x, 100));
            Assert.Equal((x, state), (x, Core.pinch_flg));
        }
    }

    [Fact]
    public void A_tilted_device_gives_directions_after_a_moment()
    {
        Core.sys_katamuki_init(5, 9);
        gameSystem.sensor_data_in = 1;
        gameSystem._sys_now_katamuki = new gameSystem.KATAMUKI { y = -1, z = 0.1f };
        for (var i = 0; i < 11; i++)
            Core.sys_katamui_sensor_ctrl();
        Assert.Equal(0, gameSystem._katamuki_key_work._katamuki_key);
        gameSystem._sys_now_katamuki = new gameSystem.KATAMUKI { y = -1, z = 0.4f };
        Core.sys_katamui_sensor_ctrl();
        Assert.Equal(Down, gameSystem._katamuki_key_work._katamuki_key & (Up | Down));
        Assert.Equal((20, -20, 20), (Core.deg_ofs_calc(350, 10), Core.deg_ofs_calc(10, 350), Core.abs_deg_ofs_calc(10, 350)));
    }
}
