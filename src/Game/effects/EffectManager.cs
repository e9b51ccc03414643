using System.Numerics;
using Valtena.Engine;

/// <summary>Effects that wait for their moment.</summary>
public partial class EffectManager : Component
{
    /// <summary>How an effect is drawn: the layer of its camera, the row of the battle that it belongs to, and whether it is mirrored.</summary>
    /// <param name="isFirstRequest">It moves a figure, too.</param>
    /// <param name="isAllTop">Above all rows of the battle.</param>
    /// <param name="isTargetWorld">It belongs to no fighter.</param>
    public readonly record struct EffectDataOption(
        bool isFirstRequest = false, bool isAllTop = false, bool isLiteParticleReq = false, bool isEffectReverse = false, int cameraLayerIdx = 0,
        int sortingLayerLineIdx = 0, bool isTargetWorld = false);

    /// <summary>How many wait.</summary>
    public int RequestEfectCounter => 0; // later: counts them

    /// <summary>Has an effect begin after some seconds. Answers the number of the request.</summary>
    public int EffectRequest(int efeNo, Vector3 efePos, int targetIdx, float wait, EffectDataOption efeOpt = default) => -1; // later: queues it

    /// <summary>Drops all of them. With <paramref name="isReqEfeIdxClear"/> none counts as running any more.</summary>
    public void AllEffectClear(bool isReqEfeIdxClear) { } // later: drops them
}
