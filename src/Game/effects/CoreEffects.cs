using Valtena.Engine;

/// <summary>The effects that the core holds, those that it keeps to use them again, and what effects ask while they play.</summary>
public partial class gameSystem
{
    /// <summary>Particle effects over the picture, and figures on their way; null while the scene has no such thing.</summary>
    public EffectManager? effectManager;
    public CharaMoveManager? charaMoveManager;
    public readonly ParticleScript2 particleSclipt2 = new();

    /// <summary>Fog and haze over the map, on the first layer's camera, and what moves the battle's camera.</summary>
    public WhiteFog? whiteFog; // later: the effects of the whole picture
    public HeatFog? heatFog; // later: the effects of the whole picture
    public ItweenCamera? iCamera;

    /// <summary>There is a template for this number.</summary>
    public bool HasEffect(int no) => false; // later: asks for it

    /// <summary>An effect that is begun so often that its objects are used again.</summary>
    public bool IsLiteParticleReq(int no) => false; // later: by the table
    void RecycleEffectRelease(GameLib app) { } // later: effects that are used again
    void PoolEffectRelease(GameLib app) { } // later: effects that are used again

    /// <summary>Light for the figures of the load screen over the title.</summary>
    void LightLoadScreen(GameLib app) { } // later: btl_d_light_tbl[25] and btlAmbientLightTbl[25], unless the quality is 0

    /// <summary>Lets go of the dolls that follow a character.</summary>
    public void DollModelDelete(GameLib app, int chr) { } // later: the dolls
}
