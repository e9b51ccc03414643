using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The order of a full party, with the formation that it has taken up. A button leads to the others.</summary>
public sealed class Menu09_Strategy04_View : ScreenView, IStrategyPage
{
    readonly Info.Tairetu line = new();
    readonly Info.Jinkei formations = new();
    PartyPlaces places = null!;
    JinkeiElements formation = null!;
    UiButton change = null!;
    UiText prompt = null!;
    UiText[] lines = [];
    int character;

    /// <summary>Where the cursor returns to from the tabs.</summary>
    ISelectable focused = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_Strategy04", static () => new Menu09_Strategy04_View(), static () => new Menu09_Strategy04_Controller(),
            static () => [new() { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StrategyMenu2) { Layer = 3 }, new(EPrefab.Menu_Base) { Layer = 4 }], Prepare = Examples.ExampleParty.LearnFormations }]);

    public int Member => Math.Max(Bridge.Menu.GetListPartyMember().IndexOf(character), 0);

    protected override void Initialize(UiMapper map)
    {
        var party = Bridge.Menu.GetListPartyMember();
        character = party[Math.Clamp(Bridge.Instance.GetPhase(Layer), 0, party.Count - 1)];
        (prompt, lines) = (map.Get<UiText>("title/TEXT2"), ElementDescription.Lines(map, "category1_setumei/TEXT", 3));
        formation = map.GetElement<JinkeiElements>("formation_BTN/formation_button");
        formation.SetSelected(false);
        places = new PartyPlaces(map, "cha_side", Press);
        change = new UiButton(map.Get("replace_button"), PartyPlaces.Count);
        change.SetOnClickListener(_ => OpenFormations());
        InputFocus.SetSpecialKeyActionX(OpenFormations, Layer);
        ShowFormation();
        InputFocus.SetFocusAdd(Layer, places.Buttons, place =>
        {
            focused = places.Buttons[place];
            ConnectKeys();
        });
        InputFocus.SetFocusAdd(Layer, [change], _ => focused = change);
        focused = places.Buttons[Math.Max(line.NarabiList.IndexOf(character), 0)];
        InputFocus.ISelectableListSet(Layer, focused);
        ConnectKeys();
    }

    /// <summary>The button lies above and below the places, until somebody is picked.</summary>
    void ConnectKeys()
    {
        if (places.Picked >= 0)
            InputFocus.ButtonKeyConnectAllY(places.Buttons, PartyPlaces.InRow, isBesideLoopOff: true);
        else
            InputFocus.ButtonKeyConnectAllYPlus(places.Buttons, change, PartyPlaces.InRow, focused.Id / PartyPlaces.InRow + 1, isBesideLoopOff: true);
    }

    /// <summary>With keys the cursor begins on the tabs.</summary>
    public override void Setup()
    {
        var focus = InputFocus.Instance!;
        focus.FocusSet(focused);
        focus.SetCursorActiveAction(Layer, SetCursorActive);
        focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), SetCursorActive, isNotList: false);
    }

    void SetCursorActive(bool active) => focused.SetSelected(active && Driver.KeyInputFlag);

    public override void WakeupEnd() => ShowFormation();

    void ShowFormation()
    {
        var inForce = formations.GetNowJinkeiID;
        if (inForce == 0)
            formations.JinkeiStandardUpDate();
        ElementDescription.Fill(lines, formations.GetJinkeiDescription(inForce));
        ShowPeople();
    }

    void ShowPeople()
    {
        line.Refresh(false, -1);
        places.Show(line.NarabiList);
        var inForce = formations.GetNowJinkeiID;
        formation.Show(formations.GetJinkeiName(inForce), formations.GetPeople(inForce), isInForce: true);
        ShowPrompt();
    }

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
            SetCursorActive(!InputFocus.Instance!.GetIsTabMode(Layer));
        places.Run();
        change.Run();
    }

    /// <summary>The figures of those who no longer fight go.</summary>
    public override void DestroyBegin() => line.CheckBattleMember();

    void ShowPrompt() => prompt.Text = places.Picked < 0 ? "移動させたいキャラを選んでください。" : "移動させたい場所を選んでください。";

    void Press(int place)
    {
        if (DisableButton)
            return;
        var (picked, isExchange) = (places.Picked, formations.GetNowJinkeiID != 0);
        if (places.People[place] < 0 && (picked < 0 || isExchange))
            return;
        LeaveTabs();
        Bridge.Sound.PlaySeOK();
        if (picked < 0)
            places.Pick(place, isExchange);
        else if (place == picked)
            places.Drop();
        else
        {
            formations.MoveInLine(place, picked);
            ShowPeople();
            Bridge.Instance.SendCommand(ECommand.ChangeFormation, EPrefab.Menu_Base, [0]);
        }
        ShowPrompt();
        ConnectKeys();
    }

    /// <summary>A tap takes the cursor along.</summary>
    void LeaveTabs()
    {
        if (InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SetTabSelectMode(Layer, false);
    }

    public bool GiveUp()
    {
        if (places.Picked < 0)
            return false;
        Bridge.Sound.PlaySeCancel();
        places.Drop();
        ShowPrompt();
        ConnectKeys();
        return true;
    }

    void OpenFormations()
    {
        if (DisableButton)
            return;
        LeaveTabs();
        places.Drop();
        ShowPrompt();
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
