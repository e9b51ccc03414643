namespace Valtena.Engine;

/// <summary>
/// Moves what is below its object from one state to another, as its class knows how. Who asks for a motion knows only names, which are
/// passed as numbers: <see cref="Hash"/>.
/// </summary>
public abstract class Animator : Component
{
    /// <summary>1 is the speed that the motion was made for, 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Name of the motion that plays.</summary>
    public abstract string State { get; }

    /// <summary>Seconds that this motion takes at its own speed.</summary>
    public abstract float Length { get; }

    /// <summary>Asks for a change of state. It stays asked for until a state can answer it.</summary>
    public abstract void SetTrigger(int name);

    public abstract void ResetTrigger(int name);

    public abstract void SetBool(int name, bool value);

    public abstract void SetInteger(int name, int value);

    public abstract void SetFloat(int name, float value);

    /// <summary>Plays the current motion from a place in seconds.</summary>
    public abstract void Restart(float seconds);

    /// <summary>Back to the first state, with nothing asked for.</summary>
    public abstract void Rebind();

    /// <summary>The same number for a name on every machine and in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
