using HaveItem = RoREZ.Info.Item.HaveItem;

/// <summary>Items in battle.</summary>
public partial class gameSystem
{
    /// <summary>Items for one of the battle's tabs, 0 to 4.</summary>
    public List<HaveItem> GetBtlHaveItemList(GameLib app, int tab) => []; // later: held items of the tab
    public void menu_item_ctrl(GameLib app, int actChrIdx) { } // later: begins what was chosen on the screen
    public void btl_use_item(GameLib app, int itemID, int actChrIdx) { } // later: goes on to the choice of a target, or tells why not
    public void RoREZSoftkeyOff(GameLib app) { } // later: hides the soft keys
    public void menu_item_draw(GameLib app) => draw_menu_back(app, 0xFFFF, 0);
}
