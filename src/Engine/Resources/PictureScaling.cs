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

    static SKImageInfo Describe(Texture picture) => new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
