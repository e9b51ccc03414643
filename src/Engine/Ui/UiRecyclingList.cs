namespace Valtena.Engine.Ui;

/// <summary>
/// A vertical list that makes rows only for the entries in view and uses them again while scrolling. An entry's
/// initializer runs at every binding, with the row that will show it and the entry's number. Padding and spacing are
/// those of the layout on the view's content, which the list then places itself. The row template is hidden.
/// </summary>
public sealed class UiRecyclingList<T> where T : IMappedElement, new()
{
    /// <summary>Entry of a row that shows nothing.</summary>
    const int Free = -1;

    sealed class Row(T element, UiRect rect)
    {
        public readonly T Element = element;
        public readonly UiRect Rect = rect;
        public int Entry = Free;
    }

    readonly UiScrollView view;
    readonly SceneObject template;
    readonly List<Row> rows = [];
    Action<T, int>? initializer;
    UiLayout? layout;
    float top, step;

    public UiRecyclingList(UiScrollView view, T rowTemplate)
    {
        this.view = view;
        template = rowTemplate.Mapper.Root;
        template.Active = false;
        view.Moved = Bind;
    }

    public int Count { get; private set; }

    /// <summary>The first entry in view.</summary>
    public int First { get; private set; }

    /// <summary>The entry behind the last one in view.</summary>
    public int End { get; private set; }

    /// <summary>Replaces all entries. The rows in view are bound before this returns.</summary>
    public void SetEntries(int count, Action<T, int> initializer)
    {
        if (view.Content is not { } content)
            return;
        Release();
        Count = Math.Max(0, count);
        this.initializer = initializer;
        var rowHeight = template.Rect?.Height ?? 0;
        var (spacing, bottom) = (0f, 0f);
        layout = content.Object.Get<UiLayout>();
        if (layout != null)
        {
            layout.Enabled = false;
            (spacing, top, bottom) = (layout.Spacing.Y, layout.Padding.W, layout.Padding.Y);
        }
        step = MathF.Max(1, rowHeight + spacing);
        content.SetSize(null, top + bottom + MathF.Max(0, Count * step - spacing));
        view.Clamp();
        Bind();
    }

    /// <summary>The row that shows an entry; none while the entry is out of view.</summary>
    public T? Find(int entry) => entry >= First && entry < End && RowOf(entry) is { } row ? row.Element : default;

    /// <summary>Binds the visible rows again.</summary>
    public void Refresh()
    {
        foreach (var row in rows)
            if (row.Entry != Free)
                initializer?.Invoke(row.Element, row.Entry);
    }

    public void Destroy()
    {
        Release();
        for (var i = rows.Count - 1; i >= 0; i--)
            if (rows[i].Rect.Exists())
                rows[i].Rect.Object.DestroyNow();
        rows.Clear();
        Count = First = End = 0;
        if (view.Moved == Bind)
            view.Moved = null;
    }

    /// <summary>Gives every entry in view a row.</summary>
    void Bind()
    {
        var scrolled = view.Measure().Scrolled.Y - top;
        First = Math.Clamp((int)MathF.Floor(scrolled / step), 0, Count);
        End = Math.Clamp((int)MathF.Ceiling((scrolled + view.ViewSize.Y) / step), First, Count);
        foreach (var row in rows)
            if (row.Entry != Free && (row.Entry < First || row.Entry >= End))
                Release(row);
        for (var entry = First; entry < End; entry++)
            if (RowOf(entry) == null)
                Show(entry);
    }

    void Show(int entry)
    {
        var row = RowOf(Free) ?? MakeRow();
        row.Entry = entry;
        row.Rect.Object.Active = true;
        Place(row);
        (row.Element as IReusedElement)?.Activate();
        initializer?.Invoke(row.Element, entry);
    }

    Row MakeRow()
    {
        var copy = template.Copy(view.Content!.Object);
        var element = new T();
        element.Initialize(UiMapper.Of(copy));
        var row = new Row(element, copy.Rect!);
        rows.Add(row);
        return row;
    }

    void Place(Row row)
    {
        var rect = row.Rect;
        var content = view.Content!.Local;
        var place = rect.LocalPosition;
        if (layout != null && rect.AnchorMin.X == rect.AnchorMax.X)
        {
            var (left, right) = (content.X + layout.Padding.X, content.Right - layout.Padding.Z);
            place.X = left + (right - left - rect.Width) * layout.Gather.X + rect.Pivot.X * rect.Width;
        }
        place.Y = content.Bottom - top - row.Entry * step - rect.Height * (1 - rect.Pivot.Y);
        rect.LocalPosition = place;
    }

    Row? RowOf(int entry)
    {
        foreach (var row in rows)
            if (row.Entry == entry)
                return row;
        return null;
    }

    void Release()
    {
        foreach (var row in rows)
            if (row.Entry != Free)
                Release(row);
    }

    static void Release(Row row)
    {
        row.Entry = Free;
        (row.Element as IReusedElement)?.Deactivate();
        if (row.Rect.Exists())
            row.Rect.Object.Active = false;
    }
}
