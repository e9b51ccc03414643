using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A pair of pictures in a row of which one shows: ticked or not, locked or not. A template may leave it out.</summary>
sealed class RowCheckBox
{
    readonly UiImage? on, off;

    public RowCheckBox(UiMapper mapper, string onPath = "category1/icon_on", string offPath = "category1/icon_off")
    {
        on = mapper.TryFind<UiImage>(onPath);
        off = on == null ? null : mapper.TryFind<UiImage>(offPath);
    }

    bool IsThere => off != null;

    public void Set(bool isOn) => Show(isOn, !isOn);

    public void Hide() => Show(false, false);

    void Show(bool showsOn, bool showsOff)
    {
        if (!IsThere)
            return;
        on!.Object.Active = showsOn;
        off!.Object.Active = showsOff;
    }

    public void Paint(Color color)
    {
        if (!IsThere)
            return;
        on.Paint(color);
        off.Paint(color);
    }
}
