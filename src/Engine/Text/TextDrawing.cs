using System.Numerics;

namespace Valtena.Engine;

/// <summary>How a line of text looks. Lengths are in em unless said otherwise.</summary>
public readonly record struct TextStyle(float Size, Color Color)
{
    public bool Bold { get; init; }

    public Color OutlineColor { get; init; }

    /// <summary>0: no outline.</summary>
    public float OutlineWidth { get; init; }

    public Color ShadowColor { get; init; }

    /// <summary>Zero: no shadow. y runs down.</summary>
    public Vector2 ShadowOffset { get; init; }

    /// <summary>Extra space between letters, in the units of the size.</summary>
    public float Spacing { get; init; }
}

/// <summary>Turns text into corners of a mesh.</summary>
public static class TextDrawing
{
    /// <summary>
    /// Appends one line with its top left at a place (y down), shadow and outline first, closing a run for each
    /// atlas page. Answers the width.
    /// </summary>
    public static float Append(Mesh mesh, FontSet fonts, ReadOnlySpan<char> text, Vector2 place, in TextStyle style)
        => throw new NotImplementedException();
}
