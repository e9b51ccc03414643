using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A setting in a list: its name, and its value on a button between two arrows.</summary>
public class ChoiceRow : UiElementsBaseList
{
    UiText name = null!;
    Action<int, int>? step;

    protected UiButtonArrow Value { get; private set; } = null!;

    protected override void OtherInit()
    {
        name = GetText("./TEXT1");
        Value = new UiButtonArrow(GetObj("select_sc_button"), 0) { isActiveNonArrowDraw = true };
        Value.SetOnClickListener(_ => m_ClickAction?.Invoke(Id));
        Value.SetOnClickListenerL(_ => step?.Invoke(Id, -1));
        Value.SetOnClickListenerR(_ => step?.Invoke(Id, 1));
        Mark(false, false);
    }

    /// <summary>Hears the row's number, and -1 or 1 for the arrow.</summary>
    public void SetOnStepAction(Action<int, int> action) => step = action;

    public void SetName(string text) => name.Text = text;

    public void SetValue(string text) => Value.SetTextAll(text);

    /// <summary>Shows that the row is chosen. While its value can be stepped, arrows stand in the cursor's place.</summary>
    public virtual void Mark(bool isChosen, bool hasArrows)
    {
        Value.SetCursor(isChosen && !hasArrows, isNonTextChg: true);
        Value.SetActiveText(isChosen);
        Value.SetActiveArrow(isChosen && hasArrows);
    }

    /// <summary>Once a frame: the arrows bob.</summary>
    public void Run() => Value.ArrowAnime();
}
