namespace RoREZ;

/// <summary>
/// While a dialog is up its controls have the focus to themselves. What was before comes back with its end, with everything
/// that the screens below have registered, chosen or taken away meanwhile.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Keeps the controls that a dialog lies over. Keys and remembered controls belong to their layers all the time.</summary>
    public sealed class FocusStack
    {
        internal FocusGroup? Group;

        public bool IsPushed => Group != null;

        public void Clear() => Group = null;
    }

    /// <summary>The controls to which those of a layer belong.</summary>
    FocusGroup GroupOf(int layer) => layer != Driver.DialogLayer && m_DialogStack.Group is { } below ? below : m_Group;

    /// <summary>Only a control of the dialog can take the focus from the dialog.</summary>
    FocusGroup GroupOf(ISelectable selectable)
        => m_DialogStack.Group is { } below && m_Group.IndexOf(selectable) < 0 ? below : m_Group;

    public void DialogBegin() => StackPush(m_DialogStack);

    public void DialogEnd() => StackPop(m_DialogStack);

    /// <summary>Puts the controls away and begins with none. A stack keeps them once: while it is in use, nothing happens.</summary>
    public void StackPush(FocusStack? stack)
    {
        if (stack is not { IsPushed: false })
            return;
        stack.Group = m_Group;
        m_Group = new FocusGroup { Type = ForcusType };
    }

    /// <summary>Brings the controls back. Those that were there instead are forgotten.</summary>
    public void StackPop(FocusStack? stack)
    {
        if (stack?.Group is not { } group)
            return;
        m_Group = group;
        stack.Clear();
    }
}
