/// <summary>The cursor that keys and pads move over the core's own buttons. What it does on a grid stands in KeyCursorGrids.</summary>
public partial class gameSystem
{
    /// <summary>Starts on a cell of a grid of hard_key_tbl. A size of 0 is the grid's own.</summary>
    public void hard_key_init(GameLib app, int key_tbl_idx, int fast_x, int fast_y, int max_x, int max_y) { } // later: starts there

    /// <summary>Goes to the first cell with a value.</summary>
    public void hard_key_move(GameLib app, int chg_num) { } // later: goes there
}
