using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>What the chosen entry of a list is: heading, three lines of use, five of story and two of numbers.</summary>
public sealed class ElementDescription
{
    const int SETUMEI_MAX = 3, FLAVOR_MAX = 5, HOSOKU_MAX = 2;

    internal const string Heading = "説　明", EmptyList = "リストに項目がある場合に表示されます。";

    readonly UiText m_hyoudaiText, m_emptyText;
    readonly UiText[] m_setumeiText, m_flavorText, m_hosokuText;
    readonly SceneObject m_setumeiBaceObj, m_emptyObj;

    /// <summary>How many the party has. Only some templates show it.</summary>
    readonly UiText? m_RankUpItemName, m_RankUpItemNum;

    public ElementDescription(UiMapper Mapper)
    {
        m_hyoudaiText = Mapper.Get<UiText>("./daimoku");
        m_hyoudaiText.Text = Heading;
        m_setumeiText = Lines(Mapper, "category1_setumei/TEXT", SETUMEI_MAX);
        m_flavorText = Lines(Mapper, "category2_setumei2/TEXT", FLAVOR_MAX);
        m_hosokuText = Lines(Mapper, "category4_kaisuu/TEXT", HOSOKU_MAX);
        m_emptyText = Mapper.Get<UiText>("empty_txt/TEXT1");
        m_emptyText.Text = EmptyList;
        m_emptyObj = Mapper.Get("empty_txt");
        m_setumeiBaceObj = Mapper.Get("setumei_bace");
        m_RankUpItemName = Mapper.TryFind<UiText>("item_have/TEXT1");
        m_RankUpItemNum = Mapper.TryFind<UiText>("item_have/number_TEXT1");
        UtilityUI.SetText(Mapper, "item_have/TEXT2", "所持数：");
    }

    internal static UiText[] Lines(UiMapper mapper, string path, int count)
    {
        var lines = new UiText[count];
        for (var i = 0; i < count; i++)
            lines[i] = mapper.Get<UiText>($"{path}{i + 1}");
        return lines;
    }

    /// <summary>Lines without a text become empty.</summary>
    internal static void Fill(UiText[] lines, IReadOnlyList<string> texts)
    {
        for (var i = 0; i < lines.Length; i++)
            lines[i].Text = i < texts.Count ? texts[i] : "";
    }

    public void SetHyoudai(string text) => m_hyoudaiText.Text = text;

    public void SetEmptyText(string text) => m_emptyText.Text = text;

    public void SetDescription(IReadOnlyList<string> lines) => Fill(m_setumeiText, lines);

    public void SetFlavoer(IReadOnlyList<string> lines) => Fill(m_flavorText, lines);

    public void SetHosokuFlavoer(string textU, string textD) => (m_hosokuText[0].Text, m_hosokuText[1].Text) = (textU, textD);

    public void DescriptionClear() => SetDescription([]);

    public void FlavoerClear() => SetFlavoer([]);

    public void HosokuClear() => SetHosokuFlavoer("", "");

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void DescriptionEmptyActive(bool active)
    {
        m_emptyObj.Active = active;
        m_setumeiBaceObj.Active = !active;
    }

    public void SetRankUpItemData(string name, int num)
    {
        if (m_RankUpItemName != null)
            m_RankUpItemName.Text = name;
        if (m_RankUpItemNum != null)
            m_RankUpItemNum.Text = num.ToString();
    }
}
