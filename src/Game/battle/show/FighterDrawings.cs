using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Skeletons and parts of the jointed figures, as the workshop makes them from content/art/battle.</summary>
public sealed class FighterDrawings
{
    const string Sheet = "fighters";

    static readonly ConditionalWeakTable<TemplateStore, FighterDrawings> known = [];

    readonly TemplateStore store;
    readonly HashSet<string> parts = [];
    readonly Dictionary<string, Skeleton?> skeletons = [];

    FighterDrawings(TemplateStore store)
    {
        this.store = store;
        foreach (var line in (store.Resources.LoadText(Sheet + "_sprites") ?? "").Split('\n'))
            parts.Add(line.Split('\t')[0]);
    }

    public static FighterDrawings Of(TemplateStore store) => known.GetValue(store, static store => new FighterDrawings(store));

    public Skeleton? Skeleton(string name)
    {
        if (!skeletons.TryGetValue(name, out var skeleton))
            skeletons[name] = skeleton = store.Resources.LoadBytes($"{Sheet}/{name}") is { } bytes ? Valtena.Engine.Skeleton.FromBytes(bytes) : null;
        return skeleton;
    }

    /// <summary>Null where a figure has no such part.</summary>
    public Sprite? Part(string drawing, string part) => $"{drawing}-{part}" is var name && parts.Contains(name) ? store.SpriteSource($"{Sheet}/{name}") : null;
}
