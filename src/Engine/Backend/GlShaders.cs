/*
 * Makes OpenGL programs out of embedded shader sources and keeps them, so that drawing code asks
 * by name and gets the program together with its uniform locations. Get looks in one of two
 * dictionaries, and only on a miss does Make read, compile and link, after which Describe asks the
 * program what it reads. A name that fails gets the basic picture shader instead. EndFrame counts
 * frames since the last Make in order to release the driver's compiler once things are quiet. All
 * of this needs the GL context, Dispose included.
 */
using System.Reflection;
using System.Text;
using Silk.NET.OpenGL;

namespace Valtena.Engine;

/// <summary>A linked shader with the places of what it reads.</summary>
sealed class GlShader
{
    public required uint Program { get; init; }

    /// <summary>-1 where the shader does not read the value.</summary>
    public required int ViewProjection { get; init; }

    public required int Size { get; init; }

    /// <summary>
    /// -1 where the shader has no such uniform, as with the two above.
    /// </summary>
    public required int Time { get; init; }

    /// <summary>Values that materials give by name.</summary>
    public required (string Name, int Place)[] Floats { get; init; }

    /// <summary>
    /// Holds the active vec4 uniforms, as Floats holds the active floats except "time".
    /// </summary>
    public required (string Name, int Place)[] Colors { get; init; }

    /// <summary>The pass whose projection was set last.</summary>
    public long Pass { get; set; } = -1;
}

/// <summary>
/// Shaders by the names that materials use, from the files in Backend/Shaders: "fog/thin" is fog-thin.frag.
/// Each exists twice, for meshes and for the whole target, and is made when it is first needed.
/// </summary>
sealed class GlShaders(GL gl) : IDisposable
{
    /// <summary>Texture units of the samplers.</summary>
    public const int PictureUnit = 0, SecondUnit = 1;

    static readonly Assembly Assembly = typeof(GlShaders).Assembly;

    readonly Dictionary<string, GlShader> forMeshes = [];
    readonly Dictionary<string, GlShader> forWholeTarget = [];
    /// <summary>
    /// Set to 0 by each Make, even one that fails, and counted up by EndFrame.
    /// </summary>
    int framesWithoutNew;

    public GlShader Get(string name, bool wholeTarget)
    {
        var known = wholeTarget ? forWholeTarget : forMeshes;
        if (known.TryGetValue(name, out var shader))
            return shader;
        shader = Make(name, wholeTarget ? "full.vert" : "corner.vert");
        // Besides reporting the failure, this ends the recursion below, which asks for this very
        // name.
        if (shader == null && name == Material.Picture)
            throw new InvalidOperationException("The graphics driver refuses the game's basic shader");
        // The replacement is stored under the failed name too, so a missing or faulty file is not
        // read and compiled again at each request. One GlShader can therefore stand under several
        // names.
        return known[name] = shader ?? Get(Material.Picture, wholeTarget);
    }

    /// <summary>Drivers keep many megabytes that they need for making shaders, unless they are told that no more come.</summary>
    public void EndFrame()
    {
        const int Quiet = 120;
        // Equal only once after each Make: the counter is compared before it grows, so calls see
        // 0, 1, 2 and so on, and the 121st goes on. Later calls see larger numbers and return.
        if (framesWithoutNew++ != Quiet)
            return;
        // A shader needed after this can still be made, as OpenGL brings its compiler back on
        // demand.
        if (gl.IsExtensionPresent("GL_ARB_ES2_compatibility"))
            gl.ReleaseShaderCompiler();
        FreedMemory.GiveBack();
    }

    GlShader? Make(string name, string vertexFile)
    {
        framesWithoutNew = 0;
        var fragmentFile = name.Replace('/', '-') + ".frag";
        // Comes before any GL object is created, so returning here leaves nothing to delete.
        if (Read(fragmentFile) is not { } fragment)
        {
            Log.Once($"Shader not found: {name}");
            return null;
        }
        var program = gl.CreateProgram();
        uint vertexPart = Compile(ShaderType.VertexShader, Read(vertexFile)!), fragmentPart = Compile(ShaderType.FragmentShader, fragment);
        gl.AttachShader(program, vertexPart);
        gl.AttachShader(program, fragmentPart);
        gl.LinkProgram(program);
        var problems = gl.GetShaderInfoLog(vertexPart) + gl.GetShaderInfoLog(fragmentPart) + gl.GetProgramInfoLog(program);
        // Attached shaders are only marked here and go away together with the program.
        gl.DeleteShader(vertexPart);
        gl.DeleteShader(fragmentPart);
        // Compile results need no check of their own, because linking fails when a part did not
        // compile.
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
        {
            Log.Once($"Shader is faulty: {fragmentFile}: {problems.Trim()}");
            gl.DeleteProgram(program);
            return null;
        }
        return Describe(program);
    }

    uint Compile(ShaderType type, string source)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        return shader;
    }

    GlShader Describe(uint program)
    {
        // Uniform1 writes to the program in use, so this must come first. The program stays in use
        // afterwards.
        gl.UseProgram(program);
        // Sampler units are stored in the program, so once is enough. A missing sampler gives
        // location -1, which Uniform1 ignores.
        gl.Uniform1(gl.GetUniformLocation(program, "picture"), PictureUnit);
        gl.Uniform1(gl.GetUniformLocation(program, "second"), SecondUnit);

        var floats = new List<(string, int)>();
        var colors = new List<(string, int)>();
        var count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        // Uniforms that the shader declares but doesn't use are not active and so don't appear
        // here.
        for (var i = 0u; i < count; i++)
        {
            var name = gl.GetActiveUniform(program, i, out _, out var type);
            if (type == UniformType.Float && name != "time")
                floats.Add((name, gl.GetUniformLocation(program, name)));
            else if (type == UniformType.FloatVec4)
                colors.Add((name, gl.GetUniformLocation(program, name)));
        }
        return new GlShader
        {
            Program = program,
            ViewProjection = gl.GetUniformLocation(program, "viewProjection"),
            Size = gl.GetUniformLocation(program, "size"),
            Time = gl.GetUniformLocation(program, "time"),
            Floats = [.. floats],
            Colors = [.. colors],
        };
    }

    /// <summary>Names of all shaders that there is a file for.</summary>
    public static IEnumerable<string> Names()
        => from resource in Assembly.GetManifestResourceNames()
           where resource.StartsWith(Folder, StringComparison.Ordinal) && resource.EndsWith(".frag", StringComparison.Ordinal)
           select resource[Folder.Length..^".frag".Length];

    /// <summary>
    /// Must match the start of the embedded resource names, or Read returns null and Names is
    /// empty.
    /// </summary>
    const string Folder = "Valtena.Engine.Backend.Shaders.";

    static string? Read(string file)
    {
        using var stream = Assembly.GetManifestResourceStream(Folder + file);
        if (stream == null)
            return null;
        using var reader = new StreamReader(stream, Encoding.UTF8);
        return reader.ReadToEnd();
    }

    public void Dispose()
    {
        // Distinct is needed because replaced names share one GlShader, whose program would
        // otherwise be deleted repeatedly.
        foreach (var shader in forMeshes.Values.Concat(forWholeTarget.Values).Distinct())
            gl.DeleteProgram(shader.Program);
    }
}
