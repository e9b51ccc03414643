using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>Stones that are spent on a chip.</summary>
public sealed class ElementDescriptionHoujyuShopParts : ElementDescriptionStones
{
    readonly UiImage[] m_StoneHaveIcon, m_StoneCostIcon;
    readonly UiText m_GoukeiText;

    public ElementDescriptionHoujyuShopParts(UiMapper Mapper)
        : base(Mapper, "category1/STONEs/STONE_{0}/number_TEXT1", "category2/STONEs/STONE_{0}/number_TEXT1")
    {
        m_StoneHaveIcon = Parts<UiImage>(Mapper, "category1/STONEs/STONE_{0}/icons");
        m_StoneCostIcon = Parts<UiImage>(Mapper, "category2/STONEs/STONE_{0}/icons");
        Mapper.Get<UiText>("stone_total_shop_ver/category1/TEXT1").Text = "所持数一覧";
        m_GoukeiText = Mapper.Get<UiText>("stone_total_shop_ver/category2/TEXT2");
        SetGoukeiText("消費合計数一覧");
    }

    public void SetGoukeiText(string text) => m_GoukeiText.Text = text;

    public override void SetStoneIcon(IReadOnlyList<Sprite?> iconList)
    {
        SetStoneIcon(m_StoneHaveIcon, iconList);
        SetStoneIcon(m_StoneCostIcon, iconList);
    }
}
