using System.Numerics;
using Glb;
using Valtena.Engine;

/// <summary>Makes effects from their templates.</summary>
public partial class ParticleScript2
{
    /// <summary>Null when it cannot be made: then nobody waits for it.</summary>
    /// <param name="efePos">Where it begins, in units of the battle.</param>
    /// <param name="tag">Where the one who acts stood when it was asked for, and <paramref name="tag2"/> the target.</param>
    /// <param name="par_name">Its name, if it needs one of its own; "2D" for one that lies flat on the picture.</param>
    /// <param name="token">Counts it for whoever waits.</param>
    public SceneObject? make_particle2(
        int fNo, int targetIdx, Vector3 efePos, float efeScaleRate, Vector3 tag, Vector3 tag2, EffectDataOption efeOpt, string par_name = "",
        EffectCounter.Token token = default)
    {
        token.Release();
        return null; // later: makes it
    }
}
