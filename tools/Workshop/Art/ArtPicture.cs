using System.Runtime.InteropServices;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// One picture of an art file, ready to be drawn at any size. Width and height are in units of the game's 1136 × 640
/// world. The origin is the foot or joint of a figure, from the upper left. The margins (left, bottom, right, top) belong to
/// frames that are cut in nine.
/// </summary>
public sealed record ArtPicture(float Width, float Height, Action<SKCanvas> Draw)
{
    public SKPoint Origin { get; init; }

    public float[] Margins { get; init; } = [];

    /// <summary>All that the picture is made of, and where it may have been drawn before; null draws it each time.</summary>
    public string? Source { get; init; }

    public DrawnPictures? Drawn { get; init; }

    /// <summary>A piece of the picture, in the picture's own units.</summary>
    public ArtPicture Cut(float x, float y, float width, float height) => new(width, height, canvas =>
    {
        canvas.Translate(-x, -y);
        Draw(canvas);
    }) { Source = Source == null ? null : FormattableString.Invariant($"{x} {y} {width} {height} {Source}"), Drawn = Drawn };

    /// <summary>The same picture for who shows pieces of it: reading its drawing takes longest, and is done once.</summary>
    public ArtPicture ReadOnce()
    {
        var drawing = new Lazy<SKPicture>(() =>
        {
            using var recorder = new SKPictureRecorder();
            Draw(recorder.BeginRecording(SKRect.Create(Width, Height)));
            return recorder.EndRecording();
        });
        return this with { Draw = canvas => canvas.DrawPicture(drawing.Value) };
    }

    /// <summary>The drawing, read once for showing it many times. Its 0,0 is the origin.</summary>
    public SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(-Origin.X, -Origin.Y, Width, Height));
        canvas.Translate(-Origin.X, -Origin.Y);
        Draw(canvas);
        return recorder.EndRecording();
    }

    /// <summary>Draws it into a picture of the given size in pixels: as large as it fits, in the middle.</summary>
    public SKBitmap Render(int width, int height)
        => Drawn == null || Source == null ? Paint(width, height) : Drawn.Find(Source, width, height, () => Paint(width, height));

    SKBitmap Paint(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        var scale = Math.Min(width / Width, height / Height);
        canvas.Translate((width - Width * scale) / 2, (height - Height * scale) / 2);
        canvas.Scale(scale);
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        Draw(canvas);
        canvas.Flush();
        return bitmap;
    }

    /// <summary>The part of a picture that is not empty.</summary>
    public static SKRectI InkOf(SKBitmap picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var (left, top, right, bottom) = (picture.Width, picture.Height, 0, 0);
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }
}
