using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A row of a long list: it shows other entries in turn.</summary>
public abstract class ReusableMappedObject : MappedObject, IReusedElement
{
    protected ReusableMappedObject() { }

    protected ReusableMappedObject(UiMapper mapper) : base(mapper) { }

    protected sealed override void OtherInit() => OtherInit(Mapper);

    /// <summary>Finds the parts that the row needs.</summary>
    protected virtual void OtherInit(UiMapper mapper) { }

    public abstract void Activate();

    public abstract void Deactivate();
}
