using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A button with both captions whose other pictures are greyed with it.</summary>
public class UiButtonExt : UiButton
{
    readonly List<UiImage>? otherImage;
    readonly int iconIdx = -1;

    /// <param name="mapper">Over the button itself.</param>
    /// <param name="isOtherImgChk">Greys the pictures behind the first one, too.</param>
    public UiButtonExt(SceneObject obj, int id, UiMapper mapper, bool isOtherImgChk = false) : base(obj, id)
    {
        Text2 = mapper.Get<UiText>("./TEXT2");
        if (isOtherImgChk)
            otherImage = OtherImages(obj, out iconIdx);
    }

    public new UiText Text2 { get; }

    /// <summary>All pictures but the button's face and its cursor, and the place of the icon among them.</summary>
    internal static List<UiImage> OtherImages(SceneObject obj, out int icon)
    {
        var images = new List<UiImage>();
        icon = -1;
        for (var i = 1; i < obj.Children.Count; i++)
        {
            var child = obj.Children[i];
            if (child.Name == "CursorSA" || child.Get<UiImage>() is not { } image)
                continue;
            if (child.Name == "icon")
                icon = images.Count;
            images.Add(image);
        }
        return images;
    }

    public void SetTextAll(string str) => SetText(str);

    /// <summary>Shows the caption of a chosen button, or the plain one.</summary>
    public void SetActiveText(bool active) => SwapTexts(active);

    public new void SetCursor(bool active) => SetCursor(active, isNonTextChg: false);

    /// <summary>The cursor alone: the captions stay.</summary>
    public void SetCursorBace(bool active) => SetCursor(active, isNonTextChg: true);

    /// <summary>Draws the caption over the cursor, or the cursor over the caption.</summary>
    public void SetTextSibling(bool isUp)
    {
        Text!.Object.SiblingIndex = isUp ? 2 : 1;
        CursorObj!.SiblingIndex = isUp ? 1 : 2;
    }

    /// <param name="useDefColor">The caption is darkened; otherwise it turns grey.</param>
    public new void SetGrayDown(bool isGrayDown, bool useDefColor = true)
    {
        var color = Layout.GetFontColor(isGrayDown);
        Paint(ActImage, color);
        Paint(WakuImage, color);
        Paint(CursorImg, color);
        otherImage?.ForEach(image => image.Color = color);
        Paint(Text, !isGrayDown ? DefaultTextColor : useDefColor ? Layout.GetFontGrayColor(DefaultTextColor) : color);
        Paint(Text2, isGrayDown ? Layout.GetFontGrayColor(DefaultTextColor2) : DefaultTextColor2);
    }

    public void SetTextIconHide(bool isHide, bool isCursorActive)
    {
        SetActive(Text?.Object, !isHide);
        if (isCursorActive)
            Text2.Object.Active = !isHide;
        if (iconIdx >= 0)
            otherImage![iconIdx].Object.Active = !isHide;
    }
}
