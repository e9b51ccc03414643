using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>
/// The pictures of one screen by name, whatever their case: those of the screen's own sheet (art/sheets/NAMESpriteAtlas.sheet),
/// else the images that its template keeps in "input_img". Only pictures whose names begin with "_SA_" count.
/// </summary>
public sealed class RoREZSpriteAtlas
{
    const string Prefix = "_SA_", ImageStore = "input_img";

    Dictionary<string, Sprite>? dict = new(StringComparer.OrdinalIgnoreCase);

    public RoREZSpriteAtlas(ViewBase view)
    {
        var sheet = view.Object.Name.Split("(Clone)")[0] + "SpriteAtlas";
        if (Runtime.Current.Resources.Has(sheet + "_sprites.txt"))
            TakeSheet(sheet, Runtime.Current.Resources.LoadText(sheet + "_sprites")!);
        else if (view.Object.FindDeep(ImageStore) is { } store)
            TakeImages(store);
    }

    /// <summary>A name on a sheet ends with a running number: "_SA_face_0" is "face".</summary>
    void TakeSheet(string sheet, string names)
    {
        var sprites = new SheetSprites(Runtime.Current.Resources);
        foreach (var line in names.Split('\n'))
        {
            var name = line.Split('\t')[0];
            var end = name.LastIndexOf('_');
            if (name.StartsWith(Prefix, StringComparison.Ordinal) && end >= Prefix.Length && sprites.Find($"{sheet}/{name}") is { } sprite)
                dict!.TryAdd(name[Prefix.Length..end], sprite);
        }
    }

    void TakeImages(SceneObject store)
    {
        var images = new List<UiImage>();
        store.CollectInTree(images, includeInactive: true);
        foreach (var image in images)
            if (image.Object.Name.StartsWith(Prefix, StringComparison.Ordinal) && image.Sprite != null)
                dict!.TryAdd(image.Object.Name[Prefix.Length..], image.Sprite);
    }

    public Sprite? GetSprite(string name) => dict?.GetValueOrDefault(name);

    /// <summary>Those of the names that have a picture; none when there is not one.</summary>
    public Sprite[]? GetSprites(string[] names)
    {
        var found = new List<Sprite>(names.Length);
        foreach (var name in names)
            if (GetSprite(name) is { } sprite)
                found.Add(sprite);
        return found.Count > 0 ? [.. found] : null;
    }

    /// <summary>The screen ends. There are no pictures from now on.</summary>
    public void Release() => dict = null;
}
