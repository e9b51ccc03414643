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
    bool isInImage;

    /// <summary>One was begun, and its owner has not ended it yet.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The effect that was begun is over.</summary>
    public bool IsEffectEnd => IsPlaying && (!Bridge.Effect.IsRunning || !effect.Exists());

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
        (effect, this.isInImage, IsPlaying) = (made, isInImage, true);
        InputFocus.CTab.IsLock = true;
        Bridge.Effect.SetObject(made);
    }

    public void Run()
    {
        if (IsEffectEnd)
            EffectEnd();
    }

    /// <summary>What the effect was for has happened: it is over and done with.</summary>
    public void EffectEnd()
    {
        EfeKill();
        IsPlaying = false;
    }

    /// <summary>Cuts the effect short: from now on it is over, and its owner does what it was for. Tabs can be chosen again.</summary>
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
        (effect, isInImage) = (null, false);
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
