using System.Numerics;

namespace Valtena.Engine;

/// <summary>A place on a figure for those who follow it: its object goes with a part.</summary>
public sealed class FigureBone : Component
{
    const float Lags = 0.12f;

    int joint = -1;
    Vector3 size;

    /// <summary>The part with whose joint it goes. Without one it follows the whole figure over the ground, after a while.</summary>
    public string Part { get; set; } = "";

    /// <summary>From that joint, in units of the drawing, y down.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Stays on the ground, and shrinks while the figure is above it.</summary>
    public bool IsShadow { get; set; }

    public void Follow(JointedFigure figure)
    {
        const float Highest = 300, Least = 0.4f;
        if (figure.Skeleton is not { } skeleton)
            return;
        if (Part.Length == 0)
        {
            var ground = new Vector3(figure.IsMirrored ? -figure.Offset.X : figure.Offset.X, 0, 0) * figure.Unit;
            Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, ground, Lags);
            return;
        }
        if (joint < 0)
            (joint, size) = (skeleton.JointOf(Part), Transform.LocalScale);
        var place = figure.PointAt(joint, Offset);
        if (IsShadow)
        {
            place.Y = 0;
            Transform.LocalScale = size * Math.Clamp(1 + figure.Offset.Y / Highest, Least, 1);
        }
        if (place != Transform.LocalPosition)
            Transform.LocalPosition = place;
    }
}
