namespace Valtena.Engine.Ui;

public enum ImageKind
{
    Simple,

    /// <summary>Cut in nine by the sprite's border; corners keep their size.</summary>
    Sliced,

    /// <summary>Shows the left part up to <see cref="UiImage.Fill"/>.</summary>
    Filled,
}

public sealed class UiImage : UiGraphic
{
    Sprite? sprite;
    ImageKind kind;
    float fill = 1;
    Rect uvWindow = new(0, 0, 1, 1);

    /// <summary>None: a plain rectangle in the image's colour.</summary>
    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }

    public ImageKind Kind { get => kind; set => Change(ref kind, value); }

    public float Fill { get => fill; set => Change(ref fill, value); }

    /// <summary>A cursor: it is there as well while the mouse is over its button.</summary>
    public bool ShowsWhenLit { get; set; }

    /// <summary>Shows another part of the sprite, 0 to 1 of its cut from the top left.</summary>
    public Rect UvWindow { get => uvWindow; set => Change(ref uvWindow, value); }

    internal override void Paint(UiPainter painter)
    {
        var area = Rect.Local;
        if (area.IsEmpty || sprite?.Texture.IsDestroyed == true || !painter.Sees(area))
            return;
        var texture = sprite?.Texture ?? Texture.White;
        var cut = sprite?.Cut ?? new Rect(0, 0, texture.Width, texture.Height);
        var bounds = UvBounds.Inside(texture, cut);
        cut = new Rect(cut.X + cut.Width * uvWindow.X, cut.Y + cut.Height * uvWindow.Y, cut.Width * uvWindow.Width, cut.Height * uvWindow.Height);

        painter.BeginPiece();
        if (kind == ImageKind.Sliced && sprite != null && sprite.Border != default)
            PaintSliced(painter, area, texture, cut, bounds);
        else
        {
            if (kind == ImageKind.Filled)
            {
                var share = Math.Clamp(fill, 0, 1);
                area = area with { Width = area.Width * share };
                cut = cut with { Width = cut.Width * share };
            }
            if (!area.IsEmpty)
                painter.Add(new UiQuad(area, InTexture(texture, cut), bounds, Color));
        }
        painter.EndPiece(Material.Picture, texture);
    }

    void PaintSliced(UiPainter painter, Rect area, Texture texture, Rect cut, UvBounds bounds)
    {
        var border = sprite!.Border;
        // A rectangle smaller than its corners shrinks them.
        var across = MathF.Min(1, area.Width / MathF.Max(border.X + border.Z, 0.001f));
        var down = MathF.Min(1, area.Height / MathF.Max(border.Y + border.W, 0.001f));
        ReadOnlySpan<float> x = [area.X, area.X + border.X * across, area.Right - border.Z * across, area.Right];
        ReadOnlySpan<float> y = [area.Bottom, area.Bottom - border.W * down, area.Y + border.Y * down, area.Y];
        ReadOnlySpan<float> u = [cut.X, cut.X + border.X, cut.Right - border.Z, cut.Right];
        ReadOnlySpan<float> v = [cut.Y, cut.Y + border.W, cut.Bottom - border.Y, cut.Bottom];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var place = new Rect(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]);
                var part = new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]);
                if (!place.IsEmpty)
                    painter.Add(new UiQuad(place, InTexture(texture, part), bounds, Color));
            }
    }

    /// <summary>A cut in units as a part of the texture, 0 to 1.</summary>
    internal static Rect InTexture(Texture texture, Rect cut)
    {
        float across = texture.Scale / texture.Width, down = texture.Scale / texture.Height;
        return new Rect(cut.X * across, cut.Y * down, cut.Width * across, cut.Height * down);
    }
}
