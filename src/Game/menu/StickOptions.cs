/// <summary>The options for sticks with keys of their own.</summary>
public partial class gameSystem
{
    /// <summary>Puts the cursor on a line, for some frames.</summary>
    public void check_dem_key_csr_pos_set(int num, int wait) { } // later: puts it there

    /// <summary>Finds the option that a line belongs to.</summary>
    public void selOpt_selOptNum_set(GameLib app, int selOption, int bseidx, sbyte[] idx_cnt_tbl, short[] syssave_idx_tbl) { } // later: finds it

    public void icade_opt_chk(GameLib app, sbyte[] idx_cnt_tbl, short[] syssave_idx_tbl, sbyte[] typ_tbl) { } // later: takes a button of the stick

    /// <summary>The colour of the chosen line, which glows.</summary>
    public int icade_fnt_col_get(GameLib app) => Rgb.White; // later: glows
}
