using RoREZ.Parts;
using Valtena.Engine;

namespace RoREZ;

/// <summary>A button whose icon and caption are pictures of the core's sheets.</summary>
public class UiButtonImg : UiButton
{
    public UiButtonImg(SceneObject obj, int id) : base(obj, id, new UiButtonMode(false, isEmojiBtn: true, false))
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(UiPattern.Words);
    }

    public void SetGrayDown(bool isGrayDown) => SetInteractable(!isGrayDown, isCursor: true);
}
