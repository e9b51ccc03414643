using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Valtena.Engine.Ui;

/// <summary>Where text stands in its rectangle. The numbers are those that screens use.</summary>
public enum TextAlignment
{
    TopLeft = 257,
    Top = 258,
    TopRight = 260,
    BottomLeft = 1025,
    Bottom = 1026,
    BottomRight = 1028,
    Left = 4097,
    Center = 4098,
    Right = 4100,
}

/// <summary>Text with tags: size, color, sprite, u. Wrongly nested closing tags still render.</summary>
public sealed class UiText : UiGraphic
{
    /// <summary>Something of the text in place: a letter of a font page, or a picture.</summary>
    readonly record struct Mark(UiQuad Quad, bool HasOwnColor, int Page, Texture? Picture);

    string text = "";
    float fontSize = 20;
    TextAlignment alignment = TextAlignment.TopLeft;
    float characterSpacing;
    float lineSpacing;
    bool bold;
    Color outlineColor = Color.Clear;
    float outlineWidth;
    bool wraps;
    bool readsTags = true;

    TextLayout? layout;
    float? layoutWidth;
    List<Mark>? marks;
    int lastPage;
    bool marksAreStale = true;

    public UiText() => IsHitTarget = false;

    public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;
            // New letters are drawn by other threads from now on, not while the picture waits for them.
            Runtime.Current.Fonts.Prepare(value);
            ChangeLetters(ref text, value);
        }
    }

    public float FontSize { get => fontSize; set => ChangeLetters(ref fontSize, value); }

    public TextAlignment Alignment
    {
        get => alignment;
        set
        {
            if (alignment == value)
                return;
            alignment = value;
            marksAreStale = true;
            MarkChanged();
        }
    }

    /// <summary>Between letters, in hundredths of an em.</summary>
    public float CharacterSpacing { get => characterSpacing; set => ChangeLetters(ref characterSpacing, value); }

    /// <summary>Added to the distance of the lines, in hundredths of an em.</summary>
    public float LineSpacing { get => lineSpacing; set => ChangeLetters(ref lineSpacing, value); }

    public bool Bold { get => bold; set => Change(ref bold, value); }

    public Color OutlineColor { get => outlineColor; set => Change(ref outlineColor, value); }

    /// <summary>In em.</summary>
    public float OutlineWidth { get => outlineWidth; set => Change(ref outlineWidth, value); }

    /// <summary>Breaks lines at the rectangle's width. Off: lines run over its edge.</summary>
    public bool Wraps { get => wraps; set => ChangeLetters(ref wraps, value); }

    public bool ReadsTags { get => readsTags; set => ChangeLetters(ref readsTags, value); }

    /// <summary>Size of the text as it is laid out, at once.</summary>
    public Vector2 RenderedSize => Layout().Size;

    /// <summary>The text without its tags.</summary>
    public string VisibleText
    {
        get
        {
            var shown = new StringBuilder();
            foreach (ref readonly var letter in Layout().Letters)
                if (letter.Sprite == null)
                    shown.Append(new Rune(letter.CodePoint).ToString());
            return shown.ToString();
        }
    }

    /// <summary>Where sprite tags find their pictures: the tag's number to a sprite.</summary>
    public static Func<int, Sprite?>? TagSprites { get; set; }

    void ChangeLetters<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        layoutWidth = float.NaN;
        MarkChanged();
    }

    TextLayout Layout()
    {
        float? width = wraps ? Rect.Width : null;
        if (layout == null || !Nullable.Equals(layoutWidth, width))
        {
            layout ??= new TextLayout();
            layout.Build(this, width);
            layoutWidth = width;
            marksAreStale = true;
        }
        return layout;
    }

    internal override void Paint(UiPainter painter)
    {
        if (text.Length == 0)
            return;
        var size = Layout().Size;
        var origin = Origin(Rect.Local, size);
        var left = ((int)alignment & 7) switch { 1 => 0, 2 => -size.X / 2, _ => -size.X };
        if (!painter.Sees(new Rect(origin.X + left, origin.Y - size.Y, size.X, size.Y)))
            return;
        if (marksAreStale)
            PlaceMarks();

        var spread = bold ? TextDrawing.BoldSpread : 0;
        if (outlineWidth > 0 && outlineColor.A > 0)
            for (var page = 0; page <= lastPage; page++)
                PaintLetters(painter, page, origin, outlineColor.WithAlpha(outlineColor.A * Color.A), MathF.Min(spread + outlineWidth, TextDrawing.WidestSpread), isOutline: true);
        for (var page = 0; page <= lastPage; page++)
            PaintLetters(painter, page, origin, Color, spread, isOutline: false);
        PaintPictures(painter, origin);
    }

    /// <summary>Where the alignment's point of the text stands: its top at the left, in the middle or at the right.</summary>
    Vector2 Origin(Rect area, Vector2 size)
    {
        var x = ((int)alignment & 7) switch { 1 => area.X, 2 => area.X + area.Width / 2, _ => area.Right };
        var y = ((int)alignment >> 8) switch { 1 => area.Bottom, 4 => area.Y + size.Y, _ => area.Y + (area.Height + size.Y) / 2 };
        return new Vector2(x, y);
    }

    void PaintLetters(UiPainter painter, int page, Vector2 origin, Color color, float spread, bool isOutline)
    {
        painter.BeginPiece();
        foreach (ref readonly var mark in CollectionsMarshal.AsSpan(marks))
        {
            if (mark.Page != page || mark.Picture != null)
                continue;
            var shown = mark.HasOwnColor && !isOutline ? mark.Quad.Color.WithAlpha(mark.Quad.Color.A * color.A) : color;
            painter.Add(mark.Quad with { Color = shown, Spread = spread }, origin);
        }
        painter.EndPiece(Material.Text, Runtime.Current.Fonts.Pages[page]);
    }

    void PaintPictures(UiPainter painter, Vector2 origin)
    {
        foreach (ref readonly var mark in CollectionsMarshal.AsSpan(marks))
        {
            if (mark.Picture == null)
                continue;
            var shown = mark.HasOwnColor ? mark.Quad.Color.WithAlpha(mark.Quad.Color.A * Color.A) : Color;
            painter.BeginPiece();
            painter.Add(mark.Quad with { Color = shown }, origin);
            painter.EndPiece(Material.Picture, mark.Picture);
        }
    }

    void PlaceMarks()
    {
        marksAreStale = false;
        marks ??= [];
        marks.Clear();
        lastPage = -1;
        var letters = layout!.Letters;
        foreach (ref readonly var line in layout.Lines)
        {
            var start = ((int)alignment & 7) switch { 1 => 0, 2 => -line.Width / 2, _ => -line.Width };
            for (var i = line.First; i < line.First + line.Count; i++)
            {
                ref readonly var letter = ref letters[i];
                var pen = new Vector2(start + letter.X, -line.Baseline);
                if (letter.Sprite != null)
                    PlaceSprite(letter, pen);
                else
                    PlaceGlyph(letter, pen);
                if (letter.Style.IsUnderlined)
                    PlaceLineUnder(letter, pen, i + 1 < line.First + line.Count ? letters[i + 1].X - letter.X : letter.Width);
            }
        }
    }

    void PlaceGlyph(in Letter letter, Vector2 pen)
    {
        var fonts = Runtime.Current.Fonts;
        var glyph = fonts.Get(letter.CodePoint);
        if (glyph.Cut.IsEmpty)
            return;
        var size = letter.Style.Size;
        var place = new Rect(pen.X + glyph.Place.X * size, pen.Y - glyph.Place.Bottom * size, glyph.Place.Width * size, glyph.Place.Height * size);
        var page = fonts.Pages[glyph.Page];
        var quad = new UiQuad(place, UiImage.InTexture(page, glyph.Cut), UvBounds.Inside(page, glyph.Cut), letter.Style.Color ?? Color.White);
        marks!.Add(new Mark(quad, letter.Style.Color != null, glyph.Page, null));
        lastPage = Math.Max(lastPage, glyph.Page);
    }

    void PlaceSprite(in Letter letter, Vector2 pen)
    {
        var size = letter.Style.Size;
        var sprite = letter.Sprite!;
        var place = new Rect(pen.X, pen.Y - (1 - FontSet.Ascent) * size, letter.Width, size);
        var quad = new UiQuad(place, UiImage.InTexture(sprite.Texture, sprite.Cut), UvBounds.Inside(sprite.Texture, sprite.Cut), Color.White);
        marks!.Add(new Mark(quad, true, 0, sprite.Texture));
    }

    void PlaceLineUnder(in Letter letter, Vector2 pen, float width)
    {
        var size = letter.Style.Size;
        var place = new Rect(pen.X, pen.Y - 0.13f * size, width, 0.06f * size);
        marks!.Add(new Mark(new UiQuad(place, new Rect(0, 0, 1, 1), UvBounds.All, letter.Style.Color ?? Color.White), letter.Style.Color != null, 0, Texture.White));
    }

    protected internal override void OnCopied(CopyMap map)
    {
        layout = null;
        marks = null;
        marksAreStale = true;
    }
}
