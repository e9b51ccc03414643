using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;
using Valtena.Game;

namespace Valtena.Window.Tests;

public class StatusPictureTests
{
    /// <summary>His picture is large, and another thread reads it: the frame was empty meanwhile.</summary>
    [Fact]
    public void Whoever_opens_the_status_of_a_member_sees_that_his_picture_is_coming()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var runtime = new Runtime(new DesktopBackend(new WindowOptions("test", 1136, 640) { IsHidden = true }), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder)))
        {
            GameStart.Begin(runtime);
            new SceneObject("preview").Add<ScreenPreview>().Show(ScreenOpenings.Find("Menu04_Status_00")!);
            while (Driver.GetView(1) == null)
                runtime.RunFrame();
            var sign = UiMapper.Of(Driver.GetView(1)!.Object).Get("NowLoading");
            Assert.True(sign.Active);
            for (var frames = 0; frames < 600 && sign.Active; frames++)
            {
                Thread.Sleep(1);
                runtime.RunFrame();
            }
            Assert.False(sign.Active);
        }
        Directory.Delete(folder, recursive: true);
    }
}
