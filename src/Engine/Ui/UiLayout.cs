using System.Numerics;

namespace Valtena.Engine.Ui;

public enum LayoutDirection
{
    Vertical,
    Horizontal,
    Grid,
}

/// <summary>
/// Places the active children of its object behind each other, whenever one of them or a setting changed. A child that is
/// tied to both edges across the direction keeps its own place there.
/// </summary>
public sealed class UiLayout : Component
{
    LayoutDirection direction;
    Vector4 padding;
    Vector2 spacing;
    Vector2 cellSize = new(100, 100);
    int columns;
    Vector2 gather = new(0, 1);
    bool fitsContent;
    bool isPlacing;

    /// <summary>Waits for its turn at the end of the frame.</summary>
    internal bool IsMarked { get; private set; }

    public LayoutDirection Direction { get => direction; set => Change(ref direction, value); }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>x between columns, y between rows.</summary>
    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Grid only.</summary>
    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }

    /// <summary>Grid only; 0: as many as fit.</summary>
    public int Columns { get => columns; set => Change(ref columns, value); }

    /// <summary>Where the children gather: 0 to 1 across and up.</summary>
    public Vector2 Gather { get => gather; set => Change(ref gather, value); }

    /// <summary>Gives the object the length of its content: the width of a horizontal layout, else the height.</summary>
    public bool FitsContent { get => fitsContent; set => Change(ref fitsContent, value); }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Mark();
    }

    internal void Mark()
    {
        if (IsMarked || isPlacing || !IsActive)
            return;
        IsMarked = true;
        LayoutStep.Add(this);
    }

    /// <summary>Places the children now instead of at the end of the frame.</summary>
    public void Apply()
    {
        IsMarked = false;
        if (!Enabled || Object.Rect is not { } rect)
            return;
        isPlacing = true;
        if (direction == LayoutDirection.Grid)
            PlaceGrid(rect);
        else
            PlaceRow(rect, direction == LayoutDirection.Vertical);
        isPlacing = false;
    }

    static UiRect? Placed(SceneObject child) => child is { Active: true, IsDestroyed: false } ? child.Rect : null;

    void PlaceRow(UiRect rect, bool isVertical)
    {
        float length = 0, gap = isVertical ? spacing.Y : spacing.X;
        foreach (var child in Object.ChildList)
            if (Placed(child) is { } part)
                length += (isVertical ? part.Height : part.Width) + gap;
        length = MathF.Max(0, length - gap);
        if (fitsContent && isVertical)
            rect.SetSize(null, length + padding.Y + padding.W);
        else if (fitsContent)
            rect.SetSize(length + padding.X + padding.Z, null);

        var room = Room(rect);
        var place = new Vector2(room.X + (room.Width - length) * gather.X, room.Bottom - (room.Height - length) * (1 - gather.Y));
        foreach (var child in Object.ChildList)
        {
            if (Placed(child) is not { } part)
                continue;
            if (isVertical)
            {
                MoveTo(part, room.X + (room.Width - part.Width) * gather.X, place.Y - part.Height, part.AnchorMin.X == part.AnchorMax.X, true);
                place.Y -= part.Height + gap;
            }
            else
            {
                MoveTo(part, place.X, room.Y + (room.Height - part.Height) * gather.Y, true, part.AnchorMin.Y == part.AnchorMax.Y);
                place.X += part.Width + gap;
            }
        }
    }

    void PlaceGrid(UiRect rect)
    {
        var count = 0;
        foreach (var child in Object.ChildList)
            if (Placed(child) != null)
                count++;
        var step = cellSize + spacing;
        var across = columns > 0 ? columns : Math.Max(1, (int)((Room(rect).Width + spacing.X + 0.01f) / MathF.Max(step.X, 1)));
        var down = (count + across - 1) / across;
        var block = new Vector2(Math.Min(across, Math.Max(count, 1)), down) * step - spacing;
        if (fitsContent)
            rect.SetSize(null, MathF.Max(0, block.Y) + padding.Y + padding.W);

        var room = Room(rect);
        var corner = new Vector2(room.X + (room.Width - block.X) * gather.X, room.Bottom - (room.Height - block.Y) * (1 - gather.Y));
        var index = 0;
        foreach (var child in Object.ChildList)
        {
            if (Placed(child) is not { } part)
                continue;
            part.SetSize(cellSize.X, cellSize.Y);
            MoveTo(part, corner.X + index % across * step.X, corner.Y - index / across * step.Y - cellSize.Y, true, true);
            index++;
        }
    }

    /// <summary>The rectangle without its padding, seen from its pivot.</summary>
    Rect Room(UiRect rect)
    {
        var all = rect.Local;
        return new Rect(all.X + padding.X, all.Y + padding.Y, all.Width - padding.X - padding.Z, all.Height - padding.Y - padding.W);
    }

    /// <summary>Puts a child's lower left corner somewhere, seen from this object's pivot.</summary>
    static void MoveTo(UiRect part, float left, float bottom, bool across, bool up)
    {
        var old = part.LocalPosition;
        part.LocalPosition = new Vector2(across ? left + part.Pivot.X * part.Width : old.X, up ? bottom + part.Pivot.Y * part.Height : old.Y);
    }

    protected internal override void OnCreated() => (Object.Rect ?? Object.Add<UiRect>()).Layout = this;

    protected internal override void OnCopied(CopyMap map) => IsMarked = false;

    protected internal override void OnEnabled() => Mark();
}
