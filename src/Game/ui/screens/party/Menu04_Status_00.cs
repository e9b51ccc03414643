using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu02_skill;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>One member of the party: values, ranks, profile, and the ways to orders, gear and skills.</summary>
public sealed class Menu04_Status_00_View : ScreenView
{
    /// <summary>A button below. The screen opens on a layer above this one, and its tabs on the next.</summary>
    /// <param name="Skills">The skills that the screen begins with; none for screens without skills.</param>
    /// <param name="TabClass">The classes of tabs that are not the common ones.</param>
    readonly record struct Way(string Text, EPrefab Screen, int Above, EComTab Tabs, Param.SkillTab? Skills = null, string? TabClass = null);

    static readonly Way[] ways =
    [
        new("戦 略", EPrefab.Menu09_strategy02, 1, EComTab.StrategyMenu),
        new("装備変更", EPrefab.Menu03_Equip, 1, EComTab.StatusChar),
        new("EXスキル", EPrefab.Menu02_skill01, 2, EComTab.None, Param.SkillTab.MenuSkillPassive, "Menu02_skill01_Tab"),
        new("ジンフォース", EPrefab.Menu02_skill, 2, EComTab.None, Param.SkillTab.MenuSkillSup, "Menu02_skill_Tab"),
        new("SPスキル", EPrefab.Menu02_skill, 2, EComTab.None, Param.SkillTab.MenuSkillUnique, "Menu02_skill_Tab"),
    ];

    /// <summary>The numbers in the order in which <see cref="ShowValues"/> writes them.</summary>
    static readonly string[] numbers =
        ["LV_data", "NEXT_data", "MAXHP_data", "MAXMP_data", "ATK_data", "DEF_data", "STR_data", "VIT_data", "INT_data", "MVIT_data", "SPD_data"];

    const int NextExp = 1, Dashes = 5, ArrowBesideFace = 40;

