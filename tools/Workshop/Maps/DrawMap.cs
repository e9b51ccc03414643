using System.Globalization;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>Draws one map, to look at it while it is being made, with the numbers of its columns and rows.</summary>
public sealed class DrawMap : ICommand
{
    public string Name => "--map";

    public string Help => "MAP FILE [PIXELS]   draws one map, each cell with so many pixels a side (30)";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var name, var target, .. { Length: < 2 } more] || !int.TryParse(more.FirstOrDefault("30"), NumberStyles.None, CultureInfo.InvariantCulture, out var pixels) || pixels == 0)
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        var (picture, problems) = MapPicture.Draw(folders, name, pixels);
        problems.ForEach(Console.Error.WriteLine);
        if (picture == null)
            return 1;
        File.WriteAllBytes(target, WithNumbers(picture, pixels));
        return problems.Count == 0 ? 0 : 1;
    }

    static byte[] WithNumbers(byte[] picture, int pixels)
    {
        const int Margin = 32, Step = 5, LetterSize = 14, Gap = 6;
        using var map = SKBitmap.Decode(picture);
        using var page = new SKBitmap(map.Width + Margin, map.Height + Margin);
        using var canvas = new SKCanvas(page);
        using var font = new SKFont(SKTypeface.Default, LetterSize);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        canvas.Clear(SKColors.White);
        canvas.DrawBitmap(map, Margin, Margin, SKSamplingOptions.Default);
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
