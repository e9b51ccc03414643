/*
 * Shows one item ahead of its use. OtherInit fetches the widgets once, and each setter then writes
 * to its own part alone. A caller that moves on to another item therefore has to set number, icon,
 * name and lines, or parts of the former item stay in view.
 */
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The item that is about to be used: how many there are, icon, name, three lines.</summary>
public sealed class UIUseItemInfo : UiElementsBase
{
    const int Lines = 3;

    UiStringNumber m_itemHaveNumber = null!;
    UiImage m_itemIcon = null!;
    UiText m_ItemName = null!;
    UiText[] m_ItemSetumei = [];

    public UIUseItemInfo() { }

    public UIUseItemInfo(UiMapper mapper) : base(mapper) { }

    /// <summary>
    /// Has to run before the setters: until then number, icon and name are null.
    /// </summary>
    protected override void OtherInit()
    {
        m_itemHaveNumber = new UiStringNumber(Mapper, "category_kosuu/number_TEXT1");
        m_itemHaveNumber.SetAlignment(TextAlignment.Center);
        m_itemIcon = GetImage("category1/item_icon");
        m_ItemName = GetText("name/TEXT1");
        m_ItemSetumei = ElementDescription.Lines(Mapper, "category2/TEXT", Lines);
    }

    public void SetHaveValue(int value) => m_itemHaveNumber.SetNumber(value);

    public void SetIcon(Sprite? sprite) => UiPattern.Show(m_itemIcon, sprite);

    public void SetName(string name) => m_ItemName.Text = name;

    public void SetSetumei(IReadOnlyList<string> lines) => ElementDescription.Fill(m_ItemSetumei, lines);
}
