namespace Valtena.Engine;

/// <summary>A component that draws. Cameras ask it when they see its object's layer.</summary>
public abstract class Renderer : Component
{
    /// <summary>
    /// Later lines are painted later; on a line <see cref="SortingOrder"/> decides, then age. Below a <see cref="SortingGroup"/> this
    /// counts among the group's renderers only.
    /// </summary>
    public int SortingLine { get; set; }

    public int SortingOrder { get; set; }

    /// <summary>Multiplied into what it draws.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The light of the battle throws its shadow on the ground.</summary>
    public bool CastsShadow { get; set; }

    /// <summary>Where the last frame's drawing found it among the groups.</summary>
    internal SortingGroup? Group;

    protected internal abstract void Draw(DrawList list, Camera camera);
}

/// <summary>Draws a mesh at its object's place.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Replaces the materials of the mesh's runs, first for the first; shorter lists leave the rest as they are.</summary>
    public List<Material> Materials { get; private set; } = [];

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (Mesh == null)
            return;
        var world = Transform.World;
        for (var i = 0; i < Mesh.SubMeshes.Count; i++)
        {
            var run = Mesh.SubMeshes[i];
            if ((i < Materials.Count ? Materials[i] : run.Material) is { } material)
                list.Draw(Mesh, run, material, world);
        }
    }

    protected internal override void OnCopied(CopyMap map) => Materials = [.. Materials];
}
