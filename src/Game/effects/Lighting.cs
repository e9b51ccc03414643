using Valtena.Engine;

/// <summary>
/// Drives the light of the same object: lets it fade, or pulse between two strengths, and blink, turn, stay or calm down at moments of its
/// own. 1 is three times the strength of a plain light.
/// </summary>
public sealed class Lighting : EffectPart
{
    const float Scale = 3, Brightest = 24;

    PointLight? lightPower;
    float sinceOn;
    bool lightOffFlg, hasTurned, isCalm;

    /// <summary>How fast it fades, each second; below 0 it grows.</summary>
    public float lighting { get; set; } = 1;

    /// <summary>Seconds until the light is on at all.</summary>
    public float lightOnWait { get; set; }

    /// <summary>It is dark for a moment at first.</summary>
    public bool flashFlg { get; set; }
    public float flashTimer { get; set; } = 0.3f;

    /// <summary>Seconds until it fades the other way; 0: never.</summary>
    public float revOnTime { get; set; }

    /// <summary>Seconds until it stays as it is, and for how long; 0: never.</summary>
    public float keepOnTime { get; set; }
    public float keepTime { get; set; }

    /// <summary>It pulses between these strengths.</summary>
    public bool flashingFlg { get; set; }
    public float minLight { get; set; }
    public float maxLight { get; set; } = 1;

    /// <summary>Seconds until it calms down (0: never), how fast it then fades, and from where.</summary>
    public float flashingOff { get; set; }
    public float flashingOffPower { get; set; }
    public float flashingOffIntensity { get; set; } = 1;

    protected override void Prepare()
    {
        (lighting, minLight, maxLight) = (lighting * Scale, minLight * Scale, MathF.Min(maxLight * Scale, Brightest));
        lightPower = Object.Get<PointLight>();
        lightPower?.Intensity = minLight;
        lightOnWait += StartDelay;
    }

    protected override void Step()
    {
        if (lightPower.OrNull() is not { } light || !IsReached(actTime, lightOnWait))
            return;
        if (flashFlg)
            light.Enabled = IsReached(sinceOn, flashTimer);
        if (!hasTurned && revOnTime > 0 && IsReached(sinceOn, revOnTime))
            (hasTurned, lighting) = (true, -lighting);
        if (!isCalm && flashingOff > 0 && IsReached(sinceOn, flashingOff))
            CalmDown(light);
        var isKept = keepOnTime > 0 && IsReached(sinceOn, keepOnTime) && !(keepTime > 0 && IsReached(sinceOn, keepOnTime + keepTime));
        if (flashingFlg)
            Pulse(light);
        else if (light.Intensity > 0 && light.Enabled && !isKept)
            light.Intensity = Math.Clamp(light.Intensity - lighting * Passed, 0, Brightest);
        sinceOn += Passed;
    }

    void CalmDown(PointLight light)
    {
        (isCalm, flashingFlg) = (true, false);
        if (flashingOffPower > 0)
            (light.Intensity, lighting) = (flashingOffIntensity, flashingOffPower);
    }

    void Pulse(PointLight light)
    {
        light.Intensity += lightOffFlg ? -lighting * Passed : lighting * Passed;
        lightOffFlg = lightOffFlg ? light.Intensity > minLight : light.Intensity > maxLight;
    }
}

/// <summary>Puts an effect's light to where the battle wants it for the area that is aimed at: into the depth on both sides, and behind the front.</summary>
public sealed class EffectPointLightMove : Component
{
    /// <summary>Keeps what the template says.</summary>
    const float AsItIs = 99;

    protected override void OnStart()
    {
        var (wanted, place) = (Glb.Wk.game_system.gameLibWork.efePointLightPos, Transform.LocalPosition);
        if (IsMirrored && wanted.Z != AsItIs)
            wanted.Z = -wanted.Z;
        for (var axis = 0; axis < 3; axis++)
            if (wanted[axis] != AsItIs)
                place[axis] = wanted[axis];
        Transform.LocalPosition = place;
    }

    /// <summary>The effect is meant for the party.</summary>
    bool IsMirrored => Transform.World.GetDeterminant() < 0;
}
