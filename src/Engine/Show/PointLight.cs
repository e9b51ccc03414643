using System.Numerics;

namespace Valtena.Engine;

/// <summary>A light at a place. Pictures have their own light and shade: what is seen of it is its glow.</summary>
public sealed class PointLight : Renderer
{
    /// <summary>From here on it grows no brighter.</summary>
    const float Full = 6;

    static Sprite? glow;

    Mesh mesh = new();
    Material? material;

    public float Intensity { get; set; } = 1;

    /// <summary>How far it reaches.</summary>
    public float Range { get; set; } = 3;

    protected internal override void Draw(DrawList list, Camera camera)
    {
        var strength = MathF.Min(Intensity / Full, 1) * Color.A;
        if (strength <= 0)
            return;
        var sprite = glow ??= MakeGlow();
        material ??= new Material(Material.Picture, sprite.Texture);
        mesh.Clear();
        var plane = PicturePlane.Facing(camera, Transform.World);
        plane.Append(mesh, Transform.Position, 2 * Range * plane.Scale, sprite.Pivot, sprite.Texture, sprite.Cut, Color.WithAlpha(strength), 1);
        mesh.EndSubMesh(material);
        list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.Identity);
    }

    static Sprite MakeGlow()
    {
        const int Size = 64;
        var texture = new Texture(Size, Size, name: "glow");
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                var far = new Vector2(x + 0.5f - Size / 2f, y + 0.5f - Size / 2f).Length() / (Size / 2f);
                var bright = MathF.Pow(MathF.Max(1 - far, 0), 2);
                texture.Pixels.AsSpan((y * Size + x) * 4, 4).Fill((byte)(bright * 255));
            }
        return new Sprite(texture, new Rect(0, 0, Size, Size), new Vector2(0.5f));
    }

    protected internal override void OnCopied(CopyMap map) => mesh = new Mesh();
}
