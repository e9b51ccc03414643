using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>The money in a shop's description panel: what the party has and what the basket costs.</summary>
public sealed class ElementDescriptionShopParts : ElementDescriptionBuyParts
{
    public const int ICON_TYPE_GOLD = 0, ICON_TYPE_COIN = 1, ICON_TYPE_KAKIN = 2;

    /// <summary>The icons of each kind of money, beside what the party has and beside the total.</summary>
    readonly SceneObject[][] icons;
    readonly UiStringNumber m_shojiNumber, m_goukeiNumber;

    public ElementDescriptionShopParts(UiMapper Mapper, bool isGuildShop, bool isKakinShop, bool isShopSell) : base(Mapper)
    {
        icons = [Icons(Mapper, "G_icon32"), Icons(Mapper, "C_icon32"), Icons(Mapper, "K_icon32")];
        m_shojiNumber = new UiStringNumber(Mapper.Get<UiText>("gold_total_shop_ver/category1/number_TEXT1"));
        m_goukeiNumber = new UiStringNumber(Mapper.Get<UiText>("gold_total_shop_ver/category2/number_TEXT1"));
        Mapper.Get<UiText>("gold_total_shop_ver/category1/TEXT1").Text = "所持";
        Mapper.Get<UiText>("gold_total_shop_ver/category2/TEXT2").Text = isGuildShop ? "合計枚数" : "合計価格";
        if (isGuildShop || isKakinShop)
            SetMoneyIcon(isGuildShop ? ICON_TYPE_COIN : ICON_TYPE_KAKIN);
        SetButtonText(isShopSell ? "売却する" : isGuildShop || isKakinShop ? "交換する" : "購入する");
    }

    static SceneObject[] Icons(UiMapper mapper, string name) => [mapper.Get("category1/" + name), mapper.Get("category2/" + name)];

    /// <summary>Shows one kind of money; none for other numbers.</summary>
    public void SetMoneyIcon(int iconType)
    {
        for (var type = 0; type < icons.Length; type++)
            foreach (var icon in icons[type])
                icon.Active = type == iconType;
    }

    public void SetShojiValue(long value) => m_shojiNumber.SetNumber(value);

    /// <summary>Nothing in the basket, or too little money to buy it: the button is greyed.</summary>
    public void SetGoukeiValue(long value, bool isBuy)
    {
        m_goukeiNumber.SetNumber(value);
        SetGrayDownButton(value == 0 || (isBuy && m_shojiNumber.Number < value));
    }
}
