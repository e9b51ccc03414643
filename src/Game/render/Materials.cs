using Valtena.Engine;

/// <summary>
/// Materials of the layers: one for plain colours, one a texture, one a page of letters. Corners carry blending and tint, so
/// requests that follow each other share a draw call as long as their texture is the same.
/// </summary>
public partial class gameSystem
{
    static readonly Material plainMaterial = new(Material.Picture), plainSolidMaterial = new(Material.Picture) { UsesDepth = true };

    readonly Material?[] textureMaterials = new Material?[TextureSlots], solidMaterials = new Material?[TextureSlots];

    /// <summary>Gives the layer's requests from a place on their materials.</summary>
    void CloseRuns(RequestList layer, int first)
    {
        var all = layer.Requests;
        for (var next = first + 1; next <= all.Length; next++)
            if (next == all.Length || !all[next].SharesMaterial(all[first]))
            {
                layer.Mesh.SubMeshes.Add(new SubMesh(first * 4, (next - first) * 4, Topology.Quads, MaterialOf(all[first])));
                first = next;
            }
    }

    /// <summary>Null when the texture was let go of since the request: then nothing is drawn.</summary>
    Material? MaterialOf(in DrawRequest request)
    {
        var isSolid = (request.Flags & DrawRequest.Solid) != 0;
        switch (request.Texture)
        {
            case DrawRequest.Plain:
                return isSolid ? plainSolidMaterial : plainMaterial;
            case DrawRequest.Glyph:
                return fonts!.Materials[request.Page];
        }
        if (tex_tbl[request.Texture] is not { } texture)
            return null;
        ref var material = ref (isSolid ? solidMaterials : textureMaterials)[request.Texture];
        if (material?.Texture != texture)
            material = new Material(Material.Picture, texture) { UsesDepth = isSolid };
        return material;
    }

    /// <summary>Forgets all materials; they are made again when they are needed.</summary>
    public void deleteMaterial()
    {
        Array.Clear(textureMaterials);
        Array.Clear(solidMaterials);
    }

    /// <summary>True for the glowing materials of one monster's model.</summary>
    public static bool KasanMaterialChk(string name) => name is "mon08_2 (Instance)" or "mon08_g_2 (Instance)";
}
