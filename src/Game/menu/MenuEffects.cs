using Valtena.Engine;

/// <summary>Particle effects over menus and the field. req_efe_idx counts them.</summary>
public partial class gameSystem
{
    /// <summary>Begins an effect on a layer; null when it cannot be made.</summary>
    public SceneObject? EffectRequest2D(int efeID, int efe_x, int efe_y, int camLayer, bool sePlayFlg) => null; // later: begins it

    /// <summary>The same without sound, and nobody waits for its end.</summary>
    public SceneObject? Draw2dEfeSet(int efeNo, int x, int y, int layer) => null; // later: begins it

    /// <summary>Healing, over a character's panel in the menu.</summary>
    public void MenuHealEffectRequest(GameLib app, int idx, bool sePlayFlg) { } // later: begins it

    /// <summary>Ends all of them.</summary>
    public void MenuEffectDestroy(GameLib app) { } // later: ends them

    /// <summary>Begins an effect, or from 5100 on the effects of a row of anime_link_tbl, after some frames.</summary>
    public void draw_2d_req(GameLib app, int efe_no, int x, int y, int z, int wait, int mo_flg, int cameraLayer) { } // later: begins them
}
