using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What stands beside the prizes of a box: four lines and the key that fills the box again.</summary>
public sealed class GatyaInfoLayout(UiMapper mapper)
{
    readonly SceneObject m_gatyaLayoutObj = mapper.Get("category_gatya");
    readonly UiText[] m_infoText = [.. Enumerable.Range(1, 4).Select(line => mapper.Get<UiText>($"gacha_cockpit/TEXT{line}"))];

    public UiSoftButton SoftButton { get; } = mapper.GetElement<UiSoftButton>("category_gatya/soft_L_sc_button");

    public void SetGatyaInfoActive(bool active) => m_gatyaLayoutObj.Active = active;

    public void SetGatyaInfoText(string[] infoText)
    {
        for (var i = 0; i < m_infoText.Length; i++)
            m_infoText[i].Text = infoText[i];
    }

    public void SetSpecialKeyX(int Layer) => SoftButton.SetSpecialKeyX(Layer);
}
