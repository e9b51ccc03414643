using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiDrawingTests
{
    static readonly Sprite frame = new(new Texture(90, 90, name: "frame"), new Rect(0, 0, 90, 90), default, new Vector4(20, 10, 30, 15));

    [Fact]
    public void Only_visible_changes_paint_the_page_anew()
    {
        using var page = new UiPage();
        var list = page.Add("list", 0, 0, 400, 400);
        for (var i = 0; i < 20; i++)
        {
            page.Add<UiImage>("plate", 0, i * 30 - 300, 300, 26, list).Sprite = frame;
            page.Add<UiText>("name", 0, i * 30 - 300, 300, 26, list).Text = $"項目 {i}";
        }
        page.Run(60);
        var rebuilds = page.Canvas.Rebuilds;
        Assert.Equal(0, Allocated.Least(() => page.Run(30)));
        Assert.Equal(rebuilds, page.Canvas.Rebuilds);
        Assert.Equal(2, page.Runtime.DrawList.Calls.Length); // plates and names do not touch one another's neighbours

        var image = list.Object.GetInTree<UiImage>()!;
        var text = list.Object.GetInTree<UiText>()!;
        Action[] changes =
        [
            () => image.Color = Color.Black, () => text.Text = "別", () => list.AnchoredPosition = Vector2.One, () => image.Enabled = false,
            () => text.Object.Active = false, () => list.Object.Add<UiGroup>().Alpha = 0.5f, () => list.Object.Children[5].SiblingIndex = 0,
            () => list.Object.Children[5].Destroy(), () => list.Object.Copy(page.Canvas.Object), () => page.Runtime.Display.SetWindowSize(1200, 640),
        ];
        foreach (var change in changes)
        {
            change();
            page.Run(3);
            Assert.Equal(++rebuilds, page.Canvas.Rebuilds);
        }
    }

    [Fact]
    public void Alpha_multiplies_and_masks_cut_exactly()
    {
        using var page = new UiPage();
        var outer = page.Add<UiMask>("outer", 0, 0, 100, 100);
        outer.Object.Add<UiGroup>().Alpha = 0.5f;
        var inner = page.Add<UiMask>("inner", 50, 0, 100, 60, outer.Object.Get<UiRect>());
        inner.Insets = new Vector4(10, 0, 0, -50);
        inner.Object.Add<UiGroup>().Alpha = 0.5f;
        var image = page.Add<UiImage>("image", 0, 0, 200, 200, inner.Object.Get<UiRect>());
        (image.Sprite, image.Color) = (frame, new Color(1, 1, 1, 0.8f));
        page.Run();

        var call = page.Runtime.DrawList.Calls[0];
        var corners = call.Mesh.Vertices.AsSpan(call.First, call.Count);
        Assert.Equal(4, corners.Length);
        // The picture lies from (-50, -100) to (150, 100), the window from (10, -30) to (50, 50).
        Assert.Equal((new Vector3(10, 50, 0), new Vector3(50, -30, 0)), (corners[0].Position, corners[2].Position));
        Assert.Equal(0, (corners[0].Uv - new Vector2(0.3f, 0.25f)).Length() + (corners[2].Uv - new Vector2(0.5f, 0.65f)).Length(), 0.0001f);
        Assert.Equal(0.2f, corners[0].Color.A, 0.0001f);

        image.Rect.Rotation = 45; // turned pictures are cut by the graphics card
        page.Run();
        Assert.True(page.Runtime.DrawList.Calls[0].IsClipped);
        Assert.Equal(new Rect(578, 270, 40, 80), page.Runtime.DrawList.Calls[0].Clip);
    }

    [Fact]
    public void Frames_keep_their_corners()
    {
        using var page = new UiPage();
        var image = page.Add<UiImage>("frame", 0, 0, 200, 100);
        (image.Sprite, image.Kind) = (frame, ImageKind.Sliced);
        page.Run();
        var corners = page.Runtime.DrawList.Calls[0].Mesh.Vertices.AsSpan(0, 36);
        Assert.Equal(new Vector3(-80, 35, 0), corners[2].Position); // the upper left piece is 20 × 15
        Assert.Equal(new Vector2(20 / 90f, 15 / 90f), corners[2].Uv);
        Assert.Equal(new Vector3(70, -40, 0), corners[32].Position); // the lower right one 30 × 10

        (image.Kind, image.Fill) = (ImageKind.Filled, 0.25f);
        page.Run();
        Assert.Equal(-50, page.Runtime.DrawList.Calls[0].Mesh.Vertices[1].Position.X);
    }

    [Fact]
    public void What_lies_above_is_painted_later()
    {
        using var page = new UiPage();
        var other = new Sprite(new Texture(4, 4, name: "other"), new Rect(0, 0, 4, 4));
        // b covers a; c is of a's texture and covers b, d touches nobody.
        foreach (var (name, x, sprite) in new[] { ("a", 0f, frame), ("b", 50f, other), ("c", 100f, frame), ("d", -300f, other) })
            page.Add<UiImage>(name, x, 0, 80, 80).Sprite = sprite;
        page.Run();
        Assert.Equal(["frame", "other", "frame"], page.Runtime.DrawList.Calls.ToArray().Select(static call => call.Material.Texture!.Name));
    }
}
