using System.Numerics;
using Valtena.Engine.Ui;

namespace RoREZ.Title06_newgame00;

/// <summary>One option: its name, and its value on a button between two arrows.</summary>
public sealed class UiNewGameOption : UiElementsBase
{
    const string PATH_LABEL = "./TEXT1", PATH_BUTTON = "w244_husigiheya_button", PATH_LEFT_BUTTON = "scroll_L_sc_button",
        PATH_RIGHT_BUTTON = "scroll_R_sc_button";

    UiText Label = null!;
    UiRect left = null!, right = null!;
    Vector2 m_LeftPos, m_RightPos;

    public UiButtonExt Button { get; private set; } = null!;

    public UiButtonPart LeftButton { get; private set; } = null!;

    public UiButtonPart RightButton { get; private set; } = null!;

    protected override void OtherInit()
    {
        Label = GetText(PATH_LABEL);
        Button = new UiButtonExt(GetObj(PATH_BUTTON), 0, GetMapper(PATH_BUTTON));
        LeftButton = Mapper.Get<UiButtonPart>(PATH_LEFT_BUTTON);
        RightButton = Mapper.Get<UiButtonPart>(PATH_RIGHT_BUTTON);
        (left, right) = (LeftButton.Object.Get<UiRect>()!, RightButton.Object.Get<UiRect>()!);
        (m_LeftPos, m_RightPos) = (left.AnchoredPosition, right.AnchoredPosition);
        SetArrows(false);
    }

    public override void SetId(int id)
    {
        base.SetId(id);
        Button.SetId(id);
    }

    public void SetLabel(string text) => Label.Text = text;

    public void SetButtonLabel(string text) => Button.SetTextAll(text);

    /// <summary>Arrows stand in the cursor's place while left and right change the value.</summary>
    public void SetCursor(bool state, bool arrowActive)
    {
        Button.SetCursor(state);
        Button.SetCursorBace(state && !arrowActive);
        SetArrows(arrowActive);
    }

    void SetArrows(bool active) => LeftButton.Object.Active = RightButton.Object.Active = active;

    public void SetGrayDown(bool isGray) => Button.SetGrayDown(isGray, useDefColor: false);

    /// <summary>Moves the arrows apart.</summary>
    public void MoveSideButton(float add)
    {
        left.AnchoredPosition = m_LeftPos - new Vector2(add, 0);
        right.AnchoredPosition = m_RightPos + new Vector2(add, 0);
    }
}
