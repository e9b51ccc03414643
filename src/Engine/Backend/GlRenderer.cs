using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>
/// Carries draw lists out. One blending rule serves everything: shaders write colour multiplied by alpha, and light
/// that adds has no alpha. Render textures hold their rows from the top, as decoded pictures do.
/// </summary>
sealed unsafe partial class GlRenderer : IDisposable
{
    /// <summary>From the engine's clip space (y up, depth 0 to 1) to that of a texture with its rows from the top (depth -1 to 1).</summary>
    static readonly Matrix4x4 ToTexture = new(1, 0, 0, 0, 0, -1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    /// <summary>Frames that may do without a picture, and how many bytes make one worth that: more than frames and buttons have.</summary>
    const int LateFrom = 6 << 20;

    /// <summary>Frames after which the glow is made anew though only parts of the picture have changed.</summary>
    const int RenewsGlow = 20;

    readonly GL gl;
    readonly GlTextures textures;
    readonly GlShaders shaders;
    readonly FrameCorners corners = new();
    readonly FrameRecord record;
    readonly List<Texture> newPictures = [], latePictures = [];
    readonly uint format;
    readonly uint cornerBuffer;
    readonly uint quadBuffer;
    int quadsInBuffer;

    /// <summary>The pass that is being drawn.</summary>
    long passNumber;
    PixelGrid grid;
    Matrix4x4 projection;

    float time;

    /// <summary>The part of the picture that is painted now; null: all of it.</summary>
    Rect? part;

    /// <summary>Frames since all of the picture was painted, and whether its glow has become old since.</summary>
    int framesSinceWhole;
    bool isGlowOld;

    public GlRenderer(GL gl)
    {
        this.gl = gl;
        textures = new GlTextures(gl);
        shaders = new GlShaders(gl);
        record = new FrameRecord(shaders);
        format = gl.GenVertexArray();
        cornerBuffer = gl.GenBuffer();
        quadBuffer = gl.GenBuffer();
        gl.BindVertexArray(format);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, cornerBuffer);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, quadBuffer);
        DescribeCorner();

        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.Disable(EnableCap.Dither);
        if (gl.GetStringS(StringName.Renderer).Contains(SoftwareDriver))
            PrepareForSoftware();
    }

    void DescribeCorner()
    {
        ReadOnlySpan<(string Field, int Size, VertexAttribPointerType Type)> fields =
        [
            (nameof(Vertex.Position), 3, VertexAttribPointerType.Float),
            (nameof(Vertex.Uv), 2, VertexAttribPointerType.Float),
            (nameof(Vertex.Color), 4, VertexAttribPointerType.Float),
            (nameof(Vertex.Additive), 1, VertexAttribPointerType.Float),
            (nameof(Vertex.Spread), 1, VertexAttribPointerType.Float),
            (nameof(Vertex.Bounds), 4, VertexAttribPointerType.UnsignedShort),
        ];
        for (var i = 0; i < fields.Length; i++)
        {
            var (field, size, type) = fields[i];
            gl.EnableVertexAttribArray((uint)i);
            gl.VertexAttribPointer((uint)i, size, type, type != VertexAttribPointerType.Float, (uint)sizeof(Vertex), Marshal.OffsetOf<Vertex>(field));
        }
    }

    /// <summary>
    /// Draws everything into the display's frame texture and into the other targets that the list names. False when they look so already.
    /// </summary>
    public bool Draw(DrawList list, Display display, double seconds)
    {
        time = (float)(seconds % 3600); // small numbers keep slow waves smooth in long games
        textures.Prepare(display);
        textures.UploadAhead(latePictures);
        corners.Build(list);
        FindWholePictures(list, display);
        FindNewPictures();
        framesSinceWhole++;
        var mayGlowBeOld = framesSinceWhole < RenewsGlow;
        if (record.IsLikeLast(list, corners, display, time, textures.Uploads) && latePictures.Count == 0 && (mayGlowBeOld || !isGlowOld))
        {
            corners.Forget();
            return false;
        }
        Upload();

        if (!isSoftware || latePictures.Count > 0 || !(mayGlowBeOld || !HasGlow(list)) || record.Changed.All.IsEmpty)
        {
            DrawPasses(list, display);
            (framesSinceWhole, isGlowOld) = (0, false);
        }
        else
        {
            foreach (var changed in record.Changed.All)
            {
                part = changed;
                DrawPasses(list, display);
            }
            (part, isGlowOld) = (null, HasGlow(list));
        }
        corners.Forget();
        textures.EndFrame();
        shaders.EndFrame();
        return true;
    }

    static bool HasGlow(DrawList list)
    {
        foreach (ref readonly var pass in list.Passes)
            if (pass.Kind == PassKind.FullScreen)
                return true;
        return false;
    }

    void DrawPasses(DrawList list, Display display)
    {
        var passes = list.Passes;
        for (var i = 0; i < passes.Length; i++)
        {
            passNumber++;
            ref readonly var pass = ref passes[i];
            var target = pass.Target ?? display.Frame;
            if (target.IsDestroyed || (part != null && target != display.Frame))
                continue;
            switch (pass.Kind)
            {
                case PassKind.Meshes when corners.RunsOf(i).Length == 0 && i + 1 < passes.Length && Wipes(passes[i + 1], pass.Target):
                    break;
                case PassKind.Meshes:
                    DrawMeshes(pass, target, corners.RunsOf(i));
                    break;
                case PassKind.FullScreen:
                    DrawWholeTarget(pass.Material!, target);
                    break;
                case PassKind.KeepFrame:
                    textures.Copy(display.Frame, target);
                    break;
            }
        }
    }

    public void DrawAgain() => record.Forget();

    /// <summary>Finds the pictures of which all pixels are needed: those in other sizes, and all on screens, which stand between pixels, too.</summary>
    void FindWholePictures(DrawList list, Display display)
    {
        var passes = list.Passes;
        var usual = display.Frame.Height / (float)Display.UsualHeight;
        for (var i = 0; i < passes.Length; i++)
        {
            var runs = corners.RunsOf(i);
            if (runs.Length == 0)
                continue;
            var grid = new PixelGrid(passes[i], passes[i].Target ?? display.Frame);
            foreach (ref readonly var run in runs)
            {
                if (run.Material.Texture is not { Source.HasHalf: true } picture)
                    continue;
                if (run.Material.MayComeLate || run.Topology != Topology.Quads)
                    textures.NeedWhole(picture);
                else if (!grid.IsHalfEnough(corners.CornersOf(run), picture, usual))
                    if (run.Material.Shader == Material.Picture)
                        textures.LookCloser(picture, corners.CornersOf(run), grid, usual);
                    else
                        textures.NeedWhole(picture);
            }
        }
    }

    /// <summary>What a new scene shows for the first time is read before it is drawn, but for what may come late.</summary>
    void FindNewPictures()
    {
        latePictures.Clear();
        foreach (ref readonly var run in corners.Runs)
            if (run.Material.Texture is { IsTarget: false } picture && !picture.IsDestroyed && !textures.Has(picture)
                && !newPictures.Contains(picture) && !latePictures.Contains(picture))
                (run.Material.MayComeLate && MayWait(picture) ? latePictures : newPictures).Add(picture);
        textures.UploadNow(newPictures);
        newPictures.Clear();
        for (var i = 0; i < Texture.Awaited.Count; i++)
            if (Texture.Awaited[i] is { IsComing: true } awaited && !latePictures.Contains(awaited))
                latePictures.Add(awaited);
    }

    static bool MayWait(Texture picture)
    {
        if (picture.Width * picture.Height * 4 < LateFrom || picture.FramesLate == Texture.MostLate || picture.Source == null)
            return false;
        picture.FramesLate++;
        return true;
    }

    /// <summary>Shows the frame in the window, with black bars where the picture does not reach.</summary>
    public void Present(Display display)
    {
        var picture = display.Picture;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        if (picture.Width < display.WindowWidth || picture.Height < display.WindowHeight)
        {
            gl.Disable(EnableCap.ScissorTest);
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        textures.Present(display.Frame, picture, display.WindowHeight);
    }

    public Texture Read(Texture target)
    {
        var copy = new Texture(target.Width, target.Height, PixelKind.Rgba, target.Name);
        textures.Read(target, copy.Pixels);
        return copy;
    }

    /// <summary>What the window shows, bars included.</summary>
    public Texture ReadWindow(Display display)
    {
        var copy = new Texture(display.WindowWidth, display.WindowHeight, PixelKind.Rgba, "window");
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        fixed (byte* pixels = copy.Pixels)
            gl.ReadPixels(0, 0, (uint)copy.Width, (uint)copy.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        var stride = copy.Width * 4;
        for (int top = 0, bottom = copy.Height - 1; top < bottom; top++, bottom--)
            SwapRows(copy.Pixels.AsSpan(top * stride, stride), copy.Pixels.AsSpan(bottom * stride, stride));
        return copy;
    }

    static void SwapRows(Span<byte> a, Span<byte> b)
    {
        for (var i = 0; i < a.Length; i++)
            (a[i], b[i]) = (b[i], a[i]);
    }

    void Upload()
    {
        gl.BindVertexArray(format);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, cornerBuffer);
        fixed (Vertex* data = corners.Corners)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(corners.Count * sizeof(Vertex)), data, BufferUsageARB.StreamDraw);
        if (corners.Count / 4 * 2 > quadsInBuffer)
            MakeQuads(Math.Max(16384, (int)BitOperations.RoundUpToPowerOf2((uint)corners.Count)));
    }

    /// <summary>The two triangles of each quad. Drivers draw faster from a list at least twice as long as needed.</summary>
    void MakeQuads(int count)
    {
        quadsInBuffer = count;
        var places = new uint[count * 6];
        for (var quad = 0u; quad < count; quad++)
        {
            var triangles = places.AsSpan((int)quad * 6, 6);
            var corner = quad * 4;
            triangles[0] = corner;
            triangles[1] = corner + 1;
            triangles[2] = corner + 2;
            triangles[3] = corner;
            triangles[4] = corner + 2;
            triangles[5] = corner + 3;
        }
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, places, BufferUsageARB.StaticDraw);
    }

    void DrawMeshes(in Pass pass, Texture target, ReadOnlySpan<CornerRun> runs)
    {
        var needsDepth = false;
        foreach (ref readonly var run in runs)
            needsDepth |= run.Material.UsesDepth;
        var hasDepth = textures.DrawInto(target, needsDepth);

        int left = (int)MathF.Round(pass.Viewport.X * target.Width), right = (int)MathF.Round(pass.Viewport.Right * target.Width);
        int top = (int)MathF.Round(pass.Viewport.Y * target.Height), bottom = (int)MathF.Round(pass.Viewport.Bottom * target.Height);
        gl.Viewport(left, top, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top));
        Clear(pass, hasDepth, left, top, right, bottom);

        gl.Enable(EnableCap.Blend);
        (grid, projection) = (new PixelGrid(pass, target), pass.ViewProjection * ToTexture);
        foreach (ref readonly var run in runs)
            DrawRun(run, target);
        gl.Disable(EnableCap.DepthTest);
    }

    /// <summary>Whatever was in the target before is gone.</summary>
    static bool Wipes(in Pass pass, Texture? target)
        => pass.Kind == PassKind.Meshes && pass.Target == target && pass.Clear == ClearMode.ColorAndDepth && pass.Viewport == new Rect(0, 0, 1, 1);

    void Clear(in Pass pass, bool hasDepth, int left, int top, int right, int bottom)
    {
        var what = hasDepth && pass.Clear != ClearMode.Nothing ? ClearBufferMask.DepthBufferBit : 0;
        if (pass.Clear == ClearMode.ColorAndDepth)
            what |= ClearBufferMask.ColorBufferBit;
        if (what == 0)
            return;
        var color = pass.ClearColor;
        SetClip(left, top, right, bottom);
        gl.DepthMask(true);
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(what);
    }

    void SetClip(int left, int top, int right, int bottom)
    {
        if (part is { } painted)
            (left, top, right, bottom) = (
                Math.Max(left, (int)painted.X), Math.Max(top, (int)painted.Y), Math.Min(right, (int)painted.Right), Math.Min(bottom, (int)painted.Bottom));
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(left, top, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top));
    }

    void ClipToPart(Texture target)
    {
        if (part == null)
            gl.Disable(EnableCap.ScissorTest);
        else
            SetClip(0, 0, target.Width, target.Height);
    }

    void DrawRun(in CornerRun run, Texture target)
    {
        var material = run.Material;
        if (LacksPicture(material) || (material.MayComeLate && material.Texture != null && latePictures.Contains(material.Texture)))
            return;
        if (material.Texture == target || material.SecondTexture == target)
            textures.CopyAside(target);
        Project(Use(material, target, wholeTarget: false));

        if (material.UsesDepth)
            gl.Enable(EnableCap.DepthTest);
        else
            gl.Disable(EnableCap.DepthTest);
        if (run.IsClipped)
            SetClip((int)MathF.Round(run.Clip.X), (int)MathF.Round(run.Clip.Y), (int)MathF.Round(run.Clip.Right), (int)MathF.Round(run.Clip.Bottom));
        else
            ClipToPart(target);

        if (run.Topology != Topology.Quads)
            gl.DrawArrays(PrimitiveType.Triangles, run.First, (uint)run.Count);
        else if (material.Shader == Material.Picture)
            DrawPictures(run);
        else
            DrawQuads(run.First, run.Count);
    }

    /// <summary>Tells a shader the projection of the pass, once.</summary>
    void Project(GlShader shader)
    {
        if (shader.Pass == passNumber)
            return;
        shader.Pass = passNumber;
        fixed (Matrix4x4* matrix = &projection)
            gl.UniformMatrix4(shader.ViewProjection, 1, false, (float*)matrix);
    }

    static bool LacksPicture(Material material)
        => material.Texture is { IsDestroyed: true } || material.SecondTexture is { IsDestroyed: true };

    void DrawWholeTarget(Material material, Texture target)
    {
        if (LacksPicture(material))
            return;
        // A shader that reads the target writes all of it anew; one that brings its own picture paints over it.
        var readsTarget = material.Texture == null || material.Texture == target || material.SecondTexture == target;
        textures.DrawInto(target, needsDepth: false);
        if (readsTarget)
        {
            textures.Exchange(target);
            gl.Disable(EnableCap.Blend);
        }
        else
            gl.Enable(EnableCap.Blend);
        gl.Disable(EnableCap.DepthTest);
        Use(material, target, wholeTarget: true);
        ClipToPart(target);
        gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
    }

    GlShader Use(Material material, Texture target, bool wholeTarget)
    {
        var shader = shaders.Get(wholeTarget && material.Shader == Material.Picture ? PlainPicture : material.Shader, wholeTarget);
        Bind(material.SecondTexture ?? Texture.White, target, GlShaders.SecondUnit);
        Bind(material.Texture ?? (wholeTarget ? target : Texture.White), target, GlShaders.PictureUnit);

        gl.UseProgram(shader.Program);
        if (shader.Size >= 0)
            gl.Uniform2(shader.Size, target.Width, (float)target.Height);
        if (shader.Time >= 0)
            gl.Uniform1(shader.Time, time);
        foreach (var (name, place) in shader.Floats)
            gl.Uniform1(place, material.GetFloat(name));
        foreach (var (name, place) in shader.Colors)
        {
            var color = material.GetColor(name);
            gl.Uniform4(place, color.R, color.G, color.B, color.A);
        }
        return shader;
    }

    void Bind(Texture texture, Texture target, int unit)
    {
        if (texture == target)
            textures.BindBefore(target, unit);
        else
            textures.Bind(texture, unit);
    }

    public void Dispose()
    {
        shaders.Dispose();
        textures.Dispose();
        gl.DeleteVertexArray(format);
        gl.DeleteBuffer(cornerBuffer);
        gl.DeleteBuffer(quadBuffer);
    }
}
