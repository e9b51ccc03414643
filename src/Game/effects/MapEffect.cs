using Valtena.Engine;

/// <summary>A soft coloured glow on the map.</summary>
public partial class MapEffect : Component
{
    /// <summary>Null when it cannot be made.</summary>
    public static MapEffect? Create(int efeID, float x, float y, float z) => null; // later: makes it

    public void SetPosition(float x, float y) { } // later: moves it
    public void SetAlpha(float alpha) { } // later: sets it
    public void SetColor(Color color) { } // later: sets it

    /// <summary>Fades to an opacity within some frames.</summary>
    public void OnFade(float next, int time) { } // later: fades

    /// <summary>A frame passes.</summary>
    public void OnUpdate() { } // later: fades and glows

    public static void AllDelete(MapEffect?[] effects) { } // later: the glows of the map
}
