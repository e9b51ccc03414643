using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;
using Valtena.Game;

namespace Valtena.Window.Tests;

/// <summary>Screens with pictures so large that another thread reads them.</summary>
public sealed class LargePictureTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    readonly HiddenWindow window;
    readonly ScreenPreview preview;

    public LargePictureTests()
    {
        Statics.ResetAll();
        window = new HiddenWindow(playerFolder: folder);
        GameStart.Begin(window.Runtime);
        preview = new SceneObject("preview").Add<ScreenPreview>();
    }

    /// <summary>The frame around his picture was empty meanwhile.</summary>
    [Fact]
    public void Whoever_opens_the_status_of_a_member_sees_that_his_picture_is_coming()
    {
        preview.Show(ScreenOpenings.Find("Menu04_Status_00")!);
        while (Driver.GetView(1) == null)
            window.Runtime.RunFrame();
        var sign = UiMapper.Of(Driver.GetView(1)!.Object).Get("NowLoading");
        Assert.True(sign.Active);
        for (var frames = 0; frames < 600 && sign.Active; frames++)
        {
            Thread.Sleep(1);
            window.Runtime.RunFrame();
        }
        Assert.False(sign.Active);
    }

    /// <summary>Half of the page was empty meanwhile.</summary>
    [Fact]
    public void A_page_of_help_is_never_seen_without_its_picture_and_the_next_one_is_read_meanwhile()
    {
        const string OfNextPage = "set_041";
        preview.Show(ScreenOpenings.Find("HelpInfo")!);
        var frames = new List<(int Window, int Picture)>();
        for (var left = 60; left > 0; left -= preview.IsOpen ? 1 : 0) // it opens when other threads are ready
        {
            var frame = window.Show();
            frames.Add((frame.At(700, 220), frame.At(500, 370)));
        }
        Assert.Equal(frames[^1], frames.Find(frame => frame.Window == frames[^1].Window));
        Assert.Equal(Texture.Scene, window.Runtime.Resources.LoadTexture(OfNextPage)!.PreparedIn);
    }

    public void Dispose()
    {
        window.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
