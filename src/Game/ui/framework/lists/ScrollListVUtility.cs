using System.Numerics;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>Measures how many rows of a list fit into its view. The results stand here until the next list is measured.</summary>
public static class ScrollListVUtility
{
    static ScrollListVUtility() => Statics.OnReset(ClearResult);

    public static float ViewWidth { get; private set; }

    public static float ViewHeight { get; private set; }

    /// <summary>Height of a row with what lies between it and the next one.</summary>
    public static float ItemHeight { get; private set; }

    public static UiScrollView? ScrollRect { get; private set; }

    /// <summary>At least 1.</summary>
    public static int ItemInView { get; private set; }

    /// <summary>The template's layout of rows, if it has one.</summary>
    public static UiLayout? VerticalLayoutGroup { get; private set; }

    /// <param name="itemInView">Rows in view; -1: as many as fit.</param>
    /// <param name="spacePack">Has a given number of rows fill the view: fewer when they are too high, then wider apart.</param>
    public static void SetupScrollList(UiMapper mapper, int itemInView, float itemHeight, string pathScrollRect, string? pathLayoutGroup, bool spacePack)
    {
        VerticalLayoutGroup = pathLayoutGroup == null ? null : mapper.Get<UiLayout>(pathLayoutGroup);
        ItemHeight = itemHeight;
        if (VerticalLayoutGroup is { } group)
            ItemHeight += group.Padding.W + group.Padding.Y + MathF.Truncate(group.Spacing.Y);
        ScrollRect = mapper.Get<UiScrollView>(pathScrollRect);
        (ViewWidth, ViewHeight) = (ScrollRect.ViewSize.X, ScrollRect.ViewSize.Y);
        if (itemInView == -1)
            itemInView = ItemHeight > 0 ? (int)((ViewHeight + MathF.Truncate(VerticalLayoutGroup?.Spacing.Y ?? 0)) / ItemHeight) : 1;
        else if (spacePack)
            itemInView = Pack(itemInView);
        ItemInView = Math.Max(1, itemInView);
    }

    static int Pack(int rows)
    {
        while (rows > 1 && ItemHeight * rows > ViewHeight)
            rows--;
        var extra = MathF.Round((ViewHeight - ItemHeight * rows) / Math.Max(1, rows), MidpointRounding.AwayFromZero);
        if (extra <= 0)
            return rows;
        ItemHeight += extra;
        if (VerticalLayoutGroup is { } group)
            group.Spacing += new Vector2(0, extra);
        return rows;
    }

    /// <summary>Forgets the sizes and parts. The number of rows stays.</summary>
    public static void ClearResult()
    {
        ViewWidth = ViewHeight = ItemHeight = 0;
        ScrollRect = null;
        VerticalLayoutGroup = null;
    }

    /// <summary>Leaves room above the first row and makes the view as high as its rows.</summary>
    public static void AddViewPaddingTop(int padding)
    {
        if (VerticalLayoutGroup is not { } group || ScrollRect == null || ViewHeight <= 0 || ItemHeight <= 0 || ItemInView <= 0)
            return;
        group.Padding += new Vector4(0, 0, 0, padding);
        ScrollRect.Object.Get<UiRect>()!.SetSize(null, ItemHeight * ItemInView - group.Spacing.Y + padding);
    }

    /// <summary>Cuts more off at the view's edges.</summary>
    public static void AddMaskPadding(int paddingTop, int paddingBottom)
    {
        if (ScrollRect?.Object.Get<UiMask>() is { } mask)
            mask.Insets += new Vector4(0, paddingBottom, 0, paddingTop);
    }
}
