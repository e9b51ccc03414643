using System.Runtime.CompilerServices;
using RoREZ.Elements;
using RoREZ.Menu01_ItemBugu;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.Menu01_ItemBugu
{
    /// <summary>A weapon or a piece of armour in the list, or a prize with what is left of it.</summary>
    public sealed class ItemElements : UiElementsBaseList
    {
        public BuguListButton Row { get; private set; } = null!;

        /// <summary>None in lists without prizes.</summary>
        public BuguListButtonGatya? Prize { get; private set; }

        protected override void OtherInit()
        {
            Prize = Mapper.TryFind("rare_icon") != null ? new BuguListButtonGatya(Mapper) : null;
            Row = Prize ?? new BuguListButton(Mapper);
            Row.SetChkBoxHide();
            Row.SetNextActive(false);
            Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            Row.SetActive(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// Weapons or armour: what the party has, what a character may wear, or prizes and finds to be looked at. The phase tells
    /// which (<see cref="EItemView"/>), the first parameter tells weapons (1) from armour (2).
    /// </summary>
    public sealed class Menu01_ItemBugu_View : ItemListScreenView<ItemElements>
    {
        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu01_ItemBugu", static () => new Menu01_ItemBugu_View(), static () => new Menu01_ItemBugu_Controller(),
                static () =>
                [
                    new(0, (int)ETabType.Weapon) { Layer = 2 },
                    new((int)EItemView.MenuEquip, (int)ETabType.Armor) { Layer = 2 },
                    new(Utility.Item.ComposePhase(ItemListMode.GatyaList, EItemView.Gatya), (int)ETabType.Weapon) { Layer = 1, Prepare = static core => core.GetGatyaItem(core.gameLibWork, 0) },
                ]);

        bool m_isBuki;

        protected override bool isEquip => m_ItemType is EItemType.MenuEquipWeapon or EItemType.MenuEquipArmor;

        protected override void Initialize(UiMapper map)
        {
            ReadOpening();
            m_isBuki = Utility.Item.IsBukiMode(m_ItemType);
            ShowHead(map);
            map.Get("item_waku_base").Active = !isEquip;
            map.Get("item_waku_low").Active = isEquip;
            m_ItemInfo = isEquip ? new LowItemInfo(map.GetMapper("item_waku_low")) : new ItemInfo(map.GetMapper("item_waku_base"));
            FindList(map, m_isGatya ? "buki_ryaku_gatya_BTN" : "buki_ryaku_BTN");
            m_ItemListEmpty.SetEmptyItemText(m_isBuki ? "武器" : "防具");
            ShowList();
        }

        protected override void ShowRow(ItemElements element, int index)
        {
            var (item, row) = (m_ItemList[index], element.Row);
            var isWorn = callmode == 0 && isEquip && item.ItemIndex == WornRow;
            row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
            row.SetName(isWorn ? TakeOff : m_InfoItem.GetBuguName(item.ItemId, m_isBuki, level: item.Level));
            row.SetHaveValueActive(element.Prize == null && !isWorn);
            row.SetHaveValue(item.Amount);
            row.SetEquipIcon(isWorn || (m_ItemType is EItemType.MenuWeapon or EItemType.MenuArmor && m_InfoItem.GetEquipBuguCharaID(item.ItemId, m_isBuki) >= 0));
            row.SetParamName(m_isBuki ? "ATK" : "DEF");
            row.SetParamNum(m_InfoItem.GetBuguBaseParam(item.ItemId, m_isBuki) + m_InfoItem.GetBuguAddParam(item.ItemId, item.Level));
            element.Prize?.SetRarity(item.Rarity);
            element.Prize?.SetItemNokori(item.Amount, item.Max);
        }

        /// <summary>Only a character puts something on from here.</summary>
        protected override void Decide()
        {
            if (!isEquip)
                return;
            Bridge.Sound.PlaySeOK();
            Wear(m_isBuki ? 0 : 1);
        }
    }

    public sealed class Menu01_ItemBugu_Controller : ItemListScreenController<Menu01_ItemBugu_View, ItemElements>;
}
