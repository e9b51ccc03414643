using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A weapon or a piece of armour in a row of a shop.</summary>
public sealed class BuguListButtonShop(UiMapper mapper) : BuguListButton(mapper), IShopRow
{
    public ShopCommonLayout ShopCommon { get; } = new(mapper);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        ShopCommon.SetGrayDown(isGrayDown);
    }
}
