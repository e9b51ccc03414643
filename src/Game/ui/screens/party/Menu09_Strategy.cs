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
public sealed class Menu09_Strategy_View : LineOrderView
{
    const int Fighters = 3;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_Strategy", static () => new Menu09_Strategy_View(), static () => new Menu09_Strategy_Controller(),
            static () => [new() { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StrategyMenu) { Layer = 3 }, new(EPrefab.Menu_Base) { Layer = 4 }] }]);

    public bool IsOfMessage { get; private set; }

    protected override void Initialize(UiMapper map)
    {
        IsOfMessage = Driver.GetParamLength(Layer) > 0;
        var (phase, party) = (Bridge.Instance.GetPhase(Layer), Bridge.Menu.GetListPartyMember());
        FindPlaces(map, "formation/cha_side", IsOfMessage ? phase : party[Math.Clamp(phase, 0, party.Count - 1)]);
        Arrange(map, party.Count);
        ConnectKeys(party.Count);
    }

    /// <summary>A small party needs fewer places. They stay in the middle.</summary>
    void Arrange(UiMapper map, int members)
    {
        for (var place = 0; place < PartyPlaces.Count; place++)
            Places.Buttons[place].Root.Active = place % PartyPlaces.InRow < Height(place / PartyPlaces.InRow, members);
        if (members > Fighters)
            return;
        map.Get("formation/frame/hikae").Active = false;
        var (first, below, beside) = (Corner(0), Corner(1), Corner(PartyPlaces.InRow));
        map.Get<UiRect>("formation").AnchoredPosition += new Vector2((beside.X - first.X) / 2, 0);
        map.Get<UiRect>("formation/cha_side").AnchoredPosition += new Vector2(0, (Fighters - members) * (below.Y - first.Y) / 2);

        Vector2 Corner(int place) => Places.Buttons[place].Root.Get<UiRect>()!.AnchoredPosition;
    }

    /// <summary>How many places a row has, which stands on the screen as a column.</summary>
    static int Height(int row, int members) => row < 2 ? Math.Min(members, Fighters) : Math.Max(members - Fighters, 0);

    /// <summary>From each end the keys lead on to the other one. Where a row is shorter, its last place is beside all that follow.</summary>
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
        InputFocus.SetFocusAdd(Layer, Places.Buttons, place => Focused = Places.Buttons[place]);

        UiTairetuButton At(int row, int place) => Places.Buttons[row * PartyPlaces.InRow + Math.Min(place, Height(row, members) - 1)];
    }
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
        EndScreens();
    }
}
