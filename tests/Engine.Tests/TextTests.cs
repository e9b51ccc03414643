using System.Numerics;
using SkiaSharp;

namespace Valtena.Engine.Tests;

public sealed class TextTests
{
    readonly FontSet fonts = new(new ResourceStore(ResourceStore.FindFolder() ?? "nowhere"));

    [Theory]
    [InlineData("あ漢々。、「」ー～！０Ａ　", 1)]
    [InlineData("…―※○●◎△▲□■☆★→←↑↓①×÷Ωⅳ℃♪", 1)]
    [InlineData("𠮷😀\uE000", 1)]
    [InlineData("エド\u200B\uFE0E", 1, 2)]
    [InlineData("ｴﾄﾞ･｢ｶﾞﾙ｣ｰ", 0.5f)]
    [InlineData("\r\n\t", 0)]
    public void Japanese_text_stands_in_cells(string text, float cell, int? letters = null)
    {
        var count = letters ?? text.EnumerateRunes().Count();
        Assert.Equal(count * cell * 20, fonts.Measure(text, size: 20));
        Assert.Equal(count * cell * 20, TextDrawing.Append(new Mesh(), fonts, text, default, new TextStyle(20, Color.White)));
    }

    [Fact]
    public void Latin_letters_have_widths_of_their_own()
    {
        Assert.InRange(fonts.Advance('i'), 0.1f, fonts.Advance('W') - 0.2f);
        Assert.Equal(0, fonts.Advance('W') * 64 % 1);
        Assert.Equal(fonts.Measure("AB", 20) + 3, fonts.Measure("AB", 20, spacing: 3));
    }

    [Fact]
    public void Letters_without_a_shape_show_as_a_box()
    {
        Assert.Equal(fonts.Get('□').Place, fonts.Get(0x10FFFF).Place);
        Assert.False(fonts.Get(0x10FFFF).Cut.IsEmpty);
        Assert.Equal(3 * 20, TextDrawing.Append(new Mesh(), fonts, "あ\uD842い", default, new TextStyle(20, Color.White)));
    }

    /// <summary>Drawn from its distances, a letter must look like the one that the font library draws.</summary>
    [Theory]
    [InlineData("永")]
    [InlineData("鬱")]
    [InlineData("ぬ")]
    [InlineData("g")]
    public void Distances_give_the_letter_back(string letter)
    {
        var shape = new FontFaces(fonts.Resources).Find(letter[0]) with { Shift = 0, Swelling = 0 };
        var field = new GlyphPainter().Paint(shape)!;
        using var picture = new SKBitmap(new SKImageInfo(field.Width, field.Height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(picture))
        using (var font = GlyphPainter.CreateFont(shape.Face!))
        using (var outline = font.GetGlyphPath(shape.Number)!)
        {
            canvas.Translate(-field.Left, -field.Top);
            canvas.DrawPath(outline, new SKPaint { IsAntialias = true });
        }
        var expected = picture.GetPixelSpan();
        double difference = 0, ink = 0;
        for (var i = 0; i < field.Pixels.Length; i++)
        {
            var covered = Math.Clamp((field.Pixels[i] - 128) / 127.5f * GlyphPainter.Margin + 0.5f, 0, 1);
            difference += Math.Abs(covered - expected[i] / 255f);
            ink += expected[i] / 255f;
        }
        Assert.True(difference < ink * 0.08, $"{difference / ink:P1} of the ink differs");
    }

    [Fact]
    public void Lines_paint_shadow_outline_and_letters_in_this_order()
    {
        var mesh = new Mesh();
        var style = new TextStyle(10, Color.White)
        {
            OutlineColor = Color.Black, OutlineWidth = 0.1f,
            ShadowColor = Color.Black.WithAlpha(0.5f), ShadowOffset = new Vector2(0.1f, 0.2f),
        };
        TextDrawing.Append(mesh, fonts, "あ い", new Vector2(100, 50), style);

        var run = Assert.Single(mesh.SubMeshes);
        Assert.Same(fonts.Pages[0], run.Material!.Texture);
        Assert.Equal(3 * 2 * 4, run.Count);
        Vertex shadow = mesh.Vertices[0], outline = mesh.Vertices[8], letter = mesh.Vertices[16];
        Assert.Equal((0.5f, 1f, 1f), (shadow.Color.A, outline.Color.A, letter.Color.R));
        Assert.Equal((0.1f, 0.1f, 0f), (shadow.Spread, outline.Spread, letter.Spread));
        Assert.Equal(letter.Position, outline.Position);
        Assert.Equal(new Vector2(1, 2), new Vector2(shadow.Position.X - letter.Position.X, shadow.Position.Y - letter.Position.Y), (a, b) => Vector2.Distance(a, b) < 0.001f);

        // The ink of a letter, without the room for outlines, lies in the line's box.
        var margin = 10f * GlyphPainter.Margin / GlyphPainter.Em;
        Assert.InRange(letter.Position.X + margin, 99.5f, 103);
        Assert.InRange(letter.Position.Y + margin, 50, 53);
        Assert.InRange(mesh.Vertices[18].Position.Y - margin, 57, 60.5f);
    }

    [Fact]
    public void Workers_and_the_game_draw_the_same_letters_and_pages_grow()
    {
        var text = string.Concat(Enumerable.Range('一', 2000).Select(static code => (char)code));
        fonts.Prepare(text);
        foreach (var letter in text)
            fonts.Get(letter);

        // Looked at when all are in: no letter may lie on another.
        var painter = new GlyphPainter();
        var faces = new FontFaces(fonts.Resources);
        for (var i = 0; i < text.Length; i += 7)
        {
            var glyph = fonts.Get(text[i]);
            var expected = painter.Paint(faces.Find(text[i]))!;
            var page = fonts.Pages[glyph.Page];
            for (var y = 0; y < expected.Height; y++)
                Assert.True(expected.Pixels.AsSpan(y * expected.Width, expected.Width)
                    .SequenceEqual(page.Pixels.AsSpan(((int)glyph.Cut.Y + y) * page.Width + (int)glyph.Cut.X, expected.Width)));
        }
        Assert.True(fonts.Pages.Count > 1);

        var mesh = new Mesh();
        TextDrawing.Append(mesh, fonts, [text[0], text[^1], text[1]], default, new TextStyle(10, Color.White));
        Assert.Equal([fonts.Pages[0], fonts.Pages[^1]], mesh.SubMeshes.Select(static run => run.Material!.Texture!));
        Assert.Equal([8, 4], mesh.SubMeshes.Select(static run => run.Count));
    }

    [Fact]
    public void Known_text_costs_no_memory()
    {
        var mesh = new Mesh();
        var style = new TextStyle(18, Color.White) { OutlineColor = Color.Black, OutlineWidth = 0.08f };
        Assert.Equal(0, Allocated.Least(() =>
        {
            mesh.Clear();
            for (var line = 0; line < 20; line++)
                TextDrawing.Append(mesh, fonts, "エド･ガルは　魔法の剣を手に入れた！ HP 320", new Vector2(0, line * 20), style);
        }));
    }
}
