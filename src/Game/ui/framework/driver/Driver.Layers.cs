using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

public sealed partial class Driver
{
    /// <summary>What is on one layer.</summary>
    public sealed class LayerInfo
    {
        /// <summary>None on an empty layer, and on the dialog layer always.</summary>
        public EPrefab Prefab { get; private set; } = EPrefab.None;

        /// <summary>A number that whoever opens the screen hands to it, and that both may change.</summary>
        public int Phase { get; set; }

        public int[]? Param { get; set; }

        public SceneObject? Obj { get; private set; }

        public ViewBase? View { get; private set; }

        public ControllerBase? Controller { get; private set; }

        /// <summary>A bar of tabs has so many. They go with it.</summary>
        public int TabMax { get; set; }

        /// <summary>A transition works on this layer: it is not free, even without a screen.</summary>
        public bool IsFade { get; set; }

        public bool IsRunning => Obj != null;

        internal void Begin(EPrefab prefab, int phase, int[]? param, SceneObject obj, ViewBase view, ControllerBase controller)
            => (Prefab, Phase, Param, Obj, View, Controller) = (prefab, phase, param, obj, view, controller);

        internal void Clear()
        {
            (Prefab, Phase, Param, Obj, View, Controller) = (EPrefab.None, 0, null, null, null, null);
            (TabMax, IsFade) = (0, false);
        }
    }

    /// <summary>A screen that is built together with the next one.</summary>
    readonly record struct LayerStack(EPrefab Prefab, int Layer, int Phase, int[]? Param, string? CName);

    static readonly List<LayerInfo> m_LayerInfo = [];
    static readonly List<UiGroup> m_LayerList = [];
    static readonly List<LayerStack> LayerStackList = [];

    public static int LayerInfoMax => m_LayerInfo.Count;

    public static bool IsLayer(int layer) => (uint)layer < (uint)m_LayerList.Count;

    public static int GetLayer(int layer) => IsLayer(layer) ? layer : -1;

    public static SceneObject? LayerRoot(int layer) => IsLayer(layer) ? m_LayerList[layer].Object : null;

    static LayerInfo? Info(int layer) => IsLayer(layer) ? m_LayerInfo[layer] : null;

    public static EPrefab GetPrefab(int layer) => Info(layer)?.Prefab ?? EPrefab.None;

    public static int GetPhase(int layer) => Info(layer)?.Phase ?? 0;

    public static void SetPhase(int layer, int phase)
    {
        if (Info(layer) is { } info)
            info.Phase = phase;
    }

    public static int[]? GetParamArray(int layer) => Info(layer)?.Param;

    public static void SetParamArray(int layer, int[]? param)
    {
        if (Info(layer) is { } info)
            info.Param = param;
    }

    public static int GetParamLength(int layer) => Info(layer)?.Param?.Length ?? 0;

    /// <summary>0 outside the array.</summary>
    public static int GetParam(int layer, int index)
        => Info(layer)?.Param is { } param && (uint)index < (uint)param.Length ? param[index] : 0;

    public static void SetParam(int layer, int index, int value)
    {
        if (Info(layer)?.Param is { } param && (uint)index < (uint)param.Length)
            param[index] = value;
    }

    public static int GetTabMax(int layer) => Info(layer)?.TabMax ?? 0;

    public static void SetTabMax(int layer, int max)
    {
        if (Info(layer) is { } info)
            info.TabMax = max;
    }

    public static SceneObject? GetGameObject(int layer) => Info(layer)?.Obj;

    public static ViewBase? GetView(int layer) => Info(layer)?.View;

    public static ControllerBase? GetController(int layer) => Info(layer)?.Controller;

    /// <summary>The lowest layer that shows a screen; -1 when none does.</summary>
    public static int ContainPrefab(EPrefab screen)
    {
        for (var layer = 0; layer < m_LayerInfo.Count; layer++)
            if (m_LayerInfo[layer].Prefab == screen)
                return m_LayerInfo[layer].IsRunning ? layer : -1;
        return -1;
    }

    public static bool IsContainPrefab(EPrefab screen) => ContainPrefab(screen) >= 0;

    public static bool IsLayerRunning(int layer) => Info(layer) is { } info && (info.IsRunning || info.IsFade);

    /// <summary>A screen waits to be built on this layer.</summary>
    public static bool IsLayerInStack(int layer)
    {
        foreach (var waiting in LayerStackList)
            if (waiting.Layer == layer)
                return true;
        return false;
    }

