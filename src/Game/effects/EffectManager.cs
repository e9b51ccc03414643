using System.Numerics;
using Glb;
using Valtena.Engine;

/// <summary>
/// Effects that wait for their moment. Each knows who acted and who was aimed at when it was asked for, however much later it is seen.
/// </summary>
public sealed class EffectManager : Component
{
    /// <summary>How many can wait.</summary>
    public const int EFFECT_MAX = 300;

    /// <summary>Nobody waits for effects from this number on.</summary>
    public const int OBJ_ANI_START = 3000;

    public static BtlEffectContext btlEffectContext { get; private set; } = new();

    static EffectManager() => Statics.OnReset(static () => btlEffectContext = new());

    readonly Queue<EffectRequestData> free = new(EFFECT_MAX);
    readonly List<EffectRequestData> waiting = new(EFFECT_MAX);

    public EffectManager()
    {
        for (var i = 0; i < EFFECT_MAX; i++)
            free.Enqueue(new EffectRequestData());
    }

    /// <summary>How many wait.</summary>
    public int RequestEfectCounter => waiting.Count;

    /// <summary>
    /// Has an effect begin after some seconds; in faster battles sooner. Answers the number of the request; -1 when there is no such
    /// effect, so that nobody waits for it. Does the queue overflow, everything in it is dropped.
    /// </summary>
    public int EffectRequest(int efeNo, Vector3 efePos, int targetIdx, float wait, EffectDataOption efeOpt = default)
    {
        if (!Wk.game_system.HasEffect(efeNo))
            return -1;
        if (free.Count == 0)
            AllEffectClear(true);
        var request = free.Dequeue();
        request.SetEffectData(efeNo, efePos, targetIdx, wait, efeOpt);
        waiting.Add(request);
        return request.Id;
    }

    /// <summary>The battle's next step does not wait for this request.</summary>
    public void LetNobodyWait(int id)
    {
        foreach (var request in waiting)
            if (request.Id == id)
                request.Token.MoveTo(Wk.game_system.CounterOf(EffectCount.End)!);
    }

    /// <summary>Drops all that wait. With <paramref name="isReqEfeIdxClear"/> none of those that play count any more either.</summary>
    public void AllEffectClear(bool isReqEfeIdxClear)
    {
        foreach (var request in waiting)
        {
            request.EffectDataClear();
            free.Enqueue(request);
        }
        waiting.Clear();
        if (!isReqEfeIdxClear)
            return;
        var core = Wk.game_system;
        core.req_efe_idx = core.req_efe_idx2 = 0;
        core.gameLibWork.battle_efe_idx = -1;
    }

    protected override void OnFrame()
    {
        if (waiting.Count == 0)
            return;
        var passed = (float)Runtime.Current.Clock.GameSeconds * Wk.game_system.ply_speed;
        for (var i = 0; i < waiting.Count;) // a request that is made meanwhile has its turn, too
        {
            var request = waiting[i];
            if (!request.IsDue(passed))
            {
                i++;
                continue;
            }
            waiting.RemoveAt(i);
            request.Play();
            request.EffectDataClear();
            free.Enqueue(request);
        }
    }
}

/// <summary>An effect that waits. The queue uses its records again and again.</summary>
public sealed class EffectRequestData
{
    const int Numbers = 10000;

    /// <summary>Many small steps are not exactly their sum; an effect must not be a frame late.</summary>
    const float Tolerance = 0.0005f;

    static int nextId;

    int targetIdx;
    float efeWait;
    Vector3 efePos, keepActChrPos, keepActChrScale, keepTagChrPos;
    int keepActChrObjIdx, keepTagChrObjIdx;
    EffectDataOption effectOpt;

    static EffectRequestData() => Statics.OnReset(static () => nextId = 0);

    /// <summary>Whoever waits for it.</summary>
    public EffectCounter.Token Token;

    public int Id { get; private set; }

    /// <summary>-1 while it is free.</summary>
    public int efeNo { get; private set; } = -1;

    public void SetEffectData(int efeNo, Vector3 efePos, int targetIdx, float wait, EffectDataOption efeOpt)
    {
        Id = nextId;
        nextId = (nextId + 1) % Numbers;
        (this.efeNo, this.efePos, this.targetIdx, efeWait, effectOpt) = (efeNo, efePos, targetIdx, wait, efeOpt);
        var now = EffectManager.btlEffectContext;
        (keepActChrObjIdx, keepActChrPos, keepActChrScale) = (now.nowActChrObjIdx, now.nowActChrObjPos, now.nowActChrObjScale);
        (keepTagChrObjIdx, keepTagChrPos) = (now.nowTagChrObjIdx, now.nowTagChrObjPos);
        Token = Wk.game_system.CountEffect(efeNo < EffectManager.OBJ_ANI_START ? EffectCount.Step : EffectCount.Nobody);
    }

    public void EffectDataClear()
    {
        efeNo = -1;
        Token.Release();
    }

    public bool IsDue(float passed)
    {
        if (efeWait > 0)
            efeWait -= passed;
        return efeWait <= Tolerance;
    }

    public void Play()
    {
        var now = EffectManager.btlEffectContext;
        (now.nowActChrObjIdx, now.nowActChrObjPos, now.nowActChrObjScale) = (keepActChrObjIdx, keepActChrPos, keepActChrScale);
        (now.nowTagChrObjIdx, now.nowTagChrObjPos) = (keepTagChrObjIdx, keepTagChrPos);
        Wk.game_system.particleSclipt2.make_particle2(efeNo, targetIdx, efePos, 1, keepActChrPos, keepTagChrPos, effectOpt, "", Token.HandOn());
    }
}
