using Valtena.Engine;

namespace Valtena.Game;

/// <summary>Puts the game into a runtime that has just opened.</summary>
public static class GameStart
{
    public static void Begin(Runtime runtime) => new SceneObject("camera").Add<Camera>(); // later: the host starts here
}
