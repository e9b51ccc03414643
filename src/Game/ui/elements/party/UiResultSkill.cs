using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// Tells after a battle what a member has learned, over the fragment "result-skill": a strip that drifts to the left. It is
/// hidden until there is news.
/// </summary>
public sealed class UiResultSkill : MappedObject
{
    const string Skill = "frame_s/resultList/list/", Gems = "frame_s/resultList/list2/";

    /// <summary>The strip drifts by its own width and this.</summary>
    const int Further = 60;

    readonly Info.Skill m_InfoSkill = new();
    readonly Sprite?[] iconSprite = new Sprite?[3];
    UiImage[] faces = [], gemIcons = [];
    UiImage m_SkillGetIcon = null!;
    UiText kind = null!, news = null!;
    SceneObject skillBlock = null!, gemBlock = null!;
    UiRect m_ListTrans = null!;
    float m_SlideStart;
    PopIn popIn = null!;
    int m_SkillGetIdx = -1;

    public UiResultSkill() { }

    public UiResultSkill(UiMapper mapper) : base(mapper) { }

    /// <summary>The party's faces by character.</summary>
    public Sprite?[] FaceSprite { get; set; } = [];

    protected override void OtherInit()
    {
        m_ListTrans = Mapper.Get<UiRect>("./parameter/resultList/list");
        m_SlideStart = m_ListTrans.AnchoredPosition.X;
        m_ListTrans.Object.Active = false;
        faces = [Mapper.Get<UiImage>("list/result_kao"), Mapper.Get<UiImage>("list2/result_kao")];
        (skillBlock, gemBlock) = (Mapper.Get(Skill[..^1]), Mapper.Get(Gems[..^1]));
        (kind, news) = (Mapper.Get<UiText>(Skill + "TEXT1"), Mapper.Get<UiText>(Skill + "TEXT2"));
        m_SkillGetIcon = Mapper.Get<UiImage>(Skill + "icon");
        Mapper.Get<UiText>(Gems + "TEXT1").Text = "宝珠スキルがLVUP！";
        gemIcons = [Mapper.Get<UiImage>(Gems + "icon"), Mapper.Get<UiImage>(Gems + "icon2"), Mapper.Get<UiImage>(Gems + "icon3")];
        popIn = new PopIn(Root);
    }

    public void SetFace(int index)
    {
        if ((uint)index < (uint)FaceSprite.Length)
            foreach (var face in faces)
                UiPattern.Show(face, FaceSprite[index]);
    }

    /// <summary>Pictures of the three places for gems.</summary>
    public void SetHoujyuSprite(Sprite? icon1, Sprite? icon2, Sprite? icon3)
        => (iconSprite[0], iconSprite[1], iconSprite[2]) = (icon1, icon2, icon3);

    /// <summary>Moves the row down by so many rows.</summary>
    public void PositionSetY(int cnt, float spacing)
    {
        var rect = Root.Get<UiRect>()!;
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = rect.AnchoredPosition.Y - cnt * (rect.Height + spacing) };
    }

    /// <summary>The row pops up from nothing.</summary>
    public void Begin() => popIn.Begin();

    /// <summary>Once a frame.</summary>
    public void Run() => popIn.Run();

    /// <summary>Once a frame for the news that is on show.</summary>
    /// <param name="tbl_idx">Number of the news: another one begins anew.</param>
    /// <param name="position">How far the strip has drifted, 0 to 1.</param>
    /// <param name="eve">The skill was known and has become better.</param>
    /// <param name="equIdx">A bit for each gem whose skill has become better; 0: it is about the skill.</param>
    public void SetSkillGetData(int tbl_idx, float position, int skillId, bool eve, int equIdx)
    {
        if (tbl_idx != m_SkillGetIdx)
        {
            m_SkillGetIdx = tbl_idx;
            m_ListTrans.Object.Active = true;
            skillBlock.Active = equIdx == 0;
            gemBlock.Active = equIdx != 0;
            if (equIdx == 0)
                TellSkill(skillId, eve);
            else
                TellGems(equIdx);
        }
        m_ListTrans.AnchoredPosition = m_ListTrans.AnchoredPosition with { X = m_SlideStart - (m_ListTrans.Width + Further) * position };
    }

    void TellSkill(int skillId, bool isBetter)
    {
        kind.Text = m_InfoSkill.isMagicSkill(skillId) ? "EXスキル" : "SPスキル";
        news.Text = m_InfoSkill.GetSkillName(skillId) + (isBetter ? "がLVUP！" : "を習得！");
        if (skillId != -1)
            UiPattern.Show(m_SkillGetIcon, m_InfoSkill.GetIcon(skillId));
    }

    /// <summary>The pictures close up from the left.</summary>
    void TellGems(int gems)
    {
        var next = 0;
        for (var gem = 0; gem < iconSprite.Length; gem++)
            if ((gems & (1 << gem)) != 0)
                UiPattern.Show(gemIcons[next++], iconSprite[gem]);
        for (var i = 0; i < gemIcons.Length; i++)
            gemIcons[i].Enabled = i < next;
    }
}
