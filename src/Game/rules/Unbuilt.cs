// What others need of the rules. Whoever builds it takes the line here away.

public partial class gameSystem
{
    // The ledger of premium stones
    void kakin_dat_init(GameLib app) { } // later: empties it
    void kakin_dat_read(GameLib app) { } // later: reads its record
    void kakin_dat_set(GameLib app, int num, int save_flg) { } // later: sets the balance

    // Items
    void item_set(GameLib app, int num, int count, int eve) { } // later: how many of an item the party has
    void SetRouletteTicket(GameLib app) { } // later: roulette tickets, from the system record

    /// <summary>Finds out the grades of trophies; -1: of all.</summary>
    void trophy_data_chk(GameLib app, int idx) { } // later: the trophies

    void kakin_point_add_ctrl(GameLib app) { } // later: adds the premium stones that kakin_point_add_req holds
    void kakin_dat_add(GameLib app, int num, int save_flg) { } // later: adds premium stones

    int get_have_item_num(GameLib app, int num, int mode) => 0; // later: how many of an item the party has

    /// <summary>A parameter of a character.</summary>
    int chr_para_get(GameLib app, int chr, int mode, int styleIdx = 0) => 0; // later: reckons it
}

namespace DollSystem
{
    /// <summary>The rules of the dolls that fight beside their owners.</summary>
    public static partial class DollCtrl
    {
        public static void Init() { } // later: binds the rules to the core that has just started
    }
}
