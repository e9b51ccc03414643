using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// A window on content that is larger than it. It follows the pointer, slides on when let go and stops at its ends.
/// The window is the rectangle of the content's parent.
/// </summary>
public sealed class UiScrollView : Component, IBeginDrag, IDrag, IEndDrag, IPointerWheel
{
    /// <summary>How quickly the measured speed follows the finger, as a share of each frame.</summary>
    const float Attention = 0.35f;

    /// <summary>Units a second below which nobody sees a movement.</summary>
    const float Standstill = 1;

    /// <summary>Units for one turn of the wheel, and the share of the rest that is covered in a frame.</summary>
    const float WheelStep = 90;
    const float WheelGlide = 0.3f;

    UiRect? content;
    UiScrollBar? horizontalBar, verticalBar;
    Vector2 toldPosition = new(float.NaN);
    Vector2 lastPlace;
    Vector2 wheelRest;
    bool isDragged;

    /// <summary>The child that moves behind the view's rectangle.</summary>
    public UiRect? Content
    {
        get => content;
        set
        {
            content = value;
            toldPosition = new(float.NaN);
        }
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>x 0 left to 1 right, y 1 top to 0 bottom. Content that fits is at the left and at the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (scrolled, hidden) = Measure();
            return new Vector2(
                hidden.X > 0 ? Math.Clamp(scrolled.X / hidden.X, 0, 1) : 0,
                hidden.Y > 0 ? 1 - Math.Clamp(scrolled.Y / hidden.Y, 0, 1) : 1);
        }
        set
        {
            var (_, hidden) = Measure();
            MoveTo(new Vector2(value.X, 1 - value.Y) * hidden);
        }
    }

    /// <summary>Units a second, as the content moves: to the right and up.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Share of the velocity that is left after a second.</summary>
    public float DecelerationRate { get; set; } = 0.025f;

    public UiScrollBar? HorizontalBar { get => horizontalBar; set => Tie(ref horizontalBar, value); }

    public UiScrollBar? VerticalBar { get => verticalBar; set => Tie(ref verticalBar, value); }

    /// <summary>Bars are shown only while something lies outside the view.</summary>
    public bool HidesBars { get; set; }

    /// <summary>Once a frame at most, before drawing, when the position is another one.</summary>
    public UiEvent<Vector2> PositionChanged { get; private set; } = new();

    /// <summary>Inside the very call that moves the content: for lists that make their rows while scrolling.</summary>
    internal Action? Moved { get; set; }

    /// <summary>Size of the window on the content.</summary>
    public Vector2 ViewSize => content?.Parent?.Size ?? Vector2.Zero;

    /// <summary>How far the content was moved left and up, and how much of it lies outside the view.</summary>
    internal (Vector2 Scrolled, Vector2 Hidden) Measure()
    {
        if (content?.Parent is not { } window)
            return default;
        if (content.Layout is { IsMarked: true } layout)
            layout.Apply();
        Rect view = window.Local, own = content.Local;
        var place = content.LocalPosition;
        return (new Vector2(view.X - (place.X + own.X), place.Y + own.Bottom - view.Bottom),
            Vector2.Max(Vector2.Zero, new Vector2(own.Width - view.Width, own.Height - view.Height)));
    }

    /// <summary>Moves by units to the left and up, as far as there is content. Answers what was covered.</summary>
    Vector2 MoveBy(Vector2 way)
    {
        var before = Measure().Scrolled;
        MoveTo(before + way);
        return Measure().Scrolled - before;
    }

    void MoveTo(Vector2 scrolled)
    {
        var (before, hidden) = Measure();
        var way = Vector2.Clamp(scrolled, Vector2.Zero, hidden) - before;
        if (!Horizontal)
            way.X = 0;
        if (!Vertical)
            way.Y = 0;
        if (way == Vector2.Zero || content == null)
            return;
        content.LocalPosition += new Vector2(-way.X, way.Y);
        UpdateBars();
        Moved?.Invoke();
    }

    void Tie(ref UiScrollBar? own, UiScrollBar? bar)
    {
        own = bar;
        if (bar != null)
            bar.View = this;
    }

    /// <summary>Goes where the player has moved a bar.</summary>
    internal void Follow(UiScrollBar bar)
    {
        Stop();
        NormalizedPosition = bar == verticalBar ? NormalizedPosition with { Y = bar.Value } : NormalizedPosition with { X = bar.Value };
    }

    void UpdateBars()
    {
        var position = NormalizedPosition;
        var share = ViewSize / Vector2.Max(content?.Size ?? Vector2.One, Vector2.One);
        Update(VerticalBar, position.Y, share.Y);
        Update(HorizontalBar, position.X, share.X);

        void Update(UiScrollBar? bar, float value, float size)
        {
            if (!bar.Exists())
                return;
            bar.Size = size;
            bar.Value = value;
            if (HidesBars)
                bar.Object.Active = size < 0.9999f;
        }
    }

    /// <summary>Content may have grown or shrunk: keeps it within its bounds.</summary>
    internal void Clamp()
    {
        MoveTo(Measure().Scrolled);
        UpdateBars();
    }

    /// <summary>The view's last word before drawing: tells a new position.</summary>
    internal void Settle()
    {
        if (!IsActive || !content.Exists())
            return;
        Clamp();
        var position = NormalizedPosition;
        if (position == toldPosition)
            return;
        var isFirst = float.IsNaN(toldPosition.X);
        toldPosition = position;
        if (!isFirst)
            PositionChanged.Raise(position);
    }

    protected internal override void OnFrame()
    {
        var seconds = (float)Runtime.Current.Clock.FrameSeconds;
        if (content == null)
            return;
        if (isDragged)
        {
            var place = content.LocalPosition;
            Velocity = Vector2.Lerp(Velocity, (place - lastPlace) / seconds, Attention);
            lastPlace = place;
        }
        else if (wheelRest != Vector2.Zero)
            Glide();
        else if (Velocity != Vector2.Zero)
            Slide(seconds);
    }

    void Slide(float seconds)
    {
        Velocity *= MathF.Pow(DecelerationRate, seconds);
        var way = new Vector2(-Velocity.X, Velocity.Y) * seconds;
        var covered = MoveBy(way);
        // At an end, and when hardly anything moves, it rests.
        if (Velocity.LengthSquared() < Standstill * Standstill || covered.LengthSquared() < way.LengthSquared() * 0.01f)
            Velocity = Vector2.Zero;
    }

    void Glide()
    {
        var way = wheelRest * WheelGlide;
        if (wheelRest.LengthSquared() < 1)
            way = wheelRest;
        wheelRest -= way;
        if (MoveBy(way) == Vector2.Zero)
            wheelRest = Vector2.Zero;
    }

    /// <summary>A touch holds sliding content.</summary>
    public void Stop() => Velocity = wheelRest = Vector2.Zero;

    public void OnBeginDrag(Pointer pointer)
    {
        isDragged = true;
        Stop();
        lastPlace = content?.LocalPosition ?? Vector2.Zero;
    }

    public void OnDrag(Pointer pointer)
    {
        if (isDragged)
            MoveBy(new Vector2(-pointer.Delta.X, pointer.Delta.Y));
    }

    public void OnEndDrag(Pointer pointer) => isDragged = false;

    public void OnWheel(Pointer pointer, float turns) => Turn(turns);

    /// <summary>The wheel was turned for this view.</summary>
    public void Turn(float turns)
    {
        Velocity = Vector2.Zero;
        wheelRest += (Vertical ? -Vector2.UnitY : -Vector2.UnitX) * turns * WheelStep;
    }

    protected internal override void OnCreated() => LayoutStep.Add(this);

    protected internal override void OnDisabled()
    {
        isDragged = false;
        Stop();
    }

    protected internal override void OnDestroyed() => LayoutStep.Remove(this);

    protected internal override void OnCopied(CopyMap map)
    {
        Content = map.Of(content);
        HorizontalBar = map.Of(HorizontalBar);
        VerticalBar = map.Of(VerticalBar);
        PositionChanged = new();
        Moved = null;
        isDragged = false;
    }
}
