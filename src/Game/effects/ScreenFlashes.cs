using Valtena.Engine;

/// <summary>The camera starts back from a blow, and colours part for a moment. Of an action's effects only the first does so.</summary>
public sealed class HitCamRequest : EffectPart
{
    bool reqEnd;

    /// <summary>Seconds until the blow lands.</summary>
    public float hitWait { get; set; }

    protected override void Prepare() => hitWait += StartDelay;

    protected override void Step()
    {
        if (reqEnd || !IsReached(actTime, hitWait))
            return;
        reqEnd = true;
        gs.HitCameraReq();
        gs.ReqChromatic();
    }
}

/// <summary>Shows the picture in negative for a while.</summary>
public sealed class NegaEffect : EffectPart
{
    InvertEffect? invertColor;

    public float waitTime { get; set; }

    public float negaTime { get; set; }

    protected override void Prepare() => waitTime += StartDelay;

    protected override void Begin() => invertColor = gs.GetCamera<InvertEffect>();

    protected override void Step()
    {
        if (!invertColor.Exists())
            return;
        var isOver = IsReached(actTime, waitTime + negaTime);
        invertColor.Enabled = !isOver && IsReached(actTime, waitTime);
        if (isOver)
            invertColor = null;
    }

    protected override void OnDestroyed()
    {
        if (invertColor.Exists())
            invertColor.Enabled = false;
    }
}

/// <summary>Lets the colours of the whole picture part and come together again. One on the battle's camera; it begins anew with each blow.</summary>
public sealed class ReqChromaticAberration : Component
{
    float actTime;
    bool isChromaticEnd = true;

    public float chromaticTime { get; set; } = 0.25f;

    public float chromaticValue { get; set; } = 10;

    /// <summary>At once in full strength.</summary>
    public void ReqChromatic() => (actTime, isChromaticEnd) = (0, false);

    protected override void OnFrame()
    {
        if (isChromaticEnd)
            return;
        var core = Glb.Wk.game_system;
        isChromaticEnd = actTime >= chromaticTime;
        core.SetChromatic(isChromaticEnd ? 0 : chromaticValue * (1 - actTime / chromaticTime));
        actTime += (float)Runtime.Current.Clock.ShownSeconds * core.ply_speed;
    }
}

public partial class gameSystem
{
    /// <summary>How far colours part. The dark corners that a stage may have stay when it is over.</summary>
    public void SetChromatic(float value)
    {
        cameraVignette.SetChromaticAberration(value);
        if (value == 0 && !isVignetteActive)
            cameraVignette.SetEnabled(false);
    }
}
