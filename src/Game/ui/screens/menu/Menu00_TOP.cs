using System.Numerics;
using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu00_TOP;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The main menu: eight entries, the party, the goal of the story and what the party owns.</summary>
public sealed class Menu00_TOP_View : ViewBase
{
    /// <summary>One of the screens that an entry opens. <paramref name="Class"/> names its classes when they are not those of the template.</summary>
    readonly record struct Link(EPrefab Screen, int Layer, int Phase, string? Class = null);

    /// <summary>An entry: its place in the template, its caption, and the screens that it opens, the most important first.</summary>
    readonly record struct Entry(string Path, string Text, params Link[] Opens);

    /// <summary>Two nodes bear the names that their entries had before they changed places.</summary>
    static readonly Entry[] entries =
    [
        new("item_button", "アイテム", new(EPrefab.Menu01_item, 2, 0), new(EPrefab.Menu_ComTab, 3, (int)EComTab.ItemMenu), new(EPrefab.Menu_Base, 4, 0)),
        new("makaizou_button", "ドール管理", new(EPrefab.Menu09_Doll_Equip, 1, 0), new(EPrefab.Menu_ComTab, 2, (int)EComTab.StatusChar)),
        new("sugoroku_button", "クラフト", new(EPrefab.Menu_Craft, 1, 1), new(EPrefab.Menu_ComTab, 2, (int)EComTab.CraftMenu)),
        new("mission_button", "表彰", new(EPrefab.Menu06_Trophy, 1, -1), new(EPrefab.Menu_ComTab, 2, (int)EComTab.TrophyMenu, "Menu06_Trophy_Tab")),
        new("shop_button", "ショップ", new Link(EPrefab.MenuSystemTab, 4, 5)),
        new("save_load_button", "シナリオ", new(EPrefab.Menu08_Quest, 2, 0), new(EPrefab.Menu_ComTab, 3, (int)EComTab.Quest), new(EPrefab.Menu_Base, 4, 0)),
        new("scenario_button", "セーブロード", new Link(EPrefab.MenuSystemTab, 4, 1)),
        new("option_button", "システム", new Link(EPrefab.MenuSystemTab, 4, 12)),
    ];

    /// <summary>Larger parties stand on narrower cards.</summary>
    const int MostOnWideCards = 4;

    readonly List<UiTab> m_MainTabList = [];
    readonly List<UiCharButton> m_CharButtonList = [];
    readonly Info.Char infoChar = new(Info.Char.Now, -1, false);
    readonly Info.System infoSystem = new();
    readonly Sprite?[] portraits = new Sprite?[Hensu.PartySlots];
    UiQuest m_Quest = null!;
    UiWord m_Word = null!;
    UiGoldTime m_TimeGold = null!;

