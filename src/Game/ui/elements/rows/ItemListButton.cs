using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// An item in a row of a list: icon, name, how many there are, marks. It holds no item: the screen's row makes it in
/// <c>OtherInit</c> and sets everything again whenever the list shows another entry there.
/// </summary>
public class ItemListButton
{
    readonly UiImage m_frameImg, m_itemIcon, m_itemIconBase, m_equipIcon;
    readonly RowName name;
    readonly RowCount owned, ownedStones;
    readonly RowCheckBox checkBox;
    readonly RowRank rank;

    public ItemListButton(UiMapper mapper)
    {
        m_frameImg = mapper.GetInner("buttonS");
        CursorActImg = mapper.GetInner("CursorSA");
        m_itemIcon = mapper.Get<UiImage>("item_icon");
        m_itemIconBase = mapper.Get<UiImage>("icon_base/icon_base");
        name = new RowName(mapper.Get<UiText>("name/TEXT1"), mapper.Get<UiText>("name/TEXT2"));
        m_equipIcon = mapper.Get<UiImage>("equip_icon/equip_icon");
        owned = new RowCount(mapper, "category_kosuu");
        ownedStones = new RowCount(mapper, "category_syoji", "所持数");
        checkBox = new RowCheckBox(mapper);
        rank = new RowRank(mapper);
    }

    /// <summary>The template is a row for items. Some lists have rows of other kinds as well.</summary>
    public static bool Fits(UiMapper mapper) => mapper.TryFind("buttonS") != null;

    /// <summary>For the list's cursor.</summary>
    public UiImage CursorActImg { get; set; }

    // Colours of the name: plain, selected, and both greyed.
    public Color DefaultTextColor { get => name.DefaultTextColor; set => name.DefaultTextColor = value; }
    public Color DefaultTextColorAct { get => name.DefaultTextColorAct; set => name.DefaultTextColorAct = value; }
    public Color DefaultTextColorG { get => name.DefaultTextColorG; set => name.DefaultTextColorG = value; }
    public Color DefaultTextColorActG { get => name.DefaultTextColorActG; set => name.DefaultTextColorActG = value; }

    public void SetIcon(Sprite? sprite) => UiPattern.Show(m_itemIcon, sprite);

    public void SetName(string name) => this.name.Set(name);

    /// <summary>The sign before the count.</summary>
    public void SetHaveXActive(bool active) => owned.SetLabelActive(active);

    /// <param name="set_index">What stands for 0: 1 five dashes, 2 three dashes.</param>
    public void SetHaveValue(int value, int set_index = 0) => owned.Set(value, set_index);

    public void SetHaveValueActive(bool active) => owned.SetActive(active);

    /// <summary>How much of a currency or a material the party has.</summary>
    public void SetStoneValue(int value, int set_index = 0) => ownedStones.Set(value, set_index);

    public void SetStoneValueActive(bool active) => ownedStones.SetActive(active);

    /// <summary>The row is selected.</summary>
    public void SetActive(bool active)
    {
        CursorActImg.Object.Active = active;
        name.Select(active);
    }

    public virtual void SetGrayDown(bool isGrayDown)
    {
        var color = Layout.GetFontColor(isGrayDown);
        m_frameImg.Color = CursorActImg.Color = m_itemIcon.Color = m_itemIconBase.Color = m_equipIcon.Color = color;
        owned.SetGrayDown(isGrayDown);
        ownedStones.SetGrayDown(isGrayDown);
        checkBox.Paint(color);
        name.SetGrayDown(isGrayDown);
        rank.Paint(color);
    }

    /// <summary>Marks the counts: they have reached their limit.</summary>
    public void SetKosuuRedDown(bool isRedDown)
    {
        owned.SetMarked(isRedDown);
        ownedStones.SetMarked(isRedDown);
    }

    /// <summary>Somebody wears it.</summary>
    public void SetEquipIcon(bool active) => m_equipIcon.Object.Active = active;

    /// <summary>Another picture for the mark, such as who wears it.</summary>
    public void SetEquipSpriteIcon(Sprite? sprite) => UiPattern.Show(m_equipIcon, sprite);

    public void SetChkBoxHide() => checkBox.Hide();

    public void SetChkBoxIcon(bool active) => checkBox.Set(active);

    public void SetRankObjActive(bool active) => rank.SetActive(active);

    /// <summary>Lights pips up to the rank; those up to one above <paramref name="rankMax"/> are there.</summary>
    public void SetRankIcon(int rank, int rankMax) => this.rank.Set(rank, rankMax);

    public void SetRankHide() => rank.HidePips();
}
