/*
 * Copies a tap template, kept after its first creation, for each touch and puts the copies under
 * one shared object named TapEffect, found in the scene or made when missing. While
 * star_efe_destroy is not 0, touches show nothing.
 */
using System.Numerics;
using Glb;
using Valtena.Engine;

/// <summary>Shows a ripple where a finger touches.</summary>
public sealed class ParticleScript : Component
{
    const string Template = "effects/tap";

    SceneObject? tapEffect, particle;

    /// <summary>Takes a place of the virtual screen.</summary>
    public void make_particle(float x, float y)
    {
        const float Above = 100;
        if (Wk.game_system.star_efe_destroy != 0)
            return;
        tapEffect = tapEffect.OrNull() ?? Object.Scene.Find("TapEffect") ?? new SceneObject("TapEffect");
        // A failed creation leaves null, so the next touch tries again.
        particle ??= uGUIObject.Templates?.CreateOriginal(Template, Object);
        if (particle?.Copy(tapEffect) is not { } ripple)
            return;
        ripple.Transform.LocalPosition = new Vector3(x, y, Above);
        ripple.SetLayerOfTree(Wk.game_system.end_cam_layer);
        ripple.Active = true;
    }
}
