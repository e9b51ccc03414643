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
    public sealed class Menu09_Doll_Equip_View : GearPlacesView<UiEquipButton>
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
        /// <summary>Frames after a change until the new figure comes: keys run through the members.</summary>
        const int WaitWithKeys = 10, WaitWithFingers = 5;

        readonly UiText[] lines = new UiText[3];
        DollBattery m_Battery = null!;
        RoREZSpriteAtlas atlas = null!;
        UiImage doll = null!;
        (int Chr, int Costume) shown = (-1, -1);
        int wait;
        bool hasFigure;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu09_Doll_Equip", static () => new Menu09_Doll_Equip_View(), static () => new Menu09_Doll_Equip_Controller(),
                static () => [new() { Layer = 1, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StatusChar) { Layer = 2 }] }]);

        protected override void Initialize(UiMapper map)
        {
            atlas = new RoREZSpriteAtlas(this);
            doll = map.Get<UiImage>("visual_area/doll_pic");
            m_Battery = new DollBattery(map.GetMapper("visual_area/battery/BPbar"));
            for (var line = 0; line < lines.Length; line++)
                lines[line] = map.Get<UiText>($"category2_setumei2/TEXT{line + 1}");
            FindPlaces(map, Array.ConvertAll(places, static place => place.Path));
            foreach (var button in m_equipButton)
                button.Row.SetIcon(m_InfoItem.GetIcon(AnyChip));
            var craft = map.GetElement<UiSoftButton>("soft_L2_sc_button");
            craft.SetOnClickAction(Craft);
            craft.SetSpecialKeyX(Layer);
            Show(Bridge.Instance.GetPhase(Layer));
        }

        protected override void DestroyEnd()
        {
            atlas.Release();
            m_InfoChar.DollImgDel(LightOff: true);
        }

        public override void Run()
        {
            base.Run();
            if (wait > 0 && --wait > 0)
                return;
            if (!hasFigure)
            {
                m_InfoChar.MenuDollImageRead(m_SelectPartyIndex, Object);
                doll.Enabled = !(hasFigure = GSYS.isCobj3dLoad[ModelSlot.ShownInMenu]);
            }
            m_InfoChar.MenuDollImageDraw();
        }

        /// <summary>The figure comes anew when it looks different.</summary>
        void ShowFigure(int chr)
        {
            var wanted = (chr, DollCtrl.GetEquip(chr, (int)DollCtrl.Equip.Skin));
            if (wanted == shown)
                return;
            (shown, hasFigure, wait) = (wanted, false, Driver.KeyInputFlag ? WaitWithKeys : WaitWithFingers);
            m_InfoChar.DollImgDel(LightOff: false);
        }

        protected override void ShowMember()
        {
            var chr = Member.ChrNo;
            for (var i = 0; i < m_equipButton.Length; i++)
                m_equipButton[i].Row.SetName(DollCtrl.GetEquip(chr, (int)DollCtrl.GetEquipLabel(i)) is >= 0 and var part ? m_InfoItem.GetName(part)
                    : i == ChipOfSkill ? OwnSkill : NothingThere);
            var skill = DollCtrl.GetEquipSkill(chr).Skill;
            m_equipButton[ChipOfSkill].Row.SetSkill(DollPartRow.SkillFacts.Of(m_InfoSkill, skill, chr, DollCtrl.GetSkillRange(chr, skill)));
            m_Battery.SetBattery(DollCtrl.GetBattery(chr), DollCtrl.GetBatteryMaxPercent(chr));
            m_Battery.SetFaceActive(DollCtrl.GetDollNumber(chr));
            UiButton.Show(doll, atlas.GetSprite($"doll_{chr + 1}")); // where no figure can be shown
            doll.Enabled = false;
            ShowFigure(chr);
            var texts = m_InfoSkill.GetDollUniqueSetumei(chr);
            for (var line = 0; line < lines.Length; line++)
                lines[line].Text = texts[line];
        }

        // Where the player goes from here

        protected override void Decide(int place)
        {
            var (_, tab, list) = places[place];
            Bridge.Instance.SetNotFlipWait(3, () => Open(EPrefab.Menu09_Doll_Equip01, tab, m_SelectPartyIndex, (int)tab, (int)list, place));
        }

        void Craft()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            Open(EPrefab.Menu_Craft, EComTab.CraftMenu, 1, (int)EPrefab.Menu09_Doll_Equip);
        }
    }

    public sealed class Menu09_Doll_Equip_Controller : GearPlacesController<Menu09_Doll_Equip_View, UiEquipButton>
    {
        protected override void Back()
        {
            if (BelongsToScene)
            {
                LeaveToScene();
                return;
            }
            base.Back();
            if (m_Phase == EPhase.Exit)
                Setting.InitPrefabTab();
        }
    }
}
