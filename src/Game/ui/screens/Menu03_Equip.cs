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
    /// <summary>What a member wears. A place leads to the list of what else would fit there.</summary>
    public sealed class Menu03_Equip_View : ScreenView
    {
        const string NothingWorn = "何も装備していません。";

        readonly Info.Item m_InfoItem = new();
        readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
        UiEquipButton[] m_equipButton = [];
        UiCockpitStatus m_cockpitStatus = null!;
        ItemInfo m_ItemInfo = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu03_Equip", static () => new Menu03_Equip_View(), static () => new Menu03_Equip_Controller());

        /// <summary>The member's place in the party.</summary>
        public int m_SelectPartyIndex { get; private set; }

        /// <summary>The place that is selected: 0 weapon, 1 armour, 2 accessory.</summary>
        public int SelectedButton { get; private set; }

        Info.Char.CharInfo Member => m_InfoChar.GetPartyMemberInfo(m_SelectPartyIndex);

        protected override void Initialize(UiMapper map)
        {
            m_cockpitStatus = new UiCockpitStatus(map.GetMapper("cockpit_status"));
            m_cockpitStatus.SetSpecialZokuObjActive(false);
            foreach (var row in Enum.GetValues<UiCockpitStatus.Row>())
                m_cockpitStatus.HideParamSub(row, true);
            m_ItemInfo = new ItemInfo(map.GetMapper("item_waku_base"));
            m_ItemInfo.SetEmptyText(NothingWorn);
            m_equipButton = Array.ConvertAll((string[])["buki_BTN", "bougu_BTN", "accessory_button"], map.GetElement<UiEquipButton>);
            for (var slot = 0; slot < m_equipButton.Length; slot++)
            {
                var place = slot;
                m_equipButton[slot].Button!.Clicked.Add(_ => Press(place));
            }
            var strongest = map.GetElement<UiSoftButton>("soft_L_sc_button");
            strongest.SetOnClickAction(AskForStrongest);
            strongest.SetSpecialKeyX(Layer);
            Show(Bridge.Instance.GetPhase(Layer));
        }

        /// <summary>With several members and keys the cursor begins on their tabs.</summary>
        public override void Setup()
        {
            var (focus, tabs) = (InputFocus.Instance!, Bridge.Instance.GetLayerTabMax(Layer + 1));
            Bridge.Instance.SendCommand(ECommand.TabSelect, Layer + 1, [m_SelectPartyIndex]);
            InputFocus.ButtonKeyConnectUD(m_equipButton);
            InputFocus.SetFocusAdd(Layer, m_equipButton, Select);
            focus.FocusSet(m_equipButton[SelectedButton]);
            focus.SetCursorActiveAction(Layer, SetCursorActive);
            focus.SetTabChageData(Layer, tabs, SetCursorActive, isNotList: false);
            new WayBack([Layer + 1, Layer], [EPrefab.Menu04_Status_00],
                Done: () => Bridge.Instance.SendCommand(ECommand.ChangeEquip, EPrefab.Menu04_Status_00, [m_SelectPartyIndex])).For(Layer);
        }

        void SetCursorActive(bool active) => m_equipButton[SelectedButton].SetSelected(active);

        public override void WakeupEnd()
        {
            if (!Driver.KeyInputFlag)
                SetCursorActive(true);
        }

        public override void Run()
        {
            foreach (var button in m_equipButton)
                button.Cursor!.Run(Driver.FrameCount);
        }

        // What is shown

        public void SelectChar(int index)
        {
            if (index != m_SelectPartyIndex)
                Show(index);
        }

        /// <summary>The party wears other things now.</summary>
        public void Refresh()
        {
            m_InfoChar.CharRefresh(Info.Char.Now);
            Show(m_SelectPartyIndex);
        }

        void Show(int index)
        {
            m_SelectPartyIndex = index;
            var member = Member;
            Bridge.Menu.ShowChr = member.ChrNo;
            m_cockpitStatus.Show(member);
            m_equipButton[0].Show(member.EquipWep, member.EquipWepName, member.EquipWepIcon);
            m_equipButton[0].ShowValues("ATK", member.EquipWepAtk + member.EquipWepAtkAdd, "M-ATK", member.EquipWepMAtk);
            m_equipButton[1].Show(member.EquipArm, member.EquipArmName, member.EquipArmIcon);
            m_equipButton[1].ShowValues("DEF", member.EquipArmDef + member.EquipArmDefAdd, "M-DEF", member.EquipArmMDef);
            m_equipButton[2].Show(member.EquipAce, member.EquipAceName, member.EquipAceIcon);
            Describe();
        }

        void Describe()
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

        void Select(int slot)
        {
            SelectedButton = slot;
            Describe();
        }

        // Another piece for a place

        /// <summary>The first tap selects, the next one opens the list.</summary>
        void Press(int slot)
        {
            if (DisableButton)
                return;
            var focus = InputFocus.Instance!;
            if (focus.GetIsTabMode(Layer))
                focus.SetTabSelectMode(Layer, false); // a tap takes the cursor along
            if (slot != SelectedButton)
            {
                focus.FocusSet(m_equipButton[slot]);
                return;
            }
            Bridge.Sound.PlaySeOK();
            InputFocus.ISelectableListSet(Layer, m_equipButton[slot]);
            if (slot < 2)
                Open(slot, EPrefab.Menu01_ItemBugu, EItemView.MenuEquip, 1 + slot);
            else
                Bridge.Instance.SetNotFlipWait(3, () => Open(slot, EPrefab.Menu01_item, EItemView.MenuEquipAce, slot));
        }

        void Open(int slot, EPrefab list, EItemView view, int tab)
        {
            var bridge = Bridge.Instance;
            bridge.RoREZSleep(Layer);
            bridge.RoREZSleep(Layer + 1);
            bridge.RoREZStack(EPrefab.Menu03_Equip01, Layer + 4, slot);
            bridge.RoREZStack(EPrefab.Menu_ComTab, Layer + 3, (int)EComTab.EquipWeapon + slot);
            bridge.RoREZAdd(list, Layer + 2, Utility.Item.ComposePhase(0, view), [tab]);
        }

        // The strongest there is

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
            Member.SetSaikyouSoubi(Member.ChrNo, isForAll);
            Refresh();
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, $"{who}の武具を最も性能が高いものにしました。");
        }
    }

    public sealed class Menu03_Equip_Controller : ScreenController<Menu03_Equip_View>
    {
        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.TabSelect when m_Phase == EPhase.Run:
                    m_View.SelectChar(param[0]);
                    break;
                case ECommand.ChangeEquip:
                    m_View.Refresh();
                    break;
                default:
                    base.RecieveCommand(command, param);
                    break;
            }
        }
    }
}
