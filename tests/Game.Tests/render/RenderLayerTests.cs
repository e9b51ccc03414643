using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class RenderLayerTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1280, 720, 1138, 1, 0, 0)]
    [InlineData(2160, 1080, 1280, 72, 0, 0)]
    [InlineData(2400, 1080, 1386, 125, 30, 0)]
    [InlineData(1389, 640, 1386, 125, 1, 0)]
    [InlineData(1024, 768, 1136, 0, 0, 95)]
    [InlineData(1136, 640, 1136, 0, 0, 0)]
    public void The_screen_takes_the_shape_of_the_window(int width, int height, int units, int sideOffset, int leftBar, int topBar)
    {
        var display = stage.Runtime.Display;
        display.SetWindowSize(width, height);
        Assert.Equal((units, 640, sideOffset), (Core.screen_width, Core.screen_height, Core.screen_ofx));
        Assert.Equal((leftBar, topBar), ((int)display.Picture.X, (int)display.Picture.Y));
        Assert.Equal(leftBar + topBar > 1, Core.frame_flg);

        // What fills the frame of 1136 x 640 covers all of it.
        stage.Begin();
        Core._fillRect(0, 0, 1136, 640);
        var corners = stage.End().CornersOf(0);
        Assert.True(corners[0].Position.X <= 0 && corners[2].Position.X >= units);

        var seen = Core.gcamtblComp[1]!.WorldToViewport(new(units / 2f, 0, 0));
        Assert.Equal((0.5f, 1f), (seen.X, seen.Y), Near);
        Assert.InRange(Core.gcamtblComp[1]!.WorldToViewport(default).X, -0.001f, 0.0005f); // no black edge that effects could draw into the picture
    }

    [Fact]
    public void Requests_keep_the_order_of_the_calls_and_share_a_run_while_their_texture_is_the_same()
    {
        Core.drawString("あい", 0, 0);
        for (var i = 0; i < 10000; i++)
            Core.fillRect(i % 100, 0, 10, 10, i % 2 * DrawRequest.Additive);
        Core._drawImage(5, 0, 0);
        Core.fillTriangle(0, 0, 10, 0, 0, 10, 0, Color.White, Color.White, Color.White);

        var layer = stage.End();
        Assert.Equal([2, 10000, 1, 1], layer.Mesh.SubMeshes.Select(static run => run.Count / 4));
        Assert.Equal((0f, 1f), (layer.CornersOf(10000)[0].Additive, layer.CornersOf(10001)[0].Additive));
        Assert.Equal("99,0 109,0 109,10 99,10", layer.Places(10001));
    }

    [Fact]
    public void Each_flush_with_content_takes_the_next_layer()
    {
        Core.req_flush(1, false, 0);
        Assert.Equal(1, Core.cam_layer);

        Draw(1);
        Core.req_flush(1, false, 2);
        Assert.Equal(4, Core.cam_layer);
        Core.g2d_req_init(1, -1);

        // Twice above the screens in one frame: both stay, and drawing goes on above the layer that was left.
        for (var i = 0; i < 2; i++)
        {
            Draw(2);
            Core.DrawCameraTopLayerSet(10);
            Draw(3);
            Core.DrawCameraResetActiveLayer();
        }
        Assert.Equal(6, Core.cam_layer);
        for (var i = 0; i < 20; i++)
        {
            Draw(1);
            Core.req_flush(1, false, 0);
            Core.g2d_req_init(Core.layer_zoom[Core.cam_layer], -1);
        }
        Core.req_end();
        Assert.Equal([0, 1, 0, 0, 2, 2, 1, 1, 1, 1, 7, 15], Enumerable.Range(0, 12).Select(layer => Core.LayerRequests(layer).Count));
        Assert.Equal(11, Core.end_cam_layer);

        stage.Begin();
        stage.End();
        Assert.Equal([1, 11], Enumerable.Range(1, 11).Where(layer => Core.gcam_tbl[layer]!.Active));
    }

    void Draw(int count)
    {
        for (var i = 0; i < count; i++)
            Core.fillRect(0, 0, 10, 10, 0);
    }

    [Fact]
    public void The_battles_camera_has_the_party_on_its_right()
    {
        var (party, enemies) = (new Vector3(-4, 0, 7), new Vector3(4, 3, 7));
        Core.draw3d_start_sub(0, 0, 1136, 640, 0.3f, 1000, false);
        var turn = Quaternion.CreateFromYawPitchRoll(-MathF.PI, 10 * MathF.PI / 180, 0);
        Core.draw3d_camera(new Vector3(0, 6.7f, 40), turn, Vector3.UnitY, 16);
        IsSeen();
        Assert.True(MathF.Abs(Quaternion.Dot(turn, Core.draw3d_camera_rot_get())) > 0.9999f);
        Core.draw3d_camera(new Vector3(0, 6.7f, 40), new Vector3(0, 1, 7), Vector3.UnitY);
        IsSeen();

        void IsSeen()
        {
            Vector3 right = Core.gcamComp!.WorldToViewport(party), left = Core.gcamComp.WorldToViewport(enemies);
            Assert.True(right is { X: > 0.6f and < 1, Y: > 0 and < 0.5f, Z: > 30 }, $"{right}");
            Assert.True(left is { X: > 0 and < 0.4f, Y: > 0.5f and < 1, Z: > 30 }, $"{left}");
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        Frame();
        Frame();
        Assert.Equal(0, Allocated.Least(Frame));

        void Frame()
        {
            stage.Begin();
            Core.drawString_sub(stage.App, "冒険のはじまり", 568, 10, 5);
            Core.fillRectRGB(0, 0, 1136, 640, 0x40102030, 0, 0);
            Core.SprReqSub(5, 10, 10, 0, 0, 20, 20, 0, 0, 100, 100, 30, 0, 0, 100, 100);
            stage.End();
        }
    }

    static readonly EqualityComparer<(float, float)> Near = EqualityComparer<(float, float)>.Create(
        static (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.001f && MathF.Abs(a.Item2 - b.Item2) < 0.001f);
}
