using System.Runtime.CompilerServices;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Keeps a free particle effect above everything that the core draws, and ends it when its last particle is gone.</summary>
public sealed class passiveCtrl : Component
{
    ParticleSystem? ps;

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<passiveCtrl>("StaysAbove");

    protected override void OnStart() => ps = Object.Get<ParticleSystem>();

    protected override void OnFrame()
    {
        var top = Wk.game_system.end_cam_layer;
        if (Object.Layer != top)
            Object.SetLayerOfTree(top);
        if (ps is { IsAlive: false })
            Object.Destroy();
    }
}
