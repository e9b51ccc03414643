using Valtena.Engine;

/// <summary>Shows a ripple where a finger touches.</summary>
public partial class ParticleScript : Component
{
    public void make_particle(float x, float y) { } // later: makes it
}
