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
}