    /// <summary>A frame that holds four or more members together.</summary>
    UiImage? m_CharBackImage;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu00_TOP", static () => new Menu00_TOP_View(), static () => new Menu00_TOP_Controller(),
            static () =>
            [
                new(),
                new(1) { Prepare = static core => Examples.ExampleParty.Keep(core, 4) },
            ]);

    public IReadOnlyList<UiTab> MainTabs => m_MainTabList;

    public IReadOnlyList<UiCharButton> CharButtons => m_CharButtonList;

    /// <summary>The boxes with the goal and with what somebody says to it.</summary>
    public UiRect[] Balloons => [m_Quest.Root.Get<UiRect>()!, m_Word.Root.Get<UiRect>()!];

    bool IsLarge => infoChar.MemberMax > MostOnWideCards;

    Menu00_TOP_Controller Controller => (Menu00_TOP_Controller)Driver.GetController(Layer)!;

    protected override void Initialize(UiMapper map)
    {
        var atlas = new RoREZSpriteAtlas(this);
        for (var chr = 0; chr < portraits.Length; chr++)
            if (atlas.GetSprite($"cha_{chr + 1}") is { } whole)
                portraits[chr] = IsLarge ? MiddleOf(whole) : whole;
        atlas.Release();
        UtilityUI.SetTitleText(map, "メニュー");
        if (infoChar.MemberMax >= MostOnWideCards)
        {
            m_CharBackImage = map.Get<UiImage>(IsLarge ? "party_5" : "party_4");
            m_CharBackImage.Object.Active = true;
        }
        MakeCards(map);
        map.Rebuild();
        for (var i = 0; i < entries.Length; i++)
        {
            var tab = new UiTab(map.GetMapper(entries[i].Path), setTab2: true);
            tab.SetId(i);
            tab.SetTabMax(entries.Length);
            tab.SetText(entries[i].Text);
            tab.SetPushAnimeOn();
            tab.SetSelectTabMode(true);
            tab.SetOnClickAction(DecidedMain);
            m_MainTabList.Add(tab);
        }
        (m_Quest, m_Word) = (new UiQuest(map.GetMapper("frame_q")), new UiWord(map.GetMapper("frame_c")));
        m_TimeGold = new UiGoldTime(map);
        ShowTabs();
        ShowQuest();
        ShowMoney();
        ConnectKeys();
    }

    /// <summary>What a narrow card has room for.</summary>
    static Sprite MiddleOf(Sprite whole)
    {
        const float Width = 124;
        return whole with { Cut = whole.Cut with { X = whole.Cut.X + (whole.Cut.Width - Width) / 2, Width = Width } };
    }

    void MakeCards(UiMapper map)
    {
        map.Get("top_cockpit").Active = !IsLarge;
        map.Get("top_5_cockpit").Active = IsLarge;
        m_CharButtonList.AddRange(CreateLayout<UiCharButton>(map, IsLarge ? "top_cha_waku_mini_BTN" : "top_cha_waku_BTN", infoChar.MemberMax));
        Layout.CenteringH(m_CharButtonList, 0, -1);
        for (var i = 0; i < m_CharButtonList.Count; i++)
        {
            m_CharButtonList[i].SetId(i);
            m_CharButtonList[i].SetOnClickAction(DecidedChar);
        }
        ShowMembers();
    }

    // Keys

    /// <summary>Left and right lead from the entries to the party and, at its ends, back to the entry that was left.</summary>
    void ConnectKeys()
    {
        var focus = InputFocus.Instance!;
        InputFocus.ButtonKeyConnectLR(m_CharButtonList);
        InputFocus.ButtonKeyConnectUD(m_MainTabList);
        foreach (var tab in m_MainTabList)
            (tab.Move.Left, tab.Move.Right) = (m_CharButtonList[^1], m_CharButtonList[0]);
        LeadBackTo(0);
        InputFocus.SetFocusAdd(Layer, m_CharButtonList, null);
        InputFocus.SetFocusAdd(Layer, m_MainTabList, LeadBackTo);
        if (Driver.KeyInputFlag)
            focus.FocusSet(m_MainTabList[0]);
    }

    void LeadBackTo(int tab) => m_CharButtonList[0].Move.Left = m_CharButtonList[^1].Move.Right = m_MainTabList[tab];

    // What is shown

    /// <summary>Entries that the story keeps closed are grey, and others may have news.</summary>
    public void ShowTabs()
    {
        for (var i = 0; i < m_MainTabList.Count; i++)
        {
            var isLocked = infoSystem.IsMenuLock(i);
            m_MainTabList[i].SetGrayDown(isLocked);
            m_MainTabList[i].ShowIconInfo(!isLocked && Bridge.Menu.IsNewNotice(i));
        }
    }

    public void ShowQuest()
    {
        var lines = Bridge.Menu.GetNowQuestText();
        m_Quest.SetPlaceText(lines[0]);
        m_Quest.SetPurposeText(lines[1]);
        m_Word.SetFaceImage(Bridge.Menu.GetCharWordSprite());
        m_Word.SetText(Bridge.Menu.GetCharWordText());
    }

    public void ShowMoney()
    {
        m_TimeGold.SetGold(infoSystem.Gold);
        m_TimeGold.SetGuild(infoSystem.GuildPoint);
        m_TimeGold.SetKakin(infoSystem.KakinPoint);
        m_TimeGold.SetTicket(infoSystem.TicketPoint);
        m_TimeGold.SetTime(infoSystem.PlayTime);
        m_TimeGold.SetStone1(infoSystem.Stone1);
        m_TimeGold.SetStone2(infoSystem.Stone2);
        m_TimeGold.SetStone3(infoSystem.Stone3);
        m_TimeGold.SetStone4(infoSystem.Stone4);
        m_TimeGold.SetStone5(infoSystem.Stone5);
        m_TimeGold.SetStone6(infoSystem.Stone6);
        var isBonus = infoSystem.IsDropItemUse();
        m_TimeGold.SetDropItemActive(isBonus);
        if (isBonus)
            m_TimeGold.SetDropTime(infoSystem.DropTime);
    }

    /// <summary>Reads one character anew, or all.</summary>
    public void ShowMembers(int charaID = -1)
    {
        infoChar.MemberListRefresh(Info.Char.Now, -1);
        infoChar.CharRefresh(Info.Char.Now);
        for (var i = 0; i < m_CharButtonList.Count; i++)
            if (charaID == -1 || m_CharButtonList[i].CharaID == charaID)
                Show(m_CharButtonList[i], infoChar.GetPartyMemberInfo(i));
    }

    void Show(UiCharButton card, Info.Char.CharInfo member)
    {
        var chr = card.CharaID = member.ChrNo;
        card.SetName(member.Name);
        card.SetSprite(portraits[chr]);
        card.SetLevel(member.Level);
        card.SetStatus(member.HP, member.MaxHP, member.MP, member.MaxMP, member.SP, member.MaxSP);
        card.SetBattery(DollCtrl.GetBattery(chr), DollCtrl.GetBatteryMaxPercent(chr));
        card.SetDollFace(chr);
        card.SetBatteryActive(DollCtrl.IsDollEnable());
    }

    /// <summary>How much of the party's frame is there, 0 to 1.</summary>
    public void ShowFrame(float part) => m_CharBackImage?.Color = Color.White.WithAlpha(part);

    /// <summary>Every frame: the cursor pulses.</summary>
    public void Run()
    {
        foreach (var tab in m_MainTabList)
            tab.Run();
        foreach (var card in m_CharButtonList)
            card.Run();
    }

    // What the player chooses

    void DecidedMain(int id)
    {
        if (!Controller.IsOpen)
        {
            Controller.ChooseLater(() => DecidedMain(id));
            return;
        }
        Bridge.Sound.PlaySeOK();
        var opens = entries[id].Opens;
        if (infoSystem.IsMenuLock(id))
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, infoSystem.GetMenuLockMsg(id));
        else
        {
            Controller.Rest();
            Bridge.Instance.SetNotFlipWait(3, () => Open(opens));
        }
    }

    void Open(Link[] links)
    {
        Tab.SetTabNo(0);
        Bridge.Instance.RoREZSleep(Layer);
        foreach (var link in links.AsSpan(1)) // built first, so that the first screen finds them
            Bridge.Instance.RoREZStack(link.Screen, link.Layer, link.Phase, null, link.Class);
        Bridge.Instance.RoREZAdd(links[0].Screen, links[0].Layer, links[0].Phase);
    }

    void DecidedChar(int id)
    {
        if (!Controller.IsOpen)
        {
            Controller.ChooseLater(() => DecidedChar(id));
            return;
        }
        Bridge.Sound.PlaySeOK();
        Controller.Rest();
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZAdd(EPrefab.Menu04_Status_00, Layer + 1, id);
    }
}

