using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Has a scroll view come to rest on whole items. The player drags freely; when the view has slowed down it glides to the
/// nearest item. Screens move it item by item.
/// </summary>
public sealed class SnapScroll : Component, IBeginDrag, IEndDrag
{
    /// <summary>Units a second below which a sliding view is taken over.</summary>
    public const float VELOCITY_LIMIT = 200;

    public const float DECELERATION_RATE = 0.025f;

    /// <summary>Distance, as a share of the whole way, that nobody sees.</summary>
    const float Near = 0.0001f;

    /// <summary>Hears the first and the last item in view when they change by a call.</summary>
    public Action<int, int>? ActionDrag;

    int m_ItemMax = 1;
    float m_Smooth = 10;
    Vector2 m_TargetPos;
    float m_VelocityLimit = VELOCITY_LIMIT;

    /// <summary>Where this component left the view. When it is elsewhere, something else moves it.</summary>
    Vector2 leftAt;

    public UiScrollView? ScrollRect { get; private set; }

    public UiScrollBar? ScrollBar { get; private set; }

    /// <summary>Items in view at once.</summary>
    public int ViewMax { get; private set; } = 1;

    /// <summary>The first item in view. After a call for one behind the last page it is that item until the view has moved.</summary>
    public int Index { get; private set; }

    public bool IsDrag { get; private set; }

    /// <summary>The view slides after a drag.</summary>
    public bool IsInertia { get; private set; }

    /// <summary>All items fit.</summary>
    public bool IsNotScroll => ViewMax >= m_ItemMax;

    public bool IsTop => IsNotScroll || m_TargetPos.Y >= 1;

    public bool IsBottom => IsNotScroll || m_TargetPos.Y <= 0;

    bool IsHorizontal => ScrollRect!.Horizontal;

    /// <summary>Where the view is. Setting it also tells which item is the first.</summary>
    public Vector2 ScrollPosVector2
    {
        get => ScrollRect!.NormalizedPosition;
        set
        {
            MoveTo(value);
            UpdateIndex();
        }
    }

    /// <summary>Reads where the view comes to rest, 1 at the top and 0 at the bottom; sets where it is along its direction.</summary>
    public float ScrollPos
    {
        get => m_TargetPos.Y;
        set => ScrollPosVector2 = IsHorizontal ? ScrollPosVector2 with { X = value } : ScrollPosVector2 with { Y = value };
    }

    public void Setup(UiScrollView scrollRect, UiScrollBar? scrollBar, int itemMax, int viewMax, int index)
    {
        SetScrollInfo(scrollRect, scrollBar);
        ViewMax = Math.Max(1, viewMax);
        m_Smooth = 10;
        SetItemMax(itemMax, index);
    }

    /// <summary>Counts the items in view by their size.</summary>
    public void Setup(UiScrollView scrollRect, UiScrollBar? scrollBar, int itemMax, float itemSize, float viewSize, int index)
        => Setup(scrollRect, scrollBar, itemMax, itemSize > 0 ? (int)(viewSize / itemSize) : 1, index);

    public void SetScrollInfo(UiScrollView scrollRect, UiScrollBar? scrollBar)
    {
        (ScrollRect, ScrollBar) = (scrollRect, scrollBar);
        scrollRect.DecelerationRate = DECELERATION_RATE;
        if (scrollBar == null)
            return;
        if (IsHorizontal)
            scrollRect.HorizontalBar = scrollBar;
        else
            scrollRect.VerticalBar = scrollBar;
        OnValueChanged(_ =>
        {
            UpdateIndex();
            UpdateTarget();
        });
    }

    /// <summary>Sets the number of items and jumps to one.</summary>
    public void SetItemMax(int itemMax, int index)
    {
        m_ItemMax = Math.Max(1, itemMax);
        SetIndex(index, false);
    }

    /// <summary>Jumps to an item.</summary>
    public void SetIndex(int index, bool isCallActionDrag)
    {
        var old = Index;
        Index = Math.Clamp(index, 0, m_ItemMax - 1);
        UpdateTarget();
        MoveTo(m_TargetPos);
        if (isCallActionDrag)
            CallActionDrag(old);
    }

    public void SetSmooth(float smooth) => m_Smooth = smooth;

