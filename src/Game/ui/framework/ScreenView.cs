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

    /// <summary>The first decision already uses something up, or takes off what somebody wears: nobody is asked.</summary>
    public virtual bool SettlesAtOnce => false;

    /// <summary>The cursor of the keys is on the tabs, so nothing else shows it. There it begins, before the screen is set up.</summary>
    protected bool IsCursorOnTabs => Driver.GetController(Layer) is { IsSetUp: false }
        ? Driver.KeyInputFlag && Bridge.Instance.GetLayerTabMax(Layer + 1) > 1
        : InputFocus.Instance!.GetIsTabMode(Layer);

    /// <summary>Whatever a tap or the mouse chooses takes the cursor of the keys along, which may be on the tabs.</summary>
    protected void LeaveTabs()
    {
        if (InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SetTabSelectMode(Layer, false);
    }
}
