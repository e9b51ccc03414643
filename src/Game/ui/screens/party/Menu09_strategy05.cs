using System.Runtime.CompilerServices;
using RoREZ.Config;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What the chosen tactics mean, and whether everybody shall have them.</summary>
public sealed class Menu09_strategy05_View : ButtonsView
{
    const int Yes = 0;

    readonly Info.SakusenDialog choice = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_strategy05", static () => new Menu09_strategy05_View(), static () => new Menu09_strategy05_Controller());

    protected override void Initialize(UiMapper map)
    {
        Driver.SetRectTransformWindow(map.Get("dialogYN/shadow"));
        map.Get<UiText>("data_txt/TEXT1").Text = Info.Sakusen.GetTypeName(choice.changeIndex);
        for (var kind = 0; kind < choice.dialogTextTbl.Count; kind++)
            map.Get<UiText>($"data_txt/category1/TEXT{kind + 1}").Text = choice.dialogTextTbl[kind];
        UiButton[] buttons = [new(map.Get("w240_dialog_Y_BTN/w240_dialog_YN_button"), Yes), new(map.Get("w240_dialog_N_BTN/w240_dialog_YN_button"), Yes + 1)];
        InputFocus.ButtonKeyConnectLR(buttons);
        SetButtons(buttons);
    }

    protected override void Choose(int index)
    {
        if (index != Yes)
        {
            Leave();
            return;
        }
        choice.SetSakusen();
        Bridge.Instance.RoREZEndPrefab(EPrefab.Menu09_strategy03);
        Bridge.Instance.RoREZEndLayer(Layer);
    }

    /// <summary>Back to the other tactics.</summary>
    public void Leave()
    {
        Bridge.Instance.RoREZEndLayer(Layer);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu09_strategy03);
    }
}

public sealed class Menu09_strategy05_Controller : TacticsWindowController<Menu09_strategy05_View>
{
    protected override void Leave() => m_View.Leave();
}
