using System.Runtime.CompilerServices;
using RoREZ.Elements;
using RoREZ.Menu01_itemShop;
using RoREZ.Utility;
using static RoREZ.Info.Item;

namespace RoREZ.Menu01_itemShop
{
    public sealed class ItemElements() : ShopRowElements<ItemListButtonShop>(static map => new ItemListButtonShop(map));
}

namespace RoREZ
{
    /// <summary>A shop's goods that nobody wears as weapon or armour, or those that the party sells.</summary>
    public sealed class Menu01_itemShop_View : ShopListScreenView<ItemElements, ItemListButtonShop>
    {
        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu01_itemShop", static () => new Menu01_itemShop_View(), static () => new Menu01_itemShop_Controller(),
                static () =>
                [
                    new() { Prepare = static core => core.shop_req(core.gameLibWork, 1, 0, 0, 0, 0, false) },
                    new(1) { Prepare = static core => core.shop_req(core.gameLibWork, 1, 0, 1, 0, 0, false) },
                    new(2) { Prepare = static core => core.shop_req(core.gameLibWork, 2, 0, 0, 1, 0, false) },
                ]);

        protected override string RowName => "item_shop_BTN";

        protected override string EmptyText => Utility.Item.GetEmptyText(m_ItemType);

        private protected override EDialogQuantityMode QuantityMode => EDialogQuantityMode.Item;

        private protected override int CockpitMode => 0;

        /// <summary>Only for coins the other tabs count as well.</summary>
        protected override bool IsChosen => m_isGuild ? m_InfoItem.IsShopBuyNumCheck() : ItemShop.GetAllBuyCount(m_ItemList) > 0;

        protected override (bool IsSoldOut, bool IsGray, bool IsFull) LookOf(HaveItem item, bool isPayable)
        {
            var isFull = item.Amount == KOSUU_MAX;
            var isGone = !m_isGuild && item.ShopHensu != -1 && m_InfoItem.GetZakkaBuyMax(item.ItemId, item.ShopHensu) == 0;
            var isThere = item.Max >= 1 || (isFull && !m_isGuild);
            return (isGone && m_InfoItem.IsSoldOutItem(item.ShopHensu), isGone || !isThere || !isPayable, isFull);
        }
    }

    public sealed class Menu01_itemShop_Controller : ShopListScreenController<Menu01_itemShop_View, ItemElements, ItemListButtonShop>;
}
