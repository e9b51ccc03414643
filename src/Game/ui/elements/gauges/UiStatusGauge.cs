/*
 * Fills a bar by the share of a number in its maximum, and can colour or hide a second image below
 * the same root. Both images are found by their order in the tree, so rearranging the template
 * changes which one is filled.
 */
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A bar that is filled from the left, with a second one inside it if the template has one.</summary>
public sealed class UiStatusGauge : MappedObject
{
    UiImage m_rootImage = null!;
    UiImage? m_rootImage2;

    public UiStatusGauge() { }

    public UiStatusGauge(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        var images = new List<UiImage>();
        Root.CollectInTree(images, includeInactive: true);
        // The root's tree must hold at least one image, or this throws.
        m_rootImage = images[0];
        m_rootImage2 = images.Count > 1 ? images[1] : null;
    }

    /// <summary>
    /// Nothing is rounded up to a visible minimum: 3 of 12 fills 0.25, and a maximum of 0 or less
    /// gives 0.
    /// </summary>
    public void SetGauge(int num, int max) => m_rootImage.Fill = UiGaugeImage.Share(num, max);

    public void SetColor(Color color) => m_rootImage.Color = color;

    public void SetColor2(Color color)
    {
        if (m_rootImage2 != null)
            m_rootImage2.Color = color;
    }

    public void SetBar2Active(bool value)
    {
        if (m_rootImage2 != null)
            m_rootImage2.Object.Active = value;
    }

    public bool IsBar2Active() => m_rootImage2?.Object.Active == true;
}