/// <summary>
/// The entries slide in from the left, the goal from below, the party from above one after the other; closing, they go the same
/// way. The game itself closes the menu: it hears the back key.
/// </summary>
public sealed class Menu00_TOP_Controller : ControllerBase
{
    enum EPhase
    {
        Init,
        Run,

        /// <summary>Another screen has been chosen and lies over this one.</summary>
        Sleep,

        Exit,
    }

    /// <summary>One clock for entries and goal, then one for each member.</summary>
    const int ACT_TIME_MAX = 1 + Hensu.PartySlots, MENU_OPEN_TIME = 10;

    /// <summary>How far things are away at first.</summary>
    const float TabsAway = 340, BalloonsAway = 100, CardsAway = 520;

    /// <summary>A control that slides, from where the template has it.</summary>
    readonly record struct SMoveCtrl(UiRect Rect, Vector2 Home, Vector2 Away, int Clock);

    readonly int[] time = new int[ACT_TIME_MAX], wait = new int[ACT_TIME_MAX];
    readonly List<SMoveCtrl> moves = [];

    /// <summary>Frames until the party's frame comes, and for which it fades in or out.</summary>
    const int FrameWaits = 7, FrameFades = 10;

    int frameTime = FrameWaits + FrameFades;
    EPhase m_Phase;

