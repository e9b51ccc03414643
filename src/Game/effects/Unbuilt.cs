using Valtena.Engine;

// What others need of the effects. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Lets go of the dolls that follow a character.</summary>
    void DollModelDelete(GameLib app, int chr) { } // later: the dolls

    /// <summary>Light for the figures of the load screen over the title.</summary>
    void LightLoadScreen(GameLib app) { } // later: btl_d_light_tbl[25] and btlAmbientLightTbl[25], unless the quality is 0

    /// <summary>Particle effects over the picture, and figures on their way; null while the scene has no such thing.</summary>
    public EffectManager? effectManager;
    public CharaMoveManager? charaMoveManager;

    /// <summary>Fog and haze over the map, on the first layer's camera, and what moves the battle's camera.</summary>
    public WhiteFog? whiteFog; // later: the effects of the whole picture
    public HeatFog? heatFog; // later: the effects of the whole picture
    public ItweenCamera? iCamera; // later: the movements of the camera
}

/// <summary>Effects that wait for their moment.</summary>
public partial class EffectManager : Component
{
    /// <summary>Drops all of them. With <paramref name="isReqEfeIdxClear"/> none counts as running any more.</summary>
    public void AllEffectClear(bool isReqEfeIdxClear) { } // later: drops them
}

/// <summary>Moves figures along their ways.</summary>
public partial class CharaMoveManager : Component
{
    public void AllCharaMoveDataClear() { } // later: stops them
}

/// <summary>White fog that lies on a map and scrolls with it.</summary>
public partial class WhiteFog : Component
{
    public float alpha;

    /// <summary>Fades to a strength within some frames; 0 at once.</summary>
    public void FadeIn(int time, float next) { } // later: fades
    public void FadeOut(int time) { } // later: fades
}

public partial class HeatFog : Component; // later: air that shimmers

public partial class WaveFog : Component; // later: coloured fog in waves

public partial class FadeShader : Component; // later: a picture that dissolves into the next one

public partial class ItweenCamera : Component
{
    public void EndMove() { } // later: ends the movement under way
}

/// <summary>Shadows and marks that follow a fighter or one of its bones.</summary>
public partial class ObjStalker : Component
{
    public void TagTransRelease() { } // later: follows nobody any more
}

public partial class BoneStalkerXZ : Component
{
    public void boneTransRelease() { } // later: follows nobody any more
}

/// <summary>A soft coloured glow on the map.</summary>
public partial class MapEffect : Component
{
    public static void AllDelete(MapEffect?[] effects) { } // later: the glows of the map
}

/// <summary>Particle effects that map code has placed.</summary>
public partial class MapParticleManager
{
    public static void AllDelete() { } // later: particles of the map
}

/// <summary>Shows a ripple where a finger touches.</summary>
public partial class ParticleScript : Component; // later: makes them
