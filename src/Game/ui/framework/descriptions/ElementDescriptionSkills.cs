using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>What a skill chip teaches: up to eight skills, each with its level and what it needs for the next one.</summary>
public abstract class ElementDescriptionSkills
{
    public const int SKILL_MAX = 8;

    /// <summary>The parts of one skill below its place in the template.</summary>
    sealed class Row
    {
        readonly SceneObject[] parts;
        readonly UiImage icon;
        readonly UiText name, level, levelMax, next;

        public Row(UiMapper mapper, string place)
        {
            icon = mapper.Get<UiImage>(place + "/category2_setumei2/skill_icon");
            name = mapper.Get<UiText>(place + "/category2_setumei2/TEXT1");
            level = mapper.Get<UiText>(place + "/category3_lv/number_TEXT1");
            levelMax = mapper.Get<UiText>(place + "/category3_lv/number_TEXT2");
            next = mapper.Get<UiText>(place + "/category4_exp/number_TEXT1");
            var (levelLabel, nextLabel) = (mapper.Get<UiText>(place + "/category3_lv/TEXT1"), mapper.Get<UiText>(place + "/category4_exp/TEXT1"));
            (levelLabel.Text, nextLabel.Text) = ("Lv.", "Next");
            parts =
            [
                icon.Object, name.Object, level.Object, levelMax.Object, next.Object, levelLabel.Object, nextLabel.Object,
                mapper.Get(place + "/category3_lv/TEXT2"), mapper.Get(place + "/category4_exp/TEXT2"),
            ];
        }

        public Sprite? Icon { set => UiPattern.Show(icon, value); }

        public string Name { set => name.Text = value; }

        public string Next { set => next.Text = value; }

        public void SetLevel(string now, string max) => (level.Text, levelMax.Text) = (now, max);

        public void SetColors(Color? ofLevel, Color ofNext)
        {
            level.Color = ofLevel ?? level.Color;
            next.Color = ofNext;
        }

        public void SetActive(bool active)
        {
            foreach (var part in parts)
                part.Active = active;
        }
    }

    readonly Row[] rows = new Row[SKILL_MAX];
    readonly UiText m_hyoudaiText, m_emptyText;
    readonly SceneObject m_emptyObj, m_setumeiBaceObj;

    protected ElementDescriptionSkills(UiMapper mapper, string place)
    {
        m_hyoudaiText = mapper.Get<UiText>("daimoku");
        m_emptyText = mapper.Get<UiText>("empty_txt/TEXT1");
        (m_hyoudaiText.Text, m_emptyText.Text) = (ElementDescription.Heading, ElementDescription.EmptyList);
        (m_emptyObj, m_setumeiBaceObj) = (mapper.Get("empty_txt"), mapper.Get("setumei_bace"));
        for (var i = 0; i < SKILL_MAX; i++)
            rows[i] = new Row(mapper, $"{place}skill{i + 1}");
    }

    static Color ColorOf(bool isSet) => isSet ? Bridge.COLOR_LIGHT_BLUE : Bridge.COLOR_WHITE;

    public void SetIcon(int idx, Sprite? sprite) => rows[idx].Icon = sprite;

    public void SetName(int idx, string text) => rows[idx].Name = text;

    public void SetLv(int idx, int lv, int max) => rows[idx].SetLevel(lv.ToString(), max.ToString());

    /// <summary>Points to the next level; -1: there is none.</summary>
    public void SetNext(int idx, int next) => rows[idx].Next = next == -1 ? "----" : next.ToString();

    /// <summary>A skill that nobody has learnt yet keeps its secrets.</summary>
    public void SetNotLearningData(int idx, Sprite? sprite)
    {
        rows[idx].Icon = sprite;
        rows[idx].Name = "?????";
        rows[idx].SetLevel("??", "??");
        rows[idx].Next = "????";
    }

    public void SetActive(int idx, bool active) => rows[idx].SetActive(active);

    public void SetExpColor(int idx, bool isSet) => rows[idx].SetColors(null, ColorOf(isSet));

    public void SetColor(int idx, bool isSet) => rows[idx].SetColors(ColorOf(isSet), ColorOf(isSet));

    public void SetHyoudai(string text) => m_hyoudaiText.Text = text;

    public void SetEmptyText(string text) => m_emptyText.Text = text;

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void DescriptionEmptyActive(bool active)
    {
        m_emptyObj.Active = active;
        m_setumeiBaceObj.Active = !active;
    }
}
