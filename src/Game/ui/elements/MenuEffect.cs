using System.Numerics;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// One effect at a time over a menu's screen, such as that of a success. While it plays no tab can be chosen. The screen steps it
/// once a frame and ends it when the player leaves.
/// </summary>
public sealed class MenuEffect
{
    const int CameraLayer = 4;

    SceneObject? effect;
    bool isPlaying, isInImage;

    /// <summary>The effect that was begun is over.</summary>
    public bool IsEffectEnd => isPlaying && (!Bridge.Effect.IsRunning || !effect.Exists());

    public void EfeSet(int efeNo, int x, int y)
    {
        EfeKill();
        Begin(Bridge.Effect.Request(x, y, efeNo, true, CameraLayer), isInImage: false);
    }

    public void EfeSetCenter(int efeNo) => EfeSet(efeNo, Bridge.ScreenCenterX, Bridge.ScreenCenterY);

    /// <summary>Plays the effect within one of an object's images.</summary>
    public void UiEfeSet(int efeNo, int x, int y, SceneObject obj, int index)
    {
        EfeKill();
        Begin(Bridge.Effect.UiRequest(x, y, efeNo, true, CameraLayer), isInImage: true);
        Bridge.Effect.UiImageSet(obj, index);
    }

    void Begin(SceneObject? made, bool isInImage)
    {
        (effect, this.isInImage, isPlaying) = (made, isInImage, true);
        InputFocus.CTab.IsLock = true;
        Bridge.Effect.SetObject(made);
    }

    public void Run()
    {
        if (IsEffectEnd)
            EfeKill();
    }

    /// <summary>Ends the effect, if there is one. Tabs can be chosen again.</summary>
    public void EfeKill()
    {
        if (effect.Exists())
        {
            if (isInImage)
            {
                Bridge.Effect.UiImageEnd();
                Bridge.Effect.UiEnd();
            }
            Bridge.Effect.Destory();
        }
        (effect, isInImage, isPlaying) = (null, false, false);
        InputFocus.CTab.IsLock = false;
    }

    /// <summary>Ends every effect of the menus.</summary>
    public void AllEfeKill()
    {
        EfeKill();
        Bridge.Effect.MenuEffectAllDestory();
    }

    public void SetParent(SceneObject parent) => effect?.SetParent(parent);

    public void SetPos(float x, float y)
    {
        if (effect != null)
            effect.Transform.Position = new Vector3(x, y, effect.Transform.Position.Z);
    }
}
