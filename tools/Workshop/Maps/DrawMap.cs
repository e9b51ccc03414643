using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// Draws one map, to look at it while it is being made: with the numbers of its columns and rows, its places, and where nobody can
/// stand (red) or get to (violet).
/// </summary>
public sealed partial class DrawMap : ICommand
{
    public string Name => "--map";

    public string Help => "MAP FILE [PIXELS]   draws one map, each cell with so many pixels a side (30). Red: nobody can stand there; violet: nobody gets there; yellow: somebody lives there";

    [GeneratedRegex(@"^person \S+ at (?<place>[^\s,]+)", RegexOptions.Multiline)]
    private static partial Regex Person();

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var name, var target, .. { Length: < 2 } more] || !int.TryParse(more.FirstOrDefault("30"), NumberStyles.None, CultureInfo.InvariantCulture, out var pixels) || pixels == 0)
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        if (!File.Exists(Path.Combine(folders.Content, MapPlaces.PathOf(name))))
        {
            Console.Error.WriteLine($"there is no content/{MapPlaces.PathOf(name)}");
            return 1;
        }
        if (MapPicture.Draw(folders, name, pixels) is not var (picture, map))
            return 1; // why has been told when the resources were made
        var script = Path.Combine(folders.Content, "scripts", name + ".txt");
        var people = File.Exists(script) ? Person().Matches(File.ReadAllText(script)).Select(static person => person.Groups["place"].Value).ToHashSet() : [];
        File.WriteAllBytes(target, WithNumbers(picture, pixels, canvas => Mark(canvas, map, people, pixels)));
        return 0;
    }

    static void Mark(SKCanvas canvas, DrawnMap drawn, HashSet<string> people, int pixels)
    {
        const int LetterSize = 10, Outline = 3;
        var (map, cells) = (drawn.Map, drawn.Cells);
        using var blocked = new SKPaint { Color = new(220, 20, 20, 70) };
        using var unreached = new SKPaint { Color = new(150, 0, 255, 130) };
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var paper = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = Outline };
        using var lived = new SKPaint { Color = SKColors.Yellow, IsAntialias = true, IsStroke = true, StrokeWidth = Outline };
        using var font = new SKFont(SKTypeface.Default, LetterSize);
        var lost = MapWays.Unreached(map, cells);
        for (var cell = 0; cell < map.Width * map.Height; cell++)
            if ((lost.Contains(cell) ? unreached : cells.IsFree(cell) || cells.Ground[cell].Count == 0 ? null : blocked) is { } paint)
                canvas.DrawRect(SKRect.Create(cell % map.Width * pixels, cell / map.Width * pixels, pixels, pixels), paint);
        foreach (var place in map.Places.Places.Where(static place => place.Kind is not ("stop" or "light" or "icon")))
        {
            var area = SKRect.Create(place.X * pixels, place.Y * pixels, place.Width * pixels, place.Height * pixels);
            var name = place.Kind is "place" or "thing" or "door" or "exit" ? place.Name : $"{place.Kind} {place.Name}";
            canvas.DrawRect(SKRect.Inflate(area, -2, -2), people.Contains(place.Name) ? lived : paper);
            canvas.DrawText(name, area.Left, area.MidY, SKTextAlign.Left, font, paper);
            canvas.DrawText(name, area.Left, area.MidY, SKTextAlign.Left, font, ink);
        }
    }

    static byte[] WithNumbers(byte[] picture, int pixels, Action<SKCanvas> mark)
    {
        const int Margin = 32, Step = 5, LetterSize = 14, Gap = 6;
        using var map = SKBitmap.Decode(picture);
        using var page = new SKBitmap(map.Width + Margin, map.Height + Margin);
        using var canvas = new SKCanvas(page);
        using var font = new SKFont(SKTypeface.Default, LetterSize);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        canvas.Clear(SKColors.White);
        canvas.DrawBitmap(map, Margin, Margin, SKSamplingOptions.Default);
        canvas.Save();
        canvas.Translate(Margin, Margin);
        mark(canvas);
        canvas.Restore();
        for (var cell = 0; cell * pixels < Math.Max(map.Width, map.Height); cell += Step)
        {
            var (middle, number) = (Margin + (cell + 0.5f) * pixels, cell.ToString(CultureInfo.InvariantCulture));
            canvas.DrawText(number, middle, Margin - Gap, SKTextAlign.Center, font, ink);
            canvas.DrawText(number, Margin - Gap, middle + Gap, SKTextAlign.Right, font, ink);
        }
        canvas.Flush();
        return PictureMaker.Encode(page);
    }
}
