namespace RoREZ;

/// <summary>What a screen shows, for a <see cref="ScreenController{TView}"/>.</summary>
public abstract class ScreenView : ViewBase
{
    /// <summary>The screen starts, is busy or leaves. Whatever answers a tap or a key returns at once.</summary>
    public bool DisableButton { get; set; } = true;

    /// <summary>Once, before the first frame: the screens that were opened together with this one are there, too.</summary>
    public virtual void Setup() { }

    /// <summary>Every frame while the screen takes input.</summary>
    public virtual void Run() { }

    /// <summary>Whatever a tap or the mouse chooses takes the cursor of the keys along, which may be on the tabs.</summary>
    protected void LeaveTabs()
    {
        if (InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SetTabSelectMode(Layer, false);
    }
}
