using System.Runtime.CompilerServices;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>
/// The heart of an effect, on the root of its template: says where it belongs, holds it back at first, gives it the battle's speed and ends
/// it when all in it is over. What goes on for ever does not count, unless there is nothing else.
/// </summary>
public sealed class EffectControl : Component
{
    List<ITimed> parts = [];
    List<EffectPart> tables = [];
    List<AudioSource> sounds = [];
    chr_mov? cm;
    float _delayTime, playTime, speed = 1;
    bool isReady;

    [ModuleInitializer]
    internal static void Register()
    {
        TemplateStore.Register<EffectControl>("Effect");
        TemplateStore.Register<EfeEndReq>("EndsAfter");
        TemplateStore.Register<EffectsActive>("Appear");
        TemplateStore.Register<OnGround>("OnGround");
    }

    /// <summary>Where it is shown.</summary>
    public EffectHoseiType Place { get; set; }

    /// <summary>Once for all targets of an action, not for each.</summary>
    public bool OnceATurn { get; set; }

    /// <summary>Seconds before its particles begin.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds until the blow lands: numbers appear then, and nobody waits for the rest. 0: when all is over.</summary>
    public float Lands { get; set; }

    /// <summary>It is there until somebody takes it away.</summary>
    public bool Stays { get; set; }

    /// <summary>The battle goes on meanwhile.</summary>
    public bool IsNonWaitComplete { get; set; }

    /// <summary>It ends with the menu's others.</summary>
    public bool IsMenuEffect { get; set; }

    /// <summary>A script may wait for it.</summary>
    public bool IsScriptEffect { get; set; }

    /// <summary>After the particles.</summary>
    public override int Order => 10;

    /// <summary>The fighter whom it moves goes back to its place at the end.</summary>
    public void SetChrMov(chr_mov obj)
    {
        cm = obj;
        cm.CheckReturnPosition();
    }

    protected override void OnEnabled()
    {
        if (isReady)
            return;
        isReady = true;
        Object.CollectInTree(parts, includeInactive: true);
        Object.CollectInTree(tables, includeInactive: true);
        Object.CollectInTree(sounds, includeInactive: true);
        foreach (var part in parts)
            part.IsPaused = Delay > 0;
        FollowSpeed();
    }

    /// <summary>The player can change the battle's speed at any time. What has begun must not lag behind its hits.</summary>
    void FollowSpeed()
    {
        var now = Wk.game_system.ply_speed;
        if (now == speed)
            return;
        foreach (var part in parts)
            part.PlaybackSpeed *= now / speed;
        speed = now;
    }

    protected override void OnAfterFrame()
    {
        FollowSpeed();
        if (Delay > 0)
        {
            HoldBack();
            return;
        }
        if (Lands > 0 && IsPassed(ref playTime, Lands))
        {
            Lands = 0;
            Object.Get<EffectTally>()?.Release();
        }
        if (IsParticleDestoy())
            End();
    }

    static bool IsPassed(ref float time, float moment)
    {
        time += (float)Runtime.Current.Clock.ShownSeconds * Wk.game_system.ply_speed;
        return time + Clock.StepSeconds / 100 >= moment;
    }

    void HoldBack()
    {
        if (!IsPassed(ref _delayTime, Delay))
            return;
        (Delay, _delayTime) = (0, 0);
        foreach (var part in parts)
            part.IsPaused = false;
    }

    bool IsToldToEnd => Wk.game_system.allEffectDestroy || IsMenuEffect && Wk.game_system.menuEfeAllDestroyFlg;

    /// <summary>Everything in it is over, or shall be.</summary>
    public bool IsParticleDestoy()
    {
        if (IsToldToEnd)
            return true;
        if (Stays)
            return false;
        foreach (var table in tables)
            if (table.IsBusy)
                return false;
        var ends = parts.Count == 0;
        foreach (var part in parts)
            if (!part.IsEndless && part.IsAlive)
                return false;
            else
                ends |= !part.IsEndless;
        return ends;
    }

    void End()
    {
        Object.Get<EffectTally>()?.Release();
        foreach (var sound in sounds)
            sound.RingsOut = !IsToldToEnd; // most sounds are longer than what is seen
        if (cm is { isReturnPosition: true })
            cm.SetEndPosition();
        cm = null;
        Wk.game_system.EndOrdersToEffects(IsScriptEffect, IsMenuEffect);
        Object.Destroy();
    }

    protected override void OnCopied(CopyMap map) => (parts, tables, sounds, isReady) = ([], [], [], false);
}

/// <summary>Ends its object after some seconds; 0: never.</summary>
public sealed class EfeEndReq : EffectPart
{
    public float wait { get; set; }

    protected override void Step()
    {
        if (wait > 0 && IsReached(actTime, wait))
            Object.Destroy();
    }
}

/// <summary>Puts its object on the ground, however high the effect begins.</summary>
public sealed class OnGround : EffectPart;

/// <summary>Has objects below its own appear one after the other: <c>12f sparks</c>. They are not active at first.</summary>
public sealed class EffectsActive : EffectPart
{
    readonly record struct ActiveEffectData(string Name, float Moment);

    List<ActiveEffectData> waiting = [];

    public string Text { get; set; } = "";

    protected override void Prepare()
        => waiting = [.. StepTable.Read(Text, static row => row.Number() is var moment ? new ActiveEffectData(row.Word(), moment) : default) ?? []];

    protected override void Step()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
            if (IsReached(actTime, waiting[i].Moment + StartDelay))
            {
                Object.FindDeep(waiting[i].Name)?.Active = true;
                waiting.RemoveAt(i);
            }
    }
}

/// <summary>Counts an effect for whoever waits for it, until the effect is gone, however that comes about.</summary>
public sealed class EffectTally : Component
{
    public EffectCounter.Token Token;

    public void Release() => Token.Release();

    protected override void OnDestroyed() => Release();
}