    /// <summary>All faces together, as keys reach them.</summary>
    sealed class FaceRow(SceneObject obj, Action show) : UiPlainButton(obj, 0)
    {
        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            show();
        }
    }

    readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
    readonly UtilityStatusBup StatusBup = new();
    readonly UtilityStatusProfile StatusProfile = new();
    readonly List<UiButton> m_CharaButtonList = [], m_SubButtonList = [];
    readonly List<UiButtonArrowOnly> arrows = [];
    UiStringNumber[] m_StatusNum = [];
    UiZokuRankData[] m_RankData = [];
    UiText m_NameText = null!;
    RoREZSpriteAtlas atlas = null!;
    FaceRow faceRow = null!;
    int focusedWay;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu04_Status_00", static () => new Menu04_Status_00_View(), static () => new Menu04_Status_00_Controller(),
            static () => [new() { Layer = 1 }]);

    /// <summary>The place in the party of the member that is shown.</summary>
    public int selectTabNo { get; private set; }

    Info.Char.CharInfo charInfo => m_InfoChar.GetPartyMemberInfo(selectTabNo);

    protected override void Initialize(UiMapper map)
    {
        atlas = new RoREZSpriteAtlas(this);
        selectTabNo = Bridge.Instance.GetPhase(Layer);
        m_NameText = map.Get<UiText>("cha_odaimoku/TEXT1");
        m_StatusNum = Array.ConvertAll(numbers, path => new UiStringNumber(map, path + "/number_TEXT1"));
        m_RankData = [.. Enumerable.Range(1, 4).Select(i => new UiZokuRankData(map.GetMapper($"category3_rank/parameter{i}")))];
        StatusBup.BupInit(map, UtilityStatusBup.BUP_TYPE_NORMAL);
        StatusProfile.ProfileInit(map);
        MakeFaces(map);
        MakeWays(map);
        var rename = new UiButtonImgOnly(map.Get("name_henkou_sc_button"), 0);
        rename.SetOnClickListener(_ => Rename());
        KeySign.Put(rename.Root, PadButton.Start);
        ConnectKeys();
        Show(selectTabNo, isAtOnce: true);
    }

    protected override void DestroyEnd() => atlas.Release();

    // The party above

    void MakeFaces(UiMapper map)
    {
        var faces = CreateLayout<UiElementsBase>(map, "select/face_button", m_InfoChar.MemberMax);
        Layout.AlignmentTab(faces, faces.Count, Layout.EDir.Horizontal);
        foreach (var face in faces)
        {
            var button = new UiButton(face.Root, m_CharaButtonList.Count);
            button.SetOnClickListener(SelectChrId);
            m_CharaButtonList.Add(button);
        }
        faceRow = new FaceRow(faces[0].Root, ShowFaces);
        ShowFaces();
        MakeArrow(map.Get("scroll_left_button"), m_CharaButtonList[0], -1);
        MakeArrow(map.Get("scroll_right_button"), m_CharaButtonList[^1], 1);
    }

    void MakeArrow(SceneObject obj, UiButton beside, int way)
    {
        obj.Active = m_InfoChar.MemberMax > 1;
        var arrow = new UiButtonArrowOnly(obj, 0);
        arrow.ArrowSetPosition(beside.RectTransform.AnchoredPosition.X + way * ArrowBesideFace);
        if (way < 0)
            arrow.SetArrowLeftMode();
        arrow.SetOnClickListener(_ => SelectChrAdd(way));
        arrows.Add(arrow);
    }

    void ShowFaces()
    {
        foreach (var button in m_CharaButtonList)
        {
            button.SetIconImg(atlas.GetSprite($"cha_{m_InfoChar.GetPartyMemberInfo(button.Id).ChrNo + 1}"));
            button.SetCursor(button.Id == selectTabNo);
            button.CursorSelectObj!.Active = button.Id == selectTabNo && faceRow.IsSelected && Driver.KeyInputFlag;
        }
    }

    void SelectChrAdd(int add)
    {
        if (m_InfoChar.MemberMax > 1)
            SelectChrId((selectTabNo + add + m_InfoChar.MemberMax) % m_InfoChar.MemberMax);
    }

    void SelectChrId(int index)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySe(ESound.Select);
        SelectChar(index);
    }

    // What is shown

    public void SelectChar(int index)
    {
        if (index != selectTabNo)
            Show(index, isAtOnce: false);
    }

    /// <summary>Somebody has other gear or skills now.</summary>
    public void Refresh(int index)
    {
        m_InfoChar.CharRefresh(Info.Char.Now);
        Show(index, isAtOnce: true);
    }

    /// <summary>The party stands in another order.</summary>
    public void ChangeOrder(int index)
    {
        m_InfoChar.MemberListRefresh(Info.Char.Now, -1);
        Refresh(index);
    }

    /// <param name="isAtOnce">Not only when the player stays with the member for a moment.</param>
    void Show(int index, bool isAtOnce)
    {
        selectTabNo = index;
        ShowFaces();
        ShowName();
        ShowValues();
        StatusProfile.SetCathcPhrase(charInfo.GetStatusCatchPhraseText(charInfo.ChrNo));
        StatusProfile.SetPersonalData(charInfo.GetStatusPersonalDataText(charInfo.ChrNo));
        if (isAtOnce)
            StatusBup.SetBup(charInfo.ChrNo, StatusBup.BupImgTypeIdx);
        else
            StatusBup.SetBupRequest(index, charInfo.ChrNo, StatusBup.BupImgTypeIdx);
    }

    public void ShowName() => m_NameText.Text = charInfo.Name;

    void ShowValues()
    {
        var member = charInfo;
        ReadOnlySpan<int> values = [member.Level, member.NextExp - member.Exp, member.MaxHP, member.MaxMP, member.Atk, member.Def, member.Str, member.Vit, member.Int, member.MVit, member.Spd];
        for (var i = 0; i < values.Length; i++)
            m_StatusNum[i].SetNumber(values[i]);
        if (member.Exp == member.NextExp)
            m_StatusNum[NextExp].SetMinus(Dashes, 0);
        for (var element = 0; element < m_RankData.Length; element++)
            m_RankData[element].Show(member, element);
    }

    // The ways below

    void MakeWays(UiMapper map)
    {
        var icons = Bridge.Sprite.GetStatusSubMenuIcon(selectTabNo);
        CreateLayout<UiElementsBase>(map, "status_sita_select_button", ways.Length, (part, i) =>
        {
            var button = new UiButton(part.Root, i);
            button.SetText(ways[i].Text);
            button.SetIconImg(icons[i]);
            button.SetOnClickListener(Selected);
            m_SubButtonList.Add(button);
        });
        Layout.CenteringH(m_SubButtonList, 9999, -1);
    }

    /// <summary>Left and right choose a way or, above, a member, as the shoulder keys always do; up and down lead there and back.</summary>
    void ConnectKeys()
    {
        InputFocus.ButtonKeyConnectLR(m_SubButtonList);
        if (m_InfoChar.MemberMax > 1)
            ConnectFaces();
        InputFocus.SetFocusAdd(Layer, m_SubButtonList, way =>
        {
            focusedWay = way;
            ShowCursor();
        });
        InputFocus.SetSpecialKeyActionL(() => SelectChrAdd(-1), Layer);
        InputFocus.SetSpecialKeyActionR(() => SelectChrAdd(1), Layer);
        InputFocus.SetSpecialKeyActionStart(Rename, Layer);
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(m_SubButtonList[0]);
    }

    void ConnectFaces()
    {
        InputFocus.ButtonKeyConnectLR(faceRow);
        InputFocus.ButtonKeyConnectUD(faceRow);
        faceRow.Move.FuncDir = dir =>
        {
            if (dir is ESelectableDir.Left or ESelectableDir.Right)
                SelectChrAdd(dir == ESelectableDir.Left ? -1 : 1);
            else
                FocusWay();
            return false;
        };
        InputFocus.SetFocusAdd(Layer, faceRow, faceRow.Root, on =>
        {
            if (!on)
                return;
            InputFocus.ISelectableListSet(Layer, faceRow);
            Bridge.Sound.PlaySeCur();
        }, () =>
        {
            FocusWay();
            return false; // the cursor is heard
        });
        foreach (var way in m_SubButtonList)
            way.Move.Up = way.Move.Down = faceRow;

        void FocusWay() => InputFocus.Instance!.FocusSet(m_SubButtonList[focusedWay]);
    }

    void ShowCursor()
    {
        foreach (var button in m_SubButtonList)
            button.SetCursor(Driver.KeyInputFlag && button.Id == focusedWay && !faceRow.IsSelected);
    }

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
        {
            ShowFaces();
            ShowCursor();
        }
        foreach (var button in m_SubButtonList)
            button.Run();
        foreach (var arrow in arrows)
            arrow.Run();
        StatusBup.SetBupRequestCtrl();
        StatusBup.BupFaceRotation(charInfo.ChrNo);
    }

    void Selected(int id)
    {
        if (DisableButton)
            return;
        var (way, bridge) = (ways[id], Bridge.Instance);
        Bridge.Sound.PlaySeOK();
        bridge.RoREZSleep(Layer);
        if (way.Skills is not { } kind)
        {
            var tabs = way.Tabs == EComTab.StrategyMenu && Bridge.Menu.IsPartyMemberMax ? EComTab.StrategyMenu2 : way.Tabs; // six can take up formations
            bridge.RoREZStack(EPrefab.Menu_ComTab, Layer + way.Above + 1, (int)tabs);
            bridge.RoREZAdd(way.Screen, Layer + way.Above, selectTabNo);
            return;
        }
        var skills = Param.Create(selectTabNo, charInfo.ChrNo, (int)kind, skillTID: 0, skillType: -1, skillId: -1, isBattle: false);
        bridge.RoREZStack(EPrefab.Menu_ComTab, Layer + way.Above + 1, (int)way.Tabs, skills, way.TabClass);
        bridge.RoREZAdd(way.Screen, Layer + way.Above, skills);
    }

    // Another name

    /// <summary>The name before it was changed.</summary>
    string chr_before_name = "";

    void Rename()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        chr_before_name = charInfo.Name;
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZAdd(EPrefab.Dialog_Status_Name02, Layer + 2, [selectTabNo, charInfo.ChrNo, StatusBup.BupImgTypeIdx]);
        Bridge.Instance.SendCommand(ECommand.NameInputSelect, Layer);
    }

    /// <summary>The dialog has ended. Whoever left it with back keeps the old name.</summary>
    public void EndRename()
    {
        if (!Dialog_Status_Name02_View.IsNameSetOK)
            m_InfoChar.SetPartyMemberName(selectTabNo, chr_before_name);
        m_InfoChar.CharRefresh(Info.Char.Now);
        ShowName();
    }
}

