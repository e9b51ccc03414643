using System.Numerics;
using Glb;
using Valtena.Engine;

/// <summary>Makes particle effects from their templates.</summary>
public partial class ParticleScript2
{
    /// <summary>Null when it cannot be made: then it no longer counts as asked for.</summary>
    /// <param name="par_name">The object that it hangs on; none when empty.</param>
    public SceneObject? make_particle2(
        int fNo, int targetIdx, Vector3 efePos, float efeScaleRate, Vector3 tag, Vector3 tag2, EffectManager.EffectDataOption efeOpt, string par_name = "")
    {
        var core = Wk.game_system;
        core.req_efe_idx = Math.Max(core.req_efe_idx - 1, 0);
        return null; // later: makes it
    }
}
