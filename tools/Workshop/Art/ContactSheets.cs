using System.Buffers.Binary;
using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>Pages for looking at all pictures: each pattern of a sheet with its number or name, on grass and on stone.</summary>
public sealed class ContactSheets : ICommand
{
    const int PageWidth = 1600;
    const int LargestPicture = 380;
    const int Space = 10;
    const int LabelHeight = 18;

    sealed record Cell(string Label, SKBitmap Picture, SKRectI Cut)
    {
        public float Zoom { get; } = Math.Min(1, (float)LargestPicture / Math.Max(Cut.Width, Cut.Height));

        public int Width => Math.Max(40, (int)(Cut.Width * Zoom));

        public int Height => (int)(Cut.Height * Zoom);
    }

    public string Name => "--sheets";

    public string Help => "FOLDER   writes pages for looking at all sheets and pictures";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var target])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        Directory.CreateDirectory(target);
        var single = new List<Cell>();
        foreach (var file in Directory.EnumerateFiles(folders.Resources, "*.png", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(folders.Resources, file)[..^4].Replace('\\', '/');
            var scale = name.EndsWith("@2x", StringComparison.Ordinal) ? 2 : 1;
            name = scale == 2 ? name[..^3] : name;
            var picture = SKBitmap.Decode(file);
            var cells = FindPatterns(Path.Combine(folders.Resources, name), picture, scale);
            if (cells.Count == 0)
                single.Add(new(name, picture, picture.Info.Rect));
            else
                Write(Path.Combine(target, name.Replace('/', '-') + ".png"), cells);
        }
        if (single.Count > 0)
            Write(Path.Combine(target, "pictures.png"), single);
        return 0;
    }

    static List<Cell> FindPatterns(string sheet, SKBitmap picture, int scale)
    {
        var cells = new List<Cell>();
        if (File.Exists(sheet + "_ptn.bytes"))
        {
            var patterns = File.ReadAllBytes(sheet + "_ptn.bytes");
            for (var i = 0; i < patterns.Length; i += 8)
                Add((i / 8).ToString(CultureInfo.InvariantCulture), At(i), At(i + 2), At(i + 4), At(i + 6));
            int At(int place) => BinaryPrimitives.ReadInt16LittleEndian(patterns.AsSpan(place));
        }
        if (File.Exists(sheet + "_sprites.txt"))
            foreach (var line in File.ReadLines(sheet + "_sprites.txt"))
                if (line.Split('\t') is [var name, var x, var y, var width, var height, ..] && !char.IsAsciiDigit(name[0]))
                    Add(name, int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture),
                        int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture));
        return cells;

        void Add(string label, int x, int y, int width, int height)
        {
            if (width > 0 && height > 0)
                cells.Add(new(label, picture, SKRectI.Create(x * scale, y * scale, width * scale, height * scale)));
        }
    }

    static void Write(string file, List<Cell> cells)
    {
        var places = new List<SKPointI>();
        var (x, y, row) = (Space, Space, 0);
        foreach (var cell in cells)
        {
            if (x + cell.Width + Space > PageWidth)
                (x, y, row) = (Space, y + row + LabelHeight + Space, 0);
            places.Add(new(x, y));
            (x, row) = (x + cell.Width + Space, Math.Max(row, cell.Height));
        }
        using var page = new SKBitmap(new SKImageInfo(PageWidth, y + row + LabelHeight + Space, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        using var grass = new SKPaint { Color = new(0x92, 0xCF, 0x62) };
        using var stone = new SKPaint { Color = new(0xCF, 0xC9, 0xC4) };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 13);
        canvas.Clear(new(0x24, 0x1D, 0x3C));
        for (var i = 0; i < cells.Count; i++)
        {
            var (cell, place) = (cells[i], places[i]);
            var area = SKRect.Create(place.X, place.Y, (int)(cell.Cut.Width * cell.Zoom), cell.Height);
            canvas.DrawRect(area, grass);
            canvas.DrawRect(area with { Left = area.MidX }, stone);
            using var image = SKImage.FromBitmap(cell.Picture);
            canvas.DrawImage(image, cell.Cut, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(cell.Label, place.X, area.Bottom + 14, SKTextAlign.Left, font, ink);
        }
        File.WriteAllBytes(file, PictureMaker.Encode(page));
    }
}
