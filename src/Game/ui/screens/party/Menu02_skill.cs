using System.Globalization;
using System.Runtime.CompilerServices;
using GDATA;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu02_skill;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Skill;

namespace RoREZ;

/// <summary>
/// A member's skills. In the menu they are learned, for stones and with high enough ranks in the elements; in a battle one is
/// chosen to be used.
/// </summary>
public sealed class Menu02_skill_View : SkillListScreenView
{
    const int Kinds = 4, FirstStone = 258, LearningEffect = 752;

    /// <summary>What a row tells. It is reckoned for the whole list at once: rows come and go while the player scrolls.</summary>
    /// <param name="IsLocked">It shows what learning it needs.</param>
    sealed record Entry(string Name, Sprite? Icon, bool IsNamed, bool IsLocked, bool IsGrey, int Cost, int Power, int Hits, int Rigid, int[] Area, bool IsSupport)
    {
        /// <summary>[kind of stone]: how many, and whether the player has them.</summary>
        public (string Count, bool IsThere)[] Stones { get; init; } = [];

        /// <summary>The ranks that it needs.</summary>
        public (Sprite? Icon, int Rank, bool IsReached)[] Ranks { get; init; } = [];
    }

    readonly Info.System m_InfoSystem = new();
    readonly MenuEffect m_menuEffectCtrl = new();
    readonly Sprite?[] kakeraIconList = new Sprite?[Kinds];
    Entry[] entries = [];
    UiText[] m_StoneHaveText = [];
    SceneObject figureCaptions = null!, needsCaption = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu02_skill", static () => new Menu02_skill_View(), static () => new Menu02_skill_Controller(),
            static () =>
            [
                Param.Opening(EPrefab.Menu02_skill, 0, member: 0, tabs: 0),
                Param.Opening(EPrefab.Menu02_skill, 1, member: 1, tabs: 0) with { Prepare = static core => core.hen_stone_add(core.gameLibWork, 50, 0) },
                Param.Opening(EPrefab.Menu02_skill, 2, member: 1, tabs: 1),
            ]);

    /// <summary>The effect of a skill that is being learned plays.</summary>
    public bool IsLearning { get; private set; }

    bool IsUnique => m_SkillTyp == ESkillType.MenuUnique;

    Info.Char.CharInfo Member => m_InfoChar.GetCharInfo(SelectedCharId);

    int[] Stones => [m_InfoSystem.Stone1, m_InfoSystem.Stone2, m_InfoSystem.Stone3, m_InfoSystem.Stone4];

    protected override void Initialize(UiMapper map)
    {
        ReadOpening();
        for (var kind = 0; kind < Kinds; kind++)
            kakeraIconList[kind] = UiPattern.GetSprite(UiPattern.Icons, FirstStone + kind);
        ShowStones(map);
        for (var element = 0; element < Kinds; element++)
            new UiZokuRankData(map.GetMapper($"cockpit_rank/ranks/parameter{element + 1}")).Show(Member, element);
        (figureCaptions, needsCaption) = (map.Get("detail_icon"), map.Get("detail_needs"));
        MakeEntries();
        ShowAll(map, "skill_BTN", partyPage: 0);
        ShowCaptions();
    }

    public override void Run()
    {
        base.Run();
        ShowCaptions();
    }

    /// <summary>The captions are those of the row below them.</summary>
    void ShowCaptions()
    {
        var isLocked = ItemMax > 0 && entries[Top].IsLocked;
        (figureCaptions.Active, needsCaption.Active) = (!isLocked, isLocked);
    }

    // What the party has

    void ShowStones(UiMapper map)
    {
        map.Get("STONEs").Active = !IsUnique;
        for (var kind = 0; kind < Kinds; kind++)
            UiPattern.Show(map.Get<UiImage>($"STONE_{kind + 1}/icons"), kakeraIconList[kind]);
        m_StoneHaveText = [.. Enumerable.Range(1, Kinds).Select(kind => map.Get<UiText>($"STONEs/STONE_{kind}/number_TEXT1"))];
        CountStones();
    }

    void CountStones()
    {
        for (var kind = 0; kind < Kinds; kind++)
            m_StoneHaveText[kind].Text = Stones[kind].ToString(CultureInfo.InvariantCulture);
    }

    // The list

    void MakeEntries() => entries = [.. m_SkillList.Select(MakeEntry)];

    Entry MakeEntry(int skill)
    {
        var isNamed = !IsUnique || m_InfoSkill.IsSkillLearning(SelectedCharId, skill);
        var isLocked = !IsUnique && !m_InfoSkill.IsSkillUnLock(skill, SelectedCharId, IsBattle);
        var entry = new Entry(isNamed ? m_InfoSkill.GetName(skill) : m_InfoSkill.GetSkillLevelText(SelectedCharId, skill), m_InfoSkill.GetIcon(skill), isNamed, isLocked,
            m_InfoSkill.IsSkillListGrayDown(skill, SelectedCharId), m_InfoSkill.GetMP(skill, SelectedCharId, isMenuChk: false),
            m_InfoSkill.GetPower(skill, SelectedCharId), m_InfoSkill.GetHitNum(skill, SelectedCharId), m_InfoSkill.GetRigid(skill, SelectedCharId),
            m_InfoSkill.GetTargetArea(skill, -1, m_InfoChar.hen_narabi_idx_get(SelectedCharId, 0)), m_InfoSkill.IsSupportTypeSkill(skill));
        if (!isLocked)
            return entry;
        var (price, own, member) = (GDAT.skill_shouhi_item_tbl[skill], Stones, Member);
        entry = entry with
        {
            Stones = [.. price.Select((count, kind) => (count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "", own[kind] >= count))],
            Ranks = [.. (m_InfoSkill.GetUseRankData(skill) ?? []).Where(static need => need.Zoku > 0)
                .Select(need => (m_InfoSkill.GetZokuIcon(need.Zoku), need.Rank, member.Zoku_value[need.Zoku - 1] >= need.Rank))],
        };
        return entry with { IsGrey = entry.IsGrey || !HasStones(entry) || !HasRanks(entry) };
    }

    static bool HasStones(Entry entry) => Array.TrueForAll(entry.Stones, static stone => stone.IsThere);

    static bool HasRanks(Entry entry) => Array.TrueForAll(entry.Ranks, static rank => rank.IsReached);

    protected override void ShowRow(SkillElements element, int index)
    {
        var (skill, row) = (entries[index], element.Row);
        row.SetIcon(skill.Icon);
        row.SetActive(skill.IsNamed);
        if (skill.IsNamed)
            row.SetNameSimple(skill.Name);
        else
            row.SetLearningText(skill.Name);
        row.SetMpText(IsUnique ? "CHG" : "GP");
        row.SetMP(skill.Cost);
        row.SetTuyosa(skill.Power, skill.Hits);
        row.SetTime(skill.Rigid, isHyphen: false);
        row.SetSkillArea(skill.Area, skill.IsSupport);
        row.SetSkillLock(skill.IsLocked);
        for (var slot = 0; slot < Kinds && skill.IsLocked; slot++)
        {
            row.SetStoneIcon(kakeraIconList, slot);
            row.SetStoneNeedNum(skill.Stones[slot].Count, slot, skill.Stones[slot].IsThere);
            var (icon, rank, isReached) = slot < skill.Ranks.Length ? skill.Ranks[slot] : (null, -1, false);
            row.SetUseRankData(slot, icon, rank);
            row.SetRankNeedNum(slot, isReached);
        }
        row.GetGrayDownData();
        row.SetGrayDown(skill.IsGrey);
    }

    protected override void Decide()
    {
        if (IsBattle)
            DecidedSkill();
        else if (entries[m_Selected].IsLocked)
            AskToLearn(entries[m_Selected]);
    }

    void DecidedSkill()
    {
        Bridge.Sound.PlaySeOK();
        if (m_InfoSkill.IsBtlSkillUse(SelectSkillId))
            m_InfoSkill.UseInBattle(SelectSkillId);
        else
            TellWhyNot();
    }

    void TellWhyNot() => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, m_InfoSkill.GetSkillUseErrorMessage());

    /// <summary>The list has opened instead, on the skill that the player wanted again.</summary>
    public void TellWhyNotRepeated()
    {
        if (SelectSkillId >= 0 && !m_InfoSkill.IsBtlSkillUse(SelectSkillId))
            TellWhyNot();
    }

    // Learning

    void AskToLearn(Entry skill)
    {
        Bridge.Sound.PlaySeOK();
        if (HasRanks(skill) && HasStones(skill))
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "スキルを習得しますか？", () =>
            {
                IsLearning = DisableButton = true; // at once: a mouse that moves on would select another skill
                m_menuEffectCtrl.EfeSetCenter(LearningEffect);
            }, ["はい", "いいえ"]);
        else
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, HasRanks(skill) ? "アイテムが足りません。" : "必要属性ランクに達していません。");
    }

    /// <summary>The skill is learned as soon as its effect is over.</summary>
    public void Learn()
    {
        if (!m_menuEffectCtrl.IsEffectEnd)
            return;
        EndLearning();
        var skill = SelectSkillId;
        m_InfoSkill.SkillUnLock(skill, SelectedCharId, true, Array.ConvertAll(GDAT.skill_shouhi_item_tbl[skill], static count => (int)count));
        MakeEntries();
        ShowList(m_Selected, Top);
        CountStones();
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, m_InfoSkill.GetName(skill) + "を習得しました。");
    }

    void EndLearning()
    {
        IsLearning = false;
        m_menuEffectCtrl.EffectEnd();
    }

    public override void DestroyBegin()
    {
        if (IsLearning)
            EndLearning();
        base.DestroyBegin();
    }

    // In a battle

    /// <summary>Opens the list over the battle's commands, with its tabs.</summary>
    /// <param name="skill">The one to begin with; -1 for the first.</param>
    /// <param name="kind">The tab to begin with (<see cref="ESkillType"/>); -1 for special skills, which have but one.</param>
    public static void OpenInBattle(int character, int skill, int kind)
    {
        const int Screen = 1, Tabs = 2;
        var isUnique = kind is -1 or (int)ESkillType.MenuUnique;
        var set = isUnique ? (int)Param.SkillTab.MenuSkillUnique : Param.GetSkillTab(character, isBattle: true);
        var param = Param.Create(0, character, set, Param.GetTabIdx(set, kind), kind, skill, isBattle: true);
        Bridge.Battle.OpenSkillMenu = true;
        Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, Tabs, -1, param, "Menu02_skill_Tab");
        Bridge.Instance.RoREZAdd(EPrefab.Menu02_skill, Screen, param);
    }

    public override void Setup()
    {
        base.Setup();
        if (!IsBattle)
            return;
        if (ItemMax > 0 && Bridge.Battle.OpenSkillMenu && m_InfoSkill.IsBtlCommandSave)
            InputFocus.Instance!.SetTabSelectMode(Layer, false);
        Bridge.Battle.OpenSkillMenu = false;
        new WayBack([Layer + 1, Layer], [EPrefab.Btl00_TOP], Done: static () =>
        {
            Bridge.Instance.SendCommand(ECommand.BtlHeaderActive, EPrefab.Btl00_BASE, [1]);
            Bridge.Battle.BtlSelectItemAndSkillEnd();
        }).For(Layer);
    }
}

