using System.Numerics;
using Valtena.Engine;

/// <summary>A thing on the map that bobs in the air.</summary>
public sealed class ObjFloating : Component
{
    const float AMPLITUDE = 0.1f, PERIOD = 3, DEFAULT_Y = 0.1f, LatestStart = 2;

    float initialY, randTime;

    protected override void OnStart()
    {
        initialY = Transform.LocalPosition.Y + DEFAULT_Y;
        randTime = Random.Shared.NextSingle() * LatestStart;
    }

    protected override void OnAfterFrame()
    {
        var round = (Runtime.Current.Clock.SinceStart + randTime) / PERIOD;
        Transform.LocalPosition = Transform.LocalPosition with { Y = initialY + AMPLITUDE * MathF.Sin((float)(round % 1) * MathF.Tau) };
    }
}

/// <summary>Its object is where a camera is and looks where that one looks: dust in the air around whoever watches.</summary>
public sealed class CameraTransCopy : Component
{
    public Camera? cam { get; set; }

    protected override void OnAfterFrame()
    {
        if (cam.Exists())
            (Transform.Position, Transform.Rotation) = (cam.Transform.Position, cam.Transform.Rotation);
    }
}

/// <summary>What a fallen enemy has left flies to the party and is gone.</summary>
public sealed class DropItemMove : Component
{
    Vector3 trigger;
    float time;
    bool destroyFlg;

    public float wait { get; set; }
    public float moveTime { get; set; }
    public float plyspd { get; set; } = 1;
    public Vector3 target { get; set; }

    protected override void OnStart()
    {
        trigger = Transform.Position;
        wait = Math.Max(wait, 0);
    }

    protected override void OnFrame()
    {
        const float Tolerance = 0.0005f;
        if (destroyFlg)
            Object.Destroy();
        if (moveTime == 0)
            return;
        time += (float)Runtime.Current.Clock.ShownSeconds * plyspd;
        if (time < wait)
            return;
        var part = (time + Tolerance - wait) / moveTime;
        destroyFlg = part >= 1;
        Transform.LocalPosition = Vector3.Lerp(trigger, target, Math.Clamp(part, 0, 1));
    }
}
