using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>One finger or the mouse, as controls see it.</summary>
public sealed class Pointer
{
    public int Id { get; internal set; }

    /// <summary>Pixels of the picture from the top left.</summary>
    public Vector2 Place { get; internal set; }

    /// <summary>Movement since the last frame, in canvas units, y up.</summary>
    public Vector2 Delta { get; internal set; }

    public SceneObject? PressedObject { get; internal set; }

    public bool IsDragging { get; internal set; }
}

public interface IPointerDown { void OnPointerDown(Pointer pointer); }

/// <summary>Goes to the object that got the press, wherever the pointer is now.</summary>
public interface IPointerUp { void OnPointerUp(Pointer pointer); }

public interface IPointerEnter { void OnPointerEnter(Pointer pointer); }

public interface IPointerExit { void OnPointerExit(Pointer pointer); }

/// <summary>Press and release on the same control.</summary>
public interface IPointerClick { void OnPointerClick(Pointer pointer); }

public interface IBeginDrag { void OnBeginDrag(Pointer pointer); }

public interface IDrag { void OnDrag(Pointer pointer); }

public interface IEndDrag { void OnEndDrag(Pointer pointer); }

/// <summary>
/// Sends pointer events to the topmost control under each pointer, by drawing order. Runs once a frame before all
/// other components; an object that does not handle an event passes it to its parents.
/// </summary>
public sealed class UiPointers : Component
{
    public override int Order => -1000;

    /// <summary>The topmost hit target at a place of the picture.</summary>
    public SceneObject? HitAt(Vector2 place) => throw new NotImplementedException();

    /// <summary>Whether any canvas took a pointer in this frame.</summary>
    public bool IsOverControl => throw new NotImplementedException();
}
