using SkiaSharp;

namespace Valtena.Engine;

/// <summary>Reads and writes pictures (PNG, JPEG).</summary>
public static class PictureFile
{
    /// <summary>Null when the bytes are not a picture.</summary>
    public static unsafe Texture? Decode(byte[] file, string name, float scale = 1)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var texture = new Texture(info.Width, info.Height, PixelKind.Rgba, name) { Scale = scale };
        fixed (byte* pixels = texture.Pixels)
        {
            var result = codec.GetPixels(info, (nint)pixels);
            return result is SKCodecResult.Success or SKCodecResult.IncompleteInput ? texture : null;
        }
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
