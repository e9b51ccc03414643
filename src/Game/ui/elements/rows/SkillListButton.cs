using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// A skill in a row of a list: icon, name, what it costs and does, whom it reaches. A skill that is not learnt yet says so
/// instead; a locked one shows what learning it needs.
/// </summary>
public partial class SkillListButton
{
    const int Dash = 3;

    readonly RowName name, empty;
    readonly UiImage m_Icon;
    readonly SceneObject m_CateMpObj, m_CateTuyosaObj, m_CateTimeObj, m_Obj, m_EmptyObj;
    readonly UiStringNumber m_CateTuyosaText, m_CateTuyosaCnt, m_CateTimeText;
    readonly UiText m_CateTuyosaBai, m_CateTimePlus, m_CateTimePar;
    readonly UiSkillArea m_SkillArea;

    /// <summary>Where the power ends: before the hits, or with its well.</summary>
    readonly float endBeforeHits, endOfWell;
    readonly UiRect tuyosaPlace;

    // Optional
    readonly SceneObject? m_CateCostObj, m_Order, m_CateSpObj, m_CateLvObj, m_EmptyObj2;
    readonly UiStringNumber? m_CateCostNum, spNumber;
    readonly UiText? spLabel, m_CateCostText, m_CateLvNum, m_CateLvMax, m_CateLvText, m_CateLvSlash;
    readonly RowName[] emptyLines = [];

    /// <summary>The cost that is in force: MP, or SP from <see cref="SetSpMode"/> on.</summary>
    UiStringNumber m_CateMpNum;
    UiText m_CateMpText;

    bool m_IsLearning;
    readonly List<UiImage> colImage = [];

    /// <param name="alignmentChg">What a skill that is not learnt says begins at the left.</param>
    public SkillListButton(UiMapper mapper, bool alignmentChg = false)
    {
        IsEmptyTextAlignmentChg = alignmentChg;
        Root = mapper.Root;
        CursorActImg = mapper.Get<UiImage>("skill_button/CursorSA/CursorSA");
        name = Name("skill_button/TEXT", 1, 2);
        empty = Name("remove/TEXT", 1, 2);
        if (alignmentChg)
            empty.Plain.Alignment = empty.Selected.Alignment = TextAlignment.Left;
        m_Icon = mapper.Get<UiImage>("skill_icon");

        m_CateMpObj = mapper.Get("category_mp");
        (m_CateMpNum, m_CateMpText) = (new UiStringNumber(mapper, "category_mp/number_TEXT1"), mapper.Get<UiText>("category_mp/mp_panel"));
        m_CateMpText.Text = "GP";
        if ((m_CateCostObj = mapper.TryFind("category_cost")) != null)
        {
            m_CateCostNum = mapper.TryNumber("category_cost/number_TEXT1");
            m_CateCostText = mapper.TryFind<UiText>("category_cost/cost_panel");
            m_CateCostText.Write("Cost");
        }
        m_Order = mapper.TryFind("skill_button/icon_order");
        m_Order.Show(false);

        m_CateTuyosaObj = mapper.Get("category_tuyosa");
        m_CateTuyosaText = new UiStringNumber(mapper, "category_tuyosa/number_TEXT1");
        m_CateTuyosaCnt = new UiStringNumber(mapper, "category_tuyosa/number_TEXT2");
        tuyosaPlace = mapper.Get<UiText>("category_tuyosa/number_TEXT1").Rect;
        (endBeforeHits, endOfWell) = (tuyosaPlace.OffsetMax.X, m_CateTuyosaObj.Get<UiRect>()!.Width - tuyosaPlace.OffsetMin.X);
        m_CateTuyosaBai = mapper.Get<UiText>("category_tuyosa/bai");
        m_CateTimeObj = mapper.Get("category_time");
        m_CateTimeText = new UiStringNumber(mapper, "category_time/number_TEXT1");
        m_CateTimePlus = mapper.Get<UiText>("category_time/plus");
        m_CateTimePar = mapper.Get<UiText>("category_time/par");
        m_CateTimePar.Text = "％";

        if ((m_CateSpObj = mapper.TryFind("category_sp")) != null)
        {
            (spNumber, spLabel) = (mapper.TryNumber("category_sp/number_TEXT1"), mapper.TryFind<UiText>("category_sp/sp_panel"));
            spLabel.Write("WG");
            mapper.TryFind<UiText>("category_sp/par").Write("％");
        }
        if ((m_CateLvObj = mapper.TryFind("skill_LV")) != null)
        {
            m_CateLvNum = mapper.TryFind<UiText>("skill_LV/number_TEXT1");
            m_CateLvMax = mapper.TryFind<UiText>("skill_LV/number_TEXT2");
            m_CateLvSlash = mapper.TryFind<UiText>("skill_LV/slash");
            m_CateLvText = mapper.TryFind<UiText>("skill_LV/LV");
            m_CateLvText.Write("Lv.");
        }
        needs = new Needs(mapper);
        m_SkillArea = new UiSkillArea(mapper);
        m_EmptyObj = mapper.Get("remove");
        if (mapper.TryFind<UiText>("remove2/TEXT4") != null)
            (m_EmptyObj2, emptyLines) = (mapper.Get("remove2"), [Name("remove2/TEXT", 1, 3), Name("remove2/TEXT", 2, 4)]);
        m_Obj = mapper.Get("skill_button/skill_txt1");

        RowName Name(string path, int plain, int selected) => new(mapper.Get<UiText>(path + plain), mapper.Get<UiText>(path + selected));
    }

