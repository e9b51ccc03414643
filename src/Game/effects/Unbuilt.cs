using Valtena.Engine;

// What others need of the effects. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Lets go of the dolls that follow a character.</summary>
    void DollModelDelete(GameLib app, int chr) { } // later: the dolls

    /// <summary>Light for the figures of the load screen over the title.</summary>
    void LightLoadScreen(GameLib app) { } // later: btl_d_light_tbl[25] and btlAmbientLightTbl[25], unless the quality is 0

    /// <summary>Ends all 2D effects.</summary>
    void AllEffectClear() { } // later: the effect manager

    void EndWhiteFog() { } // later: ends the fog over the map at once
}

public partial class MapEffect
{
    public static void AllDelete(MapEffect?[] effects) { } // later: the glows of the map
}

public partial class MapParticleManager
{
    public static void AllDelete() { } // later: particles of the map
}
