using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>An item in a row of a shop.</summary>
public sealed class ItemListButtonShop(UiMapper mapper) : ItemListButton(mapper), IShopRow
{
    public ShopCommonLayout ShopCommon { get; } = new(mapper);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        ShopCommon.SetGrayDown(isGrayDown);
    }
}
