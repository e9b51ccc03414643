using Valtena.Engine;

/// <summary>Pictures that were enlarged once and are kept under a text.</summary>
public static partial class ResourceTextureGpu2xLoader
{
    public static readonly Vorn.Dictionary<string, Texture> TextureCache = [];

    static ResourceTextureGpu2xLoader() => Statics.OnReset(TextureCache.Clear);

    /// <summary>Finds a kept picture of the wanted kind: a render texture, or one with pixels of its own.</summary>
    public static bool TryGetCached(string key, out Texture? texture, bool useCache, bool isTarget = false)
    {
        texture = useCache && TextureCache.TryGetValue(key, out var kept) && kept.Exists() && kept.IsTarget == isTarget ? kept : null;
        return texture != null;
    }
}
