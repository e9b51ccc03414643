using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of the EX skills that are in use: icon, name and cost.</summary>
public sealed class SetExSkillList(UiMapper mapper)
{
    readonly UiText m_skillText = mapper.Get<UiText>("category2_setumei2/TEXT1"), m_skillCostNum = mapper.Get<UiText>("category2_cost/number_TEXT1");
    readonly UiImage m_skillIcon = mapper.Get<UiImage>("category2_setumei2/skill_icon");

    public UiImage CursorActImg { get; set; } = mapper.Get<UiImage>("CursorSA");

    public void SetIcon(Sprite? sprite) => UiPattern.Show(m_skillIcon, sprite);

    public void SetName(string name, bool active) => m_skillText.Text = name;

    public void SetCost(int cost, bool active) => m_skillCostNum.Text = cost.ToString();

    public void SetCursor(bool selected) => CursorActImg.Object.Active = selected;
}
