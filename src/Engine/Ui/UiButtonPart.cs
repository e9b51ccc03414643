namespace Valtena.Engine.Ui;

/// <summary>What a button does to its look by itself. Screens only ask whether it is an animation.</summary>
public enum ButtonTransition
{
    None,
    Tint,
    Swap,
    Animation,
}

public sealed class UiButtonPart : Component, IPointerClick, ILightsUp
{
    /// <summary>The argument is the button itself.</summary>
    public UiEvent<UiButtonPart> Clicked { get; private set; } = new();

    /// <summary>False: the button does not answer. Greying a button is only a colour and leaves this on.</summary>
    public bool Interactable { get; set; } = true;

    public bool AnswersClicks => Interactable;

    public ButtonTransition Transition { get; set; }

    public UiGraphic? TargetGraphic { get; set; }

    /// <summary>Raises the click as a tap would.</summary>
    public void Click() => Clicked.Raise(this);

    bool ILightsUp.Click()
    {
        Click();
        return true;
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (Interactable)
            Click();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        Clicked = new();
        TargetGraphic = map.Of(TargetGraphic);
    }
}
