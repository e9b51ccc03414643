using Valtena.Engine;

/// <summary>Shadows and marks that follow one of a fighter's bones.</summary>
public partial class BoneStalkerXZ : Component
{
    public void boneTransRelease() { } // later: follows nobody any more
}
