using System.Numerics;

namespace Valtena.Engine;

/// <summary>A flat picture that stands in the world where its object stands, upright unless the object is turned.</summary>
public sealed class SpriteRenderer : Renderer
{
    Mesh mesh = new();
    Material? material;

    public Sprite? Sprite { get; set; }

    /// <summary>Width and height in the world; 0: as large as the cut, a hundredth of a unit for each of its own.</summary>
    public Vector2 Size { get; set; }

    public bool FlipX { get; set; }

    /// <summary>Adds its light to what is behind it.</summary>
    public bool Additive { get; set; }

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (Sprite is not { } sprite || Color.A <= 0)
            return;
        if (material?.Texture != sprite.Texture)
            material = new Material(Material.Picture, sprite.Texture);
        var size = Size == default ? new Vector2(sprite.Cut.Width, sprite.Cut.Height) / 100 : Size;
        float left = -sprite.Pivot.X * size.X, top = (1 - sprite.Pivot.Y) * size.Y;
        mesh.Clear();
        mesh.AppendQuad(FlipX ? new Rect(-left, top, -size.X, -size.Y) : new Rect(left, top, size.X, -size.Y),
            sprite.Texture, sprite.Cut, Color, Additive ? 1 : 0);
        mesh.EndSubMesh(material);
        list.Draw(mesh, mesh.SubMeshes[0], material, Transform.World);
    }

    protected internal override void OnCopied(CopyMap map) => mesh = new Mesh();
}
