using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The order of the party: somebody is picked and put down elsewhere, and whoever stands there takes his place.</summary>
public abstract class LineOrderView : ScreenView, IStrategyPage
{
    protected readonly Info.Jinkei formations = new();
    readonly Info.Tairetu line = new();
    UiText prompt = null!;

    /// <summary>The character whose card the player comes from.</summary>
    int character;

    protected PartyPlaces Places { get; private set; } = null!;

    /// <summary>Where the cursor is, or returns to from the tabs.</summary>
    protected ISelectable Focused { get; set; } = null!;

    public int Member => Math.Max(Bridge.Menu.GetListPartyMember().IndexOf(character), 0);

    /// <summary>A formation is in force: its places stay the same, only people are exchanged.</summary>
    protected virtual bool IsExchange => false;

    protected void FindPlaces(UiMapper map, string path, int character)
    {
        this.character = character;
        prompt = map.Get<UiText>("title/TEXT2");
        Places = new PartyPlaces(map, path, Press);
        Focused = Places.Buttons[Math.Max(line.NarabiList.IndexOf(character), 0)];
        ShowPeople();
    }

    /// <summary>With keys the cursor begins on the tabs, where there are several.</summary>
    public override void Setup()
    {
        var focus = InputFocus.Instance!;
        focus.FocusSetSilent(Focused);
        focus.SetCursorActiveAction(Layer, SetCursorActive);
        focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), SetCursorActive, isNotList: false);
    }

    void SetCursorActive(bool active) => Focused.SetSelected(active && Driver.KeyInputFlag);

    protected virtual void ShowPeople()
    {
        line.Refresh(false, -1);
        Places.Show(line.NarabiList);
        ShowPrompt();
    }

    /// <summary>Somebody was picked or put down.</summary>
    protected virtual void ShowPrompt()
        => prompt.Text = Places.Picked < 0 ? "移動させたいキャラを選んでください。" : "移動させたい場所を選んでください。";

    void Press(int place)
    {
        var picked = Places.Picked;
        if (DisableButton || Places.People[place] < 0 && (picked < 0 || IsExchange))
            return;
        LeaveTabs();
        Bridge.Sound.PlaySeOK();
        Places.TakeCursor(place);
        if (picked < 0)
            Places.Pick(place, IsExchange);
        else if (place == picked)
            Places.Drop();
        else
            Move(place, picked);
        ShowPrompt();
    }

    void Move(int place, int picked)
    {
        if (!IsExchange && formations.GetNowJinkeiID != 0)
            formations.LeaveFormation(); // it needs more people than there are
        formations.MoveInLine(place, picked);
        ShowPeople();
        Bridge.Instance.SendCommand(ECommand.ChangeFormation, EPrefab.Menu_Base, [0]);
    }

    public bool GiveUp()
    {
        if (Places.Picked < 0)
            return false;
        Bridge.Sound.PlaySeCancel();
        Places.Drop();
        ShowPrompt();
        return true;
    }

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
            SetCursorActive(!InputFocus.Instance!.GetIsTabMode(Layer));
        Places.Run();
    }

    /// <summary>The figures of those who no longer fight go.</summary>
    public override void DestroyBegin() => line.CheckBattleMember();

    /// <summary>The message that opened the screen goes on.</summary>
    public void EndMessage() => line.TairetuEnd();
}
