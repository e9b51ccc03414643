using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Rows of like elements: copies of one part of a template, and the entries of long lists.</summary>
public abstract partial class ViewBase
{
    /// <summary>New copies in their order. Earlier copies of the same layout go.</summary>
    public static List<T> CreateLayout<T>(UiCopies<T> layout, int count) where T : IMappedElement, new()
    {
        var made = new List<T>(Math.Max(count, 0));
        CreateLayout(layout, count, (element, _) => made.Add(element));
        return made;
    }

    /// <summary>Hands over each copy, with its place from 0, before the next one is made.</summary>
    public static void CreateLayout<T>(UiCopies<T> layout, int count, Action<T, int> action) where T : IMappedElement, new()
    {
        using var edit = layout.OpenCleared();
        for (var i = 0; i < count; i++)
            action(edit.Create(), i);
    }

    /// <summary>Copies the part at a path. It stays where it is, hidden, and its copies are made beside it.</summary>
    public static List<T> CreateLayout<T>(UiMapper mapper, string path, int count) where T : IMappedElement, new()
        => CreateLayout(new UiCopies<T>(mapper.GetElement<T>(path)), count);

    public static void CreateLayout<T>(UiMapper mapper, string path, int count, Action<T, int> action) where T : IMappedElement, new()
        => CreateLayout(new UiCopies<T>(mapper.GetElement<T>(path)), count, action);

    /// <summary>Replaces the entries of a list. The callback fills a row whenever the list shows an entry in it.</summary>
    public static void AddVerticalList<T>(UiRecyclingList<T> list, int count, Action<T> action) where T : IMappedElement, new()
        => list.SetEntries(count, (row, _) => action(row));

    /// <summary>The callback is also told which entry the row shows.</summary>
    public static void AddVerticalList<T>(UiRecyclingList<T> list, int count, Action<T, int> action) where T : IMappedElement, new()
        => list.SetEntries(count, action);
}
