using Valtena.Engine;

/// <summary>Effects that nobody waits for and that belong to no fight: on the map, on the screen, on a figure's hand.</summary>
public static class LooseEffect
{
    /// <summary>Null when there is none of that number. It is as loud as the player wants.</summary>
    public static SceneObject? Make(int number) => Make(gameSystem.PathOfEffect(number), null);

    public static SceneObject? Make(string path, SceneObject? parent)
    {
        if (uGUIObject.Templates?.Create(path, parent) is not { } made)
            return null;
        var volume = Glb.Wk.game_system.GetEffectSeVolume(-1);
        var sounds = new List<AudioSource>();
        made.CollectInTree(sounds, includeInactive: true);
        foreach (var sound in sounds)
            sound.Volume = volume;
        var later = new List<SeWait>();
        made.CollectInTree(later, includeInactive: true);
        foreach (var sound in later)
            sound.set_vol = volume;
        return made;
    }
}
