using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// The places in which a member, or its doll, wears something, with the party's tabs on the next layer. The first tap selects a
/// place, the next one leads to what else would fit there. A mouse selects what it comes to, so that one click does. The phase is the
/// member to begin with.
/// </summary>
public abstract class GearPlacesView<TPlace> : ScreenView where TPlace : UiElementsBaseMove, new()
{
    protected readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);

    protected TPlace[] m_equipButton { get; private set; } = [];

    /// <summary>The member's place in the party.</summary>
    public int m_SelectPartyIndex { get; private set; }

    /// <summary>The selected place.</summary>
    public int SelectedButton { get; private set; }

    protected Info.Char.CharInfo Member => m_InfoChar.GetPartyMemberInfo(m_SelectPartyIndex);

    bool IsOnTabs => InputFocus.Instance!.GetIsTabMode(Layer);

    protected void FindPlaces(UiMapper map, params string[] paths)
    {
        m_equipButton = Array.ConvertAll(paths, map.GetElement<TPlace>);
        for (var i = 0; i < paths.Length; i++)
        {
            var place = i;
            m_equipButton[i].Button!.Clicked.Add(_ => Press(place));
        }
    }

    /// <summary>With several members and keys the cursor begins on their tabs.</summary>
    public override void Setup()
    {
        var focus = InputFocus.Instance!;
        Bridge.Instance.SendCommand(ECommand.TabSelect, Layer + 1, [m_SelectPartyIndex]);
        InputFocus.ButtonKeyConnectUD(m_equipButton);
        InputFocus.SetFocusAdd(Layer, m_equipButton, place =>
        {
            SelectedButton = place;
            ShowSelected();
        });
        focus.FocusSet(m_equipButton[SelectedButton]);
        focus.SetCursorActiveAction(Layer, SetCursorActive);
        focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), SetCursorActive, isNotList: false);
    }

    /// <summary>What the cursor goes to the tabs from, and comes back to.</summary>
    protected virtual ISelectable Chosen => m_equipButton[SelectedButton];

    void SetCursorActive(bool active) => Chosen.SetSelected(active);

    /// <summary>The tabs of the screen that has ended have told these ones, too, where the cursor was.</summary>
    public override void WakeupEnd()
    {
        Bridge.Instance.SendCommand(ECommand.TabSelectMode, Layer + 1, [IsOnTabs ? 1 : 0]);
        if (!Driver.KeyInputFlag)
            SetCursorActive(true);
    }

    public override void Run()
    {
        if (IsOnTabs && Chosen.IsSelected)
            SetCursorActive(false); // a dialog has given the cursor back to it
        foreach (var button in m_equipButton)
            button.Cursor!.Run(Driver.FrameCount);
    }

    public void SelectChar(int index)
    {
        if (index != m_SelectPartyIndex)
            Show(index);
    }

    /// <summary>Something else is worn now.</summary>
    public void Refresh()
    {
        m_InfoChar.CharRefresh(Info.Char.Now);
        Show(m_SelectPartyIndex);
    }

    protected void Show(int index)
    {
        m_SelectPartyIndex = index;
        Bridge.Menu.ShowChr = Member.ChrNo;
        ShowMember();
    }

    protected abstract void ShowMember();

    /// <summary>Another place is selected.</summary>
    protected virtual void ShowSelected() { }

    void Press(int place)
    {
        if (DisableButton)
            return;
        LeaveTabs();
        if (place != SelectedButton)
        {
            InputFocus.Instance!.FocusSet(m_equipButton[place]);
            return;
        }
        Bridge.Sound.PlaySeOK();
        InputFocus.ISelectableListSet(Layer, m_equipButton[place]);
        Decide(place);
    }

    /// <summary>The selected place was chosen.</summary>
    protected abstract void Decide(int place);

    /// <summary>Opens a list with its tab two layers above, and whatever was stacked before.</summary>
    protected void Open(EPrefab list, EComTab tab, int phase, params int[] param)
    {
        var bridge = Bridge.Instance;
        bridge.RoREZSleep(Layer);
        bridge.RoREZSleep(Layer + 1);
        bridge.RoREZStack(EPrefab.Menu_ComTab, Layer + 3, (int)tab);
        bridge.RoREZAdd(list, Layer + 2, phase, param);
    }
}

/// <summary>Leads such a screen: it hears which member was chosen, and that something else is worn.</summary>
public abstract class GearPlacesController<TView, TPlace> : ScreenController<TView>
    where TView : GearPlacesView<TPlace> where TPlace : UiElementsBaseMove, new()
{
    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.TabSelect when m_Phase == EPhase.Run:
                m_View.SelectChar(param[0]);
                break;
            case ECommand.ChangeEquip:
                m_View.Refresh();
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }
}
