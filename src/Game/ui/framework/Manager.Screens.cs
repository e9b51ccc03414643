using RoREZ.Config;

namespace RoREZ;

/// <summary>The older family of operations, sleep, dialogs, and what is passed on to the driver while screens are there.</summary>
public sealed partial class Manager
{
    /// <summary>The layers that each screen put to sleep, one bit for each.</summary>
    readonly Dictionary<EPrefab, int> m_DicSleepLayer = [];

    /// <summary>Opens the first screen; false as soon as a driver exists, even one without screens.</summary>
    public bool UiBegin(EPrefab screen, int layer, ETransition trans, int phase, int[]? param)
        => !Driver.IsActive && RoREZBegin(screen, layer, phase, param, trans, null);

    /// <summary>Opens a dialog where there are no screens.</summary>
    public bool UiBeginDialog(EDialog dialog, string text, Driver.DialogDecision? action, string[]? select, string sub, int phase, int[]? param, bool isNotShadow)
    {
        if (Driver.IsActive || !Driver.CanOpen(dialog))
            return false;
        RoREZInit();
        return DialogBegin(dialog, text, action, select, sub, phase, param, false, false, isNotShadow);
    }

    public bool UiAdd(EPrefab screen, int layer, ETransition trans, int phase, int[]? param)
    {
        RoREZAdd(screen, layer, phase, param, trans, null);
        return Driver.IsRunning;
    }

    public bool UiChange(EPrefab screen, int layer, ETransition trans, int phase, int[]? param)
    {
        RoREZChange(screen, layer, phase, param, trans, null);
        return Driver.IsRunning;
    }

    public bool UiStack(EPrefab screen, int layer, int phase, int[]? param)
    {
        if (Driver.IsRunning)
            RoREZStack(screen, layer, phase, param, null);
        return Driver.IsRunning;
    }

    /// <summary>False when another dialog is up or on its way: nothing happens then, and the action is never called.</summary>
    public bool DialogBegin(EDialog dialog, string text, Driver.DialogDecision? action, string[]? select, string sub, int phase, int[]? param,
        bool isFadeNone, bool isCloseNone, bool isNotShadow)
        => Driver.Instance?.DialogBegin(dialog, text, action, select, sub, phase, param, isFadeNone, isCloseNone, isNotShadow) == true;

    public void DialogEnd(int result) => Driver.Instance?.DialogEnd(result);

    /// <summary>Puts a layer's screen to sleep or wakes it. Its special keys follow when asked to.</summary>
    public void SetLayerActive(int layer, bool active, bool isInteractable)
    {
        if (!Driver.IsRunning)
            return;
        if (isInteractable)
            InputFocus.SetSpecialKeyDisable(layer, !active);
        Driver.SetLayerActive(layer, active);
    }

    public void RoREZSleep(int layer)
    {
        if (UiSleep(layer))
            Bridge.BackBtn.Clear();
    }

    public void RoREZWakeup(int layer, bool isInteractable)
    {
        if (!Driver.IsRunning)
            return;
        SetLayerActive(layer, true, isInteractable);
        Driver.WakeupEnd(layer);
        Bridge.BackBtn.Clear();
    }

    public bool UiSleep(int layer)
    {
        SetLayerActive(layer, false, true);
        return Driver.IsRunning;
    }

    public bool UiWakeup(int layer)
    {
        SetLayerActive(layer, true, true);
        return Driver.IsRunning;
    }

    /// <summary>Puts every awake screen to sleep on behalf of another, but for some layers. True when there was any.</summary>
    public bool UiSleepPush(EPrefab screen, int[]? notSleepLayer = null)
    {
        if (!Driver.IsRunning)
            return false;
        var slept = 0;
        foreach (var layer in Driver.GetActiveLayerList(true)!)
        {
            if (notSleepLayer?.Contains(layer) == true)
                continue;
            slept |= 1 << layer;
            UiSleep(layer);
        }
        if (slept != 0)
            m_DicSleepLayer[screen] = m_DicSleepLayer.GetValueOrDefault(screen) | slept;
        return slept != 0;
    }

    /// <summary>Wakes what was put to sleep on behalf of a screen. True when there was any.</summary>
    public bool UiSleepPop(EPrefab screen)
    {
        if (!Driver.IsRunning || !m_DicSleepLayer.Remove(screen, out var slept))
            return false;
        for (var layer = 0; slept >> layer != 0; layer++)
            if ((slept >> layer & 1) != 0)
                UiWakeup(layer);
        return true;
    }

    public bool IsSleepLayer(int layer) => Driver.IsSleepLayer(layer);

    public void SendCommand(ECommand command, int layer) => SendCommand(command, layer, [0]);

    public void SendCommand(ECommand command, int layer, int[] param) => Driver.SendCommand(command, layer, param);

    public void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep) => SendCommandActive(command, ownLayer, isCheckSleep, [0]);

    public void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep, int[] param)
        => Driver.SendCommandActive(command, ownLayer, isCheckSleep, param);

    public void SendCommandActive(ECommand command, int[] param) => SendCommandActive(command, -1, false, param);

    /// <summary>Lets the new screen bring the picture back from black.</summary>
    public bool UiFadeInSelf()
    {
        if (Driver.IsRunning)
            StartTask(Driver.Instance!.UiFadeInSelf());
        return Driver.IsRunning;
    }

    public bool IsFadeInSelf { get => Driver.IsFadeInSelf; set => Driver.IsFadeInSelf = value; }

    public bool IsRunningFadeInSelf => Driver.IsRunningFadeInSelf;

    public int GetFreeLayer(bool isExcludeDialog, bool fromTop) => Driver.IsRunning ? Driver.GetFreeLayer(isExcludeDialog, fromTop) : -1;

    public void SetLayerOffsetX(int layer, float offsetX) => Driver.SetLayerOffsetX(layer, offsetX);

    public void SetLayerOffsetY(int layer, float offsetY) => Driver.SetLayerOffsetY(layer, offsetY);

    public void SetLayerOffset(int layer, float offsetX, float offsetY) => Driver.SetLayerOffset(layer, offsetX, offsetY);

    public void ClearLayerOffset(int layer) => Driver.ClearLayerOffset(layer);

    public bool ChkOverlapLayer(int layer, int withoutlayer) => Driver.ChkOverlapLayer(layer, withoutlayer);

    public bool ChkLayer(int layer) => Driver.ChkLayer(layer);

    public void SetNotFlipWait(int count, Action? action)
    {
        if (Driver.IsRunning)
            Driver.Instance!.SetNotFlipWait(count, action);
    }

    public void SetNotFlip(int count)
    {
        if (Driver.IsRunning)
            Driver.Instance!.SetNotFlip(count);
    }

    public void CancelNotFlip() => Driver.Instance?.CancelNotFlip();

    public bool IsNotFlip => Driver.Instance?.NotFlipCount > 0;

    public void SetInteractable(int layer, bool interactable) => Driver.SetInteractable(layer, interactable);

    public void SetInteractableOtherLayer(int layer, bool interactable) => Driver.SetInteractableOtherLayer(layer, interactable);

    public bool IsInteractable(int layer) => Driver.IsInteractable(layer);

    public void SetFrameInteractable(bool interactable) => Driver.SetFrameInteractable(interactable);

    public void SetFrameInteractable(bool interactable, int layer) => Driver.SetFrameInteractable(interactable, layer);

    public void SetFrameActive(bool active) => Driver.SetFrameActive(active);

    public bool IsFrameInteractable => Driver.IsFrameInteractable;
}
