using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The directions in which the focus moves, as places in a control's links.</summary>
public enum ESelectableDir
{
    Left,
    Right,
    Up,
    Down,

    /// <summary>The right shoulder button.</summary>
    RT,

    /// <summary>The left shoulder button.</summary>
    LT,
}

public enum ECursorMode
{
    None,

    /// <summary>The control has the focus: its cursor blinks.</summary>
    Select,

    /// <summary>The control was chosen: a steady picture.</summary>
    Decision,
}

/// <summary>Something with an object of its own on a screen.</summary>
public interface IRootObject
{
    SceneObject Root { get; set; }
}

/// <summary>A control that keys and pad can reach.</summary>
public interface ISelectable
{
    /// <summary>Where the focus goes from here.</summary>
    SelectableMove Move { get; }

    SelectableCursor? Cursor { get; }

    /// <summary>A number of the owner's choice, such as the place in a list.</summary>
    int Id { get; }

    /// <summary>Its click is raised when the control is decided by key.</summary>
    UiButtonPart? Button { get; }

    bool IsSelected { get; }

    void SetSelected(bool selected);

    /// <summary>The focus leaves the selected state of this control alone.</summary>
    bool IsSelectedSkip { get; }

    void SetSelectedSkip(bool skip);

    /// <summary>Lists scroll by rows or pages and answer whether they did.</summary>
    bool MoveScrollPos(int move, bool isPage) => false;

    /// <summary>Lists move their selection and answer whether it moved.</summary>
    bool MoveScrollSelect(int move) => false;
}

/// <summary>The links of a control. A link to the control itself takes the key and stays.</summary>
public sealed class SelectableMove
{
    /// <summary>Neighbours by direction. They may have ended since: a link is only compared, never called.</summary>
    public readonly ISelectable?[] Target = new ISelectable?[6];

    /// <summary>Asked before a link is followed; false cancels the move.</summary>
    public Func<ESelectableDir, bool>? FuncDir;

    /// <summary>The same for the direction keys on a list.</summary>
    public Func<ESelectableDir, bool>? FuncDirScroll;

    public ISelectable? Left { get => Target[0]; set => Target[0] = value; }

    public ISelectable? Right { get => Target[1]; set => Target[1] = value; }

    public ISelectable? Up { get => Target[2]; set => Target[2] = value; }

    public ISelectable? Down { get => Target[3]; set => Target[3] = value; }

    public ISelectable? RT { get => Target[4]; set => Target[4] = value; }

    public ISelectable? LT { get => Target[5]; set => Target[5] = value; }

    public void Clear()
    {
        Array.Clear(Target);
        FuncDir = null;
        FuncDirScroll = null;
    }
}

/// <summary>The cursor pictures of a control. Views let them blink once a frame.</summary>
public sealed class SelectableCursor
{
    /// <summary>Frames of one pulse.</summary>
    public const int ANIME_FRAME = 60;

    UiImage? ImageSelect;
    UiImage? ImageDecision;

    public SelectableCursor() { }

    public SelectableCursor(UiImage? select, UiImage? decision)
    {
        SetImage(select, decision);
        SetMode(ECursorMode.None);
    }

    public ECursorMode Mode { get; private set; }

    /// <summary>Replaces the pictures; shows and hides nothing.</summary>
    public void SetImage(UiImage? select, UiImage? decision) => (ImageSelect, ImageDecision) = (select, decision);

    public void SetMode(ECursorMode mode)
    {
        Mode = mode;
        switch (mode)
        {
            case ECursorMode.None:
                SetImageActive(ImageSelect, false);
                SetImageActive(ImageDecision, false);
                break;
            case ECursorMode.Select:
                SetImageActive(ImageDecision, false);
                SetImageActive(ImageSelect, true);
                break;
            case ECursorMode.Decision:
                SetImageActive(ImageSelect, ImageDecision == null);
                SetImageActive(ImageDecision, true);
                break;
        }
    }

    public void Run(int frameCount)
    {
        if (Mode == ECursorMode.Select && ImageSelect is { Object.Active: true })
            ImageSelect.Color = Pulse(frameCount);
    }

    /// <summary>Between 0.5 and 1, once in <see cref="ANIME_FRAME"/> frames, beginning at 0.75.</summary>
    public static float GetCursorAlpha(float frameCount)
        => Math.Clamp((float)Math.Sin(frameCount % ANIME_FRAME / ANIME_FRAME * Math.Tau) * 0.25f + 0.75f, 0, 1);

    static Color Pulse(int frameCount) => new(1, 1, 1, GetCursorAlpha(frameCount));

    /// <summary>All cursors begin their pulse anew whenever one appears, so that they beat together.</summary>
    static void SetImageActive(UiImage? image, bool active)
    {
        if (image == null)
            return;
        image.Object.Active = active;
        if (!active)
            return;
        Driver.FrameCountInit();
        image.Color = Pulse(0);
    }
}
