using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// The panel beside a shop's list: the chosen thing, the party's money, what everything costs, and the button that settles it.
/// </summary>
public sealed class ItemShopInfo : ItemInfo
{
    readonly bool m_isGuildShop, m_isKakinShop, m_isUseKyouka, m_isShopSell;

    /// <summary>None where things are strengthened instead of sold.</summary>
    ElementDescriptionShopParts? descriptionShopPartsData;

    /// <param name="isUseKyouka">Nothing is sold: the panel only describes.</param>
    public ItemShopInfo(UiMapper mapper, bool isGuildShop, bool isKakinShop, bool isUseKyouka, bool isShopSell)
    {
        (m_isGuildShop, m_isKakinShop, m_isUseKyouka, m_isShopSell) = (isGuildShop, isKakinShop, isUseKyouka, isShopSell);
        Initialize(mapper);
    }

    protected override void OtherInit()
    {
        GetObj("item_waku_with_shop").Active = true;
        descriptionData = new ElementDescription(GetMapper("item_waku_with_shop"));
        if (m_isUseKyouka)
            return;
        GetObj("shop_only").Active = true;
        descriptionShopPartsData = new ElementDescriptionShopParts(GetMapper("shop_only"), m_isGuildShop, m_isKakinShop, m_isShopSell);
    }

    /// <summary>Rows show what things cost; gear has a value of its own besides.</summary>
    private protected override (string Upper, string Lower) PriceLines(Info.Item infoItem, int itemID)
        => ("", infoItem.IsWeapon(itemID) || infoItem.IsArmor(itemID) ? infoItem.GetItemPriceText(itemID) : "");

    public UiButtonExt? GetBuyButton => descriptionShopPartsData?.GetBuyButton;

    public void SetButtonText(string text) => descriptionShopPartsData?.SetButtonText(text);

    public void SetMoneyIcon(int iconType) => descriptionShopPartsData?.SetMoneyIcon(iconType);

    /// <summary>What the party has.</summary>
    public void SetGold(long value) => descriptionShopPartsData?.SetShojiValue(value);

    /// <summary>What everything costs, or brings.</summary>
    public void SetTotalGold(long value, bool isBuy) => descriptionShopPartsData?.SetGoukeiValue(value, isBuy);

    public void SetGrayDownButton(bool isGray) => descriptionShopPartsData?.SetGrayDownButton(isGray);

    public void SetOnClickListener(Action<int> action) => descriptionShopPartsData?.SetOnClickListener(action);
}
