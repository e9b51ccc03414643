using System.Numerics;
using Valtena.Engine;

/// <summary>Keeps a piece of an effect at a part of a figure: a flame on a blade.</summary>
public sealed class parts_stalkerMov : EffectPart
{
    Transform? stTrans;
    EfeMove? ms;
    SortingGroup? group;

    /// <summary>The figure, -1 for the one that acts, and the name of its part.</summary>
    public int stalkerChr { get; set; } = -1;
    public string partsName { get; set; } = "";

    /// <summary>How far beside it; with isLockPosY not above it.</summary>
    public Vector3 movPos { get; set; }
    public bool isLockPosY { get; set; }

    protected override void Prepare()
    {
        ms = Object.Get<EfeMove>();
        stTrans = FighterObjects.Part(stalkerChr != -1 ? stalkerChr : EffectManager.btlEffectContext.nowActChrObjIdx, partsName);
    }

    protected override void Begin() => group = Object.Get<SortingGroup>();

    protected override void Step()
    {
        if (FighterObjects.IsThere(stTrans))
            Transform.Position = stTrans!.Position + (isLockPosY ? movPos with { Y = 0 } : movPos);
        SortEffectUtils.SortEffect(group, Transform.Position.Z);
        ms?.trigger = Transform.Position;
    }
}

/// <summary>Shakes the battle's camera for a while.</summary>
public sealed class shake : EffectPart
{
    bool isShaking, isOver;

    public float shakeTime { get; set; }

    public float shakeWait { get; set; }

    protected override void Prepare() => shakeWait += StartDelay;

    protected override void Step()
    {
        if (isOver || !IsReached(actTime, shakeWait))
            return;
        if (!isShaking)
            gs.BeginShake();
        isShaking = true;
        if (IsReached(actTime, shakeWait + shakeTime))
            End();
    }

    void End()
    {
        if (isShaking && !isOver)
            gs.EndShake();
        isOver = true;
    }

    protected override void OnDestroyed() => End();
}

/// <summary>What a finger leaves lies above everything, and is not on pictures that are shared. It ends with the particles of its object.</summary>
public sealed class star : Component
{
    protected override void OnFrame()
    {
        var core = Glb.Wk.game_system;
        if (Object.Layer != core.end_cam_layer)
            Object.SetLayerOfTree(core.end_cam_layer);
        if (core.star_efe_destroy != 0 || Object.Get<ParticleSystem>() is not { IsAlive: true })
            Object.Destroy();
    }
}

public partial class gameSystem
{
    /// <summary>How many effects shake the camera.</summary>
    public int cam_shake_value;

    public void BeginShake()
    {
        cam_shake_flg = true;
        cam_shake_value++;
    }

    public void EndShake()
    {
        if (--cam_shake_value <= 0)
            ResetShake();
    }

    public void ResetShake() => (cam_shake_value, cam_shake_time, cam_shake_flg) = (0, 0, false);
}
