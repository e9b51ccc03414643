using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu02_skill;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Skill;

namespace RoREZ.Menu02_skill
{
    /// <summary>A skill in the list.</summary>
    public sealed class SkillElements : UiElementsBaseList
    {
        public SkillListButton Row { get; private set; } = null!;

        protected override void OtherInit()
        {
            Row = new SkillListButton(Mapper);
            Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            Row.SetCursor(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// A member's skills of one kind, with the party below. Its opener hands it and the tabs above it the same numbers
    /// (<see cref="Param.Create"/>).
    /// </summary>
    public abstract class SkillListScreenView : ListScreenView<SkillElements>
    {
        List<UiCockpit> m_CockpitList = [];
        SkillDetail m_SkillDetail = null!;

        protected Info.Skill m_InfoSkill { get; } = new();

        protected Info.Char m_InfoChar { get; } = new(Info.Char.Now, -1, isLoad: false);

        protected List<int> m_SkillList { get; private set; } = [];

        public ESkillType m_SkillTyp { get; private set; }

        /// <summary>The member's place in the party.</summary>
        public int SelectedActId { get; private set; }

        public int SelectedCharId { get; private set; }

        public bool IsBattle { get; private set; }

        public override int ItemMax => m_SkillList.Count;

        public int SelectSkillId => ItemMax > 0 ? m_SkillList[m_Selected] : -1;

        protected void ReadOpening()
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            UiPattern.LoadTexture(UiPattern.Words);
            (SelectedActId, SelectedCharId, IsBattle) = (Opening(Param.ACT_ID), Opening(Param.CHAR_ID), Opening(Param.IS_BATTLE) != 0);
            m_SkillTyp = Param.TabIdx2SkillTyp(Opening(Param.SKILL_TAB), Opening(Param.SKILL_TID));
            m_SkillList = m_InfoSkill.GetList(m_SkillTyp, SelectedCharId, IsBattle);
        }

        int Opening(int index) => Bridge.Instance.GetParam(Layer, index);

        /// <param name="row">The row's template inside the list.</param>
        /// <param name="partyPage">What the party's panels show (<see cref="UiCockpit.NumberInit"/>).</param>
        protected void ShowAll(UiMapper map, string row, int partyPage)
        {
            const int Burst = 42;
            var isBook = m_SkillTyp == ESkillType.MenuSpecial;
            UtilityUI.SetTitleText(map, m_InfoSkill.SkillTitleName[(int)m_SkillTyp]);
            if (m_SkillTyp == ESkillType.MenuUnique)
                UtilityUI.SetTitleIcon(map, UiPattern.GetSprite(UiPattern.Icons, Burst));
            map.Get<UiText>("detail_icon/category3/TEXT2").Text = "消費" + (m_SkillTyp == ESkillType.MenuUnique ? "CHG" : "GP");
            m_SkillDetail = new SkillDetail(map.GetMapper("item_waku_base"));
            if (isBook)
                m_SkillDetail.SetDescriptionEmptyText("習得書入手後に表示されます。");
            ShowParty(map, partyPage);
            FindList(map.GetMapper("skill_data"), row);
            m_ItemListEmpty.SetEmptyText(isBook ? "習得書を入手すると" : "スキルを習得すると");
            ShowList(Common.CalcScrollSelected(m_SkillList, Opening(Param.SKILL_ID), m_UiScrollListV.ItemInView, out var top), top);
        }

        protected override void ShowSelected()
        {
            m_SkillDetail.SetActiveEmpty(ItemMax == 0);
            if (ItemMax > 0)
                Describe(SelectSkillId);
        }

        protected void Describe(int skill) => m_SkillDetail.SetSkill(m_InfoSkill, skill, SelectedCharId, isAll: false, isLock: false);

        // The party

        void ShowParty(UiMapper map, int page)
        {
            map.Get("select_BTN").Active = !IsBattle;
            if (IsBattle)
                return;
            m_CockpitList = CreateLayout<UiCockpit>(map, "select_BTN/cha_waku_button", m_InfoChar.MemberMax);
            Layout.CenteringH(m_CockpitList, 0, -1);
            for (var i = 0; i < m_CockpitList.Count; i++)
            {
                var (cockpit, member) = (m_CockpitList[i], m_InfoChar.GetPartyMemberInfo(i));
                cockpit.SetId(i, member.ChrNo);
                cockpit.NumberInit(page);
                cockpit.SetFace(member.ChrNo);
                cockpit.SetZoku(member.GetCharaTopZokuIdx());
                cockpit.SetResultZokuRankNum(member);
                Utility.Item.SetParam(cockpit, member);
                cockpit.SetCursorActive(i == SelectedActId);
                cockpit.SetOnClickAction((place, _) => OnClickButtonChara(place));
            }
            InputFocus.SetSpecialKeyActionL(() => OnButtonDownChangeChara(-1), Layer);
            InputFocus.SetSpecialKeyActionR(() => OnButtonDownChangeChara(1), Layer);
        }

        void OnButtonDownChangeChara(int add) => OnClickButtonChara((SelectedActId + add + m_CockpitList.Count) % m_CockpitList.Count);

        /// <summary>The tabs put this screen anew on its layer, for the other member.</summary>
        void OnClickButtonChara(int place)
        {
            if (DisableButton || place == SelectedActId)
                return;
            Bridge.Sound.PlaySe(ESound.Select);
            SelectedActId = place;
            foreach (var cockpit in m_CockpitList)
                cockpit.SetCursorActive(cockpit.Id == place);
            Bridge.Instance.SendCommand(ECommand.CockpitSelect, Layer + 1, m_SkillTyp == ESkillType.MenuUnique ? [place, (int)Param.SkillTab.MenuSkillUnique] : [place]);
        }

        public override void Setup()
        {
            base.Setup();
            if (!IsBattle)
                new WayBack([Layer + 1, Layer], [EPrefab.Menu04_Status_00], Done: ()
                    => Bridge.Instance.SendCommand(ECommand.ChangeEquip, EPrefab.Menu04_Status_00, [SelectedActId])).For(Layer);
        }
    }
}
