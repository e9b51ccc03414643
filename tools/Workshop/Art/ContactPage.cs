/*
 * Collects labelled pictures and paints them onto one PNG page. Add only works out where a picture
 * goes, from left to right in rows, and keeps it as a cell; nothing is painted before Write. The
 * fields x, y and rowHeight hold the next free place and are moved by Add and EndRow, so one
 * thread at a time may fill a page. Write closes the last row and takes the height of the page
 * from y.
 */
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>A page with many pictures and their names, on grass and on stone, for looking at them.</summary>
public sealed class ContactPage(int largestPicture = 380)
{
    const int PageWidth = 1600;
    const int Space = 10;
    const int LabelHeight = 18;

    /// <summary>
    /// Cut is in pixels of the picture, Area in pixels of the page.
    /// </summary>
    sealed record Cell(string Label, SKImage Picture, SKRect Cut, SKRect Area);

    readonly SKFont font = new(SKTypeface.Default, 13);
    readonly List<Cell> cells = [];
    float x = Space;
    float y = Space;
    float rowHeight;

    public bool IsEmpty => cells.Count == 0;

    /// <summary>
    /// FromBitmap copies the pixels of a bitmap that can still change, so callers may dispose
    /// theirs right after this.
    /// </summary>
    public void Add(string label, SKBitmap picture) => Add(label, SKImage.FromBitmap(picture), picture.Info.Rect);

    /// <summary>Shows a piece of a picture. What is larger than the page allows is made smaller.</summary>
    public void Add(string label, SKImage picture, SKRect cut)
    {
        // Never above 1, so small pictures keep their size. With a limit of 380, a cut of 760 by
        // 200 gets zoom 0.5 and becomes 380 by 100.
        var zoom = Math.Min(1, largestPicture / Math.Max(cut.Width, cut.Height));
        var (width, height) = (MathF.Floor(cut.Width * zoom), MathF.Floor(cut.Height * zoom));
        // A label wider than its picture takes its full width, so that neighbouring labels do not
        // overlap.
        var room = Math.Max(width, font.MeasureText(label));
        if (x + room + Space > PageWidth)
            EndRow();
        cells.Add(new(label, picture, cut, SKRect.Create(x, y, width, height)));
        (x, rowHeight) = (x + room + Space, Math.Max(rowHeight, height));
    }

    /// <summary>What follows stands below.</summary>
    public void EndRow()
    {
        // Does nothing in an empty row, so calling it twice leaves no gap.
        if (x > Space)
            (x, y, rowHeight) = (Space, y + rowHeight + LabelHeight + Space, 0);
    }

    public void Write(string file)
    {
        // Needed before the bitmap is made: it moves y below the last labels, and y is the height
        // of the page.
        EndRow();
        using var page = new SKBitmap(new SKImageInfo(PageWidth, (int)y, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        using var grass = new SKPaint { Color = new(0x92, 0xCF, 0x62) };
        using var stone = new SKPaint { Color = new(0xCF, 0xC9, 0xC4) };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(new(0x24, 0x1D, 0x3C));
        foreach (var cell in cells)
        {
            canvas.DrawRect(cell.Area, grass);
            // Covers the right half of the grass, so each picture is seen on both grounds.
            canvas.DrawRect(cell.Area with { Left = cell.Area.MidX }, stone);
            canvas.DrawImage(cell.Picture, cell.Cut, cell.Area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(cell.Label, cell.Area.Left, cell.Area.Bottom + 14, SKTextAlign.Left, font, ink);
        }
        File.WriteAllBytes(file, PictureMaker.Encode(page));
    }
}
