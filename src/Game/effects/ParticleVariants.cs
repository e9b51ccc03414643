using Valtena.Engine;

/// <summary>Another size of the same object's particles outside of fights: an effect serves the menu, too.</summary>
public sealed class MenuEfeSizeChg : EffectPart
{
    public float ChangeScale { get; set; } = 1;

    protected override void Prepare()
    {
        if (!gs.gameLibWork.battle_flg && Object.Get<ParticleSystem>() is { } particles)
            particles.Size *= ChangeScale;
    }
}

/// <summary>The picture of the same object's particles by the game's language: words that fly.</summary>
public sealed class ParticleMaterialSetter : Component
{
    public Sprite? Japanese { get; set; }

    public Sprite? English { get; set; }

    public void SetJPN() => Object.Get<ParticleSystem>()?.Sprite = Japanese;

    public void SetENG() => Object.Get<ParticleSystem>()?.Sprite = English;

    protected override void OnStart()
    {
        if (gameSystem.japan)
            SetJPN();
        else
            SetENG();
    }
}
