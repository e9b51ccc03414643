using Valtena.Engine;

namespace RoREZ;

/// <summary>One effect over a whole menu. Its owner steps it once a frame and hears of its end for one frame.</summary>
public sealed class UtilityMenuEffect
{
    const int CameraLayer = 4;

    SceneObject? efeObj;
    bool isEffectPlay, isEffectEnd;

    public void EfeRequest(int efeNo)
    {
        (isEffectPlay, isEffectEnd) = (true, false);
        efeObj = Bridge.Effect.Request(Bridge.ScreenCenterX, Bridge.ScreenCenterY, efeNo, true, CameraLayer);
        Bridge.Effect.SetObject(efeObj);
    }

    public void Run()
    {
        isEffectEnd = isEffectPlay && (!Bridge.Effect.IsRunning || !efeObj.Exists());
        if (!isEffectEnd)
            return;
        Bridge.Effect.Destory();
        efeObj = null;
        isEffectPlay = false;
    }

    public bool IsEfePlay() => isEffectPlay;

    public bool IsEfeFinish() => isEffectEnd;

    /// <summary>Ends the effect; the next step reports it.</summary>
    public void EfeKill()
    {
        if (!efeObj.Exists())
            return;
        Bridge.Effect.Destory();
        efeObj = null;
    }
}
