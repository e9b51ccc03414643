using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>An item in a row of a shop.</summary>
public sealed class ItemListButtonShop(UiMapper mapper)
{
    public ItemListButton ListButtonBace { get; } = new(mapper);

    public ShopCommonLayout ShopCommon { get; } = new(mapper);

    // Of the item
    public UiImage CursorActImg => ListButtonBace.CursorActImg;
    public void SetIcon(Sprite? sprite) => ListButtonBace.SetIcon(sprite);
    public void SetName(string name) => ListButtonBace.SetName(name);
    public void SetActive(bool active) => ListButtonBace.SetActive(active);
    public void SetEquipIcon(bool active) => ListButtonBace.SetEquipIcon(active);
    public void SetHaveValue(int value, int set_index = 0) => ListButtonBace.SetHaveValue(value, set_index);
    public void SetHaveValueActive(bool active) => ListButtonBace.SetHaveValueActive(active);
    public void SetHaveXActive(bool active) => ListButtonBace.SetHaveXActive(active);
    public void SetStoneValue(int value, int set_index = 0) => ListButtonBace.SetStoneValue(value, set_index);
    public void SetStoneValueActive(bool active) => ListButtonBace.SetStoneValueActive(active);
    public void SetRankObjActive(bool active) => ListButtonBace.SetRankObjActive(active);
    public void SetRankIcon(int rank, int rankMax) => ListButtonBace.SetRankIcon(rank, rankMax);
    public void SetShopKosuuRedDown(bool isRedDown) => ListButtonBace.SetKosuuRedDown(isRedDown);

    // Of the shop
    public void SetMoneyIcon(int iconType) => ShopCommon.SetMoneyIcon(iconType);
    public void SetGold(int gold) => ShopCommon.SetGold(gold);
    public void SetBuyValueActive(bool active) => ShopCommon.SetBuyValueActive(active);
    public void SetBuyValue(int value) => ShopCommon.SetBuyValue(value);
    public void SetSoldOut(bool active) => ShopCommon.SetSoldOut(active);
    public void SetStockNum(int num) => ShopCommon.SetStockNum(num);
    public void SetStockRedDown(bool isRedDown) => ShopCommon.SetStockRedDown(isRedDown);
    public void SetStockGrayDown(bool isGrayDown) => ShopCommon.SetStockGrayDown(isGrayDown);
    public void SetStockActive(bool active) => ShopCommon.SetStockActive(active);
    public void SetShopCommonGrayDown(bool isGrayDown) => ShopCommon.SetCommonGrayDown(isGrayDown);

    public void SetGrayDown(bool isGrayDown)
    {
        ListButtonBace.SetGrayDown(isGrayDown);
        ShopCommon.SetGrayDown(isGrayDown);
    }
}
