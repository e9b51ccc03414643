using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The panel beside a list of skills: what the chosen one does, and its story.</summary>
public sealed class SkillDetail : UiElementsBase
{
    ElementDescription descriptionData = null!;

    public SkillDetail() { }

    public SkillDetail(UiMapper mapper) : base(mapper) { }

    // -1 for none.
    public int SkillId { get; private set; } = -1;

    public int CharaId { get; private set; } = -1;

    protected override void OtherInit() => descriptionData = new ElementDescription(Mapper);

    /// <param name="isAll">Nothing depends on it.</param>
    /// <param name="isLock">A skill that is shown already stays as it is.</param>
    public void SetSkill(Info.Skill infoSkill, int skillId, int chrID, bool isAll, bool isLock)
    {
        if (isLock && (skillId, chrID) == (SkillId, CharaId))
            return;
        (SkillId, CharaId) = (skillId, chrID);
        SetActiveEmpty(false);
        descriptionData.SetDescription(infoSkill.GetDescription(skillId)!);
        descriptionData.SetFlavoer(infoSkill.GetSkillFlaver(chrID, skillId)!);
        descriptionData.HosokuClear();
        infoSkill.SetSelectSkill(skillId);
    }

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void SetActiveEmpty(bool active) => descriptionData.DescriptionEmptyActive(active);

    public void SetDescriptionEmptyText(string text) => descriptionData.SetEmptyText(text);

    public void ClearCategoryText()
    {
        descriptionData.DescriptionClear();
        descriptionData.FlavoerClear();
        descriptionData.HosokuClear();
    }
}
