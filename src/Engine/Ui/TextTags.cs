using System.Globalization;

namespace Valtena.Engine.Ui;

/// <summary>How the letters behind a tag look.</summary>
struct LetterStyle
{
    public float Size;

    /// <summary>None: the colour of the whole text.</summary>
    public Color? Color;

    public bool IsUnderlined;
}

/// <summary>
/// Reads the tags size, color, sprite and u. Each kind counts for itself, so closing tags in a wrong order do no harm.
/// Anything else in angle brackets is ordinary text.
/// </summary>
sealed class TextTags
{
    readonly List<float> sizes = [];
    readonly List<Color> colors = [];
    int underlines;
    float plainSize;

    public LetterStyle Style => new()
    {
        Size = sizes.Count > 0 ? sizes[^1] : plainSize,
        Color = colors.Count > 0 ? colors[^1] : null,
        IsUnderlined = underlines > 0,
    };

    public void Begin(float size)
    {
        sizes.Clear();
        colors.Clear();
        underlines = 0;
        plainSize = size;
    }

    /// <summary>Length of the tag at the beginning of a text; 0 when there is none. A sprite tag answers the sprite's number.</summary>
    public int Read(ReadOnlySpan<char> text, out int? sprite)
    {
        sprite = null;
        var end = text.IndexOf('>');
        if (end < 2)
            return 0;
        var tag = text[1..end];
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        return Apply(name, value, ref sprite) ? end + 1 : 0;
    }

    bool Apply(ReadOnlySpan<char> name, ReadOnlySpan<char> value, ref int? sprite)
    {
        switch (name)
        {
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size):
                sizes.Add(size);
                return true;
            case "/size":
                DropLast(sizes);
                return true;
            case "color" when TryReadColor(value, out var color):
                colors.Add(color);
                return true;
            case "/color":
                DropLast(colors);
                return true;
            case "u":
                underlines++;
                return true;
            case "/u":
                underlines = Math.Max(0, underlines - 1);
                return true;
            case "sprite" when int.TryParse(value, CultureInfo.InvariantCulture, out var number):
                sprite = number;
                return true;
            default:
                return false;
        }
    }

    static void DropLast<T>(List<T> open)
    {
        if (open.Count > 0)
            open.RemoveAt(open.Count - 1);
    }

    /// <summary>A name or #rrggbb, #rrggbbaa, #rgb, #rgba.</summary>
    public static bool TryReadColor(ReadOnlySpan<char> text, out Color color)
    {
        color = Color.White;
        if (text.Length == 0 || text[0] != '#')
            return TryFindName(text, out color);
        var digits = text[1..];
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        switch (digits.Length)
        {
            case 3 or 4:
                if (digits.Length == 3)
                    value = value << 4 | 15;
                color = new Color((value >> 12 & 15) / 15f, (value >> 8 & 15) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f);
                return true;
            case 6:
                color = Color.FromRgb((int)value);
                return true;
            case 8:
                color = Color.FromRgb((int)(value >> 8), (value & 255) / 255f);
                return true;
            default:
                return false;
        }
    }

    static bool TryFindName(ReadOnlySpan<char> name, out Color color)
    {
        int? rgb = name switch
        {
            "black" => 0x000000,
            "white" => 0xFFFFFF,
            "red" => 0xFF0000,
            "green" => 0x00FF00,
            "blue" => 0x0000FF,
            "yellow" => 0xFFEB04,
            "orange" => 0xFF8000,
            "purple" => 0xA020F0,
            "lightblue" => 0xADD8E6,
            "grey" or "gray" => 0x808080,
            _ => null,
        };
        color = Color.FromRgb(rgb ?? 0xFFFFFF);
        return rgb != null;
    }
}
