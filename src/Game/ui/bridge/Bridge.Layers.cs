using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>What is on the layers, and who takes input.</summary>
public sealed partial class Bridge
{
    /// <summary>The lowest layer that shows a screen; -1 when none does.</summary>
    public int ContainPrefab(EPrefab prefab) => Driver.ContainPrefab(prefab);

    public bool IsContainPrefab(EPrefab prefab) => Driver.IsContainPrefab(prefab);

    public EPrefab GetPrefab(int layer) => Driver.GetPrefab(layer);

    public int GetPhase(int layer) => Driver.GetPhase(layer);

    public void SetPhase(int layer, int phase) => Driver.SetPhase(layer, phase);

    public int[]? GetParamArray(int layer) => Driver.GetParamArray(layer);

    public void SetParamArray(int layer, int[]? param) => Driver.SetParamArray(layer, param);

    /// <summary>The same array as <see cref="GetParamArray"/>.</summary>
    public int[]? GetPhaseArray(int layer) => Driver.GetParamArray(layer);

    public void SetPhaseArray(int layer, int[]? param) => Driver.SetParamArray(layer, param);

    public int GetParam(int layer, int index) => Driver.GetParam(layer, index);

    public void SetParam(int layer, int index, int param) => Driver.SetParam(layer, index, param);

    public SceneObject? GetGameObject(int layer) => Driver.GetGameObject(layer);

    public ViewBase? GetView(int layer) => Driver.GetView(layer);

    public ControllerBase? GetController(int layer) => Driver.GetController(layer);

    /// <summary>How many tabs the bar of a layer has; screens with tabs tell it.</summary>
    public void SetLayerTabMax(int layer, int max) => Driver.SetTabMax(layer, max);

    public int GetLayerTabMax(int layer) => Driver.GetTabMax(layer);

    public bool IsLayerRunning(int layer) => Driver.IsLayerRunning(layer);

    public bool IsSleepLayer(int layer) => Driver.IsSleepLayer(layer);

    public bool IsSleepPrefab(EPrefab prefab) => IsSleepLayer(ContainPrefab(prefab));

    public void SetLayerActive(int layer, bool active) => m_Manager?.SetLayerActive(layer, active, isInteractable: true);

    public void SetLayerOffsetX(int layer, float x) => Driver.SetLayerOffsetX(layer, x);

    public void SetLayerOffsetY(int layer, float y) => Driver.SetLayerOffsetY(layer, y);

    public void SetLayerOffset(int layer, float x, float y) => Driver.SetLayerOffset(layer, x, y);

    public void ClearLayerOffset(int layer) => Driver.ClearLayerOffset(layer);

    /// <summary>Some screen above a layer, or a dialog, is at work.</summary>
    public bool ChkOverlapLayer(int layer, int withoutlayer = -1) => Driver.ChkOverlapLayer(layer, withoutlayer);

    public bool ChkOverlapLayer(int layer, EPrefab withoutprefab) => ChkOverlapLayer(layer, ContainPrefab(withoutprefab));

    public bool ChkOverlapLayer(EPrefab chkprefab, EPrefab withoutprefab = EPrefab.None) => ChkOverlapLayer(ContainPrefab(chkprefab), withoutprefab);

    /// <summary>The layer has a screen that takes steps and commands.</summary>
    public bool ChkLayer(int layer) => Driver.ChkLayer(layer);

    public void SetInteractable(int layer, bool interactable) => Driver.SetInteractable(layer, interactable);

    public void SetInteractableOtherLayer(int layer, bool interactable) => Driver.SetInteractableOtherLayer(layer, interactable);

    public bool IsInteractable(int layer) => Driver.IsInteractable(layer);

    /// <summary>All screens together take or refuse input.</summary>
    public void SetFrameInteractable(bool interactable) => Driver.SetFrameInteractable(interactable);

    /// <summary>The same, and the special keys of a layer that is awake follow.</summary>
    public void SetFrameInteractable(bool interactable, int layer) => Driver.SetFrameInteractable(interactable, layer);

    public bool IsFrameInteractable => Driver.IsFrameInteractable;

    public void SetFrameActive(bool active) => Driver.SetFrameActive(active);
}
