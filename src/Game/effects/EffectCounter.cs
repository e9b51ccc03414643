/// <summary>Who waits until an effect is over.</summary>
public enum EffectCount
{
    Nobody,

    /// <summary>The next step of a battle, or a screen.</summary>
    Step,

    /// <summary>Only the end of all: effects beside the others.</summary>
    End,

    /// <summary>A script.</summary>
    Script,
}

/// <summary>How many effects somebody waits for. Whoever is counted has a token, which counts down once and never more.</summary>
public sealed class EffectCounter
{
    int generation;

    /// <summary>At 0 all tokens lose their worth: what still runs belongs to something that is over.</summary>
    public int Value
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            if (field == 0)
                generation++;
        }
    }

    public Token Take()
    {
        Value++;
        return new Token(this, generation);
    }

    /// <summary>Hand it on, don't copy it: the one who had it keeps nothing.</summary>
    public struct Token(EffectCounter counter, int generation)
    {
        EffectCounter? counter = counter;

        public void Release()
        {
            if (counter != null && counter.generation == generation)
                counter.Value--;
            counter = null;
        }

        /// <summary>Somebody else waits for it from now on.</summary>
        public void MoveTo(EffectCounter other)
        {
            if (counter == null || counter == other)
                return;
            Release();
            this = other.Take();
        }

        public Token HandOn()
        {
            var token = this;
            this = default;
            return token;
        }
    }
}

public partial class gameSystem
{
    readonly EffectCounter effectsOfStep = new(), effectsOfEnd = new(), effectsOfScripts = new();

    /// <summary>Effects that a step or a screen waits for, those beside them, and those of scripts.</summary>
    public int req_efe_idx { get => effectsOfStep.Value; set => effectsOfStep.Value = value; }
    public int req_efe_idx2 { get => effectsOfEnd.Value; set => effectsOfEnd.Value = value; }
    public int req_efe_scr_idx { get => effectsOfScripts.Value; set => effectsOfScripts.Value = value; }

    /// <summary>All effects end in the next frame; the last one takes this back.</summary>
    public bool allEffectDestroy;

    public EffectCounter? CounterOf(EffectCount who) => who switch
    {
        EffectCount.Step => effectsOfStep,
        EffectCount.End => effectsOfEnd,
        EffectCount.Script => effectsOfScripts,
        _ => null,
    };

    /// <summary>Counts an effect that is about to be made.</summary>
    public EffectCounter.Token CountEffect(EffectCount who) => CounterOf(who)?.Take() ?? default;
}
