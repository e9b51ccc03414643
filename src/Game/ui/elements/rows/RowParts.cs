using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What all rows of lists do with their parts. Most parts are optional: without one, nothing happens.</summary>
static class RowParts
{
    public static void Show(this SceneObject? part, bool active)
    {
        if (part != null)
            part.Active = active;
    }

    public static void Paint(this UiGraphic? graphic, Color color)
    {
        if (graphic != null)
            graphic.Color = color;
    }

    public static void Write(this UiText? text, string value)
    {
        if (text != null)
            text.Text = value;
    }

    public static void Paint(this UiStringNumber? number, Color color) => number?.SetColor(color, true);

    public static UiStringNumber? TryNumber(this UiMapper mapper, string path)
        => mapper.TryFind<UiText>(path) is { } text ? new UiStringNumber(text) : null;

    /// <summary>Some templates have a part inside one of the same name.</summary>
    public static UiImage GetInner(this UiMapper mapper, string name)
        => mapper.TryFind<UiImage>($"{name}/{name}") ?? mapper.Get<UiImage>(name);
}
