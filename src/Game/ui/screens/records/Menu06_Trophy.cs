using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Missions of one grade and their rewards; the phase is the grade, or -1 for the first one with something to do. A tap on a mission
/// receives its reward, or tells how it is done. On layer 0 the field lies behind it, otherwise the main menu.
/// </summary>
public sealed class Menu06_Trophy_View : RewardListView<MissionRow>
{
    readonly Action<int> tap;
    Info.Trophy info = null!;
    MissionRow last = null!;
    int grade;

    public Menu06_Trophy_View() => tap = Tap;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu06_Trophy", static () => new Menu06_Trophy_View(), static () => new Menu06_Trophy_Controller(),
            static () => [.. new[] { 1, 0 }.Select(static layer => new ScreenOpening(-1)
            {
                Layer = layer,
                Prepare = Examples.ExampleParty.EarnTrophies,
                With = [new(EPrefab.Menu_ComTab, (int)EComTab.TrophyMenu) { Name = "Menu06_Trophy_Tab", Template = EPrefab.Menu_ComTab, Layer = layer + 1 }],
            })]);

    /// <summary>The last mission of a grade stands below the list.</summary>
    public override int ItemMax => info.m_trophyData.Count - 1;

    protected override (bool Any, bool NoRoom) Waiting => (info.isClearMissionOnAll, info.isAllHousyuuHaveMax);

    protected override string NoRoomText => "受け取れる報酬アイテムが全て所持上限を超えるため、報酬を受け取れません。";

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UtilityUI.SetTitleText(map, "表彰");
        grade = Bridge.Instance.GetPhase(Layer) is >= 0 and var chosen ? chosen : Bridge.Menu.MissionNoneEndTab;
        info = new Info.Trophy(grade);
        last = map.GetElement<MissionRow>("housyu_button");
        last.SetOnClickAction(_ => Choose(ItemMax));
        last.Activate();
        InputFocus.SetSpecialKeyActionY(() => Choose(ItemMax), Layer);
        KeySign.Put(last.Root, PadButton.North);
        FindKeys(map);
        var pass = map.GetElement<UiSoftButton>("soft_sc_button_R");
        pass.SetOnClickAction(OpenPass);
        map.Get("soft_sc_button_R/bikkuri_icon").Active = info.IsBtlPassMissionCleared();
        InputFocus.SetSpecialKeyActionPlus(pass.SelectActionInvoke, Layer);
        KeySign.Put(pass.Root, PadButton.LeftTrigger);
        FindList(map, "p_mission_button");
        ShowAll(0, 0);
    }

    void ShowAll(int selected, int top)
    {
        ShowList(selected, top);
        last.Show(info.m_trophyData[^1]);
        ShowWaiting();
    }

    protected override void ShowRow(MissionRow row, int index)
    {
        row.Show(info.m_trophyData[index]);
        row.SetOnClickAction(tap);
    }

    protected override void ShowSelected() { }

    /// <summary>A tap acts at once; keys choose first.</summary>
    void Tap(int index)
    {
        if (!MayAct)
            return;
        if (index != m_Selected)
            Selected(index);
        Choose(index);
    }

    protected override void Decide() => Choose(m_Selected);

    void Choose(int place)
    {
        if (!MayAct)
            return;
        Bridge.Sound.PlaySeOK();
        var mission = info.m_trophyData[place];
        if (mission.isEnd)
            Tell("すでに報酬を受け取り済みです。");
        else if (!mission.isClear)
            Tell(string.Join('\n', mission.missionSetumei.Where(static line => line.Length > 0)));
        else if (info.IsHaveItemMax(place))
            Tell(info.IsGetItemName(place) + "の所持上限を超えるため受け取れません。");
        else
            Receive(place, place == ItemMax ? GreatLook : Look);
    }

    protected override void HandOver(int place)
    {
        info.MissionHousyuuSet(place);
        var (kinds, categories, bridge) = (info.GetItemPackCount(), info.GetItemCateCategoryCount(), Bridge.Instance);
        info = new Info.Trophy(grade);
        ShowAll(m_Selected, Top);
        for (var tab = 0; tab < info.GetMissionTabMax(); tab++)
            if (!info.isClearMissionOn[tab])
                bridge.SendCommand(ECommand.TabInfoDisable, Layer + 1, [tab]);
        ShowReceived(Layer + 2, kinds, categories, Info.Item.EItemType.MenuTrophyItem);
    }

    void OpenPass()
    {
        if (!MayAct)
            return;
        Bridge.Sound.PlaySeOK();
        if (IsOverField)
            info.ChangeBtlPassMode();
        Bridge.Instance.RoREZEndLayer(Layer + 1);
        Bridge.Instance.RoREZChange(EPrefab.Menu12_BtlPass00, Layer);
    }

    protected override void LeaveForMenu() => info.ChangeMenuMode();
}

public sealed class Menu06_Trophy_Controller : RewardListController<Menu06_Trophy_View, MissionRow>
{
    protected override void Opened() => Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_MISSION, -1);
}

/// <summary>The grades that are open, as tabs.</summary>
public sealed class Menu06_Trophy_Tab_View : Menu_ComTab_View
{
    static readonly string[] grades = ["初級", "中級", "上級", "極級"];

    [ModuleInitializer]
    internal static new void Register()
        => ScreenRegistry.Add("Menu06_Trophy_Tab", static () => new Menu06_Trophy_Tab_View(), static () => new Menu06_Trophy_Tab_Controller(),
            static () => [new((int)EComTab.TrophyMenu) { Template = EPrefab.Menu_ComTab, Layer = 2, Prepare = Examples.ExampleParty.EarnTrophies }]);

    protected override void Initialize(UiMapper map)
    {
        var info = new Info.Trophy(0);
        TabName = grades[..info.GetMissionTabMax()];
        TabSprite = info.GetTabIcon();
        InfoIconActive = info.isClearMissionOn;
        base.Initialize(map);
    }
}

public sealed class Menu06_Trophy_Tab_Controller : Menu_ComTab_Controller
{
    protected override void Initialize()
    {
        base.Initialize();
        (SetTabIdx, IsSendCommand) = (Bridge.Menu.MissionNoneEndTab, false);
        ActionSelect = grade => Bridge.Instance.RoREZChange(EPrefab.Menu06_Trophy, Layer - 1, grade);
    }
}
