using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Window.Tests;

public class DrawingTests
{
    const int Red = 0xFF0000, Green = 0x00FF00, Blue = 0x0000FF, Black = 0;

    [Fact]
    public void Neighbours_in_a_sheet_never_bleed_into_a_cut()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var sheet = new Texture(1000, 8);
        for (var i = 0; i < sheet.Pixels.Length; i += 4)
            sheet.Pixels[i + (i / 4 % 1000 is >= 500 and < 508 ? 0 : 2)] = sheet.Pixels[i + 3] = 255; // red between blue
        var mesh = window.AddMesh(1);
        mesh.AppendQuad(new Rect(10.3f, 10.5f, 71, 83), sheet, new Rect(500, 2, 8, 4), Color.White);
        mesh.EndSubMesh(new Material(Material.Picture, sheet));

        var picture = window.Show();
        for (var y = 8; y < 98; y++)
            for (var x = 8; x < 86; x++)
                Assert.True(picture.At(x, y) is Red or Black, $"{picture.At(x, y):X6} at {x}, {y}");
        Assert.Equal(Red, picture.At(50, 50));
    }

    [Fact]
    public void Calls_keep_their_order_their_clips_and_their_depth()
    {
        using var window = new HiddenWindow();
        var camera = window.AddCamera(1, 0);
        var solid = new Material(Material.Picture) { UsesDepth = true };
        var triangle = new Mesh();
        Vector3[] places = [new(0, 200, 5), new(100, 200, 5), new(0, 300, 5)];
        for (var i = 0; i < 3; i++)
            triangle.Append(1)[0] = new Vertex(places[i], default, new Color(0, 0, 1), UvBounds.All);
        triangle.EndSubMesh(solid, Topology.Triangles);
        var flat = new Mesh();
        flat.AppendRectangle(new Rect(0, 0, 100, 100), new Color(1, 0, 0));
        var behind = new Mesh();
        behind.AppendQuad(new Rect(0, 200, 100, 100), Texture.White, new Rect(0, 0, 4, 4), new Color(0, 1, 0), z: 1);
        behind.EndSubMesh(solid);

        window.Runtime.AfterCameras += list =>
        {
            list.BeginPass(null, new Rect(0, 0, 1, 1), camera.ViewProjection, ClearMode.DepthOnly, default);
            var still = Matrix4x4.Identity;
            list.Draw(flat, flat.SubMeshes[0], flat.SubMeshes[0].Material!, still, new Rect(0, 0, 50, 20));
            list.Draw(flat, flat.SubMeshes[0], flat.SubMeshes[0].Material!, Matrix4x4.CreateTranslation(200, 0, 0));
            list.Draw(triangle, triangle.SubMeshes[0], solid, still);
            list.Draw(behind, behind.SubMeshes[0], solid, still); // later, but further away
            list.Draw(behind, behind.SubMeshes[0], solid, Matrix4x4.CreateTranslation(200, 0, 8.9f)); // nearer than the camera sees
        };

        var picture = window.Show();
        Assert.Equal((Red, Black, Black), (picture.At(49, 19), picture.At(51, 10), picture.At(10, 21)));
        Assert.Equal((Red, Black), (picture.At(299, 99), picture.At(301, 50)));
        Assert.Equal((Blue, Green, Black), (picture.At(20, 220), picture.At(90, 290), picture.At(250, 250)));
    }

    /// <summary>Without a graphics card only what has changed is painted.</summary>
    [Fact]
    public void What_moves_leaves_no_trace_behind()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        Mesh ground = window.AddMesh(1), walker = window.AddMesh(1);
        for (var i = 0; i < 300; i++)
            ground.AppendQuad(new Rect(i % 20 * 57, i / 20 * 43, 57, 43), Texture.White, new Rect(0, 0, 4, 4), new Color(i % 7 / 7f, i % 5 / 5f, i % 3 / 3f));
        ground.EndSubMesh(new Material(Material.Picture));
        for (var frame = 0; frame < 12; frame++)
        {
            walker.Clear();
            walker.AppendRectangle(new Rect(100.5f + 33 * frame, 90 + 17.3f * frame, 60, 80), new Color(1, 1, 1, 0.5f));
            walker.AppendRectangle(new Rect(900 - 20 * frame, 500, 90, 90), new Color(0.2f, 0.1f, 0), additive: 1);
            var inParts = window.Show();
            ((DesktopBackend)window.Runtime.Backend).DrawAgain();
            Assert.True(inParts.Pixels.AsSpan().SequenceEqual(window.Show().Pixels), $"frame {frame}");
            window.Show();
        }
    }

    [Fact]
    public void A_picture_shows_what_it_holds_now()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var changing = new Texture(8, 8);
        var mesh = window.AddMesh(1);
        mesh.AppendQuad(new Rect(0, 0, 80, 80), changing, new Rect(0, 0, 8, 8), Color.White);
        mesh.EndSubMesh(new Material(Material.Picture, changing));
        mesh.AppendQuad(new Rect(568, 320, 568, 320), window.Runtime.Display.Frame, new Rect(0, 0, 1136, 640), Color.White);
        mesh.EndSubMesh(new Material(Material.Picture, window.Runtime.Display.Frame)); // the picture in itself
        Assert.Equal(Black, window.Show().At(5, 75));

        for (var i = 7 * 8 * 4; i < changing.Pixels.Length; i += 4)
            changing.Pixels[i] = changing.Pixels[i + 3] = 255;
        changing.MarkChanged(7, 8);
        var after = window.Show();
        Assert.Equal((Black, Red), (after.At(5, 55), after.At(5, 75)));
        Assert.Equal((Black, Red), (after.At(571, 320 + 27), after.At(571, 320 + 38)));

        changing.Dispose();
        Assert.Equal(Black, window.Show().At(5, 75));
    }

    [Fact]
    public void Pixels_of_a_file_are_there_again_when_asked_for_and_changes_stay()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var sheet = window.Runtime.Resources.LoadTexture("set_011")!;
        var mesh = window.AddMesh(1);
        mesh.AppendQuad(new Rect(0, 0, 1136, 640), sheet, new Rect(0, 0, 500, 280), Color.White);
        mesh.EndSubMesh(new Material(Material.Picture, sheet));
        var before = sheet.Pixels;
        var picture = window.Show();
        Assert.True(sheet.Pixels != before && sheet.Pixels.AsSpan().SequenceEqual(before));

        Array.Fill(sheet.Pixels, (byte)255);
        sheet.MarkChanged();
        Assert.Equal(0xFFFFFF, window.Show().At(500, 300));
        Assert.Equal(255, sheet.Pixels[0]);
        Assert.False(picture.Pixels.All(static value => value == 255));
    }

    [Fact]
    public void The_frame_is_kept_copied_and_changed_as_a_whole()
    {
        using var window = new HiddenWindow();
        var camera = window.AddCamera(1, 0);
        window.AddMesh(1).AppendRectangle(new Rect(0, 0, 568, 640), new Color(1, 0, 0));
        var kept = Texture.CreateTarget(568, 320);
        var half = new Material(Material.Picture, kept);
        Action<DrawList> keep = list => list.KeepFrame(kept);
        window.Runtime.AfterCameras += keep;
        window.Show();
        window.Runtime.AfterCameras -= keep;

        // Without a camera nothing clears the frame: it stays, even when it changes its size.
        camera.Enabled = false;
        window.Runtime.Display.RenderScale = 2;
        var held = window.Show(3);
        Assert.Equal((2272, 1280, Red, Black), (held.Width, held.Height, held.At(100, 1000), held.At(1800, 100)));

        // The kept copy comes back over it, and a shader without a picture reads the frame itself.
        window.Runtime.AfterCameras += list =>
        {
            list.BeginPass(null, new Rect(0, 0, 1, 1), Matrix4x4.Identity, ClearMode.ColorAndDepth, new Color(0, 1, 0));
            list.FullScreen(half);
            list.FullScreen(new Material(Material.Picture));
        };
        var back = window.Show();
        Assert.Equal((Red, Black), (back.At(100, 1000), back.At(1800, 100)));
    }

    [Fact]
    public void Every_shader_works_and_an_unknown_one_draws_as_a_picture()
    {
        var said = new List<string>();
        var write = Log.Write;
        Log.Reset();
        Log.Write = said.Add;
        try
        {
            using var window = new HiddenWindow();
            window.AddCamera(1, 0);
            window.Runtime.AfterCameras += list =>
            {
                foreach (var shader in GlShaders.Names())
                    list.FullScreen(new Material(shader));
            };
            var mesh = window.AddMesh(1);
            foreach (var shader in GlShaders.Names())
            {
                mesh.AppendQuad(new Rect(600, 0, 9, 9), Texture.White, new Rect(0, 0, 4, 4), Color.White);
                mesh.EndSubMesh(new Material(shader));
            }
            window.Show();
            Assert.Empty(said);

            mesh.Clear();
            mesh.AppendQuad(new Rect(0, 0, 90, 90), Texture.White, new Rect(0, 0, 4, 4), new Color(1, 0, 0));
            mesh.EndSubMesh(new Material("no/such"));
            window.Runtime.Draw();
            Assert.Equal(["Shader not found: no/such"], said);
        }
        finally
        {
            Log.Write = write;
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var mesh = window.AddMesh(1);
        Draw(10);
        Assert.Equal(0, Allocated.Least(() => Draw(10)));

        void Draw(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                mesh.Clear();
                mesh.AppendRectangle(new Rect(i, 0, 90, 90), Color.White);
                TextDrawing.Append(mesh, window.Runtime.Fonts, "冒険", new Vector2(100, 100), new TextStyle(18, Color.White));
                window.Runtime.RunFrame();
            }
        }
    }

    [Fact]
    public void A_large_picture_follows_its_screen_and_is_there_at_once_elsewhere()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var red = new Texture(1400, 1400);
        for (var i = 0; i < red.Pixels.Length; i += 4)
            red.Pixels[i] = red.Pixels[i + 3] = 255;
        foreach (var name in (string[])["screen", "map"])
            File.WriteAllBytes(Path.Combine(folder, name + ".png"), PictureFile.EncodePng(red));
        var files = new ResourceStore(folder);

        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var map = window.AddMesh(1);
        map.AppendQuad(new Rect(0, 0, 100, 100), files.LoadTexture("map")!, new Rect(0, 0, 1400, 1400), Color.White);
        map.EndSubMesh(new Material(Material.Picture, files.LoadTexture("map")));
        new SceneObject("camera").Add<Camera>().Clear = ClearMode.Nothing;
        var image = new SceneObject("image", new SceneObject("page").Add<UiCanvas>().Object).Add<UiImage>();
        image.Sprite = new Sprite(files.LoadTexture("screen")!, new Rect(0, 0, 1400, 1400));
        image.Rect.SizeDelta = new Vector2(100, 100);

        var first = window.Show();
        Assert.Equal((Red, Black), (first.At(50, 50), first.At(568, 320)));
        Assert.Equal(Red, window.Show(12).At(568, 320));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_picture_is_kept_in_half_its_size_until_something_shows_it_larger()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        foreach (var (file, size, color) in new[] { ("sheet@2x.png", 128, 0), ("sheet.png", 64, 1) })
        {
            var picture = new Texture(size, size); // the whole one is red, its half green
            for (var i = 0; i < picture.Pixels.Length; i += 4)
                picture.Pixels[i + color] = picture.Pixels[i + 3] = 255;
            File.WriteAllBytes(Path.Combine(folder, file), PictureFile.EncodePng(picture));
        }
        var sheet = new ResourceStore(folder).LoadTexture("sheet")!;
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var mesh = window.AddMesh(1);

        Assert.Equal(Green, ShowAt(zoom: 1));
        Assert.Equal(Green, ShowAt(zoom: 2)); // no frame waits for the other one
        Assert.True(SpinWait.SpinUntil(() => window.Show().At(30, 30) == Red, 10_000));
        Assert.Equal(Red, ShowAt(zoom: 1)); // it may be shown large again soon
        Directory.Delete(folder, recursive: true);

        int ShowAt(float zoom)
        {
            mesh.Clear();
            mesh.AppendQuad(new Rect(0, 0, 64 * zoom, 64 * zoom), sheet, new Rect(0, 0, 64, 64), Color.White);
            mesh.EndSubMesh(new Material(Material.Picture, sheet));
            return window.Show().At(30, 30);
        }
    }

    [Fact]
    public void Who_is_drawn_larger_than_others_of_his_sheet_is_sharp_while_it_stays_in_half_its_size()
    {
        const int Size = 128, Band = 8;
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var (whole, half) = (new Texture(Size, Size), new Texture(Size / 2, Size / 2)); // red with more blue from band to band, and green
        for (var i = 0; i < whole.Pixels.Length; i += 4)
            (whole.Pixels[i], whole.Pixels[i + 2], whole.Pixels[i + 3]) = (255, (byte)(i / 4 / Size / Band * 16), 255);
        for (var i = 0; i < half.Pixels.Length; i += 4)
            half.Pixels[i + 1] = half.Pixels[i + 3] = 255;
        File.WriteAllBytes(Path.Combine(folder, "sheet@2x.png"), PictureFile.EncodePng(whole));
        File.WriteAllBytes(Path.Combine(folder, "sheet.png"), PictureFile.EncodePng(half));
        var sheet = new ResourceStore(folder).LoadTexture("sheet")!;
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var mesh = window.AddMesh(1);
        Add(0, band: 2, zoom: 2);
        Add(100, band: 5, zoom: 1);
        Add(200, band: 11, zoom: 3);
        mesh.EndSubMesh(new Material(Material.Picture, sheet));

        Assert.Equal(Green, window.Show().At(10, 5)); // no frame waits
        Assert.True(SpinWait.SpinUntil(() => window.Show().At(10, 5) != Green, 10_000));
        var shown = window.Show();
        Assert.Equal((Red | 2 * 16, Green, Red | 11 * 16), (shown.At(10, 5), shown.At(110, 2), shown.At(210, 5)));
        Directory.Delete(folder, recursive: true);

        void Add(float x, int band, float zoom)
            => mesh.AppendQuad(new Rect(x, 0, 64 * zoom, Band / 2 * zoom), sheet, new Rect(0, band * Band / 2, 64, Band / 2), Color.White);
    }

    [Fact]
    public void Whatever_changes_is_seen_although_equal_frames_are_not_drawn()
    {
        using var window = new HiddenWindow();
        window.AddCamera(1, 0);
        var mesh = window.AddMesh(1);
        var half = new Texture(2, 1); // red and blue
        half.Pixels[0] = half.Pixels[3] = half.Pixels[6] = half.Pixels[7] = 255;
        var material = new Material(Material.Picture, half);
        var tint = new Material("glow-blur");
        tint.Set("light", Color.White);
        window.Runtime.AfterCameras += list =>
        {
            list.BeginPass(null, new Rect(0, 0, 1, 1), Matrix4x4.CreateOrthographicOffCenter(0, 1136, 640, 0, -1, 1), ClearMode.Nothing, default);
            list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.CreateTranslation(shift, 0, 0), new Rect(0, 0, 1136, 300));
            list.FullScreen(tint);
        };
        mesh.AppendQuad(new Rect(0, 0, 400, 400), half, new Rect(0, 0, 2, 1), Color.White);
        mesh.EndSubMesh(material);
        var seen = new List<(int, int, int)>();
        foreach (var change in (Action[])
        [
            () => { },
            () => half.Filter = Filter.Sharp,
            () => tint.Set("light", new Color(0.5f, 1, 1)),
            () => material.Texture = Texture.White,
            () => mesh.Vertices[0].Color = mesh.Vertices[3].Color = Color.Black,
            () => shift = 100,
            () => window.Runtime.Display.RenderScale = 0.5f,
        ])
        {
            window.Show(3);
            change();
            var picture = window.Show();
            seen.Add((picture.Width, picture.At(20, 100), picture.At(190, 100)));
        }
        Assert.True(seen.Count == seen.Distinct().Count(), string.Join(", ", seen));
    }

    float shift;
}
