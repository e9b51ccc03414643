using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Option00;

/// <summary>A row of the options: a heading, a value to choose, a volume, or something that opens.</summary>
public sealed class OptElements : ChoiceRow
{
    /// <summary>The touch that chooses a volume must not change it; a mouse has chosen it before.</summary>
    const double TouchRest = 0.6;

    SceneObject heading = null!, setting = null!, volume = null!;
    UiText headingText = null!, volumeText = null!;
    UiImage volumeCursor = null!;
    UISlider slider = null!;
    Action<int, int>? drag;
    int percent;
    bool isChosen;
    double restsUntil;

    protected override void OtherInit()
    {
        base.OtherInit();
        (heading, headingText) = (GetObj("odaimoku"), GetText("odaimoku/TEXT1"));
        (setting, volume) = (GetObj("value"), GetObj("volume_bar"));
        (volumeText, volumeCursor) = (GetText("volume_bar/percent"), GetImage("volume_bar/CursorSA"));
        slider = Mapper.GetElement<UISlider>("volume_slider");
        slider.SetSliderActionSlider(Drag);
    }

    /// <summary>Hears the row's number and the new volume, 0 to 100.</summary>
    public void SetOnDragAction(Action<int, int> action) => drag = action;

    public void ShowHeading(string text)
    {
        Show(heading);
        headingText.Text = text;
        SetName("");
    }

    public void ShowChoice(string name, string value, bool isGrey)
    {
        Show(setting);
        SetName(name);
        SetValue(value);
        Value.SetGrayDown(isGrey);
    }

    public void ShowVolume(string name, int value)
    {
        Show(volume);
        SetName(name);
        SetVolume(value);
    }

    void Show(SceneObject part)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[heading, setting, volume])
            one.Active = one == part;
    }

    void SetVolume(int value)
    {
        percent = value;
        slider.setPosition(value / 100f, false);
        volumeText.Text = $"{value}%";
    }

    void Drag(float place)
    {
        var value = (int)MathF.Round(place * 100);
        if (value == percent)
            return; // the game has moved it
        if (!isChosen)
        {
            m_ClickAction?.Invoke(Id);
            if (!Runtime.Current.Input.IsMouseLeading)
                restsUntil = Runtime.Current.Clock.SinceStart + TouchRest;
        }
        var mayDrag = isChosen && Runtime.Current.Clock.SinceStart >= restsUntil;
        SetVolume(mayDrag ? value : percent);
        if (mayDrag)
            drag?.Invoke(Id, value);
    }

    public override void Mark(bool isChosen, bool hasArrows)
    {
        base.Mark(isChosen, hasArrows);
        if (volumeCursor == null)
            return; // not all parts are known yet
        this.isChosen = isChosen;
        volumeCursor.Object.Active = isChosen && !hasArrows;
    }
}
