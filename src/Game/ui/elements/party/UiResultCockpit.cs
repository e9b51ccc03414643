using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// A member after a battle on a panel of his own: points, level, ranks, and a strip that tells what he has learned. The strip is
/// hidden until there is news.
/// </summary>
public sealed class UiResultCockpit : MappedObject
{
    const string News = "resultList/list/frame_s/resultList/list/";

    const int Hp = 0, Mp = 1, Pips = 4, Ranks = 4, Dashes = 7;

    static readonly string[] bars = ["HPbar", "MPbar"];

    readonly Info.Skill m_InfoSkill = new();
    readonly int[] m_Point = new int[bars.Length], m_PointMax = new int[bars.Length];
    UiStatusGauge[] m_PointBar = [];
    UiStringNumber[] now = [], max = [];
    UiStringNumber m_LvNum = null!, m_LvMaxNum = null!, m_NextExpNum = null!;
    UiText m_Name = null!, m_SkillGetText = null!;
    UiImage m_Face = null!;
    UiImage? m_SkillGetIcon;
    UiRect strip = null!;
    PopIn popIn = null!;
    float m_SlideStart;
    int m_SkillGetIdx = -1;

    // Optional
    SceneObject?[] m_CpObj = [];
    UiRankData?[] m_RankData = [];

    public UiResultCockpit() { }

    public UiResultCockpit(UiMapper mapper) : base(mapper) { }

    /// <summary>The party's faces by character.</summary>
    public Sprite?[] FaceSprite { get; set; } = [];

    public int HP { get => m_Point[Hp]; set => SetPoint(Hp, value); }

    public int MP { get => m_Point[Mp]; set => SetPoint(Mp, value); }

    public int MaxHP { get => m_PointMax[Hp]; set => SetPointMax(Hp, value); }

    public int MaxMP { get => m_PointMax[Mp]; set => SetPointMax(Mp, value); }

    public string Name { get => m_Name.Text; set => m_Name.Text = value; }

    public int Lv { get => (int)m_LvNum.Number; set => m_LvNum.SetNumber(value); }

    public int LvMax { get => (int)m_LvMaxNum.Number; set => m_LvMaxNum.SetNumber(value); }

    /// <summary>Experience up to the next level. At the highest one nothing is missing.</summary>
    public int NextExp
    {
        get => (int)m_NextExpNum.Number;
        set
        {
            if (value < 1 && Lv >= LvMax)
                m_NextExpNum.SetMinus(Dashes, 0);
            else
                m_NextExpNum.SetNumber(Math.Max(value, 0));
        }
    }

    protected override void OtherInit()
    {
        (m_Face, m_Name) = (Mapper.Get<UiImage>("st_bup_p"), Mapper.Get<UiText>("name/TEXT1"));
        m_PointBar = Array.ConvertAll(bars, bar => new UiStatusGauge(Mapper.GetMapper($"{bar}/{bar}")));
        now = Array.ConvertAll(bars, bar => new UiStringNumber(Mapper, bar + "/number_TEXT1"));
        max = Array.ConvertAll(bars, bar => new UiStringNumber(Mapper, bar + "/number_TEXT2"));
        (m_LvNum, m_LvMaxNum) = (new(Mapper, "lv/number_TEXT1"), new(Mapper, "lv/number_TEXT2"));
        m_NextExpNum = new UiStringNumber(Mapper, "next_exp/TEXT3");
        foreach (var (path, caption) in (ReadOnlySpan<(string, string)>)[("NextExp", "NEXT EXP"), ("lv/LV", "LV."), ("HPbar/HP", "HP"), ("MPbar/MP", "GP")])
            Mapper.Get<UiText>(path).Text = caption;

        strip = Mapper.Get<UiRect>("./resultList/list");
        m_SlideStart = strip.AnchoredPosition.X;
        strip.Object.Active = false;
        (m_SkillGetText, m_SkillGetIcon) = (Mapper.Get<UiText>(News + "TEXT1"), Mapper.TryFind<UiImage>(News + "icon"));
        m_CpObj = [.. Enumerable.Range(1, Pips).Select(pip => Mapper.TryFind($"cp/{pip}"))];
        m_RankData = [.. Enumerable.Range(1, Ranks).Select(rank => Mapper.TryFind($"rank/parameter{rank}") is { } row ? new UiRankData(UiMapper.Of(row)) : null)];
        popIn = new PopIn(Root);
    }

    void SetPoint(int index, int point)
    {
        m_Point[index] = Math.Clamp(point, 0, m_PointMax[index]);
        now[index].SetNumber(m_Point[index]);
        m_PointBar[index].SetGauge(m_Point[index], m_PointMax[index]);
    }

    void SetPointMax(int index, int value)
    {
        if (value < 1)
            return;
        m_PointMax[index] = value;
        SetPoint(index, m_Point[index]);
        max[index].SetNumber(value);
    }

    /// <summary>Lights up to four pips.</summary>
    public void SetPointCP(int point)
    {
        for (var pip = 0; pip < Pips && point <= Pips; pip++)
            m_CpObj[pip].Show(pip < point);
    }

    public void SetActiveSP(bool active) => Mapper.TryFind("sp").Show(active);

    public void SetFace(int index)
    {
        if ((uint)index < (uint)FaceSprite.Length)
            UiPattern.Show(m_Face, FaceSprite[index]);
    }

    /// <param name="enable">False greys the row.</param>
    public void SetRankData(int index, bool enable, int lv, int next, Sprite? sprite)
    {
        if ((uint)index >= Ranks || m_RankData[index] is not { } row)
            return;
        if (sprite != null)
            row.SetSprite(sprite);
        row.SetRankLv(lv);
        row.SetRankNext(next);
        if (!enable)
            row.SetGray();
    }

    /// <summary>Once a frame for the news that is on show.</summary>
    /// <param name="tbl_idx">Number of the news: another one begins anew.</param>
    /// <param name="position">How far the strip has drifted, 0 to 1.</param>
    public void SetSkillGetData(int tbl_idx, string name, float position, int skillId)
    {
        if (tbl_idx != m_SkillGetIdx)
        {
            m_SkillGetIdx = tbl_idx;
            strip.Object.Active = true;
            m_SkillGetText.Text = m_InfoSkill.IsEvolutionSkill(skillId)
                ? $"{m_InfoSkill.GetSkillName(m_InfoSkill.GetBeforeSkill(skillId))}は{name}に進化した！"
                : name + "を習得した！";
            if (skillId != -1 && m_SkillGetIcon != null)
                UiPattern.Show(m_SkillGetIcon, m_InfoSkill.GetIcon(skillId));
        }
        strip.AnchoredPosition = strip.AnchoredPosition with { X = m_SlideStart * (1 - position) };
    }

    /// <summary>The panel pops up from nothing.</summary>
    public void Begin() => popIn.Begin();

    /// <summary>Once a frame.</summary>
    public void Run() => popIn.Run();
}
