using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Texts with commands: what is drawn of them, where and how.</summary>
public sealed class InlineTextTests : IDisposable
{
    const int DrawAll = 0xFFFF, ByLetter = 0x8000;

    readonly RenderStage stage = new();

    public InlineTextTests()
    {
        (App.scr_msg_wait, App.fontHeight, App.item_col_idx2) = (MsgWait.Key, 32, -1);
        Core.setFont(0, 24);
    }

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    RequestList Draw(string text, int pass = DrawAll, int flags = 0, int width = 0)
    {
        stage.Begin();
        Core._code_drawString(App, text, 0, 0, 100, 50, flags, pass, strW: width);
        return stage.End();
    }

    [Theory]
    [InlineData("あ%Q5い", "あい")]
    [InlineData("あ%k(1,2)い", "あい")]
    [InlineData("あ%~123い", "あい")]
    [InlineData("あ%B12", "あ2")]
    [InlineData("あ\\nい\nう\\え", "あいう\\え")]
    [InlineData("あ%", "あ")]
    [InlineData("あ%L(", "あ")]
    public void Commands_are_not_seen(string text, string seen) => Assert.Equal(seen, Draw(text).Text());

    [Theory]
    [InlineData(3, "abc", 0)]
    [InlineData(6, "abcdef", 0)]
    [InlineData(7, "abcdef", -1)]
    public void A_typed_text_stops_at_its_letter(int letters, string seen, int answer)
    {
        Assert.Equal(answer, Core._code_drawString(App, "abcdef", 0, 0, 0, 0, 0, letters));
        Assert.Equal(seen, stage.End().Text());
        Assert.Equal(-1, Core._code_drawString(App, "abc", 3, 0, 0, 0, 0, letters));
    }

    [Fact]
    public void Colours_and_styles_change_what_follows()
    {
        var layer = Draw("%C2あ%B5い%C6%B0う");
        Assert.Equal("ああいいうう", layer.Text()); // each on its shadow or outline
        Assert.Equal((Color.FromRgb(0xFF0808), Color.White, Color.FromRgb(0xFFC22F)), (layer.ColorOf(1), layer.ColorOf(3), layer.ColorOf(5)));
        Assert.Equal(Color.FromRgb(0), layer.ColorOf(2));
        App.scr_msg_wait = MsgWait.Choice;
        Assert.Equal(Color.White, Draw("%C0あ").ColorOf(0));
    }

    [Fact]
    public void Letters_that_are_typed_stand_at_the_pitch_of_the_font()
    {
        var layer = Draw("ああああ", 3);
        Assert.Equal([0, 24, 48], Enumerable.Range(0, 3).Select(letter => Distance(layer, letter)));
        Assert.Equal([0, 24, 48, 72], Enumerable.Range(0, 4).Select(letter => Distance(Draw("ああああ", flags: ByLetter), letter)));
        // a line is full when the next letter would pass the width
        Assert.Equal(32, Draw("ああああ", width: 70).CornersOf(2)[0].Position.Y - Draw("ああああ", width: 70).CornersOf(0)[0].Position.Y);
    }

    static int Distance(RequestList layer, int letter) => (int)MathF.Round(layer.CornersOf(letter)[0].Position.X - layer.CornersOf(0)[0].Position.X);

    [Fact]
    public void Passes_that_run_commands_draw_nothing_and_drawing_runs_nothing()
    {
        foreach (var (pass, isSet) in new[] { (DrawAll, false), (5, false), (0xFFFFF, true), (0xFFFE, true) })
        {
            App.scr_msg_user_x = -1;
            Assert.Equal(!isSet, Draw("%p(30,40)あ", pass).Text().Length > 0);
            Assert.Equal(isSet ? 30 : -1, App.scr_msg_user_x);
        }
    }

    [Fact]
    public void Options_are_marked_and_come_at_once()
    {
        (App.scr_msg_wait, App.scr_msg_cnt_max, App.sel_idx) = (MsgWait.Choice, 80, -1); // what is lit is drawn twice
        Assert.Equal("ああいい", Draw("%@ああ%@%@いい%@", 0).Text());
        Assert.Equal((100, 148, 148, 196), (App.uin_posi[0][0], App.uin_posi[0][2], App.uin_posi[1][0], App.uin_posi[1][2]));
        Assert.Equal((4, 80), (App.uin_cnt, App.scr_msg_put_cnt));
    }

    [Theory]
    [InlineData("SetScale=1,150,60)", "SetScale", new[] { 1, 150, 60 }, 0)]
    [InlineData("A=1.5)", "A", new[] { 1 }, 0.5f)]
    [InlineData("A=0x1F)", "A", new[] { 31 }, 0)]
    [InlineData("A=-2,x)", "A", new[] { -2, 0 }, 0)]
    public void Named_commands_bring_numbers(string text, string name, int[] numbers, float part)
    {
        Core.msg_cmd_get(App, text, 0, ",)");
        Assert.Equal((name, numbers.Length, ')'), (App.msg_cmd_str, App.msg_num_cnt, App.str_end_cod));
        Assert.Equal(numbers, App.msg_num[..numbers.Length]);
        Assert.Equal(part, App.msg_numF[0]);
    }

    [Fact]
    public void Texts_lose_their_commands()
    {
        Core.del_com_str(App, "%C1%あいう%C0%");
        Assert.Equal(("あいう", "%C1あいう%C0"), (Core.fStr.ToString(), Core.fStr2.ToString()));
        Core.del_help_com_str(App, "%C1あいう");
        Assert.Equal("あいう", Core.fStr.ToString());
        App.top_msg[0] = "taken";
        Core.del_msg_com(App, "%T(1,2,3)お知らせ");
        Assert.Equal(("お知らせ", "%T(1,2,3)"), (App.top_msg[1], Core.del_msg_str(App, "%T(1,2,3)お知らせ")));
        App.code_put_work[3] = 12;
        Assert.Equal(("12枚を拾った", "12枚を拾った"), Core.tbox_msg_del_com(App, "%W3枚を%m(R2)%C12拾った"));
    }
}
