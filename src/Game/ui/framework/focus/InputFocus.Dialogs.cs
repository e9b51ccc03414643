namespace RoREZ;

/// <summary>While a dialog is up its controls have the focus to themselves. What was before comes back with its end.</summary>
public sealed partial class InputFocus
{
    /// <summary>Everything about the focus at one moment.</summary>
    public sealed class FocusStack
    {
        internal List<FocusInfo>? InfoList;
        internal int Selected;
        internal FocusType FocusType;
        internal CRemoveExt.SelectInfo[] SelectInfo = [];
        internal CSpecialKey.KeyInfo[] KeyInfo = [];

        public bool IsPushed => InfoList != null;

        public void Clear() => (InfoList, Selected, FocusType, SelectInfo, KeyInfo) = (null, 0, FocusType.FocusNone, [], []);
    }

    public void DialogBegin() => StackPush(m_DialogStack);

    public void DialogEnd() => StackPop(m_DialogStack);

    /// <summary>Puts the state away and begins with no control. A stack keeps one state: while it is in use, nothing happens.</summary>
    public void StackPush(FocusStack? stack)
    {
        if (stack is not { IsPushed: false })
            return;
        (stack.InfoList, stack.Selected, stack.FocusType) = (m_FocusInfoList, m_Selected, ForcusType);
        stack.SelectInfo = CRemoveExt.Push();
        stack.KeyInfo = SpecialKey.Push();
        m_FocusInfoList = [];
        m_Selected = 0;
        m_ReqInfo = null;
    }

    /// <summary>Brings the state back. What was registered and bound since is forgotten.</summary>
    public void StackPop(FocusStack? stack)
    {
        if (stack?.InfoList == null)
            return;
        (m_FocusInfoList, m_Selected, ForcusType) = (stack.InfoList, stack.Selected, stack.FocusType);
        m_ReqInfo = null;
        CRemoveExt.Pop(stack.SelectInfo);
        SpecialKey.Pop(stack.KeyInfo);
        stack.Clear();
    }
}
