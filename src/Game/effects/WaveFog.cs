using Valtena.Engine;

/// <summary>Coloured fog in waves.</summary>
public partial class WaveFog : Component
{
    public void SetParamater(Color color, float blend, float waveSpeed, float waveWidth) { } // later: shows it
}
