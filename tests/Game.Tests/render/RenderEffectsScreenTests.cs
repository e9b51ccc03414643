using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsScreenTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    /// <summary>The share of the screen that is opaque and black.</summary>
    double Covered(RequestList layer)
    {
        const int Step = 22;
        int covered = 0, all = 0;
        for (var y = Step / 2; y < 640; y += Step)
            for (var x = Step / 2; x < Core.screen_width; x += Step, all++)
                for (var request = 0; request < layer.Count; request++)
                {
                    var corners = layer.CornersOf(request);
                    if (corners[0].Color == Color.Black && corners[0].Position.X <= x && corners[0].Position.Y <= y && corners[2].Position.X >= x && corners[2].Position.Y >= y)
                    {
                        covered++;
                        break;
                    }
                }
        return covered / (double)all;
    }

    [Theory]
    // curtain, arrows, blinds, frame, box, fade, bands
    [InlineData(3, 2)]
    [InlineData(5, 4)]
    [InlineData(6, 0)]
    [InlineData(9, 8)]
    [InlineData(12, 11)]
    [InlineData(14, 13)]
    [InlineData(20, 19)]
    public void Half_of_the_effects_cover_the_widest_screen_and_the_others_open_it_again(int closing, int opening)
    {
        stage.Runtime.Display.SetWindowSize(1386, 640);
        Assert.Equal(1386, Core.screen_width);
        var before = Run(closing);
        Assert.Equal((true, 1), (before[0] < 0.1, before[^1]));
        Assert.Equal(1, App.scr_flg[Flg.HideView]);
        if (opening == 0)
            return;
        var after = Run(opening);
        Assert.True(after[0] > 0.95);
        Assert.Equal(0, after[^1]);
        Assert.Equal(0, App.scr_flg[Flg.HideView]);
    }

    /// <summary>How much is covered in each frame of an effect, the one after its end included.</summary>
    double[] Run(int kind)
    {
        var covered = new List<double>();
        Core.efe_set(App, kind, 20, 9999, kind is 11 or 12 ? 9999 : 0, 0);
        for (var ended = false; !ended;)
        {
            covered.Add(Show());
            ended = Core.disp_efe_ctrl(App);
            Assert.True(covered.Count <= 40);
        }
        covered.Add(Show());
        return [.. covered];

        double Show()
        {
            stage.Begin();
            Core.efe_draw(App);
            return Covered(stage.End());
        }
    }

    [Fact]
    public void An_effect_without_a_duration_ends_at_once()
    {
        Core.efe_set(App, 14, 0, 0, 0, 0);
        Assert.True(Core.disp_efe_ctrl(App));
        Assert.Equal((14 | 0x80, 1), (App.efe_draw_flg, App.scr_flg[Flg.HideView]));
        Assert.False(Core.disp_efe_ctrl(App));
    }

    [Theory]
    [InlineData(32)]
    [InlineData(150)]
    public void White_comes_slowly_however_long_it_takes(int time)
    {
        Core.efe_set(App, 16, time, 0, 0, 0);
        for (var i = 0; i < time; i++)
            Core.disp_efe_ctrl(App);
        Core.efe_draw(App);
        Assert.Equal(0.5f, stage.End().ColorOf(0).A, 0.01f);
    }

    [Fact]
    public void Two_effects_above_the_screens_are_both_seen()
    {
        Core.efe_set(App, 3, 10, 0, 100, 0);
        Core.efe_set(App, 14, 10, 0, 0, 0);
        App.is_efe_draw_top_layer = true;
        Core.efe_draw(App);
        Assert.Equal(3, stage.End(10).Count); // two bars and a fade
    }

    [Theory]
    [InlineData(0, 10, 2, 0.5f, 10)]
    [InlineData(0, 10, 2, 3.5f, 0)]
    [InlineData(5, 5, 2, 1, 5)]
    [InlineData(1, 3, 0, 1, 3)]
    public void Values_swing_between_two_sizes(float least, float most, float seconds, float time, float expected)
        => Assert.Equal(expected, Core.getAmplitude(least, most, seconds, 0, time), 0.001f);
}
