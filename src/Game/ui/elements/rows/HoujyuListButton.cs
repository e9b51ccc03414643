using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A chip in a row of a list: an item with its experience and rank, and the stones that it is exchanged for.</summary>
public class HoujyuListButton : ItemListButton
{
    const int Slots = 6;

    /// <summary>One kind of stones and how many of them.</summary>
    readonly record struct Stone(SceneObject Obj, UiImage Icon, UiText Number);

    readonly SceneObject m_ExpObj;
    readonly UiText m_ExpText, m_ExpNum, m_ExpMax, m_ExpSlash;
    readonly UiImage m_ExpFrame;
    readonly SceneObject? m_HenkaObj, m_soldOut;
    readonly UiText? m_HenkaNum;
    readonly RowCheckBox lockMark;
    readonly SelectKosuuLayout m_kosuuLayout;
    readonly List<Stone> stones = [];
    readonly List<Sprite?> IconList = [];
    Sprite?[]? m_EquCharaSprite;
    int shownExp, addedExp;

    public HoujyuListButton(UiMapper mapper) : base(mapper)
    {
        lockMark = new RowCheckBox(mapper, "category1/icon_rock", "category1/icon_unrock");
        (m_ExpObj, m_ExpFrame) = (mapper.Get("kyoukaLV"), mapper.Get<UiImage>("kyoukaLV/category_frame"));
        (m_ExpNum, m_ExpMax) = (mapper.Get<UiText>("kyoukaLV/number_TEXT1"), mapper.Get<UiText>("kyoukaLV/number_TEXT2"));
        (m_ExpText, m_ExpSlash) = (mapper.Get<UiText>("kyoukaLV/exp"), mapper.Get<UiText>("kyoukaLV/slash"));
        m_ExpText.Text = "EXP";
        if ((m_HenkaObj = mapper.TryFind("henkanLV")) != null)
        {
            m_HenkaNum = mapper.TryFind<UiText>("henkanLV/number_TEXT1");
            mapper.TryFind<UiText>("henkanLV/exp").Write("EXP");
        }
        for (var slot = 1; slot <= Slots && mapper.TryFind($"STONE_mini_{slot}") is { } obj; slot++)
            stones.Add(new Stone(obj, mapper.Get<UiImage>($"STONE_mini_{slot}/stone_icon"), mapper.Get<UiText>($"STONE_mini_{slot}/number_TEXT1")));
        m_kosuuLayout = new SelectKosuuLayout(mapper);
        m_soldOut = mapper.TryFind("soldout");
        SetSoldOut(false);
    }

    /// <summary>With what has been added.</summary>
    public int GetTotalExp => shownExp + addedExp;

    /// <summary>Numbers below 0 are not shown. What has been added stays.</summary>
    public void SetExp(int exp, int expMax)
    {
        shownExp = exp;
        m_ExpNum.Text = exp < 0 ? "" : exp.ToString();
        m_ExpMax.Text = expMax < 0 ? "" : expMax.ToString();
    }

    public void SetExpAdd(int add)
    {
        addedExp += add;
        m_ExpNum.Text = GetTotalExp.ToString();
        m_ExpNum.Color = addedExp < 1 ? Bridge.COLOR_WHITE : Bridge.COLOR_LIGHT_BLUE;
    }

    public void SetExpActive(bool active) => m_ExpObj.Active = active;

    /// <summary>What the chip gives to another one.</summary>
    public void SetMaterialExp(int exp) => m_HenkaNum.Write(exp.ToString());

    /// <summary>Shows what the chip gives, otherwise what it has.</summary>
    public void HenkaActive(bool active)
    {
        if (m_HenkaObj == null)
            return;
        m_HenkaObj.Active = active;
        SetExpActive(!active);
    }

    public void SetHaveActive(bool active) => SetHaveValueActive(active);

    public void SetHaveNum(int num) => SetHaveValue(num);

    public void SetLockHide() => lockMark.Hide();

    public void SetLockIcon(bool active) => lockMark.Set(active);

    /// <summary>Pictures of the stones. The first one belongs to no kind.</summary>
    public void SetStoneSprite(IEnumerable<Sprite?>? spriteList)
    {
        IconList.Clear();
        IconList.AddRange(spriteList ?? []);
    }

    /// <summary>The stones of each kind. The last kinds come first, and those without any are left out.</summary>
    public void SetStone(int[] value)
    {
        var slot = 0;
        for (var kind = value.Length - 1; kind >= 0; kind--)
        {
            if (value[kind] <= 0 || slot >= stones.Count)
                continue;
            var stone = stones[slot++];
            stone.Obj.Active = true;
            stone.Number.Text = value[kind].ToString();
            UiPattern.Show(stone.Icon, kind + 1 < IconList.Count ? IconList[kind + 1] : null);
        }
        for (; slot < stones.Count; slot++)
            stones[slot].Obj.Active = false;
    }

    public void SetBuyValueActive(bool active) => m_kosuuLayout.SetKosuuActive(active);

    public void SetBuyValue(int value) => m_kosuuLayout.SetKosuu(value);

    public void SetSoldOut(bool active) => m_soldOut.Show(active);

    /// <summary>Faces for the mark of worn things.</summary>
    public void SetEquSprite(Sprite?[] sprAry) => m_EquCharaSprite = sprAry;

    /// <param name="chr">Who wears it; -1: the mark keeps its picture.</param>
    public void SetEquipIcon(bool active, int chr)
    {
        if (chr >= 0 && chr < m_EquCharaSprite?.Length)
            SetEquipSpriteIcon(m_EquCharaSprite[chr]);
        SetEquipIcon(active);
    }

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        var color = Layout.GetFontColor(isGrayDown);
        m_ExpText.Color = m_ExpNum.Color = m_ExpMax.Color = m_ExpSlash.Color = m_ExpFrame.Color = color;
        lockMark.Paint(color);
        foreach (var stone in stones)
            stone.Icon.Color = stone.Number.Color = color;
        m_kosuuLayout.SetGrayDown(isGrayDown);
    }
}
