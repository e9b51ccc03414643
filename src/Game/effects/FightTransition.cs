using Valtena.Engine;

/// <summary>The way into a fight: the field's picture is cut into strips that fly apart, and the fight's comes together from such strips.</summary>
public sealed class FightTransition() : PictureEffect("strips", 0)
{
    /// <summary>The first pictures of a fight take longest: its figures and screens are drawn for the first time. Nobody sees them yet.</summary>
    const int FramesCovered = 6;

    const int FramesToOpen = 18;

    long shownIn;
    int framesLeft;
    float gone;

    /// <summary>How much of the picture has gone in this frame, 0 to 1. It is whole again when nobody asks in the next one.</summary>
    public void Show(float part) => (gone, shownIn, framesLeft, Enabled) = (part, Runtime.Current.Clock.Frame, 0, true);

    public void Open() => (framesLeft, gone, Enabled) = (FramesCovered + FramesToOpen, 1, true);

    protected override void OnFrame()
    {
        if (framesLeft > 0)
            gone = Math.Min(--framesLeft / (float)FramesToOpen, 1);
        else if (shownIn != Runtime.Current.Clock.Frame)
            Enabled = false;
    }

    protected override void Draw(DrawList list, Camera camera)
    {
        Material.Set("moment", gone);
        base.Draw(list, camera);
    }
}
