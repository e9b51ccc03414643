using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The pass's level, and how far it is to the next one.</summary>
public sealed class PassGauge(UiMapper mapper)
{
    readonly UiStatusGauge gauge = new(mapper.GetMapper("bp_gauge2"));

    public void Show(int level, int points, int next)
    {
        if (mapper.TryFind<UiText>("bp_lv/TEXT2") is { } text)
            text.Text = level.ToString();
        mapper.Get<UiText>("bp_exp_gauge/TEXT1").Text = points.ToString();
        mapper.Get<UiText>("bp_exp_gauge/TEXT2").Text = next.ToString();
        gauge.SetGauge(points, next);
    }
}
