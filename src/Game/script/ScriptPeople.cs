/// <summary>People that a script puts on the map.</summary>
public partial class gameSystem
{
    public void char_make_ctrl(GameLib app) { } // later: makes and removes them by the lists
    public void mes_chr_make_chk(GameLib app) { } // later: the same when a flag or variable has changed

    // Other things there

    /// <summary>Decorations that the script has asked for.</summary>
    public int ChrSprCnt;
    public void sub_mst_make_ctrl(GameLib app) { } // later: monsters
    public void sub_obj_make_ctrl(GameLib app) { } // later: objects
    public void kotei_flo_free(GameLib app, int num) { } // later: a moving floor is free again
    public int kakoi_hit_chk(GameLib app, int num) => -1; // later: the enclosure that a character is in

    // Numbers by which scripts name people
    public int gchr_idx_chg(GameLib app, int num) => num; // later: the character's place on the map
    public int GetChrIdxChgDataMax() => HenChrIdxChgTbl.Length;
    public int GetChrIdxChgData(int row, int column) => HenChrIdxChgTbl[row < HenChrIdxChgTbl.Length ? row : 0][column];
    public bool IsChrIdxChgHensu(int idx) => Array.Exists(HenChrIdxChgTbl, row => row[0] == idx);
    public int GetChrIdxChgNum(int idx) => Math.Max(0, Array.FindIndex(HenChrIdxChgTbl, row => row[0] == idx));
    public int chk_record_chridx(GameLib app, int chr) => -1; // later: where its place is remembered
    public bool sp_chr_save_chk(GameLib app) => false; // later: whether a remembered place is another

    // The party
    public void set_party_work(GameLib app, int top_chr) { } // later: who stands where behind the leader
    public int tairetu_idx_get(GameLib app, int chr, int savDat, int isBtlAll) => -1; // later: a character's place in the order
    public void tairetu_tandoku_chk(GameLib app) { } // later: who is alone stands first
    public void tairetu_koritu_chk(GameLib app) => hen_player_reset(app);

    // Ships: 1 on water, 2 in the air
    public void world_ride_pos_set(GameLib app, int mode, int pos_mode, int value) { } // later: where it is: x, y, facing
    public void world_flg_ride_map_set(GameLib app, int mode, int value) { } // later: its map
}
