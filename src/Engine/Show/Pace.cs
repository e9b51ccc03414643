namespace Valtena.Engine;

/// <summary>
/// How fast figures and effects move: 1 usually, 0 while a blow is held. Whoever slows them does so while he lives and is active, and the
/// slowest counts. The game's own steps go on.
/// </summary>
public sealed class Pace
{
    readonly List<(Component Owner, float Speed)> claims = [];

    public float Now
    {
        get
        {
            var slowest = 1f;
            for (var i = claims.Count - 1; i >= 0; i--)
                if (claims[i].Owner.IsDestroyed)
                    claims.RemoveAt(i);
                else if (claims[i].Owner.IsActive)
                    slowest = Math.Min(slowest, claims[i].Speed);
            return slowest;
        }
    }

    /// <summary>Takes the place of what the same owner has asked for.</summary>
    public void Slow(Component owner, float speed)
    {
        Release(owner);
        claims.Add((owner, Math.Max(speed, 0)));
    }

    public void Release(Component owner)
    {
        for (var i = claims.Count - 1; i >= 0; i--)
            if (claims[i].Owner == owner)
                claims.RemoveAt(i);
    }
}
