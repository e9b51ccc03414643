using CGSYS;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Game;

/// <summary>Puts the game into a runtime that has just opened.</summary>
public static class GameStart
{
    /// <summary>Makes the few things that the game expects to find by name. The rest begins by itself.</summary>
    public static void Begin(Runtime runtime)
    {
        runtime.MayClose = static () => Glb.Wk.game_system?.MayCloseWindow() != false;
        uGUIObject.Templates = new TemplateStore(runtime.Resources);
        var camera = new SceneObject("MainCamera");
        camera.Add<Camera>();
        camera.Add<AudioSource>();
        new SceneObject("SEObject", camera).Add<AudioSource>();
        new SceneObject("Particle").Add<ParticleScript>();
        var effects = new SceneObject("EffectManager");
        effects.Add<EffectManager>();
        effects.Add<CharaMoveManager>();
        camera.Add<CHK_GSYS>();
    }
}
