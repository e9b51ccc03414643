using Glb;
using Valtena.Engine;

/// <summary>Keeps a free particle effect above everything that the core draws.</summary>
public sealed class passiveCtrl : Component // later: ends its object when the last particle is gone
{
    protected override void OnFrame()
    {
        var top = Wk.game_system.end_cam_layer;
        if (Object.Layer != top)
            Object.SetLayerOfTree(top);
    }
}
