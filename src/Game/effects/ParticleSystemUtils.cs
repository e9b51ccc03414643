using Valtena.Engine;

public static class ParticleSystemUtils
{
    /// <summary>Seconds until the particles of an object begin, 0 without any. The times of everything else on it count from there.</summary>
    public static float GetStartDelay(SceneObject obj) => obj.Get<ParticleSystem>()?.Delay ?? 0;
}