public sealed class Menu02_skill_Controller : ScreenController<Menu02_skill_View>
{
    protected override void Opened()
    {
        var app = Glb.Wk.game_system.gameLibWork;
        if (Explains())
            m_Phase = EPhase.Busy;
        else if (m_View.IsBattle && app.SemiAutoFlg)
            m_View.TellWhyNotRepeated();
        app.SemiAutoFlg = false; // from now on it is a choice as any other
    }

    /// <summary>
    /// Opens the next explanation that is due. What special skills cost is told before the first look at them, however much the battle
    /// has told already: nobody would know why none of them can be used.
    /// </summary>
    bool Explains()
    {
        var (core, app) = (Glb.Wk.game_system, Glb.Wk.game_system.gameLibWork);
        var isDue = (m_View.IsBattle && m_View.m_SkillTyp == ESkillType.MenuUnique && Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_BREAK, m_View.SelectedCharId))
            || (core.MayTeach(app) && (Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_BTMG, -1) || Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_KOUCHOKU, -1)));
        if (isDue)
            core.CountLesson(app);
        return isDue;
    }

    protected override void Step()
    {
        base.Step();
        if (m_View.IsLearning)
            m_Phase = EPhase.Busy;
    }

    /// <summary>A skill is being learned, or one explanation follows another.</summary>
    protected override void StepBusy()
    {
        if (Driver.IsDialogRunning)
            return;
        if (m_View.IsLearning)
            m_View.Learn();
        if (!m_View.IsLearning && !Explains())
            m_Phase = EPhase.Run;
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.Back && m_View.IsLearning)
        {
            Bridge.Sound.PlaySe(ESound.Cancel);
            Bridge.Effect.Destory(); // the skill is learned at once
        }
        else
            base.RecieveCommand(command, param);
    }
}
