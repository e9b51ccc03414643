using System.Runtime.CompilerServices;
using RoREZ.Config;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Leads a window over the tactics. Nothing else takes input while it is open.</summary>
public abstract class TacticsWindowController<TView> : ScreenController<TView> where TView : ScreenView
{
    protected override void Setup()
    {
        base.Setup();
        Bridge.Instance.SetInteractableOtherLayer(Layer, false);
        Bridge.Instance.SetInteractable(Layer, true);
    }

    public override void DestroyBegin() => Bridge.Instance.SetInteractableOtherLayer(Layer, true);

    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        Leave();
    }

    protected virtual void Leave() => Bridge.Instance.RoREZEndLayer(Layer);
}

/// <summary>Which tactics shall everybody have?</summary>
public sealed class Menu09_strategy03_View : ButtonsView
{
    const int Types = 5;

    readonly Info.SakusenCustom choice = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_strategy03", static () => new Menu09_strategy03_View(), static () => new Menu09_strategy03_Controller());

    protected override void Initialize(UiMapper map)
    {
        Driver.SetRectTransformWindow(map.Get("dialogYN/shadow"));
        var buttons = CreateLayout<UiElementsBase>(map, "dialogYN/select/dialog_YN", Types).Select(static (row, type) => new UiButton(row.Root, type)).ToArray();
        foreach (var button in buttons)
            button.SetText(Info.Sakusen.GetTypeName(button.Id));
        InputFocus.ButtonKeyConnectUD(buttons);
        SetButtons(buttons);
    }

    protected override void Choose(int index)
    {
        choice.SetSakusenChangeIndex(index);
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZAdd(EPrefab.Menu09_strategy05, Layer + 1);
    }
}

public sealed class Menu09_strategy03_Controller : TacticsWindowController<Menu09_strategy03_View>
{
    /// <summary>The player has thought better of it.</summary>
    public override void WakeupEnd() => Bridge.Instance.SetInteractableOtherLayer(Layer, false);
}
