using Valtena.Engine;

// Types that the work record refers to and whose contents other topics own. The owners add their parts.

/// <summary>A soft coloured glow on the map.</summary>
public partial class MapEffect : Component // later: the visual effects fill it
{
}

/// <summary>Particle effects that map code has placed.</summary>
public partial class MapParticleManager // later: the visual effects fill it
{
}

namespace RoREZ.Info
{
    public partial class Item
    {
        /// <summary>One result of a cooking.</summary>
        public partial class CookingData // later: the item model fills it
        {
        }
    }
}
