using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>Something visible on a control.</summary>
public abstract class UiGraphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Pointers can hit it.</summary>
    public bool IsHitTarget { get; set; } = true;

    /// <summary>Left, bottom, right, top; negative makes the hit area larger than the picture.</summary>
    public Vector4 HitMargin { get; set; }

    public UiRect Rect => throw new NotImplementedException();
}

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
    /// <summary>None: a plain rectangle in the image's colour.</summary>
    public Sprite? Sprite { get; set; }

    public ImageKind Kind { get; set; }

    public float Fill { get; set; } = 1;

    /// <summary>Shows another part of the sprite, 0 to 1 of its cut from the top left.</summary>
    public Rect UvWindow { get; set; } = new(0, 0, 1, 1);

    /// <summary>Takes the sprite's size over.</summary>
    public void SetNativeSize() => throw new NotImplementedException();
}

/// <summary>Where text stands in its rectangle. The numbers are those that screens use.</summary>
public enum TextAlignment
{
    TopLeft = 257,
    Top = 258,
    TopRight = 260,
    Left = 4097,
    Center = 4098,
    Right = 4100,
    BottomLeft = 1025,
    Bottom = 1026,
    BottomRight = 1028,
}

/// <summary>Text with tags: size, color, sprite, u. Wrongly nested closing tags still render.</summary>
public sealed class UiText : UiGraphic
{
    public string Text { get; set; } = "";

    public float FontSize { get; set; } = 20;

    public TextAlignment Alignment { get; set; } = TextAlignment.TopLeft;

    public float CharacterSpacing { get; set; }

    public float LineSpacing { get; set; }

    public bool Bold { get; set; }

    public Color OutlineColor { get; set; } = Color.Clear;

    /// <summary>In em.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>Breaks lines at the rectangle's width. Off: lines run over its edge.</summary>
    public bool Wraps { get; set; }

    public bool ReadsTags { get; set; } = true;

    /// <summary>Size of the text as it is laid out, at once.</summary>
    public Vector2 RenderedSize => throw new NotImplementedException();

    /// <summary>The text without its tags.</summary>
    public string VisibleText => throw new NotImplementedException();

    /// <summary>Where sprite tags find their pictures: the tag's number to a sprite.</summary>
    public static Func<int, Sprite?>? TagSprites { get; set; }
}
