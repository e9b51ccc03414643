using Valtena.Engine;

/// <summary>Figures of the battle by their numbers, for effects that move them or begin at one of their parts.</summary>
public static class FighterObjects
{
    /// <summary>Null while there is no such figure.</summary>
    public static Transform? Root(int figure)
        => (uint)figure < (uint)GSYS.obj_all_transform.Length && GSYS.obj_all_transform[figure] is [var root, ..] && IsThere(root) ? root : null;

    /// <summary>The first part of that name; null when the figure has none.</summary>
    public static Transform? Part(int figure, string name)
    {
        if (Root(figure) != null)
            foreach (var part in GSYS.obj_all_transform[figure]!)
                if (part.Object.Name == name && IsThere(part))
                    return part;
        return null;
    }

    public static Animator? AnimatorOf(int figure) => (uint)figure < (uint)GSYS.obj_animator.Length ? GSYS.obj_animator[figure].OrNull() : null;

    public static bool IsThere(Transform? transform) => transform != null && !transform.Object.IsDestroyed;
}
