using System.Numerics;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Bench;

sealed class Screens : IMeasure
{
    public static string About => "the longest frame while a screen opens for the first time; and a menu of 150 plates, at rest and changing";

    const int Plates = 150;
    const int Columns = 6;

    /// <summary>Milliseconds that a player spends on the title, and frames: what the game prepares meanwhile is ready then.</summary>
    const int BesideTitle = 3000, SettledAfter = 300;

    /// <summary>The last picture that the title has read for what comes.</summary>
    const string LastPrepared = "set_011";

    /// <summary>Frames in which a screen opens.</summary>
    const int Moves = 40;

    public void Run()
    {
        OpenAll();
        MoveMany();
    }

    static void OpenAll()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (RunningGame.InWindow(folder))
            Thread.Sleep(BesideTitle);
        foreach (var opening in ScreenOpenings.All)
        {
            Statics.ResetAll(); // a game of its own: nothing but the code is known from the screens before
            using var runtime = RunningGame.InWindow(folder);
            Console.WriteLine($"{$"{opening} opens: its longest frame",-56} {Open(runtime, opening)}");
        }
        Directory.Delete(folder, recursive: true);
        Statics.ResetAll();
    }

    static LongestFrame Open(Runtime runtime, ScreenOpening opening)
    {
        for (var i = 0; i < SettledAfter; i++)
            runtime.RunFrame(draw: false);
        while (runtime.Resources.LoadTexture(LastPrepared) is { IsComing: true }) // each drawn frame brings a part of it
            runtime.RunFrame();
        var preview = new SceneObject("screens").Add<ScreenPreview>();
        preview.Show(opening);
        LongestFrame longest;
        do
            (longest = new()).Run(runtime);
        while (!Driver.IsActive && !preview.HasFailed);
        for (var i = 1; i < Moves; i++)
            longest.Run(runtime);
        return longest;
    }

    static void MoveMany()
    {
        using var runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(Path.GetTempPath()));
        new SceneObject("camera").Add<Camera>();
        var page = new SceneObject("page").Add<UiCanvas>().Object;
        page.Add<UiPointers>();
        var sprites = new SheetSprites(runtime.Resources);
        var images = new List<UiImage>();
        var texts = new List<UiText>();
        for (var i = 0; i < Plates; i++)
        {
            var image = new SceneObject($"plate {i}", page).Add<UiImage>();
            (image.Sprite, image.Kind) = (sprites.Find("ui/button"), ImageKind.Sliced);
            image.Rect.SizeDelta = new Vector2(180, 24);
            image.Rect.AnchoredPosition = new Vector2(i % Columns * 184 - 460, i / Columns * 25 - 300);
            images.Add(image);
            var text = new SceneObject("caption", image.Object).Add<UiText>();
            (text.Text, text.FontSize, text.Alignment) = ($"どうぐの名前 {i}", 16, TextAlignment.Center);
            texts.Add(text);
        }
        runtime.Input.Post(InputEvent.OfMouseMove(new Vector2(500, 300)));

        var frame = 0;
        Figures.Print("screen of 300 controls, 150 texts: nothing changes", () => runtime.RunFrame());
        Figures.Print("the same, a cursor moves: painted anew each frame", () =>
        {
            images[7].Rect.AnchoredPosition += new Vector2(++frame % 2 * 2 - 1, 0);
            runtime.RunFrame();
        });
        string[] words = ["ひとつめの言葉", "ふたつめの言葉"];
        Figures.Print("the same, all texts change each frame", () =>
        {
            frame++;
            foreach (var text in texts)
                text.Text = words[frame & 1];
            runtime.RunFrame();
        });
    }
}