    public static int GetFreeLayer(bool isExcludeDialog, bool fromTop)
    {
        var count = Math.Min(isExcludeDialog ? LAYER_MAX : AllLayerCount, m_LayerInfo.Count);
        for (var i = 0; i < count; i++)
        {
            var layer = fromTop ? count - 1 - i : i;
            if (!IsLayerRunning(layer) && !IsLayerInStack(layer))
                return layer;
        }
        return -1;
    }

    /// <summary>Layers that run and are awake, from below. None without a driver.</summary>
    public static List<int>? GetActiveLayerList(bool isExcludeDialog)
    {
        if (m_Main == null)
            return null;
        var list = new List<int>();
        for (var layer = 0; layer < (isExcludeDialog ? LAYER_MAX : AllLayerCount); layer++)
            if (IsLayerRunning(layer) && !IsSleepLayer(layer))
                list.Add(layer);
        return list;
    }

    public static bool IsSleepLayer(int layer) => GetGameObject(layer) is { Active: false };

    /// <summary>The layer has a controller that takes steps and commands.</summary>
    public static bool ChkLayer(int layer) => GetController(layer) is { Disable: false };

    /// <summary>Some screen above a layer, or a dialog, is at work.</summary>
    public static bool ChkOverlapLayer(int base_layer, int without_layer)
    {
        for (var layer = base_layer + 1; layer < LAYER_MAX; layer++)
            if (layer != without_layer && ChkLayer(layer))
                return true;
        return IsDialogRunning;
    }

    public static void LayerStackAdd(EPrefab screen, int layer, int phase, int[]? param, string? cname)
        => LayerStackList.Add(new LayerStack(screen, layer, phase, param, cname));

    public static void LayerStackClear() => LayerStackList.Clear();

    /// <summary>Builds every waiting screen, in the order of the requests. The action hears each layer before its screen is built.</summary>
    public static void UiChangeStack(Action<int>? action)
    {
        for (var i = 0; i < LayerStackList.Count; i++)
        {
            var waiting = LayerStackList[i];
            action?.Invoke(waiting.Layer);
            UiChange(waiting.Prefab, waiting.Layer, waiting.Phase, waiting.Param, waiting.CName);
        }
        LayerStackList.Clear();
    }

    /// <summary>
    /// Builds a screen on a layer, in place of the one that is there, and answers the layer; -1 when it could not be built:
    /// everything then stays as it was.
    /// </summary>
    public static int UiChange(EPrefab screen, int layer, int phase, int[]? param, string? cname)
    {
        Utility.Tab.TabNoReset(screen);
        if (!IsLayer(layer))
            return -1;
        if (!CanOpen(screen, cname))
            return -1;
        if (m_LayerInfo[layer].IsRunning)
        {
            var isFade = m_LayerInfo[layer].IsFade;
            DestroyLayer(m_LayerInfo[layer]);
            m_LayerInfo[layer].IsFade = isFade;
            InputFocus.Instance?.FocusRemove(layer, false);
            InputFocus.SpecialKeyDelete(layer);
        }
        Build(ResourceCache.GetGUI(screen)!, StemOf(screen, cname), layer, screen, phase, param);
        InputFocus.Instance?.UiChangeEnd();
        return layer;
    }

    static string StemOf(EPrefab screen, string? cname) => string.IsNullOrEmpty(cname) ? screen.ToString() : cname;

    /// <summary>Whether a screen has a template and classes. What is missing stands in the log.</summary>
    public static bool CanOpen(EPrefab screen, string? cname) => CanOpen(StemOf(screen, cname), ResourceCache.GetGUI(screen));

    public static bool CanOpen(EDialog dialog) => CanOpen(dialog.ToString(), ResourceCache.GetDialog(dialog));

    static bool CanOpen(string stem, ScreenTemplate? template)
    {
        if (template != null && ScreenRegistry.Has(stem))
            return true;
        Log.Once($"The screen '{stem}' cannot be opened: its {(template == null ? "template is" : "classes are")} missing");
        return false;
    }

    static LayerInfo Build(ScreenTemplate template, string stem, int layer, EPrefab screen, int phase, int[]? param)
    {
        var root = m_LayerList[layer].Object;
        var made = ObjectUtility.Create<UiMapper>(template)!.Object;
        root.Active = true;
        made.SetParent(root);
        made.SetLayerOfTree(root.Layer);
        var view = (ViewBase)made.Add(ScreenRegistry.MakeView(stem));
        var controller = (ControllerBase)made.Add(ScreenRegistry.MakeController(stem));
        view.Layer = controller.Layer = layer;
        m_LayerInfo[layer].Begin(screen, phase, param, made, view, controller);
        return m_LayerInfo[layer];
    }

