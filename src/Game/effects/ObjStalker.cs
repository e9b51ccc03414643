using System.Numerics;
using Valtena.Engine;

/// <summary>Keeps an effect or a shadow on a fighter.</summary>
public sealed class ObjStalker : Component
{
    public Transform? tagTrs;

    public Vector3 ofset_pos { get; set; }

    /// <summary>A shadow, twice as large as whom it follows.</summary>
    public bool isKageMode { get; set; }

    /// <summary>It stays at one height.</summary>
    public bool isLockPosY { get; set; }
    public float lockPosY { get; set; } = 0.025f;

    public void TagTransRelease() => tagTrs = null;

    protected override void OnAfterFrame()
    {
        if (!FighterObjects.IsThere(tagTrs))
            return;
        var place = tagTrs!.Position + ofset_pos;
        Transform.Position = isLockPosY ? place with { Y = lockPosY } : place;
        if (isKageMode)
            Transform.LocalScale = 2 * tagTrs.LocalScale;
    }
}
