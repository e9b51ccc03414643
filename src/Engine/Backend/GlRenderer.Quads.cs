using System.Numerics;
using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>Upright pictures, of which the game mostly consists, are drawn as simply as each allows.</summary>
sealed unsafe partial class GlRenderer
{
    /// <summary>
    /// Without a graphics card this driver paints upright rectangles three times as fast as other faces, if their shader is but a product
    /// and few of them come in one call.
    /// </summary>
    const string SoftwareDriver = "llvmpipe";

    const int CornersForSoftware = 64;

    int cornersAtOnce = int.MaxValue / 8;
    bool isSoftware;
    bool canBePlain = true;

    string PlainPicture => canBePlain ? Material.PlainPicture : Material.Picture;

    /// <summary>On its fast way the driver may take one thing for another, depending on its version. A look at one tinted square tells.</summary>
    void PrepareForSoftware()
    {
        const int Size = 128, Tolerance = 4;
        (isSoftware, cornersAtOnce) = (true, CornersForSoftware);
        var target = Texture.CreateTarget(Size, Size, "trial");
        var white = new Texture(Size, Size);
        Array.Fill(white.Pixels, (byte)255);
        var mesh = new Mesh();
        mesh.AppendQuad(new Rect(0, 0, Size, Size), white, new Rect(0, 0, Size, Size), new Color(0.8f, 0.4f, 0.2f));
        mesh.EndSubMesh(new Material(Material.Picture, white));
        var list = new DrawList();
        list.BeginPass(target, new Rect(0, 0, 1, 1), Matrix4x4.CreateOrthographicOffCenter(0, Size, Size, 0, -1, 1), ClearMode.ColorAndDepth, Color.Black);
        list.Draw(mesh, mesh.SubMeshes[0], mesh.SubMeshes[0].Material!, Matrix4x4.Identity);
        corners.Build(list);
        Upload();
        var seen = target;
        for (var times = 0; times < 2; times++) // it never takes that way for the first picture
        {
            passNumber++;
            DrawMeshes(list.Passes[0], target, corners.RunsOf(0));
            seen = Read(target);
        }
        corners.Forget();
        var middle = seen.Pixels.AsSpan((Size / 2 * Size + Size / 2) * PixelBlock.BytesOfPixel);
        canBePlain = Math.Abs(middle[0] - 204) < Tolerance && Math.Abs(middle[1] - 102) < Tolerance && Math.Abs(middle[2] - 51) < Tolerance;
        target.Dispose();
        white.Dispose();
    }

    /// <summary>Most pictures lie on the pixels as they are; only the others need a shader that keeps their neighbours in the sheet away.</summary>
    void DrawPictures(in CornerRun run)
    {
        var quads = corners.Corners.Slice(run.First, run.Count);
        var picture = run.Material.Texture ?? Texture.White;
        var (size, isClose) = (textures.SizeOf(picture), false);
        for (int first = 0, end; first < quads.Length; first = end)
        {
            if (GlTextures.ReadsCloseUp(quads[first]) != isClose)
                size = textures.Bind(picture, GlShaders.PictureUnit, isClose = !isClose);
            var isPlain = grid.IsPlain(quads.Slice(first, 4), size);
            for (end = first + 4; end < quads.Length && GlTextures.ReadsCloseUp(quads[end]) == isClose && grid.IsPlain(quads.Slice(end, 4), size) == isPlain;)
                end += 4;
            var shader = shaders.Get(isPlain ? PlainPicture : Material.Picture, wholeTarget: false);
            gl.UseProgram(shader.Program);
            Project(shader);
            DrawQuads(run.First + first, end - first);
        }
    }

    void DrawQuads(int first, int count)
    {
        for (; count > 0; first += cornersAtOnce, count -= cornersAtOnce)
        {
            var now = Math.Min(count, cornersAtOnce);
            if (part is not { } painted || !grid.Around(corners.Corners.Slice(first, now)).Cut(painted).IsEmpty)
                gl.DrawElements(PrimitiveType.Triangles, (uint)(now / 4 * 6), DrawElementsType.UnsignedInt, (void*)(first / 4 * 6 * sizeof(uint)));
        }
    }
}
