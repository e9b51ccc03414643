using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Bench;

/// <summary>A full menu: 150 plates with a text on each, while nothing changes and while something does.</summary>
sealed class Screens : IMeasure
{
    const int Plates = 150;
    const int Columns = 6;

    public void Run()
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
