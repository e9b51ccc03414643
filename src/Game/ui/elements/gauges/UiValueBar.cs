using RoREZ.Utility;

namespace RoREZ.Elements;

/// <summary>
/// A bar whose value the player drags. Its owner hears each new value and accepts it or not; a value that is set meanwhile is
/// not told again.
/// </summary>
public abstract class UiValueBar : MappedObject
{
    /// <summary>The owner's answers: the value holds, it does not, it does not and the bar counts as clicked.</summary>
    public const int Accept = 1, Refuse = 0, RefuseAndClick = -1;

    Action? m_ButtonClickAction;
    Action<float>? m_ButtonActionSlider;
    int action_return_num;
    bool action_on;

    static UiValueBar() => Statics.OnReset(static () => ActionCallMake = false);

    /// <summary>The change that the owner hears of comes from the game, not from the player.</summary>
    public static bool ActionCallMake { get; private set; }

    /// <summary>The value that was accepted last.</summary>
    public float scroll_posi_old { get; private set; }

    private protected abstract float Value { get; set; }

    protected override void OtherInit() => ActionCallMake = false;

    /// <param name="notupdate">Tells the owner that no player did it.</param>
    public void setPosition(float pos, bool notupdate)
    {
        if (notupdate)
            ActionCallMake = true;
        scroll_posi_old = pos;
        Value = pos;
    }

    public void SetSliderActionSlider(Action<float> action) => m_ButtonActionSlider = action;

    public void SetButtonClickAction(Action action) => m_ButtonClickAction = action;

    public virtual void ClearButtonAction() => m_ButtonClickAction = null;

    /// <summary>The owner's answer. It stands until the next one.</summary>
    public void action_return(int num) => action_return_num = num;

    private protected void slider_change(float value)
    {
        if (action_on)
            return;
        action_on = true;
        if (m_ButtonActionSlider != null)
        {
            m_ButtonActionSlider(value);
            if (action_return_num == Accept)
                scroll_posi_old = value;
            else if (action_return_num == RefuseAndClick)
                m_ButtonClickAction?.Invoke();
        }
        action_on = ActionCallMake = false;
    }
}
