using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class RenderTextTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Letters_stand_where_the_measure_says()
    {
        Core.set_font_type2(21);
        // 42 units a letter, 4 between two, at half size
        Assert.Equal((21, 44, 67, 0), (Core.str_getWidth("剣"), Core.str_getWidth("剣と"), Core.str_getWidth("剣　盾"), Core.str_getWidth(null)));

        Core.drawString("剣　\n盾", 100, 10);
        Core.kerningOff = true;
        Core.drawString("剣　盾", 100, 10);
        Core.kerningOff = false;
        Core.drawString_sub(App, "剣　盾", 100, 10, 1);
        Core.drawStringRight("剣　盾", 100, 10);
        Core.drawString_sub(App, "剣盾", 100, 10, 1, 30);

        var layer = stage.End();
        Assert.Equal("剣盾剣盾剣盾剣盾剣盾", layer.Text());
        var first = layer.CornersOf(0)[0].Position;
        Assert.Equal([0, 46, 0, 42, -33, 13, -67, -21, -30, 0], Enumerable.Range(0, 10).Select(letter =>
            (int)MathF.Round(layer.CornersOf(letter)[0].Position.X - first.X - Shape(letter % 2))));

        // The field around a letter is not equally wide for each.
        float Shape(int letter) => letter == 0 ? 0 : layer.CornersOf(1)[0].Position.X - first.X - 46;
    }

    [Fact]
    public void Outlines_and_shadows_lie_below_the_whole_line()
    {
        Core.__setColor(App, 0xFF8000, 255);
        Core.setHutiColor(App, 0x102030, 0);
        Core.setShadowColor(App, 0x405060, 0);
        Core.setColor(0);
        Core.drawString_sub(App, "あい", 0, 0, 4);
        Core.drawString_sub(App, "うえ", 0, 0, 8);
        Core.drawString_sub(App, "お", 0, 0, 2);
        Core.setColor(0);
        Core.drawString_sub(App, "か", 0, 0, 16); // sets the colour and draws nothing
        Core.drawString("き", 0, 0);

        var layer = stage.End();
        Assert.Equal("あいあいうえうえおき", layer.Text());
        Color text = Color.FromRgb(0xFF8000), outline = Color.FromRgb(0x102030), shadow = Color.FromRgb(0x405060);
        Assert.Equal([outline, outline, text, text, shadow, shadow, text, text, text, text], Enumerable.Range(0, 10).Select(letter => layer.ColorOf(letter)));
        Assert.Equal([0, 1, 8], Enumerable.Range(0, 10).Where(letter => layer.CornersOf(letter)[0].Spread > 0));
        Assert.Equal(layer.CornersOf(0)[0].Position, layer.CornersOf(2)[0].Position);
        Assert.True(layer.CornersOf(4)[0].Position.X > layer.CornersOf(6)[0].Position.X);
    }

    [Fact]
    public void Letters_are_cut_to_the_clip_rectangle()
    {
        Core.set_font_type2(40);
        Core.drawString("剣", 0, 0);
        Core.setClip2(20, 0, 500, 100);
        Core.drawString("剣", 0, 0);
        Core.drawString("剣", -100, 0);
        Core.drawString("剣", 0, 200);

        var layer = stage.End();
        Assert.Equal(2, layer.Count);
        ReadOnlySpan<Vertex> whole = layer.CornersOf(0), half = layer.CornersOf(1);
        Assert.Equal((20, whole[1].Position.X), (half[0].Position.X, half[1].Position.X));
        Assert.Equal(whole[1].Uv.X, half[1].Uv.X, 6);
        float PerUnit(ReadOnlySpan<Vertex> corners) => (corners[1].Uv.X - corners[0].Uv.X) / (corners[1].Position.X - corners[0].Position.X);
        Assert.Equal(PerUnit(whole), PerUnit(half), 6);
    }

    [Fact]
    public void Sizes_are_kept_made_smaller_and_put_back()
    {
        Core.setFont(0, 20);
        Assert.Equal((20, 20), (Core.setFont(0, 999), Core.font_size));
        Assert.Equal((20, 18), (Core.setFont(0, -2), Core.font_size));
        Core.set_font_type2(30);
        Core.drawString_sub_font(App, "あ", 0, 0, 0, 50);
        Assert.Equal((30, 18), (Core.font_size, Core.old_font_size));
    }

    [Fact]
    public void A_button_is_pushed_in_after_the_frame_of_the_press()
    {
        (App.joy, App.joyTrg) = (1 << 11, 1 << 11);
        Assert.False(gameSystem.IsKeyOshikomi(App, 11));
        App.joyTrg = 0;
        Assert.True(gameSystem.IsKeyOshikomi(App, 11));
        App.joy |= 1;
        Assert.False(gameSystem.IsKeyOshikomi(App, 0));
    }
}
