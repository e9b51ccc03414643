using SkiaSharp;

namespace Valtena.Engine;

public static class PictureScaling
{
    /// <summary>
    /// A copy with another number of pixels that shows as large as the original. A smooth one that becomes smaller takes the mean of all
    /// pixels that fall into one. Any thread may ask.
    /// </summary>
    public static unsafe Texture Resample(this Texture picture, int width, int height, Filter filter)
    {
        var copy = new Texture(width, height, PixelKind.Rgba, picture.Name)
        {
            Scale = picture.Scale * width / picture.Width,
            Filter = filter,
            Repeats = picture.Repeats,
        };
        fixed (byte* old = picture.Pixels, made = copy.Pixels)
        {
            using var from = new SKPixmap(Describe(picture), (nint)old);
            using var to = new SKPixmap(Describe(copy), (nint)made);
            from.ScalePixels(to, filter == Filter.Sharp ? new SKSamplingOptions(SKFilterMode.Nearest) : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return copy;
    }

    /// <summary>A copy that shows as large, with the mean of every block of so many by so many pixels for one.</summary>
    public static Texture Average(this Texture picture, int block)
    {
        const int Values = 4;
        var copy = new Texture(picture.Width / block, picture.Height / block, PixelKind.Rgba, picture.Name)
        {
            Scale = picture.Scale / block,
            Repeats = picture.Repeats,
        };
        var (from, to) = (picture.Pixels, copy.Pixels);
        for (var i = 0; i < to.Length; i++)
        {
            var (pixel, sum) = (i / Values, 0);
            var corner = (pixel / copy.Width * picture.Width + pixel % copy.Width) * block * Values + i % Values;
            for (var y = 0; y < block; y++)
                for (var x = 0; x < block; x++)
                    sum += from[corner + (y * picture.Width + x) * Values];
            to[i] = (byte)((sum + block * block / 2) / (block * block));
        }
        return copy;
    }

    static SKImageInfo Describe(Texture picture) => new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
