using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu00_TOP;

/// <summary>What somebody of the party says to the goal.</summary>
public sealed class UiWord : MappedObject
{
    UiImage m_FaceImage = null!;
    UiText m_Text = null!;

    public UiWord() { }

    public UiWord(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit() => (m_FaceImage, m_Text) = (Mapper.Get<UiImage>("st_bup_p"), Mapper.Get<UiText>("TEXT1"));

    public void SetFaceImage(Sprite? sprite) => UiPattern.Show(m_FaceImage, sprite);

    /// <summary>Whoever has nothing to say is not there.</summary>
    public void SetText(string text)
    {
        m_Text.Text = text;
        Root.Active = !string.IsNullOrWhiteSpace(text);
    }
}
