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
        Core = InputStep.NewCore();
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
            Core.StepInput(Draw);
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

static class InputStep
{
    /// <summary>Reads the devices and makes the key words, as a step of the game does, with nothing drawn but what is given.</summary>
    public static void StepInput(this gameSystem core, Action draw)
    {
        // The step itself draws nothing. So it must not clear the areas that are registered here: that follows below.
        core.shared_data.key_off_stop_cnt = 1;
        Span<int> dragAreas = stackalloc int[core.drag_set_flg.Length];
        core.drag_set_flg.CopyTo(dragAreas);
        Array.Clear(core.drag_set_flg);
        core.game_exec();
        dragAreas.CopyTo(core.drag_set_flg);
        core.key_proc(core.gameLibWork);
        draw();
        core.sys_key_req(-3, -1, -1, -1, -1, 0, 0);
        core.drag_area_clr();
    }

    /// <summary>A core whose start is over: pad and keyboard do what they do for a new player.</summary>
    public static gameSystem NewCore()
    {
        var core = Glb.Wk.game_system = new gameSystem();
        core.g2d_init(core.screen_width, core.screen_height);
        gameSystem.gameWork.gameMode = 4;
        core.shared_data.key_spr_not_draw = 1;
        core.icade_btn_data_init();
        core.icade_joy_data_work_set();
        return core;
    }
}
