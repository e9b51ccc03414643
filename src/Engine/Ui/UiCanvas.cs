using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// The root of a tree of controls. It fits a reference size into the picture, draws the tree in child order in one
/// pass at the picture's own sharpness, and rebuilds only what changed.
/// </summary>
public sealed class UiCanvas : Renderer
{
    public Vector2 ReferenceSize { get; set; } = new(1136, 640);

    /// <summary>0: the reference width fits the picture's width; 1: height fits height.</summary>
    public float Match { get; set; } = 1;

    /// <summary>Pixels of the picture for one unit.</summary>
    public float Scale => throw new NotImplementedException();

    /// <summary>Width and height of the canvas in units.</summary>
    public Vector2 Size => throw new NotImplementedException();

    protected internal override void Draw(DrawList list, Camera camera) => throw new NotImplementedException();
}
