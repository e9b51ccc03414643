using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Uses the item that was chosen in the list, on a member of the party or, in phase 1, just so.</summary>
public sealed class Menu01_ItemUse_Stat_View : ScreenView
{
    const int HealEffect = 445, EffectAboveMember = 165;

    readonly Info.Item m_InfoItem = new();
    readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
    List<UiCockpit> m_CockpitList = [];
    UIUseItemInfo m_useIteminfo = null!;
    UseModeTabs m_TabList = null!;
    UiButton[] SimpleUseItemButton = [];
    int selectItemID;

    /// <summary>The item raises values for good, which the panels show instead of their gauges.</summary>
    bool raisesValues;

    /// <summary>The item works on the whole party: everybody has the cursor.</summary>
    bool IsAllRangeItem;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu01_ItemUse_Stat", static () => new Menu01_ItemUse_Stat_View(), static () => new Menu01_ItemUse_Stat_Controller(),
            static () =>
            [
                new() { Layer = 5, Prepare = static core => core.gameLibWork.use_item_num = 4 },
                new(1) { Layer = 5, Prepare = static core => core.gameLibWork.use_item_num = 28 },
            ]);

    /// <summary>The player chooses for whom.</summary>
    public bool isItemUseModeNormal { get; private set; }

    /// <summary>The last piece is used up.</summary>
    public bool isClose { get; private set; }

    /// <summary>The member with the cursor.</summary>
    public int Selected { get; private set; }

    public override bool SettlesAtOnce => true;

    protected override void Initialize(UiMapper map)
    {
        isItemUseModeNormal = Bridge.Instance.GetPhase(Layer) == 0;
        selectItemID = m_InfoItem.GetSelectItemID();
        Driver.SetRectTransformWindow(map.Get("Shadow"));
        m_useIteminfo = map.GetElement<UIUseItemInfo>("item_dareni_waku");
        m_useIteminfo.SetIcon(m_InfoItem.GetIcon(selectItemID));
        m_useIteminfo.SetName(m_InfoItem.GetName(selectItemID));
        m_useIteminfo.SetSetumei(m_InfoItem.GetItemDescription(selectItemID)!);
        ShowCount();
        map.Get("select1").Active = map.Get("tabs").Active = map.Get("party").Active = isItemUseModeNormal;
        map.Get("select2").Active = !isItemUseModeNormal;
        if (isItemUseModeNormal)
            ShowParty(map);
        else
            AskOnly(map);
    }

    void ShowCount() => m_useIteminfo.SetHaveValue(m_InfoItem.GetHaveNum(selectItemID));

    // For whom?

    void ShowParty(UiMapper map)
    {
        map.Get<UiText>("select1/TEXT1").Text = "アイテムを使用する対象を選択してください。";
        IsAllRangeItem = m_InfoItem.IsHealItemAllRange(selectItemID);
        raisesValues = m_InfoItem.IsStatUpItem(selectItemID);
        m_TabList = new UseModeTabs(map, m_InfoItem.ItemUseTabMax(selectItemID));
        m_TabList.SetOnClickAction(no => TabClick(no, ESound.OK));
        m_CockpitList = CreateLayout<UiCockpit>(map, "cha_waku_button", m_InfoChar.MemberMax);
        Layout.CenteringH(m_CockpitList, 9999, -1);
        for (var i = 0; i < m_CockpitList.Count; i++)
            ShowMember(m_CockpitList[i], i);
        ConnectKeys();
    }

    void ShowMember(UiCockpit cockpit, int index)
    {
        var member = m_InfoChar.GetPartyMemberInfo(index);
        cockpit.SetId(index, member.ChrNo);
        cockpit.NumberInit(raisesValues ? 1 : 0);
        cockpit.SetFace(member.ChrNo);
        cockpit.SetZoku(member.GetCharaTopZokuIdx());
        cockpit.SetDollFace(member.ChrNo);
        cockpit.SetBatteryBaseActive(DollCtrl.IsDollEnable());
        if (raisesValues)
        {
            cockpit.EnableAtkDef(false);
            cockpit.NameTextChange();
        }
        cockpit.SetOnClickAction((no, _) => ButtonClick(no));
        cockpit.SetScreenCenterPos();
        ShowValues(index);
    }

    void ShowValues(int index)
    {
        var (cockpit, member) = (m_CockpitList[index], m_InfoChar.GetPartyMemberInfo(index));
        if (raisesValues)
            Utility.Item.SetParamBase(cockpit, member);
        else
            Utility.Item.SetParam(cockpit, member);
    }

    void ConnectKeys()
    {
        InputFocus.SetSpecialKeyActionX(() => TabClick(1 - m_TabList.TabSelected, ESound.Select), Layer);
        m_TabList.ShowKey(PadButton.West);
        if (IsAllRangeItem)
        {
            m_CockpitList.ForEach(static cockpit => cockpit.SetCursorMode(ECursorMode.Select));
            InputFocus.SetFocusAdd(Layer, m_CockpitList[0], m_CockpitList[0].Root, () => ButtonClick(0));
            InputFocus.Instance!.FocusSet(m_CockpitList[0]);
            return;
        }
        InputFocus.ButtonKeyConnectLR(m_CockpitList);
        InputFocus.SetFocusAdd(Layer, m_CockpitList, index => Selected = index);
        InputFocus.SetSpecialKeyActionL(() => SelectCharaIdxAdd(-1), Layer);
        InputFocus.SetSpecialKeyActionR(() => SelectCharaIdxAdd(1), Layer);
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(m_CockpitList[0]);
    }

    void SelectCharaIdxAdd(int add)
    {
        if (!DisableButton)
            InputFocus.Instance!.FocusSet(m_CockpitList[(Selected + add + m_CockpitList.Count) % m_CockpitList.Count]);
    }

    void TabClick(int no, ESound sound)
    {
        if (!DisableButton && no < m_TabList.Count)
            m_TabList.TabClick(no, sound);
    }

    void ButtonClick(int no)
    {
        if (DisableButton)
            return;
        if (Driver.KeyInputFlag && no != Selected && !IsAllRangeItem)
        {
            Selected = no; // the cursor may have been there all along, while a finger has chosen another
            InputFocus.Instance!.FocusSet(m_CockpitList[no]);
            return;
        }
        Selected = no;
        Use(no);
    }

    void Use(int no)
    {
        var (result, message, isUsedUp) = Utility.Item.ItemUseAndGetMessage(m_InfoItem, no, selectItemID, m_TabList.TabSelected);
        switch (result)
        {
            case EItemUseCommand.SendCommand:
                if (message.Length > 0)
                    Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, message, UpdateList);
                break;
            case EItemUseCommand.HealItem:
                ShowHealing();
                ShowResult();
                if (isUsedUp)
                    Tell(message, () => isClose = true);
                else
                    UpdateList();
                break;
            case EItemUseCommand.StatUp or EItemUseCommand.HpMpUp:
                ShowResult();
                Tell(message, isUsedUp ? () => isClose = true : UpdateList);
                break;
            case EItemUseCommand.ErrFull or EItemUseCommand.ErrNonUse:
                Bridge.Sound.PlaySeOK();
                Tell(result == EItemUseCommand.ErrFull ? "すでに最大値なので使用できません！" : "現在使用できません！");
                break;
        }
    }

    void Tell(string message, Action? closed = null) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, message, closed);

    void ShowHealing()
    {
        var healed = Bridge.Menu.GetListHeal();
        for (var i = 0; i < m_CockpitList.Count; i++)
            if (i < healed.Count && healed[i])
            {
                var place = m_CockpitList[i].RootPosScreenCenter;
                Bridge.Effect.Request((int)place.X, (int)place.Y - EffectAboveMember, HealEffect, true);
            }
    }

    void ShowResult()
    {
        m_InfoChar.CharRefresh(0);
        for (var i = 0; i < m_CockpitList.Count; i++)
            ShowValues(i);
        ShowCount();
        Bridge.Instance.SendCommand(ECommand.CockpitUpdate, EPrefab.Menu_Base);
    }

    static void UpdateList() => Bridge.Instance.SendCommand(ECommand.ItemLIstUpdate, EPrefab.Menu01_item);

    // An item that needs nobody

    void AskOnly(UiMapper map)
    {
        map.Get<UiText>("select2/TEXT2").Text = "このアイテムを使用しますか？";
        SimpleUseItemButton = [MakeButton(map, "N", "やめる", OnClickNo), MakeButton(map, "Y", "使用する", OnClickYes)];
        InputFocus.ButtonKeyConnectLR(SimpleUseItemButton);
        InputFocus.SetFocusAdd(Layer, SimpleUseItemButton, null);
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(SimpleUseItemButton[0]);
    }

    static UiButton MakeButton(UiMapper map, string side, string caption, Action clicked)
    {
        var button = new UiButton(map.Get($"w240_dialog_{side}_BTN/w240_dialog_YN_button"), 0);
        button.SetText(caption);
        button.SetOnClickListener(_ => clicked());
        return button;
    }

    void OnClickYes()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        var (_, message, _) = Utility.Item.ItemUseAndGetMessage(m_InfoItem, 0, selectItemID, 0);
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, message, () =>
        {
            UpdateList();
            isClose = true;
        });
    }

    void OnClickNo()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySe(ESound.Cancel);
        isClose = true;
    }

    public override void Run()
    {
        foreach (var cockpit in m_CockpitList)
            cockpit.Run();
        foreach (var button in SimpleUseItemButton)
            button.Run();
    }
}

public sealed class Menu01_ItemUse_Stat_Controller : ScreenController<Menu01_ItemUse_Stat_View>
{
    /// <summary>The screens below rest, and the party's panel gives way to the one here.</summary>
    protected override void Setup()
    {
        base.Setup();
        if (m_View.isItemUseModeNormal)
            Bridge.Instance.RoREZSleepPrefab(EPrefab.Menu_Base);
        Bridge.Instance.SetInteractableOtherLayer(Layer, false);
    }

    protected override void Step()
    {
        base.Step();
        if (m_View.isClose)
            Close();
    }

    protected override void Back()
    {
        Bridge.Sound.PlaySe(ESound.Cancel);
        Close();
    }

    void Close()
    {
        m_Phase = EPhase.Exit;
        var bridge = Bridge.Instance;
        if (m_View.isItemUseModeNormal)
        {
            bridge.RoREZWakeupPrefab(EPrefab.Menu_Base);
            bridge.SendCommand(ECommand.ItemLIstUpdate, EPrefab.Menu01_item);
        }
        bridge.RoREZEndLayer(Layer, action: () => bridge.SetInteractableOtherLayer(Layer, true));
    }
}
