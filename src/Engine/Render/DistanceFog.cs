using System.Runtime.CompilerServices;

namespace Valtena.Engine;

/// <summary>Fog in which far things vanish. Each thing is painted once more in the fog's colour, as thick as it is far away.</summary>
public sealed class DistanceFog
{
    readonly ConditionalWeakTable<Texture, Material> materials = [];

    public Color Color { get; set; } = Color.White;

    /// <summary>How far from the camera it begins, and where nothing else is seen any more.</summary>
    public float Start { get; set; }
    public float End { get; set; } = 100;

    /// <summary>Paints over everything from a call on.</summary>
    internal void Cover(DrawList list, int firstCall)
    {
        var count = list.Calls.Length;
        for (var i = firstCall; i < count; i++)
        {
            var call = list.Calls[i];
            list.Draw(call.Mesh, new SubMesh(call.First, call.Count, call.Topology), Prepare(call.Material), call.World, call.IsClipped ? call.Clip : null);
        }
    }

    Material Prepare(Material covered)
    {
        var material = materials.GetValue(covered.Texture ?? Texture.White, static texture => new("far", texture));
        material.UsesDepth = covered.UsesDepth;
        material.Set("fog", Color);
        material.Set("start", Start);
        material.Set("end", End);
        return material;
    }
}