    /// <summary>The template is a row for skills. Some lists have rows of other kinds as well.</summary>
    public static bool Fits(UiMapper mapper) => mapper.TryFind("skill_button/skill_txt1") != null;

    public SceneObject Root { get; }

    public bool IsEmptyTextAlignmentChg { get; }

    /// <summary>For the list's cursor.</summary>
    public UiImage CursorActImg { get; set; }

    // Colours of the name: plain, selected, and both greyed.
    public Color DefaultTextColor { get => name.DefaultTextColor; set => name.DefaultTextColor = value; }
    public Color DefaultTextColorAct { get => name.DefaultTextColorAct; set => name.DefaultTextColorAct = value; }
    public Color DefaultTextColorG { get => name.DefaultTextColorG; set => name.DefaultTextColorG = value; }
    public Color DefaultTextColorActG { get => name.DefaultTextColorActG; set => name.DefaultTextColorActG = value; }

    public void SetIcon(Sprite? sprite) => UiPattern.Show(m_Icon, sprite);

    public void SetName(string name, bool active)
    {
        SetNameSimple(name);
        SetActiveName(active);
    }

    public void SetNameSimple(string name) => this.name.Set(name);

    /// <summary>The names take turns. Both are there while the selected one is greyed.</summary>
    public void SetActiveName(bool active)
    {
        name.Selected.Object.Active = active;
        name.Plain.Object.Active = !active || name.Selected.Color != DefaultTextColorAct;
    }

    public void SetMpText(string text) => m_CateMpText.Text = text;

    /// <summary>Below 0: the skill costs nothing that could be told.</summary>
    public void SetMP(int mp) => WriteCost(m_CateMpNum, mp);

    public void SetCost(int cost)
    {
        if (m_CateCostNum != null)
            WriteCost(m_CateCostNum, cost);
    }

    static void WriteCost(UiStringNumber number, int value)
    {
        if (value < 0)
            Dashes(number);
        else
            Write(number, value);
    }

    static void Write(UiStringNumber number, int value)
    {
        number.SetNumber(value);
        number.SetAlignment(TextAlignment.Right);
    }

    static void Dashes(UiStringNumber number, int blanks = 0)
    {
        number.SetMinus(Dash, blanks);
        number.SetAlignment(TextAlignment.Left);
    }

    /// <summary>Power, and how often it hits. Below 1 there is none.</summary>
    public void SetTuyosa(int tuyosa, int cnt)
    {
        var hitsOften = tuyosa >= 1 && cnt > 1;
        m_CateTuyosaBai.Object.Active = hitsOften;
        m_CateTuyosaCnt.SetActive(hitsOften);
        tuyosaPlace.OffsetMax = tuyosaPlace.OffsetMax with { X = hitsOften ? endBeforeHits : endOfWell };
        if (tuyosa < 1)
            Dashes(m_CateTuyosaText, 1);
        else
            Write(m_CateTuyosaText, tuyosa);
        if (hitsOften)
            m_CateTuyosaCnt.SetNumber(cnt);
    }

