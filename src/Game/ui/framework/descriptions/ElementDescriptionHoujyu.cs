using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A chip that the party has, with three lines of text and what raising it costs, where the template has them.</summary>
public sealed class ElementDescriptionHoujyu : ElementDescriptionSkills
{
    const int SETUMEI_MAX = 3;

    readonly UiText[] m_setumeiText;
    readonly UiText? m_RankUpItemName, m_RankUpItemNum;

    public ElementDescriptionHoujyu(UiMapper Mapper) : base(Mapper, "")
    {
        var hasLines = Mapper.TryFind<UiText>($"category1_setumei/TEXT{SETUMEI_MAX}") != null;
        m_setumeiText = hasLines ? ElementDescription.Lines(Mapper, "category1_setumei/TEXT", SETUMEI_MAX) : [];
        m_RankUpItemName = Mapper.TryFind<UiText>("item_have/TEXT1");
        m_RankUpItemNum = Mapper.TryFind<UiText>("item_have/number_TEXT1");
        UtilityUI.SetText(Mapper, "item_have/TEXT2", "所持数：");
    }

    public void SetDescription(IReadOnlyList<string> text_list) => ElementDescription.Fill(m_setumeiText, text_list);

    public void SetRankUpItemData(string name, int num)
    {
        if (m_RankUpItemName != null)
            m_RankUpItemName.Text = name;
        if (m_RankUpItemNum != null)
            m_RankUpItemNum.Text = num.ToString();
    }
}
