using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.Elements;

/// <summary>A small panel with three lines about an item.</summary>
public sealed class ItemMiniInfo : UiElementsBase
{
    MiniDescription descriptionData = null!;

    public ItemMiniInfo() { }

    public ItemMiniInfo(UiMapper mapper) : base(mapper) { }

    /// <summary>The item that is shown; -1 for none.</summary>
    public int ItemId { get; private set; } = -1;

    protected override void OtherInit() => descriptionData = new MiniDescription(Mapper);

    /// <summary>Its story.</summary>
    public void SetFraverText(Info.Item infoItem, HaveItem item)
    {
        ItemId = item.ItemId;
        SetAllDescription(infoItem.GetItemFlavorText(ItemId)!);
    }

    /// <summary>What it does.</summary>
    public void SetDescriptionText(Info.Item infoItem, HaveItem item)
    {
        ItemId = item.ItemId;
        SetAllDescription(infoItem.GetItemDescription(ItemId)!);
    }

    public void SetAllDescription(IReadOnlyList<string> lines) => descriptionData.SetDescription(lines);

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void SetNone(bool isNone) => descriptionData.DescriptionEmptyActive(isNone);
}
