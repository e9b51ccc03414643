namespace Valtena.Engine;

/// <summary>
/// How faces are drawn: a shader by name, a texture, and named values for the shader. Blending has no setting here:
/// corners carry it (<see cref="Vertex.Additive"/>), so normal and additive faces share a draw call.
/// </summary>
public sealed class Material(string shader, Texture? texture = null) : EngineObject
{
    /// <summary>Vertex colour times texture; without a texture, plain colour.</summary>
    public const string Picture = "picture";

    /// <summary>The same where nothing can bleed in from beside a cut; the backend chooses it by itself.</summary>
    internal const string PlainPicture = "picture/plain";

    /// <summary>Parts of figures, with rims; see figure.frag.</summary>
    public const string Figure = "figure";

    /// <summary>Distance-field glyphs from a font's atlas.</summary>
    public const string Text = "text";

    readonly Dictionary<string, float> floats = [];
    readonly Dictionary<string, Color> colors = [];

    public string Shader { get; set; } = shader;

    public Texture? Texture { get; set; } = texture;

    /// <summary>A second texture, for shaders that distort or mix.</summary>
    public Texture? SecondTexture { get; set; }

    /// <summary>Compares and writes depth: for solid 3D objects only. 2D is painted in the order of the calls.</summary>
    public bool UsesDepth { get; set; }

    /// <summary>A large picture that is shown for the first time may come some frames late, so that no frame waits for it.</summary>
    internal bool MayComeLate { get; init; }

    public IReadOnlyDictionary<string, float> Floats => floats;

    public IReadOnlyDictionary<string, Color> Colors => colors;

    /// <summary>Shaders see a value under its own name, as in "_OverColor".</summary>
    public void Set(string name, float value) => floats[name] = value;

    public void Set(string name, Color value) => colors[name] = value;

    public float GetFloat(string name) => floats.GetValueOrDefault(name);

    public Color GetColor(string name) => colors.GetValueOrDefault(name);

    /// <summary>True when faces of both may share a draw call.</summary>
    internal bool DrawsLike(Material other)
        => this == other
            || (Shader == other.Shader && Texture == other.Texture && SecondTexture == other.SecondTexture && UsesDepth == other.UsesDepth
                && MayComeLate == other.MayComeLate
                && floats.Count + colors.Count + other.floats.Count + other.colors.Count == 0);

    public Material Copy()
    {
        var copy = new Material(Shader, Texture) { Name = Name, SecondTexture = SecondTexture, UsesDepth = UsesDepth };
        foreach (var (name, value) in floats)
            copy.floats[name] = value;
        foreach (var (name, value) in colors)
            copy.colors[name] = value;
        return copy;
    }
}
