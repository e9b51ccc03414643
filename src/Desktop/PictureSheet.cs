using Valtena.Engine;

namespace Valtena.Desktop;

/// <summary>Small numbered pictures on one large one.</summary>
sealed class PictureSheet
{
    const int Shrunk = 2, Gap = 6, Channels = 4;

    /// <summary>The digits as five rows of three dots.</summary>
    static readonly string[] digits = ["75557", "26227", "71747", "71717", "55711", "74717", "74757", "71111", "75757", "75717"];

    readonly List<Texture> pictures = [];

    public int Count => pictures.Count;

    /// <summary>Adds a picture, or a part of it (0 to 1, from the upper left), at half its size.</summary>
    public void Add(Texture large, int number, Rect? part = null)
    {
        pictures.Add(Shrink(large, part ?? new Rect(0, 0, 1, 1)));
        Number(pictures[^1], number);
    }

    static Texture Shrink(Texture large, Rect part)
    {
        int left = (int)(part.X * large.Width), top = (int)(part.Y * large.Height);
        var small = new Texture((int)(part.Width * large.Width) / Shrunk, (int)(part.Height * large.Height) / Shrunk);
        for (var y = 0; y < small.Height; y++)
            for (var i = 0; i < small.Width * Channels; i++)
            {
                var from = ((y * Shrunk + top) * large.Width + left + i / Channels * Shrunk) * Channels + i % Channels;
                var below = from + large.Width * Channels;
                small.Pixels[y * small.Width * Channels + i] = (byte)((large.Pixels[from] + large.Pixels[from + Channels] + large.Pixels[below] + large.Pixels[below + Channels]) / (Shrunk * Shrunk));
            }
        return small;
    }

    /// <summary>Writes its number into the upper left corner.</summary>
    static void Number(Texture picture, int number)
    {
        const int Dot = 5, Rows = 5, Columns = 4;
        var text = number.ToString(System.Globalization.CultureInfo.InvariantCulture);
        for (var y = 0; y < (Rows + 2) * Dot; y++)
            for (var x = 0; x < (text.Length * Columns + 1) * Dot; x++)
            {
                int row = y / Dot - 1, column = x / Dot - 1;
                var isLit = row is >= 0 and < Rows && column >= 0 && column % Columns < 3 && (digits[text[column / Columns] - '0'][row] - '0' >> 2 - column % Columns & 1) != 0;
                picture.Pixels.AsSpan((y * picture.Width + x) * Channels, 3).Fill((byte)(isLit ? 255 : 0));
            }
    }

    /// <summary>All pictures in rows, from left to right.</summary>
    public void Save(string path)
    {
        if (pictures.Count == 0)
            return;
        int width = pictures[0].Width + Gap, height = pictures[0].Height + Gap;
        var columns = (int)Math.Ceiling(Math.Sqrt(pictures.Count * height / (double)width));
        var sheet = new Texture(columns * width, (pictures.Count + columns - 1) / columns * height);
        for (var i = 0; i < pictures.Count; i++)
            for (var y = 0; y < pictures[i].Height; y++)
                pictures[i].Pixels.AsSpan(y * pictures[i].Width * Channels, pictures[i].Width * Channels)
                    .CopyTo(sheet.Pixels.AsSpan(((i / columns * height + y) * sheet.Width + i % columns * width) * Channels));
        File.WriteAllBytes(path, PictureFile.EncodePng(sheet));
    }
}
