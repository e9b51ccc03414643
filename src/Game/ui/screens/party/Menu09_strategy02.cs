using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// How each member fights by itself: a type, and how often it does each kind of thing. Whoever changes one of these has tactics of its
/// own from then on.
/// </summary>
public sealed class Menu09_strategy02_View : SettingListView<ChoiceRow>, IStrategyPage
{
    const int Type = 0, OwnType = 4;

    /// <summary>The rows from above.</summary>
    static readonly string[] names =
        ["作戦タイプ", "通常攻撃", "攻撃系ＳＰスキル", "サポート系ＳＰスキル", "攻撃系ジンフォース", "サポート系ジンフォース", "回復系アイテム"];

    static readonly string[] ofType = ["オートで戦う時の作戦をまとめて決めます。"], ofKind = ["オートで戦う時の使いかたです。変えると作戦タイプが「カスタム」になります。"];

    readonly Info.Char party = new(Info.Char.Now, -1, isLoad: false);
    readonly Info.Sakusen tactics = new();
    readonly List<UiCockpit> cockpits = [];

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu09_strategy02", static () => new Menu09_strategy02_View(), static () => new Menu09_strategy02_Controller(),
            static () => [new() { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StrategyMenu) { Layer = 3 }] }]);

    public int Member { get; private set; }

    int Character => party.GetPartyMemberInfo(Member).ChrNo;

    protected override bool HasTabs => true;

    protected override void Initialize(UiMapper map)
    {
        Member = Math.Clamp(Bridge.Instance.GetPhase(Layer), 0, party.MemberMax - 1);
        CreateLayout<UiCockpit>(map, "./cockpit/List/cha_waku", party.MemberMax, (cockpit, i) =>
        {
            var member = party.GetPartyMemberInfo(i);
            cockpit.SetId(i, member.ChrNo);
            cockpit.NumberInit();
            cockpit.SetFace(member.ChrNo);
            cockpit.SetZoku(member.GetCharaTopZokuIdx());
            cockpit.SetPointHP(member.HP, member.MaxHP);
            cockpit.SetPointMP(member.MP, member.MaxMP);
            cockpit.SetPointSP(member.SP, member.MaxSP);
            cockpit.SetOnClickAction((index, _) => ChooseMember(index));
            cockpits.Add(cockpit);
        });
        Layout.CenteringH(cockpits, 0, cockpits.Count);
        FindList(map, names.Length);
        var all = map.GetElement<UiSoftButton>("all_sc_button");
        all.SetOnClickAction(AskForAll);
        all.SetSpecialKeyX(Layer);
        InputFocus.SetSpecialKeyActionL(() => Turn(-1), Layer);
        InputFocus.SetSpecialKeyActionR(() => Turn(1), Layer);
        ShowMember();
    }

    /// <summary>With keys the cursor begins on the tabs.</summary>
    public override void Setup()
    {
        InputFocus.Instance!.SetCursorActiveAction(Layer, _ => MarkRows());
        InputFocus.Instance.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), _ => MarkRows(), isNotList: false);
        MarkRows();
    }

    // The chosen member

    void ShowMember()
    {
        foreach (var cockpit in cockpits)
            cockpit.SetCursorMode(cockpit.Id == Member ? ECursorMode.Decision : ECursorMode.None);
        ShowValues();
    }

    void ChooseMember(int index)
    {
        if (DisableButton || index == Member)
            return;
        Bridge.Sound.PlaySeCur();
        Member = index;
        SetChanging(false);
        if (Selected != Type)
        {
            Bridge.Sound.SetSeSkip();
            Select(Type);
            Bridge.Sound.ClearSeSkip();
        }
        ShowMember();
    }

    /// <summary>L and R turn what the cursor is on: members, or the pages while it is on the tabs.</summary>
    void Turn(int add)
    {
        if (DisableButton)
            return;
        if (InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SendCommandTabCursorAdd(add, isCheckSleep: true);
        else if (!IsChanging)
            ChooseMember((Member + add + party.MemberMax) % party.MemberMax);
    }

    // Its tactics

    protected override void ShowValue(ChoiceRow row)
    {
        row.SetName(names[row.Id]);
        row.SetValue(row.Id == Type ? tactics.GetSakusenName(Character) : tactics.GetLevelName(tactics.GetCharaSakusen(Character, row.Id - 1)));
    }

    protected override IReadOnlyList<string> GuideOf(int index) => index == Type ? ofType : ofKind;

    /// <summary>Right is more often. A tap goes through the levels the other way, beginning with "often".</summary>
    protected override void Step(int index, int direction)
    {
        if (index == Type)
            tactics.SetCharaSakusen(Character, direction);
        else
            StepLevel(index, -direction);
    }

    protected override void Decide(int index)
    {
        Bridge.Sound.PlaySeOK();
        if (index == Type)
            Step(index, 1);
        else
            StepLevel(index, 1);
        ShowValues();
    }

    void StepLevel(int index, int add)
    {
        BecomeOwn();
        tactics.SetSakusenCustomValue(Character, index - 1, add);
    }

    /// <summary>The member begins its own tactics with the levels that it had.</summary>
    void BecomeOwn()
    {
        var type = tactics.GetCharaSakusenNo(Character);
        if (type == OwnType)
            return;
        tactics.SetTypeCopyCustom(Character, type);
        tactics.SetCharaSakusenType(Character, OwnType);
    }

    public override void SetChanging(bool isChanging)
    {
        base.SetChanging(isChanging);
        if (!isChanging || Selected == Type)
            return;
        BecomeOwn();
        ShowValues();
    }

    public bool GiveUp()
    {
        if (!IsChanging)
            return false;
        Bridge.Sound.PlaySeCancel();
        SetChanging(false);
        return true;
    }

    // Everybody at once

    void AskForAll()
    {
        if (DisableButton)
            return;
        SetChanging(false);
        Bridge.Sound.PlaySeOK();
        Bridge.Instance.RoREZAdd(EPrefab.Menu09_strategy03, Layer + 2);
    }

    /// <summary>The questions are answered.</summary>
    public void EndAskForAll()
    {
        if (!tactics.IsSakusenAllChange)
            return;
        tactics.SakuseAllChangeFlgOff();
        ShowValues();
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "全員の作戦内容を変更しました。");
    }

    public override void Run()
    {
        base.Run();
        foreach (var cockpit in cockpits)
            cockpit.Run();
    }
}

public sealed class Menu09_strategy02_Controller : StrategyPageController<Menu09_strategy02_View>
{
    bool IsAsking => Bridge.Instance.IsContainPrefab(EPrefab.Menu09_strategy03);

    protected override void Setup()
    {
        base.Setup();
        Bridge.Menu.PanelMissionCounterAdd(2);
    }

    protected override void Step()
    {
        if (IsAsking)
            m_Phase = EPhase.Busy;
        else
            base.Step();
    }

    protected override void StepBusy()
    {
        if (IsAsking)
            return;
        m_Phase = EPhase.Run;
        m_View.EndAskForAll();
    }
}
