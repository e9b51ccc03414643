using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Who fights, and where: front row, back row, and those who wait. It is a page of the strategy; a message can open it too, and
/// tells so by a parameter.
/// </summary>
public sealed class Menu09_Strategy_View : ScreenView, IStrategyPage
{
    const int Fighters = 3;

    readonly Info.Tairetu line = new();
    readonly Info.Jinkei formations = new();
    PartyPlaces places = null!;
    UiText prompt = null!;

    /// <summary>The character whose card the player comes from.</summary>
    int character;

    int focused;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_Strategy", static () => new Menu09_Strategy_View(), static () => new Menu09_Strategy_Controller(),
            static () => [new() { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StrategyMenu) { Layer = 3 }, new(EPrefab.Menu_Base) { Layer = 4 }] }]);

    public bool IsOfMessage { get; private set; }

    public int Member => Math.Max(Bridge.Menu.GetListPartyMember().IndexOf(character), 0);

    protected override void Initialize(UiMapper map)
    {
        IsOfMessage = Driver.GetParamLength(Layer) > 0;
        var (phase, party) = (Bridge.Instance.GetPhase(Layer), Bridge.Menu.GetListPartyMember());
        character = IsOfMessage ? phase : party[Math.Clamp(phase, 0, party.Count - 1)];
        prompt = map.Get<UiText>("title/TEXT2");
        places = new PartyPlaces(map, "formation/cha_side", Press);
        places.Show(line.NarabiList);
        focused = Math.Max(line.NarabiList.IndexOf(character), 0);
        Arrange(map, party.Count);
        ConnectKeys(party.Count);
        ShowPrompt();
    }

    /// <summary>A small party needs fewer places. They stay in the middle.</summary>
    void Arrange(UiMapper map, int members)
    {
        for (var place = 0; place < PartyPlaces.Count; place++)
            places.Buttons[place].Root.Active = place % PartyPlaces.InRow < Height(place / PartyPlaces.InRow, members);
        if (members > Fighters)
            return;
        map.Get("formation/frame/hikae").Active = false;
        var (first, below, beside) = (Corner(0), Corner(1), Corner(PartyPlaces.InRow));
        map.Get<UiRect>("formation").AnchoredPosition += new Vector2((beside.X - first.X) / 2, 0);
        map.Get<UiRect>("formation/cha_side").AnchoredPosition += new Vector2(0, (Fighters - members) * (below.Y - first.Y) / 2);

        Vector2 Corner(int place) => places.Buttons[place].Root.Get<UiRect>()!.AnchoredPosition;
    }

    /// <summary>How many places a row has, which stands on the screen as a column.</summary>
    static int Height(int row, int members) => row < 2 ? Math.Min(members, Fighters) : Math.Max(members - Fighters, 0);

    /// <summary>From each end the keys lead on to the other one. Beside a place without a neighbour the next one above counts.</summary>
    void ConnectKeys(int members)
    {
        var rows = members > Fighters ? 3 : 2;
        for (var row = 0; row < rows; row++)
            for (var place = 0; place < Height(row, members); place++)
            {
                var (move, height) = (At(row, place).Move, Height(row, members));
                (move.Up, move.Down) = (At(row, (place + height - 1) % height), At(row, (place + 1) % height));
                (move.Left, move.Right) = (At((row + rows - 1) % rows, place), At((row + 1) % rows, place));
            }
        InputFocus.SetFocusAdd(Layer, places.Buttons, place => focused = place);

        UiTairetuButton At(int row, int place) => places.Buttons[row * PartyPlaces.InRow + Math.Min(place, Height(row, members) - 1)];
    }

    /// <summary>With keys the cursor begins on the tabs, where there are several.</summary>
    public override void Setup()
    {
        var focus = InputFocus.Instance!;
        focus.FocusSet(places.Buttons[focused]);
        focus.SetCursorActiveAction(Layer, SetCursorActive);
        focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), SetCursorActive, isNotList: false);
    }

    void SetCursorActive(bool active) => places.Buttons[focused].SetSelected(active);

    public override void Run() => places.Run();

    /// <summary>The figures of those who no longer fight go.</summary>
    public override void DestroyBegin() => line.CheckBattleMember();

    // Somebody is picked, then put down

    void ShowPrompt() => prompt.Text = places.Picked < 0 ? "移動させたいキャラを選んでください。" : "移動させたい場所を選んでください。";

    void Press(int place)
    {
        if (DisableButton || (places.Picked < 0 && places.People[place] < 0))
            return;
        if (InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SetTabSelectMode(Layer, false); // a tap takes the cursor along
        Bridge.Sound.PlaySeOK();
        if (places.Picked < 0)
            places.Pick(place, isExchange: false);
        else if (place == places.Picked)
            places.Drop();
        else
            Move(place);
        ShowPrompt();
    }

    void Move(int place)
    {
        if (formations.GetNowJinkeiID != 0)
            formations.LeaveFormation(); // they need a full party, and this page is for smaller ones
        formations.MoveInLine(place, places.Picked);
        line.Refresh(false, -1);
        places.Show(line.NarabiList);
        Bridge.Instance.SendCommand(ECommand.ChangeFormation, EPrefab.Menu_Base, [0]);
    }

    public bool GiveUp()
    {
        if (places.Picked < 0)
            return false;
        Bridge.Sound.PlaySeCancel();
        places.Drop();
        ShowPrompt();
        return true;
    }

    /// <summary>The message that opened the screen goes on.</summary>
    public void EndMessage() => line.TairetuEnd();
}

public sealed class Menu09_Strategy_Controller : StrategyPageController<Menu09_Strategy_View>
{
    /// <summary>Below a message nobody else hears the key. Tabs and panels lie over the page there, too.</summary>
    protected override bool WatchesBack => m_View.IsOfMessage && !Bridge.Instance.IsDialogRunning;

    protected override void Back()
    {
        if (!m_View.IsOfMessage)
        {
            base.Back();
            return;
        }
        if (m_View.GiveUp())
            return;
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        m_View.EndMessage();
        Bridge.Instance.RoREZEnd();
    }
}
