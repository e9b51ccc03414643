/// <summary>The menu over the field: its keys on the field, and what the core does while its screens are open.</summary>
public partial class gameSystem
{
    /// <summary>One step on the field. 1 when the menu took it, 0 when the player goes on.</summary>
    public int FieldMenuCtrl(GameLib app) => 0; // later: the keys of the menu, the maps and the buttons

    /// <summary>The story keeps the menu closed.</summary>
    public bool IsFieldMenuLock(GameLib app) => false; // later: a flag of the story

    public void TopMenuInit(GameLib app) { } // later: opens it
    public void TopMenuDataInit(GameLib app) { } // later: what its screens are told at the start
    void TopMenuCtrl(GameLib app) { } // later: one step of it while it is open
    void TopMenuEnd(GameLib app) { } // later: lights, effects and keys as before
    void menu_stat_img_load(GameLib app) { } // later: loads portraits once it is open

    /// <summary>No key of the screen is pressed or asked for any more.</summary>
    public void sys_key_req_init() { } // later: lets them go

    /// <summary>Tells why something is not possible now.</summary>
    public void SetFieldDialog(GameLib app, string text) { } // later: opens the text dialog

    /// <summary>The core's side of the save screen that the field opens.</summary>
    void FieldMenuSaveInit(GameLib app) { } // later: keeps the phase to come back to

    /// <summary>What the screen of the world map is opened with.</summary>
    public int[] GetParamMenuWorldMap(GameLib app) => [0, 0, 0]; // later: the country and the next place

    /// <summary>The reward of a sub-quest waits.</summary>
    public bool SubQuestClearCheck(GameLib app, bool dailyChk, bool dailyOnly) => false; // later: asks each quest

    /// <summary>Goal and place of the quest under way.</summary>
    public string[] GetNowQuestText(GameLib app) => ["", ""]; // later: from the quest book

    /// <summary>What the guide says now.</summary>
    public string GetCharWordText(GameLib app) => ""; // later: by a variable of the story

    /// <summary>One step of a shop that a script has opened.</summary>
    public void menu_shop_ctrl(GameLib app) { } // later: one step of a shop
}
