using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// The rectangle of a screen control, relative to its parent's. y runs up. Sizes are readable in the frame in which
/// the control is created. Every control has one; it replaces the object's transform for everything on a canvas.
/// </summary>
public sealed class UiRect : Component
{
    Vector2 anchorMin = new(0.5f, 0.5f);
    Vector2 anchorMax = new(0.5f, 0.5f);
    Vector2 pivot = new(0.5f, 0.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100, 100);
    Vector2 localScale = Vector2.One;
    float rotation;

    // What follows from the above and the parents, computed when it is asked for. Something stale has only stale
    // things below it, because reading a child freshens its parents first.
    Vector2 size;
    Matrix3x2 toCanvas;
    bool sizeIsStale = true;
    bool placeIsStale = true;

    /// <summary>Set on the root of a canvas.</summary>
    internal UiCanvas? OwnCanvas;

    bool isLit;

    /// <summary>The mouse is over it, and a click would be for it.</summary>
    public bool IsLit
    {
        get => isLit;
        internal set
        {
            if (isLit == value)
                return;
            isLit = value;
            MarkCanvas();
        }
    }

    /// <summary>It is lit, or something inside it.</summary>
    public bool HoldsLit
    {
        get
        {
            if (isLit)
                return true;
            var children = Object.Children;
            for (var i = 0; i < children.Count; i++)
                if (children[i].Rect is { HoldsLit: true })
                    return true;
            return false;
        }
    }

    /// <summary>The layout that places this control's children.</summary>
    internal UiLayout? Layout;

    /// <summary>Share of the parent's rectangle that the lower left and upper right corners are tied to.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Resize(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Resize(ref anchorMax, value); }

    /// <summary>The point of this rectangle that is placed, turned and scaled about; 0, 0 is the lower left.</summary>
    public Vector2 Pivot { get => pivot; set => Move(ref pivot, value); }

    /// <summary>The pivot seen from the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Move(ref anchoredPosition, value); }

    /// <summary>Size beyond the distance of the anchors; the size itself when the anchors meet.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Resize(ref sizeDelta, value); }

