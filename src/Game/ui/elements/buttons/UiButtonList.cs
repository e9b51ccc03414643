/*
 * Greys a list row's face, its further pictures and its captions together, while the cursor object
 * named CursorSA keeps its colour.
 */
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A button in a row of a list, with captions and pictures.</summary>
public class UiButtonList(SceneObject obj, int id) : UiButton(obj, id, new UiButtonMode(isBtnText: true, isEmojiBtn: true, false))
{
    /// <summary>
    /// Collected once, from the second child on: a picture added to the row later is not greyed
    /// with it.
    /// </summary>
    readonly List<UiImage> otherImage = UiButtonExt.OtherImages(obj, out _);

    public void SetActiveText(bool active) => SwapTexts(active);

    public new void SetCursor(bool active) => SetCursor(active, isNonTextChg: false);

    public void SetGrayDown(bool isGrayDown)
    {
        var color = Layout.GetFontColor(isGrayDown);
        Paint(ActImage, color);
        otherImage.ForEach(image => image.Color = color);
        Paint(Text, isGrayDown ? Layout.GetFontGrayColor(DefaultTextColor) : DefaultTextColor);
        Paint(Text2, isGrayDown ? Layout.GetFontGrayColor(DefaultTextColor2) : DefaultTextColor2);
    }
}
