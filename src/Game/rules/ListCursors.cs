/// <summary>Cursors that scroll: an entry and the first one shown. Moved by the keys of the frame.</summary>
public partial class gameSystem
{
    public void item_csr_move_sub(
        GameLib app, ref int csr, ref int top, int rows, int count, int columns, bool isSound) { } // later: moves it, as item_csr_mode says
    public void item_csr_ctrl(GameLib app, int rows, int count, int columns, bool isSound) { } // later: moves the cursor of the items
    public void item_csr_ctrl2(GameLib app, int rows, int count, int columns) { } // later: moves the cursor of the items
    public void opt_csr_ctrl(GameLib app, int rows, int count) { } // later: moves the cursor of the options
}
