using Valtena.Engine;

/// <summary>Moves figures along their ways.</summary>
public partial class CharaMoveManager : Component
{
    public void AllCharaMoveDataClear() { } // later: stops them
}