    /// <summary>Tells the screen on a layer, or on all layers below 0, that it ends.</summary>
    public static void UiEndStart(int layer, bool disable)
    {
        if (layer >= 0 && Info(layer) == null)
            return;
        if (layer >= 0)
            InputFocus.Instance?.FocusRemove(layer, false);
        // By number: a screen may end others while it hears of its own end.
        for (var i = Math.Max(layer, 0); i < (layer < 0 ? m_LayerInfo.Count : layer + 1); i++)
            if (m_LayerInfo[i].Controller is { } controller)
            {
                if (controller.IsSetUp)
                    controller.EndStart();
                if (disable)
                    controller.Disable = true;
            }
    }

    public static void UiEndLayer(int layer) => EndLayer(layer, true);

    /// <summary>Ends the screen on a layer, or on all layers below 0.</summary>
    public static void EndLayer(int layer, bool isCallEndLayer)
    {
        if (layer is < 0 or DialogLayer && IsDialogShown)
            ReleaseBelow();
        if (layer < 0)
        {
            for (var i = 0; i < m_LayerInfo.Count; i++)
                Empty(i);
            return;
        }
        if (!IsLayer(layer))
            return;
        InputFocus.Instance?.FocusRemove(layer, isCallEndLayer);
        InputFocus.SpecialKeyDelete(layer);
        Empty(layer);
    }

    static void Empty(int layer)
    {
        DestroyLayer(m_LayerInfo[layer]);
        m_LayerList[layer].Object.Active = false;
        m_LayerList[layer].Alpha = 1;
    }

    static void DestroyLayer(LayerInfo info)
    {
        if (info.Obj is { } screen)
        {
            // Whatever still comes in this frame finds it at rest.
            screen.Active = false;
            // Where screens change twice in a frame, the first one has not even begun.
            if (info.Controller is { IsSetUp: true } controller)
                controller.DestroyBegin();
            if (info.View is { HasStarted: true } view)
                view.DestroyBegin();
            // They would go on for the rest of the frame, and ask the player something.
            info.Controller?.StopTasks();
            info.View?.StopTasks();
            screen.Destroy();
        }
        info.Clear();
    }

    /// <summary>Puts a layer's screen to sleep or wakes it. It keeps everything and takes no steps meanwhile.</summary>
    public static void SetLayerActive(int layer, bool active)
    {
        if (GetGameObject(layer) is { } screen)
            screen.Active = active;
    }

    public static void WakeupEnd(int layer)
    {
        if (GetController(layer) is not { IsSetUp: true } controller)
            return;
        controller.WakeupEnd();
        GetView(layer)?.WakeupEnd();
    }

    public static void SetDisableLayer(int layer, bool disable)
    {
        if (GetController(layer) is { } controller)
            controller.Disable = disable;
    }

    public static void SetDisableOtherLayer(int layer, bool disable)
    {
        for (var i = 0; i < m_LayerInfo.Count; i++)
            if (i != layer)
                SetDisableLayer(i, disable);
    }

    public static void SetDisableNotDialogLayer(bool disable) => SetDisableOtherLayer(DialogLayer, disable);

    /// <summary>Commands to a layer without a controller, or to a disabled one, are lost.</summary>
    public static void SendCommand(ECommand command, int layer, int[] param)
    {
        if (ChkLayer(layer))
            m_LayerInfo[layer].Controller!.RequestCommand(command, param);
    }

    public static void SendCommand(ECommand command, int layer) => SendCommand(command, layer, [0]);

    /// <summary>Sends a command to every layer with a screen, from below; all get the same array.</summary>
    public static void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep, int[] param)
    {
        // By number: a command may end layers, the sender's own among them.
        for (var layer = 0; layer < m_LayerInfo.Count; layer++)
            if (layer != ownLayer && m_LayerInfo[layer].IsRunning && !(isCheckSleep && IsSleepLayer(layer)))
                SendCommand(command, layer, param);
    }

    public static void SendCommandActive(ECommand command, int ownLayer, bool isCheckSleep) => SendCommandActive(command, ownLayer, isCheckSleep, [0]);

    public static void SendCommandActive(ECommand command, int[] param) => SendCommandActive(command, -1, false, param);

    /// <summary>The template has one layer; the others are copies over it, the dialog layer on top.</summary>
    void MakeLayers(SceneObject first)
    {
        for (var layer = 0; layer < AllLayerCount; layer++)
        {
            var made = layer == 0 ? first : first.Copy(m_Frame.Object);
            made.Name = layer == DialogLayer ? "Layer_Dialog" : $"Layer_{layer}";
            made.SiblingIndex = first.SiblingIndex + layer;
            made.Active = false;
            m_LayerInfo.Add(new LayerInfo());
            m_LayerList.Add(made.Get<UiGroup>()!);
        }
    }
}
