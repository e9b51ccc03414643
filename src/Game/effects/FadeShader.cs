using Valtena.Engine;

/// <summary>A picture that dissolves into the next one.</summary>
public partial class FadeShader : Component
{
    public void FadeIn(int time) { } // later: fades
    public void FadeOut(int time) { } // later: fades
}
