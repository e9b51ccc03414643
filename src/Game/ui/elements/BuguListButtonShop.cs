using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A weapon or a piece of armour in a row of a shop.</summary>
public sealed class BuguListButtonShop(UiMapper mapper)
{
    public BuguListButton ListButtonBace { get; } = new(mapper);

    public ShopCommonLayout ShopCommon { get; } = new(mapper);

    // Of the piece
    public UiImage CursorActImg => ListButtonBace.CursorActImg;
    public void SetIcon(Sprite? sprite) => ListButtonBace.SetIcon(sprite);
    public void SetName(string name) => ListButtonBace.SetName(name);
    public void SetActive(bool active) => ListButtonBace.SetActive(active);
    public void SetEquipIcon(bool active) => ListButtonBace.SetEquipIcon(active);
    public void SetHaveValue(int value) => ListButtonBace.SetHaveValue(value);
    public void SetLv(int lv) => ListButtonBace.SetLv(lv);
    public void SetLvMax(int lvMax) => ListButtonBace.SetLvMax(lvMax);
    public void SetParam(int param) => ListButtonBace.SetParam(param);
    public void SetParamNum(int param) => ListButtonBace.SetParamNum(param);
    public void SetParamName(string name) => ListButtonBace.SetParamName(name);
    public void SetParam2Text(string text) => ListButtonBace.SetParam2Text(text);
    public void SetParam2Num(int param) => ListButtonBace.SetParam2Num(param);
    public void SetParam2Active(bool active) => ListButtonBace.SetParam2Active(active);
    public void SetNextActive(bool active) => ListButtonBace.SetNextActive(active);
    public void SetNext(int next, int nextMax, bool isMax) => ListButtonBace.SetNext(next, nextMax, isMax);
    public void SetChkBoxHide() => ListButtonBace.SetChkBoxHide();
    public void SetChkBoxIcon(bool active) => ListButtonBace.SetChkBoxIcon(active);
    public void SetShopKosuuRedDown(bool isRedDown) => ListButtonBace.SetKosuuRedDown(isRedDown);

    // Of the shop
    public void SetMoneyIcon(int iconType) => ShopCommon.SetMoneyIcon(iconType);
    public void SetGold(int gold) => ShopCommon.SetGold(gold);
    public void SetBuyValueActive(bool active) => ShopCommon.SetBuyValueActive(active);
    public void SetBuyValue(int value) => ShopCommon.SetBuyValue(value);
    public void SetSoldOut(bool active) => ShopCommon.SetSoldOut(active);
    public void SetShopCommonGrayDown(bool isGrayDown) => ShopCommon.SetCommonGrayDown(isGrayDown);

    public void SetGrayDown(bool isGrayDown)
    {
        ListButtonBace.SetGrayDown(isGrayDown);
        ShopCommon.SetGrayDown(isGrayDown);
    }
}
