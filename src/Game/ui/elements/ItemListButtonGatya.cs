using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>An item in a row of prizes.</summary>
public sealed class ItemListButtonGatya(UiMapper mapper)
{
    public ItemListButton ListButtonBace { get; } = new(mapper);

    public GatyaItemLayout GatyaItem { get; } = new(mapper);

    // Of the item
    public UiImage CursorActImg => ListButtonBace.CursorActImg;
    public void SetIcon(Sprite? sprite) => ListButtonBace.SetIcon(sprite);
    public void SetName(string name) => ListButtonBace.SetName(name);
    public void SetActive(bool active) => ListButtonBace.SetActive(active);
    public void SetEquipIcon(bool active) => ListButtonBace.SetEquipIcon(active);
    public void SetHaveValue(int value) => ListButtonBace.SetHaveValue(value);
    public void SetHaveValueActive(bool active) => ListButtonBace.SetHaveValueActive(active);
    public void SetChkBoxHide() => ListButtonBace.SetChkBoxHide();

    // Of the prize
    public void SetRarity(int rarity) => GatyaItem.SetRarity(rarity);
    public void SetItemNokori(int nokoriValue, int maxValue) => GatyaItem.SetItemNokori(nokoriValue, maxValue);
    public void SetKyoukaDataActive(bool active) => GatyaItem.SetKyoukaDataActive(active);
    public void SetKyoukaNum(int oldValue, int nowValue) => GatyaItem.SetKyoukaNum(oldValue, nowValue);

    public void SetGrayDown(bool isGrayDown)
    {
        ListButtonBace.SetGrayDown(isGrayDown);
        GatyaItem.SetGrayDown(isGrayDown);
    }
}
