using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What a member cooks well, what badly, and how often it has turned out well.</summary>
public sealed class UiCookingStatus : MappedObject
{
    UiText m_specialtyText = null!, m_poorText = null!, m_SuccessCountText = null!;

    public UiCookingStatus() { }

    public UiCookingStatus(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        m_specialtyText = Mapper.Get<UiText>("TEXT1");
        m_poorText = Mapper.Get<UiText>("TEXT2");
        m_SuccessCountText = Mapper.Get<UiText>("TEXT4");
        Mapper.Get<UiText>("TEXT3").Text = "成功回数";
    }

    public void SetSpecialtyText(string text) => m_specialtyText.Text = text;

    public void SetPoorText(string text) => m_poorText.Text = text;

    public void SetSuccessCountText(string text) => m_SuccessCountText.Text = text;
}
