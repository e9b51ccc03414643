using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>One finger or the mouse, as controls see it.</summary>
public sealed class Pointer
{
    /// <summary>The mouse's <see cref="Id"/>; fingers have theirs from 0 up.</summary>
    public const int Mouse = -1;

    public int Id { get; internal init; }

    /// <summary>Pixels of the picture from the top left.</summary>
    public Vector2 Place { get; internal set; }

    /// <summary>Movement since the last frame, in canvas units, y up.</summary>
    public Vector2 Delta { get; internal set; }

    public SceneObject? PressedObject { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal Vector2 PressPlace;

    /// <summary>The topmost control below the pointer.</summary>
    internal SceneObject? Over;

    /// <summary>Gets the click when the pointer is let go on it.</summary>
    internal SceneObject? ClickObject;

    internal SceneObject? DragObject;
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

/// <summary>It lights up under the mouse while a click would do something.</summary>
public interface ILightsUp
{
    bool AnswersClicks { get; }

    /// <summary>Does what a click would. False where it matters on which part of the control one clicks.</summary>
    bool Click() => false;
}

/// <summary>The wheel turned over the control; away from the player is positive.</summary>
public interface IPointerWheel { void OnWheel(Pointer pointer, float turns); }
