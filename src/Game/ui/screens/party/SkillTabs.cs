using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Menu02_skill;
using Valtena.Engine.Ui;
using static RoREZ.Info.Skill;

namespace RoREZ.Menu02_skill
{
    /// <summary>What the skill screens and their tabs are opened with, and which kinds of skills the tabs are.</summary>
    public static class Param
    {
        /// <summary>Places in the opening parameters.</summary>
        public const int ACT_ID = 0, CHAR_ID = 1, SKILL_TAB = 2, SKILL_TID = 3, SKILL_TYP = 4, SKILL_ID = 5, IS_BATTLE = 6;

        public enum SkillTab
        {
            MenuSkillSup,
            MenuSkillUnique,
            MenuSkillPassive,

            /// <summary>Those that a member can use in a battle.</summary>
            MenuSkillVariable,
        }

        /// <summary>A member who has no skill yet finds one empty list.</summary>
        static readonly ESkillType[] nothingYet = [ESkillType.MenuAttributeHi];

        static Param() => Statics.OnReset(static () => SetTabVariableTable([]));

        /// <summary>[set of tabs]: its kinds.</summary>
        public static ESkillType[][] SkillTypTbl { get; } =
        [
            [ESkillType.MenuAttributeHi, ESkillType.MenuAttributeMizu, ESkillType.MenuAttributeTuti, ESkillType.MenuAttributeKaze, ESkillType.MenuSpecial],
            [ESkillType.MenuUnique],
            [ESkillType.MenuAttributeHiEx, ESkillType.MenuAttributeMizuEx, ESkillType.MenuAttributeTutiEx, ESkillType.MenuAttributeKazeEx, ESkillType.MenuSpecialEx],
            nothingYet,
        ];

        /// <param name="actId">The member's place in the party.</param>
        /// <param name="skillTID">The tab within its set.</param>
        /// <param name="skillId">The skill to begin with; -1 for the first.</param>
        public static int[] Create(int actId, int charId, int skillTab, int skillTID, int skillType, int skillId, bool isBattle)
            => [actId, charId, skillTab, skillTID, skillType, skillId, isBattle ? 1 : 0];

        /// <summary>A screen of skills with its tabs, to be looked at.</summary>
        /// <param name="phase">Only tells the openings apart.</param>
        internal static ScreenOpening Opening(EPrefab screen, int phase, int member, int tabs)
        {
            var param = Create(member, member, tabs, 0, -1, -1, isBattle: false);
            return new(phase, param) { Layer = 3, With = [new(EPrefab.Menu_ComTab, -1, param) { Name = $"{screen}_Tab", Layer = 4 }] };
        }

        public static int GetSkillTab(int char_id, bool isBattle) => (int)(isBattle ? SkillTab.MenuSkillVariable : SkillTab.MenuSkillSup);

        public static ESkillType[] TypesOf(int tab) => SkillTypTbl[(uint)tab < (uint)SkillTypTbl.Length ? tab : 0];

        public static ESkillType TabIdx2SkillTyp(int tab, int tid) => TypesOf(tab) is var types && (uint)tid < (uint)types.Length ? types[tid] : types[0];

        /// <summary>The tab that shows a kind; the first one when none does.</summary>
        public static int GetTabIdx(int skill_tab, int skill_typ) => Math.Max(Array.IndexOf(TypesOf(skill_tab), (ESkillType)skill_typ), 0);

        public static void SetTabVariableTable(ESkillType[] tbl) => SkillTypTbl[(int)SkillTab.MenuSkillVariable] = tbl.Length > 0 ? tbl : nothingYet;
    }
}

namespace RoREZ
{
    /// <summary>The column of kinds beside a list of skills.</summary>
    public sealed class Menu02_skill_Tab_View : Menu_ComTab_View
    {
        [ModuleInitializer]
        internal static new void Register()
        {
            Add("Menu02_skill_Tab", EPrefab.Menu02_skill);
            Add("Menu02_skill01_Tab", EPrefab.Menu02_skill01);

            static void Add(string name, EPrefab screen)
                => ScreenRegistry.Add(name, static () => new Menu02_skill_Tab_View(), () => new Menu02_skill_Tab_Controller(screen));
        }

        protected override void Initialize(UiMapper map)
        {
            var skills = new Info.Skill();
            var types = Param.TypesOf(Bridge.Instance.GetParam(Layer, Param.SKILL_TAB));
            TabName = Array.ConvertAll(types, type => skills.SkillTabName[(int)type]);
            TabSprite = Array.ConvertAll(types, type => Bridge.Sprite.GetSys00(skills.SkillTabIconPtn[(int)type]));
            base.Initialize(map);
        }
    }

    /// <summary>Puts the screen anew on the layer below when another kind or another member is chosen.</summary>
    public sealed class Menu02_skill_Tab_Controller(EPrefab screen) : Menu_ComTab_Controller
    {
        readonly Info.Skill m_InfoSkill = new();
        readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
        int m_SkillTab;
        bool m_IsBattle;

        protected override void Initialize()
        {
            base.Initialize();
            var bridge = Bridge.Instance;
            (m_SkillTab, SetTabIdx) = (bridge.GetParam(Layer, Param.SKILL_TAB), bridge.GetParam(Layer, Param.SKILL_TID));
            m_IsBattle = bridge.GetParam(Layer, Param.IS_BATTLE) != 0;
            (IsSendCommand, ActionSelect) = (false, ChangeTab);
        }

        void ChangeTab(int index)
        {
            if (Driver.GetView(Layer - 1) is SkillListScreenView list)
                ChangeMenuSkill(list.SelectedActId, list.SelectedCharId, index, isTabChange: false);
        }

        /// <param name="isTabChange">The tabs are others, too.</param>
        void ChangeMenuSkill(int act_id, int char_id, int skill_tid, bool isTabChange)
        {
            var skill = m_IsBattle ? m_InfoSkill.GetLastUseSkill(char_id, Param.TabIdx2SkillTyp(m_SkillTab, skill_tid)) : -1;
            var param = Param.Create(act_id, char_id, m_SkillTab, skill_tid, -1, skill, m_IsBattle);
            Bridge.Instance.SetNotFlipWait(2, () =>
            {
                Bridge.Instance.RoREZChange(screen, Layer - 1, param);
                if (isTabChange)
                    Bridge.Instance.RoREZChange(EPrefab.Menu_ComTab, Layer, -1, param, cname: screen + "_Tab");
            });
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.TabAdd or ECommand.TabSelectMode:
                    base.RecieveCommand(command, param);
                    break;
                case ECommand.CockpitSelect:
                    var member = m_InfoChar.GetPartyMemberInfo(param[0]).ChrNo;
                    m_SkillTab = param.Length > 1 ? param[1]
                        : screen == EPrefab.Menu02_skill01 ? (int)Param.SkillTab.MenuSkillPassive
                        : Param.GetSkillTab(member, m_IsBattle);
                    ChangeMenuSkill(param[0], member, 0, isTabChange: true);
                    break;
            }
        }
    }
}
