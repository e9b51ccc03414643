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
