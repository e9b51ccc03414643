using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>Particle effects over menus and the field. req_efe_idx counts them; each takes itself off when it ends.</summary>
public partial class gameSystem
{
    /// <summary>Effects lie on the picture, not in the space of a battle.</summary>
    const string OnPicture = "2D";

    /// <summary>Begins an effect on a layer; null when it cannot be made.</summary>
    public SceneObject? EffectRequest2D(int efeID, int efe_x, int efe_y, int camLayer, bool sePlayFlg)
    {
        const int Above = 2000;
        var effect = MakeFlatEffect(efeID, new Vector3(efe_x, efe_y, Above), camLayer, EffectCount.Step);
        if (!sePlayFlg)
            Silence(effect);
        return effect;
    }

    /// <summary>The same without sound, and nobody waits for its end.</summary>
    public SceneObject? Draw2dEfeSet(int efeNo, int x, int y, int layer)
    {
        var effect = MakeFlatEffect(efeNo, new Vector3(x, y, 0), layer, EffectCount.Nobody);
        Silence(effect);
        return effect;
    }

    SceneObject? MakeFlatEffect(int effect, Vector3 place, int layer, EffectCount waits)
        => particleSclipt2.make_particle2(
            effect, 0, place, 1, default, default, new EffectDataOption(cameraLayerIdx: layer, isTargetWorld: true), OnPicture, CountEffect(waits));

    static void Silence(SceneObject? effect)
    {
        var sounds = new List<AudioSource>();
        effect?.CollectInTree(sounds, includeInactive: true);
        foreach (var sound in sounds)
            sound.Volume = 0;
    }

    /// <summary>Healing, over a character's panel in the menu.</summary>
    public void MenuHealEffectRequest(GameLib app, int idx, bool sePlayFlg)
    {
        const int Healing = 445, MenuLayer = 4, PanelWidth = 220, First = 728, Top = 421;
        EffectRequest2D(
            Healing, screen_ofx + PanelWidth * idx - PanelWidth * player_num_get(app, 0, -1) / 2 + First, screen_ofy + Top, MenuLayer, sePlayFlg);
    }

    /// <summary>Ends all of them.</summary>
    public void MenuEffectDestroy(GameLib app) => menuEfeAllDestroyFlg |= req_efe_idx != 0;

    /// <summary>Begins an effect, or from 5100 on the effects of a row of anime_link_tbl, after some frames.</summary>
    public void draw_2d_req(GameLib app, int efe_no, int x, int y, int z, int wait, int mo_flg, int cameraLayer)
    {
        const int FirstLinked = 5100, End = -1;
        if (efe_no < FirstLinked)
        {
            Request(efe_no, wait);
            return;
        }
        var parts = efe_no - FirstLinked < GDAT.anime_link_tbl.Length ? GDAT.anime_link_tbl[efe_no - FirstLinked] : [];
        for (var part = 0; part + 1 < parts.Length && parts[part] != End; part += 2)
            Request(Math.Abs(parts[part]), parts[part + 1]);

        void Request(int effect, int frames)
        {
            var option = new EffectDataOption(isFirstRequest: mo_flg != 0, cameraLayerIdx: cameraLayer, isTargetWorld: true);
            effectManager?.EffectRequest(effect, new Vector3(x, y, z), 0, (float)(frames * Clock.StepSeconds), option);
        }
    }
}
