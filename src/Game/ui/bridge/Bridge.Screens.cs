using RoREZ.Config;

namespace RoREZ;

/// <summary>
/// Opens, changes, ends, hides and wakes screens. A negative layer means the lowest free one. The operations beginning with
/// RoREZ are the core's, those beginning with Ui the screens'; they differ in the order of arguments and in answers.
/// </summary>
public sealed partial class Bridge
{
    bool TryFindLayer(ref int layer)
    {
        if (layer < 0)
            layer = m_Manager?.GetFreeLayer(isExcludeDialog: true, fromTop: false) ?? -1;
        return layer >= 0;
    }

    /// <summary>Opens the first screen. Nothing happens while screens are there.</summary>
    public void RoREZBegin(EPrefab prefab, int layer, int phase, int[]? param, ETransition trans = ETransition.None, string? cname = null)
    {
        if (m_Manager != null && TryFindLayer(ref layer) && m_Manager.RoREZBegin(prefab, layer, phase, param, trans, cname))
            RoREZUserInit();
    }

    public void RoREZBegin(EPrefab prefab, int layer, int[]? param, ETransition trans = ETransition.None, string? cname = null)
        => RoREZBegin(prefab, layer, 0, param, trans, cname);

    public void RoREZBegin(EPrefab prefab, int layer, int phase = 0, ETransition trans = ETransition.None, string? cname = null)
        => RoREZBegin(prefab, layer, phase, null, trans, cname);

    /// <summary>Opens a further screen.</summary>
    public void RoREZAdd(EPrefab prefab, int layer, int phase, int[]? param, ETransition trans = ETransition.None, string? cname = null)
    {
        if (TryFindLayer(ref layer))
            m_Manager?.RoREZAdd(prefab, layer, phase, param, trans, cname);
    }

    public void RoREZAdd(EPrefab prefab, int layer, int[]? param, ETransition trans = ETransition.None, string? cname = null)
        => RoREZAdd(prefab, layer, 0, param, trans, cname);

    public void RoREZAdd(EPrefab prefab, int layer, int phase = 0, ETransition trans = ETransition.None, string? cname = null)
        => RoREZAdd(prefab, layer, phase, null, trans, cname);

    /// <summary>Puts a screen in the place of the one on the layer.</summary>
    public void RoREZChange(EPrefab prefab, int layer, int phase, int[]? param, ETransition trans = ETransition.None, string? cname = null)
    {
        if (TryFindLayer(ref layer))
            m_Manager?.RoREZChange(prefab, layer, phase, param, trans, cname);
    }

    public void RoREZChange(EPrefab prefab, int layer, int[]? param, ETransition trans = ETransition.None, string? cname = null)
        => RoREZChange(prefab, layer, 0, param, trans, cname);

    public void RoREZChange(EPrefab prefab, int layer, int phase = 0, ETransition trans = ETransition.None, string? cname = null)
        => RoREZChange(prefab, layer, phase, null, trans, cname);

    /// <summary>Has a screen built just before the next one that is opened.</summary>
    public void RoREZStack(EPrefab prefab, int layer, int phase = 0, int[]? param = null, string? cname = null)
    {
        if (TryFindLayer(ref layer))
            m_Manager?.RoREZStack(prefab, layer, phase, param, cname);
    }

    public void RoREZStack(EPrefab prefab, int layer, int[]? param, string? cname = null) => RoREZStack(prefab, layer, 0, param, cname);

    /// <summary>Ends all screens.</summary>
    public void RoREZEnd(ETransition trans = ETransition.None)
    {
        m_Manager?.RoREZEnd(trans);
        RoREZUserEnd();
    }

    /// <summary>Ends one screen; the action runs when its transition is over.</summary>
    public void RoREZEndLayer(int layer, ETransition trans = ETransition.None, Action? action = null) => m_Manager?.RoREZEndLayer(layer, trans, action);

    public void RoREZEndPrefab(EPrefab prefab, ETransition trans = ETransition.None, Action? action = null)
    {
        if (ContainPrefab(prefab) is var layer and >= 0)
            RoREZEndLayer(layer, trans, action);
    }

    /// <summary>Hides a screen. It keeps everything and takes no steps.</summary>
    public void RoREZSleep(int layer) => m_Manager?.RoREZSleep(layer);

    /// <summary>Answers the layer, or -1 when the screen is not there.</summary>
    public int RoREZSleepPrefab(EPrefab prefab)
    {
        var layer = ContainPrefab(prefab);
        if (layer >= 0)
            RoREZSleep(layer);
        return layer;
    }

    public void RoREZWakeup(int layer, bool isInteractable = true) => m_Manager?.RoREZWakeup(layer, isInteractable);

