/// <summary>Shops that scripts open, and notices that they post.</summary>
public partial class gameSystem
{
    /// <summary>Opens a shop; rorez: from the screens.</summary>
    public void shop_req(
        GameLib app, int mode, int shopID, int shopLV, int sell, int sell_mode, bool rorez) { } // later: sets it up and opens the screens
    public void menu_shop_init(GameLib app, int mode, int shopID, int shopLV, int sell, int sell_mode, bool rorez) { } // later: its goods
    public void set_shop_level_req(GameLib app, int shopIndex) { } // later: a shop has new goods
    public void set_notify_data(GameLib app, int index) { } // later: a notice of the table
}
