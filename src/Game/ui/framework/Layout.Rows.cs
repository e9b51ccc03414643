using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>
/// Rows and grids of elements. The first element shows size and place of all; nothing moves when the list is too short.
/// </summary>
public static partial class Layout
{
    public enum EDir
    {
        Horizontal,
        Vertical,
    }

    /// <summary>As a base of <see cref="CenteringH"/>: where the first element is.</summary>
    const float OwnPlace = 9999;

    static UiRect RectOf(IMappedElement element) => element.Mapper.Root.Get<UiRect>()!;

    /// <summary>Moves an object that holds a row to the left, or up, by half of the row's gaps.</summary>
    public static void CenteringHorizontalOrVertical(SceneObject obj, float margin, int max)
    {
        if (obj.Get<UiLayout>() is not { Direction: not LayoutDirection.Grid } layout || obj.Get<UiRect>() is not { } rect)
            return;
        rect.AnchoredPosition += layout.Direction == LayoutDirection.Horizontal
            ? new Vector2((layout.Spacing.X + margin) * -0.5f * (max - 1), 0)
            : new Vector2(0, (layout.Spacing.Y + margin) * -0.5f * (max - 1));
    }

    /// <summary>Puts elements edge to edge, to the right or down from the first one.</summary>
    public static void AlignmentTab<T>(IReadOnlyList<T> list, int max, EDir dir) where T : IMappedElement
    {
        if (list.Count == 0 || list.Count > max)
            return;
        var (first, size) = (RectOf(list[0]).AnchoredPosition, RectOf(list[0]).Size);
        for (var i = 0; i < list.Count; i++)
        {
            var rect = RectOf(list[i]);
            rect.AnchoredPosition = dir == EDir.Horizontal
                ? rect.AnchoredPosition with { X = first.X + size.X * i }
                : rect.AnchoredPosition with { Y = first.Y - size.Y * i };
        }
    }

    /// <summary>A row or column whose middle is where the first element was.</summary>
    public static void Centering<T>(IReadOnlyList<T> list, int max, float spacing, EDir dir) where T : IMappedElement
        => Centering(list, max, -1, new Vector2(spacing), null, dir);

    /// <summary>A grid that is filled line by line. Its lines have their middle where the first element was.</summary>
    /// <param name="column_max">Elements in a line; below 2: all.</param>
    /// <param name="sp">Gaps between the elements.</param>
    /// <param name="sz">Size of an element; none: that of the first one.</param>
    public static void Centering<T>(IReadOnlyList<T> list, int max, int column_max, Vector2? sp, Vector2? sz, EDir dir) where T : IMappedElement
    {
        if (max < 2 || list.Count < max)
            return;
        if (column_max < 2)
            column_max = max;
        var first = RectOf(list[0]).AnchoredPosition;
        var size = sz ?? RectOf(list[0]).Size;
        var step = size + (sp ?? Vector2.Zero);
        var middle = (column_max - 1) / 2f;
        for (var i = 0; i < max; i++)
        {
            var (line, place) = Math.DivRem(i, column_max);
            RectOf(list[i]).AnchoredPosition = dir == EDir.Horizontal
                ? first + step * new Vector2(place - middle, -line)
                : first + step * new Vector2(line, middle - place);
        }
    }

    /// <summary>
    /// A row with its middle at a place; only x changes. A horizontal layout around it tells the gap. It must be switched off
    /// in the template (enabled="false"), or it places the elements itself.
    /// </summary>
    /// <param name="bacePosX">9999: where the first element is.</param>
    /// <param name="max">-1: the whole list.</param>
    public static void CenteringH<T>(IReadOnlyList<T> list, float bacePosX, int max) where T : IRootObject
    {
        if (max == -1)
            max = list.Count;
        if (max < 1 || list.Count < max)
            return;
        var first = list[0].Root.Get<UiRect>()!;
        if (bacePosX == OwnPlace)
            bacePosX = first.AnchoredPosition.X;
        var step = first.Width + GapOfRow(list[0].Root);
        for (var i = 0; i < max; i++)
        {
            var rect = list[i].Root.Get<UiRect>()!;
            rect.AnchoredPosition = rect.AnchoredPosition with { X = bacePosX + step * (i - (max - 1) * 0.5f) };
        }
    }

    static float GapOfRow(SceneObject? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Get<UiLayout>() is { Direction: LayoutDirection.Horizontal } row)
                return row.Spacing.X;
        return 0;
    }
}
