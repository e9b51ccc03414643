using System.Numerics;
using Valtena.Engine;

/// <summary>
/// An effect that flies: from the one who acts to the target, or back. The spawner adds to both ends where the figures are. What it
/// carries points along z when it looks ahead; a flat picture that points to the right lies in an object with <c>turn="0 -90 0"</c>.
/// </summary>
public sealed class EfeMove : EffectPart
{
    Transform? triggerTrans, targetTrans;
    Vector3 keepTrigger, keepTarget;
    SortingGroup? group;

    /// <summary>Seconds before it sets off, and of its way; 0: it stays.</summary>
    public float wait { get; set; }
    public float moveTime { get; set; } = 0.1f;

    /// <summary>Looks where it flies.</summary>
    public bool lookFlag { get; set; }

    /// <summary>From the target back to the one who acts.</summary>
    public bool drainFlag { get; set; }

    /// <summary>Figures and their bones between which it flies; -1 for the one who acts and for the target, without a bone for where they stand.</summary>
    public int triggerChr { get; set; } = -1;
    public string triggerBoneName { get; set; } = "body";
    public int targetChr { get; set; } = -1;
    public string targetBoneName { get; set; } = "";

    /// <summary>How far beside them it begins and ends.</summary>
    public Vector3 trigger { get; set; }
    public Vector3 target { get; set; }

    /// <summary>It ends anywhere between these, beside its target.</summary>
    public bool targetPosRandom { get; set; }
    public Vector3 randPosMin { get; set; }
    public Vector3 randPosMax { get; set; }

    /// <summary>How far behind or before the figures.</summary>
    public float zOffset { get; set; } = 0.4f;

    protected override void Prepare()
    {
        wait = Math.Max(wait, 0) + StartDelay;
        if (drainFlag)
            (trigger, target) = (target, trigger);
        (keepTrigger, keepTarget) = (trigger, target);
        if (targetPosRandom)
            target += new Vector3(Between(randPosMin.X, randPosMax.X), Between(randPosMin.Y, randPosMax.Y), Between(randPosMin.Z, randPosMax.Z));
        var depth = new Vector3(0, 0, zOffset);
        (trigger, target) = (trigger + depth, target + depth);
        Transform.Position = trigger;
    }

    static float Between(float least, float most) => least == most ? 0 : float.Lerp(least, most, Random.Shared.NextSingle());

    /// <summary>Is there at once.</summary>
    public void SetFastPosition(Vector3 setPos) => Transform.Position = setPos + trigger;

    public void SetTriggerTransform(Transform? trans, bool isTransGet) => triggerTrans = isTransGet ? trans : null;

    public void SetTargetTransform(Transform? trans, bool isTransGet) => targetTrans = isTransGet ? trans : null;

    protected override void Begin() => group = Object.Get<SortingGroup>();

    protected override void Step()
    {
        if (moveTime != 0)
            Fly();
    }

    void Fly()
    {
        if (!IsReached(actTime, wait))
        {
            if (Bone(triggerTrans, triggerBoneName) is { } start)
                Transform.Position = start + keepTrigger;
            return;
        }
        var end = End;
        if (lookFlag)
            LookAlong(end - trigger);
        Transform.Position = Vector3.Lerp(trigger, end, PartOf(actTime, wait, moveTime));
    }

    Vector3 End => Bone(targetTrans, targetBoneName) + keepTarget ?? target;

    protected override void OnAfterFrame() => SortEffectUtils.SortEffect(group, Transform.Position.Z);

    static Vector3? Bone(Transform? bone, string name) => name.Length > 0 && FighterObjects.IsThere(bone) ? bone!.Position : null;

    void LookAlong(Vector3 way)
    {
        if (Object.Parent is { } above && Matrix4x4.Invert(above.Transform.World, out var inverse)) // which may be mirrored
            way = Vector3.TransformNormal(way, inverse);
        if (way.LengthSquared() < 1e-8f)
            return;
        var ahead = Vector3.Normalize(way);
        var aside = Vector3.Cross(Vector3.UnitY, ahead);
        aside = aside.LengthSquared() < 1e-8f ? Vector3.UnitX : Vector3.Normalize(aside);
        var up = Vector3.Cross(ahead, aside);
        Transform.LocalRotation = Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            aside.X, aside.Y, aside.Z, 0, up.X, up.Y, up.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1));
    }
}
