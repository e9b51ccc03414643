using Valtena.Engine;

/// <summary>Plays the sounds of an effect, each at its moment: <c>wait="0 28f"</c>. Their volume comes from the spawner, and so from the options.</summary>
public sealed class SeWait : EffectPart
{
    readonly record struct Waiting(AudioSource Source, float Moment);

    List<Waiting> waiting = [];

    /// <summary>A moment for each of the sources of the object and those below it, in their order.</summary>
    public string wait { get; set; } = "0";

    public float set_vol { get; set; }

    public override bool IsBusy => waiting.Count > 0;

    protected override void Begin()
    {
        var sources = new List<AudioSource>();
        Object.CollectInTree(sources, includeInactive: true);
        var moments = StepTable.Read(wait.Replace(' ', '\n'), static row => row.Number()) ?? [];
        waiting = [.. sources.Zip(moments, (source, moment) => new Waiting(source, moment + StartDelay)).Where(static sound => sound.Source.Clip != null)];
        foreach (var (source, _) in waiting)
            source.Volume = set_vol;
    }

    protected override void Step()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
            if (IsReached(actTime, waiting[i].Moment))
            {
                if (set_vol > 0 && waiting[i].Source.IsActive)
                    waiting[i].Source.Play();
                waiting.RemoveAt(i);
            }
    }
}

/// <summary>Plays the sound of the same object several times.</summary>
public sealed class SeRepeat : EffectPart
{
    AudioSource? audioSource;
    int repeatCount;

    public int repeatNum { get; set; } = 1;

    /// <summary>Seconds before the first time, and from one to the next.</summary>
    public float waitTime { get; set; }
    public float delayTime { get; set; }

    public override bool IsBusy => audioSource.Exists() && repeatCount < Math.Max(repeatNum, 1);

    protected override void Prepare()
    {
        audioSource = Object.Get<AudioSource>();
        waitTime += StartDelay;
    }

    protected override void Step()
    {
        if (!IsBusy || !IsReached(actTime, waitTime + repeatCount * delayTime))
            return;
        repeatCount++;
        audioSource!.Play();
    }
}
