/*
 * Holds a local place, rotation and scale and works out the world matrix from them and the parents
 * when it is asked for. Setters store the local value and call Touch, which marks the matrices of
 * the tree below as stale; reading World rebuilds them up to the nearest fresh parent. A change of
 * parent must also end in Touch, as SceneObject.SetParent sees to.
 */
using System.Numerics;

namespace Valtena.Engine;

/// <summary>Place, rotation and size of a scene object, relative to its parent.</summary>
public sealed class Transform
{
    readonly SceneObject owner;
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    bool worldIsStale = true;

    internal Transform(SceneObject owner) => this.owner = owner;

    public SceneObject Object => owner;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; Touch(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; Touch(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Touch(); }
    }

    public Matrix4x4 World
    {
        get
        {
            if (worldIsStale)
            {
                // Row vectors are multiplied from the left, so a point is scaled first, then
                // turned, then moved, and only then goes through the parent's matrix.
                world = Matrix4x4.CreateScale(localScale)
                    * Matrix4x4.CreateFromQuaternion(localRotation)
                    * Matrix4x4.CreateTranslation(localPosition);
                if (owner.Parent != null)
                    world *= owner.Parent.Transform.World;
                worldIsStale = false;
            }
            return world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        // Under an unturned parent at x = 10 with scale 2, a world x of 14 is stored as (14 - 10)
        // / 2 = 2. If the parent's matrix has no inverse, as with a scale of 0, the value is taken
        // as local.
        set => LocalPosition = owner.Parent != null && Matrix4x4.Invert(owner.Parent.Transform.World, out var inverse)
            ? Vector3.Transform(value, inverse)
            : value;
    }

    /// <summary>
    /// Multiplied up through the parents on each read, without the cached matrix, so scales have no
    /// influence on it.
    /// </summary>
    public Quaternion Rotation
    {
        get => owner.Parent == null ? localRotation : owner.Parent.Transform.Rotation * localRotation;
        set => LocalRotation = owner.Parent == null ? value : Quaternion.Inverse(owner.Parent.Transform.Rotation) * value;
    }

    /// <summary>Takes the local place of another transform over.</summary>
    public void CopyFrom(Transform other)
    {
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localScale = other.localScale;
        Touch();
    }

    /// <summary>Chooses the local place so that the world place becomes <paramref name="target"/>.</summary>
    internal void PlaceInWorld(in Matrix4x4 target)
    {
        var local = target;
        if (owner.Parent != null && Matrix4x4.Invert(owner.Parent.Transform.World, out var inverse))
            local = target * inverse;
        // A matrix with shear cannot be split into the three parts. Then only the position is
        // taken, and rotation and scale stay as they were.
        if (Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
            (localScale, localRotation, localPosition) = (scale, rotation, position);
        else
            localPosition = local.Translation;
        Touch();
    }

    /// <summary>Marks this place and everything below it as moved.</summary>
    internal void Touch()
    {
        if (worldIsStale)
            return; // everything below is stale already: reading a child's place freshens its parents first
        worldIsStale = true;
        foreach (var child in owner.ChildList)
            child.Transform.Touch();
    }
}
