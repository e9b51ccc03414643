using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_ItemBuguShop;
using static RoREZ.Info.Item;

namespace RoREZ.Menu01_ItemBuguShop
{
    public sealed class ItemElements() : ShopRowElements<BuguListButtonShop>(static map => new BuguListButtonShop(map));
}

namespace RoREZ
{
    /// <summary>Weapons or armour of a shop, or of the party that sells them. The party's panels show whom the chosen piece suits.</summary>
    public sealed class Menu01_ItemBuguShop_View : ShopListScreenView<ItemElements, BuguListButtonShop>
    {
        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu01_ItemBuguShop", static () => new Menu01_ItemBuguShop_View(), static () => new Menu01_ItemBuguShop_Controller(),
                static () => [new() { Prepare = Examples.ExampleParty.VisitArmsShop }]);

        bool m_isBuki => Utility.Item.IsBukiMode(m_ItemType);

        protected override string RowName => "bugu_ryaku_shop_BTN";

        protected override string EmptyText => m_isBuki ? "武器" : "防具";

        private protected override EDialogQuantityMode QuantityMode => EDialogQuantityMode.Arms;

        private protected override int CockpitMode => 1;

        protected override bool IsChosen => m_InfoItem.IsShopBuyNumCheck();

        protected override (bool IsSoldOut, bool IsGray, bool IsFull) LookOf(HaveItem item, bool isPayable)
            => (item.Max < 1 && item.ShopHensu != -1 && !m_isGuild, !isPayable, item.Max < 1);

        protected override void ShowRow(ItemElements element, int index)
        {
            base.ShowRow(element, index);
            var item = m_ItemList[index];
            element.Row.SetParamName(m_isBuki ? "ATK" : "DEF");
            element.Row.SetParamNum(m_InfoItem.GetBuguBaseParam(item.ItemId, m_isBuki) + m_InfoItem.GetBuguAddParam(item.ItemId, item.Level));
        }

        protected override void ShowSelected()
        {
            base.ShowSelected();
            SelectItem();
        }

        /// <summary>Has the party's panels compare the chosen piece.</summary>
        void SelectItem()
        {
            var item = ItemMax > 0 ? m_ItemList[m_Selected] : null;
            Menu_Base_View.all_update_flg = true;
            Menu_Base_View.shop_select_idx = 0;
            Menu_Base_View.shop_select_soubi_item = item?.ItemId ?? 0;
            Menu_Base_View.shop_select_soubi_level = item?.Level ?? 0;
            Menu_Base_View.shop_list_max = ItemMax;
        }

        public override void Setup()
        {
            base.Setup();
            SelectItem(); // the panels were made after the list
            (Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_Base)) as Menu_Base_View)?.Run(); // and are seen before their first step
        }
    }

    public sealed class Menu01_ItemBuguShop_Controller : ShopListScreenController<Menu01_ItemBuguShop_View, ItemElements, BuguListButtonShop>;
}
