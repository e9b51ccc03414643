using RoREZ.Utility;
using Valtena.Engine;

namespace RoREZ;

/// <summary>A button with a face and nothing else.</summary>
public class UiButtonImgOnly(SceneObject obj, int id) : UiButton(obj, id, default)
{
    public void SetGrayDown(bool isGrayDown) => Paint(ActImage, Layout.GetFontColor(isGrayDown));
}
