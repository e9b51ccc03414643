using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.DollParts_List;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.DollParts_List
{
    /// <summary>Something that a doll can carry.</summary>
    public sealed class ItemElements : UiElementsBaseList
    {
        public DollPartRow Row { get; private set; } = null!;

        protected override void OtherInit()
        {
            Row = new DollPartRow(Mapper);
            Cursor = Row.Cursor;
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
    /// <summary>What fits into one place of a doll. The parameters tell the tabs, what the list holds, and the place's button.</summary>
    public sealed class Menu09_Doll_Equip01_View : ListScreenView<ItemElements>
    {
        const string TakeOff = "装備を外す";

        readonly Info.Item m_InfoItem = new();
        List<HaveItem> m_ItemList = [];

        /// <summary>By entry; only for chips with skills.</summary>
        DollPartRow.SkillFacts[] skills = [];

        ItemInfo m_ItemInfo = null!;
        EItemType m_ItemType;

        /// <summary>The place's button on the screen of the doll.</summary>
        int place;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu09_Doll_Equip01", static () => new Menu09_Doll_Equip01_View(), static () => new Menu09_Doll_Equip01_Controller(),
                static () =>
                [
                    new(0, (int)EComTab.DollEquipSC, (int)EItemType.MenuDollEquipSC, 3) { Layer = 3 },
                    new(1, (int)EComTab.DollEquipEC, (int)EItemType.MenuDollEquipEC, 0) { Layer = 3 },
                ]);

        public override int ItemMax => m_ItemList.Count;

        public override bool SettlesAtOnce => true;

        static int Character => Bridge.Menu.ShowChr;

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            (m_ItemType, place) = ((EItemType)Bridge.Instance.GetParam(Layer, 1), Bridge.Instance.GetParam(Layer, 2));
            m_ItemList = Utility.Item.GetItemList(m_InfoItem, m_ItemType, ECall.None, 0, place);
            var hasSkills = m_ItemType == EItemType.MenuDollEquipSC;
            if (hasSkills)
            {
                var infoSkill = new Info.Skill();
                skills = [.. m_ItemList.Select(item => DollPartRow.SkillFacts.Of(infoSkill,
                    item.ItemIndex == WornRow ? DollCtrl.GetEquipSkill(Character).Skill : item.ItemIndex, Character))];
            }
            m_ItemInfo = new ItemInfo(map.GetMapper("item_waku_base"));
            FindList(map, hasSkills ? "skill_doll_BTN" : "item_BTN");
            m_ItemListEmpty.SetEmptyItemText(Utility.Item.GetEmptyText(m_ItemType));
            ShowList();
            new WayBack([Layer + 1, Layer], [EPrefab.Menu09_Doll_Equip], Done: () => Bridge.Instance.RoREZWakeup(Layer - 1)).For(Layer);
        }

        protected override void ShowRow(ItemElements element, int index)
        {
            var (item, row) = (m_ItemList[index], element.Row);
            var isWorn = item.ItemIndex == WornRow;
            row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
            row.SetName(isWorn ? TakeOff : m_InfoItem.GetName(item.ItemId));
            row.SetWorn(isWorn);
            row.SetCount(isWorn ? -1 : item.Amount);
            if (skills.Length > 0)
                row.SetSkill(skills[index]);
        }

        protected override void ShowSelected()
        {
            m_ItemInfo.SetNone(ItemMax == 0);
            if (ItemMax > 0)
                m_ItemInfo.SetItem(m_InfoItem, m_ItemList[m_Selected]);
        }

        protected override void Decide()
        {
            Bridge.Sound.PlaySeOK();
            var item = m_ItemList[m_Selected];
            DollCtrl.SetEquip(Character, (int)DollCtrl.GetEquipLabel(place), item.ItemIndex == WornRow ? DollCtrl.EQUIP_REMOVE : item.ItemId);
            Bridge.Instance.SendCommand(ECommand.ChangeEquip, EPrefab.Menu09_Doll_Equip, [m_ItemType == EItemType.MenuDollEquipParts ? 1 : 0]);
            Bridge.Instance.SendCommand(ECommand.Back, Layer);
        }
    }

    public sealed class Menu09_Doll_Equip01_Controller : ScreenController<Menu09_Doll_Equip01_View>;
}
