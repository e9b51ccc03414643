using System.Numerics;
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace RoREZ;

/// <summary>
/// Shows one cell of a picture on a 3D object that was made with the first one. The picture has two columns of eight cells,
/// counted down the first column.
/// </summary>
public sealed class TextureOffsetTest : Component
{
    const int Rows = 8;

    Mesh? mesh;
    Vector2 shift;

    /// <summary>The cell to show.</summary>
    public int RoleID { get; set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<TextureOffsetTest>(nameof(TextureOffsetTest));

    protected override void OnFrame()
    {
        var wanted = new Vector2(RoleID / Rows / 2f, RoleID % Rows / (float)Rows);
        if (wanted == shift || (mesh ??= OwnMesh()) is not { } own)
            return;
        foreach (ref var corner in own.Vertices.AsSpan(0, own.Count))
            (corner.Uv, corner.Bounds) = (corner.Uv + wanted - shift, UvBounds.All);
        shift = wanted;
    }

    /// <summary>Others may share the object's mesh.</summary>
    Mesh? OwnMesh()
    {
        if (Object.GetInTree<MeshRenderer>() is not { Mesh: { } shared } renderer)
            return null;
        var own = new Mesh();
        shared.Vertices.AsSpan(0, shared.Count).CopyTo(own.Append(shared.Count));
        own.SubMeshes.AddRange(shared.SubMeshes);
        return renderer.Mesh = own;
    }

    protected override void OnCopied(CopyMap map) => mesh = null;
}
