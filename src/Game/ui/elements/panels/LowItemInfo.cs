using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The same panel below a list, over the fragment "description-low": the price has two short lines.</summary>
public sealed class LowItemInfo(UiMapper mapper) : ItemInfo(mapper)
{
    private protected override (string Upper, string Lower) PriceLines(Info.Item infoItem, int itemID)
    {
        var price = infoItem.GetItemPriceText(itemID);
        var value = price.IndexOf('：') + 1;
        return (price[..value], price[value..]);
    }
}
