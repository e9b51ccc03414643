namespace Valtena.Engine.Ui;

/// <summary>
/// A vertical list that makes rows only for the entries in view and uses them again while scrolling. An entry's
/// initializer runs at every binding, with the row that will show it and the entry's number.
/// </summary>
public sealed class UiRecyclingList<T> where T : IMappedElement, new()
{
    public UiRecyclingList(UiScrollView view, T rowTemplate) => throw new NotImplementedException();

    public int Count => throw new NotImplementedException();

    /// <summary>Replaces all entries.</summary>
    public void SetEntries(int count, Action<T, int> initializer) => throw new NotImplementedException();

    /// <summary>Calls back for every row that exists now, with its entry's number.</summary>
    public void VisitRows(Action<T, int> visit) => throw new NotImplementedException();

    /// <summary>Binds the visible rows again.</summary>
    public void Refresh() => throw new NotImplementedException();

    public void Destroy() => throw new NotImplementedException();
}
