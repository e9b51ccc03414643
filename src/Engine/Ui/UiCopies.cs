namespace Valtena.Engine.Ui;

/// <summary>
/// Copies of a template element beside it, named "X(Clone)", in creation order. The template itself is hidden.
/// </summary>
public sealed class UiCopies<T> where T : IMappedElement, new()
{
    readonly List<SceneObject> made = [];

    public UiCopies(T template)
    {
        Template = template;
        template.Mapper.Root.Active = false;
    }

    public T Template { get; }

    /// <summary>Removes earlier copies and opens an edit. Dispose it to close, also when something fails in between.</summary>
    public Edit OpenCleared()
    {
        for (var i = made.Count - 1; i >= 0; i--)
            made[i].DestroyNow();
        made.Clear();
        return new Edit(this);
    }

    public sealed class Edit : IDisposable
    {
        readonly UiCopies<T> copies;

        internal Edit(UiCopies<T> copies) => this.copies = copies;

        public T Create()
        {
            var original = copies.Template.Mapper.Root;
            var copy = original.Copy(original.Parent);
            copies.made.Add(copy);
            copy.Active = true;
            var element = new T();
            element.Initialize(UiMapper.Of(copy));
            return element;
        }

        /// <summary>Places the copies when a layout holds them.</summary>
        public void Dispose() => copies.Template.Mapper.Root.Parent?.Get<UiLayout>()?.Apply();
    }
}
