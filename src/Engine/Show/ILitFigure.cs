namespace Valtena.Engine;

/// <summary>A figure that can stand out from its surroundings, or step back into them.</summary>
public interface ILitFigure
{
    /// <summary>A light edge around all of it, in units of the drawing. 0: none.</summary>
    float RimWidth { get; set; }

    /// <summary>What falls on it: multiplied into its colour, which belongs to whoever fades and tints it.</summary>
    Color Light { get; set; }
}
