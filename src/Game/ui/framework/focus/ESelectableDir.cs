namespace RoREZ;

/// <summary>The directions in which the focus moves, as places in a control's links.</summary>
public enum ESelectableDir
{
    Left,
    Right,
    Up,
    Down,

    /// <summary>The right shoulder button.</summary>
    RT,

    /// <summary>The left shoulder button.</summary>
    LT,
}
