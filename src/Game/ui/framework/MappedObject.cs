using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>Something that shows itself through a part of a screen's template.</summary>
public class MappedObject : IMappedElement
{
    public MappedObject() { }

    public MappedObject(UiMapper mapper) => Initialize(mapper);

    /// <summary>Finds the parts; none before <see cref="Initialize"/>.</summary>
    public virtual UiMapper Mapper { get; private set; } = null!;

    public SceneObject Root { get; private set; } = null!;

    /// <summary>A number of the owner's choice, such as the row of a list.</summary>
    public int Id { get; private set; }

    public void SetID(int id) => Id = id;

    public virtual void Initialize(UiMapper mapper)
    {
        Mapper = mapper;
        Root = mapper.Root;
        OtherInit();
    }

    /// <summary>Finds the parts that the element needs.</summary>
    protected virtual void OtherInit() { }
}
