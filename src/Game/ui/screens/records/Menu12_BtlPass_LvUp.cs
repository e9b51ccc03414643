using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The pass has risen. Parameters: the level before, the level now, points, and those that lead to the next level.</summary>
public sealed class Menu12_BtlPass_LvUp_View : ScreenView
{
    /// <summary>Keys reach it as a whole: there is nothing to choose.</summary>
    sealed class Window(UiMapper map) : UiElementsBaseFocused(map);

    const int Cheer = 497;

    readonly MenuEffect effect = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu12_BtlPass_LvUp", static () => new Menu12_BtlPass_LvUp_View(), static () => new Menu12_BtlPass_LvUp_Controller(),
            static () => [new(0, 99, 100, 100, 100) { Layer = 3 }]);

    protected override void Initialize(UiMapper map)
    {
        var (bridge, layer) = (Bridge.Instance, Layer);
        map.Get<UiText>("category3/TEXT1").Text = $"LV {bridge.GetParam(layer, 0)}";
        map.Get<UiText>("category3/TEXT2").Text = $"LV {bridge.GetParam(layer, 1)}";
        new PassGauge(map.GetMapper("category2")).Show(bridge.GetParam(layer, 1), bridge.GetParam(layer, 2), bridge.GetParam(layer, 3));
        UtilityUI.TapBackShadowInit(map, Close);
        var window = new Window(map);
        InputFocus.SetFocusAdd(layer, window, map.Get("frame"), Close);
        InputFocus.Instance!.FocusSet(window);
        effect.EfeSetCenter(Cheer);

        void Close() => bridge.SendCommand(ECommand.Back, layer);
    }

    public override void Run() => effect.Run();

    public override void DestroyBegin() => effect.EfeKill();
}

public sealed class Menu12_BtlPass_LvUp_Controller : ScreenController<Menu12_BtlPass_LvUp_View>
{
    protected override void Opened() => Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_BTL_PASS, -1);

    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySe(ESound.Cancel);
        var (bridge, layer) = (Bridge.Instance, Layer);
        bridge.RoREZEndLayer(layer, action: () =>
        {
            bridge.SetInteractable(layer - 1, true);
            bridge.SetInteractable(layer - 2, true);
        });
    }
}
