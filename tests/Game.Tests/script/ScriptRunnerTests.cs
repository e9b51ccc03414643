using Valtena.Engine;
using static Valtena.Game.Tests.ScriptBytes;

namespace Valtena.Game.Tests;

/// <summary>The commands of event scripts, and what happens to scripts that are broken.</summary>
public sealed class ScriptRunnerTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    int Cell(int label) => Core.getScrShortData(App, App.scr_label[label]);

    void Run(ScriptBytes script, int slices = 1)
    {
        script.Load(Core);
        for (var i = 0; i < slices; i++)
            Core.scr_go_sub(App, 0);
    }

    [Fact]
    public void A_script_is_read_byte_for_byte()
    {
        byte[] script = [0xFF, 0xFC, 0x00, 0x15, 0xFC, 0x01, 0x07, 0x00, 0x10, 0xFC, 0x01, 0x09, 0x00, 0x00, 0xFF, 0xFC, 0x01, 0x00, 0x00];
        ((sbyte[])(object)script).CopyTo(App.scr_data, 0);
        Core.scr_init(App, 0, script.Length);
        Core.scr_go_sub(App, 0);
        Assert.Equal((65534, 14), (Cell(1), App.scr_idx));
        Assert.Equal("L0:\n    mov L1, 7\n    sub L1, 9\n    end\nL1:\n    end\n    end\n", ScriptDump.Text(script));
    }

    [Theory]
    [InlineData(ScriptOp.Add, 3, 5, 8)]
    [InlineData(ScriptOp.Subtract, 3, 5, 65534)]
    [InlineData(ScriptOp.Multiply, 300, 300, 24464)] // 90,000 less 65,536
    [InlineData(ScriptOp.Divide, 17, 5, 3)]
    [InlineData(ScriptOp.Divide, 17, 0, 0)]
    [InlineData(ScriptOp.Remainder, 17, 5, 2)]
    [InlineData(ScriptOp.Remainder, 17, 0, 0)]
    public void Cells_are_reckoned_in_16_bits_without_a_sign(int op, int a, int b, int result)
    {
        Run(new ScriptBytes().At(0).Do(op, L(1), b).Do(ScriptOp.EndSlice).Cell(1, a));
        Assert.Equal(result, Cell(1));
    }

    [Theory]
    [InlineData("jeq", 1, 1, true)]
    [InlineData("jne", 1, 1, false)]
    [InlineData("jlt", 65534, 1, false)]
    [InlineData("jgt", 65534, 1, true)]
    [InlineData("jle", 2, 2, true)]
    [InlineData("jge", 1, 2, false)]
    public void Jumps_compare_without_a_sign(string name, int a, int b, bool jumps)
    {
        var op = Enumerable.Range(9, 6).Single(op => ScriptDump.Command([(byte)op, 0, 0, 0, 0, 0, 0], 0, out _).StartsWith(name));
        Run(new ScriptBytes().At(0).Do(op, L(1), b, L(2)).Do(ScriptOp.EndSlice).At(2).Do(ScriptOp.Set, L(3), 1).Do(ScriptOp.EndSlice).Cell(1, a).Cell(3));
        Assert.Equal(jumps, Cell(3) == 1);
    }

    [Fact]
    public void Slices_go_on_where_the_last_one_ended()
    {
        var script = new ScriptBytes().At(0).Do(ScriptOp.Set, L(1), 1).Do(ScriptOp.Set, L(2), 1).Do(ScriptOp.EndSlice)
            .Do(ScriptOp.SetAtLeastOne, 0, L(1)).Do(ScriptOp.Set, L(2), 5).Do(ScriptOp.EndSlice).Cell(1).Cell(2);
        Run(script);
        Assert.Equal((1, 1), (Cell(1), Cell(2)));
        Core.scr_go_sub(App, 0);
        Assert.Equal((1, 5), (Cell(1), Cell(2)));
    }

    [Fact]
    public void Seven_calls_can_be_open_and_the_eighth_is_left_out()
    {
        // L1 counts and calls itself; behind the call each one returns.
        Run(new ScriptBytes().At(0).Do(ScriptOp.Call, L(1)).Do(ScriptOp.EndSlice)
            .At(1).Do(ScriptOp.Add, L(2), 1).Do(ScriptOp.Call, L(1)).Do(ScriptOp.Add, L(3), 1).Do(ScriptOp.Return).Cell(2).Cell(3));
        Assert.Equal((7, 7, 0), (Cell(2), Cell(3), App.ret_cnt));
    }

    [Fact]
    public void Tables_of_labels_choose_where_to_go()
    {
        Run(new ScriptBytes().At(0).Do(ScriptOp.CallTable, L(9), L(8)).Do(ScriptOp.PositionFromTable, L(3), L(9), L(8)).Do(ScriptOp.CallPosition, L(3))
            .Do(ScriptOp.EndSlice).At(1).Do(ScriptOp.Return).At(2).Do(ScriptOp.Add, L(7), 10).Do(ScriptOp.Return)
            .Cell(3).Cell(7).Cell(8, 1).At(9).Raw(0xFC, 1, 0xFC, 2));
        Assert.Equal(20, Cell(7));
    }

    [Fact]
    public void Flags_keep_their_sign_and_marks_of_repeated_events_are_not_set()
    {
        Run(new ScriptBytes().At(0).Do(ScriptOp.SetFlag, 100, 0xFF).Do(ScriptOp.GetFlag, L(1), 100).Do(ScriptOp.SetVariable, 252, 0)
            .Do(ScriptOp.SetFlag, 243, 1).Do(ScriptOp.SetFlag, 242, 1).Do(ScriptOp.EndSlice).Cell(1));
        Assert.Equal((65535, 0, 1), (Cell(1), App.scr_flg[243], App.scr_flg[242]));
    }

    [Theory]
    [InlineData("never ends", ScriptOp.Jump, 2 << 8 | 0xFC)]
    [InlineData("names a label that does not exist", ScriptOp.Jump, 77 << 8 | 0xFC)]
    [InlineData("has a number where a label belongs", ScriptOp.Message, 1234)]
    [InlineData("names a variable that does not exist", ScriptOp.SetVariable, 64000, 1)]
    [InlineData("runs past its end", ScriptOp.CallPosition, 60000)]
    public void A_broken_event_ends_names_itself_once_and_the_script_goes_on(string why, int op, params int[] operands)
    {
        var said = new List<string>();
        (var before, Log.Write) = (Log.Write, said.Add);
        try
        {
            // Waits for an event; the event is broken.
            Run(new ScriptBytes().At(0).Do(ScriptOp.Add, L(9), 1).At(1).Do(ScriptOp.EndSlice)
                .Do(ScriptOp.JumpVariable, 228, Hensu.EventKind, 0, L(1)).At(2).Do(op, operands).Do(ScriptOp.Jump, L(2)).Cell(9), 2);
            for (var talk = 0; talk < 10; talk++)
            {
                (App.scr_hensu[Hensu.EventKind], App.scr_flg[Flg.EventRunning]) = (EventKind.Message, 1);
                Core.scr_go_sub(App, 0);
                Assert.Equal(0, Core.Scr_lock_chk(App));
                Core.scr_go_sub(App, 0);
            }
            Assert.Equal(11, Cell(9)); // the script has begun anew each time
            Assert.Contains(why, Assert.Single(said));
        }
        finally
        {
            Log.Write = before;
        }
    }

    [Fact]
    public void A_script_that_breaks_by_itself_is_left_off_and_holds_nobody()
    {
        Run(new ScriptBytes().At(0).Do(ScriptOp.SetFlag, Flg.EventRunning, 1).Do(ScriptOp.Jump, L(77)), 20);
        Assert.Equal((-1, 0), (App.scr_idx, Core.Scr_lock_chk(App)));
        (App.scr_hensu[Hensu.EventKind], App.scr_flg[Flg.EventRunning]) = (EventKind.Box, 1);
        Core.scr_go_sub(App, 0);
        Assert.Equal(0, Core.Scr_lock_chk(App));
    }

    [Fact]
    public void An_idle_script_allocates_nothing()
    {
        Run(new ScriptBytes().At(0).Do(ScriptOp.EndSlice).Do(ScriptOp.JumpVariable, 228, Hensu.EventKind, 0, L(0)).Do(ScriptOp.Jump, L(0)));
        (App.map_size_x, App.map_size_y) = (300, 300);
        Idle(100);
        Assert.Equal(0, Allocated.Least(() => Idle(1000)));

        void Idle(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                Core.run_scr_work_clr(App);
                Core.scr_go(App, 0);
            }
        }
    }
}
