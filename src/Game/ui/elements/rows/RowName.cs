using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The name in a row: a plain text, and one that lies over it while the row is selected.</summary>
sealed class RowName
{
    public readonly UiText Plain, Selected;

    // As in the template, and darker while the row is greyed.
    public Color DefaultTextColor, DefaultTextColorAct, DefaultTextColorG, DefaultTextColorActG;

    public RowName(UiText plain, UiText selected)
    {
        (Plain, Selected) = (plain, selected);
        (DefaultTextColor, DefaultTextColorAct) = (plain.Color, selected.Color);
        (DefaultTextColorG, DefaultTextColorActG) = (UtilityUI.GetHalfRGB(plain.Color), UtilityUI.GetHalfRGB(selected.Color));
    }

    public Color ColorOf(bool isGrayDown) => isGrayDown ? DefaultTextColorG : DefaultTextColor;

    public Color ColorOfSelected(bool isGrayDown) => isGrayDown ? DefaultTextColorActG : DefaultTextColorAct;

    public void Set(string name) => Plain.Text = Selected.Text = name;

    /// <summary>The texts take turns.</summary>
    public void Select(bool isSelected) => (Plain.Object.Active, Selected.Object.Active) = (!isSelected, isSelected);

    public void SetGrayDown(bool isGrayDown) => (Plain.Color, Selected.Color) = (ColorOf(isGrayDown), ColorOfSelected(isGrayDown));
}
