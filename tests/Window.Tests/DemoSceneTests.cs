using System.Numerics;
using Valtena.Engine;

namespace Valtena.Window.Tests;

/// <summary>Everything that a frame of the game consists of, in one small scene, at three window sizes.</summary>
public class DemoSceneTests
{
    static readonly Color Sky = Color.FromRgb(0x335577);
    static readonly Color Meadow = Color.FromRgb(0x4C9A52);
    static readonly Color Panel = Color.FromRgb(0x1A2238);
    static readonly Color Lamp = Color.FromRgb(0x404020);

    [Theory]
    [InlineData(1136, 640, 0, 0)]
    [InlineData(1920, 1080, 0, 0)]
    [InlineData(1024, 768, 0, 96)]
    public void Layers_lie_in_their_order_and_the_picture_keeps_its_shape(int width, int height, int left, int top)
    {
        using var window = new HiddenWindow(width, height);
        Build(window);
        var frame = window.Show();
        var shown = window.ReadWindow();
        HiddenWindow.Save(shown, $"demo-{width}x{height}");

        var scale = frame.Height / 640f;
        Assert.Equal(0x335577, At(20, 20));
        Assert.Equal(0x4C9A52, At(100, 500)); // layer 3 over layer 1
        Assert.Equal(0x1A2238, At(500, 400)); // the screens over layer 3
        Assert.Equal(0xE0B040, At(700, 400)); // layer 4 over the screens
        Assert.Equal(0x739597, At(1000, 60)); // light adds to the sky

        // The window shows the frame byte for byte, and nothing beside it.
        Assert.Equal(frame.At(0, 0), shown.At(left, top));
        Assert.Equal(frame.At(frame.Width - 1, frame.Height - 1), shown.At(width - 1 - left, height - 1 - top));
        if (top > 0)
            Assert.Equal((0, 0), (shown.At(500, top - 1), shown.At(500, height - top)));

        int At(float x, float y) => frame.At((int)(x * scale), (int)(y * scale));
    }

    static void Build(HiddenWindow window)
    {
        window.AddCamera(1, 0).ClearColor = Sky;
        window.AddCamera(3, 1);
        window.AddCamera(12, 1.5f);
        window.AddCamera(4, 2);

        window.AddMesh(1).AppendRectangle(new Rect(900, 20, 200, 100), Lamp, additive: 1);
        window.AddMesh(3).AppendRectangle(new Rect(40, 300, 800, 300), Meadow);
        var screen = window.AddMesh(12);
        screen.AppendRectangle(new Rect(400, 200, 400, 260), Panel);
        window.AddMesh(4).AppendRectangle(new Rect(680, 380, 60, 60), Color.FromRgb(0xE0B040));

        var y = 216f;
        foreach (var size in new[] { 14f, 18f, 24f })
            foreach (var outline in new[] { 0, 0.08f })
            {
                TextDrawing.Append(screen, window.Runtime.Fonts, "勇者ルカはエド･ガルの剣を手に入れた。HP 120/345", new Vector2(416, y), new TextStyle(size, Color.White)
                {
                    OutlineColor = Color.FromRgb(0x902020),
                    OutlineWidth = outline,
                });
                y += size * 1.6f;
            }
    }
}
