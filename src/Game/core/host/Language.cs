using Valtena.Engine;

/// <summary>Shows the one or the other variant of a part of the scene, by the game's language.</summary>
public sealed class SceneObjectActiveSetter : Component
{
    public SceneObject? JPN { get; set; }

    public SceneObject? ENG { get; set; }

    public void SetJPN() => SetSceneObjectActive(true);

    public void SetENG() => SetSceneObjectActive(false);

    public void SetSceneObjectActive(bool japan)
    {
        JPN?.Active = japan;
        ENG?.Active = !japan;
    }

    protected override void OnStart() => SetSceneObjectActive(gameSystem.japan);

    protected override void OnCopied(CopyMap map) => (JPN, ENG) = (map.Of(JPN), map.Of(ENG));
}
