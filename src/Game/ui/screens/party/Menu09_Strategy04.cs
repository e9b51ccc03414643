using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The order of a full party, with the formation that it has taken up. A button leads to the others.</summary>
public sealed class Menu09_Strategy04_View : LineOrderView
{
    JinkeiElements formation = null!;
    UiButton change = null!;
    UiText[] lines = [];

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_Strategy04", static () => new Menu09_Strategy04_View(), static () => new Menu09_Strategy04_Controller(),
            static () =>
            [
                new()
                {
                    Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StrategyMenu2) { Layer = 3 }, new(EPrefab.Menu_Base) { Layer = 4 }],
                    Prepare = Examples.ExampleParty.LearnFormations,
                },
            ]);

    protected override bool IsExchange => formations.GetNowJinkeiID != 0;

    protected override void Initialize(UiMapper map)
    {
        lines = ElementDescription.Lines(map, "category1_setumei/TEXT", 3);
        formation = map.GetElement<JinkeiElements>("formation_BTN/formation_button");
        formation.SetSelected(false);
        change = new UiButton(map.Get("replace_button"), PartyPlaces.Count);
        change.SetOnClickListener(_ => OpenFormations());
        InputFocus.SetSpecialKeyActionX(OpenFormations, Layer);
        KeySign.Put(change.Root, PadButton.West);
        var party = Bridge.Menu.GetListPartyMember();
        FindPlaces(map, "cha_side", party[Math.Clamp(Bridge.Instance.GetPhase(Layer), 0, party.Count - 1)]);
        InputFocus.SetFocusAdd(Layer, Places.Buttons, place => Focus(Places.Buttons[place]));
        InputFocus.SetFocusAdd(Layer, [change], _ => Focus(change));
        InputFocus.ISelectableListSet(Layer, Focused);
    }

    void Focus(ISelectable control)
    {
        Focused = control;
        ConnectKeys();
    }

    /// <summary>The button lies above and below the places, until somebody is picked.</summary>
    void ConnectKeys()
    {
        if (Places.Picked >= 0)
            InputFocus.ButtonKeyConnectAllY(Places.Buttons, PartyPlaces.InRow, isBesideLoopOff: true);
        else
            InputFocus.ButtonKeyConnectAllYPlus(Places.Buttons, change, PartyPlaces.InRow, Focused.Id / PartyPlaces.InRow + 1, isBesideLoopOff: true);
    }

    protected override void ShowPrompt()
    {
        base.ShowPrompt();
        ConnectKeys();
    }

    protected override void ShowPeople()
    {
        base.ShowPeople();
        var inForce = formations.GetNowJinkeiID;
        if (inForce == 0)
            formations.JinkeiStandardUpDate();
        formation.Show(formations.GetJinkeiName(inForce), formations.GetPeople(inForce), isInForce: true);
        ElementDescription.Fill(lines, formations.GetJinkeiDescription(inForce));
    }

    public override void WakeupEnd() => ShowPeople();

    public override void Run()
    {
        base.Run();
        change.Run();
    }

    void OpenFormations()
    {
        if (DisableButton)
            return;
        LeaveTabs();
        Bridge.Sound.PlaySeOK();
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZSleep(Layer + 1);
        Bridge.Instance.RoREZAdd(EPrefab.Menu_Jinkei, Layer + 3);
    }
}

public sealed class Menu09_Strategy04_Controller : StrategyPageController<Menu09_Strategy04_View>
{
    /// <summary>Explains formations once.</summary>
    protected override void Opened() => Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_HSHOUKAN, -1);
}
