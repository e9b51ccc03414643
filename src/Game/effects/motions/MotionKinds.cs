using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>The names by which templates of effects know what moves, holds, lights and sounds.</summary>
static class MotionKinds
{
    [ModuleInitializer]
    internal static void Register()
    {
        // Fighters
        Add<chr_motion>("Poses");
        Add<chr_mov>("Moves");
        Add<chr_rot>("Turns");
        Add<chr_scale>("Sizes");
        Add<tag_mov>("TargetMoves");
        Add<tag_rot>("TargetTurns");

        // The effect's own pictures
        Add<col_set>("Colors");
        Add<EfeMove>("Flies");
        Add<SortEffect>("Sorted");
        Add<parts_stalkerMov>("SticksTo");
        Add<ObjStalker>("Follows");
        Add<ObjFloating>("Bobs");
        Add<CameraTransCopy>("StaysWithCamera");
        Add<star>("LeftByFinger");
        Add<MenuEfeSizeChg>("MenuSize");
        Add<ParticleMaterialSetter>("ByLanguage");

        // Time, camera and picture
        Add<HitStopEffects>("Holds");
        Add<SlowEffects>("Slows");
        Add<shake>("Shakes");
        Add<HitCamRequest>("HitsCamera");
        Add<NegaEffect>("Inverts");
        Add<DistortionController>("Ripples");

        // Lights and sounds
        Add<Lighting>("Lighting");
        Add<EffectPointLightMove>("LightsArea");
        Add<SeWait>("Sounds");
        Add<SeRepeat>("RepeatsSound");

        static void Add<T>(string name) where T : Component, new() => TemplateStore.Register<T>(name);
    }
}
