using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What a row shows in a shop: price and kind of money, how many are chosen, how many are left.</summary>
public sealed class ShopCommonLayout
{
    public const int ICON_TYPE_GOLD = 0, ICON_TYPE_COIN = 1, ICON_TYPE_KAKIN = 2;

    readonly SceneObject m_soldOut;
    readonly UiStringNumber m_itemGoldNumber;
    readonly UiImage[] moneyIcons;
    readonly SelectKosuuLayout m_kosuuLayout;
    readonly StockKosuuLayout m_StockLayout;

    public ShopCommonLayout(UiMapper mapper)
    {
        m_soldOut = mapper.Get("soldout");
        m_soldOut.Active = false;
        m_itemGoldNumber = new UiStringNumber(mapper, "GOLD_mini/number_TEXT1");
        moneyIcons =
        [
            mapper.Get<UiImage>("GOLD_mini/G_icon_mini"), mapper.Get<UiImage>("GOLD_mini/C_icon_mini"), mapper.Get<UiImage>("GOLD_mini/K_icon_mini"),
        ];
        m_kosuuLayout = new SelectKosuuLayout(mapper);
        m_StockLayout = new StockKosuuLayout(mapper);
    }

    public void SetSoldOut(bool active) => m_soldOut.Active = active;

    public void SetGold(int gold) => m_itemGoldNumber.SetNumber(gold);

    /// <summary>Shows one kind of money; none for other numbers.</summary>
    public void SetMoneyIcon(int iconType)
    {
        for (var type = 0; type < moneyIcons.Length; type++)
            moneyIcons[type].Object.Active = type == iconType;
    }

    public void SetBuyValueActive(bool active) => m_kosuuLayout.SetKosuuActive(active);

    public void SetBuyValue(int value) => m_kosuuLayout.SetKosuu(value);

    public void SetStockNum(int num) => m_StockLayout.SetStockNum(num);

    public void SetStockRedDown(bool isRedDown) => m_StockLayout.SetRedDown(isRedDown);

    public void SetStockGrayDown(bool isGrayDown) => m_StockLayout.SetGrayDown(isGrayDown);

    public void SetStockActive(bool active) => m_StockLayout.SetActive(active);

    public void SetGrayDown(bool isGrayDown)
    {
        m_itemGoldNumber.Paint(Layout.GetFontColor(isGrayDown));
        PaintIcons(isGrayDown);
        m_kosuuLayout.SetGrayDown(isGrayDown);
        m_StockLayout.SetGrayDown(isGrayDown);
    }

    /// <summary>The party cannot pay the price.</summary>
    public void SetCommonGrayDown(bool isGrayDown)
    {
        m_itemGoldNumber.Paint(Layout.GetFontColorG(isGrayDown));
        PaintIcons(isGrayDown);
    }

    void PaintIcons(bool isGrayDown)
    {
        foreach (var icon in moneyIcons)
            icon.Color = Layout.GetFontColor(isGrayDown);
    }
}
