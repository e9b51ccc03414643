using System.Numerics;
using Valtena.Engine;

// There is one running game at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Valtena.SharedRun", "Valtena.Window.Tests")]

namespace Valtena.Window.Tests;

/// <summary>A game in a window that nobody sees, drawn by the real graphics code. Tests that look at pixels start here.</summary>
public sealed class HiddenWindow : IDisposable
{
    readonly DesktopBackend backend;

    public HiddenWindow(int width = 1136, int height = 640, string? playerFolder = null)
    {
        backend = new DesktopBackend(new WindowOptions("test", width, height) { IsHidden = true });
        Runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(playerFolder ?? Path.GetTempPath()));
    }

    public Runtime Runtime { get; }

    /// <summary>Runs and draws frames, and answers what the last one looks like.</summary>
    public Texture Show(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.RunFrame();
        return backend.ReadBack(Runtime.Display.Frame);
    }

    /// <summary>The whole window as it is now, black bars included.</summary>
    public Texture ReadWindow() => backend.ReadWindow(Runtime.Display);

    /// <summary>Keeps a picture for people to look at, in the folder "valtena-pictures" among the temporary files.</summary>
    public static void Save(Texture picture, string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "valtena-pictures")).FullName;
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), PictureFile.EncodePng(picture));
    }

    /// <summary>A camera that sees one layer as 640 units from top to bottom, the first one at the top left of the picture.</summary>
    public Camera AddCamera(int layer, float depth)
    {
        var camera = new SceneObject($"camera {layer}").Add<Camera>();
        camera.LayerMask = 1u << layer;
        camera.Depth = depth;
        camera.YDown = true;
        camera.Clear = depth == 0 ? ClearMode.ColorAndDepth : ClearMode.Nothing;
        camera.Transform.LocalPosition = new Vector3(320 * camera.PixelSize.X / camera.PixelSize.Y, 320, 10);
        return camera;
    }

    /// <summary>A mesh on a layer, to be filled by the test.</summary>
    public Mesh AddMesh(int layer)
    {
        var renderer = new SceneObject($"layer {layer}") { Layer = layer }.Add<MeshRenderer>();
        return renderer.Mesh = new Mesh();
    }

    public void Dispose() => Runtime.Dispose();
}

static class Pixels
{
    /// <summary>Red, green and blue as 0xRRGGBB.</summary>
    public static int At(this Texture picture, int x, int y)
    {
        var place = (y * picture.Width + x) * 4;
        return picture.Pixels[place] << 16 | picture.Pixels[place + 1] << 8 | picture.Pixels[place + 2];
    }

    public static void AppendRectangle(this Mesh mesh, Rect place, Color color, float additive = 0)
    {
        mesh.AppendQuad(place, Texture.White, new Rect(0, 0, 4, 4), color, additive);
        mesh.EndSubMesh(Plain);
    }

    static readonly Material Plain = new(Material.Picture);
}
