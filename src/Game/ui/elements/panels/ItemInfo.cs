using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.Elements;

/// <summary>The panel beside a list of items: what the chosen one does, its story, its price.</summary>
public class ItemInfo : UiElementsBase
{
    protected const int None = -1;

    public ItemInfo() { }

    public ItemInfo(UiMapper mapper) : base(mapper) { }

    private protected ElementDescription descriptionData = null!;

    /// <summary>The item that is shown; -1 for none.</summary>
    public int ItemId { get; private protected set; } = None;

    protected override void OtherInit() => descriptionData = new ElementDescription(Mapper);

    /// <param name="isHosokuNon">Leaves the price out.</param>
    public void SetItem(Info.Item infoItem, HaveItem item, bool isHosokuNon = false) => Fill(infoItem, item.ItemId, isHosokuNon);

    /// <summary>An item that is shown already stays as it is.</summary>
    public void SetItem(Info.Item infoItem, int itemID, bool isHosokuNon = false)
    {
        if (itemID != ItemId)
            Fill(infoItem, itemID, isHosokuNon);
    }

    void Fill(Info.Item infoItem, int itemID, bool isHosokuNon)
    {
        ItemId = itemID;
        descriptionData.SetDescription(infoItem.GetItemDescription(itemID)!);
        descriptionData.SetFlavoer(infoItem.GetItemFlavorText(itemID)!);
        var (upper, lower) = isHosokuNon ? ("", "") : PriceLines(infoItem, itemID);
        descriptionData.SetHosokuFlavoer(upper, lower);
    }

    private protected virtual (string Upper, string Lower) PriceLines(Info.Item infoItem, int itemID) => (infoItem.GetItemPriceText(itemID), "");

    public void ClearDescription()
    {
        ItemId = None;
        descriptionData.DescriptionClear();
        descriptionData.FlavoerClear();
        descriptionData.HosokuClear();
    }

    public void SetRankUpItemData(string name, int num) => descriptionData.SetRankUpItemData(name, num);

    public void SetHyoudai(string text) => descriptionData.SetHyoudai(text);

    public void SetEmptyText(string text) => descriptionData.SetEmptyText(text);

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void SetNone(bool isNone) => descriptionData.DescriptionEmptyActive(isNone);

    public void Hide() => ((SceneObject?)Root).Show(false);

    public void Active() => ((SceneObject?)Root).Show(true);
}
