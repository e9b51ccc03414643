namespace RoREZ;

/// <summary>The links of a control. A link to the control itself takes the key and stays.</summary>
public sealed class SelectableMove
{
    /// <summary>Neighbours by direction. They may have ended since: a link is only compared, never called.</summary>
    public readonly ISelectable?[] Target = new ISelectable?[6];

    /// <summary>Asked before a link is followed; false cancels the move.</summary>
    public Func<ESelectableDir, bool>? FuncDir;

    /// <summary>The same for the direction keys on a list.</summary>
    public Func<ESelectableDir, bool>? FuncDirScroll;

    public ISelectable? Left { get => Target[0]; set => Target[0] = value; }

    public ISelectable? Right { get => Target[1]; set => Target[1] = value; }

    public ISelectable? Up { get => Target[2]; set => Target[2] = value; }

    public ISelectable? Down { get => Target[3]; set => Target[3] = value; }

    public ISelectable? RT { get => Target[4]; set => Target[4] = value; }

    public ISelectable? LT { get => Target[5]; set => Target[5] = value; }

    public void Clear()
    {
        Array.Clear(Target);
        FuncDir = null;
        FuncDirScroll = null;
    }
}
