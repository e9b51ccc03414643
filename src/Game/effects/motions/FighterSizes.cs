using System.Numerics;
using Valtena.Engine;

/// <summary>Lets a fighter swell and shrink while an effect plays: <c>0 0.2 1.3</c>, <c>0.4 0.1 1 1 1</c>. 1 is the size that it has.</summary>
public sealed class chr_scale : EffectPart
{
    Transform? objTrans;
    Vector3 kp_scale, now_scale;
    bool[] fset_flg = [], end_flg = [];

    public string Text { get; set; } = "";

    /// <summary>The figure that grows; -1 for the one that acts.</summary>
    public int scaleChr { get; set; } = -1;

    public ScaleData[] sc_dat = [new(Vector3.One, 0, 0)];

    public record struct ScaleData(Vector3 scale, float wait, float time)
    {
        public static ScaleData Read(StepTable row)
        {
            var (wait, time, width) = (row.Number(), row.Number(), row.Number(1));
            return new ScaleData(row.HasMore ? new Vector3(width, row.Number(), row.Number()) : new Vector3(width), wait, time);
        }
    }

    protected override void Prepare()
    {
        sc_dat = StepTable.Read(Text, ScaleData.Read) ?? [.. sc_dat];
        (fset_flg, end_flg) = (new bool[sc_dat.Length], new bool[sc_dat.Length]);
        var context = EffectManager.btlEffectContext;
        objTrans = FighterObjects.Root(scaleChr != -1 ? scaleChr : context.nowActChrObjIdx);
        kp_scale = scaleChr == -1 && context.nowActChrObjScale != default ? context.nowActChrObjScale : objTrans?.LocalScale ?? Vector3.One;
        for (var i = 0; i < sc_dat.Length; i++)
        {
            sc_dat[i].wait += StartDelay;
            sc_dat[i].scale *= kp_scale;
        }
    }

    protected override void Begin()
    {
        now_scale = kp_scale;
        if (fset_flg.Length > 0)
            fset_flg[0] = true;
    }

    protected override bool StopsWithAll => true;

    public override bool IsBusy => FighterObjects.IsThere(objTrans) && HasOpen(end_flg);

    protected override void Step() => Grow(actTime);

    /// <summary>An effect that ends early leaves nobody too large.</summary>
    protected override void OnDestroyed()
    {
        if (HasStarted && Enabled)
            Grow(float.MaxValue);
    }

    void Grow(float now)
    {
        if (!FighterObjects.IsThere(objTrans))
            return;
        for (var i = 0; i < sc_dat.Length; i++)
        {
            if (end_flg[i] || !IsReached(now, sc_dat[i].wait))
                continue;
            if (!fset_flg[i])
                (fset_flg[i], now_scale) = (true, objTrans!.LocalScale);
            var part = PartOf(now, sc_dat[i].wait, sc_dat[i].time);
            end_flg[i] = part >= 1;
            objTrans!.LocalScale = Vector3.Lerp(now_scale, sc_dat[i].scale, part);
        }
    }
}
