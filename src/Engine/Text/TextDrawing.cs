using System.Numerics;

namespace Valtena.Engine;

/// <summary>How a line of text looks. Lengths are in em unless said otherwise.</summary>
public readonly record struct TextStyle(float Size, Color Color)
{
    public bool Bold { get; init; }

    public Color OutlineColor { get; init; }

    /// <summary>0: no outline. The atlas has room for <see cref="TextDrawing.WidestSpread"/>.</summary>
    public float OutlineWidth { get; init; }

    public Color ShadowColor { get; init; }

    /// <summary>Zero: no shadow. y runs down.</summary>
    public Vector2 ShadowOffset { get; init; }

    /// <summary>Extra space between letters, in the units of the size.</summary>
    public float Spacing { get; init; }
}

/// <summary>Turns text into corners of a mesh.</summary>
public static class TextDrawing
{
    /// <summary>A letter's edge can move outward by this much; further out the atlas knows no distances.</summary>
    public const float WidestSpread = (GlyphPainter.Margin - 0.75f) / GlyphPainter.Em;

    /// <summary>How far the edge of bold letters moves outward.</summary>
    internal const float BoldSpread = 0.015f;

    /// <summary>
    /// Appends one line with its top left at a place (y down), shadow and outline first, closing a run for each
    /// atlas page. Answers the width.
    /// </summary>
    public static float Append(Mesh mesh, FontSet fonts, ReadOnlySpan<char> text, Vector2 place, in TextStyle style)
    {
        var line = new Line(mesh, fonts, text, style);
        var pen = place + new Vector2(0, FontSet.Ascent * style.Size);
        var spread = style.Bold ? BoldSpread : 0;
        var wideSpread = Math.Min(spread + style.OutlineWidth, WidestSpread);
        if (style.ShadowOffset != default && style.ShadowColor.A > 0)
            line.AppendLayer(pen + style.ShadowOffset * style.Size, style.ShadowColor, wideSpread);
        if (style.OutlineWidth > 0 && style.OutlineColor.A > 0)
            line.AppendLayer(pen, style.OutlineColor, wideSpread);
        line.AppendLayer(pen, style.Color, spread);
        line.EndRun();
        return fonts.Measure(text, style.Size, style.Spacing);
    }

    /// <summary>A line on its way into a mesh: the same letters once for each layer.</summary>
    ref struct Line
    {
        readonly Mesh mesh;
        readonly FontSet fonts;
        readonly ReadOnlySpan<char> text;
        readonly float size, spacing;
        readonly int firstPage = int.MaxValue, lastPage = -1;
        int openPage = -1;

        public Line(Mesh mesh, FontSet fonts, ReadOnlySpan<char> text, in TextStyle style)
        {
            (this.mesh, this.fonts, size, spacing) = (mesh, fonts, style.Size, style.Spacing);
            this.text = text;
            foreach (var rune in text.EnumerateRunes())
            {
                var glyph = fonts.Get(rune.Value);
                if (glyph.Cut.IsEmpty)
                    continue;
                firstPage = Math.Min(firstPage, glyph.Page);
                lastPage = Math.Max(lastPage, glyph.Page);
            }
        }

        public void AppendLayer(Vector2 start, Color color, float spread)
        {
            for (var page = firstPage; page <= lastPage; page++)
            {
                var x = start.X;
                foreach (var rune in text.EnumerateRunes())
                {
                    var glyph = fonts.Get(rune.Value);
                    if (glyph.Page == page && !glyph.Cut.IsEmpty)
                        AppendGlyph(glyph, new Vector2(x, start.Y), color, spread);
                    x += glyph.Advance * size + spacing;
                }
            }
        }

        void AppendGlyph(in Glyph glyph, Vector2 pen, Color color, float spread)
        {
            if (openPage != glyph.Page)
                EndRun();
            openPage = glyph.Page;
            var place = new Rect(pen.X + glyph.Place.X * size, pen.Y + glyph.Place.Y * size, glyph.Place.Width * size, glyph.Place.Height * size);
            mesh.AppendQuad(place, fonts.Pages[glyph.Page], glyph.Cut, color);
            foreach (ref var corner in mesh.Vertices.AsSpan(mesh.Count - 4, 4))
                corner.Spread = spread;
        }

        public void EndRun()
        {
            if (openPage >= 0)
                mesh.EndSubMesh(fonts.Materials[openPage]);
            openPage = -1;
        }
    }
}