    /// <summary>The lower left corner seen from its anchor. Setting it leaves the upper right corner where it is.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner seen from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The pivot seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => AnchorPoint() + anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint();
    }

    public Vector2 LocalScale { get => localScale; set => Move(ref localScale, value); }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation == value)
                return;
            rotation = value;
            TouchPlace();
        }
    }

    public float Width => Size.X;

    public float Height => Size.Y;

    public Vector2 Size
    {
        get
        {
            if (sizeIsStale)
            {
                size = OwnCanvas != null ? OwnCanvas.Size : sizeDelta + (anchorMax - anchorMin) * ParentSize;
                sizeIsStale = false;
            }
            return size;
        }
    }

    /// <summary>Lower left corner and size, seen from the pivot.</summary>
    public Rect Local => new(-pivot.X * Width, -pivot.Y * Height, Width, Height);

    /// <summary>From this rectangle's units (about its pivot) to the canvas's (about its centre).</summary>
    public Matrix3x2 ToCanvas
    {
        get
        {
            if (placeIsStale)
            {
                toCanvas = OwnCanvas != null ? Matrix3x2.Identity : ToParent() * (Parent?.ToCanvas ?? Matrix3x2.Identity);
                placeIsStale = false;
            }
            return toCanvas;
        }
    }

    /// <summary>The pivot in canvas units.</summary>
    public Vector2 Position
    {
        get => ToCanvas.Translation;
        set => LocalPosition = Parent is { } parent && Matrix3x2.Invert(parent.ToCanvas, out var inverse)
            ? Vector2.Transform(value, inverse)
            : value;
    }

    /// <summary>Bounds in canvas units; x and y are the lower left corner.</summary>
    public Rect OnCanvas => Bounds(Local, ToCanvas);

    /// <summary>Bounds in pixels of the picture, from the top left. Empty while it is on no canvas.</summary>
    public Rect OnPicture => Canvas is { } canvas ? canvas.ToPicture(OnCanvas) : default;

    /// <summary>The canvas that shows this control, if it is on one.</summary>
    public UiCanvas? Canvas
    {
        get
        {
            for (var place = Object; place != null; place = place.Parent)
                if (place.Rect?.OwnCanvas is { } canvas)
                    return canvas;
            return null;
        }
    }

    internal UiRect? Parent => Object.Parent?.Rect;

    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    /// <summary>Sets width or height whatever the anchors are.</summary>
    public void SetSize(float? width, float? height)
    {
        var tied = (anchorMax - anchorMin) * ParentSize;
        SizeDelta = new Vector2(width - tied.X ?? sizeDelta.X, height - tied.Y ?? sizeDelta.Y);
    }

    /// <summary>A pixel of the picture, from the top left, in this rectangle's units about its pivot.</summary>
    public Vector2 FromPicture(Vector2 pixel)
        => Canvas is { } canvas && Matrix3x2.Invert(ToCanvas, out var inverse)
            ? Vector2.Transform(canvas.FromPicture(pixel), inverse)
            : Vector2.Zero;

    /// <summary>The upright rectangle around a rectangle that is turned or scaled.</summary>
    internal static Rect Bounds(Rect local, in Matrix3x2 matrix)
    {
        var a = Vector2.Transform(new Vector2(local.X, local.Y), matrix);
        var b = Vector2.Transform(new Vector2(local.Right, local.Y), matrix);
        var c = Vector2.Transform(new Vector2(local.X, local.Bottom), matrix);
        var d = b + c - a;
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var extent = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - low;
        return new Rect(low.X, low.Y, extent.X, extent.Y);
    }

    Matrix3x2 ToParent()
    {
        var matrix = rotation == 0
            ? Matrix3x2.CreateScale(localScale)
            : Matrix3x2.CreateScale(localScale) * Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
        matrix.Translation = LocalPosition;
        return matrix;
    }

    /// <summary>The anchors' point for this pivot, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint()
        => Parent is { } parent ? (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) * parent.Size : Vector2.Zero;

    void SetOffsets(Vector2 low, Vector2 high)
    {
        SizeDelta = high - low;
        AnchoredPosition = low + sizeDelta * pivot;
    }

    void Move(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        TouchPlace();
    }

    void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        TouchSize();
        TouchPlace();
        Parent?.Layout?.Mark();
    }

    internal void TouchPlace()
    {
        if (placeIsStale)
            return;
        MarkCanvas();
        TouchPlaces();
    }

    void TouchPlaces()
    {
        placeIsStale = true;
        foreach (var child in Object.ChildList)
            if (child.Rect is { placeIsStale: false } rect)
                rect.TouchPlaces();
    }

    internal void TouchSize()
    {
        if (sizeIsStale)
            return;
        sizeIsStale = true;
        Layout?.Mark();
        foreach (var child in Object.ChildList)
            if (child.Rect is { } rect && rect.anchorMin != rect.anchorMax)
                rect.TouchSize();
    }

    internal void MarkCanvas() => Canvas?.MarkChanged();

    /// <summary>The control appeared, went away or changed its place among its siblings.</summary>
    internal void MarkOrder()
    {
        MarkCanvas();
        Parent?.Layout?.Mark();
    }

    /// <summary>Where a control stands on its canvas while it changes its parent.</summary>
    internal readonly record struct Place(Matrix3x2 ToCanvas, Vector2 Size);

    internal Place LeaveParent()
    {
        MarkOrder();
        return new Place(ToCanvas, Size);
    }

    internal void JoinParent(Place? kept)
    {
        TouchSize();
        TouchPlace();
        if (kept is { } place)
        {
            SetSize(place.Size.X, place.Size.Y);
            var local = Parent is { } parent && Matrix3x2.Invert(parent.ToCanvas, out var inverse) ? place.ToCanvas * inverse : place.ToCanvas;
            var along = new Vector2(local.M11, local.M12);
            var width = along.Length();
            LocalScale = new Vector2(width, width == 0 ? new Vector2(local.M21, local.M22).Length() : local.GetDeterminant() / width);
            Rotation = MathF.Atan2(along.Y, along.X) * 180 / MathF.PI;
            LocalPosition = local.Translation;
        }
        MarkOrder();
    }

    protected internal override void OnCreated()
    {
        Object.Rect = this;
        // An object between two controls is one too: places are handed down from parent to child.
        if (Object.Parent is { Rect: null } parent && HasControlAbove(parent))
            parent.Add<UiRect>();
        foreach (var child in Object.ChildList)
            if (child.Rect is { } rect)
            {
                rect.TouchSize();
                rect.TouchPlace();
            }
    }

    static bool HasControlAbove(SceneObject thing)
    {
        for (var above = thing.Parent; above != null; above = above.Parent)
            if (above.Rect != null)
                return true;
        return false;
    }

    protected internal override void OnCopied(CopyMap map)
    {
        isLit = false;
        Object.Rect = this;
        OwnCanvas = map.Of(OwnCanvas);
        Layout = map.Of(Layout);
        sizeIsStale = true;
        placeIsStale = true;
    }

    protected internal override void OnEnabled() => MarkOrder();

    protected internal override void OnDisabled() => MarkOrder();
}
