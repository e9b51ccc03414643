/// <summary>One step of the game: devices, sound, keys, and the phase that the game is in.</summary>
public partial class gameSystem
{
    public void game_exec() { }

    public void paint(GameLib app) { }

    /// <summary>Whole seconds since the program began, as milliseconds.</summary>
    public static long currentTimeMillis() => default;
}
