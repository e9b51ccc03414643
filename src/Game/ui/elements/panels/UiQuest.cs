using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Menu00_TOP;

/// <summary>Where the story goes on, and what the party is to do there.</summary>
public sealed class UiQuest : MappedObject
{
    UiText m_PlaceText = null!, m_PurposeText = null!;

    public UiQuest() { }

    public UiQuest(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit() => (m_PlaceText, m_PurposeText) = (Mapper.Get<UiText>("comment1/TEXT1"), Mapper.Get<UiText>("comment2/TEXT1"));

    public void SetPlaceText(string text) => m_PlaceText.Text = text;

    public void SetPurposeText(string text) => m_PurposeText.Text = text;
}
