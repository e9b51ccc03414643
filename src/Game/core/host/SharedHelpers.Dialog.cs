/// <summary>The core's own message dialog.</summary>
public partial class gameSystem
{
    /// <summary>Draws the open dialog and closes it when the player confirms. 0 when none is open, else 1.</summary>
    public int drawDialog(GameLib app) => default;
}
