using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A character's motto, and height, speciality, likes and dislikes in two texts each.</summary>
public sealed class UtilityStatusProfile
{
    static readonly string[] path_cate =
    [
        "sintyou_data/TEXT1", "sintyou_data/TEXT2", "tokugi_data/TEXT1", "tokugi_data/TEXT2",
        "suki_data/TEXT1", "suki_data/TEXT2", "nigate_data/TEXT1", "nigate_data/TEXT2",
    ];

    UiText m_CatchPhraseText = null!;
    UiText[] m_PersonalData = [];

    public void ProfileInit(UiMapper Mapper)
    {
        m_CatchPhraseText = Mapper.Get<UiText>("cha_odaimoku/TEXT2");
        m_PersonalData = Array.ConvertAll(path_cate, Mapper.Get<UiText>);
    }

    public void SetCathcPhrase(string text) => m_CatchPhraseText.Text = text;

    /// <summary>Eight texts, in the order of the template.</summary>
    public void SetPersonalData(IReadOnlyList<string> text_list)
    {
        for (var i = 0; i < m_PersonalData.Length; i++)
            m_PersonalData[i].Text = i < text_list.Count ? text_list[i] : "";
    }
}
