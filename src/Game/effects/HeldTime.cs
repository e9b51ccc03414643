using Valtena.Engine;

/// <summary>
/// Holds the poses for a moment when a blow lands: <c>4f 3f</c> holds them for 3 frames after the fourth, <c>12f 3f 3 6f</c> three times,
/// every 6 frames. Weak blows take 3 to 5 frames, critical ones 8.
/// </summary>
public sealed class HitStopEffects : EffectPart
{
    HitStopData[] workData = [];
    float[] stopCount = [];
    bool[] completed = [];

    public string Text { get; set; } = "";

    public HitStopData[] data = [new()];

    /// <summary>With roopMode it holds them roopNum times, each waitOffset later than the one before.</summary>
    public record struct HitStopData(float stopTime, float waitTime, bool roopMode, float waitOffset, int roopNum)
    {
        public static HitStopData Read(StepTable row)
        {
            var (wait, time, isRepeated) = (row.Number(), row.Number(), row.HasMore);
            return new HitStopData(time, wait, isRepeated, 0, (int)row.Number(1)) with { waitOffset = row.Number() };
        }
    }

    public bool IsEnd() => !HasOpen(completed);

    public override bool IsBusy => !IsEnd();

    protected override void Prepare()
    {
        data = StepTable.Read(Text, HitStopData.Read) ?? data;
        var delay = StartDelay;
        workData = [.. data.SelectMany(stop => Enumerable.Range(0, stop.roopMode && stop.roopNum > 0 ? stop.roopNum : 1)
            .Select(round => stop with { waitTime = stop.waitTime + delay + round * stop.waitOffset }))];
        (stopCount, completed) = (new float[workData.Length], new bool[workData.Length]);
    }

    protected override void Step()
    {
        if (IsEnd())
            return;
        var isHeld = false;
        for (var i = 0; i < workData.Length; i++)
        {
            if (completed[i] || !IsReached(actTime, workData[i].waitTime))
                continue;
            stopCount[i] += PassedAlways;
            completed[i] = IsReached(stopCount[i], workData[i].stopTime);
            isHeld |= !completed[i];
        }
        var pace = Runtime.Current.Clock.Pace;
        if (isHeld)
            pace.Slow(this, 0);
        else
            pace.Release(this);
    }
}

/// <summary>
/// Slow motion: <c>0.2 0.6 0.25</c> makes everything a quarter as fast for 0.6 seconds. The depth tells how much of that counts from the
/// first moment to the last.
/// </summary>
public sealed class SlowEffects : EffectPart
{
    bool[] completed = [];
    float[] slowCount = [];

    public string Text { get; set; } = "";

    public Curve depth { get; set; } = Curve.Parse("0:0 0.15:1 0.7:1 1:0")!;

    public SlowEffectData[] data = [];

    public record struct SlowEffectData(float waitTime, float slowTime, float slowSpeed)
    {
        public static SlowEffectData Read(StepTable row) => new(row.Number(), row.Number(), row.Number(1));
    }

    protected override void Prepare()
    {
        data = StepTable.Read(Text, SlowEffectData.Read) ?? [.. data];
        (completed, slowCount) = (new bool[data.Length], new float[data.Length]);
        for (var i = 0; i < data.Length; i++)
            data[i].waitTime += StartDelay;
    }

    public override bool IsBusy => HasOpen(completed);

    protected override void Step()
    {
        var speed = 1f;
        for (var i = 0; i < data.Length; i++)
        {
            if (completed[i] || !IsReached(actTime, data[i].waitTime))
                continue;
            // A blow that is held meanwhile must not hold this up, or it would never end
            slowCount[i] += PassedAlways;
            completed[i] = IsReached(slowCount[i], data[i].slowTime);
            if (!completed[i])
                speed = Math.Min(speed, float.Lerp(1, data[i].slowSpeed, Math.Clamp(depth.At(slowCount[i] / data[i].slowTime), 0, 1)));
        }
        var pace = Runtime.Current.Clock.Pace;
        if (speed < 1)
            pace.Slow(this, speed);
        else
            pace.Release(this);
    }
}
