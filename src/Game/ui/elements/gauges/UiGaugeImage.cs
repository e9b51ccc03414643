using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A bar that is filled from the left. What is not quite empty always shows a little.</summary>
public sealed class UiGaugeImage : MappedObject
{
    readonly float m_minAmount;
    UiImage m_rootImage = null!;

    public UiGaugeImage() { }

    /// <param name="min">The smallest filling, 0 to 1.</param>
    public UiGaugeImage(UiMapper mapper, float min) : base(mapper) => m_minAmount = min;

    protected override void OtherInit()
    {
        m_rootImage = Root.Get<UiImage>()!;
        m_rootImage.Fill = 0;
    }

    public void SetGauge(int num, int max)
        => m_rootImage.Fill = num == 0 ? 0 : Math.Max(Share(num, max), m_minAmount);

    /// <summary>0 to 1; a gauge that can hold nothing is empty.</summary>
    internal static float Share(int num, int max) => max <= 0 ? 0 : Math.Clamp((float)num / max, 0, 1);

    public void SetColor(Color color) => m_rootImage.Color = color;
}
