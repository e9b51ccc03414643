using System.Buffers.Binary;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// content/art/sheets/NAME.sheet becomes the picture NAME and, beside it, where its patterns lie: NAME_ptn (four 16-bit
/// numbers each: x, y, width, height in units) and NAME_sprites (text: names, margins of frames, feet and joints).
/// </summary>
public sealed class SheetMaker : IMaker
{
    const int LargestPixels = 2048;

    /// <summary>Units around each picture that repeat its edge, so that a zoomed picture shows nothing of its neighbour.</summary>
    const int Gap = 1;

    sealed record Item(SheetEntry Entry, ArtPicture Picture, int Width, int Height)
    {
        public SKPointI Place { get; set; }

        public SKRectI Area => SKRectI.Create(Place.X, Place.Y, Width, Height);

        /// <summary>Equal pictures share one place on the sheet, unless their place is given.</summary>
        public (string, int, int, (int, int)?, (int, int)?) Look => (Entry.Picture, Width, Height, Entry.Cut, Entry.Place);
    }

    public string Sources => "art/sheets/*.sheet";

    public void Make(Job job) => Make(job, SheetFile.Parse(job), job.Name);

    public static void Make(Job job, SheetFile sheet, string name)
    {
        var items = FindPictures(job, sheet);
        if (job.Problems.Count > 0)
            return;
        var distinct = items.DistinctBy(static item => item.Look).ToArray();
        if (Arrange(distinct, sheet, job) is not { } size)
            return;
        var places = distinct.ToDictionary(static item => item.Look, static item => item.Place);
        foreach (var item in items)
            item.Place = places[item.Look];
        using var picture = Draw(distinct, size, sheet.Scale);
        PictureMaker.Write(job, name, sheet.Scale, picture);
        WritePatterns(job, name, sheet, items);
        WriteSprites(job, name, items);
    }

    static List<Item> FindPictures(Job job, SheetFile sheet)
    {
        var art = new ArtFiles(job);
        var keys = new HashSet<string>();
        var wrong = -1; // a line may fill many patterns: it is told once
        var items = new List<Item>();
        var pictures = new Dictionary<string, ArtPicture>();
        foreach (var entry in sheet.Entries)
        {
            var isNew = keys.Add(entry.Key);
            if (wrong == entry.Line)
                continue;
            if (!isNew)
                job.Problem(wrong = entry.Line, $"{entry.Key} has a picture already");
            if (sheet.Numbers is { } numbers && entry.Number is { } number && (number < numbers.First || number > numbers.Last))
                job.Problem(wrong = entry.Line, $"{number} is not between {numbers.First} and {numbers.Last}");
            if (art.Find(entry.Picture, entry.Line, sheet.Cell) is not { } found)
                continue;
            if (!pictures.TryGetValue(entry.Picture, out var picture))
                pictures[entry.Picture] = picture = found.ReadOnce();
            var (width, height) = entry.Size.Width > 0
                ? entry.Size
                : ((int)MathF.Ceiling(picture.Width), (int)MathF.Ceiling(picture.Height));
            var shown = entry.Cut is { } cut ? picture.Cut(cut.X, cut.Y, width, height) : picture;
            items.Add(new(entry with { Place = entry.Place ?? GridPlace(entry, sheet) }, shown, width, height));
        }
        if (items.Count == 0 && job.Problems.Count == 0)
            job.Problem(0, "the sheet has no pictures");
        return items;
    }

    /// <summary>Gives every picture its place. The result is the sheet's size in units, null when it does not fit.</summary>
    static SKSizeI? Arrange(Item[] items, SheetFile sheet, Job job)
    {
        var largest = LargestPixels / sheet.Scale;
        if (sheet.Size.Width > largest || sheet.Size.Height > largest)
            job.Problem(0, $"a sheet can be {largest} × {largest} at most");
        else if (sheet.Size.Width > 0)
        {
            if (TryArrange(items, sheet, sheet.Size.Width, sheet.Size.Height))
                return new(sheet.Size.Width, sheet.Size.Height);
            job.Problem(0, $"the pictures do not fit on {sheet.Size.Width} × {sheet.Size.Height}");
        }
        else if (FindSmallest(items, sheet, largest) is { } page && TryArrange(items, sheet, page.Width, page.Height))
            return SizeOf(items);
        else
            job.Problem(0, $"the pictures do not fit on {largest} × {largest}: make two sheets of it");
        return null;
    }

    static SKSizeI SizeOf(Item[] items) => new(items.Max(static item => item.Area.Right) + Gap, items.Max(static item => item.Area.Bottom) + Gap);

    /// <summary>The page on which least is left empty: the game needs as much memory for that as for pictures.</summary>
    static SKSizeI? FindSmallest(Item[] items, SheetFile sheet, int largest)
    {
        const int Step = 64;
        const float Worthwhile = 0.97f;
        SKSizeI? smallest = null;
        var (needed, area) = (items.Sum(static item => (item.Width + 2 * Gap) * (item.Height + 2 * Gap)), largest * largest / Worthwhile);
        for (var width = largest; width >= Step; width -= Step)
            while (Math.Min(largest, (int)(area * Worthwhile / width)) is var height && width * height >= needed && TryArrange(items, sheet, width, height))
                (smallest, area) = (new(width, height), SizeOf(items).Width * SizeOf(items).Height);
        return smallest;
    }

