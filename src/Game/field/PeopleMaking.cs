/// <summary>A character comes into being.</summary>
public partial class gameSystem
{
    public int gchr_Chara(GameLib app, int num, int x, int y, int image_num, int muki, int char_type, int move_type, int char_hp, int char_str, int char_def1, int char_def2, int char_spd, int char_think, int char_dam, int char_alp, int char_eve, int char_ang) => 0; // later: makes it; 0 for a loose picture
    public void gctrl_play_make(GameLib app, int num) { } // later: the leader stands on the grid
    public void gchr_Reset(GameLib app, int num) { } // later: back to where it began
    public void sp_chr_init(GameLib app) { } // later: characters that come back as they were left
    public void sp_chr_save(GameLib app, int map, int pla) { } // later: remembers them
    public int sp_chr_idx_get(GameLib app, int num) => -1; // later: their place in the memory
}
