using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Lets a picture fade and come back. Outside 0 to 1 the range makes it stay at one end for a while.</summary>
public sealed class ImageBlink : Component
{
    UiImage image = null!;
    float m_TimeAmplitude;
    bool m_Pause;

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<ImageBlink>(nameof(ImageBlink));

    public float DataMin { get; set; }

    public float DataMax { get; set; } = 1;

    /// <summary>Seconds from one fading to the next.</summary>
    public float AmpTime { get; set; } = 1.5f;

    /// <summary>Shows or hides the picture. One that appears begins anew.</summary>
    public void SetBlinkActive(bool act)
    {
        if (act && !Object.Active)
            m_TimeAmplitude = 0;
        Object.Active = act;
    }

    public void SetBlinkPause(bool pause) => m_Pause = pause;

    public void SetBlinkMin(float min) => DataMin = min;

    public void SetBlinkMax(float max) => DataMax = max;

    protected override void OnStart()
    {
        image = Object.Get<UiImage>()!;
        m_TimeAmplitude = 0;
        Show();
    }

    protected override void OnFrame()
    {
        if (m_Pause)
            return;
        m_TimeAmplitude += (float)Runtime.Current.Clock.FrameSeconds;
        Show();
    }

    void Show()
    {
        var (low, high) = (Math.Min(DataMin, DataMax), Math.Max(DataMin, DataMax));
        var wave = AmpTime > 0 ? MathF.Sin(MathF.Tau * (m_TimeAmplitude % AmpTime) / AmpTime) : 1;
        image.Color = image.Color.WithAlpha(Math.Clamp(low + (high - low) / 2 * (1 + wave), 0, 1));
    }
}
