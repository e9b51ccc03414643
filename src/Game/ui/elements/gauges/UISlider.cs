using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A value on a slider, such as a volume.</summary>
public sealed class UISlider : UiValueBar
{
    public UiSlider slider { get; private set; } = null!;

    private protected override float Value { get => slider.Value; set => slider.Value = value; }

    protected override void OtherInit()
    {
        base.OtherInit();
        slider = Root.Get<UiSlider>()!;
        slider.ValueChanged.Add(slider_change);
    }
}
