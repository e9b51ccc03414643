using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A value on a rail with a knob; a picture fills up to it.</summary>
public sealed class UiScrollBarH : UiValueBar
{
    public UiScrollBar Scrollbar { get; private set; } = null!;

    /// <summary>The picture that fills up, where there is one.</summary>
    public UiImage? ScrollGage { get; private set; }

    public SceneObject tumamiObj { get; private set; } = null!;

    private protected override float Value { get => Scrollbar.Value; set => Scrollbar.Value = value; }

    protected override void OtherInit()
    {
        base.OtherInit();
        var rail = Mapper.Get("./sound_rail_off");
        ScrollGage = Mapper.TryFind<UiImage>("./scroll_rail_area/sound_rail_on");
        Mapper.TryFind("./scroll_rail_area")?.SetParent(rail, keepWorldPlace: true);
        tumamiObj = Mapper.Get("./scrollbar_button");
        tumamiObj.SetParent(rail, keepWorldPlace: true);
        if (ScrollGage != null)
            ScrollGage.Kind = ImageKind.Filled;

        Scrollbar = rail.Get<UiScrollBar>() ?? rail.Add<UiScrollBar>();
        Scrollbar.Handle = tumamiObj.Get<UiRect>();
        Scrollbar.IsVertical = false;
        Scrollbar.ValueChanged.Add(slider_change);
    }

    /// <summary>0 to 1.</summary>
    public void SetScrollGage(float num)
    {
        if (ScrollGage != null)
            ScrollGage.Fill = num;
    }
}
