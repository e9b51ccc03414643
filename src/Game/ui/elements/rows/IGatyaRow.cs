namespace RoREZ.Elements;

/// <summary>A row of prizes, whatever they are.</summary>
public interface IGatyaRow
{
    GatyaItemLayout GatyaItem { get; }
}

/// <summary>What all rows of prizes show beside the prizes themselves.</summary>
public static class GatyaRows
{
    public static void SetRarity(this IGatyaRow row, int rarity) => row.GatyaItem.SetRarity(rarity);

    public static void SetItemNokori(this IGatyaRow row, int nokoriValue, int maxValue) => row.GatyaItem.SetItemNokori(nokoriValue, maxValue);

    public static void SetKyoukaDataActive(this IGatyaRow row, bool active) => row.GatyaItem.SetKyoukaDataActive(active);

    public static void SetKyoukaNum(this IGatyaRow row, int oldValue, int nowValue) => row.GatyaItem.SetKyoukaNum(oldValue, nowValue);
}
