using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A part of a screen, bound to the part of its template that shows it. It finds what it needs once, in
/// <see cref="OtherInit"/>, and holds no data of the game: screens push that into it.
/// </summary>
public class UiElementsBase : IMappedElement
{
    /// <summary>Binds nothing yet: for elements that need more than a template, and for those that are made by a path.</summary>
    public UiElementsBase() { }

    /// <summary>The fields of derived classes hold their first values when <see cref="OtherInit"/> runs.</summary>
    public UiElementsBase(UiMapper mapper) => Initialize(mapper);

    public UiMapper Mapper { get; private set; } = null!;

    public SceneObject Root { get; private protected set; } = null!;

    /// <summary>A number of the owner's choice, such as the place in a list.</summary>
    public int Id { get; protected set; }

    public void Initialize(UiMapper mapper)
    {
        Mapper = mapper;
        Root = mapper.Root;
        OtherInit();
        Bound();
    }

    public virtual void SetId(int id) => Id = id;

    /// <summary>Finds the parts. They are all there: the template is complete.</summary>
    protected virtual void OtherInit() { }

    private protected virtual void Bound() { }

    public UiText GetText(string path) => Mapper.Get<UiText>(path);

    public SceneObject GetObj(string path) => Mapper.Get(path);

    public UiImage GetImage(string path) => Mapper.Get<UiImage>(path);

    public UiMapper GetMapper(string path) => Mapper.GetMapper(path);

    public UiButton GetUiButton(string path, int id) => new(GetObj(path), id);
}
