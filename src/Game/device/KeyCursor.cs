/// <summary>The cursor that keys and pads move over the buttons of the screen.</summary>
public partial class gameSystem
{
    /// <summary>This frame's grid of buttons: columns and rows as it is built and when it is done, and the button placed last.</summary>
    public int check_key_dim_x, check_key_dim_y, check_key_dim_x_max, check_key_dim_y_max, check_key_dim_min_idx = -1,
        check_key_dim_min_x = 9999, check_key_dim_min_y = 9999, check_key_dim_sx, check_key_dim_sy;

    /// <summary>The cursor's cell, the button number that it is asked to go to (-1 none), and how many frames later.</summary>
    public int check_dim_key_csr_x, check_dim_key_csr_y, check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait;

    /// <summary>Tags of the buttons registered in this frame, and whether the cursor is on.</summary>
    public int tag_typ_flg, dim_key_flg;

    /// <summary>A step of the cursor became a page key; the cell that it reached.</summary>
    public int icade_page_over, icade_page_over_x, icade_page_over_y;

    public void check_dim_key_get() { }

    public int chk_dim_near_idx(int idx) => default;

    public void dim_key_csr_move(int addx, int addy) { }

    public void icade_csr_move_num_set(int x, int y, int snd) { }

    public int icade_pos_num_get(int x, int y) => default;

    public int check_dim_csr_idx() => default;

    public void sys_key_chk(int x, int y, int action) { }

    public void sys_key_resize() { }

    public long dim_key_tag_joy_get(int tag) => default;

    public long dim_key_tag_dir_btn_get(int tagFlg) => default;

    public void btntrg_tag_typ_set() { }

    public void check_dim_key_init() { }

    public void check_dim_key_csr_init() { }

    public void dim_key_work_init() { }

    public void dim_key_work_free() { }

    public void dim_key_reset() { }

    public void hard_key_ctrl(GameLib app, int movSeFlg) { }
}
