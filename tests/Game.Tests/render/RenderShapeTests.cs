using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderShapeTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Colours_are_set_remembered_and_dimmed()
    {
        Core.__setColor(stage.App, 0xFF0000, 128);
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), Core.req_col2);
        Core.setColor(0x00FF00);
        Core.setColorAlpha(stage.App, 255);
        Assert.Equal(new Color(1, 0, 0), Core.req_col2);

        set_col_per = 50;
        Core._setColor(0x80FF40);
        Assert.Equal(Color.FromRgb(0x407F20), Core.req_col2);
        Assert.Equal(unchecked((int)0xFF102030), getColorPar(0x204060, 50));
        Assert.Equal(0x804020, ColorChgHexadecimal(Color.FromRgb(0x804020)));
    }

    [Fact]
    public void Shapes_have_their_corners_colours_and_blending()
    {
        Core.shared_data.sys_2d_ofs_x = 5;
        Core.shared_data.alpha_mode = 1;
        Core.fillRectRGB(0, 0, 10, 10, 0x40FF0000, 0, 0);
        Core.fillRectGradationRGB(0, 0, 10, 10, 0xFF0000, 0x0000FF, 100, 0, 0);
        Core.shared_data.alpha_mode = 0;
        Core.fillRectGradationRGB(0, 0, 10, 10, 0xFF0000, 0x0000FF, 100, 0, 1);
        Core.fillRectRgba(stage.App, 0, 0, 0, 10, 10, 0xFF0000, 50);
        Core.fillTrianglePoly(0, 0, 10, 0, 0, 10, 0, 0xFF0000, 4);
        Core.fillRectPoly(0, 0, 0, 10, 10, 0xFF0000, 3); // nothing
        Core.drawLine(10, 20, 10, 50, Color.White);
        Core.drawSquare_col(0, 0, 10, 0, 10, 10, 0, 10, 0xFF0000, 1, 2, 3, 100);

        var layer = stage.End();
        Assert.Equal(7, layer.Count);
        Assert.Equal(("5,0 15,0 15,10 5,10", 0x40 / 255f, 1), (layer.Places(0), layer.ColorOf(0).A, layer.CornersOf(0)[0].Additive));
        Color red = new(1, 0, 0), blue = new(0, 0, 1, 0);
        Assert.Equal([red, red, blue, blue], Enumerable.Range(0, 4).Select(corner => layer.ColorOf(1, corner)));
        Assert.Equal([red, blue, blue, red], Enumerable.Range(0, 4).Select(corner => layer.ColorOf(2, corner)));
        Assert.Equal(127 / 255f, layer.ColorOf(3).A);
        Assert.Equal(("0,0 10,0 0,10 0,10", 0.7f), (layer.Places(4), layer.ColorOf(4).A));
        Assert.Equal("10.5,19.5 10.5,50.9 9.5,50.9 9.5,19.5", layer.Places(5));
        Assert.Equal(red, layer.ColorOf(6, 3));
    }

    [Fact]
    public void Arcs_and_pies_run_clockwise()
    {
        Assert.Equal([32767, -32767, -65536, 65536, 0], [sin_get(30), sin_get(210), sin_get(-90), cos_get(0), cos_get(270)]);

        Core.drawCirclePoly(100, 100, 200, 200, 0, 0xFFFFFF, 0, 360, 0);
        Core.fillCirclePoly2(100, 100, 200, 200, 0, 0x000000, 0x14, 90, 90, 0);
        Core.fillCirclePoly2(100, 100, 200, 200, 0, 0x000000, 0x14, 0, 90, 0);
        var layer = stage.End();
        Assert.Equal(21 + 20, layer.Count);
        Assert.Equal("200,100 208,101 200,200 200,200", layer.Places(21)); // from the top
        Assert.Equal((300f, 200f, 19 / 255f), (layer.CornersOf(40)[1].Position.X, layer.CornersOf(40)[1].Position.Y, layer.ColorOf(40).B));
    }
}
