namespace Valtena.Engine;

/// <summary>Packs letters into large textures, in rows of like height. Pages are added as they are needed.</summary>
sealed class GlyphAtlas
{
    public const int PageSize = 2048;

    /// <summary>Rows are as high as a multiple of this, so that letters of nearly the same height share them.</summary>
    const int HeightStep = 8;

    sealed class Row(int page, int top, int height)
    {
        public readonly int Page = page, Top = top, Height = height;
        public int Used;
    }

    readonly List<Row> rows = [];
    readonly List<Texture> pages = [];
    readonly List<Material> materials = [];
    int usedHeight = PageSize;

    public IReadOnlyList<Texture> Pages => pages;

    public IReadOnlyList<Material> Materials => materials;

    public (int Page, Rect Cut) Add(DistanceField field)
    {
        var row = FindRow(field.Width, field.Height);
        var page = pages[row.Page];
        for (var y = 0; y < field.Height; y++)
            field.Pixels.AsSpan(y * field.Width, field.Width).CopyTo(page.Pixels.AsSpan((row.Top + y) * PageSize + row.Used));
        page.MarkChanged(row.Top, row.Top + field.Height);
        var cut = new Rect(row.Used, row.Top, field.Width, field.Height);
        row.Used += field.Width;
        return (row.Page, cut);
    }

    Row FindRow(int width, int height)
    {
        height = (height + HeightStep - 1) / HeightStep * HeightStep;
        foreach (var row in rows)
            if (row.Height == height && row.Used + width <= PageSize)
                return row;
        if (usedHeight + height > PageSize)
            AddPage();
        var opened = new Row(pages.Count - 1, usedHeight, height);
        usedHeight += height;
        rows.Add(opened);
        return opened;
    }

    void AddPage()
    {
        var page = new Texture(PageSize, PageSize, PixelKind.Distance, $"letters {pages.Count + 1}");
        pages.Add(page);
        materials.Add(new Material(Material.Text, page) { Name = page.Name });
        usedHeight = 0;
    }
}