public sealed class Menu04_Status_00_Controller : ScreenController<Menu04_Status_00_View>
{
    static bool IsRenaming => Bridge.Instance.IsContainPrefab(EPrefab.Dialog_Status_Name02);

    protected override void Setup()
    {
        base.Setup();
        Bridge.Instance.RoREZSleepPrefab(EPrefab.Menu_Base);
    }

    protected override void StepBusy()
    {
        if (!IsRenaming)
            m_Phase = EPhase.Run;
    }

    /// <summary>The name is the new one from the first picture on.</summary>
    public override void WakeupEnd()
    {
        if (m_Phase == EPhase.Busy)
            m_View.EndRename();
    }

    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Instance.SendCommand(ECommand.CockpitSelect, EPrefab.Menu00_TOP, [m_View.selectTabNo]);
        Bridge.Instance.SendCommand(ECommand.TopCharaDataUpdate, EPrefab.Menu00_TOP, [-1]);
        Common.BackButton(Layer, isTab: false, isCokpit: false);
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.TabSelect when m_Phase == EPhase.Run:
                m_View.SelectChar(param[0]);
                break;
            case ECommand.ChangeEquip:
                m_View.Refresh(param[0]);
                break;
            case ECommand.ChangeFormation:
                m_View.ChangeOrder(param[0]);
                break;
            case ECommand.NameInputSelect:
                m_Phase = EPhase.Busy;
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }
}
