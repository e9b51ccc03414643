using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>One template on a canvas, without a window, without the core and without a screen driver.</summary>
sealed class UiSharedStage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public UiSharedStage(string parts)
    {
        Statics.ResetAll();
        Runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder));
        Runtime.Display.SetWindowSize(1136, 640);
        var templates = uGUIObject.Templates = new TemplateStore(Runtime.Resources);
        AddTemplate("page", parts);
        new SceneObject("camera").Add<Camera>();
        var canvas = new SceneObject("canvas").Add<UiCanvas>();
        canvas.Object.Add<UiPointers>();
        canvas.ReferenceSize = new(1136, 640);
        Page = UiMapper.Of(templates.Create("page", canvas.Object)!);
    }

    public Runtime Runtime { get; }

    public UiMapper Page { get; }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.RunFrame();
    }

    /// <summary>Adds a screen to the game's templates. It may include the fragments of <c>content</c>.</summary>
    public static void AddTemplate(string path, string parts)
        => uGUIObject.Templates!.Add(path, $"<screen>{parts}</screen>", static file => File.ReadAllText(Path.Combine(ProjectFiles.Content, file)));

    /// <summary>Puts a sheet with patterns of 10 × 10 in a row among the resources, with as many pixels for each unit as asked for.</summary>
    public void AddSheet(string name, int patterns, int scale = 1, params string[] names)
    {
        var picture = new Texture(patterns * 10 * scale, 32 * scale);
        File.WriteAllBytes(Path.Combine(folder, $"{name}{(scale == 2 ? "@2x" : "")}.png"), PictureFile.EncodePng(picture));
        var places = new List<byte>();
        for (var i = 0; i < patterns; i++)
            foreach (var value in new[] { i * 10, 0, 10, 10 })
                places.AddRange(BitConverter.GetBytes((short)value));
        File.WriteAllBytes(Path.Combine(folder, name + "_ptn.bytes"), [.. places]);
        if (names.Length > 0)
            File.WriteAllLines(Path.Combine(folder, name + "_sprites.txt"), names.Select(static (one, i) => $"{one}\t{i * 10}\t0\t10\t10\t0\t0\t0\t0\t0\t0"));
    }

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>A part with a text, or a row of a list.</summary>
sealed class UiSharedRow : MappedObject, IReusedElement, RoREZ.IRootObject
{
    SceneObject RoREZ.IRootObject.Root { get => Root; set => throw new NotSupportedException(); }

    public int Shown { get; private set; }

    public void Activate() => Shown++;

    public void Deactivate() => Shown--;
}
