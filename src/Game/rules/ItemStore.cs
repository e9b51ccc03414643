/// <summary>What the party owns. A key item's number counts from 414 where eveMode is 1.</summary>
public partial class gameSystem
{
    // Counts

    public int item_get(GameLib app, int num, int eveMode = 0) => 0; // later: how many there are
    public int item_get_work(sbyte[] flags, int num, int eveMode = 0) => 0; // later: the same in other flags
    public void item_set(GameLib app, int num, int count, int eveMode) { } // later: how many there are from now on
    public void item_add(GameLib app, int num, int amount, int eveMode = 0) { } // later: adds without a limit

    /// <summary>Takes (0) or gives (1) item_chk_cnt pieces, or asks whether they are there (2). 1 for yes. Flag 2 is 2 when there is
    /// no room; 3 only asks that. With pTicketSet tickets go to those that all games share.</summary>
    public int item_chk(GameLib app, int num, int flg, bool pTicketSet = false) => 0; // later: by the mode
    public void item_sub(GameLib app, int num, int count) { } // later: takes some away

    /// <summary>How many there are, with what the party wears; with onlyHeld (1) without it.</summary>
    public int get_have_item_num(GameLib app, int num, int onlyHeld) => 0; // later: counts them
    public int get_item_group(int num) => 0; // later: 0 used up, 1 weapons, 2 other gear, 414 key items
    public int get_item_max(int num) => num == 999 ? 1 : 99;

    // Used and key items, in the order in which they were found
    public bool have_item_list_chk(GameLib app, int num) => false; // later: whether the list has it
    public void have_item_list_add(GameLib app, int num) { } // later: puts it at the end
    public void have_item_list_reset(GameLib app) { } // later: drops what is used up

    // The work list of menus and battle
    public void item_list_make(GameLib app, int group) { } // later: fills it
    public void item_reset(GameLib app, int rows, int columns, int mode) { } // later: fills it for the menu's tab
    public int have_item_list_idx_get(GameLib app, int num, int isWorkList) => -1; // later: an item's place in it
    public int HaveSkillListFlgChk(GameLib app, int flg) => -1; // later: place of the first skill with an effect
    public void item_get_mission_chk(GameLib app) { }
    public void q_save(GameLib app) { }
    public int bos_pal_num_get(GameLib app) => -1;

    /// <summary>A cup of the arena, at a rank, is open.</summary>
    public bool GetArenaCupAllow(GameLib app, int cup, int rank) => false; // later: reads its flag
    public bool IsEmyZukanTouroku(GameLib app, int enemy) => false; // later: whether the bestiary has it
}