    /// <summary>By how many per cent the next turn comes later.</summary>
    /// <param name="isHyphen">The skill has no such time.</param>
    public void SetTime(int time, bool isHyphen)
    {
        m_CateTimePlus.Object.Active = m_CateTimePar.Object.Active = !isHyphen;
        if (isHyphen)
        {
            Dashes(m_CateTimeText);
            return;
        }
        m_CateTimePlus.Text = time < 0 ? "-" : "+";
        Write(m_CateTimeText, Math.Abs(time));
    }

    public void SetLv(int lv, int max)
    {
        m_CateLvNum.Write(lv.ToString());
        m_CateLvMax.Write(max.ToString());
    }

    public void SetLvActive(bool active) => m_CateLvObj.Show(active);

    public void SetOderActive(bool active) => m_Order.Show(active);

    public void SetSkillArea(int[] area, bool isSupport) => m_SkillArea.SetArea(area, isSupport);

    public void SetAreaHide() => m_SkillArea.SetAreaHide();

    public void SetActive(bool isLearning)
    {
        m_IsLearning = isLearning;
        m_EmptyObj.Active = !isLearning;
        m_EmptyObj2.Show(!isLearning);
        m_Obj.Active = name.Plain.Object.Active = name.Selected.Object.Active = isLearning;
        m_CateLvObj.Show(isLearning);
        m_CateCostObj.Show(isLearning);
    }

    /// <summary>What a skill that is not learnt says.</summary>
    public void SetLearningText(string text) => empty.Set(text);

    /// <summary>The same in two lines. Without a second one there is but one.</summary>
    public void SetLearningText2(string text, string text2)
    {
        var isLong = text2.Length > 0 && m_EmptyObj2 != null;
        m_EmptyObj.Active = !isLong;
        m_EmptyObj2.Show(isLong);
        if (!isLong)
        {
            SetLearningText(text);
            return;
        }
        emptyLines[0].Set(text);
        emptyLines[1].Set(text2);
    }

    public void SetCursor(bool selected)
    {
        CursorActImg.Object.Active = selected;
        if (m_IsLearning)
        {
            SetActiveName(selected);
            return;
        }
        empty.Select(selected);
        foreach (var line in emptyLines)
            line.Select(selected);
    }

    /// <summary>From now on the row tells what the skill costs in SP.</summary>
    public void SetSpMode()
    {
        if (spNumber == null || spLabel == null)
            return;
        m_CateMpObj.Active = false;
        m_CateSpObj.Show(true);
        (m_CateMpNum, m_CateMpText) = (spNumber, spLabel);
    }

    /// <summary>Takes note of the pictures that the row shows now: they are greyed with it.</summary>
    public void GetGrayDownData()
    {
        colImage.Clear();
        Collect(Root); // whether or not the row itself is there yet
    }

    void Collect(SceneObject part)
    {
        if (part.Get<UiImage>() is { } image)
            colImage.Add(image);
        for (var i = 0; i < part.Children.Count; i++)
            if (part.Children[i].Active)
                Collect(part.Children[i]);
    }

    public void SetGrayDown(bool isGrayDown)
    {
        (name.Plain.Color, empty.Plain.Color) = (name.ColorOf(isGrayDown), name.ColorOf(isGrayDown));
        (name.Selected.Color, empty.Selected.Color) = (name.ColorOfSelected(isGrayDown), name.ColorOfSelected(isGrayDown));
        foreach (var line in emptyLines)
            (line.Plain.Color, line.Selected.Color) = (name.ColorOf(isGrayDown), name.ColorOfSelected(isGrayDown));

        var color = Layout.GetFontColor(isGrayDown);
        CursorActImg.Color = m_CateMpText.Color = m_CateTuyosaBai.Color = m_CateTimePlus.Color = m_CateTimePar.Color = color;
        m_CateMpNum.Paint(color);
        m_CateTuyosaText.Paint(color);
        m_CateTuyosaCnt.Paint(color);
        m_CateTimeText.Paint(color);
        m_CateLvNum.Paint(color);
        m_CateLvMax.Paint(color);
        m_CateLvText.Paint(color);
        m_CateLvSlash.Paint(color);
        m_CateCostText.Paint(color);
        m_CateCostNum.Paint(color);
        foreach (var image in colImage)
            image.Color = color;
        needs.SetGrayDown(isGrayDown);
    }
}
