using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>Copies of a template's part for elements, which may be bound to the same template again.</summary>
public static class UiLayoutUtility
{
    /// <summary>New copies of the part at a path. With <paramref name="remake"/> the copies of an earlier binding go first.</summary>
    public static List<T> Make<T>(UiMapper mapper, string path, int count, bool remake = false) where T : IMappedElement, new()
    {
        if (remake)
            DestroyCopies(mapper, path);
        return ViewBase.CreateLayout<T>(mapper, path, count);
    }

    public static void Make<T>(UiMapper mapper, string path, int count, Action<T, int> action, bool remake = false) where T : IMappedElement, new()
    {
        if (remake)
            DestroyCopies(mapper, path);
        ViewBase.CreateLayout(mapper, path, count, action);
    }

    static void DestroyCopies(UiMapper mapper, string path)
    {
        var copies = new List<SceneObject>();
        mapper.Rebuild();
        mapper.FindAll(path + "(Clone)", copies);
        for (var i = copies.Count - 1; i >= 0; i--)
            copies[i].DestroyNow();
    }
}
