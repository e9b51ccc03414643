namespace Valtena.Engine;

/// <summary>Where a glyph lies in its atlas and how it is placed. Lengths are in em; y runs down.</summary>
/// <param name="Page">The atlas texture (<see cref="FontSet.Pages"/>).</param>
/// <param name="Cut">Pixels of the atlas, margin for outlines included.</param>
/// <param name="Place">The cut's rectangle seen from the pen on the baseline.</param>
/// <param name="Advance">How far the pen moves on; full-width characters exactly 1.</param>
public readonly record struct Glyph(int Page, Rect Cut, Rect Place, float Advance);

/// <summary>
/// The game's Japanese fonts: the main one and a fallback for the signs it lacks. Glyphs are drawn into
/// distance-field atlases when they are first asked for; advances are known without drawing anything.
/// </summary>
public sealed class FontSet(ResourceStore resources)
{
    /// <summary>The baseline lies this far below the top of a line of height 1 em.</summary>
    public const float Ascent = 0.88f;

    public ResourceStore Resources => resources;

    /// <summary>False when neither the game's fonts nor a Japanese system font is there.</summary>
    public bool IsReady => throw new NotImplementedException();

    public IReadOnlyList<Texture> Pages => throw new NotImplementedException();

    /// <summary>The glyph of a Unicode code point, drawn now if it is new.</summary>
    public Glyph Get(int codePoint) => throw new NotImplementedException();

    /// <summary>Width in em of one code point, exact, without drawing.</summary>
    public float Advance(int codePoint) => throw new NotImplementedException();

    /// <summary>Width of a single line at a size, without drawing.</summary>
    public float Measure(ReadOnlySpan<char> text, float size, float spacing = 0) => throw new NotImplementedException();

    /// <summary>Has worker threads draw the glyphs of a text that will be shown soon.</summary>
    public void Prepare(string text) => throw new NotImplementedException();
}
