using System.Numerics;
using Valtena.Engine;

/// <summary>Effects that code for the map has placed. They go with the map.</summary>
public sealed class MapParticleManager
{
    readonly List<SceneObject> particles = [];

    public void Draw(int id, float x, float y, float z, int layer)
    {
        if (LooseEffect.Make(id) is not { } made)
            return;
        made.Transform.Position = new Vector3(x, y, z);
        made.SetLayerOfTree(layer);
        particles.Add(made);
    }

    public void AllDelete()
    {
        foreach (var particle in particles)
            particle.OrNull()?.Destroy();
        particles.Clear();
    }
}
