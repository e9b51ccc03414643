using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>
/// The game's own step with nothing in it but what a test draws: devices are fed, frames run, key words read. A unit of the
/// virtual screen is a pixel of the window.
/// </summary>
sealed class InputStage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public InputStage()
    {
        Statics.ResetAll();
        Runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder)) { HostStep = Step };
        Glb.Wk.game_system = Core = new gameSystem();
        Core.g2d_init(Core.screen_width, Core.screen_height);
        gameSystem.gameWork.gameMode = 4; // the start is over
        Core.shared_data.key_spr_not_draw = 1;
        // confirm, back, nothing, and the functions 3 to 6
        new sbyte[] { 9, 11, 4, 8, 10, 7, 5 }.CopyTo(App.sys_save, SysByte.StickButtons);
        Core.icade_joy_data_work_set();
    }

    public Runtime Runtime { get; }

    public gameSystem Core { get; }

    public gameSystem.GameLib App => Core.gameLibWork;

    /// <summary>Registers the soft keys of a step, as drawing code does.</summary>
    public Action Draw { get; set; } = static () => { };

    void Step()
    {
        do
        {
            // The step itself draws nothing. So it must not clear the areas that Draw registers: that follows here.
            Core.shared_data.key_off_stop_cnt = 1;
            int[] dragAreas = [.. Core.drag_set_flg];
            Array.Clear(Core.drag_set_flg);
            Core.game_exec();
            dragAreas.CopyTo(Core.drag_set_flg, 0);
            Core.key_proc(App);
            Draw();
            Core.sys_key_req(-3, -1, -1, -1, -1, 0, 0);
            Core.drag_area_clr();
            Core.not_flip_cnt_ctrl();
        }
        while (Core.not_render_flg != 0);
    }

    public void Frame(params InputEvent[] events)
    {
        foreach (var happened in events)
            Runtime.Input.Post(happened);
        Runtime.RunFrame(draw: false);
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    /// <summary>Runs frames and answers those in which something was true, counted from the first such one.</summary>
    public int[] FramesWith(Func<bool> seen, int frames)
    {
        var found = new List<int>();
        for (var i = 0; i < frames; i++)
        {
            Frame();
            if (seen())
                found.Add(i);
        }
        return [.. found.Select(i => i - found[0])];
    }

    /// <summary>The keys that fired in the next frames.</summary>
    public long Fired(int frames = 4)
    {
        long fired = 0;
        for (var i = 0; i < frames; i++)
        {
            Frame();
            fired |= App.joyTrg;
        }
        return fired;
    }

    public static InputEvent Mouse(bool down, int x, int y) => InputEvent.OfMouse(MouseButton.Left, down, new Vector2(x, y));

    public static InputEvent Finger(int id, bool down, int x, int y) => InputEvent.OfTouch(id, down, new Vector2(x, y));

    public void Dispose()
    {
        Runtime.Dispose();
        Statics.ResetAll();
        Directory.Delete(folder, true);
    }
}
