using System.Runtime.CompilerServices;
using RoREZ.Config;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A window over the tactics, which rest meanwhile, with some buttons. The cursor shows while the player uses keys.</summary>
public abstract class TacticsWindowView : ScreenView
{
    UiButton[] buttons = [];
    int focused;

    protected void FindButtons(UiMapper map, UiButton[] found, int first)
    {
        (buttons, focused) = (found, first);
        Driver.SetRectTransformWindow(map.Get("dialogYN/shadow"));
        foreach (var button in buttons)
            button.SetOnClickListener(id =>
            {
                if (DisableButton)
                    return;
                Bridge.Sound.PlaySeOK();
                Choose(id);
            });
        InputFocus.SetFocusAdd(Layer, buttons, index =>
        {
            focused = index;
            ShowCursor();
        });
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(buttons[first]);
        ShowCursor();
    }

    protected abstract void Choose(int index);

    void ShowCursor()
    {
        foreach (var button in buttons)
            button.SetCursor(Driver.KeyInputFlag && button.Id == focused);
    }

    public override void WakeupEnd() => ShowCursor();

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
            ShowCursor();
        foreach (var button in buttons)
            button.Run();
    }
}

/// <summary>Nothing else takes input while the window is open.</summary>
public abstract class TacticsWindowController<TView> : ScreenController<TView> where TView : TacticsWindowView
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
public sealed class Menu09_strategy03_View : TacticsWindowView
{
    const int Types = 5;

    readonly Info.SakusenCustom choice = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_strategy03", static () => new Menu09_strategy03_View(), static () => new Menu09_strategy03_Controller());

    protected override void Initialize(UiMapper map)
    {
        var buttons = CreateLayout<UiElementsBase>(map, "dialogYN/select/dialog_YN", Types).Select(static (row, type) => new UiButton(row.Root, type)).ToArray();
        foreach (var button in buttons)
            button.SetText(Info.Sakusen.GetTypeName(button.Id));
        InputFocus.ButtonKeyConnectUD(buttons);
        FindButtons(map, buttons, first: 0);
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
