using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>How many a shop still has. Only some shops run out.</summary>
public sealed class StockKosuuLayout(UiMapper mapper)
{
    readonly RowCount count = new(mapper, "category_zaiko", "在庫");

    public void SetStockNum(int num) => count.Set(num);

    public void SetActive(bool active) => count.SetActive(active);

    public void SetGrayDown(bool isGrayDown) => count.SetGrayDown(isGrayDown);

    public void SetRedDown(bool isRedDown) => count.SetNumberMarked(isRedDown);
}
