using SkiaSharp;

namespace Valtena.Engine;

/// <summary>One letter's shape in one of the font files.</summary>
/// <param name="Face">Null: nothing to draw.</param>
/// <param name="Shift">How far the shape moves to the right, in em, to stand in the middle of its cell.</param>
/// <param name="Swelling">How far its edge moves outward, in em, to look as heavy as the main font.</param>
readonly record struct Shape(SKTypeface? Face, ushort Number, float Advance, float Shift, float Swelling);

/// <summary>The font files in the order in which letters are looked up: the game's own ones, then the system's Japanese font.</summary>
sealed class FontFaces
{
    /// <summary>Advances are rounded to this part of an em, so that text is as long on every machine.</summary>
    const float AdvanceSteps = 64;

    const string FallbackFamily = "Noto Sans CJK JP";

    /// <summary>The game's fallback is of regular weight, its main font of medium weight.</summary>
    const float FallbackSwelling = 0.01f;

    static readonly string[] systemFamilies =
    [
        "Yu Gothic", "Meiryo", "BIZ UDGothic", "MS Gothic",
        "Hiragino Sans", "Hiragino Kaku Gothic ProN",
        "Noto Sans CJK JP", "Noto Sans JP", "IPAexGothic", "VL Gothic", "TakaoGothic", "IPAGothic",
    ];

    readonly List<(SKFont Font, float Swelling)> fonts = [];

    public FontFaces(ResourceStore resources)
    {
        var main = Open(resources, "fonts/main.otf", family: null);
        var fallback = Open(resources, "fonts/fallback.otf", FallbackFamily);
        Add(main);
        Add(fallback, main == null ? 0 : FallbackSwelling);
        if (main == null || fallback == null)
            Add(FindSystemFace());
    }

    public bool IsEmpty => fonts.Count == 0;

    public Shape Find(int codePoint)
    {
        var width = CharacterWidth.Of(codePoint);
        if (width == 0 || IsEmpty)
            return new Shape(null, 0, width == CharacterWidth.OfFont ? 0.5f : width, 0, 0);
        if (Look(codePoint, width) is { } shape)
            return shape;
        return codePoint == '□' ? InCell(fonts[0].Font, 0, width) : Find('□');
    }

    /// <summary>A face whose own shape is as wide as the cell goes first: "…" and "×" are narrow in Latin letters.</summary>
    Shape? Look(int codePoint, float width)
    {
        Shape? best = null;
        foreach (var (font, swelling) in fonts)
        {
            var number = font.GetGlyph(codePoint);
            if (number == 0)
                continue;
            var shape = InCell(font, number, width) with { Swelling = swelling };
            if (shape.Shift == 0)
                return shape;
            best ??= shape;
        }
        return best;
    }

    static Shape InCell(SKFont font, ushort number, float width)
    {
        Span<float> widths = stackalloc float[1];
        font.GetGlyphWidths([number], widths, []);
        var own = MathF.Round(widths[0] / font.Size * AdvanceSteps) / AdvanceSteps;
        return width == CharacterWidth.OfFont
            ? new Shape(font.Typeface, number, own, 0, 0)
            : new Shape(font.Typeface, number, width, (width - own) / 2, 0);
    }

    void Add(SKTypeface? face, float swelling = 0)
    {
        if (face != null)
            fonts.Add((GlyphPainter.CreateFont(face), swelling));
    }

    static SKTypeface? Open(ResourceStore resources, string path, string? family)
    {
        var file = resources.FindFile(path);
        if (file == null)
        {
            Log.Once($"Resource file not found: {path}");
            return null;
        }
        var first = SKFontManager.Default.CreateTypeface(file, 0);
        if (first == null)
            Log.Once($"Resource file is damaged: {path}");
        // A collection holds the same font for several languages.
        var face = first;
        for (var index = 1; family != null && face != null && face.FamilyName != family; index++)
            face = SKFontManager.Default.CreateTypeface(file, index);
        return face ?? first;
    }

    public static SKTypeface? FindSystemFace()
    {
        foreach (var family in systemFamilies)
            if (SKFontManager.Default.MatchFamily(family) is { } face)
            {
                using var font = GlyphPainter.CreateFont(face);
                if (font.ContainsGlyph('あ'))
                    return face;
            }
        return SKFontManager.Default.MatchCharacter(null, ["ja"], 'あ');
    }
}
