using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>How many of a row the player has chosen.</summary>
public sealed class SelectKosuuLayout(UiMapper mapper)
{
    readonly RowCount count = new(mapper, "category_konyu", "選択数");

    public void SetKosuu(int value) => count.Set(value);

    public void SetKosuuActive(bool active) => count.SetActive(active);

    public void SetGrayDown(bool isGrayDown) => count.SetGrayDown(isGrayDown);
}
