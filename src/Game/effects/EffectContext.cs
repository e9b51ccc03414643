using System.Numerics;

/// <summary>How an effect is shown.</summary>
/// <param name="isFirstRequest">It moves figures and the camera, too: of an action's effects only the first does.</param>
/// <param name="isAllTop">Above all rows of the battle.</param>
/// <param name="isLiteParticleReq">One of those that are seen all the time and kept for their next use.</param>
/// <param name="isEffectReverse">Seen from the other side: its target is an enemy.</param>
/// <param name="cameraLayerIdx">The layer of the camera that sees it.</param>
/// <param name="sortingLayerLineIdx">The line of the battle that it belongs to when it has no target.</param>
/// <param name="isTargetWorld">It belongs to no fighter.</param>
public readonly record struct EffectDataOption(
    bool isFirstRequest = false, bool isAllTop = false, bool isLiteParticleReq = false, bool isEffectReverse = false, int cameraLayerIdx = 0,
    int sortingLayerLineIdx = 0, bool isTargetWorld = false);

/// <summary>Who acts in the battle and who is aimed at: what is asked for now is seen later, and still knows it.</summary>
public sealed class BtlEffectContext
{
    /// <summary>3D objects of both, and the target as a fighter.</summary>
    public int nowActChrObjIdx, nowTagChrObjIdx, nowTagIdx;

    public Vector3 nowTagChrObjPos, nowActChrObjPos, nowActChrObjScale;

    /// <summary>How far beside its place somebody goes who moves to a target area.</summary>
    public float efeMovChrPosOfsX;

    /// <summary>A battle begins.</summary>
    public void Init()
    {
        nowActChrObjScale = nowActChrObjPos = nowTagChrObjPos = default;
        efeMovChrPosOfsX = 0;
    }
}
