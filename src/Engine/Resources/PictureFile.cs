using SkiaSharp;

namespace Valtena.Engine;

/// <summary>Reads and writes pictures (PNG, JPEG).</summary>
public static class PictureFile
{
    /// <summary>Null when the bytes are not a picture, or one with more pixels than allowed.</summary>
    public static unsafe Texture? Decode(byte[] file, string name, int mostPixels = int.MaxValue)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || (long)codec.Info.Width * codec.Info.Height > mostPixels)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var texture = new Texture(info.Width, info.Height, PixelKind.Rgba, name);
        fixed (byte* pixels = texture.Pixels)
        {
            var result = codec.GetPixels(info, (nint)pixels);
            return result is SKCodecResult.Success or SKCodecResult.IncompleteInput ? texture : null;
        }
    }

    /// <summary>
    /// A picture that stays in its file until it is shown: a game loads many sheets long before it needs them.
    /// Null when the file is not a picture.
    /// </summary>
    /// <param name="half">The file of the same picture in half its size; null when there is none.</param>
    public static Texture? Open(string path, string? half, string name, float scale)
    {
        using var file = File.OpenRead(path);
        using var codec = SKCodec.Create(file);
        return codec == null ? null : new Texture(codec.Info.Width, codec.Info.Height, name, new PictureSource(path, half, name)) { Scale = scale };
    }

    public static unsafe byte[] EncodePng(Texture picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var image = SKImage.FromPixelCopy(info, (nint)pixels);
            using var encoded = image.Encode(SKEncodedImageFormat.Png, 100);
            return encoded.ToArray();
        }
    }
}
