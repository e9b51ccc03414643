using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A part of a doll in a row: an item, or a chip that tells what its skill does. The template decides.</summary>
public sealed class DollPartRow
{
    /// <summary>What a doll does with a chip. Looked up once: rows come and go while the player scrolls.</summary>
    public readonly record struct SkillFacts(int Power, int Hits, int[] Area, bool IsSupport)
    {
        /// <param name="range">-1: the skill's own.</param>
        public static SkillFacts Of(Info.Skill skills, int skill, int chr, int range = -1)
            => new(skills.GetPower(skill, chr), skills.GetHitNum(skill, chr), skills.GetTargetArea(skill, range, 0), skills.IsSupportTypeSkill(skill));
    }

    readonly ItemListButton? item;
    readonly SkillListButton? skill;
    readonly SceneObject? countBox;
    readonly UiStringNumber? count;

    public DollPartRow(UiMapper mapper)
    {
        if (SkillListButton.Fits(mapper))
        {
            skill = new SkillListButton(mapper);
            skill.SetActive(true);
            (countBox, count) = (mapper.Get("category_kosuu"), new UiStringNumber(mapper, "category_kosuu/number_TEXT1"));
        }
        else
        {
            item = new ItemListButton(mapper);
            item.SetChkBoxHide();
            item.SetEquipIcon(false);
        }
        Cursor = new SelectableCursor(CursorImage, CursorImage);
        Button = mapper.Root.GetInTree<UiButtonPart>(includeInactive: true)!;
        SetSelected(false);
    }

    public SelectableCursor Cursor { get; }

    public UiButtonPart Button { get; }

    UiImage CursorImage => item?.CursorActImg ?? skill!.CursorActImg;

    public void SetSelected(bool selected)
    {
        Cursor.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        item?.SetActive(selected);
        skill?.SetCursor(selected);
    }

    public void SetIcon(Sprite? sprite)
    {
        item?.SetIcon(sprite);
        skill?.SetIcon(sprite);
    }

    public void SetName(string name)
    {
        item?.SetName(name);
        skill?.SetNameSimple(name);
    }

    /// <param name="amount">How many there are; -1 shows nothing.</param>
    public void SetCount(int amount)
    {
        item?.SetHaveValueActive(amount >= 0);
        item?.SetHaveValue(amount);
        countBox.Show(amount >= 0);
        count?.SetNumber(amount);
    }

    /// <summary>The doll carries it.</summary>
    public void SetWorn(bool isWorn) => item?.SetEquipIcon(isWorn);

    public void SetSkill(in SkillFacts facts)
    {
        skill?.SetTuyosa(facts.Power, facts.Hits);
        skill?.SetSkillArea(facts.Area, facts.IsSupport);
    }
}
