using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What stands in the place of an empty list: two lines, and buttons that nobody sees but that hold the focus.</summary>
public sealed class ItemListEmptyLayout
{
    const string Stand = "DummyFocus_BTN/item_button";

    readonly UiText[] m_emptyText;

    public ItemListEmptyLayout(UiMapper mapper)
    {
        m_emptyText = [mapper.Get<UiText>("empty_item_tex/TEXT1"), mapper.Get<UiText>("empty_item_tex/TEXT2")];
        m_emptyText[1].Text = "リストが表示されます。";
        if (mapper.TryFind(Stand) is not { } button)
            return;
        DummyFocusButtonList = [new UiButton(button, 0), new UiButton(button, 0)];
        DummyFocusButtonList[0].Button.Interactable = false; // a mouse is not to light what nobody sees
    }

    /// <summary>Two, or none where the template has no button for them.</summary>
    public List<UiButton> DummyFocusButtonList { get; } = [];

    public void SetEmpty(bool active) => m_emptyText[0].Object.Active = m_emptyText[1].Object.Active = active;

    public void SetEmptyText(string text) => m_emptyText[0].Text = text;

    /// <summary>Tells what has to be found first.</summary>
    public void SetEmptyItemText(string text) => SetEmptyText(text + "を入手すると");
}
