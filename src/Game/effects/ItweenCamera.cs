using Valtena.Engine;

/// <summary>Moves the battle's camera.</summary>
public partial class ItweenCamera : Component
{
    /// <summary>A short zoom when a blow lands.</summary>
    public void HitMove() { } // later: zooms
    public void EndMove() { } // later: ends the movement under way
}
