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

    /// <summary>Share of the whole way for one item; 0 when all fit.</summary>
    float m_PerItem = 1;
    Vector2 m_TargetPos;
    float m_VelocityLimit = VELOCITY_LIMIT;
    float m_ViewSize;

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
        m_PerItem = IsNotScroll ? 0 : 1f / (m_ItemMax - ViewMax);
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

    /// <summary>The view's length in units, which makes room for a part of an item; 0: that of the scroll view.</summary>
    public void SetViewSize(float viewSize)
    {
        var size = ScrollRect!.ViewSize;
        m_ViewSize = viewSize != 0 ? viewSize : IsHorizontal ? size.X : size.Y;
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
        if (m_PerItem > 0)
            Index = CalcIndex();
    }

    float ContentLength => ScrollRect!.Content is { } content ? IsHorizontal ? content.Width : content.Height : 0;

    /// <summary>The item nearest to the view's beginning.</summary>
    int CalcIndex()
    {
        var position = ScrollPosVector2;
        var way = IsHorizontal ? position.X : 1 - position.Y;
        var length = ContentLength;
        var index = m_ViewSize > 0 && length > 0 ? way * (length - m_ViewSize) / (length / m_ItemMax) : way / m_PerItem;
        return float.IsFinite(index) ? Math.Clamp((int)MathF.Round(index), 0, Math.Max(0, m_ItemMax - ViewMax)) : 0;
    }

    /// <summary>The view's position with the current item first.</summary>
    Vector2 GetSnapPos()
    {
        var position = ScrollPosVector2;
        if (m_PerItem <= 0)
            return position;
        var way = m_PerItem * Index;
        var length = ContentLength;
        if (m_ViewSize > 0 && length > m_ViewSize)
        {
            // The last step also covers the part of an item that the view has room for.
            var item = Index == m_ItemMax - ViewMax - 1 ? Index + 1 : Index;
            way = length / m_ItemMax * item / (length - m_ViewSize);
        }
        way = Math.Clamp(way, 0, 1);
        return IsHorizontal ? position with { X = way } : position with { Y = 1 - way };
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
        if (ScrollRect == null || IsNotScroll || IsDrag)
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
