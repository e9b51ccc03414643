using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Turns a fighter while an effect plays: <c>0.1 0.3 360 0 0 1</c> is a somersault within 0.3 seconds, <c>0.5 0.1 back</c> leads back to
/// how it stood. With a time of -3 it turns by the whole angle in each of three frames.
/// </summary>
public abstract class FighterTurns : EffectPart
{
    const string Pivot = "body";

    Transform? root, body;

    /// <summary>How it stood, from where it goes back, and how far a turn about its middle has moved its feet.</summary>
    Quaternion kp_qua = Quaternion.Identity, now_qua = Quaternion.Identity;
    Vector3 swing, left;
    bool isKept;
    bool[] fset_flg = [], end_flg = [];
    byte[] plus_cnt = [];

    public string Text { get; set; } = "";

    public RotData[] r_dat = [];

    /// <summary>An axis without a length leads back.</summary>
    public record struct RotData(Vector3 rot, float angle, float time, float wait)
    {
        public static RotData Read(StepTable row)
        {
            var (wait, time) = (row.Number(), row.Number());
            if (row.Take("back"))
                return new RotData(default, 0, time, wait);
            var angle = row.Number();
            return new RotData(row.Place(), angle, time, wait);
        }
    }

    protected abstract int Figure { get; }

    protected override void Prepare()
    {
        r_dat = StepTable.Read(Text, RotData.Read) ?? [.. r_dat];
        (fset_flg, end_flg, plus_cnt) = (new bool[r_dat.Length], new bool[r_dat.Length], new byte[r_dat.Length]);
        for (var i = 0; i < r_dat.Length; i++)
            r_dat[i].wait += StartDelay;
        (root, body) = (FighterObjects.Root(Figure), FighterObjects.Part(Figure, Pivot));
    }

    protected override void Begin()
    {
        kp_qua = now_qua = root?.Rotation ?? Quaternion.Identity;
        if (fset_flg.Length > 0)
            fset_flg[0] = true;
    }

    public override bool IsBusy => FighterObjects.IsThere(root) && HasOpen(end_flg);

    protected override void Step() => Turn(actTime);

    /// <summary>An effect that ends early leaves nobody half turned.</summary>
    protected override void OnDestroyed()
    {
        if (HasStarted && Enabled)
            Turn(float.MaxValue);
    }

    void Turn(float now)
    {
        if (!FighterObjects.IsThere(root))
            return;
        for (var i = 0; i < r_dat.Length; i++)
            if (!end_flg[i] && IsReached(now, r_dat[i].wait))
                if (r_dat[i].rot != default)
                    Rotate(i, r_dat[i], now);
                else
                    LeadBack(i, r_dat[i], now);
    }

    void Rotate(int i, in RotData step, float now)
    {
        if (!isKept)
            (isKept, kp_qua) = (true, root!.Rotation);
        var isOnItself = step.rot is { X: 0, Z: 0 };
        var axis = Vector3.Normalize(step.rot);
        if (step.time > 0)
        {
            var part = PartOf(now, step.wait, step.time);
            end_flg[i] = part >= 1;
            Place(By(step.angle * part) * kp_qua, isOnItself);
        }
        else
        {
            end_flg[i] = -step.time <= ++plus_cnt[i];
            Place(By(step.angle) * root!.Rotation, isOnItself);
        }

        Quaternion By(float degrees) => Quaternion.CreateFromAxisAngle(isOnItself ? Vector3.Transform(axis, kp_qua) : axis, degrees * MathF.PI / 180);
    }

    void LeadBack(int i, in RotData step, float now)
    {
        if (!fset_flg[i])
            (fset_flg[i], now_qua) = (true, root!.Rotation);
        var part = PartOf(now, step.wait, step.time);
        end_flg[i] = part >= 1;
        Place(part >= 1 ? kp_qua : Quaternion.Lerp(now_qua, kp_qua, part), swing == default);
    }

    /// <summary>The body stays where it is while all else turns about it, unless the fighter turns where it stands.</summary>
    void Place(Quaternion rotation, bool isOnItself)
    {
        var feet = root!.Position == left ? root.Position - swing : root.Position;
        swing = default;
        if (!isOnItself && FighterObjects.IsThere(body))
        {
            root.Rotation = kp_qua;
            root.Position = feet;
            var reach = body!.Position - feet;
            swing = reach - Vector3.Transform(reach, rotation * Quaternion.Conjugate(kp_qua));
        }
        root.Rotation = rotation;
        root.Position = left = feet + swing;
    }
}

/// <summary>Turns the fighter that acts, or another figure.</summary>
public sealed class chr_rot : FighterTurns
{
    public int rotChr { get; set; } = -1;

    protected override int Figure => rotChr != -1 ? rotChr : EffectManager.btlEffectContext.nowActChrObjIdx;

    protected override bool StopsWithAll => true;
}

/// <summary>Turns the fighter that is hit.</summary>
public sealed class tag_rot : FighterTurns
{
    protected override int Figure => EffectManager.btlEffectContext.nowTagChrObjIdx;
}
