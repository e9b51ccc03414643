using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsWindowTests : IDisposable
{
    readonly RenderStage stage = new();

    public RenderEffectsWindowTests() => stage.NumberPatterns();

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Theory]
    // an ornate frame on its ground, which is stretched, and so are the edges
    [InlineData(0x10000, 1, 400, 200,
        "103 at 103,53 19.7x9.7; 100 at 130,50 11.3x1; 106 at 130,220 11.3x1; 102 at 100,80; 104 at 470,80; 99 at 100,50; 101 at 470,50; 107 at 470,220; 105 at 100,220")]
    // a thin one that is only corners
    [InlineData(0x4000, 1, 30, 30, "544 at 100,50; 545 at 115,50; 547 at 115,65; 546 at 100,65")]
    // a ground twice, and without its frame
    [InlineData(0x100, 2, 200, 160, "220 at 100,50 10x1; 220 at 100,50 10x1")]
    [InlineData(0x10000, 3, 46, 26, "103 at 103,53 2x1")]
    // a bar of three pieces
    [InlineData(0x900000, 0, 220, 30, "228 at 190,50; 239 at 100,50; 237 at 230,50")]
    // a choice is one piece, and its shadow too
    [InlineData(0x800020, 1, 200, 34, "172 at 100,50 0.9x0.8")]
    [InlineData(0x20, 4, 200, 34, "171 at 100,50 0.9x0.8")]
    [InlineData(0x1000000, 1, 200, 34, "")]
    public void A_window_is_put_together_from_pieces(int style, int parts, int width, int height, string expected)
    {
        Core.window_draw(App, 100, 50, width, height, style, parts, 100, 100);
        Assert.Equal(expected, stage.End().Patterns());
    }

    [Fact]
    public void A_question_makes_keys_of_the_answers_that_can_be_chosen()
    {
        App.dialogAniTime = 5;
        App.sys_key_req_hosei_flg = 1;
        Core.sel_window_draw_sub(App, 0, 100, ["どうする？"], ["はい", "いいえ"], [0, 1], 2, 0, 14, 0, 0xFFFFFF);
        Assert.Equal([14, -1], new[] { 400, 600 }.Select(x => Core.touch_posi_key_chk(x, 230)));

        Core.sel_window_draw(App, 0, 100, ["どうする？"], ["はい", "いいえ"], 2, 0, -1, 0, 0xFFFFFF);
        Assert.Equal(-1, Core.touch_posi_key_chk(600, 230));
    }

    [Fact]
    public void A_button_sinks_while_it_is_held()
    {
        App.joy = 1L << 20;
        Core.draw_ptn_key2(App, "", 100, 50, 20, 1, 0, 0);
        Core.draw_ptn_key2(App, "", 300, 50, 21, 2, 0, 0);
        Assert.Equal("159 at 103,53; 159 at 300,50", stage.End().Patterns());
    }

    [Fact]
    public void Pictures_of_a_layout_stand_in_the_middle_of_the_last_key()
    {
        var (reference, around) = (new LayoutItem(10, 10, 100, 100, 100, 100), new RectInt());
        Core.drawLayoutPtn(App, new LayoutItem(100, 0, 0, 20000, 5000, 100, 100, 12), reference, around, 0, 100, 100, 100, 0, 0);
        Core.drawLayoutPtn(App, new LayoutItem(101, -99999, -99999, 8000, 3000, 100, 100, 0), reference, around, 0, 100, 100, 100, 0, 0);
        Assert.Equal("100 at 10,10 200x50; 101 at 70,20 80x30", stage.End().Patterns());
    }
}
