namespace RoREZ;

/// <summary>A screen that is a choice among some buttons. One tap chooses; the cursor shows while the player uses keys.</summary>
public abstract class ButtonsView : ScreenView
{
    UiButton[] buttons = [];
    int focused;

    /// <summary>Link them before: here keys and pad reach them.</summary>
    protected void SetButtons(UiButton[] buttons)
    {
        this.buttons = buttons;
        foreach (var button in buttons)
            button.SetOnClickListener(id =>
            {
                if (DisableButton)
                    return;
                Bridge.Sound.PlaySeOK();
                Choose(id);
            });
        InputFocus.SetFocusAdd(Layer, buttons, index =>
        {
            focused = index;
            ShowCursor();
        });
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(buttons[0]);
        ShowCursor();
    }

    protected abstract void Choose(int index);

    void ShowCursor()
    {
        foreach (var button in buttons)
            button.SetCursor(Driver.KeyInputFlag && button.Id == focused);
    }

    public override void WakeupEnd() => ShowCursor();

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
            ShowCursor();
        foreach (var button in buttons)
            button.Run();
    }
}
