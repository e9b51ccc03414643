using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu00_TOP;
using RoREZ.Menu09_Doll_Equip;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Menu09_Doll_Equip
{
    /// <summary>What a doll carries in one place.</summary>
    public sealed class UiEquipButton : UiElementsBaseMove
    {
        public DollPartRow Row { get; private set; } = null!;

        protected override void OtherInit()
        {
            Row = new DollPartRow(Mapper);
            Row.SetCount(-1);
            (Cursor, Button) = (Row.Cursor, Row.Button);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Row.SetSelected(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>A member's doll: three chips, a chip with its skill, and what it looks like. A place leads to the list of what else would fit.</summary>
    public sealed class Menu09_Doll_Equip_View : ScreenView
    {
        const string NothingThere = "未装備", OwnSkill = "基本ＳＣ［低出力スパーク］";

        /// <summary>The icon of a chip, for all places.</summary>
        const int AnyChip = 306;

        const int ChipOfSkill = 3;

        /// <summary>By button: where it is in the template, and the tabs and the list that it opens.</summary>
        static readonly (string Path, EComTab Tabs, Info.Item.EItemType List)[] places =
        [
            ("accessory_BTN1", EComTab.DollEquipEC, Info.Item.EItemType.MenuDollEquipEC),
            ("accessory_BTN2", EComTab.DollEquipEC, Info.Item.EItemType.MenuDollEquipEC),
            ("accessory_BTN3", EComTab.DollEquipEC, Info.Item.EItemType.MenuDollEquipEC),
            ("skill_doll_BTN", EComTab.DollEquipSC, Info.Item.EItemType.MenuDollEquipSC),
            ("accessory_BTN4", EComTab.DollEquipParts, Info.Item.EItemType.MenuDollEquipParts),
        ];

        readonly Info.Item m_InfoItem = new();
        readonly Info.Skill m_InfoSkill = new();
        readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
        readonly UiText[] lines = new UiText[3];
        UiEquipButton[] m_equipButton = [];
        DollBattery m_Battery = null!;
        RoREZSpriteAtlas atlas = null!;
        UiImage doll = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu09_Doll_Equip", static () => new Menu09_Doll_Equip_View(), static () => new Menu09_Doll_Equip_Controller());

        /// <summary>The member's place in the party.</summary>
        public int m_SelectPartyIndex { get; private set; }

        public int SelectedButton { get; private set; }

        protected override void Initialize(UiMapper map)
        {
            atlas = new RoREZSpriteAtlas(this);
            doll = map.Get<UiImage>("visual_area/doll_pic");
            m_Battery = new DollBattery(map.GetMapper("visual_area/battery/BPbar"));
            for (var line = 0; line < lines.Length; line++)
                lines[line] = map.Get<UiText>($"category2_setumei2/TEXT{line + 1}");
            m_equipButton = Array.ConvertAll(places, place => map.GetElement<UiEquipButton>(place.Path));
            for (var i = 0; i < m_equipButton.Length; i++)
            {
                var button = i;
                m_equipButton[i].Row.SetIcon(m_InfoItem.GetIcon(AnyChip));
                m_equipButton[i].Button!.Clicked.Add(_ => ButtonClick(button));
            }
            var craft = map.GetElement<UiSoftButton>("soft_L2_sc_button");
            craft.SetOnClickAction(Craft);
            craft.SetSpecialKeyX(Layer);
            Show(Bridge.Instance.GetPhase(Layer));
        }

        protected override void DestroyEnd() => atlas.Release();

        /// <summary>With several members and keys the cursor begins on their tabs.</summary>
        public override void Setup()
        {
            var focus = InputFocus.Instance!;
            InputFocus.ButtonKeyConnectUD(m_equipButton);
            InputFocus.SetFocusAdd(Layer, m_equipButton, button => SelectedButton = button);
            focus.FocusSet(m_equipButton[SelectedButton]);
            focus.SetCursorActiveAction(Layer, SetCursorActive);
            focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), SetCursorActive, isNotList: false);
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

        /// <summary>The doll carries something else now.</summary>
        public void Refresh() => Show(m_SelectPartyIndex);

        void Show(int index)
        {
            m_SelectPartyIndex = index;
            var chr = Bridge.Menu.ShowChr = m_InfoChar.GetPartyMemberInfo(index).ChrNo;
            for (var i = 0; i < m_equipButton.Length; i++)
                m_equipButton[i].Row.SetName(DollCtrl.GetEquip(chr, (int)DollCtrl.GetEquipLabel(i)) is >= 0 and var part ? m_InfoItem.GetName(part)
                    : i == ChipOfSkill ? OwnSkill : NothingThere);
            var skill = DollCtrl.GetEquipSkill(chr).Skill;
            m_equipButton[ChipOfSkill].Row.SetSkill(DollPartRow.SkillFacts.Of(m_InfoSkill, skill, chr, DollCtrl.GetSkillRange(chr, skill)));
            m_Battery.SetBattery(DollCtrl.GetBattery(chr), DollCtrl.GetBatteryMaxPercent(chr));
            m_Battery.SetFaceActive(chr);
            UiButton.Show(doll, atlas.GetSprite($"doll_{chr + 1}")); // later: as it is dressed
            var texts = m_InfoSkill.GetDollUniqueSetumei(chr);
            for (var line = 0; line < lines.Length; line++)
                lines[line].Text = texts[line];
        }

        // Where the player goes from here

        /// <summary>The first tap selects, the next one opens the list.</summary>
        void ButtonClick(int no)
        {
            if (DisableButton)
                return;
            var focus = InputFocus.Instance!;
            if (focus.GetIsTabMode(Layer))
                focus.SetTabSelectMode(Layer, false); // a tap takes the cursor along
            if (no != SelectedButton)
            {
                focus.FocusSet(m_equipButton[no]);
                return;
            }
            Bridge.Sound.PlaySeOK();
            InputFocus.ISelectableListSet(Layer, m_equipButton[no]);
            var (_, tabs, list) = places[no];
            Bridge.Instance.SetNotFlipWait(3, () => Open(EPrefab.Menu09_Doll_Equip01, tabs, m_SelectPartyIndex, [(int)tabs, (int)list, no]));
        }

        void Craft()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            if (Driver.CanBuild(EPrefab.Menu_Craft, null))
                Open(EPrefab.Menu_Craft, EComTab.CraftMenu, 1, [(int)EPrefab.Menu09_Doll_Equip]);
            else
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, "クラフトは現在利用できません。"); // later: it has its screen
        }

        void Open(EPrefab screen, EComTab tabs, int phase, int[] param)
        {
            var bridge = Bridge.Instance;
            bridge.RoREZSleep(Layer);
            bridge.RoREZSleep(Layer + 1);
            bridge.RoREZStack(EPrefab.Menu_ComTab, Layer + 3, (int)tabs);
            bridge.RoREZAdd(screen, Layer + 2, phase, param);
        }
    }

    public sealed class Menu09_Doll_Equip_Controller : ScreenController<Menu09_Doll_Equip_View>
    {
        protected override void Back()
        {
            base.Back();
            if (m_Phase == EPhase.Exit)
                Setting.InitPrefabTab();
        }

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
