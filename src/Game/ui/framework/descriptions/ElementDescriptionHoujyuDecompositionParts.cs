using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>Stones that come out of chips that are taken apart.</summary>
public sealed class ElementDescriptionHoujyuDecompositionParts : ElementDescriptionStones
{
    readonly UiImage[] m_StoneHaveIcon;
    readonly UiText[] m_StoneTotalText;

    public ElementDescriptionHoujyuDecompositionParts(UiMapper Mapper)
        : base(Mapper, "category3/STONEs/STONE_{0}/number_TEXT1", "category3/STONEs/STONE_{0}/number_TEXT3")
    {
        m_StoneHaveIcon = Parts<UiImage>(Mapper, "category3/STONEs/STONE_{0}/icons");
        m_StoneTotalText = Parts<UiText>(Mapper, "category3/STONEs/STONE_{0}/number_TEXT2");
        Mapper.Get<UiText>("stone_total_shop_ver/category3/TEXT2").Text = "詳細一覧";
    }

    public override void SetStoneIcon(IReadOnlyList<Sprite?> iconList) => SetStoneIcon(m_StoneHaveIcon, iconList);

    public override void SetShojiValue(int[] value)
    {
        base.SetShojiValue(value);
        for (var i = 0; i < value.Length; i++)
            m_StoneTotalText[i].Text = value[i].ToString();
    }

    /// <param name="colChg">Counts that grow stand out.</param>
    public override void SetGoukeiValue(int[] value, bool colChg)
    {
        base.SetGoukeiValue(value, colChg);
        for (var i = 0; i < value.Length; i++)
        {
            m_StoneTotalText[i].Text = (StoneHaveTbl[i] + StoneNumTbl[i]).ToString();
            m_StoneTotalText[i].Color = colChg && value[i] > 0 ? Bridge.COLOR_LIGHT_BLUE : Bridge.COLOR_WHITE;
        }
    }
}
