using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiRectTests
{
    [Theory]
    [InlineData(1920, 1080, 1, 1137.78f, 640)]
    [InlineData(1920, 1080, 0, 1136, 639)]
    [InlineData(1136, 640, 1, 1136, 640)]
    public void The_canvas_fits_the_window(int width, int height, float match, float across, float up)
    {
        using var page = new UiPage();
        page.Canvas.Match = match;
        var corner = page.Add("corner", 0, 0, 100, 50);
        (corner.AnchorMin, corner.AnchorMax, corner.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        Assert.Equal(1136, corner.OnPicture.Right, 0.01);
        page.Runtime.Display.SetWindowSize(width, height);

        Assert.Equal(across, page.Canvas.Size.X, 0.01);
        Assert.Equal(up, page.Canvas.Size.Y, 0.01);
        var place = corner.OnPicture;
        Assert.Equal((width, 0), ((int)MathF.Round(place.Right), (int)MathF.Round(place.Y)));
        Assert.Equal(new Vector2(-100, -50), Round(corner.FromPicture(new Vector2(place.X, place.Bottom))));
    }

    [Fact]
    public void A_control_follows_its_anchors_and_is_measured_at_once()
    {
        using var page = new UiPage();
        var frame = page.Add("frame", 100, 0, 400, 200);
        var inner = page.Add("inner", 0, 0, -20, -40, frame);
        (inner.AnchorMin, inner.AnchorMax) = (new Vector2(0.5f, 0), Vector2.One);
        Assert.Equal(new Vector2(180, 160), inner.Size);
        Assert.Equal(new Vector2(200, 0), inner.Position);

        frame.SetSize(600, null);
        Assert.Equal(280, inner.Width);
        inner.OffsetMin = new Vector2(30, 10);
        Assert.Equal(new Rect(130, -90, 260, 170), inner.OnCanvas);
        inner.Position = Vector2.Zero;
        Assert.Equal(Vector2.Zero, inner.OnCanvas.Center);
    }

    [Fact]
    public void Another_parent_keeps_the_place_on_the_screen_when_asked()
    {
        using var page = new UiPage();
        var big = page.Add("big", -200, 50, 300, 300);
        (big.LocalScale, big.Rotation) = (new Vector2(2, 2), 90);
        var other = page.Add("other", 150, 0, 100, 100);
        var thing = page.Add("thing", 10, 20, 40, 30, big);
        var before = thing.OnCanvas;

        thing.Object.SetParent(other.Object, keepWorldPlace: true);
        Assert.Equal(before.Center, Round(thing.Position));
        Assert.Equal((60, 80), ((int)MathF.Round(thing.OnCanvas.Width), (int)MathF.Round(thing.OnCanvas.Height)));

        thing.Object.SetParent(big.Object, keepWorldPlace: true);
        Assert.Equal(new Vector2(10, 20), Round(thing.LocalPosition));
        thing.Object.SetParent(other.Object);
        Assert.Equal(new Vector2(160, 20), Round(thing.Position));
    }

    [Fact]
    public void Layouts_place_what_is_shown_and_take_its_length()
    {
        using var page = new UiPage();
        var list = page.Add<UiLayout>("list", 0, 0, 200, 100);
        var rect = list.Object.Get<UiRect>()!;
        rect.Pivot = new Vector2(0.5f, 1);
        var rows = Enumerable.Range(0, 4).Select(row => page.Add($"row{row}", 0, 0, 120, 30, rect)).ToArray();
        (list.Spacing, list.Padding, list.FitsContent) = (new Vector2(5, 10), new Vector4(8, 4, 0, 6), true);
        rows[1].Object.Active = false;
        page.Run();
        Assert.Equal(4 + 6 + 3 * 30 + 2 * 10, rect.Height);
        Assert.Equal(new Rect(-92, -36, 120, 30), rows[0].OnCanvas);
        Assert.Equal(-76, rows[2].OnCanvas.Y);

        rows[1].Object.Active = true;
        rows[3].Object.SiblingIndex = 0;
        page.Run();
        Assert.Equal([-76, -116, -156, -36], rows.Select(static row => row.OnCanvas.Y));

        (list.Direction, list.CellSize, list.Columns) = (LayoutDirection.Grid, new Vector2(50, 20), 3);
        list.Apply();
        Assert.Equal(new Rect(-92, -56, 50, 20), rows[2].OnCanvas);
        Assert.Equal(4 + 6 + 2 * 20 + 10, rect.Height);
    }

    static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));
}
