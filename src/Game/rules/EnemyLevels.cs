/// <summary>What enemies can do at a level.</summary>
public partial class gameSystem
{
    public void BtlEmySet(GameLib app, int tbl_idx) { } // later: loads the group into the rows of enemies

    /// <summary>A parameter (0 hit points ... 6 experience, 7 gold) at a level, of an enemy that has a share of it in percent.</summary>
    public int BtlEmyDataGet(GameLib app, int stat_percent, int lv, int get_mode) => 0; // later: by the table
    public int[] GetBtlEmyParamLvTbl(GameLib app, int idx, int lv) => new int[8]; // later: the level for each parameter
    public bool tougijyou_monster_chk(int emy_no) => false; // later: whether it is only met in the arena
    public bool IsBtlDefaultHantenEmy(int model_no) => false; // later: whether its model is shown mirrored
}
