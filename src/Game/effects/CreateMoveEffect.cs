using Valtena.Engine;

/// <summary>An effect that moves over the screen, like the banner with a place's name.</summary>
public partial class CreateMoveEffect : Component
{
    /// <summary>Null when it cannot be made.</summary>
    public static SceneObject? CreateParticle(int efeID, int x, int y, int layer) => null; // later: makes it

    /// <summary>Moves its object from one place to another, in seconds.</summary>
    public void Init(float delayTime, float waitTime, float start_x, float start_y, float end_x, float end_y, float moveTime) { } // later: moves it
}