    static bool TryArrange(Item[] items, SheetFile sheet, int width, int height)
    {
        var page = SKRectI.Create(width, height);
        var packer = new Packer(width, height);
        foreach (var free in sheet.Free)
            packer.Block(SKRectI.Create(free[0], free[1], free[2], free[3]));
        var loose = new List<Item>();
        foreach (var item in items)
        {
            if (item.Entry.Place is not { } place)
            {
                loose.Add(item);
                continue;
            }
            item.Place = new(place.X, place.Y);
            if (!page.Contains(item.Area))
                return false;
            packer.Block(SKRectI.Inflate(item.Area, Gap, Gap));
        }
        foreach (var item in loose.OrderByDescending(static item => Math.Max(item.Width, item.Height)).ThenByDescending(static item => item.Width))
        {
            if (packer.Place(item.Width + 2 * Gap, item.Height + 2 * Gap) is not { } place)
                return false;
            item.Place = new(place.X + Gap, place.Y + Gap);
        }
        return true;
    }

    /// <summary>In fixed rows a number alone tells the place.</summary>
    static (int X, int Y)? GridPlace(SheetEntry entry, SheetFile sheet)
    {
        if (sheet.Grid is not { } grid || entry.Number is not { } number)
            return null;
        var index = number - (sheet.Numbers?.First ?? 0);
        var columns = Math.Max(1, (sheet.Size.Width > 0 ? sheet.Size.Width : LargestPixels / sheet.Scale) / grid.Width);
        return (Gap + index % columns * grid.Width, Gap + index / columns * grid.Height);
    }

    static SKBitmap Draw(Item[] items, SKSizeI size, int scale)
    {
        var sheet = new SKBitmap(new SKImageInfo(size.Width * scale, size.Height * scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Erase(SKColors.Transparent);
        var pictures = new SKBitmap[items.Length];
        Parallel.For(0, items.Length, i => pictures[i] = items[i].Picture.Render(items[i].Width * scale, items[i].Height * scale));
        // edges first: where pictures lie close together, the picture itself counts
        for (var edge = Gap * scale; edge >= 0; edge -= Gap * scale)
            for (var i = 0; i < items.Length; i++)
                Copy(pictures[i], sheet, items[i].Place.X * scale, items[i].Place.Y * scale, edge);
        foreach (var picture in pictures)
            picture.Dispose();
        return sheet;
    }

    /// <summary>Copies a picture and repeats its outermost pixels around it.</summary>
    static void Copy(SKBitmap picture, SKBitmap sheet, int left, int top, int edge)
    {
        var from = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(sheet.GetPixelSpan());
        for (var y = Math.Max(-edge, -top); y < Math.Min(picture.Height + edge, sheet.Height - top); y++)
        {
            var row = from.Slice(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
            var target = to.Slice((top + y) * sheet.Width, sheet.Width);
            row.CopyTo(target[left..]);
            target[Math.Max(0, left - edge)..left].Fill(row[0]);
            target[(left + picture.Width)..Math.Min(sheet.Width, left + picture.Width + edge)].Fill(row[^1]);
        }
    }

    static void WritePatterns(Job job, string name, SheetFile sheet, List<Item> items)
    {
        var numbered = items.Where(static item => item.Entry.Number != null).ToDictionary(static item => item.Entry.Number!.Value);
        if (numbered.Count == 0)
            return;
        var (first, last) = sheet.Numbers ?? (numbered.Keys.Min(), numbered.Keys.Max());
        var patterns = new byte[(last - first + 1) * 8];
        foreach (var (number, item) in numbered)
        {
            var place = patterns.AsSpan((number - first) * 8);
            BinaryPrimitives.WriteInt16LittleEndian(place, (short)item.Place.X);
            BinaryPrimitives.WriteInt16LittleEndian(place[2..], (short)item.Place.Y);
            BinaryPrimitives.WriteInt16LittleEndian(place[4..], (short)item.Width);
            BinaryPrimitives.WriteInt16LittleEndian(place[6..], (short)item.Height);
        }
        job.Write(name + "_ptn.bytes", patterns);
    }

    /// <summary>
    /// One line a sprite: name or number, x, y, width, height, margins left, bottom, right, top, and the origin from the
    /// sprite's upper left; tabs between. Numbers stand here only when they have margins or an origin.
    /// </summary>
    static void WriteSprites(Job job, string name, List<Item> items)
    {
        var text = new StringBuilder();
        foreach (var item in items)
        {
            var (picture, margins) = (item.Picture, item.Picture.Margins);
            if (item.Entry.Number != null && margins.Length == 0 && picture.Origin == default)
                continue;
            var scale = Math.Min(item.Width / picture.Width, item.Height / picture.Height);
            float[] values = [item.Place.X, item.Place.Y, item.Width, item.Height, .. margins.Length > 0 ? margins : [0, 0, 0, 0],
                (item.Width - picture.Width * scale) / 2 + picture.Origin.X * scale,
                (item.Height - picture.Height * scale) / 2 + picture.Origin.Y * scale];
            text.Append(item.Entry.Key);
            foreach (var value in values)
                text.Append(CultureInfo.InvariantCulture, $"\t{value:0.##}");
            text.Append('\n');
        }
        if (text.Length > 0)
            job.Write(name + "_sprites.txt", text.ToString());
    }
}
