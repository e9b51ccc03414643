using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>The six kinds of stones in the description panel of a skill chip: how many the party has and how many go or come.</summary>
public abstract class ElementDescriptionStones : ElementDescriptionBuyParts
{
    public const int STONE_MAX = 6;

    readonly UiText[] m_StoneHaveText, m_StoneCostText;

    /// <summary>The counts shown last.</summary>
    protected readonly int[] StoneHaveTbl = new int[STONE_MAX], StoneNumTbl = new int[STONE_MAX];

    private protected ElementDescriptionStones(UiMapper mapper, string have, string cost) : base(mapper)
    {
        Root = mapper.Root;
        m_StoneHaveText = Parts<UiText>(mapper, have);
        m_StoneCostText = Parts<UiText>(mapper, cost);
    }

    /// <param name="path">With {0} for the stone's number.</param>
    private protected static T[] Parts<T>(UiMapper mapper, string path) where T : class
        => [.. Enumerable.Range(1, STONE_MAX).Select(stone => mapper.Get<T>("stone_total_shop_ver/" + string.Format(path, stone)))];

    public SceneObject Root { get; }

    /// <summary>What the party has when everything is settled.</summary>
    public int[] GetGoukeiStone => [.. StoneHaveTbl.Zip(StoneNumTbl, static (have, number) => have + number)];

    public int GetGoukeiTotalValue => StoneNumTbl.Sum();

    /// <summary>What stays of each kind, never less than nothing, with some more of one thing in the basket.</summary>
    public int[] GetRestStoneValue(int[] selectTbl, int buyNum)
        => [.. StoneHaveTbl.Select((have, i) => Math.Max(0, have + buyNum * selectTbl[i] - StoneNumTbl[i]))];

    public virtual void SetShojiValue(int[] value) => Show(value, StoneHaveTbl, m_StoneHaveText);

    /// <summary>Without any stone there is nothing to settle: the button is greyed.</summary>
    public virtual void SetGoukeiValue(int[] value, bool colChg)
    {
        Show(value, StoneNumTbl, m_StoneCostText);
        SetGrayDownButton(value.Sum() < 1);
    }

    static void Show(int[] value, int[] shown, UiText[] texts)
    {
        for (var i = 0; i < value.Length; i++)
        {
            shown[i] = value[i];
            texts[i].Text = value[i].ToString();
        }
    }

    /// <summary>The list's first entry is not used.</summary>
    public abstract void SetStoneIcon(IReadOnlyList<Sprite?> iconList);

    private protected static void SetStoneIcon(UiImage[] images, IReadOnlyList<Sprite?> iconList)
    {
        for (var i = 0; i < STONE_MAX; i++)
            UiPattern.Show(images[i], iconList[i + 1]);
    }

    public void Hide() => Root.Active = false;
}

/// <summary>Stones that are spent on a chip.</summary>
public sealed class ElementDescriptionHoujyuShopParts : ElementDescriptionStones
{
    readonly UiImage[] m_StoneHaveIcon, m_StoneCostIcon;
    readonly UiText m_GoukeiText;

    public ElementDescriptionHoujyuShopParts(UiMapper Mapper)
        : base(Mapper, "category1/STONEs/STONE_{0}/number_TEXT1", "category2/STONEs/STONE_{0}/number_TEXT1")
    {
        m_StoneHaveIcon = Parts<UiImage>(Mapper, "category1/STONEs/STONE_{0}/icons");
        m_StoneCostIcon = Parts<UiImage>(Mapper, "category2/STONEs/STONE_{0}/icons");
        Mapper.Get<UiText>("stone_total_shop_ver/category1/TEXT1").Text = "所持数一覧";
        m_GoukeiText = Mapper.Get<UiText>("stone_total_shop_ver/category2/TEXT2");
        SetGoukeiText("消費合計数一覧");
    }

    public void SetGoukeiText(string text) => m_GoukeiText.Text = text;

    public override void SetStoneIcon(IReadOnlyList<Sprite?> iconList)
    {
        SetStoneIcon(m_StoneHaveIcon, iconList);
        SetStoneIcon(m_StoneCostIcon, iconList);
    }
}

/// <summary>Stones that come out of chips that are taken apart.</summary>
public sealed class ElementDescriptionHoujyuDecompositionParts : ElementDescriptionStones
{
    readonly UiImage[] m_StoneHaveIcon;
    readonly UiText[] m_StoneTotalText;

    public ElementDescriptionHoujyuDecompositionParts(UiMapper Mapper)
        : base(Mapper, "category3/STONEs/STONE_{0}/number_TEXT1", "category3/STONEs/STONE_{0}/number_TEXT3")
    {
        m_StoneHaveIcon = Parts<UiImage>(Mapper, "category3/STONEs/STONE_{0}/icons");
        m_StoneTotalText = Parts<UiText>(Mapper, "category3/STONEs/STONE_{0}/number_TEXT2");
        Mapper.Get<UiText>("stone_total_shop_ver/category3/TEXT2").Text = "詳細一覧";
    }

    public override void SetStoneIcon(IReadOnlyList<Sprite?> iconList) => SetStoneIcon(m_StoneHaveIcon, iconList);

    public override void SetShojiValue(int[] value)
    {
        base.SetShojiValue(value);
        for (var i = 0; i < value.Length; i++)
            m_StoneTotalText[i].Text = value[i].ToString();
    }

    /// <param name="colChg">Counts that grow stand out.</param>
    public override void SetGoukeiValue(int[] value, bool colChg)
    {
        base.SetGoukeiValue(value, colChg);
        for (var i = 0; i < value.Length; i++)
        {
            m_StoneTotalText[i].Text = (StoneHaveTbl[i] + StoneNumTbl[i]).ToString();
            m_StoneTotalText[i].Color = colChg && value[i] > 0 ? Bridge.COLOR_LIGHT_BLUE : Bridge.COLOR_WHITE;
        }
    }
}
