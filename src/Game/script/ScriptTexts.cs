/// <summary>How numbers are read from texts with commands, and free places for notices.</summary>
public partial class gameSystem
{
    /// <summary>The number at a place of a text, up to one of the characters of end. Leaves the place behind it in str_num_idx.</summary>
    public int str_num_get(GameLib app, string str, int idx, string end, int def_ret) => def_ret; // later: reads it
    public bool cmd_dat_get(GameLib app, sbyte[] str, int idx, int mode) => false; // later: one item of a list of parameters in the script
    public int get_top_msg_idx(GameLib app) => -1; // later: a free notice
    public int get_top_msg_idx2(GameLib app) => -1; // later: a free text of a notice

    /// <summary>How a text is to be drawn: centred, colour, style, run by run.</summary>
    public int get_put_flg(int cen_flg, int col_num, int bold_num, int put_flg)
        => col_num * 256 + (cen_flg & 1) + bold_num * 4096 + (put_flg & 1) * 32768;
    public void _setColorPer(int per) => set_col_per = per;
}
