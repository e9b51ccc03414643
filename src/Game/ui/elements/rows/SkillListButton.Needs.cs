using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What learning a skill needs: stones of up to four kinds, and ranks in up to four elements.</summary>
public partial class SkillListButton
{
    const int Slots = 4;

    sealed class Needs
    {
        public readonly SceneObject? Stones;
        public readonly UiText?[] StoneCounts = new UiText?[Slots];
        public readonly UiImage?[] StoneIcons = new UiImage?[Slots];
        public readonly UiText? RankLabel;
        public readonly SceneObject?[] Ranks = new SceneObject?[Slots];
        public readonly UiStringNumber?[] RankNumbers = new UiStringNumber?[Slots];
        public readonly UiImage?[] RankIcons = new UiImage?[Slots];
        public readonly bool[] HasStones = new bool[Slots], HasRank = new bool[Slots];

        public Needs(UiMapper mapper)
        {
            if ((Stones = mapper.TryFind("skill_button/use_stones")) != null)
                for (var i = 0; i < Slots; i++)
                {
                    StoneCounts[i] = mapper.TryFind<UiText>($"use_stones/STONE_{i + 1}/number_TEXT1");
                    StoneIcons[i] = mapper.TryFind<UiImage>($"use_stones/STONE_{i + 1}/icons");
                }
            if ((RankLabel = mapper.TryFind<UiText>("category_rank/TEXT1")) == null)
                return;
            RankLabel.Text = "必要Rank";
            for (var i = 0; i < Slots; i++)
            {
                Ranks[i] = mapper.TryFind($"category_rank/rank{i + 1}");
                RankNumbers[i] = mapper.TryNumber($"category_rank/rank{i + 1}/number_TEXT1");
                RankIcons[i] = mapper.TryFind<UiImage>($"category_rank/rank{i + 1}/rank_icon");
            }
        }

        /// <summary>What the player does not have stays green.</summary>
        public void SetGrayDown(bool isGrayDown)
        {
            var (color, missing) = (Layout.GetFontColor(isGrayDown), Layout.GetFontColorG(true));
            for (var i = 0; i < Slots; i++)
            {
                StoneCounts[i].Paint(HasStones[i] ? color : missing);
                RankNumbers[i].Paint(HasRank[i] ? color : missing);
                RankIcons[i].Paint(color);
            }
            RankLabel.Paint(color);
        }
    }

    readonly Needs needs;

    /// <summary>For each slot: the player has enough.</summary>
    public bool[] IsStoneHave => needs.HasStones;

    public bool[] IsRankHave => needs.HasRank;

    /// <summary>True shows what learning needs in the place of cost, power and time.</summary>
    public void SetSkillLock(bool isLearning)
    {
        m_CateMpObj.Active = m_CateTuyosaObj.Active = m_CateTimeObj.Active = !isLearning;
        needs.Stones.Show(isLearning);
    }

    /// <summary>A slot takes the sprite of its own number.</summary>
    public void SetStoneIcon(IReadOnlyList<Sprite?> sprite, int num)
    {
        if ((uint)num < Slots && num < sprite.Count && needs.StoneIcons[num] is { } icon)
            UiPattern.Show(icon, sprite[num]);
    }

    /// <summary>Without a text there is no stone either.</summary>
    public void SetStoneNeedNum(string name, int num, bool isNeed)
    {
        if ((uint)num >= Slots)
            return;
        needs.StoneIcons[num]?.Object.Show(name.Length > 0);
        needs.StoneCounts[num].Write(name);
        needs.HasStones[num] = isNeed;
    }

    public void SetRankNeedNum(int num, bool isNeed) => needs.HasRank[num] = isNeed;

    /// <param name="num">The rank; below 0 the slot is free.</param>
    public void SetUseRankData(int index, Sprite? sprite, int num)
    {
        needs.Ranks[index].Show(num >= 0);
        if (num < 0)
            return;
        needs.RankNumbers[index]?.SetNumber(num);
        if (needs.RankIcons[index] is { } icon)
            UiPattern.Show(icon, sprite);
    }
}
