using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiTextTests
{
    [Theory]
    [InlineData("<size=30><color=red>赤</size></color>い", "赤い", 50f)]
    [InlineData("</color><u>線</u></u>", "線", 20f)]
    [InlineData("<color=#12>x</b><size=大>", "<color=#12>x</b><size=大>", null)]
    [InlineData("１＜２ <sprite=3>金", "１＜２ 金", null)]
    [InlineData("二\n行\n", "二\n行\n", 20f)]
    public void Tags_render_in_any_order(string text, string visible, float? width)
    {
        using var page = new UiPage();
        UiText.TagSprites = static _ => new Sprite(Texture.White, new Rect(0, 0, 4, 4));
        var shown = page.Add<UiText>("text", 0, 0, 400, 100);
        shown.Text = text;
        Assert.Equal(visible, shown.VisibleText);
        if (width != null)
            Assert.Equal(width.Value, shown.RenderedSize.X, 0.01);
        page.Run();
        UiText.TagSprites = null;
    }

    [Theory]
    [InlineData(TextAlignment.TopLeft, -100, 50)]
    [InlineData(TextAlignment.Center, -20, 10)]
    [InlineData(TextAlignment.BottomRight, 60, -30)]
    public void Text_stands_where_its_alignment_says(TextAlignment alignment, float left, float top)
    {
        using var page = new UiPage();
        var text = page.Add<UiText>("text", 0, 0, 200, 100);
        (text.Text, text.FontSize, text.Alignment) = ("■■", 20, alignment);
        page.Run();
        var area = Bounds(page);
        // The glyphs stand within their em; their distance fields reach a little over it.
        Assert.InRange(area.X, left - 4, left + 3);
        Assert.InRange(area.Bottom, top - 3, top + 4);
        Assert.InRange(area.Width, 36, 48);
    }

    [Fact]
    public void Spacing_counts_in_hundredths_of_an_em_and_lines_break_as_in_print()
    {
        using var page = new UiPage();
        var text = page.Add<UiText>("text", 0, 0, 105, 100);
        (text.Text, text.FontSize, text.CharacterSpacing) = ("あいう", 20, 10);
        Assert.Equal(64, text.RenderedSize.X, 0.01);
        var oneLine = text.RenderedSize.Y;
        text.Text = "あ\nい";
        var pitch = text.RenderedSize.Y - oneLine;
        text.LineSpacing = -40;
        Assert.Equal(pitch - 8, text.RenderedSize.Y - oneLine, 0.01);

        (text.CharacterSpacing, text.LineSpacing, text.Wraps) = (0, 0, true);
        text.Text = "あいうえお。かき「く」";
        Assert.Equal(80, text.RenderedSize.X, 0.01); // "お。" stay together, and so do the brackets
        Assert.Equal(oneLine + 2 * pitch, text.RenderedSize.Y, 0.01);
        text.Rect.SetSize(400, null);
        Assert.Equal(oneLine, text.RenderedSize.Y);
    }

    static Rect Bounds(UiPage page)
    {
        var corners = page.Runtime.DrawList.Calls.ToArray().SelectMany(static call => call.Mesh.Vertices.Skip(call.First).Take(call.Count)).ToArray();
        float left = corners.Min(static corner => corner.Position.X), bottom = corners.Min(static corner => corner.Position.Y);
        return new Rect(left, bottom, corners.Max(static corner => corner.Position.X) - left, corners.Max(static corner => corner.Position.Y) - bottom);
    }
}
