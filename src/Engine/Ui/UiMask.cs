using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>Shows everything below its object only inside the object's rectangle.</summary>
public sealed class UiMask : Component
{
    Vector4 insets;

    /// <summary>Left, bottom, right, top; negative shows more than the rectangle.</summary>
    public Vector4 Insets
    {
        get => insets;
        set
        {
            if (insets == value)
                return;
            insets = value;
            Object.Rect?.MarkCanvas();
        }
    }

    /// <summary>What of an area in canvas units can be seen through this mask.</summary>
    internal Rect Cut(Rect? area)
    {
        if (Object.Rect is not { } rect)
            return area ?? default;
        var own = rect.Local;
        var window = new Rect(own.X + insets.X, own.Y + insets.Y,
            MathF.Max(0, own.Width - insets.X - insets.Z), MathF.Max(0, own.Height - insets.Y - insets.W));
        var bounds = UiRect.Bounds(window, rect.ToCanvas);
        return area?.Cut(bounds) ?? bounds;
    }

    protected internal override void OnEnabled() => Object.Rect?.MarkCanvas();

    protected internal override void OnDisabled() => Object.Rect?.MarkCanvas();
}
