/// <summary>Premium stones. All games share them; they have a record of their own.</summary>
public partial class gameSystem
{
    public int kakin_dat_get(GameLib app) => 0; // later: how many there are

    /// <summary>Adds, or pays below 0.</summary>
    public void kakin_dat_add(GameLib app, int num, int save_flg) { } // later: within 0 and 99,999
    public void KakinAdd(GameLib app, int add, int savFlg = 0) => kakin_dat_add(app, add, savFlg);
    public void kakin_dat_set(GameLib app, int num, int save_flg) { } // later: sets the balance
    public void kakin_point_add(GameLib app, int addPoint, int req) { } // later: at once, or with the next step
    public void kakin_point_add_ctrl(GameLib app) { } // later: adds what waits
    public void kakin_point_set(GameLib app, int setPoint, int set_flg) { } // later: adds, or sets the balance
    public void kakin_dat_init(GameLib app) { } // later: empties the ledger
    public void kakin_dat_read(GameLib app) { } // later: reads its record

    /// <summary>Saves what a purchase has changed.</summary>
    public void kakin_game_save(GameLib app) => requestSaveKakinShop(app, false);

    /// <summary>The party has not yet seen that the shop saves by itself.</summary>
    public bool check_first_kakin(GameLib app) => false; // later: a byte of the system record
    public void set_first_kakin(GameLib app) { } // later: a byte of the system record

    // Pictures of the shop
    public void KakinImagePtnSet(GameLib app) { } // later: loads them
    public void KakinImageDelete(GameLib app) { } // later: lets them go
}
