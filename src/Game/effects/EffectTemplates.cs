using GDATA;
using Valtena.Engine;

/// <summary>How an effect is placed: on a fighter, or for an area on what lies around it.</summary>
public enum EffectHoseiType
{
    /// <summary>The middle of the target, and its feet.</summary>
    Center, Foot,

    /// <summary>The row or the column of the area that is aimed at.</summary>
    Row, Column,

    /// <summary>The middle of the stage, and of a side.</summary>
    World, Side,

    /// <summary>Between two rows or columns.</summary>
    TwoRows, TwoColumns,

    /// <summary>Between the areas that the aim covers.</summary>
    TwoByTwo, OneByTwo, TwoByOne,

    /// <summary>The area itself.</summary>
    Area,
}

/// <summary>What the battle must know of an effect before it is seen.</summary>
public sealed record EffectWorkData(EffectHoseiType hoseiType, bool isOneDraw);

/// <summary>
/// Templates of effects, "efe/ef012". What was read lately is kept as a tree that is never seen itself: effects are copies of it. Some that
/// are seen all the time have places of their own.
/// </summary>
public partial class gameSystem
{
    readonly Dictionary<int, EffectWorkData?> knownEffects = [];
    SceneObject? effectsKept;

    /// <summary>There is such an effect. What is missing is told once, and nobody waits for it.</summary>
    public bool HasEffect(int no) => EffectWork(no) != null;

    /// <summary>Null when there is no such effect, or nobody who shows any.</summary>
    public EffectWorkData? EffectWork(int no)
    {
        if (effectManager == null)
            return null;
        if (knownEffects.TryGetValue(no, out var known))
            return known;
        EffectWorkData? work = null;
        if (no < 0 || uGUIObject.Templates?.Has(PathOfEffect(no)) != true)
            Log.Once($"There is no effect {no}: templates/effects/numbers.list does not have it, or its look is gone");
        else if (PoolEffectSet(gameLibWork, no) is { } original)
            work = original.Get<EffectControl>() is { } control ? new(control.Place, control.OnceATurn) : new(default, false);
        return knownEffects[no] = work;
    }

    /// <summary>Templates have changed: they are read anew.</summary>
    public void ReadEffectsAnew(GameLib app)
    {
        knownEffects.Clear();
        PoolEffectRelease(app);
        RecycleEffectRelease(app);
    }

    public static string PathOfEffect(int no) => $"efe/ef{no:000}";

    SceneObject? ReadEffect(int no)
    {
        effectsKept = effectsKept.OrNull() ?? new SceneObject("effects kept") { Active = false };
        return uGUIObject.Templates?.CreateOriginal(PathOfEffect(no), effectsKept);
    }

    // The last five

    /// <summary>The place of an effect, -1 when it is not kept.</summary>
    public int PoolEffectIdxGet(GameLib app, int efeNo)
    {
        for (var slot = 0; slot < app.poolEffectObject.Length; slot++)
            if (app.isPoolEffectLoad[slot] && app.poolEffectNo[slot] == efeNo)
                return slot;
        return -1;
    }

    public SceneObject? PoolEffectGet(GameLib app, int idx) => app.poolEffectObject[idx].OrNull();

    /// <summary>Reads it into the first place; the oldest one goes. Null when there is none.</summary>
    public SceneObject? PoolEffectSet(GameLib app, int efeNo)
    {
        var last = app.poolEffectObject.Length - 1;
        app.poolEffectObject[last]?.Destroy();
        for (var slot = last; slot > 0; slot--)
            (app.poolEffectObject[slot], app.poolEffectNo[slot], app.isPoolEffectLoad[slot])
                = (app.poolEffectObject[slot - 1], app.poolEffectNo[slot - 1], app.isPoolEffectLoad[slot - 1]);
        (app.poolEffectObject[0], app.poolEffectNo[0]) = (ReadEffect(efeNo), efeNo);
        app.isPoolEffectLoad[0] = app.poolEffectObject[0] != null;
        return app.poolEffectObject[0];
    }

    void PoolEffectRelease(GameLib app)
    {
        Release(app.poolEffectObject, app.isPoolEffectLoad);
        Array.Fill(app.poolEffectNo, -1);
    }

    // Those of liteParticleTbl

    /// <summary>An effect that is begun so often that it is kept.</summary>
    public bool IsLiteParticleReq(int no) => Array.IndexOf(GDAT.liteParticleTbl, no) >= 0;

    /// <summary>The place of an effect, -1 when it is not kept yet.</summary>
    public int RecycleEffectIdxGet(GameLib app, int efeNo)
        => Array.IndexOf(GDAT.liteParticleTbl, efeNo) is >= 0 and var slot && app.isRecycleEffectLoad[slot] ? slot : -1;

    /// <summary>Reads it. Answers its place; -1 when it is no such effect, or was there already.</summary>
    public int RecycleEffectInit(GameLib app, int efeNo)
    {
        var slot = Array.IndexOf(GDAT.liteParticleTbl, efeNo);
        if (slot < 0 || app.isRecycleEffectLoad[slot])
            return -1;
        app.recycleEffectObject[slot] = ReadEffect(efeNo);
        app.isRecycleEffectLoad[slot] = app.recycleEffectObject[slot] != null;
        return slot;
    }

    public SceneObject? RecycleEffectGet(GameLib app, int idx) => app.recycleEffectObject[idx].OrNull();

    void RecycleEffectRelease(GameLib app) => Release(app.recycleEffectObject, app.isRecycleEffectLoad);

    static void Release(SceneObject?[] kept, bool[] areThere)
    {
        foreach (var original in kept)
            original?.Destroy();
        Array.Clear(kept);
        Array.Clear(areThere);
    }
}
