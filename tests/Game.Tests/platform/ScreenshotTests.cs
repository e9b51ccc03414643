using Valtena.Engine;

namespace Valtena.Game.Tests;

public class ScreenshotTests
{
    [Fact]
    public void A_key_keeps_the_picture_and_tells_where()
    {
        using var game = new GameDriver();
        game.PassTitle();
        var folder = Path.Combine(game.Folder, "pictures", "new");
        var pictures = game.Runtime.Scene.Find("ScreenShotManager")!.Get<ScreenShotManager>()!;
        pictures.Repository = new PhotoRepository(folder);
        game.Press(Key.F12);
        game.Press(Key.F12); // one at a time
        WaitForDisk();
        game.StepUntil("画像を保存しました", 60);
        var file = Assert.Single(Directory.GetFiles(folder));
        Assert.Matches(@"^Valtena\d{17}\.png$", Path.GetFileName(file));
        var picture = PictureFile.Decode(File.ReadAllBytes(file), file)!;
        Assert.Equal((game.Runtime.Display.Frame.Width, game.Runtime.Display.Frame.Height), (picture.Width, picture.Height));
        Assert.Equal(Path.Combine(folder, "x.png"), pictures.Repository.GetFilePath("../../x"));

        game.Hold(Key.F12);
        for (var frame = 0; frame < 8; frame++)
            game.Runtime.RunFrame(draw: false); // a late machine
        var unseen = game.Runtime.Clock.Now();
        game.Step();
        Assert.DoesNotContain("画像を保存しました", game.Text); // the next picture is without it
        game.Release(Key.F12);
        WaitForDisk();
        game.StepUntil("画像を保存しました", 60);
        Assert.True(string.CompareOrdinal(Path.GetFileName(Directory.GetFiles(folder).Max()), $"Valtena{unseen:yyyyMMddHHmmssfff}.png") > 0);

        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "a file where the folder was");
        game.Press(Key.F12);
        WaitForDisk();
        game.StepUntil("画像を保存できませんでした", 600);

        var platform = new FakePlatform { SystemVersion = 30 };
        Binding.Platform = platform;
        game.Press(Key.F12);
        Assert.Equal((false, "READ WRITE"), (pictures.nowCaptureFlag, string.Join(' ', platform.Asked)));

        void WaitForDisk()
        {
            for (var tries = 0; pictures.nowCaptureFlag && tries < 5000; tries++)
            {
                Thread.Sleep(1);
                game.Step();
            }
        }
    }

    [Fact]
    public void A_picture_that_the_disk_has_no_room_for_leaves_nothing_behind()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var pictures = new PhotoRepository(folder);
        File.CreateSymbolicLink(pictures.GetFilePath("new"), "/dev/full");
        Assert.False(pictures.Save(new Texture(8, 8), "new"));
        Assert.Empty(Directory.GetFiles(folder));
        Directory.Delete(folder);
    }
}
