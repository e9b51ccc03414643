/// <summary>A cursor that keys move through a list or a grid.</summary>
public partial class gameSystem
{
    public void sel_ctrl_init(GameLib app, int vec, int sel, int max) { }

    /// <summary>Moves the cursor by the keys of the frame and answers the entry that it is on.</summary>
    public int sel_ctrl(GameLib app) => default;
}
