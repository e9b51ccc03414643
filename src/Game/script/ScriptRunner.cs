using System.Numerics;
using System.Runtime.InteropServices;
using Valtena.Engine;

file static class Running
{
    /// <summary>Commands in a frame. No script needs nearly as many; more means that it never ends.</summary>
    public const int MostCommands = 50000;

    /// <summary>A script that breaks so often, each time within so many frames, will not run.</summary>
    public const int MostRestarts = 5, SoonAgain = 30;

    /// <summary>Bit of map_data: somebody stands on the cell.</summary>
    public const int Somebody = 0x2000;
}

/// <summary>Runs the event scripts, a slice in each frame.</summary>
public partial class gameSystem
{
    // A broken script was started again: frames since then, and how often it has broken soon after
    int framesSinceRestart, restarts;

    /// <summary>Events of the map that begin by themselves, but not once more on this visit.</summary>
    readonly HashSet<int> brokenEvents = [];

    void ResetRunner(GameLib app)
    {
        ForgetCalls(app);
        restarts = framesSinceRestart = 0;
    }

    /// <summary>What a script forgets with every frame.</summary>
    public void run_scr_work_clr(GameLib app)
    {
        if (app.scr_move_flg > 0)
            app.scr_move_flg--;
        for (var x = 0; x < app.map_size_x; x++)
            ForgetWhoStands(app.map_data[x].AsSpan(0, app.map_size_y), app.map_atr_cnt[x].AsSpan(0, app.map_size_y));
        app.map_top_obj_wind_flg = 0;
        app.ship_btn_ctrl_typ = 0;
    }

    static void ForgetWhoStands(Span<int> cells, Span<sbyte> marks)
    {
        // Nearly always nobody is marked: then whole vectors of cells are cleared at once.
        var from = 0;
        if (!marks.ContainsAnyExcept((sbyte)0))
        {
            var vectors = MemoryMarshal.Cast<int, Vector<int>>(cells);
            foreach (ref var vector in vectors)
                vector &= new Vector<int>(~Running.Somebody);
            from = vectors.Length * Vector<int>.Count;
        }
        for (var y = from; y < cells.Length; y++)
            if (marks[y] == 0)
                cells[y] &= ~Running.Somebody;
        marks.Clear();
    }

    /// <summary>Runs the event script for a frame. 1 when a message took it.</summary>
    public int scr_go(GameLib app, int mode)
    {
        // The script sees no keys for a while after messages: one press must not close one and begin the next event.
        var (repeated, asked) = (app.joyCnt, app.joyTrg);
        var typed = app.scr_msg_put_cnt;
        HoldKeysBack(app);
        var result = scr_go_sub(app, mode);
        NoteFullPage(app, typed);
        (app.joyCnt, app.joyTrg) = (repeated, asked);
        (app.scr_msg_draw_cnt_old, app.scr_msg_draw_cnt) = (app.scr_msg_draw_cnt, 0);
        return result;
    }

    void HoldKeysBack(GameLib app)
    {
        var isQuiet = false;
        if (app.scr_msg_draw_cnt_old != 0)
        {
            if (app.not_key_zero_cnt_time > 0)
                app.not_key_zero_cnt_time--;
            app.not_scr_msg_draw_cnt = 0;
        }
        else
        {
            if (app.scr_msg_draw_cnt != 0)
                app.spc_key_zero_cnt_time = 3;
            if (app.not_key_zero_cnt_time > 0)
                app.not_key_zero_cnt_time = app.not_key_zero_cnt_time >= 12 ? 10 : app.not_key_zero_cnt_time - 1;
            isQuiet = app.not_scr_msg_draw_cnt >= 1;
            app.not_scr_msg_draw_cnt = Math.Min(app.not_scr_msg_draw_cnt + 1, 2);
        }
        if (app.scr_msg_put_cnt < 1 && app.not_key_zero_cnt_time == 0 && !isQuiet)
            app.key_zero_cnt_time = 2;
        var isHeld = app.key_zero_cnt_time > 0;
        if (isHeld || (app.scr_msg_draw_flg_cnt != 0 && app.scr_msg_draw_flg_cnt_max >= 1))
        {
            if (app.scr_msg_draw_flg_cnt_max >= 1)
                app.scr_msg_draw_flg_cnt_max--;
            app.key_zero_cnt_time--;
            isHeld = true;
        }
        if (app.spc_key_zero_cnt_time > 0)
        {
            app.spc_key_zero_cnt_time--;
            isHeld = true;
        }
        if (app.msg_null_flg == 0 && msg_skip_wait > 0)
        {
            msg_skip_wait--;
            isHeld = true;
        }
        if (app.scr_msg_skip_key_wait > 0)
            app.scr_msg_skip_key_wait--;
        if (isHeld)
            app.joyCnt = app.joyTrg = 0;
    }

