using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Window.Tests;

public class HelpPictureTests
{
    const string OfNextPage = "set_041";

    /// <summary>Its picture is large, and another thread reads it: half of the page was empty meanwhile.</summary>
    [Fact]
    public void A_page_of_help_is_never_seen_without_its_picture_and_the_next_one_is_read_meanwhile()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var backend = new DesktopBackend(new WindowOptions("test", 1136, 640) { IsHidden = true });
        using (var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder)))
        {
            GameStart.Begin(runtime);
            var preview = new SceneObject("preview").Add<ScreenPreview>();
            preview.Show(ScreenOpenings.Find("HelpInfo")!);
            var frames = new List<(int Window, int Picture)>();
            for (var left = 60; left > 0; left -= preview.IsOpen ? 1 : 0) // it opens when other threads are ready
            {
                runtime.RunFrame();
                var frame = backend.ReadBack(runtime.Display.Frame);
                frames.Add((frame.At(700, 220), frame.At(500, 370)));
            }
            Assert.Equal(frames[^1], frames.Find(frame => frame.Window == frames[^1].Window));
            Assert.Equal(Texture.Scene, runtime.Resources.LoadTexture(OfNextPage)!.PreparedIn);
        }
        Directory.Delete(folder, recursive: true);
    }
}
