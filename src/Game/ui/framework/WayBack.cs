using RoREZ.Config;

namespace RoREZ.Utility;

/// <summary>
/// What leaving a screen leads to, told by whoever opened it: lists are opened from a dozen places and need not guess which.
/// Layers end in the order given, without a transition; then the screens are woken.
/// </summary>
/// <param name="IsInteractable">The woken screens take input at once.</param>
/// <param name="Done">Runs last.</param>
public sealed record WayBack(int[] Ends, EPrefab[] Wakes, bool IsInteractable = true, Action? Done = null)
{
    /// <summary>Call it just before the screen is opened.</summary>
    public void For(int layer) => ScreenSession.Current.WaysBack[layer] = this;

    /// <summary>A way was told, and it leads to a screen that is still there.</summary>
    public static bool IsTold(int layer)
        => ScreenSession.Current.WaysBack[layer] is { } way && Array.Exists(way.Wakes, Bridge.Instance.IsContainPrefab);

    /// <summary>Leaves a screen the way that its opener told. False when none was told: the common way back is meant.</summary>
    public static bool Go(int layer)
    {
        var ways = ScreenSession.Current.WaysBack;
        if (!IsTold(layer))
            return false; // or it was meant for screens that have ended since
        var (way, bridge) = (ways[layer]!, Bridge.Instance);
        ways[layer] = null;
        Bridge.Sound.PlaySe(ESound.Cancel);
        foreach (var end in way.Ends)
            bridge.RoREZEndLayer(end);
        foreach (var screen in way.Wakes)
            bridge.RoREZWakeupPrefab(screen, way.IsInteractable);
        way.Done?.Invoke();
        return true;
    }
}

public sealed partial class ScreenSession
{
    /// <summary>By layer.</summary>
    internal WayBack?[] WaysBack { get; } = new WayBack?[Driver.LAYER_MAX];
}
