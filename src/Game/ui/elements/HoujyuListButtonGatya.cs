using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A chip in a row of prizes.</summary>
public sealed class HoujyuListButtonGatya(UiMapper mapper)
{
    public HoujyuListButton ListButtonBace { get; } = new(mapper);

    public GatyaItemLayout GatyaItem { get; } = new(mapper);

    // Of the chip
    public UiImage CursorActImg => ListButtonBace.CursorActImg;
    public void SetIcon(Sprite? sprite) => ListButtonBace.SetIcon(sprite);
    public void SetName(string name) => ListButtonBace.SetName(name);
    public void SetActive(bool active) => ListButtonBace.SetActive(active);
    public void SetRankObjActive(bool active) => ListButtonBace.SetRankObjActive(active);
    public void SetRankIcon(int rank, int rankMax) => ListButtonBace.SetRankIcon(rank, rankMax);
    public void SetExpActive(bool active) => ListButtonBace.SetExpActive(active);
    public void SetExp(int exp, int expMax) => ListButtonBace.SetExp(exp, expMax);
    public void SetHaveActive(bool active) => ListButtonBace.SetHaveActive(active);
    public void SetHaveNum(int num) => ListButtonBace.SetHaveNum(num);
    public void SetChkBoxHide() => ListButtonBace.SetChkBoxHide();
    public void SetChkBoxIcon(bool active) => ListButtonBace.SetChkBoxIcon(active);
    public void SetLockHide() => ListButtonBace.SetLockHide();
    public void SetLockIcon(bool active) => ListButtonBace.SetLockIcon(active);
    public void SetEquipIcon(bool active) => ListButtonBace.SetEquipIcon(active, -1);

    // Of the prize
    public void SetKyoukaDataActive(bool active) => GatyaItem.SetKyoukaDataActive(active);
    public void SetItemNokori(int nokoriValue, int maxValue) => GatyaItem.SetItemNokori(nokoriValue, maxValue);
    public void SetRarity(int rarity) => GatyaItem.SetRarity(rarity);

    public void SetGrayDown(bool isGrayDown)
    {
        ListButtonBace.SetGrayDown(isGrayDown);
        GatyaItem.SetGrayDown(isGrayDown);
    }
}
