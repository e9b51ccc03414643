using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// The party takes up a formation, or its members change places within one. The key in the corner leads from the list to the members
/// and back.
/// </summary>
public sealed class Menu_Jinkei_View : FormationListView
{
    UiSoftButton softButton = null!;

    /// <summary>The places have the cursor, not the list.</summary>
    bool isMoving;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu_Jinkei", static () => new Menu_Jinkei_View(), static () => new Menu_Jinkei_Controller(),
            static () => [new() { Layer = 5, With = [new(EPrefab.Menu_Base) { Layer = 4 }], Prepare = Examples.ExampleParty.LearnFormations }]);

    protected override void Initialize(UiMapper map)
    {
        softButton = map.GetElement<UiSoftButton>("soft_L_sc_button");
        softButton.SetOnClickAction(ChangeMode);
        softButton.SetSpecialKeyX(Layer);
        if (formations.GetNowJinkeiID == UsualOrder)
            formations.JinkeiStandardUpDate();
        FindFormations(map, Press);
        Places.MayDrag = false;
        InputFocus.ButtonKeyConnectAllY(Places.Buttons, PartyPlaces.InRow, isBesideLoopOff: true);
        InputFocus.SetFocusAdd(Layer, Places.Buttons, null);
        InputFocus.ISelectableListSet(Layer, m_UiScrollListV); // the keys begin on the list
    }

    public override void Selected(int index)
    {
        if (!isMoving)
            base.Selected(index);
    }

    protected override void Decide()
    {
        Bridge.Sound.PlaySeOK();
        TakeUp();
    }

    void TakeUp()
    {
        formations.SetJinkeiState(Chosen);
        formations.SetJinkeiBtlPos(Chosen);
        ShowChange();
    }

    void ChangeMode()
    {
        if (DisableButton)
            return;
        Places.Drop();
        Bridge.Sound.PlaySeOK();
        SetMoving(!isMoving);
    }

    void SetMoving(bool isMoving)
    {
        this.isMoving = Places.MayDrag = isMoving;
        softButton.SetText(isMoving ? "陣形選択" : "隊列変更");
        ShowPrompt();
        m_UiScrollListV.InvokeCreatedObjects<JinkeiElements>(row =>
        {
            row.IsResting = isMoving;
            row.SetSelected(row.IsSelected);
        });
        Bridge.Sound.SetSeSkip();
        if (isMoving)
            InputFocus.Instance!.FocusSet(Places.Buttons[FirstPerson()]);
        else
            InputFocus.Instance!.FocusSet(m_UiScrollListV);
        Bridge.Sound.ClearSeSkip();
    }

    int FirstPerson()
    {
        var place = 0;
        while (place < PartyPlaces.Count - 1 && Places.People[place] < 0)
            place++;
        return place;
    }

    void ShowPrompt() => Prompt.Text = !isMoving ? "設定したい陣形を選択してください。"
        : Places.Picked < 0 ? "移動させたいキャラを選んでください。"
        : "移動させたい場所を選んでください。";

    void Press(int place)
    {
        if (DisableButton || !isMoving)
            return;
        var (picked, isExchange) = (Places.Picked, Chosen != UsualOrder);
        if (Places.People[place] < 0 && (picked < 0 || isExchange))
            return;
        Bridge.Sound.PlaySeOK();
        Places.TakeCursor(place);
        if (picked < 0)
            Places.Pick(place, isExchange);
        else if (place == picked)
            Places.Drop();
        else
        {
            if (isExchange)
                formations.ChangeJinkeiNarabiPos(Chosen, place, picked);
            else
            {
                if (formations.GetNowJinkeiID != UsualOrder)
                    TakeUp(); // the party's own order is the one in which it stands
                formations.MoveInLine(place, picked);
                Bridge.Instance.SendCommand(ECommand.ChangeFormation, EPrefab.Menu_Base, [0]);
            }
            ShowChange();
        }
        ShowPrompt();
    }

    /// <summary>Back leads from somebody who is picked to the places, and from there to the list.</summary>
    public bool GiveUp()
    {
        if (!isMoving)
            return false;
        Bridge.Sound.PlaySeCancel();
        if (Places.Picked < 0)
            SetMoving(false);
        else
            Places.Drop();
        ShowPrompt();
        return true;
    }
}

public sealed class Menu_Jinkei_Controller : ScreenController<Menu_Jinkei_View>
{
    protected override void Back()
    {
        if (m_View.GiveUp())
            return;
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        Bridge.Instance.RoREZEndLayer(Layer);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu09_Strategy04);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu_ComTab);
    }
}
