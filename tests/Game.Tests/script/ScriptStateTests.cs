using static Valtena.Game.Tests.ScriptBytes;

namespace Valtena.Game.Tests;

/// <summary>What scripts ask of flags and variables, what they may write, and what they read from texts.</summary>
public sealed class ScriptStateTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1342, 300, 230, true)] // the hundreds are 3
    [InlineData(1342, 300, 229, false)]
    [InlineData(1342, 0, 230, true)] // the hundred thousands are 0
    [InlineData(-5, 0, 248, true)]
    [InlineData(7, 7, 225, true)]
    [InlineData(7, 7, 249, false)]
    [InlineData(7, 7, 100, false)]
    public void Variables_are_compared_by_mode(int value, int with, int mode, bool holds)
    {
        App.scr_hensu[100] = (short)value;
        Assert.Equal(holds, Core.chk_hensu(App, 100, with, mode));
    }

    [Fact]
    public void Some_variables_are_reckoned_when_they_are_asked_for()
    {
        ((short[])[2, 5, -1, -1, -1, -1]).CopyTo(App.scr_hensu, Hensu.Party);
        (App.sys_save[345], App.gchr_muki[App.plyIdx], App.scr_hensu[Hensu.WalkFacing]) = (9, -1, 0);
        int Ask(int variable, int with = 0) => Core.hensu_chk_data_get(App, variable, with);
        Assert.Equal((0, 1, 9, 5, -1, 255, 2), (Ask(25), Ask(34), Ask(171), Ask(403, 5), Ask(403, 7), Ask(404), Ask(5820)));
    }

    [Fact]
    public void Named_conditions_answer_true_when_they_fail()
    {
        (App.scr_flg[100], App.scr_hensu[100], App.scr_hensu[Hensu.RandomRange]) = (3, 40, 6);
        Core.HenBitOn(App, 143);
        Assert.Equal(
            [false, true, false, true, false, true, false],
            [
                Core.ScrIfChk(App, "FON", 100, 0, 0), Core.ScrIfChk(App, "FEQ", 100, 4, 0), Core.ScrIfChk(App, "HGE", 100, 40, 0),
                Core.ScrIfChk(App, "HSE", 100, 39, 0), Core.ScrIfChk(App, "HBON", 143, 0, 0), Core.ScrIfChk(App, "GDE", 1, 0, 0),
                Core.ScrIfChk(App, "nonsense", 0, 0, 0),
            ]);
        Core.ScrIfChk(App, "HEQ", Hensu.Random, 3, 0); // throws the dice first
        Assert.InRange(App.scr_hensu[Hensu.Random], 0, 5);
        Assert.Equal(0, App.scr_hensu[Hensu.RandomRange]);
    }

    [Theory]
    [InlineData(5000, 7, 5000, 0)] // not for scripts
    [InlineData(5850, 7, 5850, 7)]
    [InlineData(412, 3, 412, 180)] // seconds
    [InlineData(421, 5, 421, 4)]
    [InlineData(272, 98, 370, 3)] // all of them
    public void Variables_are_written_where_scripts_may(int variable, int value, int look, int result)
    {
        App.scr_hensu[look] = 0;
        Core.scr_hensu_set(App, variable, value);
        Assert.Equal(result, App.scr_hensu[look]);
    }

    [Fact]
    public void Protected_flags_open_only_when_a_script_asks_for_it()
    {
        Core.scr_flg_set(App, 10, 1);
        Assert.Equal(0, App.scr_flg[10]);
        Core.scr_hensu_set(App, 9999, 1);
        Core.scr_flg_set(App, 10, 1);
        Assert.Equal(1, App.scr_flg[10]);
    }

    [Fact]
    public void Dice_never_show_what_is_excluded_and_always_end()
    {
        for (var i = 0; i < 50; i++)
        {
            App.scr_hensu[100] = 2;
            Core.flg_hen_rnd_set(App, 1, 100, 4, -2);
            Assert.Contains(App.scr_hensu[100], (short[])[0, 1, 3]);
            Core.flg_hen_rnd_set(App, 1, 100, 4, 0);
            Assert.InRange(App.scr_hensu[100], 1, 3);
        }
        Core.flg_hen_rnd_set(App, 1, 100, 1, -2);
        Core.flg_hen_rnd_set(App, 1, 100, 1, 5);
        Assert.Equal(0, App.scr_hensu[100]);
    }

    [Theory]
    [InlineData("+12,", ",", 12, 0, 10, 4)]
    [InlineData("-3)", ",)", -3, 0, 10, 3)]
    [InlineData("0x1F)", ")", 31, 0, 10, 5)]
    [InlineData("'1F)", ")", 31, 0, 16, 4)]
    [InlineData("2.50,", ",", 2, 50, 100, 5)]
    [InlineData("ab,", ",", 99, 0, 10, 3)]
    [InlineData("12", ",", 99, 0, 10, -1)] // nothing ends it
    public void Numbers_are_read_from_texts(string text, string end, int number, int fraction, int scale, int next)
    {
        App.str_num_idx = -1;
        Assert.Equal(number, Core.str_num_get(App, text, 0, end, 99));
        Assert.Equal((fraction, scale, next), (App.str_num_dec, App.str_num_car, App.str_num_idx));
    }

    [Fact]
    public void Events_of_the_map_come_in_order_until_they_are_done()
    {
        const int End = 0xA5A5, AtLeast = 0x200, FlagOn = 0x2000;
        var script = new ScriptBytes().At(0).Do(ScriptOp.BuildTable, 0, L(1)).Do(ScriptOp.EndSlice).At(1);
        foreach (var word in (int[])[12, AtLeast, 100, 5, End, 150, FlagOn, 90, End, 0xFFFF, End])
            script.Raw(word & 0xFF, word >> 8);
        script.Load(Core);
        Core.scr_go_sub(App, 0);
        int map = App.scr_hensu[Hensu.Map];
        Assert.Equal(9999, Core.chk_event(App, 0, map));
        (App.scr_hensu[100], App.scr_flg[90]) = (5, 1);
        Assert.Equal(12, Core.chk_event(App, 0, map));
        App.scr_flg[Flg.EventsDone + 12] = 1;
        Assert.Equal((150, 9999), (Core.chk_event(App, 0, map), Core.chk_event(App, 0, map + 1)));
    }

    [Theory]
    [InlineData(new int[0], 1234, 234)]
    [InlineData(new[] { 3 }, 230, 3000)]
    [InlineData(new[] { 2, 1005 }, 9, 2005)]
    [InlineData(new[] { 1, 7, 12, 0 }, 9, 40712)]
    [InlineData(new[] { 1, 7, 12, 1 }, 9, 8888)]
    [InlineData(new[] { 5, 7, 12, 0 }, 9, -1)] // too large for a cell
    public void The_event_s_parameters_choose_its_message(int[] parameters, int character, int key)
    {
        parameters.CopyTo(App.makParDat, 0);
        (App.makParCnt, App.scr_hensu[Hensu.EventCharacter]) = (parameters.Length, (short)character);
        Assert.Equal((key, key == -1 ? 80712 : 0), (Core.GetEventMessageKey(App, 0), App.scr_work32));
    }

    [Fact]
    public void Gold_in_a_box_fills_the_purse_but_asking_takes_nothing()
    {
        const int Item = 3, Amount = 4, Factor = 5;
        (App.makParDat[0], App.tboxIdx, App.eve_chr_num) = (0, 0, 228);
        (Core.tbox_data[Item], Core.tbox_data[Amount], Core.tbox_data[Factor]) = (2000, 20, 0);
        int Gold() => gameSystem.sint_get(App, App.scr_hensu, Hensu.Gold);
        gameSystem.sint_set(App, App.scr_hensu, Hensu.Gold, 99_999_990);
        App.scr_flg[Flg.BoxKind] = 99;
        Assert.Equal((-1, 2, 99_999_990), (Core.OpenBoxContents(App), App.scr_flg[Flg.BoxCheck], Gold()));
        Assert.Equal((65535, 1, 99_999_999), (Core.OpenBoxContents(App), App.scr_flg[Flg.BoxCheck], Gold()));
        gameSystem.sint_set(App, App.scr_hensu, Hensu.Gold, 100);
        (Core.tbox_data[Factor], App.scr_flg[Flg.BoxKind]) = (3, 0);
        Assert.Equal((65535, 160), (Core.OpenBoxContents(App), Gold()));
    }
}
