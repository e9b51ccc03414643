using RoREZ.Config;

namespace RoREZ.Utility;

/// <summary>
/// Dialogs of shops. The screens below refuse input until the answer; a request that is refused, because another dialog is
/// up, changes nothing and answers false.
/// </summary>
public static class Shop
{
    /// <summary>Asks for a number; the action runs when the player confirms one.</summary>
    public static bool DialogSelectQuantity(Action? action, string text, int[]? phaseArray)
        => Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select_Quantity, text, () => action?.Invoke(), null, param: phaseArray);

    /// <summary>A message; the action runs when it is closed.</summary>
    public static bool DialogStrEnd(string text, Action? action) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, text, action);
}
