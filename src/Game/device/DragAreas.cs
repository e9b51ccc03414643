/// <summary>Areas that a finger drags, and the lists that scroll in them.</summary>
public partial class gameSystem
{
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2, int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen, int key_area_width, int key_area_height, int key_area_addx, int key_area_addy) { }

    public void drag_area_set(int drag_id, int x, int y, int wh, int ht, int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen, int key_area_width, int key_area_height, int key_area_addx, int key_area_addy) { }

    public void drag_area_reset() { }

    public void drag_area_clr() { }

    public void drag_area_init() { }

    public bool drag_button_stat_chk(int drag_id) => default;

    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area, out int move_ofs_x, out int move_ofs_y, int flick_on, int flick_time, int dist)
    {
        (move_add_pos_x, move_add_pos_y, key_on_area, move_ofs_x, move_ofs_y) = (0, 0, -1, -1, -1);
        return 0;
    }

    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy) { }

    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx) { }

    public void drag_button_idx_chk(int drag_id, int list_start) { }

    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, int flick_on, int dist) => -1;

    public bool drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start) => false;

    public int dram_button_ctrl(int drag_id, ref int list_start, ref int list_idx, int flick_on, long key) => -1;

    public bool dram_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start) => false;
}