    void NoteFullPage(GameLib app, int typedBefore)
    {
        var all = app.scr_msg_cnt_max;
        if (typedBefore == all && app.scr_msg_record != 0)
            return;
        if (typedBefore != all && app.scr_msg_put_cnt == all)
            msg_skip_wait += 2;
        if (app.scr_msg_put_cnt != 0 && app.scr_msg_put_cnt == all && app.scr_msg_draw_chk == 0)
            (app.scr_msg_draw_chk, app.scr_msg_record) = (999, 1);
    }

    /// <summary>The open message, or else commands until one ends the slice. 1 for a message.</summary>
    public int scr_go_sub(GameLib app, int mode)
    {
        fStr.Clear();
        fStr2.Clear();
        if (app.scr_msg_idx != -1 || app.scr_msg_wait != 0)
        {
            MessageStep(app);
            return 1;
        }
        app.uin_sindo = 0;
        app.scr_msg_shop_msg_flg = 0;
        app.hasLeftChoice = false;
        RunSlice(app);
        app.scr_flg[Flg.SliceRunning] = 0;
        return 0;
    }

    void RunSlice(GameLib app)
    {
        if (app.all_scr_size == 0)
            return;
        if (app.scr_idx == -1)
        {
            ReleaseField(app);
            return;
        }
        framesSinceRestart++;
        scriptFault = null;
        for (var commands = 0; ; commands++)
        {
            var at = app.scr_idx;
            var goesOn = false;
            if (commands == Running.MostCommands)
                scriptFault = "never ends";
            else if (at <= 0 || at >= app.all_scr_size)
                scriptFault = "runs past its end";
            else
                goesOn = RunCommand(app);
            if (scriptFault != null)
            {
                StopBrokenEvent(app, at);
                return;
            }
            if (!goesOn || app.scr_msg_idx != -1)
                return;
        }
    }

    // Broken scripts

    /// <summary>Tells what is wrong, ends the event and begins the script anew. One that breaks by itself stays off in the end.</summary>
    void StopBrokenEvent(GameLib app, int at)
    {
        Log.Once($"{ScriptTitle(app)} {scriptFault}, at {at}: {ScriptDump.Command(LoadedScript(app), at, out _)}");
        scriptFault = null;
        var isByPlayer = app.scr_hensu[Hensu.EventKind] is not (0 or EventKind.MapMessage);
        if (app.scr_hensu[Hensu.EventKind] == EventKind.MapMessage)
            brokenEvents.Add(app.map_msg_eve);
        restarts = isByPlayer || framesSinceRestart > Running.SoonAgain ? 0 : restarts + 1;
        framesSinceRestart = 0;
        ReleaseField(app);
        ForgetCalls(app);
        app.scr_msg_idx = -1;
        app.scr_idx = restarts < Running.MostRestarts ? app.scr_idxw : -1;
        if (app.scr_idx == -1)
            Log.Once($"{ScriptTitle(app)} stays off");
    }

    void ForgetCalls(GameLib app) => (app.ret_cnt, app.scr_work32, effectCommand) = (0, 0, -1);

    static ReadOnlySpan<byte> LoadedScript(GameLib app) => MemoryMarshal.AsBytes(app.scr_data.AsSpan(0, app.all_scr_size));

    /// <summary>No event holds the field.</summary>
    static void ReleaseField(GameLib app)
    {
        app.scr_flg[Flg.EventRunning] = 0;
        app.scr_hensu[Hensu.EventKind] = app.scr_hensu[Hensu.EventState] = 0;
    }
}
