using System.Numerics;

/// <summary>How a blow draws the eye, in frames and parts.</summary>
file static class Focus
{
    /// <summary>Frames in which the camera goes near, stays after the hit, and goes back.</summary>
    public const int Gathers = 14, Stays = 11, Returns = 16, StaysForMark = 18;

    /// <summary>How far it has come when the blow lands. The rest is one jerk.</summary>
    public const float BeforeHit = 0.45f;

    /// <summary>How much nearer, how dark, and how much the view leans over, in radians.</summary>
    public const float Near = 0.2f, Dark = 0.8f, Lean = 0.03f;

    /// <summary>Weights: that of a member's blow is 1.</summary>
    public const float Critical = 1.4f, OfEnemy = 0.6f;
}

/// <summary>
/// Makes ordinary blows felt: the camera goes near while somebody gathers strength, jerks as he hits, and goes back; meanwhile the stage is
/// dark. Only what is seen changes, and the fight waits for nothing here.
/// </summary>
public partial class gameSystem
{
    /// <summary>Frames since the blow landed, below 0 before it does; how long it is looked at from then on.</summary>
    float sinceBlow, blowStays;

    /// <summary>How strongly it draws the eye; 0: there is none.</summary>
    float blowWeight;

    /// <summary>Where it is, seen from the camera at rest: across and up, for one ahead.</summary>
    Vector2 blowDirection;

    /// <summary>How much of the way to the blow the camera has gone, 0 to 1 and more for great ones.</summary>
    float blowNearness;

    /// <summary>Somebody will strike so many frames from now. Who strikes several at once looks at the first.</summary>
    void LookAtBlow(GameLib app, int actor, int target, int landsIn)
    {
        if (!IsBtlEffectDrawOk(app) || blowWeight > 0 && sinceBlow <= -landsIn)
            return;
        var isCritical = app.nor_atk_cri_flg[target, 0];
        // At higher speeds blows follow each other so closely that the view must stay calm
        blowWeight = (isCritical ? Focus.Critical : 1) * (IsBtlChr(app, actor) ? 1 : Focus.OfEnemy) / Math.Max((int)ply_speed, 1);
        (sinceBlow, blowStays) = (-landsIn, isCritical ? Focus.Stays + Focus.StaysForMark : Focus.Stays);
        var ahead = screen_height / (2 * MathF.Tan(toRadians(GDATA.GDAT.btl_cam_dat[0, 6]) / 2));
        blowDirection = new Vector2(app.btl_chr_down_x[target] - screen_width / 2f, screen_height / 2f - app.btl_chr_down_y[target] + app.btl_chr_height[target] / 2f) / ahead;
    }

    /// <summary>An enemy falls: everybody sees that this blow was the last.</summary>
    void StressLastBlow(GameLib app, int target)
    {
        const int Felled = 720;
        if (target < app.btl_ply_max || !IsBtlEffectDrawOk(app))
            return;
        BtlCameraShake(app, 6, 10);
        RequestMark(app, Felled, target, false);
        ShowFallOfGreatEnemy(app, target);
        if (blowNearness > 0)
            sinceBlow = Math.Min(sinceBlow, 0);
    }

    /// <summary>He does not even step back.</summary>
    void ShowAsWithstood(GameLib app, int target)
    {
        const int Resisted = 721;
        if (IsBtlEffectDrawOk(app))
            RequestMark(app, Resisted, target, false);
    }

    void StepLookAtBlow()
    {
        if (blowWeight == 0)
            return;
        sinceBlow += (int)ply_speed;
        var back = (sinceBlow - blowStays) / Focus.Returns;
        if (back >= 1)
            blowWeight = 0;
        var gathered = Math.Clamp(1 + sinceBlow / Focus.Gathers, 0, 1);
        blowNearness = blowWeight * (sinceBlow < 0 ? Focus.BeforeHit * gathered * gathered : back <= 0 ? 1 : (1 - back) * (1 - back) * (1 + 2 * back));
    }

    /// <summary>Goes near without leaving its place: it turns and looks through a longer lens, so that the target stays where numbers expect it.</summary>
    void GoNearBlow()
    {
        if (blowNearness <= 0)
            return;
        var zoom = 1 + Focus.Near * blowNearness;
        battleCamera.View = 2 * MathF.Atan(MathF.Tan(toRadians(battleCamera.View) / 2) / zoom) * 180 / MathF.PI;
        Vector3 seen = Vector3.Normalize(new(blowDirection, 1)), wanted = Vector3.Normalize(new(blowDirection / zoom, 1));
        var turn = Quaternion.Normalize(new Quaternion(Vector3.Cross(wanted, seen), 1 + Vector3.Dot(wanted, seen)));
        battleCamera.Rotation *= turn * Quaternion.CreateFromAxisAngle(wanted, Focus.Lean * blowNearness);
    }

    /// <summary>The stage's brightness around a blow.</summary>
    float LightAroundBlow(GameLib app) => 1 - (1 - DarkestStage(app)) * Math.Min(Focus.Dark * blowNearness, 1);
}
