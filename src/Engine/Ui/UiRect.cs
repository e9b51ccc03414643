using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// The rectangle of a screen control, relative to its parent's. y runs up. Sizes are readable in the frame in which
/// the control is created. Every control has one; it replaces the object's transform for everything on a canvas.
/// </summary>
public sealed class UiRect : Component
{
    /// <summary>Share of the parent's rectangle that the lower left and upper right corners are tied to.</summary>
    public Vector2 AnchorMin { get; set; } = new(0.5f, 0.5f);

    public Vector2 AnchorMax { get; set; } = new(0.5f, 0.5f);

    /// <summary>The point of this rectangle that is placed, turned and scaled about; 0, 0 is the lower left.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The pivot seen from the anchors.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>Size beyond the distance of the anchors; the size itself when the anchors meet.</summary>
    public Vector2 SizeDelta { get; set; } = new(100, 100);

    /// <summary>The pivot seen from the parent's pivot.</summary>
    public Vector2 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector2 LocalScale { get; set; } = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; set; }

    public float Width => throw new NotImplementedException();

    public float Height => throw new NotImplementedException();

    /// <summary>Lower left corner and size, seen from the pivot.</summary>
    public Rect Local => throw new NotImplementedException();

    /// <summary>From this rectangle's units (about its pivot) to the canvas's (about its centre).</summary>
    public Matrix3x2 ToCanvas => throw new NotImplementedException();

    /// <summary>The pivot in canvas units.</summary>
    public Vector2 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Bounds in pixels of the picture, from the top left.</summary>
    public Rect OnPicture => throw new NotImplementedException();

    /// <summary>Sets width or height whatever the anchors are.</summary>
    public void SetSize(float? width, float? height) => throw new NotImplementedException();
}
