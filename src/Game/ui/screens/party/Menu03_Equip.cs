using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu03_Equip;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu03_Equip
{
    /// <summary>What is worn in one place: a weapon, armour or an accessory.</summary>
    public sealed class UiEquipButton : UiElementsBaseMove
    {
        ItemListButton row = null!;

        protected override void OtherInit()
        {
            row = Mapper.TryFind("param1") != null ? new BuguListButton(Mapper) : new ItemListButton(Mapper);
            row.SetHaveValueActive(false);
            row.SetChkBoxHide();
            Cursor = new SelectableCursor(row.CursorActImg, row.CursorActImg);
            Button = Root.Get<UiButtonPart>();
        }

        /// <param name="item">-1 for none; the name then says so.</param>
        public void Show(int item, string name, Sprite? icon)
        {
            row.SetIcon(icon);
            row.SetName(name);
            row.SetEquipIcon(item >= 0);
        }

        public void ShowValues(string name, int value, string name2, int value2)
        {
            var gear = (BuguListButton)row;
            gear.SetParamName(name);
            gear.SetParamNum(value);
            gear.SetParam2Text(name2);
            gear.SetParam2Num(value2);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            row.SetActive(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>What a member wears: 0 weapon, 1 armour, 2 accessory.</summary>
    public sealed class Menu03_Equip_View : GearPlacesView<UiEquipButton>
    {
        const string NothingWorn = "何も装備していません。";

        readonly Info.Item m_InfoItem = new();
        UiCockpitStatus m_cockpitStatus = null!;
        ItemInfo m_ItemInfo = null!;
        UiSoftButton strongest = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu03_Equip", static () => new Menu03_Equip_View(), static () => new Menu03_Equip_Controller(),
                static () => [new(1) { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StatusChar) { Layer = 3 }] }]);

        protected override void Initialize(UiMapper map)
        {
            m_cockpitStatus = new UiCockpitStatus(map.GetMapper("cockpit_status"));
            m_ItemInfo = new LowItemInfo(map.GetMapper("item_waku_base"));
            m_ItemInfo.SetEmptyText(NothingWorn);
            FindPlaces(map, "buki_BTN", "bougu_BTN", "accessory_button");
            strongest = map.GetElement<UiSoftButton>("soft_L_sc_button");
            strongest.SetOnClickAction(AskForStrongest);
            strongest.SetSpecialKeyX(Layer);
            Show(Bridge.Instance.GetPhase(Layer));
        }

        public override void Setup()
        {
            base.Setup();
            LeadToStrongest();
            new WayBack([Layer + 1, Layer], [EPrefab.Menu04_Status_00],
                Done: () => Bridge.Instance.SendCommand(ECommand.ChangeEquip, EPrefab.Menu04_Status_00, [m_SelectPartyIndex])).For(Layer);
        }

        protected override void ShowMember()
        {
            var member = Member;
            m_cockpitStatus.Show(member);
            m_equipButton[0].Show(member.EquipWep, member.EquipWepName, member.EquipWepIcon);
            m_equipButton[0].ShowValues("ATK", member.EquipWepAtk + member.EquipWepAtkAdd, "M-ATK", member.EquipWepMAtk);
            m_equipButton[1].Show(member.EquipArm, member.EquipArmName, member.EquipArmIcon);
            m_equipButton[1].ShowValues("DEF", member.EquipArmDef + member.EquipArmDefAdd, "M-DEF", member.EquipArmMDef);
            m_equipButton[2].Show(member.EquipAce, member.EquipAceName, member.EquipAceIcon);
            ShowSelected();
        }

        protected override void ShowSelected()
        {
            var item = SelectedButton switch
            {
                0 => Member.EquipWep,
                1 => Member.EquipArm,
                _ => Member.EquipAce,
            };
            m_ItemInfo.SetNone(item < 0);
            if (item >= 0)
                m_ItemInfo.SetItem(m_InfoItem, item);
        }

        protected override void Decide(int place)
        {
            if (place < 2)
                Open(place, EPrefab.Menu01_ItemBugu, EItemView.MenuEquip, 1 + place);
            else
                Bridge.Instance.SetNotFlipWait(3, () => Open(place, EPrefab.Menu01_item, EItemView.MenuEquipAce, place));
        }

        void Open(int place, EPrefab list, EItemView view, int tab)
        {
            Bridge.Instance.RoREZStack(EPrefab.Menu03_Equip01, Layer + 4, place);
            Open(list, EComTab.EquipWeapon + place, Utility.Item.ComposePhase(0, view), tab);
        }

        // The strongest there is

        protected override ISelectable Chosen => InputFocus.Instance!.Focused == strongest ? strongest : base.Chosen;

        /// <summary>Keys reach the button below the last place.</summary>
        void LeadToStrongest()
        {
            var (first, last) = (m_equipButton[0], m_equipButton[^1]);
            InputFocus.SetFocusAdd(Layer, strongest, strongest.Root, isOn =>
            {
                strongest.SetSelected(isOn);
                if (!isOn)
                    return;
                m_equipButton[SelectedButton].SetSelected(false);
                Bridge.Sound.PlaySeCur();
            }, () =>
            {
                AskForStrongest();
                return false; // it has sounded
            });
            InputFocus.ISelectableListSet(Layer, m_equipButton[SelectedButton]);
            (first.Move.Up, last.Move.Down) = (strongest, strongest);
            (strongest.Move.Up, strongest.Move.Down) = (last, first);
        }

        void AskForStrongest()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select3, Layer, "最も性能が高い武具に変更したい対象を選択してください。",
                () => PutOnStrongest(Member.Name, isForAll: false), () => PutOnStrongest("全員", isForAll: true), null,
                [Member.Name, "全員", "やめておく"], "※魔玉は自動で装備されません");
        }

        void PutOnStrongest(string who, bool isForAll)
        {
            var skills = new Info.Skill();
            var overspent = skills.WhoOverspendsInStrongest(Member.ChrNo, isForAll);
            if (overspent.Count == 0)
                PutOn();
            else
                Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, Layer, Info.Skill.AsksForGear, PutOn, ["はい", "いいえ"]);

            void PutOn()
            {
                overspent.ForEach(skills.AllExSkillRemove);
                Member.SetSaikyouSoubi(Member.ChrNo, isForAll);
                Refresh();
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, $"{who}の武具を最も性能が高いものにしました。");
            }
        }
    }

    public sealed class Menu03_Equip_Controller : GearPlacesController<Menu03_Equip_View, UiEquipButton>;
}
