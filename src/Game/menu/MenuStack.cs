/// <summary>The core's own menus, one over the other, and its dialog.</summary>
public partial class gameSystem
{
    void menu_init() { } // later: no menu is open

    /// <summary>Closes the menu on top.</summary>
    public void kill_menu(GameLib app) { } // later: closes it

    /// <summary>Runs one of the four steps of the menu on top: 0 control, 1 drawing, 2 the way back, 3 after its fade.</summary>
    public void menu_exec(GameLib app, int idx) { } // later: runs it

    /// <summary>Opens the core's own dialog with a text; "rewrite" draws the open one.</summary>
    public void dialog(GameLib app, string bstr) { } // later: the dialog
}
