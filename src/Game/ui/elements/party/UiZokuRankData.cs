using System.Globalization;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A member's rank in one element, and what is missing to the next one.</summary>
public sealed class UiZokuRankData : MappedObject
{
    const string None = "----";

    static readonly string[] parts = ["TEXT1", "TEXT2", "TEXT3", "TEXT4", "icon_base", "rank1_icon", "rank2_icon", "rank3_icon", "rank4_icon"];

    UiGraphic[] all = [];
    UiText m_RankNum = null!, m_NextNum = null!;

    public UiZokuRankData() { }

    public UiZokuRankData(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        all = Array.ConvertAll(parts, Mapper.Get<UiGraphic>);
        (m_RankNum, m_NextNum) = ((UiText)all[0], (UiText)all[1]);
    }

    /// <summary>A member's rank in an element. One that cannot rise any further is grey.</summary>
    public void Show(Info.Char.CharInfo member, int element)
    {
        const int Endless = 99;
        var (rank, limit) = (member.Zoku_value[element], member.Zoku_limit[element]);
        SetRank(rank);
        SetNext(member.Zoku_next[element]);
        SetGrayDown(limit == 0 || (limit != Endless && rank >= limit));
    }

    public void SetRank(int rank) => m_RankNum.Text = rank.ToString(CultureInfo.InvariantCulture);

    public void SetNext(int next) => m_NextNum.Text = next == 0 ? None : next.ToString(CultureInfo.InvariantCulture);

    public void SetGrayDown(bool isGray)
    {
        foreach (var part in all)
            part.Color = Layout.GetFontColor(isGray);
    }
}