    public void SetVelocityLimit(float limit)
    {
        if (limit > 1)
            m_VelocityLimit = limit;
    }

    public void SetDecelerationRate(float rate)
    {
        if (ScrollRect != null)
            ScrollRect.DecelerationRate = rate;
    }

    /// <summary>The only one who hears of the view's moves from now on.</summary>
    public void OnValueChanged(Action<Vector2> action)
    {
        ScrollRect!.PositionChanged.Clear();
        ScrollRect.PositionChanged.Add(action);
    }

    /// <summary>Has the view come to rest at the current item.</summary>
    public void UpdateTarget() => m_TargetPos = GetSnapPos();

    void MoveTo(Vector2 position)
    {
        ScrollRect!.NormalizedPosition = position;
        leftAt = ScrollRect.NormalizedPosition;
    }

    void UpdateIndex()
    {
        if (!IsNotScroll)
            Index = CalcIndex();
    }

    /// <summary>Units from one item to the next, and units of the content that lie outside the view.</summary>
    (float Step, float Hidden) Measure()
    {
        if (ScrollRect!.Content is not { } content)
            return default;
        var (length, view, space) = (content.Size, ScrollRect.ViewSize, Vector2.Zero);
        if (content.Object.Get<UiLayout>() is { } layout)
            space = new Vector2(layout.Padding.X + layout.Padding.Z, layout.Padding.Y + layout.Padding.W) - layout.Spacing;
        return IsHorizontal
            ? ((length.X - space.X) / m_ItemMax, length.X - view.X)
            : ((length.Y - space.Y) / m_ItemMax, length.Y - view.Y);
    }

    /// <summary>The item nearest to the view's beginning. At the end of the content the last page counts.</summary>
    int CalcIndex()
    {
        var (step, hidden) = Measure();
        var way = IsHorizontal ? ScrollPosVector2.X : 1 - ScrollPosVector2.Y;
        var last = Math.Max(0, m_ItemMax - ViewMax);
        return hidden <= 0 || step <= 0 ? 0 : way >= 1 ? last : Math.Clamp((int)MathF.Round(way * hidden / step), 0, last);
    }

    /// <summary>The view's position with the current item first, as far as there is content behind it.</summary>
    Vector2 GetSnapPos()
    {
        var (step, hidden) = Measure();
        var way = hidden <= 0 || IsNotScroll ? 0 : Index >= m_ItemMax - ViewMax ? 1 : Math.Clamp(Index * step / hidden, 0, 1);
        return IsHorizontal ? new Vector2(way, ScrollPosVector2.Y) : new Vector2(ScrollPosVector2.X, 1 - way);
    }

    void CallActionDrag(int oldIndex)
    {
        if (IsNotScroll || ActionDrag == null)
            return;
        var first = CalcIndex();
        if (first != oldIndex)
            ActionDrag(first, first + ViewMax - 1);
    }

    public void OnBeginDrag(Pointer pointer) => (IsDrag, IsInertia) = (true, false);

    public void OnEndDrag(Pointer pointer)
    {
        IsDrag = false;
        IsInertia = !IsNotScroll;
    }

    protected override void OnFrame()
    {
        if (ScrollRect == null || IsNotScroll || IsDrag || ScrollBar is { IsHeld: true })
            return;
        if (IsInertia)
        {
            if (MathF.Abs(IsHorizontal ? ScrollRect.Velocity.X : ScrollRect.Velocity.Y) >= m_VelocityLimit)
                return;
            IsInertia = false;
            ScrollRect.Stop();
            UpdateIndex();
            UpdateTarget();
            leftAt = ScrollPosVector2;
            return;
        }
        var position = ScrollPosVector2;
        if (position != leftAt)
        {
            // The wheel moves it: it glides to an item when the wheel rests.
            leftAt = position;
            return;
        }
        if (Vector2.Distance(position, m_TargetPos) <= Near)
            return;
        var next = Vector2.Lerp(position, m_TargetPos, Math.Clamp(m_Smooth * (float)Runtime.Current.Clock.FrameSeconds, 0, 1));
        MoveTo(Vector2.Distance(next, m_TargetPos) > Near ? next : m_TargetPos);
    }

    protected override void OnDisabled() => IsDrag = IsInertia = false;
}
