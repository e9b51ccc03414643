using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsNumberTests : IDisposable
{
    readonly RenderStage stage = new();

    public RenderEffectsNumberTests() => stage.NumberPatterns(2, 2); // digits are drawn at half their size

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1234, 0, 0, 0, 0, 0, "733 at 500,7; 732 at 490,7; 731 at 480,7; 730 at 470,7")]
    [InlineData(1234, 0, 0, 0, 0, 1, "733 at 510,7; 732 at 500,7; 731 at 490,7; 730 at 480,7")]
    [InlineData(5, 3, 0, 0, 0, 0, "734 at 500,7; 729 at 490,7; 729 at 480,7")]
    [InlineData(0, 0, 0, 0, 0, 0, "729 at 500,7")]
    [InlineData(-7, 0, 1, 0, 1, 0, "680 at 500,7; 742 at 492,7")]
    [InlineData(4, 0, 1, 0, 1, 0, "677 at 499,7; 741 at 492,7")]
    [InlineData(-42, 0, 1, 3, 0, 0, "675 at 500,7; 677 at 491,7")] // a colour changes neither digits nor size
    [InlineData(42, 0, 2, 9, 0, 0, "717 at 500,7; 719 at 490,7")]
    public void Pictures_of_digits_stand_from_the_last_one_to_the_left(int number, int least, int set, int color, int sign, int centred, string expected)
    {
        Core.draw_kazu_img_sub(App, number, least, 500, 7, 0, 0, color, set, 0, sign, centred, 100);
        Assert.Equal(expected, stage.End().Patterns());
    }

    [Theory]
    [InlineData(0, 0xFFFFFF)]
    [InlineData(5, 0x404040)]
    [InlineData(1, 0xFF7D7D)]
    [InlineData(7, 0xFF0000)]
    public void Numbers_have_colours(int color, int rgb)
    {
        Core.draw_kazu_small(App, 8, 0, 500, 0, color, 100);
        Assert.Equal(Color.FromRgb(rgb), stage.End().ColorOf(0), (a, b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B) < 0.01f);
    }

    [Fact]
    public void Texts_of_digits_stand_from_the_last_one_to_the_left()
    {
        Core.draw_kazu_str_slash(App, 7, 30, 100, 50, 0, 0, 10, 0);
        var answer = Core.draw_kazu_str_sub(App, 250, 0, 300, 0, 1, 0, 20, 1);
        var drawn = stage.End();
        var places = Enumerable.Range(0, drawn.Count).Select(drawn.Places).ToArray();

        stage.Begin();
        (string Text, int X, int Y)[] expected =
            [("0", 100, 50), ("3", 90, 50), ("/", 82, 49), ("7", 70, 50), ("０", 300, 0), ("５", 280, 0), ("２", 260, 0), ("＋", 239, 0)];
        foreach (var (text, x, y) in expected)
            Core.drawString_sub(App, text, x, y, 0);
        var again = stage.End();

        Assert.Equal(Enumerable.Range(0, again.Count).Select(again.Places), places);
        Assert.Equal(240, answer);
    }
}