    /// <summary>Answers the layer, or -1 when the screen is not there.</summary>
    public int RoREZWakeupPrefab(EPrefab prefab, bool isInteractable = true)
    {
        var layer = ContainPrefab(prefab);
        if (layer >= 0)
            RoREZWakeup(layer, isInteractable);
        return layer;
    }

    /// <summary>Opens the first screen, on layer 0 unless another is given.</summary>
    public bool UiBegin(EPrefab prefab, int layer, ETransition trans = ETransition.None, int phase = 0, int[]? param = null)
        => Begun(m_Manager?.UiBegin(prefab, Math.Max(layer, 0), trans, phase, param) == true);

    public bool UiBegin(EPrefab prefab, ETransition trans = ETransition.None, int phase = 0, int[]? param = null) => UiBegin(prefab, 0, trans, phase, param);

    /// <summary>Opens a dialog where there are no screens. Whoever opened it calls <see cref="UiEnd"/> after the answer.</summary>
    public bool UiBeginDialog(EDialog dialog, string text, Driver.DialogDecision? action, string[]? select = null, string sub = "", int phase = 0,
        int[]? param = null, bool isNotShadow = false)
        => Begun(m_Manager?.UiBeginDialog(dialog, text, action, select, sub, phase, param, isNotShadow) == true);

    static bool Begun(bool isBegun)
    {
        if (isBegun)
            RoREZUserInit();
        return isBegun;
    }

    public void UiEnd(ETransition trans = ETransition.None)
    {
        if (m_Manager == null)
            return;
        m_Manager.UiEnd(trans);
        RoREZUserEnd();
    }

    public void UiAdd(EPrefab prefab, int layer, ETransition trans = ETransition.None, int phase = 0, int[]? param = null)
        => RoREZAdd(prefab, layer, phase, param, trans);

    public void UiAdd(EPrefab prefab, ETransition trans = ETransition.None, int phase = 0, int[]? param = null) => UiAdd(prefab, -1, trans, phase, param);

    public void UiChange(EPrefab prefab, int layer, ETransition trans = ETransition.None, int phase = 0, int[]? param = null)
        => RoREZChange(prefab, layer, phase, param, trans);

    public void UiChange(EPrefab prefab, ETransition trans = ETransition.None, int phase = 0, int[]? param = null) => UiChange(prefab, -1, trans, phase, param);

    public void UiStack(EPrefab prefab, int layer, int phase, int[]? param)
    {
        if (TryFindLayer(ref layer))
            m_Manager?.UiStack(prefab, layer, phase, param);
    }

    public void UiStack(EPrefab prefab, int phase = 0, int[]? param = null) => UiStack(prefab, -1, phase, param);

    /// <summary>Ends one screen; the action runs when its transition is over.</summary>
    public void UiDelete(int layer, ETransition trans = ETransition.None, Action? action = null) => m_Manager?.UiDelete(layer, trans, action);

    public void UiDelete(EPrefab prefab, ETransition trans = ETransition.None, Action? action = null)
    {
        if (ContainPrefab(prefab) is var layer and >= 0)
            UiDelete(layer, trans, action);
    }

    public void UiSleep(int layer) => _SleepJob(m_Manager?.UiSleep(layer));

    /// <summary>Answers the layer, or -1 when the screen is not there.</summary>
    public int UiSleep(EPrefab prefab)
    {
        var layer = ContainPrefab(prefab);
        if (layer >= 0)
            UiSleep(layer);
        return layer;
    }

    public void UiWakeup(int layer) => _SleepJob(m_Manager?.UiWakeup(layer));

    /// <summary>Answers the layer, or -1 when the screen is not there.</summary>
    public int UiWakeup(EPrefab prefab)
    {
        var layer = ContainPrefab(prefab);
        if (layer >= 0)
            UiWakeup(layer);
        return layer;
    }

    /// <summary>Puts every awake screen to sleep on behalf of one, but for some layers, until <see cref="UiSleepPop"/>.</summary>
    public void UiSleepPush(EPrefab prefab, int[]? notSleepLayer = null) => _SleepJob(m_Manager?.UiSleepPush(prefab, notSleepLayer));

    public void UiSleepPop(EPrefab prefab) => _SleepJob(m_Manager?.UiSleepPop(prefab));

    /// <summary>A back press that was meant for a screen must not reach the next.</summary>
    static void _SleepJob(bool? isDone)
    {
        if (isDone == true)
            BackBtn.Clear();
    }

    /// <summary>Lets the picture come back from black, where a screen was opened with <see cref="IsFadeInSelf"/>.</summary>
    public void UiFadeInSelf() => m_Manager?.UiFadeInSelf();

    public bool IsFadeInSelf { get => Driver.IsFadeInSelf; set => Driver.IsFadeInSelf = value; }

    public bool IsRunningFadeInSelf => Driver.IsRunningFadeInSelf;

    /// <summary>Frames of the next fade.</summary>
    public int FadeSpeed { set => Driver.FadeSpeed = value; }
}
