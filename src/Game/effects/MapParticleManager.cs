/// <summary>Particle effects that map code has placed.</summary>
public partial class MapParticleManager
{
    public static void AllDelete() { } // later: particles of the map
}
