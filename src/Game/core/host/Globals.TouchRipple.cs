using Valtena.Engine;

/// <summary>Shows a ripple where a finger touches.</summary>
public partial class ParticleScript : Component // later: the visual effects fill it
{
}
