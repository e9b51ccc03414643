namespace Valtena.Engine;

/// <summary>
/// Moves what is below its object from one state to another, as its class knows how. Who asks for a motion knows only names, which are
/// passed as numbers: <see cref="Hash"/>.
/// </summary>
public abstract class Animator : Component
{
    enum Kind { Bool, Integer, Float }

    Dictionary<int, (Kind Kind, float Value)> told = [];

    /// <summary>1 is the speed that the motion was made for, 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Name of the motion that plays.</summary>
    public abstract string State { get; }

    /// <summary>Seconds that this motion takes at its own speed.</summary>
    public abstract float Length { get; }

    /// <summary>Asks for a change of state. It stays asked for until a state can answer it.</summary>
    public abstract void SetTrigger(int name);

    public abstract void ResetTrigger(int name);

    public void SetBool(int name, bool value)
    {
        told[name] = (Kind.Bool, value ? 1 : 0);
        OnBool(name, value);
    }

    public void SetInteger(int name, int value)
    {
        told[name] = (Kind.Integer, value);
        OnInteger(name, value);
    }

    public void SetFloat(int name, float value)
    {
        told[name] = (Kind.Float, value);
        OnFloat(name, value);
    }

    /// <summary>Sets one value to what another one is now. One that was never set changes nothing.</summary>
    public void CopyValue(int from, int to)
    {
        if (!told.TryGetValue(from, out var known))
            return;
        if (known.Kind == Kind.Bool)
            SetBool(to, known.Value != 0);
        else if (known.Kind == Kind.Integer)
            SetInteger(to, (int)known.Value);
        else
            SetFloat(to, known.Value);
    }

    /// <summary>Plays the current motion from a place in seconds.</summary>
    public abstract void Restart(float seconds);

    /// <summary>Back to the first state, with nothing asked for.</summary>
    public void Rebind()
    {
        told.Clear();
        OnRebind();
    }

    protected virtual void OnBool(int name, bool value) { }

    protected virtual void OnInteger(int name, int value) { }

    protected virtual void OnFloat(int name, float value) { }

    protected virtual void OnRebind() { }

    protected internal override void OnCopied(CopyMap map) => told = new(told);

    /// <summary>The same number for a name on every machine and in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
