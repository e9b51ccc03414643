using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>Something visible on a control.</summary>
public abstract class UiGraphic : Component
{
    Color color = Color.White;

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Pointers can hit it.</summary>
    public bool IsHitTarget { get; set; } = true;

    /// <summary>Left, bottom, right, top; negative makes the hit area larger than the picture.</summary>
    public Vector4 HitMargin { get; set; }

    public UiRect Rect => Object.Rect ?? Object.Add<UiRect>();

    /// <summary>Hands what it shows to the painter, in its rectangle's units.</summary>
    internal abstract void Paint(UiPainter painter);

    /// <summary>Whether a point in canvas units lies on it.</summary>
    internal bool IsHit(Vector2 point)
    {
        if (!Matrix3x2.Invert(Rect.ToCanvas, out var inverse))
            return false;
        var place = Vector2.Transform(point, inverse);
        var area = Rect.Local;
        return place.X >= area.X + HitMargin.X && place.X < area.Right - HitMargin.Z
            && place.Y >= area.Y + HitMargin.Y && place.Y < area.Bottom - HitMargin.W;
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    private protected void MarkChanged()
    {
        if (IsActive)
            Object.Rect?.MarkCanvas();
    }

    protected internal override void OnCreated() => _ = Rect;

    protected internal override void OnEnabled() => Object.Rect?.MarkCanvas();

    protected internal override void OnDisabled() => Object.Rect?.MarkCanvas();
}
