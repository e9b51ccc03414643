// What others need of the menus and the saved records. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Notes when a pause began, by both clocks.</summary>
    public void suspendTimeSave() { } // later: the guard against turned clocks

    public void keepUtcTimeReset(GameLib app) { } // later: takes the time anew

    /// <summary>Plants on the farm do not grow back to front.</summary>
    public void ueki_time_reset_chk(GameLib app) { } // later: corrects their times

    /// <summary>Ends every load: the map comes next.</summary>
    void load_set(GameLib app, bool qflg) => app.gamPha = Pha.MapLoad; // later: names, clocks, the slot used last, the message log

    /// <summary>Milliseconds of play.</summary>
    long now_get_game_time(GameLib app) => get_game_time(app); // later: with the time since the game was loaded

    /// <summary>Once a day, something for those who play.</summary>
    void reward_daily_bonus_chk(GameLib app) { } // later: the daily bonus

    void quest_clear_reset(GameLib app) { } // later: lists of quests

    /// <summary>Shoes that call enemies do not work after a load.</summary>
    void YobiyoseShoesReset(GameLib app) { } // later: special shoes

    /// <summary>Enters a monster in the bestiary.</summary>
    void mon_zukan_set(GameLib app, int mon_num) { } // later: the bestiary

    /// <summary>Which button lies on the field beside the leader; 0 for none.</summary>
    int select_btn_typ_get(GameLib app) => 0; // later: by vehicle and place

    bool IsSoftKeyDraw(GameLib app) => true; // later: false while an event or an airship is under way

    /// <summary>Opens the core's own dialog with a text; "rewrite" draws the open one.</summary>
    void dialog(GameLib app, string bstr) { } // later: the dialog

    // The menu over the field
    void TopMenuCtrl(GameLib app) { } // later: one step of it while it is open
    void TopMenuEnd(GameLib app) { } // later: lights, effects and keys as before
    void menu_stat_img_load(GameLib app) { } // later: loads portraits once it is open
    void menu_shop_ctrl(GameLib app) { } // later: one step of a shop

    // Where the pad lies on the screen
    void menu_setting_init(GameLib app) { } // later: begins with the place in the options
    int menu_setting_ctrl(GameLib app, int retFlg) => 1; // later: moves it; not 0 at the end
    void menu_setting_draw(GameLib app) { } // later: draws it
    void menu_setting_ret(GameLib app) { } // later: keeps the place

    /// <summary>Begins the way to a place, or to a quest's (see GCOM_WORP_MODE).</summary>
    void menu_warp_exec(GameLib app, int mapID, int mode) { } // later: asks for the other map

    // Buttons on the field
    bool FieldBtnDraw(GameLib app) => false; // later: draws them; true when soft keys are to be drawn with them
    void FieldMenuBtnDraw(GameLib app, int wx, int wy) { } // later: the button of the menu
    void MenuSoftButtonDrawPtn(GameLib app, int iconIdx, int mjIdx, int buttonMode, int key, int rgb, bool isActive = true) { } // later: a button with a drawn caption
}

namespace RoREZ
{
    public sealed partial class Bridge
    {
        public static partial class SaveLoad
        {
            /// <summary>The finished game was saved, or the player does not want to.</summary>
            public static bool IsClearSaveEnd; // later: the save screen sets it
        }
    }
}
