using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A rank on the panel of <see cref="UiResultCockpit"/>, and what is missing to the next one.</summary>
public sealed class UiRankData : MappedObject
{
    const int HighestShown = 98;

    UiText m_RankLvText = null!, m_RankNextText = null!;
    UiImage? m_SkillIcon;

    public UiRankData() { }

    public UiRankData(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
        => (m_RankLvText, m_RankNextText, m_SkillIcon) = (Mapper.Get<UiText>("TEXT1"), Mapper.Get<UiText>("TEXT2"), Mapper.TryFind<UiImage>("skill_icon"));

    public void SetSprite(Sprite? sprite) => UiButton.Show(m_SkillIcon, sprite);

    /// <summary>From 1 to 98; others change nothing.</summary>
    public void SetRankLv(int lv)
    {
        if (lv is >= 1 and <= HighestShown)
            m_RankLvText.Text = $"{lv,2}";
    }

    public void SetRankNext(int next) => m_RankNextText.Text = next == 0 ? "---" : $"{next,2}";

    public void SetGray()
    {
        foreach (var part in (ReadOnlySpan<UiGraphic?>)[m_SkillIcon, Mapper.TryFind<UiImage>("ef_rank"), Mapper.TryFind<UiImage>("ef_next"), m_RankLvText, m_RankNextText])
            part.Paint(Layout.GetFontGrayColor());
    }
}
