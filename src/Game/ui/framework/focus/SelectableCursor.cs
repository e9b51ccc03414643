using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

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
