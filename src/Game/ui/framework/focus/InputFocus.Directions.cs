namespace RoREZ;

/// <summary>
/// Actions on direction keys. A control has one callback for its directions; it hears a direction only when the link for it
/// is set, so operations that need a key link it to the control itself.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Left runs the action and the focus stays.</summary>
    public static void ButtonKeyActionL(ISelectable button, Action action)
    {
        button.Move.Left = button;
        button.Move.FuncDir = dir => dir != ESelectableDir.Left || Run(action, false);
    }

    /// <summary>Right runs the action and the focus stays.</summary>
    public static void ButtonKeyActionR(ISelectable button, Action action)
    {
        button.Move.Right = button;
        button.Move.FuncDir = dir => dir != ESelectableDir.Right || Run(action, false);
    }

    /// <summary>Left, and right where it leads to a neighbour, run the action and the focus stays.</summary>
    public static void ButtonKeyActionLR(ISelectable button, Action action)
    {
        button.Move.Left = button;
        button.Move.FuncDir = dir => !IsBeside(dir) || Run(action, false);
    }

    /// <summary>Left and right run the action and the focus stays.</summary>
    public static void ButtonKeyActionLR(IReadOnlyList<ISelectable> buttons, Action action)
    {
        foreach (var button in buttons)
            ButtonKeyConnectLR(button);
        ButtonKeyFuncDirLR(buttons, action);
    }

    /// <summary>Left and right run the action in place of a move.</summary>
    public static void ButtonKeyFuncDirLR(IReadOnlyList<ISelectable> buttons, Action action)
        => SetFuncDir(buttons, dir => !IsBeside(dir) || Run(action, false));

    /// <summary>Left and right run the action with the place of the control that they leave; then the focus moves.</summary>
    public static void ButtonKeyFuncDirLR(IReadOnlyList<ISelectable> buttons, Action<int> action)
        => SetFuncDir(buttons, action, IsBeside);

    /// <summary>Left (false) and right (true) ask the function whether they count as a move; the focus stays.</summary>
    public static void ButtonKeyFuncDirChkLR(IReadOnlyList<ISelectable> buttons, Func<bool, bool> func)
    {
        foreach (var button in buttons)
            ButtonKeyConnectLR(button);
        SetFuncDir(buttons, dir => !IsBeside(dir) || func(dir == ESelectableDir.Right));
    }

    /// <summary>Left (false) and right (true) run the action and the focus stays, on all but the last controls.</summary>
    public static void ButtonKeyFuncDirChkLR(IReadOnlyList<ISelectable> buttons, Action<bool> action, int lowerNum)
    {
        for (var i = 0; i < buttons.Count - lowerNum; i++)
        {
            ButtonKeyConnectLR(buttons[i]);
            buttons[i].Move.FuncDir = dir =>
            {
                if (!IsBeside(dir))
                    return true;
                action(dir == ESelectableDir.Right);
                return false;
            };
        }
    }

    /// <summary>Up and down run the action in place of a move.</summary>
    public static void ButtonKeyFuncDirUD(IReadOnlyList<ISelectable> buttons, Action action)
        => ButtonKeyFuncDirUD(buttons, action, action, false);

    /// <summary>Up and down run the action with the place of the control that they leave; then the focus moves.</summary>
    public static void ButtonKeyFuncDirUD(IReadOnlyList<ISelectable> buttons, Action<int> action)
        => SetFuncDir(buttons, action, static dir => dir is ESelectableDir.Up or ESelectableDir.Down);

    /// <summary>Up and down run their actions; the focus then moves if it may.</summary>
    public static void ButtonKeyFuncDirUD(IReadOnlyList<ISelectable> buttons, Action actionU, Action actionD, bool isMoveAction)
        => SetFuncDir(buttons, dir => dir switch
        {
            ESelectableDir.Up => Run(actionU, isMoveAction),
            ESelectableDir.Down => Run(actionD, isMoveAction),
            _ => true,
        });

    /// <summary>Up, down and right run their actions; the focus then moves if it may.</summary>
    public static void ButtonKeyFuncDirUDR(IReadOnlyList<ISelectable> buttons, Action actionU, Action actionD, Action actionR, bool isMoveUDAction, bool isMoveRAction)
        => SetFuncDir(buttons, dir => dir switch
        {
            ESelectableDir.Up => Run(actionU, isMoveUDAction),
            ESelectableDir.Down => Run(actionD, isMoveUDAction),
            ESelectableDir.Right => Run(actionR, isMoveRAction),
            _ => true,
        });

    static void SetFuncDir(IReadOnlyList<ISelectable> buttons, Func<ESelectableDir, bool> func)
    {
        foreach (var button in buttons)
            button.Move.FuncDir = func;
    }

    static void SetFuncDir(IReadOnlyList<ISelectable> buttons, Action<int> action, Func<ESelectableDir, bool> isHeard)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var index = i;
            buttons[i].Move.FuncDir = dir =>
            {
                if (isHeard(dir))
                    action(index);
                return true;
            };
        }
    }

    static bool IsBeside(ESelectableDir dir) => dir is ESelectableDir.Left or ESelectableDir.Right;

    static bool Run(Action action, bool answer)
    {
        action();
        return answer;
    }
}
