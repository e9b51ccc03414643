namespace RoREZ;

/// <summary>What using an item led to.</summary>
public enum EItemUseCommand
{
    SendCommand, HealItem, StatUp, HpMpUp, Command4, Command5, Command6, Command7, Command8, Command9,

    /// <summary>Nobody needs it.</summary>
    ErrFull,
    ErrNonUse,
}
