using Valtena.Engine;

/// <summary>Shadows and marks that follow a fighter.</summary>
public partial class ObjStalker : Component
{
    public void TagTransRelease() { } // later: follows nobody any more
}
