using System.Globalization;
using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>
/// A fight as it is seen: pictures by the names of their drawings ("reina-pain"), texts, colours and lengths, from left to right. It
/// knows nothing of what they stand for.
/// </summary>
sealed class FightPicture(GameDriver game)
{
    const string Signs = "set_006";

    /// <summary>By sheet and number, as sprites are named: "set_013_25".</summary>
    static readonly Dictionary<string, string> drawings = [];

    /// <summary>Those of the battle's sheet by the place of their cut.</summary>
    readonly Dictionary<(int, int), string> cuts = [];

    static FightPicture()
    {
        foreach (var name in (string[])[Signs, "set_011", "set_013"])
            foreach (var line in File.ReadLines(Path.Combine(ProjectFiles.Content, "art/sheets", name + ".sheet")))
                if (line.Split('\t') is [var number, var drawing, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out _))
                    drawings[$"{name}_{number}"] = drawing[(drawing.IndexOf('#') + 1)..];
    }

    /// <summary>Something that the core has drawn over the fight.</summary>
    public readonly record struct Sign(string Name, float X, float Y, float Width, Color Color);

    // The screens

    /// <summary>A screen that is there and awake.</summary>
    public static UiMapper? Screen(EPrefab screen, int layer)
        => MenuHands.IsAwake(screen) && Bridge.Instance.GetView(layer) is { Object.ActiveInTree: true } view ? UiMapper.Of(view.Object) : null;

    /// <summary>All visible parts of that name.</summary>
    public static List<UiMapper> Parts(SceneObject within, string name)
    {
        var all = new List<UiRect>();
        within.CollectInTree(all);
        return [.. all.Where(part => part.Object.ActiveInTree && part.Object.Name.StartsWith(name, StringComparison.Ordinal)).OrderBy(CentreOf).Select(static part => UiMapper.Of(part.Object))];
    }

    static float CentreOf(UiRect part) => ViewBase.GetScreenRect(part, isReverseY: true).Center.X;

    public static string Drawing(UiMapper part, string path = "")
        => (path == "" ? part.Root.Get<UiImage>() : part.TryFind<UiImage>(path)) is { IsActive: true, Sprite: { } sprite } ? drawings.GetValueOrDefault(sprite.Name, sprite.Name) : "nothing";

    public static string Text(UiMapper part, string path) => part.TryFind<UiText>(path) is { IsActive: true } text ? text.VisibleText : "nothing";

    public static bool IsShown(UiMapper part, string path) => part.TryFind(path) is { ActiveInTree: true };

    /// <summary>Percent of a bar.</summary>
    public static int Length(UiMapper part, string path) => (int)MathF.Round(100 * part.Get<UiImage>(path).Fill);

    public static string ColorOf(UiMapper part, string path) => NameOf(part.Get<UiGraphic>(path).Color);

    /// <summary>A sign by its number among the patterns of the core.</summary>
    public static string NameOfSign(int pattern) => drawings.GetValueOrDefault($"{Signs}_{pattern - SheetStart.Battle}", "nothing");

    static string NameOf(Color color)
        => color is { R: > 0.85f, G: > 0.85f } ? "white" : color.R > color.G + 0.2f ? "red" : MathF.Abs(color.R - color.G) < 0.1f ? "grey" : $"{color.R:0.0} {color.G:0.0} {color.B:0.0}";

    // What the core draws

    /// <summary>Signs of the battle's sheet, in the order in which they were drawn.</summary>
    public List<Sign> DrawnSigns()
    {
        var signs = new List<Sign>();
        var (number, size) = (game.Core.shared_data.all_img[ImageSlot.Battle], FindCuts());
        for (var index = 1; index <= 11; index++)
        {
            var layer = game.Layer(index);
            for (var request = 0; request < layer.Count; request++)
                if (layer.Requests[request].Texture == number && layer.CornersOf(request) is var corners && corners[0].Color.A > 0
                    && cuts.GetValueOrDefault(((int)MathF.Round(corners[0].Uv.X * size.X), (int)MathF.Round(corners[0].Uv.Y * size.Y))) is { } name)
                    signs.Add(new(name, corners[0].Position.X, corners[0].Position.Y, corners[1].Position.X - corners[0].Position.X, corners[0].Color));
        }
        return signs;
    }

    Vector2 FindCuts()
    {
        var texture = game.Runtime.Resources.LoadTexture(Signs)!;
        if (cuts.Count == 0)
            for (var pattern = SheetStart.Battle; pattern < SheetStart.Unused45; pattern++)
                if (drawings.TryGetValue($"{Signs}_{pattern - SheetStart.Battle}", out var name))
                    cuts.TryAdd((game.App.all_ptn[4 * pattern], game.App.all_ptn[4 * pattern + 1]), name);
        return new Vector2(texture.Width, texture.Height) / texture.Scale;
    }

    /// <summary>Numbers over the fighters. Their digits are drawn from the last one on.</summary>
    public static List<(long Value, float X, Color Color)> Numbers(List<Sign> signs)
    {
        const string Digit = "damage-";
        var numbers = new List<(long, float, Color)>();
        for (var i = 0; i < signs.Count; i++)
        {
            if (!signs[i].Name.StartsWith(Digit, StringComparison.Ordinal))
                continue;
            var (first, value, unit) = (i, 0L, 1L);
            do
            {
                value += unit * int.Parse(signs[i].Name[Digit.Length..], CultureInfo.InvariantCulture);
                unit *= 10;
            }
            while (i + 1 < signs.Count && signs[i + 1].Name.StartsWith(Digit, StringComparison.Ordinal) && signs[i].X - signs[i + 1].X is > 20 and < 35
                && MathF.Abs(signs[i].Y - signs[i + 1].Y) < 20 && ++i > 0);
            numbers.Add((value, signs[first].X, signs[first].Color));
        }
        return numbers;
    }
}
