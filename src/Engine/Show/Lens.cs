using System.Numerics;

namespace Valtena.Engine;

/// <summary>
/// A round place where everything painted before is bent, as behind hot air or around something heavy. Lenses that are painted one after
/// the other look at the same picture; a deep one also bends what those before it show.
/// </summary>
public sealed class Lens : Renderer
{
    const float Least = 0.001f;

    static readonly Material flat = new("lens");

    Mesh mesh = new();
    Material? own;

    /// <summary>Width of the place.</summary>
    public float Size { get; set; } = 1;

    /// <summary>How far things are drawn to the middle, as a share of its size; below 0 away from it. Beyond 0.6 they are seen twice.</summary>
    public float Strength { get; set; } = 0.2f;

    public bool IsDeep { get; set; }

    protected internal override void Draw(DrawList list, Camera camera)
    {
        var world = Transform.World;
        var plane = PicturePlane.Facing(camera, world);
        if (Strength == 0 || Color.A <= 0 || plane.Scale.X < Least || plane.Scale.Y < Least)
            return;
        var material = IsDeep ? own ??= MakeOwn() : flat;
        material.SecondTexture = camera.Target ?? Runtime.Current.Display.Frame;
        mesh.Clear();
        plane.Append(mesh, world.Translation, Size * plane.Scale, new Vector2(0.5f), Texture.White, new Rect(0, 0, Texture.White.Width, Texture.White.Height),
            new Color(Strength, 0, 0, Color.A), additive: 0);
        mesh.EndSubMesh(material);
        list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.Identity);
    }

    /// <summary>A value of its own keeps it apart from its neighbours.</summary>
    static Material MakeOwn()
    {
        var material = new Material("lens");
        material.Set("own", 1);
        return material;
    }

    protected internal override void OnCopied(CopyMap map) => (mesh, own) = (new Mesh(), null);
}
