using Valtena.Engine;

public enum UpscaleFilter
{
    Point,
    Bilinear,
}

/// <summary>How an enlarged picture gets its old size again.</summary>
public enum DownscaleFilter
{
    Bilinear,

    /// <summary>The mean of all pixels that become one.</summary>
    BoxAverage,
}

/// <summary>
/// Pictures with several times as many pixels, or with as many as before but smoother, because they were enlarged and made small again.
/// What was made once is kept; whoever wants a picture of his own says so.
/// </summary>
public static class ResourceTextureGpu2xLoader
{
    /// <param name="Between">What new pixels look like.</param>
    /// <param name="Back">How it gets its old size again; null: it stays large.</param>
    readonly record struct Way(int Factor, UpscaleFilter Between, DownscaleFilter? Back)
    {
        public Texture Go(Texture picture)
        {
            var large = picture.Resample(picture.Width * Factor, picture.Height * Factor, Between == UpscaleFilter.Point ? Filter.Sharp : Filter.Smooth);
            return Back switch
            {
                null => large,
                DownscaleFilter.BoxAverage => large.Average(Factor),
                _ => large.Resample(picture.Width, picture.Height, Filter.Smooth),
            };
        }
    }

    static readonly Dictionary<(string Folder, string Name, Way Way), Texture> kept = [];

    static ResourceTextureGpu2xLoader() => Statics.OnReset(ClearCache);

    static Way Upscaling(int factor, UpscaleFilter filter) => new(Math.Max(factor, 1), filter, Back: null);

    static Way SuperSampling(int factor, UpscaleFilter filter, DownscaleFilter back) => new(Math.Max(factor, 2), filter, back);

    public static Texture Upscale(Texture picture, int factor, UpscaleFilter filter) => Upscaling(factor, filter).Go(picture);

    public static Texture SuperSample(Texture picture, int factor, UpscaleFilter filter, DownscaleFilter back = DownscaleFilter.Bilinear)
        => SuperSampling(factor, filter, back).Go(picture);

    /// <summary>Null when there is no such picture.</summary>
    public static Texture? LoadUpscaled(ResourceStore from, string name, int factor, UpscaleFilter filter, bool useCache = true)
        => Load(from, name, Upscaling(factor, filter), useCache);

    public static Texture? LoadSuperSampled(
        ResourceStore from, string name, int factor, UpscaleFilter filter, DownscaleFilter back = DownscaleFilter.Bilinear, bool useCache = true)
        => Load(from, name, SuperSampling(factor, filter, back), useCache);

    /// <summary>A task that makes the picture while the game goes on, and then hands it over, or null.</summary>
    public static IEnumerator<Wait> LoadUpscaledAsync(
        ResourceStore from, string name, int factor, UpscaleFilter filter, Action<Texture?>? onCompleted, bool useCache = true)
        => LoadMeanwhile(from, name, Upscaling(factor, filter), onCompleted, useCache);

    public static IEnumerator<Wait> LoadSuperSampledAsync(
        ResourceStore from, string name, int factor, UpscaleFilter filter, Action<Texture?>? onCompleted,
        DownscaleFilter back = DownscaleFilter.Bilinear, bool useCache = true)
        => LoadMeanwhile(from, name, SuperSampling(factor, filter, back), onCompleted, useCache);

    /// <summary>Writes what a folder of resources holds to the terminal.</summary>
    public static void LogAllAssetNames(ResourceStore from)
    {
        foreach (var name in from.Names)
            Log.Write(name);
    }

    /// <summary>Destroys all pictures that were kept.</summary>
    public static void ClearCache()
    {
        foreach (var picture in kept.Values)
            picture.OrNull()?.Dispose();
        kept.Clear();
    }

    static Texture? Load(ResourceStore from, string name, Way way, bool useCache)
        => Find(from, name, way, useCache) ?? (from.LoadTexture(name) is { } picture ? Keep(from, name, way, useCache, way.Go(picture)) : null);

    static IEnumerator<Wait> LoadMeanwhile(ResourceStore from, string name, Way way, Action<Texture?>? onCompleted, bool useCache)
    {
        var made = Find(from, name, way, useCache);
        if (made == null && from.LoadTexture(name) is { } picture)
        {
            var making = Task.Run(() => way.Go(picture));
            while (!making.IsCompleted)
                yield return Wait.NextFrame;
            made = Keep(from, name, way, useCache, making.GetAwaiter().GetResult());
        }
        onCompleted?.Invoke(made);
    }

    static Texture? Find(ResourceStore from, string name, Way way, bool useCache)
        => useCache ? kept.GetValueOrDefault((from.Folder, name, way)).OrNull() : null;

    /// <summary>Two may have made the same one meanwhile: the first is kept, so that nobody's picture is lost.</summary>
    static Texture Keep(ResourceStore from, string name, Way way, bool useCache, Texture made)
    {
        if (!useCache)
            return made;
        if (Find(from, name, way, useCache) is { } earlier)
            return earlier;
        return kept[(from.Folder, name, way)] = made;
    }
}