    Menu00_TOP_View View => (Menu00_TOP_View)ViewBase!;

    /// <summary>The player may choose.</summary>
    public bool IsOpen => m_Phase == EPhase.Run;

    /// <summary>Another screen is on its way.</summary>
    public void Rest() => m_Phase = EPhase.Sleep;

    Action? chosen;

    /// <summary>Who knows his way chooses while everything still slides in: that counts when it has come.</summary>
    public void ChooseLater(Action choice)
    {
        if (m_Phase == EPhase.Init)
            chosen ??= choice;
    }

    protected override void Setup()
    {
        foreach (var tab in View.MainTabs)
            Add(tab.Root.Get<UiRect>()!, new(-TabsAway, 0), 0);
        foreach (var balloon in View.Balloons)
            Add(balloon, new(0, -BalloonsAway), 0);
        for (var i = 0; i < View.CharButtons.Count; i++)
            Add(View.CharButtons[i].Root.Get<UiRect>()!, new(0, CardsAway), 1 + i);
        if (Bridge.Instance.GetPhase(Layer) == 0)
        {
            Start(from: MENU_OPEN_TIME, static clock => 2 * clock);
            frameTime = 0;
        }
        StepFrame(0);
        Place();
    }

    void Add(UiRect rect, Vector2 away, int clock) => moves.Add(new(rect, rect.AnchoredPosition, away, clock));

    void Start(int from, Func<int, int> waits)
    {
        for (var clock = 0; clock < ACT_TIME_MAX; clock++)
            (time[clock], wait[clock]) = (from, Math.Max(0, waits(clock)));
    }

    /// <summary>Moves everything on by a frame. True at the end.</summary>
    bool Slide(int end)
    {
        var isEnd = true;
        for (var clock = 0; clock < 1 + View.CharButtons.Count; clock++)
        {
            if (wait[clock] > 0)
                wait[clock]--;
            else
                time[clock] += Math.Sign(end - time[clock]);
            isEnd &= time[clock] == end;
        }
        Place();
        return isEnd;
    }

    void StepFrame(int step)
    {
        frameTime = Math.Clamp(frameTime + step, 0, FrameWaits + FrameFades);
        View.ShowFrame(Math.Max(frameTime - FrameWaits, 0) / (float)FrameFades);
    }

    void Place()
    {
        foreach (var (rect, home, away, clock) in moves)
            rect.AnchoredPosition = home + Vector2.Normalize(away) * Common.ExponentValueGet(away.Length(), time[clock], MENU_OPEN_TIME);
    }

    protected override void Run()
    {
        View.ShowMoney();
        StepFrame(m_Phase == EPhase.Exit ? -1 : 1);
        switch (m_Phase)
        {
            case EPhase.Init when Slide(end: 0):
                m_Phase = EPhase.Run;
                if (!Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_MENU_TOP, -1) && !Info.Chart.ChartDrawChk(Layer, Info.Chart.EMPTY_DOLL, -1))
                    chosen?.Invoke();
                break;
            case EPhase.Run:
                View.Run();
                break;
            case EPhase.Exit:
                Slide(end: MENU_OPEN_TIME);
                break;
        }
    }

    public override void WakeupEnd()
    {
        if (m_Phase != EPhase.Sleep)
            return;
        m_Phase = EPhase.Run;
        View.ShowMembers();
        View.ShowQuest(); // the goal names members, too
        View.ShowTabs();
        View.ShowMoney();
    }

    public override void EndStart()
    {
        if (m_Phase is EPhase.Init or EPhase.Run)
            Start(from: time[0], clock => View.CharButtons.Count - 1 - clock); // the last ones go first
        m_Phase = EPhase.Exit;
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.CockpitSelect:
                InputFocus.ISelectableListSet(Layer, View.CharButtons[Math.Clamp(param[0], 0, View.CharButtons.Count - 1)]);
                break;
            case ECommand.TopSetBalloon:
                View.ShowTabs();
                break;
            case ECommand.TopSetInfo:
                View.ShowMoney();
                break;
            case ECommand.TopCharaDataUpdate:
                View.ShowMembers(param[0]);
                break;
            case ECommand.TopQuestDataUpdate:
                View.ShowQuest();
                break;
        }
    }
}
