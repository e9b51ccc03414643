using RoREZ.Config;

namespace RoREZ;

/// <summary>Commands to screens, and the holding of the picture while screens are rebuilt.</summary>
public sealed partial class Bridge
{
    public void SendCommand(ECommand command, int layer) => SendCommand(command, layer, [0]);

    /// <summary>The screen gets the array itself. Without a screen on the layer the command is lost.</summary>
    public void SendCommand(ECommand command, int layer, int[] param) => m_Manager?.SendCommand(command, layer, param);

    public void SendCommand(ECommand command, EPrefab prefab) => SendCommand(command, prefab, [0]);

    public void SendCommand(ECommand command, EPrefab prefab, int[] param) => SendCommand(command, ContainPrefab(prefab), param);

    public void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep) => SendCommandActive(command, ownLayer, isCheckSleep, [0]);

    /// <summary>Tells all screens but the sender's own; sleeping ones too, unless they are left out.</summary>
    public void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep, int[] param)
        => m_Manager?.SendCommandActive(command, ownLayer, isCheckSleep, param);

    public void SendCommandActive(ECommand command, int[] param) => SendCommandActive(command, -1, false, param);

    /// <summary>Holds the picture for some frames; 0 lets it go.</summary>
    public void SetNotFlip(int count) => m_Manager?.SetNotFlip(count);

    /// <summary>Holds the picture, refuses input for a frame and then runs the action.</summary>
    public void SetNotFlipWait(int count, Action? action) => m_Manager?.SetNotFlipWait(count, action);

    public void CancelNotFlip() => m_Manager?.CancelNotFlip();

    public bool IsNotFlip => m_Manager?.IsNotFlip == true;
}
