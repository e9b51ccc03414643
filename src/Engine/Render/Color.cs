using System.Numerics;

namespace Valtena.Engine;

/// <summary>A colour in gamma values, 0 to 1 each, not multiplied by its alpha. Brighter than 1 is allowed.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB.</summary>
    public static Color FromRgb(int rgb, float alpha = 1)
        => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    public static Color Mix(Color from, Color to, float t) => new(
        from.R + (to.R - from.R) * t,
        from.G + (to.G - from.G) * t,
        from.B + (to.B - from.B) * t,
        from.A + (to.A - from.A) * t);

    /// <summary>Nobody sees a difference.</summary>
    public bool IsLike(Color other) => Vector4.DistanceSquared(new(R, G, B, A), new(other.R, other.G, other.B, other.A)) < 1e-10f;

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);
}
