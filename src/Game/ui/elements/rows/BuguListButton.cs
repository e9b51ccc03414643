using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A weapon or a piece of armour in a row of a list: an item with its values, and its level where the template shows one.</summary>
public class BuguListButton : ItemListButton
{
    const int None = -1;

    readonly SelectKosuuLayout m_kosuuLayout;
    readonly RowCount consumed;

    readonly UiText? m_buguLv, m_buguLvSlash;
    readonly UiStringNumber? m_buguLvNum, m_buguLvMax;

    readonly UiImage m_buguParamWaku;
    readonly UiText m_buguParamAtk;
    readonly UiStringNumber m_buguParam;

    readonly UiImage? m_buguParam2Waku;
    readonly UiText? m_buguParam2Text;
    readonly UiStringNumber? m_buguParam2Num;

    readonly SceneObject? m_buguNextObj;
    readonly UiText? m_buguParamNext, m_buguParamSlash, m_buguNext, m_buguNextMax;
    readonly UiImage? m_buguNextWaku;

    public BuguListButton(UiMapper mapper) : base(mapper)
    {
        m_kosuuLayout = new SelectKosuuLayout(mapper);
        consumed = new RowCount(mapper, "category_shohi", "消費数");
        m_buguParamWaku = mapper.Get<UiImage>("param1/param_waku");
        m_buguParamAtk = mapper.Get<UiText>("param1/param");
        m_buguParam = new UiStringNumber(mapper, "param1/number_TEXT1");
        if ((m_buguLv = mapper.TryFind<UiText>("kyoukaLV/LV")) != null)
        {
            m_buguLvSlash = mapper.TryFind<UiText>("kyoukaLV/slash");
            m_buguLvNum = mapper.TryNumber("kyoukaLV/number_TEXT1");
            m_buguLvMax = mapper.TryNumber("kyoukaLV/number_TEXT2");
        }
        if ((m_buguParam2Waku = mapper.TryFind<UiImage>("param2/param_waku")) != null)
        {
            m_buguParam2Text = mapper.TryFind<UiText>("param2/param");
            m_buguParam2Num = mapper.TryNumber("param2/number_TEXT1");
        }
        if ((m_buguNextObj = mapper.TryFind("next_EXP")) != null)
        {
            m_buguParamNext = mapper.TryFind<UiText>("next_EXP/next");
            m_buguParamSlash = mapper.TryFind<UiText>("next_EXP/slash");
            m_buguNextWaku = mapper.TryFind<UiImage>("next_waku");
            m_buguNext = mapper.TryFind<UiText>("next_EXP/TEXT1");
            m_buguNextMax = mapper.TryFind<UiText>("next_EXP/TEXT2");
        }
    }

    /// <summary>The template shows levels.</summary>
    public bool IsBuguLv => m_buguLvMax != null;

    /// <summary>-1 for none.</summary>
    public void SetLv(int lv) => Write(m_buguLvNum, lv, lv == None, 2);

    public void SetLvMax(int lvMax) => Write(m_buguLvMax, lvMax, lvMax == None, 2);

    /// <summary>-1 for none; other numbers below 0 are shown.</summary>
    public void SetParam(int param) => Write(m_buguParam, param, param == None);

    /// <summary>Nothing below 1 is a value.</summary>
    public void SetParamNum(int param) => Write(m_buguParam, param, param < 1);

    public void SetParam2Num(int param) => Write(m_buguParam2Num, param, param < 1);

    static void Write(UiStringNumber? number, int value, bool isNone, int dashes = 4)
    {
        if (isNone)
            number?.SetMinus(dashes, 0);
        else
            number?.SetNumber(value);
    }

    public void SetParamName(string name) => m_buguParamAtk.Text = name;

    public void SetParam2Text(string text) => m_buguParam2Text.Write(text);

    public void SetParam2Active(bool active)
    {
        m_buguParam2Waku?.Object.Show(active);
        m_buguParam2Text?.Object.Show(active);
        m_buguParam2Num?.SetActive(active);
    }

    public void SetNextActive(bool active) => m_buguNextObj.Show(active);

    public void SetNextName(string chgName) => m_buguParamNext.Write(chgName);

    /// <summary>What the next level needs; nothing at the last one.</summary>
    public void SetNext(int next, int nextMax, bool isMax)
    {
        if (m_buguNextObj == null)
            return;
        var isNone = next == None || isMax;
        m_buguNext.Write(isNone ? "----" : next.ToString());
        m_buguNextMax.Write(isNone ? "----" : nextMax.ToString());
    }

    public void SetNextColor(Color color) => m_buguNext.Paint(color);

    public void SetNextMaxColor(Color color) => m_buguNextMax.Paint(color);

    public void SetSelectValueActive(bool active) => m_kosuuLayout.SetKosuuActive(active);

    public void SetSelectValue(int value) => m_kosuuLayout.SetKosuu(value);

    /// <summary>How many are used up.</summary>
    public void SetSelectNum(int num) => consumed.Set(num);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        var ofName = isGrayDown ? DefaultTextColorG : DefaultTextColor;
        m_buguLv.Paint(ofName);
        m_buguLvSlash.Paint(ofName);
        m_buguLvNum.Paint(ofName);
        m_buguLvMax.Paint(ofName);

        var color = Layout.GetFontColor(isGrayDown);
        m_buguParamWaku.Color = m_buguParamAtk.Color = color;
        m_buguParam.Paint(color);
        m_buguParam2Waku.Paint(color);
        m_buguParam2Text.Paint(color);
        m_buguParam2Num.Paint(color);
        consumed.SetGrayDown(isGrayDown);
        m_kosuuLayout.SetGrayDown(isGrayDown);
        m_buguParamNext.Paint(color);
        m_buguParamSlash.Paint(color);
        m_buguNextWaku.Paint(color);
        m_buguNext.Paint(color);
        m_buguNextMax.Paint(color);
    }
}
