using System.Globalization;
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu02_skill;
using RoREZ.Menu02_skill01;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu02_skill01
{
    /// <summary>An EX skill that is set.</summary>
    public sealed class InfoExSkill : UiElementsBaseList
    {
        public SetExSkillList Row { get; private set; } = null!;

        protected override void OtherInit()
        {
            Row = new SetExSkillList(Mapper);
            Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// The EX skills of a member: those that are learned can be set as long as their cost fits. What is set stands in a second list,
    /// to be looked at; right and left lead from one to the other.
    /// </summary>
    public sealed class Menu02_skill01_View : SkillListScreenView
    {
        /// <summary>What a row tells. It is reckoned for the whole list at once: rows come and go while the player scrolls.</summary>
        readonly record struct Entry(string Name, Sprite? Icon, int Cost, bool IsLearned, bool IsSet, bool IsGrey);

        const int RanksOfParty = 3;

        readonly Action<int> select2;
        readonly Action<InfoExSkill> mark2, animate2;
        readonly Action<SkillElements> unmark;

        Entry[] entries = [], setEntries = [];
        List<int> m_SetExSkillList = [];
        UiScrollListV<InfoExSkill> m_UiScrollListV2 = null!;
        UiText m_Empty2 = null!, m_UseCostNum = null!, m_MaxCostNum = null!;

        /// <summary>The entry of the second list that has its cursor, or had it last.</summary>
        int m_KeepSelected2;

        public Menu02_skill01_View()
        {
            select2 = Selected2;
            mark2 = row => row.SetSelected(isCusorExSkillSet && row.Id == m_KeepSelected2);
            animate2 = static row => row.Cursor!.Run(Driver.FrameCount);
            unmark = static row => row.SetSelected(false);
        }

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu02_skill01", static () => new Menu02_skill01_View(), static () => new Menu02_skill01_Controller(),
                static () =>
                [
                    Param.Opening(EPrefab.Menu02_skill01, 0, member: 0, tabs: 2) with { Prepare = Examples.ExampleParty.SetExtraSkills },
                    Param.Opening(EPrefab.Menu02_skill01, 1, member: 1, tabs: 2),
                ]);

        /// <summary>The cursor is on the second list.</summary>
        public bool isCusorExSkillSet { get; private set; }

        public UiSoftButton ResetExSkillButton { get; private set; } = null!;

        public int SetExSkillMax => m_SetExSkillList.Count;

        bool IsOnTabs => InputFocus.Instance!.GetIsTabMode(Layer);

        protected override void Initialize(UiMapper map)
        {
            ReadOpening();
            var set = map.GetMapper("skill_cost_waku");
            (m_Empty2, m_UseCostNum, m_MaxCostNum) = (set.Get<UiText>("empty_txt/TEXT1"), map.Get<UiText>("cost/number_TEXT1"), map.Get<UiText>("cost/number_TEXT2"));
            ResetExSkillButton = map.GetElement<UiSoftButton>("soft_L_sc_button");
            ResetExSkillButton.SetOnClickAction(AllExSkillRemove);
            ResetExSkillButton.SetSpecialKeyX(Layer);
            MakeEntries();
            ShowAll(map, "skill_BTN", RanksOfParty);
            m_UiScrollListV.Move.FuncDirScroll = GoRight;
            FindSetList(set);
            ShowSetList();
        }

        public override void Setup()
        {
            base.Setup();
            InputFocus.Instance!.SetCursorActiveAction(Layer, isOnList =>
            {
                if (!isOnList)
                    ShowSelected(); // from the tabs the way leads to the skills, also for whoever came from the second list
                MarkRows();
            });
        }

        // The skills

        void MakeEntries()
        {
            m_SetExSkillList = m_InfoSkill.GetExSkillList(SelectedCharId);
            entries = [.. m_SkillList.Select(MakeEntry)];
            setEntries = [.. m_SetExSkillList.Select(MakeEntry)];
        }

        Entry MakeEntry(int skill)
        {
            var (isLearned, isSet) = (m_InfoSkill.IsSkillLearning(SelectedCharId, skill), m_InfoSkill.IsExSkillGet(skill, SelectedCharId));
            return new Entry(isLearned || isSet ? m_InfoSkill.GetName(skill) : m_InfoSkill.GetSkillLevelText(SelectedCharId, skill), m_InfoSkill.GetIcon(skill), CostOf(skill),
                isLearned, isSet, isLearned && !isSet && (IsCostOverCheck(CostOf(skill)) || m_InfoSkill.IsReverseSetCheck(skill, SelectedCharId)));
        }

        int CostOf(int skill) => m_InfoSkill.GetMP(skill, SelectedCharId, isMenuChk: true);

        bool IsCostOverCheck(int cost)
            => m_InfoSkill.GetUseExSkillCost(SelectedCharId) < m_InfoSkill.GetSelectExSkillTotalCost(SelectedCharId) + cost;

        protected override void ShowRow(SkillElements element, int index)
        {
            const int Dash = -1;
            var (skill, row) = (entries[index], element.Row);
            row.SetIcon(skill.Icon);
            row.SetActive(skill.IsLearned);
            if (skill.IsLearned)
                row.SetNameSimple(skill.Name);
            else
                row.SetLearningText(skill.Name);
            row.SetMP(Dash);
            row.SetTuyosa(Dash, 0);
            row.SetTime(0, isHyphen: true);
            row.SetAreaHide();
            row.SetCost(skill.Cost);
            row.SetOderActive(skill.IsSet);
            row.GetGrayDownData();
            row.SetGrayDown(skill.IsGrey);
        }

        protected override void ShowSelected()
        {
            base.ShowSelected();
            LeaveSetList(); // the player has tapped an entry of this list
        }

        /// <summary>Sets the skill or takes it off.</summary>
        protected override void Decide()
        {
            if (isCusorExSkillSet)
            {
                GoLeft(ESelectableDir.Left); // a tap only fetches the cursor
                return;
            }
            var (skill, entry) = (SelectSkillId, entries[m_Selected]);
            var refusal = entry.IsSet ? null
                : !entry.IsLearned ? "未習得スキルのため設定出来ません。"
                : IsCostOverCheck(entry.Cost) ? "最大コストを超えるため設定出来ません。"
                : entry.IsGrey ? "他に「リバース」と名の付くEXスキルが設定されています"
                : null;
            Bridge.Sound.PlaySe(entry.IsSet ? ESound.Cancel : ESound.OK);
            if (refusal != null)
            {
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, refusal);
                return;
            }
            m_InfoSkill.ExSkillSet(skill, SelectedCharId, entry.IsSet ? 0 : 1);
            ListUpdate(m_Selected);
        }

        void ListUpdate(int selected)
        {
            MakeEntries();
            ShowList(selected, Top);
            ShowSetList();
        }

        // Those that are set

        void FindSetList(UiMapper map)
        {
            var row = map.GetElement<InfoExSkill>("list/select/skill");
            m_UiScrollListV2 = new UiScrollListV<InfoExSkill>(map, row, row.Root, SetExSkillMax, -1);
            m_UiScrollListV2.SetFuncGetSelected(() => m_KeepSelected2);
            m_UiScrollListV2.SetActionSelected(select2);
            m_UiScrollListV2.Move.FuncDirScroll = GoLeft;
            InputFocus.SetFocusAdd(Layer, m_UiScrollListV2, m_UiScrollListV2.ScrollRect.Object, () => Selected2(m_KeepSelected2), isScrollV: true);
            InputFocus.ISelectableListSet(Layer, m_UiScrollListV);
        }

        void ShowSetList()
        {
            m_KeepSelected2 = Math.Clamp(m_KeepSelected2, 0, Math.Max(0, SetExSkillMax - 1));
            var top = Math.Clamp(m_KeepSelected2, 0, Math.Max(0, SetExSkillMax - m_UiScrollListV2.ItemInView));
            m_UiScrollListV2.Make(SetExSkillMax, top, ShowSetRow);
            if (SetExSkillMax > 0)
                m_UiScrollListV2.Show();
            else
                m_UiScrollListV2.Hide();
            m_Empty2.Object.Active = SetExSkillMax == 0;
            ResetExSkillButton.SetGrayDown(SetExSkillMax == 0);
            m_UseCostNum.Text = m_InfoSkill.GetSelectExSkillTotalCost(SelectedCharId).ToString(CultureInfo.InvariantCulture);
            m_MaxCostNum.Text = m_InfoSkill.GetUseExSkillCost(SelectedCharId).ToString(CultureInfo.InvariantCulture);
        }

        void ShowSetRow(InfoExSkill row, int index)
        {
            row.SetId(index);
            row.SetOnClickAction(select2);
            row.Row.SetIcon(setEntries[index].Icon);
            row.Row.SetName(setEntries[index].Name, active: true);
            row.Row.SetCost(setEntries[index].Cost, active: true);
            mark2(row);
        }

        /// <summary>The list is only to be looked at: a second tap does nothing.</summary>
        void Selected2(int index)
        {
            if (DisableButton || (uint)index >= (uint)SetExSkillMax)
                return;
            if (isCusorExSkillSet && index == m_KeepSelected2)
            {
                Bridge.Sound.PlaySeOK();
                return;
            }
            Bridge.Sound.PlaySe(ESound.Select);
            m_KeepSelected2 = index;
            EnterSetList();
        }

        // The cursor goes from one list to the other

        bool GoRight(ESelectableDir dir)
        {
            if (dir != ESelectableDir.Right || IsOnTabs || SetExSkillMax == 0)
                return true;
            Bridge.Sound.PlaySe(ESound.Select);
            EnterSetList();
            return false;
        }

        bool GoLeft(ESelectableDir dir)
        {
            if (dir == ESelectableDir.Left)
            {
                Bridge.Sound.PlaySe(ESound.Select);
                LeaveSetList();
                ShowSelected();
            }
            return dir is ESelectableDir.Up or ESelectableDir.Down;
        }

        void EnterSetList()
        {
            LeaveTabs();
            isCusorExSkillSet = true;
            InputFocus.ISelectableListSet(Layer, m_UiScrollListV2);
            InputFocus.Instance!.FocusSet(m_UiScrollListV2);
            m_UiScrollListV.InvokeCreatedObjects(unmark);
            m_UiScrollListV2.InvokeCreatedObjects(mark2);
            Describe(m_SetExSkillList[m_KeepSelected2]);
        }

        void LeaveSetList()
        {
            if (!isCusorExSkillSet)
                return;
            isCusorExSkillSet = false;
            InputFocus.ISelectableListSet(Layer, m_UiScrollListV);
            InputFocus.Instance!.FocusSet(m_UiScrollListV);
            MarkRows();
            m_UiScrollListV2.InvokeCreatedObjects(mark2);
        }

        /// <summary>Takes all of them off.</summary>
        void AllExSkillRemove()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            if (SetExSkillMax == 0)
            {
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "EXスキルが設定されていません。");
                return;
            }
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "EXスキルを全解除しますか？", () =>
            {
                LeaveSetList();
                m_KeepSelected2 = 0;
                m_InfoSkill.AllExSkillRemove(SelectedCharId);
                ListUpdate(0);
                if (Driver.KeyInputFlag)
                    InputFocus.Instance!.SetTryTabSelectMode(Layer);
            }, ["はい", "いいえ"]);
        }

        public override void Run()
        {
            base.Run();
            m_UiScrollListV2.Run();
            m_UiScrollListV2.InvokeCreatedObjects(animate2);
        }

        public override void DestroyBegin()
        {
            m_UiScrollListV2.DestroyList();
            base.DestroyBegin();
        }
    }

    public sealed class Menu02_skill01_Controller : ScreenController<Menu02_skill01_View>;
}
