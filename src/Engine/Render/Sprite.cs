using System.Numerics;

namespace Valtena.Engine;

/// <summary>
/// A cut from a texture: rectangle from the top left in units (see <see cref="Texture.Scale"/>), pivot from 0 to 1
/// (0, 0 = bottom left), and the margins (left, bottom, right, top) of a picture that is cut in nine.
/// </summary>
public sealed record Sprite(Texture Texture, Rect Cut, Vector2 Pivot = default, Vector4 Border = default)
{
    public string Name { get; init; } = "";
}
